/*
 * Picks the screen the app opens with, and its props, from the state handed in. The access state
 * decides first; within it, the signed-out, age and vault cases look further at the configuration,
 * verification and registration. Nothing is fetched or changed here, so the same state gives the
 * same screen.
 */
import { type AccessState, accessOf } from '#app/foundation/access';
import { type ScreenId, Screens } from '#app/foundation/screens';
import type { RegistrationData } from '#app/foundation/store/records';
import { isSupportedService } from '#app/foundation/tenant';
import { hasEverLogged } from '#app/foundation/userSession';

export type StartState = AccessState & {
  registration: RegistrationData;
  launchUrl: string | null;
};

export type FirstRoot = { screen: ScreenId; props?: Record<string, unknown> };

function chooseVault({ config, session }: StartState): ScreenId {
  if (hasEverLogged(session?.user)) return Screens.Vault_Restore_ValidatePIN;
  // Only an explicit false leads to creating a vault; a missing tenant or an unset value goes to
  // the terms.
  return config?.tenant?.light === false ? Screens.Vault_Create : Screens.Onboarding_TermsAndConditions;
}

function chooseForVisitor({ config, verification, registration }: StartState): ScreenId {
  if (!verification.shouldUserPerformVerificationDuringSignUp) return Screens.Landing;
  // A session id in the configuration goes before the registration data, so it leads to the scan's
  // progress even when email and birth date are filled in.
  if (config?.sessionId) return Screens.ScanDocumentProgress;
  const { userisAgeVerified, email, dob } = registration;
  // All three must hold: with an email but no dob, the visitor lands on the normal landing screen.
  const isWaitingForVerification = !userisAgeVerified && email && dob;
  return isWaitingForVerification ? Screens.AgeVerificationSignupInstructions : Screens.Landing;
}

/** Asks again for the confirmation that a new account waits for. */
function remindOfConfirmation({ config }: StartState) {
  const { tenant, unconfirmedEmail: email } = config ?? {};
  if (!email || !isSupportedService('ONBOARDING_EMAIL_REG_VERIFICATION', tenant ?? {})) return undefined;
  return { showDrawerAccountActivation: true, email };
}

/** The first screen follows from what was stored when the app was started, not from what was fetched since. */
export function chooseFirstRoot(state: StartState): FirstRoot {
  const { config, verification, launchUrl } = state;
  switch (accessOf(state)) {
    case 'noMarket':
      return { screen: Screens.Onboarding_SelectCountry };
    case 'ageUntold':
      return { screen: Screens.Onboarding_SoftAV };
    case 'signedOut': {
      const screen = chooseForVisitor(state);
      // Only the landing screen is given the reminder; the other visitor screens open without
      // props.
      const props = screen === Screens.Landing ? remindOfConfirmation(state) : undefined;
      return { screen, ...(props && { props }) };
    }
    case 'ageUnproven':
      return {
        screen: config?.sessionId ? Screens.ScanDocumentProgress : verification.verificationIntroScreen,
      };
    case 'vaultClosed':
      return { screen: chooseVault(state) };
    case 'in':
      // The launch address is passed on only in this case. Without one the props key is left out
      // altogether rather than set to undefined.
      return { screen: Screens.Home, ...(launchUrl && { props: { deepLinkUrl: launchUrl } }) };
  }
}
