/*
 * One long journey follows a person from signing up on a first phone to logging in on a second.
 * The figures of the usage tracker are read once as a reference, and must be the same after a
 * firmware update and on the new phone. To make that possible both phones share one backend, and
 * the stored device is handed over from one browser storage to the other. The steps build on each
 * other, from the account over the pairing to the recorded use.
 */
import type { Locator } from 'playwright-core';
import { expect, it } from 'vitest';
import { pairFirstDevice, passOptIn, permissions, takeDevice, withPanel } from './pairedPhone';
import { openPhone, type Phone } from './phone';
import { chooseMarket, enterPin, logIn, logOut, makeVault } from './signIn';
import { turnWheel } from './turnWheel';

const mia = { email: 'mia@dozizu.example', password: 'Mia-2024!x' };
/**
 * The same PIN sets up the vault on the first phone and opens it on the second, so both places
 * have to use this constant.
 */
const pin = '1234';

async function signUp(phone: Phone) {
  // Enter goes to the field that has the focus, which is the one typed in last.
  const submit = () => phone.page.keyboard.press('Enter');
  await chooseMarket(phone);
  await phone.tap('Create an account');
  await phone.type('E-mail address', mia.email);
  await submit();
  await phone.waitForScreen('Choose a password');
  await phone.type('Password', mia.password);
  await phone.type('Repeat your password', mia.password);
  await submit();
  await phone.tap('Got it');
  await phone.type('First name', 'Mia');
  await phone.type('Last name', 'Hill');
  await submit();
  await phone.waitForScreen('When were you born?');
  await turnWheel(phone, 'Day', '1');
  await turnWheel(phone, 'Month', 'JANUARY');
  await turnWheel(phone, 'Year', String(new Date().getFullYear() - 29), 'PageDown');
  await phone.tap('Next');
  await phone.waitForScreen('How can we reach you?');
  await phone.type('Phone number', '7911123456');
  // The address is found in stages: part of the street is typed, then the street is picked, then a
  // house number in it.
  await phone.type('Address', 'old street');
  await phone.tap(/^Old Street/);
  await phone.tap(/^7 Old Street/);
  await phone.tap('Next');
  await phone.page.getByRole('checkbox', { name: /^I accept/ }).click();
  await phone.tap('Create account');
  await phone.tap('Accept');
  await makeVault(phone, 'en', pin);
  await phone.tap('No, thanks');
  // A new skin introduces itself.
  await phone.tap('Not now');
}

/** What the tracker shows of this week, of the one before and of the month. */
async function readFigures(phone: Phone) {
  // Screens that are covered stay in the document but are inert. Leaving them out keeps the
  // figures of a hidden screen from being counted.
  const front = phone.page.locator('[data-screen]:not([inert])');
  await phone.tap('Usage');
  await phone.tap('Week');
  await phone.sees('This week');
  // The names of the weekdays end in "day", so this finds the bars by labels of the kind "Monday:
  // …".
  const days = front.getByRole('button', { name: /day: / });
  const readBars = async () => {
    // Reading the labels does not wait for anything, so the seven bars have to be there first.
    await expect.poll(() => days.count()).toBe(7);
    return days.evaluateAll((bars) => bars.map((bar) => bar.getAttribute('aria-label')));
  };
  const thisWeek = await readBars();
  await phone.tap('Previous');
  await phone.doesNotSee('This week');
  // The earlier week was read second but is put first, which gives 14 entries in the order of the
  // days.
  const weeks = [...(await readBars()), ...thisWeek];
  await phone.tap('Month');
  const month = await front.getByRole('slider').getAttribute('aria-valuetext');
  await phone.back();
  return { weeks, month };
}

async function updateFirmware(phone: Phone, device: Locator) {
  await phone.tap(/^Device settings$/i);
  await phone.tap('More settings');
  await phone.tap('Update now');
  // The update is put off once before it is carried out, so both answers are tried on the way.
  await phone.tap('Not now');
  await phone.tap('Continue');
  await phone.tap('My device is charged and next to my phone.');
  await phone.tap('Start update');
  await phone.sees('Your device is up to date.');
  // The app's own message is not enough: the device itself has to report the new version.
  await device.getByText('Firmware 1.6.0').waitFor();
  await phone.tap('Done');
  await phone.back();
  await phone.back();
}

it('keeps a person’s figures from the first launch to the next phone', async () => {
  const old = await openPhone({ viewport: withPanel, storage: { permissions } });
  await signUp(old);
  await pairFirstDevice(old);
  const device = await takeDevice(old);
  await old.tap('Usage');
  // A film comes first, as soon as neither Home nor the notice over it is in front.
  const front = old.page.locator('[data-screen]:not([inert])');
  // Going back too early would act on Home or on the notice. The wait ends once a front screen has
  // neither text on it.
  await front
    .filter({ hasNotText: /Device settings|Update available/i })
    .first()
    .waitFor();
  await old.back();
  await old.tap('Turn on');
  await old.tap('Got it');
  await passOptIn(old);
  await device.getByRole('button', { name: '10 puffs' }).click();
  await old.sees(/^10$/);
  await old.back();

  // The week is recorded out of reach and arrives in one transfer. The figures are read after
  // Syncing has come and gone.
  await device.getByLabel('In reach').uncheck();
  await device.getByRole('button', { name: 'A week of use' }).click();
  await device.getByLabel('In reach').check();
  await old.sees(/Syncing/);
  await old.doesNotSee(/Syncing/);
  const figures = await readFigures(old);
  // Some days are quiet, but not most of them.
  expect(figures.weeks.filter((day) => /: [1-9]\d* puffs/.test(day ?? '')).length).toBeGreaterThan(4);
  // The month's total has to start with a digit other than 0, so an empty month fails.
  expect(figures.month).toMatch(/: [1-9]\d* puffs$/);
  await updateFirmware(old, device);
  expect(await readFigures(old)).toEqual(figures);
  await logOut(old);

  // The device goes to the next phone as it is, with all that it remembers.
  await device.getByRole('button', { name: 'Forget on phone' }).click();
  // The device is read after it was released from the first phone, so it arrives at the next one
  // unpaired but with its memory. If nothing is stored, the list is empty.
  const devices = await old.page.evaluate(() => JSON.parse(localStorage.getItem('phone.devices') ?? '[]'));
  const { backend } = old;
  // Handing over the same backend brings the account and its archives along. The storage is new
  // apart from the permissions and the device.
  const next = await openPhone({ backend, viewport: withPanel, storage: { permissions, devices } });
  await chooseMarket(next);
  await next.tap('Log in');
  await logIn(next, mia);
  await enterPin(next, pin);
  await next.tap('Unlock');
  await next.tap('Continue');
  await pairFirstDevice(next);
  await takeDevice(next);
  // Each round opens the tracker, reads it and goes back, so the next can start from the same
  // screen. The polling gives the archive and the device's memory time to come together, without
  // any puff being counted twice.
  await expect.poll(() => readFigures(next), { timeout: 60_000 }).toEqual(figures);
}, 300_000);
