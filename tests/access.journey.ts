/*
 * Leads one phone by key presses from the first launch through login, PIN and pairing to a changed
 * brightness. The helper press moves the focus with Tab and then hits Enter, and isSound waits for
 * a screen and has axe examine it. Each step starts where the one before it ended, so their order
 * is fixed.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { AxeResults, RunOptions } from 'axe-core';
import { expect, it } from 'vitest';
import { seededAccounts } from '#simulator/backend/seed';
import { permissions } from './pairedPhone';
import { openPhone, type Phone } from './phone';

const { anna } = seededAccounts;
/**
 * Read as text, because it is evaluated inside the browser page, which cannot load it from Node's
 * modules.
 */
const axeSource = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');

/** Nobody presses more keys than this to get anywhere. */
const MOST_TABS = 60;

const focusedName = ({ page }: Phone) =>
  page.evaluate(() => {
    // An aria-label goes before the text content. A separate label tied to an input is not looked
    // up, so a field is found here only by its aria-label.
    const focused = document.activeElement;
    return focused?.getAttribute('aria-label') ?? focused?.textContent ?? '';
  });

/** Goes on with the Tab key until the control with this name has the focus. */
async function reach(phone: Phone, name: string) {
  // No Tab is spent before the name is on the screen.
  await phone.sees(name);
  await expect
    .poll(
      async () => {
        // The focus is looked at before each key, so a control that already has it costs no Tab.
        // After 60 keys without success the name last focused is returned; the poll then starts
        // another round, and at the end its failure shows that name.
        for (let tabs = 0; tabs < MOST_TABS; tabs += 1) {
          if ((await focusedName(phone)) === name) return name;
          await phone.page.keyboard.press('Tab');
        }
        return focusedName(phone);
      },
      { timeout: 20_000 },
    )
    .toBe(name);
}

async function press(phone: Phone, name: string) {
  await reach(phone, name);
  await phone.page.keyboard.press('Enter');
}

/**
 * Unlike reach, this presses nothing: the app itself has to have moved the focus there.
 */
const hasFocus = (phone: Phone, name: string) =>
  expect.poll(() => focusedName(phone), { timeout: 20_000 }).toBe(name);

async function seriousFaults({ page }: Phone) {
  // Defines the axe object that the next call takes from window. It is done for every check, since
  // a page loaded anew would have lost it.
  await page.evaluate(axeSource);
  const { violations } = await page.evaluate(() => {
    const { axe } = window as unknown as {
      axe: { run(part: string, options: RunOptions): Promise<AxeResults> };
    };
    return axe.run('#phone', { resultTypes: ['violations'] });
  });
  // Milder violations are let through. What remains names the rule and the HTML of the elements
  // concerned, so the failure message is enough to find them.
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .map(({ id, nodes }) => `${id}: ${nodes.map(({ html }) => html).join(' ')}`);
}

it('leads somebody with a keyboard from the first launch to a changed device setting, in German on a small phone', async () => {
  const phone = await openPhone({
    locale: 'de-DE',
    viewport: { width: 360, height: 640 },
    storage: { permissions },
  });
  const { page } = phone;
  const { keyboard } = page;
  /** Waits for the words, which only this screen has. */
  const isSound = async (words: string) => {
    await phone.waitForScreen(words);
    // The words stand on both sides, so that a failure also tells which screen it was.
    expect([words, await seriousFaults(phone)]).toEqual([words, []]);
  };

  await isSound('Deutsch (DE)');
  await press(phone, 'CONFIRM');
  await isSound('Wie alt bist du?');
  expect(await page.evaluate(() => document.documentElement.lang)).toBe('de-DE');
  await press(phone, 'Ich bin 18 oder älter');
  await isSound('Konto erstellen');
  await press(phone, 'Anmelden');

  // The browser reports the refusals, and that there is no usage archive yet.
  phone.expectProblem(/40[0-9]/);
  await hasFocus(phone, 'E-Mail-Adresse');
  await isSound('Schön, dass du da bist');
  await keyboard.type(anna.email);
  await keyboard.press('Enter');
  await hasFocus(phone, 'Passwort');
  await keyboard.type('Wrong-2024!');
  await press(phone, 'Anmelden');
  await phone.sees('Die Anmeldung hat nicht geklappt');
  await hasFocus(phone, 'Passwort');
  // Selects the wrong password, so that typing replaces it and does not add to it.
  await keyboard.press('Control+A');
  await keyboard.type(anna.password);
  await keyboard.press('Enter');

  await hasFocus(phone, 'Ziffer 1');
  await isSound('Willkommen zurück');
  // Typed in one go from the first digit, without a Tab in between.
  await keyboard.type('9999');
  await press(phone, 'Entsperren');
  await phone.sees('Diese PIN stimmt nicht');
  // The right PIN is typed straight away, so the focus has to be back at the first digit after the
  // refusal.
  await hasFocus(phone, 'Ziffer 1');
  await keyboard.type(anna.pin);
  await press(phone, 'Entsperren');
  await press(phone, 'Weiter');

  await press(phone, 'Gerät koppeln');
  await isSound('Welches Gerät hast du?');
  await press(phone, 'Zandor');
  await press(phone, 'Mein Gerät ist wach');
  await press(phone, 'Das Licht blinkt');
  await isSound('Geräte in der Nähe');
  await press(phone, 'Zandor A3D0');
  // The sheet rises while the pairing still lies over Home.
  const sheet = page.getByRole('dialog', { name: 'Daten im Hintergrund' });
  await sheet.waitFor({ timeout: 60_000 });
  // Any element within the sheet will do; what counts is that the focus has left the screen behind
  // it.
  await expect.poll(() => sheet.evaluate((it) => it.contains(document.activeElement))).toBe(true);
  await phone.back();
  await sheet.waitFor({ state: 'hidden' });

  // DOZIZU comes last, because the device settings are opened from there.
  for (const [tab, words] of [
    ['Welt', 'Geschichten'],
    ['Shops', 'Shops'],
    ['Mehr', 'Verwalten'],
    ['DOZIZU', 'Verbunden'],
  ] as const) {
    await press(phone, tab);
    await isSound(words);
  }
  await press(phone, 'Geräteeinstellungen');
  await isSound('Helligkeit der Anzeige');
  const brightness = page.getByRole('slider', { name: 'Helligkeit der Anzeige' });
  // Compared with later, so the test needs no particular starting value, only one that ArrowRight
  // can still raise.
  const before = Number(await brightness.getAttribute('aria-valuenow'));
  await reach(phone, 'Helligkeit der Anzeige');
  await keyboard.press('ArrowRight');
  const shown = async () => Number(await brightness.getAttribute('aria-valuenow'));
  await expect.poll(shown).toBeGreaterThan(before);
  // Kept as the exact value that the reopened page has to show, not merely one above the start.
  const changed = await shown();
  // What the device has not taken is not there any more when its page is opened again.
  await phone.back();
  await press(phone, 'Geräteeinstellungen');
  await expect.poll(shown).toBe(changed);
});
