/*
 * Covers the vault in the life of an account: made by a new user, made again after a failure,
 * opened with a PIN, and given a new PIN by way of the security question. The last test puts two
 * accounts on one phone. Faults and lost sessions are set directly on the simulated backend, and
 * usage data is compared both there and in the browser's IndexedDB. The helpers rely on the German
 * screens.
 */
import { strToU8, zipSync } from 'fflate';
import { expect, test, vi } from 'vitest';
import { encryptForArchive } from '#app/device/usage/archiveTasks';
import { seededAccounts } from '#simulator/backend/seed';
import { accountOf, openPhone, type Phone } from './phone';
import { enterPin, logIn, makeVault } from './signIn';

/**
 * Anna comes with a vault and a PIN, so her login leads to unlocking; Ben has neither and is led
 * to make them.
 */
const { anna, ben } = seededAccounts;

async function chooseMarket(phone: Phone) {
  await phone.tap('CONFIRM');
  await phone.tap(/Ich bin \d+ oder älter/);
}

async function signIn(phone: Phone, account: { email: string; password: string }) {
  await phone.tap('Anmelden');
  await logIn(phone, account, 'de');
}

const isHome = (phone: Phone) => phone.waitForScreen('Shops');

/** What happens when the account is signed out elsewhere: the next start finds out. */
async function endSession(phone: Phone) {
  // Has to be announced before the restart, which is when the phone meets the 401.
  phone.expectProblem(/401/);
  // Empties the sessions of every account at the backend; the phone learns of it only by its next
  // request.
  phone.backend.state.sessions = {};
  await phone.restart();
  await phone.sees('Anmelden');
}

test('a new user secures the data, and a restart in the middle begins that again', async () => {
  const phone = await openPhone({ locale: 'de-DE' });
  await chooseMarket(phone);
  await signIn(phone, ben);
  await phone.tap('Zustimmen');
  await phone.tap('PIN erstellen');
  await enterPin(phone, '4711');
  // The PIN has been entered but not confirmed, so the phone must start over, from the consent on.
  await phone.restart();
  await phone.tap('Zustimmen');

  await phone.tap('PIN erstellen');
  await enterPin(phone, '4711');
  await phone.back();
  await phone.sees('Deine Daten gehören dir');
  await makeVault(phone, 'de', '0815');
  await phone.tap('Nein, danke');
  // A new skin introduces itself.
  await phone.tap('Nicht jetzt');
  await isHome(phone);
  await phone.restart();
  await isHome(phone);
});

test('a failed vault can be made again, also on a small phone', async () => {
  const phone = await openPhone({ locale: 'de-DE', viewport: { width: 360, height: 640 } });
  phone.expectProblem(/500/);
  await chooseMarket(phone);
  await signIn(phone, ben);
  await phone.tap('Zustimmen');
  // Fails one request only, so makeVault at the end can go through the same steps and succeed.
  phone.backend.faults.add({ path: '/v1.0/vault/pin/store', status: 500, times: 1 });
  await phone.tap('PIN erstellen');
  await enterPin(phone, '4711');
  await phone.tap('PIN bestätigen');
  await phone.tap('Wie hieß dein erstes Haustier?');
  await phone.type('Wie hieß dein erstes Haustier?', 'Bello');
  // The film behind the form is taller than this phone, and must not let the field push the screen up.
  const screen = phone.page.locator('[data-screen]:not([inert])');
  expect(await screen.evaluate(({ scrollTop }) => scrollTop)).toBe(0);
  await phone.tap('Daten sichern');
  await phone.tap('OK');
  await makeVault(phone, 'de', '4711');
});

test('who has used up the PIN sets a new one by the security question', async () => {
  const phone = await openPhone({ locale: 'de-DE' });
  await chooseMarket(phone);
  await signIn(phone, anna);
  for (const left of [2, 1]) {
    await enterPin(phone, '1111');
    await phone.tap('Entsperren');
    await phone.sees(`Verbleibende Versuche: ${left}`);
  }
  // Two of three attempts are gone, and the restart must not give them back: one more wrong PIN
  // leads to the question.
  await phone.restart();
  await enterPin(phone, '1111');
  await phone.tap('Entsperren');
  await phone.tap('Wie hieß dein erstes Haustier?');
  await phone.type('Wie hieß dein erstes Haustier?', 'Max');
  await phone.tap('Weiter');
  await phone.sees(/Wir konnten die Antwort nicht bestätigen/);
  await phone.type('Wie hieß dein erstes Haustier?', 'rex!');
  phone.expectProblem(/500/);
  phone.backend.faults.add({ path: '/v1.0/vault/security-answer/validate', status: 500, times: 1 });
  await phone.tap('Weiter');
  // The answer still stands: nobody has said that it is wrong.
  await phone.tap('OK');
  await phone.tap('Weiter');
  await makeVault(phone, 'de', '2468');
  await isHome(phone);

  // Signing in anew asks for the PIN, which shows that 2468 has taken effect.
  await endSession(phone);
  await signIn(phone, anna);
  await enterPin(phone, '2468');
  await phone.tap('Entsperren');
  await phone.tap('Weiter');
  await isHome(phone);
});

/** A day of puffs at the backend, encrypted with the PIN as a phone sends it. */
async function saveHistory(phone: Phone) {
  const { id, vault } = accountOf(phone, anna);
  const day = { id: '2|1|26|AA:BB', day: 2, month: 1, year: 26, serial: 'AA:BB', total: 137 };
  // Encrypted with the PIN that Anna later unlocks with, or the phone could not read the day.
  const daily = encryptForArchive(JSON.stringify({ name: 'daily', docs: [day] }), anna.pin);
  const url = `${phone.backend.url}/v1.0`;
  const answer = await fetch(`${url}/endmarket/login`, { method: 'POST', body: JSON.stringify(anna) });
  const { data } = await answer.json();
  const saved = await fetch(`${url}/usage-tracker/calculated-data/${vault?.tenantUserId}.zip`, {
    method: 'PUT',
    headers: { Authorization: data.token },
    body: zipSync({ [`${id}_daily.json`]: strToU8(daily) }),
  });
  expect(saved.status).toBe(200);
}

/** The file in which the phone keeps a user's puffs. */
const usageFileOf = (phone: Phone, account: { email: string }) =>
  phone.page.evaluate(async (id) => {
    // Defined in here because the function runs in the page, where the test's own scope does not
    // exist; the id comes in as an argument for the same reason.
    const resultOf = <Value>(request: IDBRequest<Value>) =>
      new Promise<Value>((resolve, reject) => {
        request.onsuccess = () => resolve(request.result);
        request.onerror = () => reject(request.error);
      });
    const database = await resultOf(indexedDB.open('phone'));
    const store = database.transaction('files').objectStore('files');
    const path = `/data/user/0/com.qor.dozizu.mobile/cache/dozizupuffrecords_15_${id}`;
    const file = await resultOf(store.get(path));
    // The entry at the path names a key, and the content lies under that key in the same store.
    // Nothing unrelated may be awaited between the two reads, or the transaction would finish by
    // itself.
    const content = file && (await resultOf(store.get(file.contentKey)));
    database.close();
    return content ? new Response(content).text() : '';
  }, accountOf(phone, account).id);

test('two people on one phone have nothing of each other', async () => {
  const phone = await openPhone({ locale: 'de-DE' });
  // Must come before she unlocks, so that the phone finds the day in her archive.
  await saveHistory(phone);
  await chooseMarket(phone);
  await signIn(phone, anna);
  await enterPin(phone, anna.pin);
  await phone.tap('Entsperren');
  await phone.tap('Weiter');
  await isHome(phone);
  // The history may arrive after Home is shown, so it is polled for up to 20 seconds.
  await vi.waitFor(async () => expect(await usageFileOf(phone, anna)).toContain('"total":137'), 20_000);
  await endSession(phone);

  // A copy, since a live record compared with itself would hide any change made during Ben's turn.
  const before = structuredClone(accountOf(phone, anna));
  await signIn(phone, ben);
  await phone.tap('Zustimmen');
  await makeVault(phone, 'de', '0815');
  await phone.tap('Nein, danke');
  await isHome(phone);
  expect(await usageFileOf(phone, ben)).not.toContain('AA:BB');
  expect(accountOf(phone, ben).archives).toEqual({});
  expect(accountOf(phone, anna)).toEqual(before);
  // It waits for her next login.
  expect(await usageFileOf(phone, anna)).toContain('"total":137');
});
