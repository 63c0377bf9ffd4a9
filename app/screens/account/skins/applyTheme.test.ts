/*
 * Checks that applyTheme updates both the current theme and the customer's stored property before
 * it returns. The real store is used, while the download and the sending are replaced.
 */
import { expect, it, vi } from 'vitest';
import { themeAssetsDownloader } from '#app/content/skins/themeAssets';
import { themeActions } from '#app/foundation/store/actions';
import { SUCCESS, thingsConstants } from '#app/foundation/store/actionTypes';
import { store } from '#app/foundation/store/store';
import { DEFAULT_THEME, formatTheme } from '#app/foundation/theme';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { applyTheme } from './applyTheme';

vi.mock('#app/content/skins/themeAssets', () => ({ themeAssetsDownloader: vi.fn() }));

it('changes the look and the stored choice in one step, before anything is sent', () => {
  // Promises that never settle: whatever the store holds afterwards cannot have waited for the
  // download or the sending.
  vi.mocked(themeAssetsDownloader).mockReturnValue(new Promise(() => {}));
  vi.spyOn(ThingsHelper.prototype, 'updateProperty').mockReturnValue(new Promise(() => {}));
  const standard = formatTheme(DEFAULT_THEME);
  // applyTheme does nothing for an id that is not in this list.
  store.dispatch(themeActions.setThemeList([standard, { ...standard, id: 'aurora' }]));
  const properties = [{ type: 'APP_SKIN_USED', data: 'default' }];
  // The vendor is what applyTheme looks for; without such a thing it would store no choice.
  const customer = { uuid: 'me', vendor: 'CUSTOMER' as const, type: 'CUSTOMER', properties };
  store.dispatch({ type: SUCCESS(thingsConstants.GET_THING), payload: { data: [customer] } });

  applyTheme('aurora');
  const { theme, things } = store.getState();
  expect(theme.currentTheme.id).toBe('aurora');
  expect(things.things[0]?.properties?.[0]?.data).toBe('aurora');
});
