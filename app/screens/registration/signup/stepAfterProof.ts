import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { Screens } from '#app/foundation/screens';

/** Where the sign-up goes on once the user's age is proved. */
export const stepAfterProof = () =>
  CurrentTenantHolder.isDark()
    ? Screens.CreateAccount_PrivacyPolicy
    : Screens.CreateAccount_TermsAndConditions;
