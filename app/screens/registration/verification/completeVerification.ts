import { setAppConfig } from '#app/foundation/appConfig';
import { appStart } from '#app/foundation/appStart';
import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { pushRootScreen, pushStackScreen } from '#app/foundation/navigationOperations';
import { type ScreenId, Screens } from '#app/foundation/screens';
import { getUser, hasEverLogged, hasOpenedVault, setUser } from '#app/foundation/userSession';
import { updateUser } from '#app/services/backend/account';
import { stepAfterProof } from '../signup/stepAfterProof';

export type VerificationMethod = 'AGE_ESTIMATION' | 'ID_VERIFICATION';

/** Without the backend's word for it the next start asks again; the session must not claim more than is known. */
async function proveUser(): Promise<void> {
  const [, error] = await updateUser({ userisAgeVerified: true });
  const [session] = await getUser();
  if (!error && session?.user) await setUser({ user: { ...session.user, userisAgeVerified: true } });
}

/** Keeps the proof of age, in the sign-up or in the account, and gives up a scan that is no longer needed. */
export async function keepProof(verificationMethod: VerificationMethod): Promise<void> {
  if (AgeVerificationHolder.get().shouldUserPerformVerificationDuringSignUp) {
    AgeVerificationHolder.setRegistrationData({ userisAgeVerified: true, verificationMethod });
    // Whoever signs up on this phone next has all attempts again.
    AgeVerificationHolder.resetNumberOfAttempts();
  } else {
    await proveUser();
  }
  await setAppConfig({ sessionId: null });
}

/** Somebody with a vault opens that one: a new one would wipe the usage data. */
async function chooseNext(): Promise<ScreenId> {
  if (AgeVerificationHolder.get().shouldUserPerformVerificationDuringSignUp) return stepAfterProof();
  const [session] = await getUser();
  if (!session || !hasEverLogged(session.user)) return Screens.Onboarding_TermsAndConditions;
  return hasOpenedVault(session) ? Screens.Home : Screens.Vault_Restore_ValidatePIN;
}

/** Goes on to whatever the verification held up. */
export async function leaveVerification(componentId: string, method: VerificationMethod): Promise<void> {
  const next = await chooseNext();
  if (next === Screens.CreateAccount_TermsAndConditions && method === 'AGE_ESTIMATION') {
    pushStackScreen(componentId, next);
    return;
  }
  if (next === Screens.Home) void appStart.resumeHome();
  pushRootScreen(next);
}
