/*
 * Follows a skin from the fetched list to the store, the phone's files and the customer's records.
 * Spies take the place of the backend: reads and writes of the customer's properties go to
 * `customer`, and `answer` gives the skins list. Downloads are mocked too, so the tests on
 * pictures look at the arguments of the calls. The store, the app config and the file system are
 * shared between tests, and beforeEach puts the store, the config and the records back to a known
 * start.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { setAppConfig } from '#app/foundation/appConfig';
import { themeActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { DEFAULT_THEME, formatTheme, type ThemeDocument, type ThemeRecord } from '#app/foundation/theme';
import * as requests from '#app/services/backend/requests';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { directories, files } from '#platform/files';
import { getAssets, setAssets } from '../downloads/assetDates';
import { downloadFile, FILE_IS_UP_TO_DATE } from '../downloads/downloadFile';
import { checkThemeAvailable } from './availability';
import { loadThemes, transformThemes } from './loadThemes';
import { buildThemeAssetPath } from './themeAssetPath';
import { themeAssetsDownloader } from './themeAssets';
import {
  checkThemeUnlocked,
  getThemesToAnnounce,
  setThemeAnnouncedThing,
  setThemeUnlockedThing,
} from './themeRecords';

// Replaces downloadFile alone; the module's other exports stay real, since beforeEach hands out
// the genuine FILE_IS_UP_TO_DATE.
vi.mock('../downloads/downloadFile', async (original) => ({
  ...(await original<object>()),
  downloadFile: vi.fn(),
}));

/**
 * Month first, then day. The span is wide because the loading tests choose skins by the real
 * clock.
 */
const always = { startAvailabilityDate: '01/01/2020', endAvailabilityDate: '12/31/2099' };
/**
 * `more` is spread last, so it can replace the dates, as `unavailable` does with an end that has
 * passed.
 */
const skin = (id: string, more: Partial<ThemeDocument> = {}): ThemeDocument => ({ id, ...always, ...more });
const unavailable = { endAvailabilityDate: '01/02/2020' };

/** The customer's stored texts; a missing one cannot be read. */
let customer: Record<string, string> = {};
/**
 * Spied on the prototype because the code under test creates its own ThingsHelper for a call.
 */
const read = vi.spyOn(ThingsHelper.prototype, 'getOwnProperties');
const write = vi.spyOn(ThingsHelper.prototype, 'updateProperty');
const answer = vi.spyOn(requests, 'httpRequest');
/**
 * Target paths in the order of the calls, taken from the second argument of downloadFile.
 */
const downloaded = () =>
  vi.mocked(downloadFile).mock.calls.map(([, { dir, destFileName }]) => `${dir}/${destFileName}`);

beforeEach(async () => {
  customer = { APP_SKINS_UNLOCKED: '[]', APP_SKINS_ANNOUNCED: '[]', APP_SKIN_USED: 'default' };
  // Gives one result per wanted property, in the same order. A missing text puts an Error in its
  // place instead of rejecting the whole call.
  read.mockImplementation(async (wanted) =>
    wanted.map(({ name, cast }) => {
      const text = customer[name];
      if (text === undefined) return new Error(name);
      return cast === 'CAST_ARRAY' ? JSON.parse(text) : text;
    }),
  );
  // Written texts land in `customer`, so a later read in the same test sees them.
  write.mockImplementation(async (name, value) => {
    customer[name] = String(value);
    return [null, null];
  });
  // Drops the calls of the test before. The usual result means that no new picture has arrived.
  vi.mocked(downloadFile).mockReset().mockResolvedValue(FILE_IS_UP_TO_DATE);
  // With the default skin as both list and current one, the id "default" shows that a load has
  // changed nothing.
  store.dispatch(themeActions.setThemeList([formatTheme(DEFAULT_THEME)]));
  store.dispatch(themeActions.setCurrentTheme(formatTheme(DEFAULT_THEME)));
  const urls = { AEM_ASSETS: 'https://assets/', SKINS: 'https://skins' };
  // The market names B before A, yet the tests expect A before B: the market's order does not
  // decide the list's.
  await setAppConfig({
    tenant: { urls: { en_GB: urls }, skins: [{ id: 'B' }, { id: 'A' }] },
    locale: 'en_GB',
  });
});

test('a skin lasts until the first instant of its end date', () => {
  // Fakes Date and leaves the timers real.
  vi.useFakeTimers({ toFake: ['Date'] });
  // Months count from 0 here, so this is March 31 at local midnight, the last instant at which the
  // skin is available.
  vi.setSystemTime(new Date(2024, 2, 31));
  expect(checkThemeAvailable('03/01/2024', '03/31/2024')).toBe(true);
  vi.setSystemTime(new Date(2024, 2, 31, 0, 0, 0, 1));
  expect(checkThemeAvailable('03/01/2024', '03/31/2024')).toBe(false);
  // A missing end date makes a skin unavailable, and so does a start that is no date.
  expect(checkThemeAvailable('03/01/2024', undefined)).toBe(false);
  expect(checkThemeAvailable('soon', '12/31/2099')).toBe(false);
  vi.useRealTimers();
});

test('the market lays its wishes over the remote skins, and those over the default skin', () => {
  // Percentages run 0, 50, 100 by position; the themes carry them as fractions from 0 to 1.
  const gradient = (...colors: string[]) => ({
    colors,
    gradientPercentage: colors.map((_, index) => index * 50),
  });
  const themes = transformThemes(
    [{ id: 'B', name: 'Market’s B', featureHeader: gradient('#4', '#5') }, { id: 'A' }],
    [
      skin('A', { default: 'true', subtitle: 'of A', featureHeader: gradient('#1', '#2', '#3') }),
      skin('B', { default: 'false', name: 'B' }),
      skin('C'),
    ],
  );
  // C is in the remote list but not among the market's skins, so it is dropped.
  expect(themes.map(({ id }) => id)).toEqual(['A', 'B']);
  // B has no subtitle of its own and takes that of A, the remote default skin. The text 'false'
  // has become a boolean.
  expect(themes[1]).toMatchObject({ name: 'Market’s B', subtitle: 'of A', default: false });
  // Lists merge by position: the market's two colours replace the first two of A's three, and #3
  // remains. The percentages 0, 50 and 100 become 0, 0.5 and 1.
  expect(themes[1]?.featureHeader).toEqual({ colors: ['#4', '#5', '#3'], gradientPercentage: [0, 0.5, 1] });
  // Where neither the market nor the remote list has a value, the built-in skin supplies it.
  expect(themes[0]?.buttons).toEqual(formatTheme(DEFAULT_THEME).buttons);
  expect(transformThemes(undefined, [skin('A')])).toEqual([formatTheme(DEFAULT_THEME)]);
});

test('the pictures of skins that are no longer offered leave the phone', async () => {
  const root = `${directories.document}/app-themes`;
  // Of these folders A and B are to stay. The market still names "over", but its time has passed;
  // "gone" and "default" are not in the loaded list.
  for (const id of ['default', 'A', 'B', 'over', 'gone']) await files.writeText(`${root}/${id}/a.webp`, '');
  await setAssets({ 'app-themes/gone/a.webp': '2026-01-01', 'app-themes/B/a.webp': '2026-01-01' });
  const skins = [{ id: 'A' }, { id: 'B' }, { id: 'over' }];
  // Without AEM_ASSETS the downloader returns early, so this test sees just the clearing up.
  await setAppConfig({ tenant: { urls: { en_GB: { SKINS: 'https://skins' } }, skins }, locale: 'en_GB' });
  const data = [skin('A', { default: 'true' }), skin('B'), skin('over', unavailable)];
  answer.mockResolvedValue({ status: 200, data } as never);
  customer.APP_SKIN_USED = 'B';
  await loadThemes();
  expect((await files.list(root)).sort()).toEqual(['A', 'B']);
  // The date of the deleted picture goes with it, while B's date is kept along with its file.
  expect((await getAssets())[0]).toEqual({ 'app-themes/B/a.webp': '2026-01-01' });
});

/**
 * A title, what the load finds, and what it must leave behind. Without `remote` the answer holds A
 * and B, without `used` the customer's records cannot be read, and `saved` is the stored skin
 * afterwards.
 */
type Case = [
  string,
  { remote?: unknown; used?: string; useDefault?: boolean },
  { list: string[]; current: string; saved?: string },
];

// A is marked as the default skin. A stored "default" is no longer in the loaded list, so A is
// applied and saved in its place. Asking for the default skin also applies A but leaves the stored
// B, so the customer's choice survives.
test.each<Case>([
  ['the applied skin', { used: 'B' }, { list: ['A', 'B'], current: 'B', saved: 'B' }],
  [
    'the default skin instead of an outdated one',
    { used: 'default' },
    { list: ['A', 'B'], current: 'A', saved: 'A' },
  ],
  [
    'the default skin when asked for it',
    { used: 'B', useDefault: true },
    { list: ['A', 'B'], current: 'A', saved: 'B' },
  ],
  ['the earlier skin without a user', {}, { list: ['A', 'B'], current: 'default' }],
  [
    'the earlier skins after an empty answer',
    { remote: [], used: 'B' },
    { list: ['default'], current: 'default', saved: 'B' },
  ],
])('loading chooses %s', async (_, { remote, used, useDefault }, { list, current, saved }) => {
  const skins = [skin('A', { default: 'true', skinIcon: '/a.webp' }), skin('B', { default: 'false' })];
  // An empty list is not nullish, so `remote: []` really arrives as an empty answer.
  answer.mockResolvedValue({ status: 200, data: remote ?? skins } as never);
  customer = used === undefined ? {} : { APP_SKIN_USED: used };
  await loadThemes(useDefault);
  const { themeList, currentTheme } = store.getState().theme;
  expect(themeList.map(({ id }) => id)).toEqual(list);
  expect(currentTheme.id).toBe(current);
  // Where `saved` is left out this expects undefined: nothing may be written for a customer whose
  // record could not be read.
  expect(customer.APP_SKIN_USED).toBe(saved);
});

test('a skins list that cannot be fetched changes nothing', async () => {
  // The load must swallow the rejection, as the awaited call below would otherwise fail the test.
  answer.mockRejectedValue(new Error('503'));
  await loadThemes();
  expect(store.getState().theme.themeList.map(({ id }) => id)).toEqual(['default']);
});

/**
 * Holds awkward input on purpose: an extension in capitals followed by a query, and an icon group
 * whose name would climb out of the folder.
 */
const pictures: Partial<ThemeRecord> = {
  skinIcon: '/dam/icon.WEBP?size=2',
  lockedImage: '',
  popupBackground: { backgroundUrl: '/popup.webp' },
  masterBackground: { backgroundUrl: '/master.webp' },
  homeDrawer: {
    icons: { CLOUD_CONTROL: { background1xUrl: '/cloud.png' }, '../..': { background1xUrl: '/x.webp' } },
  },
  deviceDecoration: { Cumbrel: { SKIN_COLOR_BLUE: { homepage: '/blue.webp', deviceSelector: '' } } },
};

test('pictures go to the names that the screens look for', async () => {
  // With the preview flag set, the drawer icons, the device decoration and the master background
  // are left out.
  await themeAssetsDownloader({ id: 'A', lastModified: '01/15/2026', ...pictures }, true);
  expect(downloaded()).toEqual([
    'app-themes/A/skinIcon.webp',
    'app-themes/A/popupBackground_backgroundUrl.webp',
  ]);
  // The query stays in the fetched address but not in the file's name. The base ends in a slash
  // and the path starts with one, yet a single slash joins them.
  expect(vi.mocked(downloadFile).mock.calls[0]).toEqual([
    'https://assets/dam/icon.WEBP?size=2',
    expect.objectContaining({ lastModifiedDate: new Date(2026, 0, 15) }),
    true,
  ]);
  // Forgets the calls but keeps the result set in beforeEach, which mockReset would drop.
  vi.mocked(downloadFile).mockClear();
  await themeAssetsDownloader({ id: 'A', ...pictures });
  // Skips the two previews checked above. The icon under '../..' is missing because its name is
  // refused.
  expect(downloaded().slice(2)).toEqual([
    'app-themes/A/homeDrawer/CLOUD_CONTROL_background1xUrl.png',
    'app-themes/A/deviceDecoration/Cumbrel_SKIN_COLOR_BLUE_homepage.webp',
    'app-themes/A/masterBackground_backgroundUrl.webp',
  ]);
});

test.each(['..', 'a/b', 'a\\b', ''])('a skin named %j cannot leave its folder', async (id) => {
  await themeAssetsDownloader({ id, ...pictures });
  expect(downloadFile).not.toHaveBeenCalled();
});

test('readers look again only after a new picture', async () => {
  // Has the id of the skin in use, so an update of the theme shows up in currentTheme.
  const current = { id: 'default', ...pictures };
  await themeAssetsDownloader(current);
  expect(store.getState().theme.currentTheme.lastAssetUpdate).toBeUndefined();
  // The first download fails and the second brings a file; the rest fall back to "up to date". One
  // failure must not hide the new picture.
  vi.mocked(downloadFile)
    .mockRejectedValueOnce(new Error())
    .mockResolvedValueOnce('/files/app-themes/default/a.webp');
  await themeAssetsDownloader(current);
  expect(store.getState().theme.currentTheme.lastAssetUpdate).toMatch(/Z$/);
  expect(buildThemeAssetPath('abc', '//x/y.webp')).toBe(
    'file:///data/user/0/com.qor.dozizu.mobile/files/app-themes/abc/x/y.webp',
  );
});

test('unlocked and announced skins are remembered once, the newest told first', async () => {
  const march = { ...skin('march'), startAvailabilityDate: '03/01/2024', announce: true };
  const april = { ...skin('april'), startAvailabilityDate: '04/01/2024', announce: true };
  const gone = { ...skin('gone', unavailable), announce: true };
  // March stands before April, so the expected order can come only from sorting. "gone" has
  // expired and "quiet" does not ask to be announced.
  store.dispatch(themeActions.setThemeList([march, april, gone, skin('quiet')] as ThemeRecord[]));
  expect(await getThemesToAnnounce()).toEqual(['april', 'march']);
  // The blank id is filtered out and the second "april" merges with the first.
  await setThemeAnnouncedThing(['april', ' ', 'march', 'april']);
  expect(customer.APP_SKINS_ANNOUNCED).toBe('["april","march"]');
  expect(await getThemesToAnnounce()).toEqual([]);

  expect(await checkThemeUnlocked('A')).toBe(false);
  await setThemeUnlockedThing('A');
  await setThemeUnlockedThing('A');
  expect(customer.APP_SKINS_UNLOCKED).toBe('["A"]');
  expect(await checkThemeUnlocked('A')).toBe(true);
});

test('a record that cannot be read is not overwritten', async () => {
  // One record parses to an object instead of a list and the other is missing. Both count as
  // unreadable, so neither may be written.
  customer = { APP_SKINS_UNLOCKED: '{}' };
  await setThemeUnlockedThing('A');
  await setThemeAnnouncedThing('A');
  expect(customer).toEqual({ APP_SKINS_UNLOCKED: '{}' });
});
