import type { ScreenModules } from '#app/navigation/registerScreens';
import { Onboarding_SelectCountry } from '#app/screens/onboarding/Onboarding_SelectCountry/Onboarding_SelectCountry';

/** Each screen is fetched when it is first shown; a new phone's first one comes with the app itself. */
export const screenModules: ScreenModules = {
  Onboarding_SelectCountry: async () => Onboarding_SelectCountry,
  Onboarding_SoftAV: async () =>
    (await import('#app/screens/onboarding/Onboarding_SoftAV/Onboarding_SoftAV')).Onboarding_SoftAV,
  Onboarding_UnderageDisclaimer: async () =>
    (await import('#app/screens/onboarding/Onboarding_UnderageDisclaimer/Onboarding_UnderageDisclaimer'))
      .Onboarding_UnderageDisclaimer,
  Onboarding_TermsAndConditions: async () =>
    (await import('#app/screens/onboarding/Onboarding_TermsAndConditions/Onboarding_TermsAndConditions'))
      .Onboarding_TermsAndConditions,
  Landing: async () => (await import('#app/screens/onboarding/Landing/Landing')).Landing,
  Login: async () => (await import('#app/screens/onboarding/Login/Login')).Login,
  ForgotPassword: async () =>
    (await import('#app/screens/onboarding/ForgotPassword/ForgotPassword')).ForgotPassword,
  InAppBrowserView: async () =>
    (await import('#app/screens/onboarding/InAppBrowserView/InAppBrowserView')).InAppBrowserView,
  Onboarding_Notifications: async () =>
    (await import('#app/screens/onboarding/Onboarding_Notifications/Onboarding_Notifications'))
      .Onboarding_Notifications,
  Onboarding_SelectNotifications: async () =>
    (await import('#app/screens/onboarding/Onboarding_SelectNotifications/Onboarding_SelectNotifications'))
      .Onboarding_SelectNotifications,
  Vault_Create: async () => (await import('#app/screens/onboarding/Vault_Create/Vault_Create')).Vault_Create,
  Vault_Restore_ValidatePIN: async () =>
    (await import('#app/screens/onboarding/Vault_Restore_ValidatePIN/Vault_Restore_ValidatePIN'))
      .Vault_Restore_ValidatePIN,
  Vault_Restore_ResetPIN: async () =>
    (await import('#app/screens/onboarding/Vault_Restore_ResetPIN/Vault_Restore_ResetPIN'))
      .Vault_Restore_ResetPIN,
  Test: async () => (await import('#app/screens/onboarding/Test/Test')).Test,
  WebView: async () => (await import('#app/screens/shell/WebView/WebView')).WebView,
  NotificationOverlay: async () =>
    (await import('#app/screens/account/NotificationOverlay/NotificationOverlay')).NotificationOverlay,
  BannerOverlay: async () => (await import('#app/screens/shell/BannerOverlay/BannerOverlay')).BannerOverlay,
  Offline: async () => (await import('#app/screens/shell/Offline/Offline')).Offline,
  NewVersionOverlay: async () =>
    (await import('#app/screens/shell/NewVersionOverlay/NewVersionOverlay')).NewVersionOverlay,
  Home: async () => (await import('#app/screens/home/Home/Home')).Home,
};
