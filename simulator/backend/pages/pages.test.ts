// @vitest-environment node
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { seededAccounts } from '../seed';
import { type Backend, startBackend } from '../server';

vi.setConfig({ testTimeout: 30_000, hookTimeout: 30_000 });

const { ben } = seededAccounts;
const locales = ['en_GB', 'de_DE', 'fr_CA'];
const names = [
  ...['terms', 'privacy', 'sale', 'subscription-terms', 'loyalty-terms', 'faq', 'device-faq', 'stores'],
  ...['login', 'reset-password', 'signup', 'my-account', 'data-download', 'delete-account', 'feedback'],
  ...['contact', 'loyalty', 'loyalty-join'],
];

let backend: Backend;
// Port 0 lets the system pick a free port, so the tests build their addresses from backend.url.
// One backend serves the whole file: accounts and mails that one test leaves behind are still
// there for the next.
beforeAll(async () => {
  backend = await startBackend({ port: 0 });
});
afterAll(() => backend.close());

const send = (path: string, fields: Record<string, string>) =>
  fetch(`${backend.url}${path}`, { method: 'POST', body: new URLSearchParams(fields) });

test('every page, link and font that a page names is there', async () => {
  // 3 locales times 18 names give 54 addresses to start from. A set keeps a page that many others
  // link to from being fetched more than once.
  const addresses = new Set(
    locales.flatMap((locale) => names.map((name) => `${backend.url}/pages/${locale}/${name}`)),
  );
  const failures: string[] = [];
  // Addresses that a page adds are visited in the same round.
  for (const address of addresses) {
    const response = await fetch(address);
    if (!response.ok) failures.push(`${response.status} ${address}`);
    // Fonts and scripts need only a good status; just HTML is searched for further addresses.
    if (!response.headers.get('content-type')?.includes('html')) continue;
    for (const [, found = ''] of (await response.text()).matchAll(/(?:href=|src=|url\()"([^"]+)"/g)) {
      const next = new URL(found, address);
      // A relative address resolves against the page that names it: "reset-password" on
      // /pages/de_DE/login becomes /pages/de_DE/reset-password. Whatever leaves the backend must
      // be the care mailbox or a map, and is not fetched.
      if (next.origin === backend.url) addresses.add(next.href);
      else expect(next.href).toMatch(/^(mailto:care@dozizu\.example|https:\/\/maps\.)/);
    }
  }
  expect(failures).toEqual([]);
  // One file for each entry of fontWeights, so a new weight changes this count.
  expect([...addresses].filter((address) => address.endsWith('.woff2'))).toHaveLength(4);
});

test('only the fonts of the list are handed out', async () => {
  // The encoded slashes keep fetch from resolving the dots itself, so the name reaches the backend
  // as written.
  for (const name of ['900.woff2', '400.woff2.map', '..%2F..%2Fpackage.json']) {
    expect((await fetch(`${backend.url}/pages/fonts/${name}`)).status).toBe(404);
  }
});

test('a refused form keeps what was given, except the password', async () => {
  const email = 'a"><script>@dozizu.example';
  const page = await (await send('/pages/fr_FR/login', { email, password: 'Secret-1!' })).text();
  // The quote and the angle brackets come back as character references, so the value stays inside
  // its attribute.
  expect(page).toContain('value="a&#34;&#62;&#60;script&#62;@dozizu.example"');
  expect(page).not.toContain('Secret-1!');
});

test('the web sign-up tells what is wrong, and lets who pressed twice in all the same', async () => {
  const given = {
    email: 'anais@dozizu.example',
    newPassword: 'Paris-2024!',
    firstName: 'Anaïs',
    lastName: 'Lebœuf',
    dateOfBirth: '1988-02-29',
  };
  const signUp = async (change = {}) => (await send('/pages/fr_FR/signup', { ...given, ...change })).text();
  expect(await signUp({ newPassword: 'paris' })).toContain('role="alert">Au moins 8 caractères');
  // Both requests run at once: one creates the account, the other is refused with 409 and signs in
  // with the same password instead.
  for (const page of await Promise.all([signUp(), signUp()])) expect(page).toContain('id="app-link"');
  // With another password that sign-in fails too, and the first refusal is what the page shows.
  expect(await signUp({ newPassword: 'Lyon-2024!' })).toContain('role="alert">Il y a déjà un compte');
});

test('the web login sends a link for a new password, and tells nobody who has an account', async () => {
  const ask = async (email: string) => (await send('/pages/fr_FR/reset-password', { email })).text();
  expect(await ask('nobody@dozizu.example')).toBe(await ask(ben.email));
  // Compares the whole list, so a mail to the unknown address, or one left by an earlier test,
  // would fail it.
  expect(backend.state.mails.map(({ to, kind }) => [to, kind])).toEqual([[ben.email, 'password']]);
});
