/*
 * Registers the app's screens with the navigation, each behind a factory that loads its code on
 * first use and wraps it in the providers it needs. A fixed table says which wrappers each screen
 * gets, while the caller supplies the loaders. Every screen gets the store; gestures, market and
 * texts depend on its group. The wrapped result is kept for each registration, so later calls of
 * the factory return the same component.
 */
import type { ComponentType } from 'react';
import { type ScreenKey, Screens } from '#app/foundation/screens';
import { Navigation } from '#platform/navigation';
import type { ScreenFactory } from '#platform/navigationTypes';
import { GestureRoot } from './GestureRoot';
import { StoreProvider } from './StoreProvider';
import { TenantProvider } from './TenantProvider';

/** Screens declare just the props that they read. */
export type AnyScreen = ComponentType<never>;
/**
 * Loaders, not components, so that passing the whole set in loads no screen. Keys may be left out,
 * and those screens are then not registered.
 */
export type ScreenModules = Partial<Record<ScreenKey, () => Promise<AnyScreen>>>;

type Wrappers = { gestures?: boolean; tenant?: boolean; content?: boolean };

/**
 * A screen must stand in one of these groups to be registered; a loader whose key is in none of
 * them is passed over without an error. Every group with content also has tenant, so the texts
 * always lie inside the market wrapper.
 */
const registrations: { wrappers: Wrappers; screens: ScreenKey[] }[] = [
  {
    wrappers: { gestures: true, tenant: true, content: true },
    screens: [
      'Onboarding_SoftAV',
      'Landing',
      'ForgotPassword',
      'Vault_Create',
      'Vault_Restore_ValidatePIN',
      'Vault_Restore_ResetPIN',
      'Home',
      'Pairing_SelectDeviceType',
      'Pairing_Zeze',
      'Pairing_ZezeFailure',
      'Pairing_PairDevice',
      'Pairing_SelectDevice',
      'Pairing_NoResults',
      'CloudControl',
      'CloudControl_Tutorial',
      'BatteryControl',
      'BatteryControl_Tutorial',
      'BatteryControl_FirmwareUpgrade',
      'RozaDeVaza',
      'RozaDeVaza_Tutorial',
      'RozaDeVaza_HowToDisable',
      'RozaDeVaza_HowToEnableLocation',
      'RozaDeVaza_HowToEnableNearbyDevices',
      'DeviceSettings',
      'DeviceAdvancedSettings',
      'Preferences',
      'AppThemes',
      'ThemeReleased',
      'ThemeUnlock',
      'NotificationPreferences',
      'UsageTracker',
      'UsageTracker_Tutorial',
      'UsageTracker_OptIn',
      'UsageTracker_HowToDisable',
      'AgeVerificationFailure',
      'AgeVerificationProgress',
      'ScanDocument',
      'ScanDocumentProgress',
      'AgeVerificationTooClose',
      'AgeVerificationTooCloseCA',
      'LoyaltyProgram',
      'DeviceNameEdit',
      'AgeVerificationSignupInstructions',
      'AgeVerificationSignupFAQ',
      'AgeVerificationSpoofingFailure',
      'PodTracker',
      'PodTracker_Tutorial',
      'PodTracker_HowToDisable',
      'PodTracker_OptIn',
      'PodTracker_Disclaimer',
      'LoyaltyWebview',
      'StoreWebview',
      'UsageAlerts',
      'UsageAlerts_Tutorial',
      'UsageAlertsPrincipal',
      'EditUsageAlerts',
      'Autolock',
      'Autolock_Tutorial',
    ],
  },
  {
    wrappers: { tenant: true, content: true },
    screens: [
      'DrawerMenu',
      'LegalDocs',
      'ManageDevices',
      'Onboarding_UnderageDisclaimer',
      'Onboarding_TermsAndConditions',
      'Onboarding_Notifications',
      'Onboarding_SelectNotifications',
      'Login',
      'CreateAccount_Email',
      'CreateAccount_Password',
      'CreateAccount_FirstName_LastName',
      'CreateAccount_Dob_Gender',
      'CreateAccount_PhoneNumber_Address',
      'CreateAccount_TermsAndConditions',
      'CreateAccount_PrivacyPolicy',
      'CreateAccount_AgeVerificationHelp',
      'Pairing_AlreadyUsedDevice',
      'RozaDeVaza_OptIn',
      'NotificationOverlay',
      'BannerOverlay',
      'MyAccount',
      'MyAccountEditDetails',
      'MyAccountDownloadData',
      'MyAccountDateRange',
      'MyAccountVaultPin',
      'NotificationCentre',
      'QeloWorldStory',
      'Offline',
      'NewVersionOverlay',
      'AgeVerificationIntro',
      'FaceCapture',
      'CreateAccount_AddressSA',
      'CreateAccount_PhoneNumberSA',
      'AgeVerificationIntroCA',
    ],
  },
  { wrappers: {}, screens: ['Maintenance'] },
  { wrappers: { gestures: true }, screens: ['Test', 'Onboarding_SelectCountry'] },
  { wrappers: { tenant: true }, screens: ['WebView', 'InAppBrowserView'] },
  { wrappers: { gestures: true, tenant: true }, screens: ['Pairing_DeviceLocked'] },
];

/** The binding tables are loaded with the first screen that needs texts, not with the first screen. */
async function withContent(screen: AnyScreen, key: ScreenKey): Promise<AnyScreen> {
  const { AEMProvider } = await import('#app/content/aemData');
  // The provider is given the screen's registered id, not the short key used in the table.
  return AEMProvider(screen, Screens[key]) as AnyScreen;
}

async function loadWrapped(key: ScreenKey, load: () => Promise<AnyScreen>, wrappers: Wrappers) {
  // Wraps from the inside out, so the order of these lines decides which provider surrounds which.
  // For Landing the result is the store around gestures around market around texts around the
  // screen. The store comes last because everything within, such as a screen that uses
  // useAppSelector, needs it above itself.
  let screen: AnyScreen = await load();
  if (wrappers.content) screen = await withContent(screen, key);
  if (wrappers.tenant) screen = TenantProvider(screen);
  if (wrappers.gestures) screen = GestureRoot(screen);
  return StoreProvider(screen);
}

/** Wrapped once: a wrapper made anew would mount its screen anew. A failed load is tried again. */
function factoryOf(key: ScreenKey, load: () => Promise<AnyScreen>, wrappers: Wrappers) {
  // Holds the promise and not the finished component, so a second call during loading joins the
  // first load and does not start another.
  let wrapped: Promise<AnyScreen> | null = null;
  return () => {
    wrapped ??= loadWrapped(key, load, wrappers).catch((error) => {
      // Cleared before the error goes on to the caller. If the rejected promise were kept, every
      // later attempt to open the screen would get the same old error.
      wrapped = null;
      throw error;
    });
    return wrapped;
  };
}

export function registerScreens(modules: ScreenModules) {
  // Goes by the table and not by the modules, since the table knows the wrappers for each key.
  for (const { wrappers, screens } of registrations) {
    for (const key of screens) {
      // A caller may pass only some screens, as the test does with a single one.
      const load = modules[key];
      // Nothing is loaded at this point; the load starts when the navigation first calls the
      // factory. The screen is registered under its full id from Screens, while the key only
      // serves to find it.
      if (load) Navigation.registerComponent(Screens[key], factoryOf(key, load, wrappers) as ScreenFactory);
    }
  }
}
