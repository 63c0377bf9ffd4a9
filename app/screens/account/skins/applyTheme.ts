import { themeAssetsDownloader } from '#app/content/skins/themeAssets';
import { CustomerProperties } from '#app/foundation/customerProperties';
import { themeActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { ThingsHelper } from '#app/services/things/ThingsHelper';

/** Changes the app's look at once and for the user's other phones; done when its pictures are here too. */
export async function applyTheme(themeId: string): Promise<void> {
  const theme = store.getState().theme.themeList.find(({ id }) => id === themeId);
  if (!theme) return;
  new AnalyticsHelper().logFirebaseEventFormChanged(Events.CURRENT_THEME, theme.name);
  store.dispatch(themeActions.setCurrentTheme(theme));
  const download = themeAssetsDownloader(theme).catch(() => undefined);
  // The choice is kept before the pictures are there, in case the app is closed in between.
  await new ThingsHelper('CUSTOMER').updateProperty(CustomerProperties.APP_SKIN_USED, theme.id);
  await download;
}
