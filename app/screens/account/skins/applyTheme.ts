import { themeAssetsDownloader } from '#app/content/skins/themeAssets';
import { CustomerProperties } from '#app/foundation/customerProperties';
import { themeActions, thingsActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { ThingsHelper } from '#app/services/things/ThingsHelper';

/** Changes the app's look at once, and for the user's other phones; its pictures come when they come. */
export function applyTheme(themeId: string): void {
  const theme = store.getState().theme.themeList.find(({ id }) => id === themeId);
  if (!theme) return;
  new AnalyticsHelper().logFirebaseEventFormChanged(Events.CURRENT_THEME, theme.name);
  store.dispatch(themeActions.setCurrentTheme(theme));
  const { APP_SKIN_USED } = CustomerProperties;
  const customer = store.getState().things.things.find(({ vendor }) => vendor === 'CUSTOMER');
  // Stored along with the look: an app closed before the change is sent would go back to the old one.
  if (customer) store.dispatch(thingsActions.setProperty(customer.uuid, APP_SKIN_USED, theme.id));
  void new ThingsHelper('CUSTOMER').updateProperty(APP_SKIN_USED, theme.id);
  void themeAssetsDownloader(theme);
}
