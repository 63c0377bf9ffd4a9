/*
 * Checks the device calls against a fake device module: how answers, delays and failures become
 * pairs, which arguments are sent, and what reaches the store. The clock is faked before each
 * test, so the ten-second limit passes at once; the two tests that sign in switch back to real
 * time first.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { devicesActions } from '#app/foundation/store/actions';
import { getStoreDeviceByAddress } from '#app/foundation/store/devices';
import { store } from '#app/foundation/store/store';
import { provideDeviceSdk, type VindelSdk } from '#platform/deviceSdk';
import { PELORA, signInWithDevices } from '../usage/usageFixture';
import { connect } from './connection';
import { setRunCycle } from './deviceAlerts';
import { getCloudInfo, getHistorySyncStatus, getLockInfo, getPodData, getVrrSupported } from './deviceReads';
import { setCloudInfo, setHapticLevel, setLedLevel, setLockInfo } from './deviceSettings';
import { startZeze } from './deviceUpdates';

/**
 * The cast lets a test give only the methods that it expects to be called.
 */
const provide = (sdk: { [Method in keyof VindelSdk]?: unknown }) => provideDeviceSdk(sdk as VindelSdk);
/**
 * A device that never answers: the promise neither resolves nor rejects.
 */
const silence = () => new Promise(() => undefined);

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

test('an answer in time is the result, a late one an error, a failure is passed on', async () => {
  const pod = { connected: true };
  const getPodDataOfDevice = vi.fn().mockResolvedValueOnce(pod).mockReturnValueOnce(silence());
  provide({ getPodData: getPodDataOfDevice, getLockInfo: silence });
  expect(await getPodData('a')).toEqual([pod, null]);
  // Not awaited yet, since the timeout can only fire once the clock is moved on below.
  const late = getPodData('a');
  const unlimited = vi.fn();
  void getLockInfo('a').then(unlimited);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await late).toEqual([null, new Error('Async call timeout limit reached')]);
  await vi.advanceTimersByTimeAsync(60_000);
  // By now 70 seconds have passed in all, and the read without a limit is still waiting.
  expect(unlimited).not.toHaveBeenCalled();

  // The first failure is a rejected promise, the second is thrown before there is a promise. Both
  // must end up in the pair, which works because the call is made inside the `try` of `awaited`.
  getPodDataOfDevice.mockRejectedValueOnce('gone').mockImplementationOnce(() => {
    throw new Error('no radio');
  });
  expect(await getPodData('a')).toEqual([null, 'gone']);
  expect(await getPodData('a')).toEqual([null, new Error('no radio')]);
  // The fake has no `getCloudInfo`, so this answer comes from the parameter check alone.
  expect(await getCloudInfo('', 'a')).toEqual([null, 'Invalid parameters']);
});

// Each row holds what the device says and the pair expected: only a real true is a yes, and none
// of the other values is an error.
test.each([
  [true, [true, null]],
  [1, [false, null]],
  ['true', [false, null]],
  [undefined, [false, null]],
])('a device that answers %s to a question', async (isSupported, expected) => {
  provide({ isVrrSupported: async () => ({ isSupported }) });
  expect(await getVrrSupported('a')).toEqual(expected);
  provide({ isVrrSupported: () => Promise.reject('gone') });
  expect(await getVrrSupported('a')).toEqual([false, 'gone']);
});

test('what the device is sent', async () => {
  const native = {
    setRunCycle: vi.fn(async () => true),
    startZeze: vi.fn(),
    setLockInfo: vi.fn(),
    setCloudInfo: vi.fn(async () => 'done'),
    getCloudInfo: vi.fn(() => Promise.reject('busy')),
    connect: () => Promise.reject('no such device'),
  };
  provide(native);
  // The text 'true' is not a plain true, hence the 0 below.
  await setRunCycle('a', 'true', false);
  expect(native.setRunCycle).toHaveBeenCalledWith('a', 0, false);
  startZeze('https://age.example/check/1', '7', 'token');
  // Without a slash the first piece is empty and the whole text is the second.
  startZeze('age', '7', 'token');
  expect(native.startZeze.mock.calls).toEqual([
    ['https://age.example', '/check/1', '7', 'token'],
    ['', 'age', '7', 'token'],
  ]);
  setLockInfo('Cumbrel', 'a', true);
  expect(native.setLockInfo).toHaveBeenCalledWith(
    'Cumbrel',
    'a',
    true,
    expect.any(Function),
    expect.any(Function),
  );
  await setCloudInfo('Cumbrel', 'a', 55);
  expect(native.getCloudInfo).not.toHaveBeenCalled();
  // This profile is read again after the change. The read fails with 'busy', and the change still
  // counts as done.
  expect(await setCloudInfo('Zarq3', 'a', 55)).toEqual(['done', null]);
  expect(native.getCloudInfo).toHaveBeenCalledWith('Zarq3', 'a');
  // `connect` swallows the rejection, so the caller sees undefined and no error.
  expect(await connect('a')).toBeUndefined();
});

test('levels that the device took are kept at the backend as texts', async () => {
  vi.useRealTimers();
  await signInWithDevices();
  // Gives undefined while the property has never been stored, which tells a skipped copy from a
  // stored one.
  const stored = (name: string) =>
    store
      .getState()
      .things.things.find(({ uuid }) => uuid === 'thing-pelora')
      ?.properties?.find(({ type }) => type === name)?.data;
  provide({
    setHapticLevel: async () => true,
    setLed: async () => true,
  });
  expect(await setHapticLevel(PELORA, 50)).toEqual([true, null]);
  expect(stored('HAPTIC_INTENSITY')).toBe('50');
  // The device takes the level for both profiles, but only the second call copies it to the
  // backend.
  await setLedLevel(PELORA, 20, 'Zarq3');
  expect(stored('SCREEN_BRIGHTNESS')).toBeUndefined();
  await setLedLevel(PELORA, 20, 'Cumbrel');
  expect(stored('SCREEN_BRIGHTNESS')).toBe('20');
  provide({ setHapticLevel: () => Promise.reject('gone') });
  expect(await setHapticLevel(PELORA, 75)).toEqual([null, 'gone']);
  // The refused 75 has left the earlier 50 in place.
  expect(stored('HAPTIC_INTENSITY')).toBe('50');
});

// The columns are the mark before, the device's word and the mark after. The first row shows that
// a yes does not set the mark, the last that a no clears it.
test.each([
  [false, true, false],
  [true, true, true],
  [true, false, false],
])('a device marked as syncing (%s) that says %s stays so: %s', async (before, said, after) => {
  vi.useRealTimers();
  await signInWithDevices();
  store.dispatch(devicesActions.updateDevice(PELORA, { isSyncingHistory: before }));
  provide({ getHistorySyncStatus: async () => ({ deviceAddress: PELORA, isSyncingHistory: said }) });
  await getHistorySyncStatus(PELORA);
  expect(getStoreDeviceByAddress(store.getState(), PELORA)?.isSyncingHistory).toBe(after);
});
