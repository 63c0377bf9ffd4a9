import { Screens } from '#app/foundation/screens';
import { isCanadianDark } from '#app/foundation/tenant';

/** Where the sign-up goes on once the user's age is proved. */
export const stepAfterProof = () =>
  isCanadianDark() ? Screens.CreateAccount_PrivacyPolicy : Screens.CreateAccount_TermsAndConditions;
