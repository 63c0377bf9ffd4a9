/*
 * Pairs devices from the panel with a signed-in phone, once through all the questions of the phone
 * and once through three failures. The panel sets what a device does, the phone is tapped as a
 * user would, and the backend's account and request log show what came of it.
 */
import { expect, it } from 'vitest';
import { seededAccounts } from '#simulator/backend/seed';
import { signInAnna, withPanel } from './pairedPhone';
import { accountOf, openPhone, type Phone } from './phone';

const { anna } = seededAccounts;

async function beginPairing(phone: Phone) {
  await signInAnna(phone);
  await phone.tap('Pair your device');
}

async function search(phone: Phone, model: string) {
  await phone.tap(model);
  await phone.tap('My device is awake');
  await phone.tap('The light is blinking');
}

/** A device takes its time for the payload of the market, and starts anew with it. */
const isPaired = ({ page }: Phone) => page.getByText('Your device is paired').waitFor({ timeout: 60_000 });

/**
 * The account can hold things of other vendors, which are left out. The number is read once,
 * without waiting.
 */
const pairedDevices = (phone: Phone) =>
  accountOf(phone, anna).things.filter(({ vendor }) => vendor === 'QELO_DEVICE').length;

it('pairs a first device and a second one, which both come back by themselves', async () => {
  // These permissions replace the default ones as a whole, so location is not granted yet and the
  // phone has to ask.
  const phone = await openPhone({
    viewport: withPanel,
    storage: { permissions: { notifications: 'granted' }, bluetooth: 'PoweredOff' },
  });
  // The page is looked up at each call, because the restart further down replaces it.
  const stateOf = (name: string) => phone.page.locator('#panel summary', { hasText: name });
  await beginPairing(phone);
  await phone.tap('Tovrel');
  await phone.tap('Allow location');
  // A refusal must not be final: the same button has to bring the question back.
  await phone.tap("Don't allow");
  await phone.tap('Allow location');
  await phone.tap('While using the app');
  await phone.sees('It has to be on for pairing.');
  await phone.tap('Turn on Bluetooth');
  await phone.tap('Allow');
  await phone.tap('Allow');
  await phone.doesNotSee('It has to be on for pairing.');
  await phone.tap('My device is awake');
  await phone.tap('The light is blinking');
  await phone.tap('Tovrel 19C3');
  await isPaired(phone);

  await phone.tap('Not now');
  await phone.page.getByRole('button', { name: 'Add a device' }).click();
  // The answers given for the first device still hold, so no question comes in between.
  await search(phone, 'Dornel');
  await phone.tap('Dornel D25E');
  await isPaired(phone);
  await phone.doesNotSee('Your device is paired');
  expect(pairedDevices(phone)).toBe(2);
  const payloads = phone.backend.requests().filter(({ path }) => path === '/device-services/market-payload');
  // Exactly one successful request for each device; a failed or repeated one would change the
  // list.
  expect(payloads.map(({ status }) => status)).toEqual([200, 200]);

  await phone.restart();
  for (const name of ['Tovrel 19C3', 'Dornel D25E']) {
    await stateOf(name)
      .filter({ hasText: /, \d+%/ })
      .filter({ hasText: 'connected' })
      .waitFor();
  }
});

it('says what went wrong, and lets the user try again', async () => {
  const phone = await openPhone({ viewport: withPanel });
  // Where details are nested, the outer ones contain the name too; the last match is the
  // innermost.
  const device = phone.page.locator('#panel details', { hasText: 'Dornel D25E' }).last();
  const setFault = (name: string) => device.getByLabel('Fault').selectOption(name);
  await beginPairing(phone);
  await device.locator('summary').click();
  // Out of reach before the search begins, so that the search cannot find it.
  await device.getByLabel('In reach').uncheck();
  await search(phone, 'Dornel');
  await phone.tap('Allow');
  await phone.sees('We couldn’t find your device');

  await device.getByLabel('In reach').check();
  await setFault('Bonding fails');
  await phone.tap('Try again');
  await phone.tap('Dornel D25E');
  await phone.sees('Pairing didn’t work');

  await setFault('Connecting never ends');
  await phone.tap('Try again');
  // After this failure the way leads through the step with the light again, unlike after the
  // failed bonding.
  await phone.tap('The light is blinking');
  // Only timers started after this follow the installed clock, so it comes before the tap that
  // starts connecting.
  await phone.page.clock.install();
  await phone.tap('Dornel D25E');
  await phone.sees('This takes a moment');
  // Jumps three minutes ahead. The text seen before shows that connecting has begun, so its time
  // limit is already running.
  await phone.page.clock.fastForward('03:00');
  await phone.sees('Pairing didn’t work');
});
