// @vitest-environment node
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { beforeEach, expect, test } from 'vitest';
import type { ContentDocument, ContentEntry, ContentPage } from '#app/foundation/contentTypes';
import { aemActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { AEMHelper } from './AEMHelper';

/**
 * Each entry gets a wrapper of its own, so the two TITLE entries of the French page lie in
 * different wrappers and the first, 'Connexion', must win.
 */
const page = (pageName: string, ...entries: ContentEntry[]): ContentPage => ({
  pageName,
  globalDataWrapperList: entries.map((entry) => ({ globalDataMap: { 'global-data': [entry] } })),
});

const document: ContentDocument = {
  siteName: 'ca',
  languages: [
    {
      language: 'en',
      pages: [page('login-2', { TITLE: { heading: 'Log in' } }), page('menu', { A: { text: 'Only here' } })],
    },
    {
      language: 'fr',
      pages: [page('login-2', { TITLE: { heading: 'Connexion' } }, { TITLE: { heading: 'Second' } })],
    },
  ],
};

const content = new AEMHelper();
const heading = (pageName: string, key: string) =>
  content.getPage(pageName).getComponent(pageName, key)?.getRaw('heading');

beforeEach(async () => {
  // Pages looked up earlier reach the store in a microtask; this gives them their turn before the
  // languages are emptied.
  await Promise.resolve();
  store.dispatch(aemActions.setLanguages([]));
});

test('reads the language of the locale, and an old copy of a page that it lacks', async () => {
  await content.loadJSON(document);
  content.setLocale('en_CA');
  expect(heading('login-2', 'TITLE')).toBe('Log in');
  expect(content.getPage('menu').getComponent('menu', 'A')?.getText()).toBe('Only here');
  // French has its own 'login-2', which replaces the English copy. It has no 'menu', so that
  // lookup keeps nothing new and the English copy stays readable.
  content.setLocale('fr_CA');
  expect(heading('login-2', 'TITLE')).toBe('Connexion');
  expect(content.getPage('menu').getComponent('menu', 'A')?.getText()).toBe('Only here');
  expect(content.getComponent('menu', 'B')).toBeNull();
  expect(content.getComponent('never-delivered', 'A')?.getRaw('text')).toBeNull();
  // The copies are queued while reading, so one turn has to pass before the slice shows them.
  await Promise.resolve();
  expect(Object.keys(store.getState().aem.pages ?? {})).toEqual(['login-2', 'menu']);
});

test('a second load replaces the pages of its own languages only', async () => {
  await content.loadJSON(document);
  // French is known from the first load and is updated to an empty list; English is not named here
  // and keeps its two pages.
  await content.loadJSON({ siteName: 'ca', languages: [{ language: 'fr', pages: [] }] });
  const { languages } = store.getState().aem;
  expect(languages.map(({ language, country, pages }) => [language, country, pages.length])).toEqual([
    ['en', 'CA', 2],
    ['fr', 'CA', 0],
  ]);
});

// Status 200 is the one accepted, so even 201 fails. A body without languages stores nothing and
// is no error, whereas languages without a site name are refused before the first write.
test.each([
  [200, document, 2, null],
  [200, 'no JSON', 0, null],
  [201, document, 0, 'Invalid response code 201'],
  [503, document, 0, 'Invalid response code 503'],
  [200, { languages: document.languages }, 0, '[loadJSON] The document names no site'],
])('an answer %i with %j stores %i languages', async (status, body, stored, failure) => {
  const server = createServer((_, response) => {
    response.writeHead(status).end(typeof body === 'string' ? body : JSON.stringify(body));
  });
  // Port 0 lets the system choose a free port, which is known only once the server listens; the
  // origin is therefore built afterwards.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  // Both endings become a plain value, null or the message, so the server is closed before an
  // expectation can end the test.
  const outcome = await content.loadJSON(`${origin}/ca/en_CA.json`).then(
    () => null,
    (error: Error) => error.message,
  );
  server.close();
  expect(outcome).toBe(failure);
  expect(store.getState().aem.languages).toHaveLength(stored);
  if (stored) expect(store.getState().aem.languages[0]?.assetsBaseURL).toBe(origin);
});

test('a missing address fails, and a constructor swallows it', async () => {
  await expect(content.loadJSON('')).rejects.toThrow('[loadJSON] Invalid src parameter!');
  // The locale is dispatched inside the constructor and can be checked at once, while the load is
  // still failing in the background.
  new AEMHelper('de_DE', 'http://127.0.0.1:1/nobody-listens.json');
  expect(store.getState().aem.locale).toBe('de_DE');
});

test('a document of odd shape gives default texts', async () => {
  // The null language and the null page are skipped. Page 'a' has no wrappers and so no
  // components; in page 'b' the 7 is dropped, and KEY, whose data is no object, becomes a
  // component that holds only its name.
  const odd = {
    siteName: 'ca',
    languages: [
      null,
      {
        language: 'en',
        pages: [
          null,
          { pageName: 'a' },
          {
            pageName: 'b',
            globalDataWrapperList: [null, { globalDataMap: { 'global-data': [7, { KEY: 'text' }] } }],
          },
        ],
      },
      { language: 'fr', pages: 'none' },
    ],
  };
  await content.loadJSON(odd as unknown as ContentDocument);
  content.setLocale('en_CA');
  expect(content.getPage('a').getComponent('a', 'KEY')).toBeNull();
  expect(content.getPage('b').getComponent('b', 'KEY')?.getRaw('text')).toBeNull();
  content.setLocale('fr_CA');
  // The list 'none' was stored as an empty one, so no page is found, yet getPage still returns the
  // helper for chaining.
  expect(content.getPage('a')).toBe(content);
});
