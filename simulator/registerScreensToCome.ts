import { type ScreenKey, Screens } from '#app/foundation/screens';
import { screenModules } from '#app/startup/screenModules';
import { Navigation } from '#platform/navigation';

/** Every screen can be opened while the app grows; this goes when the last one is there. */
export function registerScreensToCome() {
  for (const key of Object.keys(Screens) as ScreenKey[]) {
    if (screenModules[key]) continue;
    Navigation.registerComponent(Screens[key], async () =>
      (await import('./ScreenToCome')).screenToCome(key),
    );
  }
}
