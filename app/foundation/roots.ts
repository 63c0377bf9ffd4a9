import { type AccessState, accessOf, readAccessState } from './access';
import { AgeVerificationHolder } from './holders/AgeVerificationHolder';
import { pushRootScreen } from './navigationOperations';
import { type ScreenId, Screens } from './screens';
import type { RegistrationData } from './store/records';
import { isSupportedService } from './tenant';
import { hasEverLogged } from './userSession';

export type RootState = AccessState & {
  registration: RegistrationData;
  /** Given by the start of the app only. */
  start?: { launchUrl: string | null };
};

export type Root = { screen: ScreenId; props?: Record<string, unknown> };

/** Whoever has a vault opens that one: a new one would wipe the usage data. */
function chooseVault({ config, session, start }: RootState): ScreenId {
  if (hasEverLogged(session?.user)) return Screens.Vault_Restore_ValidatePIN;
  // A dark market shows its terms once, right after the sign-in.
  return start && config?.tenant?.light === false
    ? Screens.Vault_Create
    : Screens.Onboarding_TermsAndConditions;
}

function chooseForVisitor({ config, verification, registration }: RootState): ScreenId {
  if (!verification.shouldUserPerformVerificationDuringSignUp) return Screens.Landing;
  if (config?.sessionId) return Screens.ScanDocumentProgress;
  const { userisAgeVerified, email, dob } = registration;
  const isWaitingForVerification = !userisAgeVerified && email && dob;
  return isWaitingForVerification ? Screens.AgeVerificationSignupInstructions : Screens.Landing;
}

/** Asks again for the confirmation that a new account waits for. */
function remindOfConfirmation({ config }: RootState) {
  const { tenant, unconfirmedEmail: email } = config ?? {};
  if (!email || !isSupportedService('ONBOARDING_EMAIL_REG_VERIFICATION', tenant ?? {})) return undefined;
  return { showDrawerAccountActivation: true, email };
}

/** The only place that says which root a person gets; a new reason to keep somebody out needs its screen here. */
export function chooseRoot(state: RootState): Root {
  const { config, verification, start } = state;
  switch (accessOf(state)) {
    case 'noMarket':
      return { screen: Screens.Onboarding_SelectCountry };
    case 'ageUntold':
      return { screen: Screens.Onboarding_SoftAV };
    case 'signedOut': {
      const screen = chooseForVisitor(state);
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
      return { screen: Screens.Home, ...(start?.launchUrl && { props: { deepLinkUrl: start.launchUrl } }) };
  }
}

export const findRoot = async (): Promise<Root> =>
  chooseRoot({
    ...(await readAccessState()),
    registration: AgeVerificationHolder.getRegistrationData(),
  });

/** Asked by every screen that has brought a person one step further, or sends them home. */
export async function showRoot(): Promise<ScreenId> {
  const { screen, props } = await findRoot();
  pushRootScreen(screen, undefined, props);
  return screen;
}
