import type { AnyScreen, ScreenModules } from '#app/navigation/registerScreens';
import { Onboarding_SelectCountry } from '#app/screens/onboarding/Onboarding_SelectCountry/Onboarding_SelectCountry.screen';

const files = import.meta.glob<Record<string, AnyScreen>>([
  '../screens/**/*.screen.tsx',
  '!../screens/onboarding/Onboarding_SelectCountry/*',
]);

function screenIn(file: string, load: () => Promise<Record<string, AnyScreen>>) {
  const name = file.slice(file.lastIndexOf('/') + 1, -'.screen.tsx'.length);
  const loadScreen = async () => {
    const screen = (await load())[name];
    if (!screen) throw new Error(`${file} does not export ${name}.`);
    return screen;
  };
  return [name, loadScreen];
}

const loadUsageAlerts = async () =>
  (await import('#app/screens/findmydevice/UsageAlerts/UsageAlerts.screen')).UsageAlerts;

/**
 * A file named after its screen, as "Login.screen.tsx", is that screen. Each is fetched when it is first shown;
 * a new phone's first one comes with the app itself.
 */
export const screenModules: ScreenModules = {
  ...Object.fromEntries(Object.entries(files).map(([file, load]) => screenIn(file, load))),
  Onboarding_SelectCountry: async () => Onboarding_SelectCountry,
  // Two views of one screen, which answers to their ids as well.
  UsageAlertsPrincipal: loadUsageAlerts,
  EditUsageAlerts: loadUsageAlerts,
};
