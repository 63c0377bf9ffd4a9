import { setAppConfig } from '#app/foundation/appConfig';
import { appStart } from '#app/foundation/appStart';
import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { pushRootScreen, pushStackScreen } from '#app/foundation/navigationOperations';
import { showRoot } from '#app/foundation/roots';
import { Screens } from '#app/foundation/screens';
import { getUser, setUser } from '#app/foundation/userSession';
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
    AgeVerificationHolder.endVerification();
  }
  await setAppConfig({ sessionId: null });
}

/** Goes on to whatever the verification held up. */
export async function leaveVerification(componentId: string, method: VerificationMethod): Promise<void> {
  if (!AgeVerificationHolder.get().shouldUserPerformVerificationDuringSignUp) {
    if ((await showRoot()) === Screens.Home) void appStart.resumeHome();
    return;
  }
  const next = stepAfterProof();
  if (next === Screens.CreateAccount_TermsAndConditions && method === 'AGE_ESTIMATION') {
    pushStackScreen(componentId, next);
  } else {
    pushRootScreen(next);
  }
}
