import type { AppConfig } from '#app/foundation/appConfig';
import { isVerifiedAfterLogin, type LoginVerification } from '#app/foundation/holders/AgeVerificationHolder';
import { type ScreenId, Screens } from '#app/foundation/screens';
import type { RegistrationData } from '#app/foundation/store/records';
import { hasEverLogged, hasOpenedVault, type UserSession } from '#app/foundation/userSession';

export type StartState = {
  config: AppConfig | null;
  session: UserSession | null;
  verification: LoginVerification;
  registration: RegistrationData;
  launchUrl: string | null;
};

export type FirstRoot = { screen: ScreenId; props?: Record<string, unknown> };

function chooseForUser(session: UserSession, { config, verification, launchUrl }: StartState): FirstRoot {
  if (isVerifiedAfterLogin(verification) && !session.user?.userisAgeVerified) {
    return {
      screen: config?.sessionId ? Screens.ScanDocumentProgress : verification.verificationIntroScreen,
    };
  }
  if (hasEverLogged(session.user)) {
    if (!hasOpenedVault(session)) return { screen: Screens.Vault_Restore_ValidatePIN };
    return { screen: Screens.Home, ...(launchUrl && { props: { deepLinkUrl: launchUrl } }) };
  }
  return {
    screen: config?.tenant?.light === false ? Screens.Vault_Create : Screens.Onboarding_TermsAndConditions,
  };
}

function chooseForVisitor({ config, verification, registration }: StartState): FirstRoot {
  if (!verification.shouldUserPerformVerificationDuringSignUp) return { screen: Screens.Landing };
  if (config?.sessionId) return { screen: Screens.ScanDocumentProgress };
  const { userisAgeVerified, email, dob } = registration;
  const isWaitingForVerification = !userisAgeVerified && email && dob;
  return { screen: isWaitingForVerification ? Screens.AgeVerificationSignupInstructions : Screens.Landing };
}

const isAgeConfirmed = (config: AppConfig) => config.acceptedSAV !== false;

/** Whether the stored state leads into the signed-in part of the app. */
export const isSignedIn = (config: AppConfig | null, session: UserSession | null): session is UserSession =>
  Boolean(config?.tenant && isAgeConfirmed(config) && session?.token);

/** The first screen follows from what was stored when the app was started, not from what was fetched since. */
export function chooseFirstRoot(state: StartState): FirstRoot {
  const { config, session } = state;
  if (!config?.tenant) return { screen: Screens.Onboarding_SelectCountry };
  if (!isAgeConfirmed(config)) return { screen: Screens.Onboarding_SoftAV };
  return isSignedIn(config, session) ? chooseForUser(session, state) : chooseForVisitor(state);
}
