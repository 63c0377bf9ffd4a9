import { isVerifiedAfterLogin, type LoginVerification } from '#app/foundation/holders/AgeVerificationHolder';
import { type ScreenId, Screens } from '#app/foundation/screens';
import { hasEverLogged, type UserRecord } from '#app/foundation/userSession';

/** The first screen after a sign-in. Whoever has a vault restores it: a new one would wipe the usage data. */
export function chooseSignedInRoot(
  verification: LoginVerification,
  user: UserRecord,
  isAgeVerified: boolean,
): ScreenId {
  if (isVerifiedAfterLogin(verification) && !isAgeVerified) return verification.verificationIntroScreen;
  return hasEverLogged(user) ? Screens.Vault_Restore_ValidatePIN : Screens.Onboarding_TermsAndConditions;
}
