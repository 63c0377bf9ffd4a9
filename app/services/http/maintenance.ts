import { getAppConfig } from '#app/foundation/appConfig';
import { Screens } from '#app/foundation/screens';
import { Navigation } from '#platform/navigation';

/**
 * Lays the backend's own page over the app, which stays as it is below. Many requests may be refused together:
 * an overlay of this name is there once.
 */
export async function coverForMaintenance(address: string): Promise<void> {
  const [config] = await getAppConfig();
  const language = config?.locale?.slice(0, 2);
  // What was asked for is nobody's business in a page.
  const [page] = address.split('?');
  await Navigation.showOverlay({
    component: {
      id: Screens.Maintenance,
      name: Screens.Maintenance,
      passProps: { url: language ? `${page}?dozizulocale=${language}` : page },
      options: { overlay: { interceptTouchOutside: true } },
    },
  });
}
