// @vitest-environment node
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { exportDbToIotPlatform } from '#app/device/usage/uploads';
import {
  CurrentDbHolder,
  clearCollections,
  closeUsageData,
  removeUsageData,
} from '#app/device/usage/usageDatabase';
import { completeHistory } from '#app/device/usage/usageHistory';
import { getAppConfig, setAppConfig } from '#app/foundation/appConfig';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { devicesActions, thingsActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { deriveTenantUserId } from '#app/foundation/tenantUserId';
import { getUser, hasEverLogged, resetUser, setUser } from '#app/foundation/userSession';
import { login } from '#app/services/backend/account';
import { abortRequest } from '#app/services/backend/requests';
import { getTenantDetails } from '#app/services/backend/tenants';
import { securityAnswerValidate } from '#app/services/backend/vault';
import { configureNetworkInterceptors } from '#app/services/http/configureNetworkInterceptors';
import { clearQueue } from '#app/services/queue/requestQueue';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { getThings } from '#app/services/things/thingsIndex';
import { Navigation } from '#platform/navigation';
import { buildSettings } from '#platform/settings';
import { storeControl } from '#platform/storeControl';
import { seededAccounts } from '#simulator/backend/seed';
import { type Backend, startBackend } from '#simulator/backend/server';
import { vaultCreation } from '../Vault_Create/vaultCreation';
import { restoreSession } from '../Vault_Restore_ValidatePIN/restoreSession';
import { validatePin } from '../Vault_Restore_ValidatePIN/validatePin';
import { readPinAttempts } from './pinAttempts';
import { isStrongEnough, securityPassphrase } from './secrets';
import { usageSide } from './usageSide';

// The limit has to stay above the 20 seconds that one test below may spend in a single waitFor.
vi.setConfig({ testTimeout: 30_000, hookTimeout: 30_000 });
// Vitest hoists this above the imports, so the modules under test already get the stub and no test
// pushes a real root screen.
vi.mock('#app/foundation/navigationOperations', () => ({ pushRootScreen: vi.fn() }));
vi.spyOn(Navigation, 'showOverlay').mockResolvedValue('');

const { anna, ben } = seededAccounts;
const answer = { questionId: 'VAULT_STEP_QUESTION_2', answer: 'Elm Street 7' };
let backend: Backend;

/**
 * Searches the backend's present state at each call. The seeded constants serve for email,
 * password and PIN, while vault, group and archives change during a test and have to be read here.
 */
const accountOf = ({ email }: { email: string }) => {
  const account = backend.state.accounts.find((each) => each.email === email);
  if (!account) throw new Error(`The backend has lost ${email}`);
  return account;
};

/**
 * Has the same four functions as usageSide but does nothing, so a test can count the calls without
 * touching database or Bluetooth. Each call makes new spies, whose counts start at zero.
 */
const usageSpies = () => ({
  clearUsageData: vi.fn(async () => {}),
  restoreUsageData: vi.fn(async () => {}),
  connectDevices: vi.fn(async () => {}),
  startPositionJob: vi.fn(async () => {}),
});

/**
 * Drops the former session first, then stores just token and user. PIN, tenant user id and group
 * id have to come from the code under test.
 */
async function signIn(account: { email: string; password: string }) {
  await resetUser();
  const [session] = await login(account);
  await setUser({ token: session?.token, user: session?.user });
}

beforeAll(() => configureNetworkInterceptors());
afterAll(() => backend.close());

// Storage, store and backend outlive a single test, so all of them are emptied or replaced here; a
// device or thing left over would falsify the next test's counts.
beforeEach(async () => {
  await closeUsageData();
  await clearQueue();
  await storeControl.clearAll();
  store.dispatch(thingsActions.clearThings());
  store.dispatch(devicesActions.clearDevices());
  // There is no backend yet before the first test, hence the optional call.
  await backend?.close();
  backend = await startBackend({ port: 0 });
  // Port 0 lets the system pick a free port, so the address is known only after the start and must
  // be set before the first request, the one for the tenant.
  buildSettings.BASE_URL = backend.url;
  const tenant = (await getTenantDetails('DE'))[0]?.data ?? {};
  CurrentTenantHolder.set(tenant);
  // The paired device serves as a probe: a first vault must empty this list, a reset must leave
  // its one entry.
  await setAppConfig({ tenant, locale: 'de_DE', devices: [{ deviceAddress: 'AA:BB' }] });
});

test('a first vault opens with its PIN and its answer, and starts without anybody’s devices', async () => {
  await signIn(ben);
  // The device is put into the store as well as the config, since a first vault has to clear both
  // places.
  store.dispatch(devicesActions.addDevice({ deviceAddress: 'AA:BB' }));
  const usage = usageSpies();
  expect(await vaultCreation({}, usage)({ pin: '4711', ...answer })).toEqual([true, null]);

  const { id, profile, vault, groupId } = accountOf(ben);
  expect(vault?.tenantUserId).toBe(deriveTenantUserId(id, '4711'));
  expect(profile.userExtra).toMatchObject([{ key: 'DOZIZU_EVER_LOGGED', value: 'true' }]);
  // Differs from the stored answer only in case, spaces and a comma. Sanitizing must reduce both
  // to the same passphrase, or the backend would not accept the answer as valid.
  const sameAnswer = securityPassphrase({ ...answer, answer: ' ELM street, 7 ' });
  expect((await securityAnswerValidate(id, sameAnswer, undefined))[0]?.data?.valid).toBe(true);

  const [session] = await getUser();
  expect(session).toMatchObject({ plainPin: '4711', tenantUserId: vault?.tenantUserId, groupId });
  expect(session?.user?.userExtra).toHaveLength(1);
  expect(store.getState().things.things).toMatchObject([{ vendor: 'CUSTOMER' }]);
  expect(usage.clearUsageData).toHaveBeenCalledTimes(1);
  expect(store.getState().devices.devices).toEqual([]);
  // Polled, because the config may still be unwritten when the creation resolves; the store is
  // checked at once.
  await vi.waitFor(async () => expect((await getAppConfig())[0]?.devices).toEqual([]));
});

/**
 * The HTTP status stays 200 with this body, so the failure can be noticed only by reading the
 * result code.
 */
const refusal = { result: { code: 4000 } };

test.each([
  ['fails at the PIN', { path: '/v1.0/vault/pin/update', status: 500 }],
  ['is refused under status 200', { path: '/v1.0/vault/pin/update', body: refusal }],
  [
    'loses the answer about the id',
    { path: '/v1.0/vault/tenant/user-id/update', afterwards: true, status: 500 },
  ],
])('a reset that %s goes on from the id that the backend has, and keeps the history', async (_, fault) => {
  await signIn(anna);
  const usage = usageSpies();
  // The id is handed over once, and the same function is called twice. After a fault the backend
  // may hold another id than this one, and the second call has to go on from there.
  const create = vaultCreation({ tenantUserId: accountOf(anna).vault?.tenantUserId }, usage);
  // One use exhausts the fault: the first attempt runs into it, the second meets a working
  // backend.
  backend.faults.add({ ...fault, times: 1 });
  expect((await create({ pin: '5555', ...answer }))[1]).toBeTruthy();
  // A failed reset leaves neither the former PIN nor 5555 in the session, as the phone cannot know
  // which one the backend holds.
  expect((await getUser())[0]).toMatchObject({ plainPin: null, tenantUserId: null });

  expect(await create({ pin: '6666', ...answer })).toEqual([true, null]);
  const { id, vault } = accountOf(anna);
  expect(vault?.tenantUserId).toBe(deriveTenantUserId(id, '6666'));
  expect((await getUser())[0]?.plainPin).toBe('6666');
  // Counted over both attempts: the failed one must not have restored anything, and a reset must
  // never clear the history as a first vault does.
  expect(usage.restoreUsageData).toHaveBeenCalledTimes(1);
  expect(usage.connectDevices).toHaveBeenCalledTimes(1);
  expect(usage.clearUsageData).not.toHaveBeenCalled();
  expect((await getAppConfig())[0]?.devices).toHaveLength(1);
});

test('the phone has no PIN yet while the backend has only half of the vault', async () => {
  await signIn(ben);
  // Former values are planted so that the nulls expected below prove that the creation removed
  // them.
  await setUser({ plainPin: '1111', tenantUserId: 'former' });
  // The request for the PIN gets no answer, which holds the creation between its two halves: the
  // id is stored, the PIN is not.
  backend.faults.add({ path: '/v1.0/vault/pin/store', silent: true });
  const creating = vaultCreation({}, usageSpies())({ pin: '4711', ...answer });
  // The id turning up at the backend marks the moment at which the phone's session can be
  // examined.
  await vi.waitFor(() => expect(accountOf(ben).vault?.tenantUserId).toBeTruthy(), 20_000);
  expect((await getUser())[0]).toMatchObject({ plainPin: null, tenantUserId: null });
  // Ends the hanging request; the creation must then settle with an error instead of waiting on.
  abortRequest();
  expect((await creating)[1]).toBeTruthy();
});

// Each row breaks one request of the creation, and kept is the PIN that the session holds
// afterwards.
test.each([
  { path: '/v1.0/vault/tenant/user-id/store', kept: null },
  { path: '/v1.0/vault/pin/store', kept: null },
  // From here on the backend has the vault, and the PIN is its PIN.
  { path: '/v1.0/groups', kept: '4711' },
  { path: `/v1.0/groups/*`, kept: '4711' },
])('a failure of $path is told, and leaves the PIN $kept', async ({ path, kept }) => {
  await signIn(ben);
  const usage = usageSpies();
  const create = vaultCreation({}, usage);
  backend.faults.add({ path, status: 503, times: 1 });
  expect((await create({ pin: '4711', ...answer }))[1]).toBeTruthy();
  expect((await getUser())[0]?.plainPin).toBe(kept);
  expect(usage.clearUsageData).not.toHaveBeenCalled();
  // The same function can be called again after a failure at any of these steps, even when the
  // vault itself was already stored.
  expect(await create({ pin: '4711', ...answer })).toEqual([true, null]);
});

test('a vault that was made on another phone meanwhile is left alone', async () => {
  await signIn(ben);
  await vaultCreation({}, usageSpies())({ pin: '4711', ...answer });
  // A copy is needed: the backend's state is live, and comparing an object with itself would prove
  // nothing.
  const { vault } = structuredClone(accountOf(ben));
  const [session] = await getUser();
  // Puts the phone back to before the vault: no PIN, no id, and a user whose extras do not tell of
  // any earlier login.
  await setUser({ plainPin: null, tenantUserId: null, user: { ...session?.user, userExtra: [] } });
  const usage = usageSpies();
  // False without an error means that no vault was made although nothing failed; callers must tell
  // this from both success and failure.
  expect(await vaultCreation({}, usage)({ pin: '0815', ...answer })).toEqual([false, null]);
  expect(accountOf(ben).vault).toEqual(vault);
  expect(usage.clearUsageData).not.toHaveBeenCalled();
  // The extras were emptied above, so the flag can be there only because the refused creation
  // brought the user up to date.
  expect(hasEverLogged((await getUser())[0]?.user)).toBe(true);
});

test('answers of which nothing would be left are too weak', () => {
  expect(['?!', '___', 'Łąę', ' ', 'Москва'].filter(isStrongEnough)).toEqual([]);
  // A single Latin letter or digit that survives sanitizing is enough: "é a" passes by its a, "7"
  // by its digit.
  expect(['7', 'é a', 'Rex'].every(isStrongEnough)).toBe(true);
});

test('wrong PINs cost attempts of the one who entered them', async () => {
  await signIn(anna);
  // Starting from 3, the wrong PINs leave 2, 1 and 0, and the fourth stays at 0 instead of going
  // negative.
  for (const attemptsLeft of [2, 1, 0, 0]) {
    const left = await readPinAttempts();
    expect(await validatePin('0000', left)).toEqual([{ isRight: false, attemptsLeft }, null]);
  }
  backend.faults.add({ path: '/v1.0/vault/pin/validate', offline: true, times: 1 });
  // A request that never arrived says nothing about the PIN, so no count is saved: 1 is passed in,
  // yet the stored value remains 0.
  expect((await validatePin(anna.pin, 1))[1]).toBeTruthy();
  expect(await readPinAttempts()).toBe(0);
  await signIn(ben);
  // The record still bears Anna's id, so Ben gets the default of 3. Reading must not overwrite it,
  // as Anna finds her 0 again below.
  expect(await readPinAttempts()).toBe(3);
  await signIn(anna);
  expect(await readPinAttempts()).toBe(0);
  expect((await validatePin(anna.pin, 1))[0]?.isRight).toBe(true);
  // The right PIN brings the count back to the default.
  expect(await readPinAttempts()).toBe(3);
});

/**
 * The id is composed of the same day, month, year and serial as the fields and has to change with
 * them. The whole total lies in low, so the three levels add up to it.
 */
const day = (number: number, total: number) => ({
  id: `${number}|1|26|AA:BB`,
  day: number,
  dayOfWeek: 1,
  month: 1,
  year: 26,
  serial: 'AA:BB',
  low: total,
  med: 0,
  high: 0,
  total,
  sessions: 1,
  lastUpdate: 0,
  lastPuffTimestamp: 0,
});

async function openUsageData() {
  const database = await CurrentDbHolder.getSync();
  if (!database) throw new Error('There is no usage database');
  return database;
}

/** Anna's phone with her vault open and her history saved at the backend. */
async function saveHistory() {
  await signIn(anna);
  await validatePin(anna.pin, 3);
  await restoreSession(usageSpies());
  const database = await openUsageData();
  await database.daily.put([day(1, 20)]);
  // Only a true result proves that the backend has the history; the tests that build on this
  // remove the phone's copy afterwards.
  expect(await exportDbToIotPlatform(database)).toBe(true);
  return database;
}

test('an opened vault brings back things, devices and history', async () => {
  const database = await saveHistory();
  // With the local days gone, the 20 expected below can come only from the backend.
  await clearCollections(database, ['daily']);
  await validatePin(anna.pin, 3);
  store.dispatch(thingsActions.clearThings());
  // Only the restoring of the history is real here; the other three functions remain spies, and no
  // upload follows.
  const usage = { ...usageSpies(), restoreUsageData: async () => void (await completeHistory()) };
  // The first request for the groups fails, and the session must end up with its group id all the
  // same.
  backend.faults.add({ path: '/v1.0/groups', status: 503, times: 1 });
  await restoreSession(usage);

  expect((await getUser())[0]?.groupId).toBe(accountOf(anna).groupId);
  expect((await getThings())[0]?.uuids?.[0]?.vendor).toBe('CUSTOMER');
  expect(store.getState().things.things).toHaveLength(1);
  expect(database.daily.all().map(({ total }) => total)).toEqual([20]);
  expect(usage.connectDevices).toHaveBeenCalledTimes(1);
});

test('whoever presses a tile at once waits for the choices, and sees nobody else’s devices', async () => {
  await signIn(anna);
  await validatePin(anna.pin, 3);
  // Same address as the phone's own device but another owner, so a filter by address alone would
  // let it through.
  const foreign = { deviceAddress: 'AA:BB', userId: 'somebody else' };
  await setAppConfig({ devices: [foreign] });
  store.dispatch(devicesActions.setDevices([foreign]));
  backend.faults.add({ path: '/v1.0/groups', delay: 300, times: 1 });
  // Deliberately not awaited: the delayed groups answer keeps the restore under way while the
  // choices are asked for. They must wait for it rather than come back empty.
  const restoring = restoreSession(usageSpies());
  const choices = await new ThingsHelper('CUSTOMER').getProperties([{ name: 'OPT_IN_STATS' }]);
  expect(choices).toEqual(['accepted']);
  expect(store.getState().devices.devices).toEqual([]);
  await restoring;
});

test('an app closed right after the PIN was accepted finds group and things at its next start', async () => {
  await signIn(anna);
  await validatePin(anna.pin, 3);
  // Nothing calls restoreSession here, as if the app had been closed before it ran; the helper has
  // to obtain group and things by itself.
  expect(await new ThingsHelper('CUSTOMER').getAll()).toEqual([true, null]);
  expect((await getUser())[0]?.groupId).toBe(accountOf(anna).groupId);
  expect(store.getState().things.things).toHaveLength(1);
});

test('a PIN that was forgotten takes no history with it, on a new phone either', async () => {
  await saveHistory();
  // Without its local database the phone is as good as new, so the history has to come from the
  // backend.
  await removeUsageData();
  await signIn(anna);
  // The real usageSide is used, because this test is about the download and the upload that
  // follows it.
  const create = vaultCreation({ tenantUserId: accountOf(anna).vault?.tenantUserId }, usageSide);
  expect(await create({ pin: '2468', ...answer })).toEqual([true, null]);
  const { vault } = accountOf(anna);
  // The upload is not awaited by the creation, hence the polling. The id depends on the PIN, so
  // the archive must now carry the new id, and comparing all keys shows that no former archive
  // remains.
  await vi.waitFor(() =>
    expect(Object.keys(accountOf(anna).archives)).toEqual([`${vault?.tenantUserId}.zip`]),
  );
  const { daily } = await openUsageData();
  expect(daily.all().map(({ total }) => total)).toEqual([20]);
});

test('a phone that could not fetch the history does not replace it by its own few days', async () => {
  const database = await saveHistory();
  await clearCollections(database, ['daily']);
  await validatePin(anna.pin, 3);
  // Only GET fails, so an upload would get through if it were tried. Without a times limit the
  // fault lasts until it is removed by its id.
  const fault = { path: '/v1.0/usage-tracker/calculated-data/*', method: 'GET', status: 500 };
  const id = backend.faults.add(fault);
  await restoreSession({ ...usageSpies(), restoreUsageData: async () => void (await completeHistory()) });
  await database.daily.put([day(2, 5)]);
  // The phone knows just the day with 5; sending that now would replace the saved day with 20, so
  // the export must decline.
  expect(await exportDbToIotPlatform(database)).toBe(false);

  backend.faults.remove(id);
  expect(await exportDbToIotPlatform(database)).toBe(true);
  // Both days are there once the fetch works. The default sort compares numbers as text, which
  // puts 20 before 5.
  expect(
    database.daily
      .all()
      .map(({ total }) => total)
      .sort(),
  ).toEqual([20, 5]);
});

test('a restore that outlives its session leaves nothing in the next one', async () => {
  await signIn(anna);
  await validatePin(anna.pin, 3);
  // The delay keeps Anna's restore waiting for its answer while Ben signs in.
  backend.faults.add({ path: '/v1.0/groups', delay: 300, times: 1 });
  const usage = usageSpies();
  const restoring = restoreSession(usage);
  await signIn(ben);
  await restoring;
  const [session] = await getUser();
  expect(session?.user?.email).toBe(ben.email);
  // The restore has ended by now, and its late answer must not have added Anna's group to Ben's
  // session.
  expect(session).not.toHaveProperty('groupId');
  expect((await getThings())[0]).toBeNull();
  expect(usage.connectDevices).not.toHaveBeenCalled();
});
