import type { ScreenId } from '#app/foundation/screens';
import { hasEverLogged, type UserRecord } from '#app/foundation/userSession';
import { Events } from '#app/services/analytics/events';
import { CRMEnrichmentKeys } from '#app/services/crm/crmEnrichmentKeys';
import { chooseSignedInRoot } from './chooseSignedInRoot';
import { readSignInLink } from './readSignInLink';
import type { SignInServices } from './signInServices';

/** The next root, or null when the sign-in failed or nobody waits for it any more. */
type SignInOutcome = Promise<ScreenId | null>;

type Entry = {
  token: string;
  userId?: string | number;
  reportToCRM(): unknown;
  isAgeVerified(user: UserRecord): boolean;
};

export async function signInWithPassword(
  credentials: { email: string; password: string },
  services: SignInServices,
  signal: AbortSignal,
): SignInOutcome {
  if (!(await forgetLastUser(services))) return refuse(services);
  services.analytics.logFirebaseEventClick('log_in');
  const [answer, error] = await services.login(credentials);
  if (signal.aborted) return null;
  if (error || !answer?.token) return refuse(services);
  const { token, userId, user } = answer;
  const reportToCRM = () =>
    services.setCRMEnrichments([
      { crmEnrichmentName: CRMEnrichmentKeys.APP_OS, value: 'Android' },
      { crmEnrichmentName: CRMEnrichmentKeys.COOKIE_NOTICE, value: true },
    ]);
  const isAgeVerified = () => user?.userisAgeVerified === true;
  return openSession({ token, userId, reportToCRM, isAgeVerified }, services, signal);
}

/** Goes on where the market's web page has ended: with the link by which it returned to the app. */
export async function signInWithLink(
  link: string,
  prefix: string,
  services: SignInServices,
  signal: AbortSignal,
): SignInOutcome {
  const proof = readSignInLink(link, prefix);
  if (!proof || !(await forgetLastUser(services))) return refuse(services);
  const reportToCRM = () =>
    services.setUserSettings({ settingName: CRMEnrichmentKeys.APP_OS, value: 'Android' });
  // The web page may have signed somebody up just now: they see the introduction in any case.
  const isAgeVerified = (user: UserRecord) => user.userisAgeVerified === true && hasEverLogged(user);
  return openSession({ ...proof, reportToCRM, isAgeVerified }, services, signal);
}

/** A session that stayed behind would lend its id and PIN to the new one, so without this nobody gets in. */
async function forgetLastUser({ resetUser, resetThings, clearQueue }: SignInServices): Promise<boolean> {
  const [, error] = await resetUser();
  await resetThings();
  void clearQueue();
  return !error;
}

function refuse({ analytics }: SignInServices): null {
  analytics.logCustomEvent(Events.LOG_IN_FAILURE);
  return null;
}

async function openSession(entry: Entry, services: SignInServices, signal: AbortSignal): SignInOutcome {
  const { token, userId } = entry;
  const [answer, error] = await services.getUserInfo(userId, token, true);
  if (signal.aborted) return null;
  const user = answer?.user;
  if (error || !user) return refuse(services);
  const [, storeError] = await services.setUser({ token, user });
  if (storeError) return refuse(services);

  void entry.reportToCRM();
  await rememberLogin(services);
  if (user.dozizuConnected === false) {
    const [, updateError] = await services.updateUser({ dozizuConnected: true });
    if (updateError) return null;
  }
  if (signal.aborted) return null;
  services.analytics.logCustomEvent(Events.LOG_IN_SUCCESS, { userId: user.id });
  void services.registerForMarketing();
  return chooseSignedInRoot(services.getVerification(), user, entry.isAgeVerified(user));
}

/** -1 stands for a user who asked not to be reminded of notifications, and stays. */
async function rememberLogin({ getAppConfig, setAppConfig }: SignInServices) {
  const [config] = await getAppConfig();
  if (config?.lastLoginDate !== -1) await setAppConfig({ lastLoginDate: Date.now() });
}
