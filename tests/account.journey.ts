/*
 * Two journeys drive the app in a browser and compare what the screen shows with what the
 * simulated backend holds. The first carries a count of 10 puffs through a logout, a login, an
 * opt-out and a change of user, so its steps form one chain and cannot be reordered. The second
 * asks for a data export in German, is refused once for a wrong PIN, breaks off one run and then
 * unpacks the ZIP file that the next run delivers.
 */
import { readFileSync } from 'node:fs';
import { strFromU8, unzipSync } from 'fflate';
import { expect, test } from 'vitest';
import { seededAccounts } from '#simulator/backend/seed';
import { openPairedPhone } from './pairedPhone';
import { accountOf, openPhone, type Phone } from './phone';
import { enterPin, logIn, logOut, makeVault } from './signIn';

const { anna, ben } = seededAccounts;

/**
 * This reads the backend's state at the moment of the call. Where a change is still on its way,
 * wrap it in expect.poll.
 */
const archivesOf = (phone: Phone) => Object.keys(accountOf(phone, anna).archives).length;

/**
 * The switch is looked up by its name together with its state. The click therefore needs a switch
 * that stands the other way, and the last wait proves that it has turned.
 */
async function switchUsageTracker({ page, tap }: Phone, isOn: boolean) {
  const shows = (state: boolean) => page.getByRole('switch', { name: 'Usage tracker', checked: state });
  await shows(!isOn).click();
  if (!isOn) await tap('Turn off');
  await shows(isOn).waitFor();
}

/** After a login the phone gets back what was counted before. */
const hasHistoryBack = ({ backend }: Phone) =>
  expect
    .poll(
      () => {
        const isArchive = (path: string) => path.startsWith('/v1.0/usage-tracker/calculated-data');
        // A GET that was refused does not count. Polling goes on until one is answered with 200,
        // or fails after 20 seconds.
        return backend.requests().some(({ method, path, status }) => {
          return method === 'GET' && isArchive(path) && status === 200;
        });
      },
      { timeout: 20_000 },
    )
    .toBe(true);

test('an opt-out empties the tracker here and at the backend, and a logout leaves nothing to the next person', async () => {
  const { phone, device } = await openPairedPhone();
  await device.getByRole('button', { name: '10 puffs' }).click();
  await phone.tap('Usage');
  // The anchors make 10 match as the whole text, so that 100 or 10mg would not pass.
  await phone.sees(/^10$/);
  await phone.back();

  await logOut(phone);
  // There is no polling here: the archive has to be stored by the time logOut returns, while the
  // sessions below may take a little longer to end.
  expect(archivesOf(phone)).toBe(1);
  await expect.poll(() => Object.keys(phone.backend.state.sessions)).toEqual([]);
  await phone.tap('Log in');
  await logIn(phone, anna);
  await enterPin(phone, anna.pin);
  await phone.tap('Unlock');
  await phone.tap('Continue');
  // The history has to be fetched before Usage is opened, because the 10 expected there was
  // counted before the logout.
  await hasHistoryBack(phone);
  await phone.tap('Usage');
  await phone.sees(/^10$/);
  await phone.back();

  await phone.tap('More');
  await phone.tap('Preferences');
  await switchUsageTracker(phone, false);
  await expect.poll(() => archivesOf(phone)).toBe(0);
  // The tracker is switched on again so that it can show a figure. That figure must be 0 and not
  // 10, which proves that the opt-out erased the count and did not just hide it.
  await switchUsageTracker(phone, true);
  await phone.back();
  // The index counts from zero, so this is the third tab.
  await phone.page.getByRole('tab').nth(2).click();
  await phone.tap('Usage');
  await phone.sees(/^0$/);
  await phone.back();

  await logOut(phone);
  await phone.tap('Log in');
  await logIn(phone, ben);
  await phone.tap('Accept');
  await makeVault(phone);
  await phone.tap('No, thanks');
  // A skin that is new to Ben.
  await phone.tap('Not now');
  await phone.sees('Pair your device');
  await phone.tap('More');
  await phone.tap('My account');
  await phone.sees(/Ben Sommer/i);
  // Screens lying behind the front one are searched as well. A count does not wait for anything,
  // so it has to follow the line that sees the second person's name.
  expect(await phone.page.locator('[data-screen]', { hasText: /Anna|Zandor A3D0/ }).count()).toBe(0);
});

test('a copy of one’s data is asked for with the PIN, and becomes a file that opens', async () => {
  const phone = await openPhone({ locale: 'de-DE' });
  await phone.tap('CONFIRM');
  await phone.tap(/Ich bin \d+ oder älter/);
  await phone.tap('Anmelden');
  await logIn(phone, anna, 'de');
  await enterPin(phone, anna.pin);
  await phone.tap('Entsperren');
  await phone.tap('Weiter');
  await phone.tap('Mehr');
  await phone.tap('Mein Konto');
  await phone.tap('App-Daten herunterladen');
  await phone.tap('Über dich');
  await phone.tap('Weiter');
  // A wrong PIN comes first. The right one is then entered on the same page, without starting the
  // export over.
  await enterPin(phone, '1235');
  await phone.tap('Herunterladen');
  await phone.sees('Diese PIN stimmt nicht');
  await enterPin(phone, anna.pin);

  // Given up while it runs, the export ends without a word; the next one begins anew.
  await phone.tap('Herunterladen');
  await phone.sees('Wir sammeln deine Daten');
  await phone.tap('Schließen');
  await enterPin(phone, anna.pin);
  await phone.tap('Herunterladen');
  // The wait begins before the click, since a download that started earlier would be missed. It is
  // awaited only after the click.
  const download = phone.page.waitForEvent('download', { timeout: 60_000 });
  await phone.page.getByRole('button', { name: 'Speichern' }).click({ timeout: 60_000 });
  const file = await download;
  expect(file.suggestedFilename()).toMatch(/^my-qelo-data-\d{14}\.zip$/);
  const members = unzipSync(readFileSync(await file.path()));
  // Without an account.json in the ZIP, JSON.parse gets an empty text and throws, so a missing
  // member fails the test too.
  expect(JSON.parse(strFromU8(members['account.json'] ?? new Uint8Array()))).toMatchObject({
    email: anna.email,
  });
  await phone.tap('Fertig');
  await phone.waitForScreen('Anna Winter');
});
