/*
 * Pins down how addresses get a path segment and a session token. Each test starts with a
 * signed-in user and a tenant that supports just one external page, so the expected addresses
 * depend on that setup.
 */
import { beforeEach, expect, it } from 'vitest';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { resetUser, setUser } from '#app/foundation/userSession';
import { addUrlPath, buildRestrictedUrl, isWebAddress } from './urls';

beforeEach(async () => {
  CurrentTenantHolder.set({ supported_services: ['EXTERNAL_PP'] });
  // The plus and slash in this token show that it is percent-encoded, as %2B and %2F.
  await setUser({ token: 'a+b/c' });
});

// The segment goes before the query, without a doubled slash, and a lone question mark disappears.
// The privacy page of the third row stays as it is, because the tenant has EXTERNAL_PP.
it.each([
  ['https://m.test/pp/?lang=de', 'WEBVIEW_ANDROID_TAC', 'https://m.test/pp/DE01?lang=de'],
  ['https://m.test/pp?', 'WEBVIEW_DOZIZU_PRIVACY_POLICY', 'https://m.test/pp/DE01'],
  ['https://m.test/pp/?lang=de', 'WEBVIEW_ANDROID_PP', 'https://m.test/pp/?lang=de'],
  [undefined, 'WEBVIEW_ANDROID_TAC', ''],
])('puts the market into %s (%s)', (address, kind, expected) => {
  expect(addUrlPath(address, 'DE01', kind)).toBe(expected);
});

// An existing entry is replaced where it stands, new ones follow the old query, and the fragment
// stays last. A given token wins over that of the session, and null leaves the bare name.
it.each([
  ['https://m.test/a', {}, 'https://m.test/a?token=a%2Bb%2Fc'],
  ['https://m.test/a?x=1&y#part', { z: 'ä b' }, 'https://m.test/a?x=1&y&token=a%2Bb%2Fc&z=%C3%A4%20b#part'],
  ['https://m.test/a?token=old&x=1', { x: 2 }, 'https://m.test/a?token=a%2Bb%2Fc&x=2'],
  ['https://m.test/a', { token: 'once' }, 'https://m.test/a?token=once'],
  ['https://m.test/a', { token: null }, 'https://m.test/a?token'],
  ['http://localhost:8080/a', {}, 'http://localhost:8080/a?token=a%2Bb%2Fc'],
])('adds the token to %s with %o', async (address, entries, expected) => {
  expect(await buildRestrictedUrl(address, entries)).toBe(expected);
});

// The host must match as a whole: in the fourth row localhost is only the user name, and the host
// is what follows the @.
it.each([
  'http://m.test/a',
  'http://localhost.evil.test/a',
  'http://127.0.0.1.evil.test/a',
  'http://localhost@evil.test/a',
  'javascript:alert(1)',
  'm.test/a',
])('gives no token to %s', async (address) => {
  expect(await buildRestrictedUrl(address)).toBe(address);
});

it('writes the bare name when nobody is signed in', async () => {
  await resetUser();
  expect(await buildRestrictedUrl('https://m.test/a', null)).toBe('https://m.test/a?token');
});

it('knows web addresses from others', () => {
  expect(
    ['https://a.test', 'http://a.test', 'javascript:1', 'file:///a', 'data:,a', ''].map(isWebAddress),
  ).toEqual([true, true, false, false, false, false]);
});
