/*
 * Pins down which tabs a market gets, in what order, and where the line above them stands. Tenants
 * go through buildTabRoutes and come out as a string of short keys.
 */
import { expect, it } from 'vitest';
import { AEMComponent } from '#app/content/aem/AEMComponent';
import { indicatorOffset } from './TabBar';
import { buildTabRoutes } from './tabRoutes';

const all = ['ACCOUNT', 'STORE_LOCATOR', 'QELO_WORLD', 'LOYALTY', 'POD_TRACKER'];

// In the fourth case two of the four entries match no tab but still count towards the half, so the
// device comes after both known tabs.
it.each([
  [{}, 'device more-menu'],
  [
    { navbar_android: ['QELO_WORLD', 'STORE_LOCATOR', 'ACCOUNT'] },
    'qelo-world store-locator device my-account more-menu',
  ],
  [{ navbar_android: ['ACCOUNT', 'QELO_WORLD'] }, 'qelo-world device my-account more-menu'],
  [
    { navbar_android: ['QELO_WORLD', 'STORE_LOCATOR_AND_SHOP', 'ACCOUNT', 'ONLY_STORE'] },
    'qelo-world my-account device more-menu',
  ],
  [
    { navbar_android: all, country_iso: 'CA', light: false },
    'pod-tracker loyalty qelo-world device store-locator my-account more-menu',
  ],
  [
    { navbar_android: all, country_iso: 'CA', light: true },
    'pod-tracker store-locator qelo-world device loyalty my-account more-menu',
  ],
])('the market %o has the tabs %s', (tenant, keys) => {
  const routes = buildTabRoutes(tenant, { HOME_MENU_MORE: new AEMComponent({ text: 'More' }) });
  expect(routes.map(({ key }) => key.replace('tab-', '')).join(' ')).toBe(keys);
  expect(routes.at(-1)?.title).toBe('More');
});

it('the line stands over the middle of the active tab, wherever the narrower device tab is', () => {
  const tabWidth = 100;
  // Adding 26, half the line's width, turns its start into its middle; the device's is 100 + 30 =
  // 130.
  const middles = [0, 1, 2, 3].map((index) => indicatorOffset(index, 1, tabWidth) + 26);
  expect(middles).toEqual([50, 130, 210, 310]);
});
