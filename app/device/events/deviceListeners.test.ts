/*
 * Runs the device listeners against simulated devices and checks what reaches the store, the
 * things, the notifications and the usage database. A test starts the app with startApp on a
 * device memory, then either moves the simulated device through page.controls or emits a report on
 * vindelEvents directly. Results arrive asynchronously, so most checks poll until they hold. The
 * store is shared by all tests and is prepared anew before each of them, and closePage ends the
 * page that startApp opened last.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { setAppConfig } from '#app/foundation/appConfig';
import { DevicePropertyHolder } from '#app/foundation/holders/DevicePropertyHolder';
import { devicesActions, thingsActions } from '#app/foundation/store/actions';
import { SUCCESS, thingsConstants } from '#app/foundation/store/actionTypes';
import type { DeviceRecord } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import { showLocalNotification } from '#app/services/notifications/showLocalNotification';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import type { ConnectionReport, DeviceEvents } from '#platform/deviceEvents';
import { vindelEvents } from '#platform/deviceSdk';
import { storeControl } from '#platform/storeControl';
import { createMemory, startTestDevices } from '#simulator/devices/testDevices';
import { CurrentDbHolder, closeUsageData } from '../usage/usageDatabase';
import { PELORA, signInWithDevices, ZARQ } from '../usage/usageFixture';
import {
  disconnectAllDevicesInStorage,
  removeDeviceListeners,
  setupDeviceListeners,
} from './deviceListeners';

// Vitest hoists these mocks above the imports, so the listeners already load with them; notices
// are recorded instead of shown.
vi.mock('#app/services/notifications/showLocalNotification', () => ({ showLocalNotification: vi.fn() }));
// Just the two saver titles have content here, which lets the tests tell the notices apart by
// title.
vi.mock('#app/content/aemData', () => ({
  getAemData: () => ({
    NOTIFICATION_BS_MODE_ON_HEADLINE: { getRaw: () => 'Saver on' },
    NOTIFICATION_BS_MODE_OFF_HEADLINE: { getRaw: () => 'Saver off' },
  }),
}));
const shown = vi.mocked(showLocalNotification);

vi.setConfig({ testTimeout: 30_000 });

const mint = '1001';
const pelora = { deviceAddress: PELORA, isBonded: true };
const zarq = { deviceAddress: ZARQ, isBonded: true, profile: 'Zarq3', serialNumber: 'Z-1' };
let page: ReturnType<typeof startTestDevices>;

/**
 * Reads the state afresh at each call, as an update may replace the record.
 */
const record = (address = PELORA) =>
  store.getState().devices.devices.find(({ deviceAddress }) => deviceAddress === address);
/**
 * Compares the named fields alone and polls for up to ten seconds, since a report passes through
 * several awaits before the record is complete.
 */
const becomes = (fields: Partial<DeviceRecord>, address = PELORA) =>
  vi.waitFor(() => expect(record(address)).toMatchObject(fields), 10_000);
/**
 * Gives the data as the thing holds it, which is text: a level of 45 reads '45' and a lock reads
 * 'true'.
 */
const thingData = (type: string) =>
  store
    .getState()
    .things.things.find(({ uuid }) => uuid === 'thing-pelora')
    ?.properties?.find((property) => property.type === type)?.data;

/** What the app does with its devices at each start. */
async function startApp(memory: ReturnType<typeof createMemory>) {
  page = startTestDevices(memory);
  // The listeners have to be in place before the next call starts the search for the devices, or
  // the first connection reports would go unheard.
  setupDeviceListeners();
  await disconnectAllDevicesInStorage({
    devices: memory.get().map(({ deviceAddress }) => ({ deviceAddress })),
  });
}

/** Nothing of the page is left but what is stored. */
async function closePage() {
  page.closePage();
  // The listeners go before the database is closed, so that no further report is handled while it
  // closes.
  removeDeviceListeners();
  await closeUsageData();
}

async function countPuffs() {
  // Without a database the sum is 0, so a poll can begin before the database is there.
  const database = await CurrentDbHolder.getSync();
  const days = database?.daily.all() ?? [];
  return days.reduce((sum, { total }) => sum + total, 0);
}

beforeEach(async () => {
  await storeControl.clearAll();
  // The sign-in below brings the things back, so it has to come after both clearings.
  store.dispatch(thingsActions.clearThings());
  await signInWithDevices();
  shown.mockClear();
});
afterEach(async () => {
  // Real timers return first, so that closing the page does not depend on a clock that nobody
  // moves on.
  vi.useRealTimers();
  vi.restoreAllMocks();
  await closePage();
});

test('a device that connects tells all about itself, and every change later', async () => {
  const memory = createMemory({ ...pelora, locked: true, cloudLevel: 45, ledLevel: 30, buzzLevel: 10 }, zarq);
  await startApp(memory);
  await becomes({
    connected: true,
    serialNumber: 'P-1',
    firmwareMinor: '2',
    locked: true,
    level: 80,
    cloudLevel: 45,
    ledLevel: 30,
    buzzLevel: 10,
  });
  await becomes({ connected: true, batterySavingEnabled: false, batterySavingThresholdValue: 20 }, ZARQ);
  // The same values also have to arrive at the thing, by way of reportToThing and the battery
  // handler.
  await vi.waitFor(() => {
    expect([thingData('SET_CLOUD'), thingData('LOCK_DEVICE'), thingData('BATTERY_PERCENTAGE')]).toEqual([
      '45',
      'true',
      '80',
    ]);
  }, 10_000);

  page.controls.setPod(PELORA, mint);
  await becomes({ podData: expect.objectContaining({ recognized: true, skuInformation: mint }) });
  // Out of reach and back again: the connection returns without any further call by the app.
  page.controls.setNear(PELORA, false);
  await becomes({ connected: false });
  page.controls.setNear(PELORA, true);
  await becomes({ connected: true });
});

// The second value is what the record's connected field holds after the report; 'as before' means
// that the report must leave it alone.
test.each<[Omit<ConnectionReport, 'deviceAddress'>, boolean | string]>([
  [{ connectionState: 'connected', deviceType: 'Cumbrel', discoveryServicesState: 'discovered' }, true],
  [{ connectionState: 'connected', deviceType: 'Cumbrel', discoveryServicesState: 'failed' }, false],
  [{ connectionState: 'connected', deviceType: 'Cumbrel' }, 'as before'],
  [{ connectionState: 'Connected & Ready', deviceType: 'Cumbrel' }, false],
  [{ connectionState: 'disconnected', deviceType: 'DFU' }, false],
  [{ connectionState: 'connected', deviceType: 'DFU' }, false],
  [{ connectionState: 'connected', deviceType: 'Unrecognized Device' }, 'as before'],
  [{ connectionState: 'disconnected', deviceType: 'Unrecognized Device' }, false],
])('the connection report %o', async (report, connected) => {
  // With an empty memory no device is listed, so the start resets nothing and begins no search,
  // and the emitted report is the one thing at work.
  await startApp(createMemory());
  // A value that no handler writes, so an untouched field can be told from one set to true or
  // false.
  store.dispatch(devicesActions.updateDevice(PELORA, { connected: 'as before' as unknown as boolean }));
  vindelEvents.emit('onConnectionStateChange', { deviceAddress: PELORA, ...report });
  // No wait is needed: the handler writes the field before anything asynchronous happens.
  expect(record()?.connected).toBe(connected);
});

test('a device is not touched while pairing or an update is at work, but read after it', async () => {
  // This is the switch that isUndisturbed reads; while it is false, the welcome of a device waits.
  DevicePropertyHolder.set('isOnConnectionStateListenerEnabled', false);
  await startApp(createMemory({ ...pelora, locked: true }));
  await becomes({ connected: true });
  await vi.waitFor(() => expect(page.controls.isConnected(PELORA)).toBe(true), 10_000);
  // The connection itself is recorded at once, but the device has not been asked for its data, so
  // its lock is still unknown.
  expect(record()?.locked).toBeUndefined();
  DevicePropertyHolder.set('isOnConnectionStateListenerEnabled', true);
  await becomes({ locked: true });
});

test('a low battery is told each time, by the setting of the device or else of the user', async () => {
  const thing = (properties: Record<string, string>) => ({
    uuid: 'thing-pelora',
    vendor: 'QELO_DEVICE' as const,
    type: 'OMVERA_PELORA',
    properties: Object.entries({ SERIAL_NUMBER: 'p-1', ...properties }).map(([type, data]) => ({
      type,
      data,
    })),
  });
  // Replaces the thing's properties as an answer of the backend would, so settings left out here
  // are gone from the thing.
  const setThing = (properties: Record<string, string>) =>
    store.dispatch({ type: SUCCESS(thingsConstants.GET_THING), payload: { data: [thing(properties)] } });
  await startApp(createMemory());
  store.dispatch(devicesActions.updateDevice(PELORA, { connected: true, deviceName: 'Mine' }));

  // Waits until the thing holds the level, so that reports are handled one after another. The
  // levels in this test all differ, otherwise the wait could end on the value of an earlier
  // report.
  const report = async (level: number, isCharging = false) => {
    vindelEvents.emit('onBatteryInfoChange', { deviceAddress: PELORA, level, isCharging });
    await vi.waitFor(() => expect(thingData('BATTERY_PERCENTAGE')).toBe(String(level)), 10_000);
  };
  setThing({ BATTERY_THRESHOLD_ENABLED: 'true', BATTERY_THRESHOLD: '20' });
  await report(15);
  await report(14);
  await vi.waitFor(() => expect(shown).toHaveBeenCalledTimes(2), 10_000);
  expect(shown.mock.calls[1]?.[0]).toMatchObject({
    title: 'LOW-BATTERY ALERT',
    message: '14% of battery remaining on Mine',
    userInfo: {
      category: 'BATTERY',
      cta: 'CTA:GO_TO_BATTERY_CONTROL',
      deviceAddress: PELORA,
      deviceType: 'Cumbrel',
    },
  });
  // None of the next four reports may give a notice: 13 comes while charging, 20 is not below the
  // threshold of 20, 12 meets a threshold of 0, and 11 finds no setting at all.
  await report(13, true);
  await report(20);
  setThing({ BATTERY_THRESHOLD_ENABLED: 'true', BATTERY_THRESHOLD: '0' });
  await report(12);
  setThing({});
  await report(11);
  // With no setting on the thing the customer's own applies: 10 is below 12, which makes the third
  // notice out of seven reports.
  store.dispatch(thingsActions.setProperty('customer', 'BATTERY_THRESHOLD_ENABLED', 'true'));
  store.dispatch(thingsActions.setProperty('customer', 'BATTERY_THRESHOLD', '12'));
  await report(10);
  await vi.waitFor(() => expect(shown).toHaveBeenCalledTimes(3), 10_000);
});

test('of the reports before a device has its thing only the last is kept, and none overtakes a newer one', async () => {
  await startApp(createMemory());
  // Nothing is really written; the calls alone show which levels were sent and in which order.
  const written = vi.spyOn(ThingsHelper.prototype, 'updateProperty').mockResolvedValue([null, null]);
  const report = (level: number) =>
    vindelEvents.emit('onBatteryInfoChange', { deviceAddress: PELORA, level, isCharging: true });
  const levels = () => written.mock.calls.map(([, level]) => level);
  const lookUps = vi.spyOn(DeviceHelper.prototype, 'getByDeviceAddress');
  /** Each report looks for the thing once, and the one that waits a second time. */
  const lookedUp = (times: number) =>
    vi.waitFor(() => {
      // Counts finished look-ups rather than started ones, so the handlers have their answer
      // before the test goes on.
      const done = lookUps.mock.settledResults.filter(({ type }) => type === 'fulfilled');
      expect(done.length).toBeGreaterThanOrEqual(times);
    }, 10_000);
  // Only the timeouts are faked, so the waiting report can be brought to its next try without the
  // real delay.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });

  store.dispatch(thingsActions.clearThings());
  report(50);
  report(40);
  // Two first look-ups and one second: 40 has taken the place of 50, so one report is left
  // waiting.
  await lookedUp(3);
  await signInWithDevices();
  await vi.waitFor(async () => {
    await vi.advanceTimersByTimeAsync(10_000);
    expect(levels()).toEqual([40]);
  }, 10_000);

  // Counting starts again, as the numbers below refer to this second round.
  lookUps.mockClear();
  store.dispatch(thingsActions.clearThings());
  report(30);
  await lookedUp(2);
  await signInWithDevices();
  // The thing is back while 30 still waits, so 29 is written first and makes 30 out of date.
  report(29);
  await vi.waitFor(() => expect(levels()).toEqual([40, 29]), 10_000);
  await vi.advanceTimersByTimeAsync(10_000);
  // Two look-ups belong to 30 before the sign-in, one to 29 and one to the late try of 30, which
  // has then had its chance to write.
  await lookedUp(4);
  report(28);
  await vi.waitFor(() => expect(levels()).toContain(28), 10_000);
  // One more report goes through normally, and 30 is still missing from the list.
  expect(levels()).toEqual([40, 29, 28]);
});

// With the threshold of 15 used below, level 12 lies under it and level 40 over it, which decides
// the title when the saver is switched on. Switching it off gives no notice.
test.each([
  { level: 12, saver: true, title: 'Saver on' },
  { level: 40, saver: true, title: 'Saver off' },
  { level: 12, saver: false, title: null },
])('a battery saver that changes at $level%: $saver', async ({ level, saver, title }) => {
  await startApp(createMemory());
  // The record starts with the opposite setting, so that the report is a change and not a
  // repetition.
  store.dispatch(devicesActions.updateDevice(ZARQ, { level, batterySavingEnabled: !saver }));
  // The flag is sent as 0 or 1 and expected back as a boolean, which also covers the conversion in
  // savingOf.
  const saving = { batterySavingEnabled: Number(saver), batterySavingOn: 0, batterySavingThresholdValue: 15 };
  vindelEvents.emit('onPowerSaveModeInfoChange', { deviceAddress: ZARQ, ...saving });
  await becomes({ batterySavingEnabled: saver, batterySavingThresholdValue: 15 }, ZARQ);
  const titles = title ? [title] : [];
  await vi.waitFor(
    () => expect(shown.mock.calls.map(([notification]) => notification.title)).toEqual(titles),
    10_000,
  );
});

test.each([
  { address: PELORA, profile: 'Cumbrel' },
  { address: ZARQ, profile: 'Zarq3' },
])(
  'a saver that is switched on gives one notice, whatever events a $profile sends',
  async ({ address, profile }) => {
    await startApp(createMemory({ ...zarq, deviceAddress: address, profile, level: 12 }));
    await becomes({ connected: true, level: 12 }, address);
    // Fixes the old state as off, whatever the first connection reported, so that switching on is
    // a difference.
    store.dispatch(devicesActions.updateDevice(address, { batterySavingEnabled: false }));
    await page.sdk.setCloudInfo(profile, address, 55, 1, 20, 25, true, false, true);
    await becomes({ batterySavingEnabled: true }, address);
    // Asks for the same settings again, which brings a repeated report that must not give a second
    // notice.
    await page.sdk.getCloudInfo(profile, address);
    await vi.waitFor(() => expect(page.eventsOf('onCloudInfoChange').length).toBeGreaterThan(2), 10_000);
    await vi.waitFor(() => expect(shown).toHaveBeenCalled(), 10_000);
    // A notice too many cannot be waited for, so a short real pause gives it time to appear before
    // the count.
    await new Promise((resolve) => setTimeout(resolve, 50));
    expect(shown.mock.calls.map(([notification]) => notification.title)).toEqual(['Saver on']);
  },
);

test('a puff reaches the usage database with its pod', async () => {
  await startApp(createMemory(pelora));
  page.controls.setPod(PELORA, mint);
  await becomes({ connected: true, podData: expect.objectContaining({ recognized: true }) });
  // The puff comes after the pod was reported, so that it can be booked to that pod.
  await vi.waitFor(() => expect(page.eventsOf('onPodConnectionChange').length).toBeGreaterThan(0), 10_000);
  page.controls.puff(PELORA);
  await vi.waitFor(async () => expect(await countPuffs()).toBe(1), 10_000);
  const database = await CurrentDbHolder.getSync();
  await vi.waitFor(
    async () =>
      expect(database?.podstracker.all()).toEqual([
        expect.objectContaining({ sku: mint, flavourId: 'mint', remainingCapacity: 100 }),
      ]),
    10_000,
  );
});

// Each row closes the page at another point between receiving the puffs and storing them. Puffs
// lost there would leave the total too low, and puffs taken twice would make it too high.
test.each<{ moment: string; event: keyof DeviceEvents | null }>([
  { moment: 'before the puffs were handed over', event: 'onPuffRecordsCounter' },
  { moment: 'right after they were handed over', event: 'onLivePuffData' },
  { moment: 'after they were stored', event: null },
])('ten puffs taken away from the phone count once, the page closed $moment', async ({ event }) => {
  await setAppConfig({ devices: [{ deviceAddress: PELORA, deviceName: 'Pelora' }] });
  // The same memory serves both starts, so what the device still holds outlives the page, as it
  // would on a real device.
  const memory = createMemory({ ...pelora, isNear: false });
  await startApp(memory);
  // Taken while the device is out of reach, so the puffs can reach the app only as history.
  page.controls.puff(PELORA, 10);
  page.controls.setNear(PELORA, true);
  if (event) await vi.waitFor(() => expect(page.eventsOf(event)).not.toEqual([]), 10_000);
  else await vi.waitFor(async () => expect(await countPuffs()).toBe(10), 10_000);
  await closePage();

  await startApp(memory);
  // The page is new, so its events are counted from this second start on.
  await vi.waitFor(() => expect(page.eventsOf('onLivePuffData')).toHaveLength(1), 10_000);
  await becomes({ isSyncingHistory: false, numPuffsToSync: 0 });
  page.controls.puff(PELORA);
  // Ten from the history and one taken now make 11.
  await vi.waitFor(async () => expect(await countPuffs()).toBe(11), 10_000);
});

// Each device has a total of 100, so counters of 40 and 60 must show as 40 and 60 percent. The
// reports alternate because a throttle shared by both would let the last report of one device push
// out that of the other.
test('two devices that send their history at once each show how far they are', async () => {
  await startApp(createMemory());
  const report = (deviceAddress: string, puffRecordsCounter: number) =>
    vindelEvents.emit('onPuffRecordsCounter', { deviceAddress, puffRecordsCounter });
  for (const address of [PELORA, ZARQ]) {
    store.dispatch(devicesActions.updateDevice(address, { connected: true, numPuffsToSync: 100 }));
    report(address, 10);
  }
  report(PELORA, 40);
  report(ZARQ, 60);
  await becomes({ syncPercentage: 40 });
  await becomes({ syncPercentage: 60 }, ZARQ);
});
