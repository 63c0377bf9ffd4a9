import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { type BrowserContext, chromium, type Locator, type Page } from 'playwright-core';
import { expect, onTestFinished } from 'vitest';
import { type Backend, startBackend } from '#simulator/backend/server';
import { findBrowser } from '../scripts/browser.mjs';

const appFolder = process.env.APP_FOLDER ?? fileURLToPath(new URL('../dist', import.meta.url));

type PhoneOptions = {
  /** Two phones of one journey share a backend; without one the phone gets its own. */
  backend?: Backend;
  /** The phone's language, as "de-DE". */
  locale?: string;
  viewport?: { width: number; height: number };
  /** The phone's own switches by their names in platform/, such as "permissions" or "bluetooth". */
  storage?: Record<string, unknown>;
};

/** With these answers given, no question of the phone itself stands in the way. */
const allowed = { notifications: 'granted', fineLocation: 'granted', coarseLocation: 'granted' };

const pressableRoles = ['button', 'link', 'radio', 'checkbox', 'switch', 'tab', 'option'] as const;

/** What can be pressed under this name; a text that merely says the same counts only without it. */
async function findPressable(page: Page, name: string | RegExp): Promise<Locator> {
  const exact = typeof name === 'string';
  const [first, ...others] = pressableRoles.map((role) => page.getByRole(role, { name, exact }));
  const pressable = others.reduce((found, next) => found.or(next), first as Locator);
  // Under a cover the controls have no role to be found by, but their words can still be read.
  const text = page.getByText(name, { exact }).and(page.locator(':not([inert] *)')).filter({ visible: true });
  await pressable.or(text).first().waitFor();
  return ((await pressable.count()) > 0 ? pressable : text).first();
}

/** An installed app starts without the network: its own files come from the phone, everything else fails. */
async function serveInstalledFiles(context: BrowserContext) {
  await context.route('**/*', async (route) => {
    const { pathname } = new URL(route.request().url());
    const path = join(appFolder, pathname === '/' ? 'index.html' : decodeURIComponent(pathname));
    if (existsSync(path)) await route.fulfill({ path });
    else await route.abort('internetdisconnected');
  });
}

/** A phone with the app just installed. It is put away, and its console checked, when the test ends. */
export async function openPhone({
  backend: given,
  locale = 'en-GB',
  viewport = { width: 390, height: 844 },
  storage = {},
}: PhoneOptions = {}) {
  const backend = given ?? (await startBackend({ port: 0, appFolder }));
  const browser = await chromium.launch({
    executablePath: findBrowser(),
    // People see the scroll bars, too.
    ignoreDefaultArgs: ['--hide-scrollbars'],
  });
  const context = await browser.newContext({ locale, viewport, timezoneId: 'Europe/Berlin', hasTouch: true });
  context.setDefaultTimeout(20_000);
  const problems: string[] = [];
  const expected: RegExp[] = [];
  let isOffline = false;

  await context.addInitScript(
    (switches) => {
      for (const [name, value] of Object.entries(switches)) {
        // What the journey changed since then stays changed.
        if (!localStorage.getItem(`phone.${name}`))
          localStorage.setItem(`phone.${name}`, JSON.stringify(value));
      }
    },
    { permissions: allowed, ...storage },
  );

  async function start() {
    const page = await context.newPage();
    page.on('pageerror', (error) => problems.push(String(error.stack ?? error)));
    page.on('console', (message) => {
      if (['error', 'warning'].includes(message.type())) problems.push(message.text());
    });
    await page.goto(backend.url);
    return page;
  }

  const phone = {
    page: await start(),
    backend,

    /** Waits until the text can be read on the screen in front. */
    sees: (text: string | RegExp) =>
      phone.page.getByText(text).filter({ visible: true }).first().waitFor({ state: 'visible' }),

    async doesNotSee(text: string | RegExp) {
      await phone.page.getByText(text).filter({ visible: true }).first().waitFor({ state: 'hidden' });
    },

    /** Presses what has this name, once it can be pressed. */
    tap: async (name: string | RegExp) => (await findPressable(phone.page, name)).click(),

    /** Types into the field with this name, key by key. */
    async type(field: string | RegExp, text: string) {
      const input = phone.page.getByRole('textbox', { name: field }).first();
      await input.fill('');
      await input.pressSequentially(text);
    },

    /** The phone's back key. */
    back: () => phone.page.keyboard.press('Escape'),

    /** The screen in front and what lies under it are named in the page; this is the one in front. */
    async waitForScreen(text: string | RegExp) {
      await phone.page
        .locator('[data-screen]:not([inert])')
        .filter({ hasText: text })
        .first()
        .waitFor({ state: 'visible' });
    },

    screenshot: (path: string) => phone.page.screenshot({ path }),

    /** Ends the app, wherever it is, and opens it again. */
    async restart() {
      await phone.page.close();
      phone.page = await start();
    },

    async offline() {
      if (isOffline) return;
      isOffline = true;
      // Requests that fail now are what the journey is about.
      expected.push(/ERR_INTERNET_DISCONNECTED/);
      await serveInstalledFiles(context);
      await context.setOffline(true);
    },

    async online() {
      isOffline = false;
      await context.unrouteAll({ behavior: 'ignoreErrors' });
      await context.setOffline(false);
    },

    /** Lets the console report what the journey provokes, such as a refused password. */
    expectProblem: (pattern: RegExp) => expected.push(pattern),

    /** Fails when the console holds an error or a warning that the journey did not ask for. */
    checkConsole: () =>
      expect(problems.filter((problem) => !expected.some((pattern) => pattern.test(problem)))).toEqual([]),
  };

  onTestFinished(async () => {
    await browser.close();
    if (!given) await backend.close();
    phone.checkConsole();
  });
  return phone;
}

export type Phone = Awaited<ReturnType<typeof openPhone>>;

/** What the backend has of somebody. */
export function accountOf({ backend }: Phone, { email }: { email: string }) {
  const account = backend.state.accounts.find((each) => each.email === email);
  if (!account) throw new Error(`The backend has no account of ${email}`);
  return account;
}

/** The state is written a moment after each change; an app that is closed before that knows no better. */
export async function waitUntilStored({ page }: Phone, text: string) {
  const readState = () =>
    page.evaluate(
      () =>
        new Promise<string>((resolve, reject) => {
          const opening = indexedDB.open('phone');
          opening.onerror = () => reject(opening.error);
          opening.onsuccess = () => {
            const database = opening.result;
            const reading = database.transaction('plain').objectStore('plain').get('root');
            reading.onsuccess = () => resolve(String(reading.result));
            database.close();
          };
        }),
    );
  await expect.poll(readState, { timeout: 20_000 }).toContain(text);
}
