import type { ScreenModules } from '#app/navigation/registerScreens';

/** Each screen is fetched when it is first shown. */
export const screenModules: ScreenModules = {
  Onboarding_SelectCountry: async () =>
    (await import('#app/screens/onboarding/Onboarding_SelectCountry/Onboarding_SelectCountry'))
      .Onboarding_SelectCountry,
  Onboarding_SoftAV: async () =>
    (await import('#app/screens/onboarding/Onboarding_SoftAV/Onboarding_SoftAV')).Onboarding_SoftAV,
  Onboarding_UnderageDisclaimer: async () =>
    (await import('#app/screens/onboarding/Onboarding_UnderageDisclaimer/Onboarding_UnderageDisclaimer'))
      .Onboarding_UnderageDisclaimer,
  Onboarding_TermsAndConditions: async () =>
    (await import('#app/screens/onboarding/Onboarding_TermsAndConditions/Onboarding_TermsAndConditions'))
      .Onboarding_TermsAndConditions,
  Landing: async () => (await import('#app/screens/onboarding/Landing/Landing')).Landing,
  Test: async () => (await import('#app/screens/onboarding/Test/Test')).Test,
  WebView: async () => (await import('#app/screens/shell/WebView/WebView')).WebView,
  BannerOverlay: async () => (await import('#app/screens/shell/BannerOverlay/BannerOverlay')).BannerOverlay,
  Offline: async () => (await import('#app/screens/shell/Offline/Offline')).Offline,
  NewVersionOverlay: async () =>
    (await import('#app/screens/shell/NewVersionOverlay/NewVersionOverlay')).NewVersionOverlay,
  Home: async () => (await import('#app/screens/home/Home/Home')).Home,
};
