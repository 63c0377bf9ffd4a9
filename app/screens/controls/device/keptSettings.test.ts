/*
 * Checks that the settings kept by the backend follow what the device has agreed to, for the low
 * battery alert and the automatic lock. Each test supplies a partial device SDK, calls the
 * feature's functions, and then reads the thing's properties out of the store. Before each test
 * the same known properties are written, so every difference comes from the call under test.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { PELORA, signInWithDevices } from '#app/device/usage/usageFixture';
import { BATTERY_SAVER_PICKER_DATA } from '#app/foundation/devices';
import { getStoreDeviceByAddress } from '#app/foundation/store/devices';
import type { DeviceRecord } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { provideDeviceSdk, type VindelSdk } from '#platform/deviceSdk';
import { changeDelay, changeEnabled, convertToHoursAndMinutes, readKept } from '../Autolock/autoLock';
import { nearest } from '../battery/LowBatteryAlertOverlay';
import { loadBatteryAlert, setAlertThreshold, switchAlert } from '../battery/lowBatteryAlert';

/**
 * Accepts a few methods only; the cast hides the rest from the type checker, so a test must supply
 * each one that its path calls.
 */
const provide = (sdk: { [Method in keyof VindelSdk]?: unknown }) => provideDeviceSdk(sdk as VindelSdk);
const thing = new ThingsHelper('QELO_DEVICE', 'thing-pelora');
/**
 * Read afresh at each call, so a test passes the record as the store has it then.
 */
const device = () => getStoreDeviceByAddress(store.getState(), PELORA) as DeviceRecord;

/** What the backend has for the device. */
const kept = (...names: string[]) =>
  names.map(
    (name) =>
      store
        .getState()
        .things.things.find(({ uuid }) => uuid === 'thing-pelora')
        ?.properties?.find(({ type }) => type === name)?.data,
  );

// Signing in comes first, since the thing's updates are looked up in the store's things
// afterwards.
beforeEach(async () => {
  await signInWithDevices();
  await thing.updateProperty('BATTERY_THRESHOLD_ENABLED', true);
  await thing.updateProperty('BATTERY_THRESHOLD', 35);
  await thing.updateProperty('AUTOLOCK_ENABLED', true);
  await thing.updateProperty('AUTOLOCK_TIMER', 90);
});

const reminders = async () => ({ alertType: 3, maxBatteryThr: 45 });
const gone = () => Promise.reject(new Error('gone'));

// An answer overrules the kept 35, and a device without alerts resets it to off and 20. Failure at
// either step leaves both properties as they were.
it.each([
  [
    'answers',
    { isVrrSupported: async () => ({ isSupported: true }), getRechargeRemindersData: reminders },
    'true,45',
    45,
  ],
  ['knows no alerts', { isVrrSupported: async () => ({ isSupported: false }) }, 'false,20', 20],
  ['does not answer', { isVrrSupported: gone }, 'true,35', 35],
  [
    'stops answering',
    { isVrrSupported: async () => ({ isSupported: true }), getRechargeRemindersData: gone },
    'true,35',
    35,
  ],
])('keeps the right alert for a device that %s', async (_, sdk, expected, threshold) => {
  provide(sdk);
  expect(await loadBatteryAlert(device())).toMatchObject({ threshold, isOn: expected.startsWith('true') });
  // Properties are compared as text, joined by a comma: on at 45 reads as 'true,45'.
  expect(kept('BATTERY_THRESHOLD_ENABLED', 'BATTERY_THRESHOLD').join()).toBe(expected);
});

it('keeps what the device has made of a change, and nothing that it refused', async () => {
  // Takes the first change but settles on 50 where 52 was asked, then rejects every later one.
  const setBatteryAlertThreshold = vi
    .fn()
    .mockResolvedValueOnce({ maxBatteryThr: 50 })
    .mockImplementation(gone);
  provide({ setBatteryAlertThreshold, setBatteryAlertType: gone });
  expect(await setAlertThreshold(device(), 52)).toEqual({ threshold: 50 });
  expect(await setAlertThreshold(device(), 60)).toBeNull();
  expect(await switchAlert(device(), false)).toBeNull();
  // Still the device's 50: neither the refused 60 nor the refused switching off has left a trace.
  expect(kept('BATTERY_THRESHOLD_ENABLED', 'BATTERY_THRESHOLD')).toEqual(['true', '50']);
});

it('shows the automatic lock as it was chosen, and keeps what the device has agreed to', async () => {
  const sent: unknown[] = [];
  let agrees = false;
  // Reads agrees at the time of the call, so one SDK can refuse first and agree later.
  const answer = (onSuccess: () => void, onError: () => void) => (agrees ? onSuccess() : onError());
  provide({
    setAutoLockEnabled: (
      _address: string,
      isOn: boolean,
      _profile: string,
      yes: () => void,
      no: () => void,
    ) => {
      sent.push(isOn);
      answer(yes, no);
    },
    setAutolock: (_address: string, minutes: string, yes: () => void, no: () => void) => {
      sent.push(minutes);
      answer(yes, no);
    },
  });
  // The 90 minutes written before the test, split into hours and minutes.
  const chosen = { isOn: true, delay: { hours: 1, minutes: 30 } };
  expect(await readKept(device())).toEqual(chosen);
  expect(await changeEnabled(device(), { ...chosen, isOn: false })).toBe(false);
  expect(await changeDelay(device(), { hours: 2, minutes: 5 }, true)).toBe(false);
  expect(kept('AUTOLOCK_ENABLED', 'AUTOLOCK_TIMER')).toEqual(['true', '90']);
  agrees = true;
  expect(await changeDelay(device(), { hours: 2, minutes: 5 }, true)).toBe(true);
  expect(kept('AUTOLOCK_TIMER')).toEqual(['125']);
  // In order: the refused switching off, the refused delay of 2 × 60 + 5 = 125 minutes, then the
  // same delay accepted and only after it the lock switched on. A refused delay stops the
  // sequence.
  expect(sent).toEqual([false, '125', '125', true]);

  // A new device has never been told the delay that is shown.
  sent.length = 0;
  await thing.updateProperty('AUTOLOCK_ENABLED', false);
  await thing.updateProperty('AUTOLOCK_TIMER', 0);
  const { delay } = await readKept(device());
  expect(await changeEnabled(device(), { isOn: true, delay })).toBe(true);
  // The kept 0 is shown as one minute, and that minute is sent before the lock is switched on, so
  // device and screen agree.
  expect(sent).toEqual(['1', true]);
  expect([0, 45, 60, 90].map(convertToHoursAndMinutes)).toEqual([
    { hours: 0, minutes: 1 },
    { hours: 0, minutes: 45 },
    { hours: 1, minutes: 0 },
    { hours: 1, minutes: 30 },
  ]);
});

// Values between two entries go to the closest one, 17 to 15%; values beyond the ends stop at the
// first or last, 3 at 15% and 99 at 95%.
it.each([
  [17, '15%'],
  [3, '15%'],
  [40, '40%'],
  [99, '95%'],
])('a threshold of %s stands on the wheel at %s', (value, shown) => {
  expect(BATTERY_SAVER_PICKER_DATA[nearest(BATTERY_SAVER_PICKER_DATA, value)]).toBe(shown);
});
