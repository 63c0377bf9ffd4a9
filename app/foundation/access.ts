import { type AppConfig, getAppConfig } from './appConfig';
import {
  AgeVerificationHolder,
  isVerifiedAfterLogin,
  type LoginVerification,
} from './holders/AgeVerificationHolder';
import { getUser, hasEverLogged, hasOpenedVault, type UserSession } from './userSession';

/** How far a person has come on the way into the app. */
export type Access = 'noMarket' | 'ageUntold' | 'signedOut' | 'ageUnproven' | 'vaultClosed' | 'in';

export type AccessState = {
  config: AppConfig | null;
  session: UserSession | null;
  verification: LoginVerification;
};

export function accessOf({ config, session, verification }: AccessState): Access {
  if (!config?.tenant) return 'noMarket';
  if (config.acceptedSAV === false) return 'ageUntold';
  if (!session?.token) return 'signedOut';
  if (isVerifiedAfterLogin(verification) && !session.user?.userisAgeVerified) return 'ageUnproven';
  return hasEverLogged(session.user) && hasOpenedVault(session) ? 'in' : 'vaultClosed';
}

export async function readAccessState(): Promise<AccessState> {
  const [[config], [session]] = await Promise.all([getAppConfig(), getUser()]);
  return { config, session, verification: AgeVerificationHolder.get() };
}

/** Asked by every way into the app: what is meant for a person who is in does not happen before. */
export const isIn = async () => accessOf(await readAccessState()) === 'in';
