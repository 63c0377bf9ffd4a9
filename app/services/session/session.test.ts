// @vitest-environment node
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { getAppConfig, setAppConfig } from '#app/foundation/appConfig';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { appActions, devicesActions, thingsActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import type { TenantConfig } from '#app/foundation/tenant';
import { getUser, setUser } from '#app/foundation/userSession';
import { getUserInfo, login, updateUser } from '#app/services/backend/account';
import { getGroups, getGroupsDetails, setUserSettings } from '#app/services/backend/iot';
import { abortRequest } from '#app/services/backend/requests';
import { getTenantDetails } from '#app/services/backend/tenants';
import { pinValidate } from '#app/services/backend/vault';
import { CRMEnrichmentKeys } from '#app/services/crm/crmEnrichmentKeys';
import { SalesForceMarketingCloudHelper } from '#app/services/crm/SalesForceMarketingCloudHelper';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import { configureNetworkInterceptors } from '#app/services/http/configureNetworkInterceptors';
import { saveMarketingPreference } from '#app/services/notifications/saveMarketingPreference';
import { clearQueue } from '#app/services/queue/requestQueue';
import { getCustomerPropertyThingInfo } from '#app/services/things/getCustomerPropertyThingInfo';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { getThings, setThings } from '#app/services/things/thingsIndex';
import { plainStore } from '#platform/plainStore';
import { buildSettings } from '#platform/settings';
import { storeControl } from '#platform/storeControl';
import { seededAccounts } from '#simulator/backend/seed';
import { type Backend, startBackend } from '#simulator/backend/server';
import { refreshUserRecord } from './refreshUserRecord';
import { sessionHooks } from './sessionHooks';
import { UserHelper } from './UserHelper';

// The limit covers the hooks too, because each test starts a server and signs in before its own
// steps.
vi.setConfig({ testTimeout: 30_000, hookTimeout: 30_000 });
/**
 * Calls the check again until it stops throwing, for 20 seconds at most. That is below the test
 * limit of 30 seconds, so a single wait that fails can show its last failed assertion instead of a
 * bare timeout.
 */
const until = <T>(check: () => T | Promise<T>) => vi.waitFor(check, 20_000);

// Vitest moves this call above the imports, so the modules under test already load with the stub
// and no test needs a navigator.
vi.mock('#app/foundation/navigationOperations', () => ({ pushRootScreen: vi.fn() }));

const { anna } = seededAccounts;
const address = 'AA:BB';
/**
 * Unset until the first `beforeEach` has run, which is why that hook closes it with `?.`.
 */
let backend: Backend;
let tenant: TenantConfig;

/**
 * Looks Anna up in the backend's own state at every call, since the backend is replaced for each
 * test and a test may swap the list of accounts. A found object that was kept could be a stale
 * one.
 */
const account = () => {
  const found = backend.state.accounts.find(({ email }) => email === anna.email);
  if (!found) throw new Error('The backend has lost Anna');
  return found;
};
/**
 * What the backend holds, in contrast to what the app's store shows. It looks at the first thing
 * of the vendor and gives undefined when the thing or the property is absent, so it can also prove
 * a deletion.
 */
const stored = (type: string, vendor = 'CUSTOMER') =>
  account()
    .things.find((thing) => thing.vendor === vendor)
    ?.properties.find((property) => property.type === type)?.data;

beforeAll(() => configureNetworkInterceptors());
afterAll(() => backend.close());

/** Signs Anna in on a fresh phone, as the sign-in screens do it. */
beforeEach(async () => {
  // Requests left over from the test before must not be sent to the backend that is started below.
  await clearQueue();
  await storeControl.clearAll();
  await backend?.close();
  // Port 0 lets the system pick a free one, so the address is known only now and has to be set
  // before the first request.
  backend = await startBackend({ port: 0 });
  buildSettings.BASE_URL = backend.url;
  tenant = (await getTenantDetails('DE'))[0]?.data ?? {};
  // The tenant goes both into memory and into the stored configuration. The test of the phone
  // prefix empties the first to rely on the second.
  CurrentTenantHolder.set(tenant);
  await setAppConfig({ tenant, locale: 'de_DE', devices: [{ deviceAddress: address }] });

  const [answer] = await login(anna);
  await setUser({ token: answer?.token, user: answer?.user });
  const tenantUserId = account().vault?.tenantUserId ?? '';
  // A wrong PIN comes first, to show that the simulated vault does check it: code 0 means
  // accepted, and any other result passes this line.
  expect((await pinValidate('9999', tenantUserId))[0]?.result?.code).not.toBe(0);
  expect((await pinValidate(anna.pin, tenantUserId))[0]?.result?.code).toBe(0);

  const groupId = (await getGroups())[0]?.data?.[0]?.id ?? '';
  // `ThingsHelper.create` takes the group from the session, so pairing needs it to be stored here.
  await setUser({ plainPin: anna.pin, tenantUserId, groupId });
  await setThings({ uuids: (await getGroupsDetails(groupId))[0]?.data });
  // The store lives as long as the test file and still holds the things and devices of the test
  // before. `getAll` then fills it from the new backend.
  store.dispatch(thingsActions.clearThings());
  store.dispatch(devicesActions.clearDevices());
  expect(await new ThingsHelper().getAll()).toEqual([true, null]);
});

/**
 * Puts the device into the store and creates its thing at the backend. The serial number differs
 * in case on the two sides, 'abc123' here and 'ABC123' there, so a look-up from address to thing
 * has to bridge that.
 */
async function pair(serialNumber: string) {
  store.dispatch(devicesActions.addDevice({ deviceAddress: address, serialNumber, type: 'Cumbrel' }));
  return new ThingsHelper().create('QELO_DEVICE', [
    {
      name: '',
      code: 'OMVERA_PELORA',
      details: { SERIAL_NUMBER: serialNumber.toUpperCase(), FIRMWARE_VERSION: '1.0.0' },
    },
  ]);
}

test('choices are written through the queue, shown at once and reported to the CRM', async () => {
  // The first attempt finds no network, yet the update below succeeds: SUGGESTIONS is not among
  // the direct properties, so it is put into the queue, whose later attempt gets through.
  backend.faults.add({ path: '/v1.0/commands', offline: true, times: 1 });
  const customer = new ThingsHelper('CUSTOMER');
  expect(await customer.updateProperty('SUGGESTIONS', 'accepted')).toEqual([null, null]);
  // One element comes back for each request, in their order. The missing property yields its error
  // without spoiling the value beside it.
  expect(await customer.getProperties([{ name: 'SUGGESTIONS' }, { name: 'NOTHING' }])).toEqual([
    'accepted',
    new Error('[ThingsHelper|getProperty] Could not find property NOTHING'),
  ]);
  // Neither effect is finished when `updateProperty` returns: the command waits in the queue, and
  // the report to the CRM is not awaited.
  await until(() => {
    expect(stored('SUGGESTIONS')).toBe('accepted');
    expect(account().settings.notifications_preferences_suggestions_opt_in).toBe(true);
  });
  // A missing value is turned away before anything is sent. The error is the plain text, as this
  // check stands outside the part that throws.
  expect(await customer.updateProperty('SUGGESTIONS', null)).toEqual([
    null,
    'propertyName or propertyValue missing',
  ]);
});

test('a pod tracker’s opt-out that fails is not shown as made', async () => {
  // This property is sent directly, so the failure reaches the caller and the store is never
  // touched.
  backend.faults.add({ path: '/v1.0/commands', status: 500, times: 1 });
  const customer = new ThingsHelper('CUSTOMER');
  const [before] = await customer.getProperties([{ name: 'OPT_IN_POD_TRACKER' }]);
  expect((await customer.updateProperty('OPT_IN_POD_TRACKER', 'refused'))[1]).toBeTruthy();
  expect(await customer.getProperties([{ name: 'OPT_IN_POD_TRACKER' }])).toEqual([before]);
  // Without this line the comparison above would also pass if the opt-out had been in place from
  // the start.
  expect(before).not.toBe('refused');
});

test('an opt-in that the backend refuses is not shown as made; one that it accepts has its time', async () => {
  const customer = new ThingsHelper('CUSTOMER');
  backend.faults.add({ path: '/v1.0/commands', status: 500, times: 1 });
  expect((await customer.updateProperty('OPT_IN_STATS', 'refused'))[1]).toBeTruthy();
  expect(await getCustomerPropertyThingInfo('OPT_IN_STATS')).toMatchObject({ isAccepted: true });

  // A second form of refusal: the code in the body says 403 and the fault sets no status. It has
  // to count as a failure just like the 500 above.
  backend.faults.add({ path: '/v1.0/commands', body: { result: { code: 403 } }, times: 1 });
  expect((await customer.updateProperty('OPT_IN_STATS', 'refused'))[1]).toBeTruthy();
  expect(await getCustomerPropertyThingInfo('OPT_IN_STATS')).toMatchObject({ isAccepted: true });

  // With no things in the store there is no consent to show, so the answer falls back to not
  // accepted and no time.
  store.dispatch(thingsActions.clearThings());
  expect(await getCustomerPropertyThingInfo('OPT_IN_STATS')).toEqual({ isAccepted: false, lastUpdate: null });
  await customer.get();
  // Empties the property list in place at the backend, and the next `get` brings that empty list
  // to the app. The opt-in that follows therefore has no earlier entry to build on.
  account().things[0]?.properties.splice(0, Number.POSITIVE_INFINITY);
  await customer.get();
  expect((await customer.updateProperty('OPT_IN_STATS', 'accepted'))[1]).toBeNull();
  // Puffs come without a network too.
  backend.faults.add({ path: '/v1.0/things', offline: true, times: 1 });
  expect((await getCustomerPropertyThingInfo('OPT_IN_STATS')).lastUpdate).toBeTruthy();
  const { isAccepted, lastUpdate } = await getCustomerPropertyThingInfo('OPT_IN_STATS');
  expect(isAccepted).toBe(true);
  // The difference is taken without its sign, as the two clocks may disagree either way. A missing
  // time gives NaN, which is not less than 5 and so fails the test.
  expect(Math.abs(lastUpdate?.diff(new Date(), 'minutes') ?? Number.NaN)).toBeLessThan(5);
});

test('a change that is still on its way is not undone by a refresh', async () => {
  const customer = new ThingsHelper('CUSTOMER');
  await customer.updateProperty('SUGGESTIONS', 'accepted');
  // The first choice must have arrived before the commands fall silent; only then do the two sides
  // differ, with 'accepted' at the backend and 'refused' on the phone.
  await until(() => expect(stored('SUGGESTIONS')).toBe('accepted'));
  backend.faults.add({ path: '/v1.0/commands', silent: true });
  await customer.updateProperty('SUGGESTIONS', 'refused');
  // This refresh fetches the older 'accepted' while the newer choice is still unanswered. The
  // store has to keep 'refused'.
  await customer.get();
  expect(stored('SUGGESTIONS')).toBe('accepted');
  expect(await customer.getProperties([{ name: 'SUGGESTIONS' }])).toEqual(['refused']);
});

test('an opt-in counts from its own time, not from that of the choice before', async () => {
  const optIn = account().things[0]?.properties.find(({ type }) => type === 'OPT_IN_STATS');
  // Gives the backend an old refusal from 2020, which the `get` below brings to the app. The new
  // opt-in must not take over that time stamp.
  Object.assign(optIn ?? {}, { data: 'refused', last_update: '2020-01-01T00:00:00.000' });
  const customer = new ThingsHelper('CUSTOMER');
  await customer.get();
  await customer.updateProperty('OPT_IN_STATS', 'accepted');
  const { lastUpdate } = await getCustomerPropertyThingInfo('OPT_IN_STATS');
  expect(lastUpdate?.isAfter('2020-01-02')).toBe(true);
});

test('a default that is missing does not come over a choice made meanwhile', async () => {
  const thing = account().things[0];
  // The order matters: the listener below waits for the default of the first and then makes a
  // choice for the second, so the first has to be written earlier.
  const missing = ['OPT_IN_ROZADEVAZA', 'OPT_IN_POD_TRACKER'];
  if (thing) thing.properties = thing.properties.filter(({ type }) => !missing.includes(type));
  const { uuid } = await new ThingsHelper('CUSTOMER').get();
  const customer = new ThingsHelper('CUSTOMER');
  let hasChosen = false;
  const unsubscribe = store.subscribe(() => {
    if (hasChosen || !customer.getByProperty('OPT_IN_ROZADEVAZA', 'unchecked')) return;
    // Set before the dispatch, because a dispatch calls the listeners again and this one would
    // otherwise call itself without end.
    hasChosen = true;
    store.dispatch(thingsActions.setProperty(uuid, 'OPT_IN_POD_TRACKER', 'accepted'));
  });
  await new ThingsHelper().checkMissingProperties();
  unsubscribe();
  // `hasChosen` proves that the listener did step in; without it, the test could not tell a kept
  // choice from one never made. A default written over the choice would leave no 'accepted' to
  // find.
  expect(hasChosen && customer.getByProperty('OPT_IN_POD_TRACKER', 'accepted')).toBeTruthy();
});

test('a paired device finds its thing, gets its defaults and its firmware, and leaves', async () => {
  const thing = await pair('abc123');
  const devices = new DeviceHelper();
  expect(await devices.getUuidByDeviceAddress(address)).toBe(thing.uuid);
  expect(await devices.getUuidByDeviceAddress('unknown')).toBeNull();
  expect(await devices.isPeloraDevice(address)).toBe(true);

  await new ThingsHelper().checkMissingProperties();
  // The defaults pass through the queue, so the backend shows them only after a while, and as
  // text.
  await until(() => expect(stored('AUTOLOCK_TIMER', 'QELO_DEVICE')).toBe('0'));
  expect(stored('USAGE_ALERTS_THRESHOLD', 'QELO_DEVICE')).toBe('1999');

  // This helper is kept beyond the deletion below, to see what it answers once its thing is gone.
  const device = await devices.getCurrent();
  const [firmware] = (await device?.refreshFirmwareProperties()) ?? [];
  expect(firmware).toMatchObject({ isMandatory: true, latestFirmware: expect.any(String) });
  expect(store.getState().devices.devices[0]?.firmware).toEqual(firmware);

  await new ThingsHelper().delete(thing.uuid);
  expect(await devices.getUuidByDeviceAddress(address)).toBeNull();
  // A question that was put off until now is not asked any more.
  expect((await device?.refreshFirmwareProperties())?.[1]).toMatchObject({
    message: expect.stringContaining('unknown device'),
  });
  // Undefined here means that the backend has no device thing left, or at least none with a serial
  // number.
  await until(() => expect(stored('SERIAL_NUMBER', 'QELO_DEVICE')).toBeUndefined());
});

// Three kinds of damage: JSON that breaks off, valid JSON of the wrong shape, and the right key
// with a number where a list belongs. `getAll` reads the index first, so none of them may come
// back from there as an error.
test.each(['{"uui', '[]', '{"uuids":7}'])(
  'the index of things is rebuilt when it reads %s',
  async (damaged) => {
    await plainStore.setItem('@Things', damaged);
    expect(await new ThingsHelper().getAll()).toEqual([true, null]);
    expect((await getThings())[0]?.uuids?.[0]?.vendor).toBe('CUSTOMER');
  },
);

test('a refresh that is refused leaves the index of things as it was', async () => {
  // The answer about the group is refused, so `getAll` stops before it stores a new index, and the
  // old one stays readable.
  backend.faults.add({ path: '/v1.0/groups/*', body: { result: { code: 403 } }, times: 1 });
  expect((await new ThingsHelper().getAll())[1]).toBeTruthy();
  expect((await getThings())[0]?.uuids?.[0]?.vendor).toBe('CUSTOMER');
});

test('a change for a device that is not known reaches no other device', async () => {
  await pair('abc123');
  // Loads the paired device into the store, so that there is one which a misdirected change could
  // hit.
  expect(await new ThingsHelper().getAll()).toEqual([true, null]);
  // A device helper without a uuid must fail. Looking it up, as is done for the customer, would
  // pick the first device, here the paired one.
  const [, error] = await new ThingsHelper('QELO_DEVICE', null).updateProperty('LED', 9);
  expect(error).toEqual(new Error('[ThingsHelper|updateProperty] invalid vendor/uuid!'));
  const device = store.getState().things.things.find(({ vendor }) => vendor === 'QELO_DEVICE');
  expect(device?.properties?.map(({ type }) => type)).not.toContain('LED');
});

test('the devices of the phone’s previous user are forgotten', async () => {
  store.dispatch(devicesActions.addDevice({ deviceAddress: address, userId: 'someone else' }));
  await setAppConfig({
    devices: [{ deviceAddress: address, userId: 'someone else' }, { deviceAddress: 'own' }],
  });
  // The stub checks the order: at the moment of the stop the device must still be in the store, so
  // it is removed only afterwards.
  const stopDevices = vi.spyOn(sessionHooks, 'stopDevices').mockImplementation(async () => {
    expect(store.getState().devices.devices).toHaveLength(1);
  });
  await new DeviceHelper().prune();
  expect(stopDevices).toHaveBeenCalledOnce();
  expect(store.getState().devices.devices).toEqual([]);
  // The entry without a `userId` belongs to nobody else and therefore stays.
  expect((await getAppConfig())[0]?.devices).toEqual([{ deviceAddress: 'own' }]);
});

test('the own record is read with the stored session and written with the prefix of the market', async () => {
  // With nothing in memory, the market has to come from the stored configuration.
  CurrentTenantHolder.set(null);
  await setAppConfig({
    tenant: { ...tenant, supported_services: ['PHONE_PREFIX_INCLUDE'], mobile_prefix: '+49' },
  });
  await updateUser({ phoneNumber: '1511234567' });
  // The id and token passed here are wrong on purpose; Anna's record comes back because the stored
  // session is used. Her number shows the prefix put in front: '+49' and '1511234567' give
  // '+491511234567'.
  const [answer] = await getUserInfo('another id', 'another token');
  expect(answer?.user).toMatchObject({ email: anna.email, phoneNumber: '+491511234567' });
});

test('what the CRM was not told yet reaches it before the logout', async () => {
  const path = `/v1.0/endmarket/users/${account().id}/settings`;
  backend.faults.add({ path, status: 500 });
  await new ThingsHelper('CUSTOMER').updateProperty('SUGGESTIONS', 'refused');
  // One failed attempt has to be seen first, so that the report is truly waiting for another try
  // when the logout begins.
  await until(() => expect(backend.requests().some((request) => request.path === path)).toBe(true));
  // Somebody closes a loader.
  abortRequest();
  backend.faults.clear();
  // A logout that is not silent gives the queue up to two seconds to finish before it clears it.
  // The result is checked without waiting, since nothing would deliver it later.
  await new UserHelper().logout();
  expect(account().settings.notifications_preferences_suggestions_opt_in).toBe(false);
});

test('the CRM hears of refusals whose answer was lost, once the account is fetched', async () => {
  const { MARKETING_EMAIL_OPT_IN, MARKETING_NOTIFICATIONS_OPT_IN, MARKETING_SMS_OPT_IN } = CRMEnrichmentKeys;
  const tracker = 'usage_tracker_feature_opt_in';
  const choices = {
    userOptedInForEmails: MARKETING_EMAIL_OPT_IN,
    userOptedInForPushNotifications: MARKETING_NOTIFICATIONS_OPT_IN,
    userOptedInForSMS: MARKETING_SMS_OPT_IN,
  } as const;
  const fields = Object.keys(choices) as (keyof typeof choices)[];
  const names = [...Object.values(choices), tracker];
  // Waits until all four settings, the three for marketing and the tracker, have the given value
  // at the backend.
  const hasHeard = (value: boolean) =>
    until(() => expect(names.map((name) => account().settings[name])).toEqual(names.map(() => value)));
  CurrentTenantHolder.set({ ...tenant, crm_enrichments: names });
  // Everything starts as given, so that the later false can only come from the refusals.
  for (const field of fields) await saveMarketingPreference(field, true, choices[field]);
  await setUserSettings({ settingName: tracker, value: true });
  await hasHeard(true);

  // The backend does the work and only then answers with an error, so it knows of the refusal
  // while the app believes it failed. Three times, once for each marketing field.
  backend.faults.add({
    path: `/v1.0/endmarket/users/${account().id}`,
    status: 500,
    afterwards: true,
    times: 3,
  });
  backend.faults.add({ path: '/v1.0/commands', status: 500, afterwards: true, times: 1 });
  const customer = new ThingsHelper('CUSTOMER');
  // One after another, as each call uses up one of the three faults.
  for (const field of fields)
    await expect(saveMarketingPreference(field, false, choices[field])).rejects.toThrow();
  expect((await customer.updateProperty('OPT_IN_STATS', 'refused'))[1]).toBeTruthy();
  // The record fetched here corrects the three marketing consents, and the `get` below the one of
  // the tracker, each from what the backend has kept.
  await refreshUserRecord();
  await customer.get();
  await hasHeard(false);
});

test('a marketing service that says nothing holds nobody in the session', async () => {
  // This promise never settles, so only the time limit in the logout can get past it.
  vi.spyOn(SalesForceMarketingCloudHelper.prototype, 'deleteSFMCToken').mockReturnValue(
    new Promise(() => {}),
  );
  await new UserHelper().logout(true);
  expect(await getUser()).toEqual([null, null]);
  vi.restoreAllMocks();
});

test('only the usage data of a deleted account leaves the phone', async () => {
  const removeUsageData = vi.spyOn(sessionHooks, 'removeUsageData');
  // The logout wipes the session, so it is kept here and put back for the second round.
  const [session] = await getUser();
  await new UserHelper().logout();
  expect(removeUsageData).not.toHaveBeenCalled();
  await setUser(session ?? {});
  const { accounts } = backend.state;
  // The list is replaced by a filtered copy rather than changed, which leaves the original whole
  // for the line that puts it back.
  backend.state.accounts = accounts.filter(({ id }) => id !== session?.user?.id);
  await new UserHelper().logout();
  // The count covers both logouts; the first added nothing, so the one call belongs to the deleted
  // account.
  expect(removeUsageData).toHaveBeenCalledOnce();
  backend.state.accounts = accounts;
  vi.restoreAllMocks();
});

test('a logout leaves nothing of the person in the session, whatever fails on the way', async () => {
  const closeUsageData = vi.spyOn(sessionHooks, 'closeUsageData');
  vi.spyOn(sessionHooks, 'exportUsageData').mockRejectedValue(new Error('offline'));
  const stopDevices = vi.spyOn(sessionHooks, 'stopDevices').mockRejectedValue(new Error('no radio'));
  // Without device details `saveFirebaseToken` returns at once, and the phone would be neither
  // registered here nor taken off the list by the logout.
  store.dispatch(
    appActions.setDeviceInfo({
      uniqueId: 'phone-1',
      locale: 'de',
      model: 'Phone 1 (14)',
      platform: 0,
      pushService: 'FIREBASE',
      pushToken: 'push-1',
    }),
  );
  await new UserHelper().saveFirebaseToken();
  expect(account().phones).toMatchObject([{ device_id: 'phone-1', push_token: 'push-1' }]);

  // Two screens may ask at the same moment.
  await Promise.all([new UserHelper().logout(), new UserHelper().logout()]);

  // Both calls shared one running logout, so each hook ran once. The database was closed although
  // the export before it had failed.
  expect(closeUsageData).toHaveBeenCalledTimes(1);
  expect(stopDevices).toHaveBeenCalledTimes(1);
  expect(await getUser()).toEqual([null, null]);
  expect(await getThings()).toEqual([null, null]);
  expect(store.getState().things.things).toEqual([]);
  // The logout does not wait for the phone to be taken off the list, unlike the steps checked
  // above.
  await until(() => expect(account().phones).toEqual([]));
  vi.restoreAllMocks();
});
