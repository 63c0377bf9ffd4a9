import { getAppConfig } from '#app/foundation/appConfig';
import { Screens } from '#app/foundation/screens';
import { createEmitter } from '#platform/emitter';
import { Navigation } from '#platform/navigation';
import { retryNow } from './sendWithRetries';

const changes = createEmitter<[]>();
const over = createEmitter<[]>();
let isCovered = false;

function setCovered(isNow: boolean) {
  isCovered = isNow;
  changes.emit();
}

export const maintenance = {
  /** Whether its page lies over the app, which explains every failure below it. */
  isShown: () => isCovered,
  subscribe: changes.subscribe,
  /** For screens that could load nothing until then. */
  onOver: over.subscribe,
};

/**
 * Lays the backend's own page over the app, which stays as it is below. Many requests may be refused together:
 * an overlay of this name is there once.
 */
export async function coverForMaintenance(address: string): Promise<void> {
  const [config] = await getAppConfig();
  const language = config?.locale?.slice(0, 2);
  // What was asked for is nobody's business in a page.
  const [page] = address.split('?');
  // Noted in the order of the calls, which is that of the navigation: one that comes late may be taken away at once.
  setCovered(true);
  const cover = Navigation.showOverlay({
    component: {
      id: Screens.Maintenance,
      name: Screens.Maintenance,
      passProps: { url: language ? `${page}?dozizulocale=${language}` : page },
      options: { overlay: { interceptTouchOutside: true } },
    },
  });
  await cover.catch(() => setCovered(false));
}

/** The backend is back: what has waited for it goes on at once. */
export async function uncoverAfterMaintenance(): Promise<void> {
  setCovered(false);
  await Navigation.dismissOverlay(Screens.Maintenance);
  retryNow();
  over.emit();
}
