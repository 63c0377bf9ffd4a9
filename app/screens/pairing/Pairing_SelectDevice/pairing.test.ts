/*
 * Runs the real pairing against a fake device SDK and a fake host, with timers moved by hand. The
 * tests pick a device through choose, or just search, then emit SDK events the way a phone would
 * and check what the host was told and which SDK calls followed. The module-level shown collects
 * the changes as the screen does, and beforeEach provides a fresh pairing.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DevicePropertyHolder } from '#app/foundation/holders/DevicePropertyHolder';
import { createFirmwareServices } from '#app/screens/settings/firmware/firmwareServices';
import type { ConnectionReport, FoundDevice, MarketEnableReport } from '#platform/deviceEvents';
import { provideDeviceSdk, type VindelSdk, vindelEvents } from '#platform/deviceSdk';
import { bluetoothSwitch } from '#platform/switches';
import { createPairing, firstShown, type PairingHost } from './pairing';
import type { Registered } from './registerDevice';

const near: FoundDevice = { deviceAddress: 'near', deviceRssi: -40 };
const far: FoundDevice = { deviceAddress: 'far', deviceRssi: -80 };

/**
 * getDeviceMss answers '0049' by default, which equals the code 49 of the host's device type, so a
 * test skips the upload unless it queues another answer.
 */
const sdk = {
  startScanner: vi.fn(),
  stopScanner: vi.fn(),
  connect: vi.fn(async () => undefined),
  disconnect: vi.fn(),
  stopProximityUnlockForAddress: vi.fn(),
  getDeviceMss: vi.fn(async () => ({ payload: '0049' })),
  startMarketEnable: vi.fn(async () => undefined),
};

let shown = firstShown;
const host = {
  deviceType: { profile: 'Cumbrel', mrk_payload_code: 49 },
  tenant: { mrk_payload_code: 1, urls: {} },
  isAfterAgeCheck: false,
  show: (changes) => {
    shown = { ...shown, ...changes };
  },
  showFailure: vi.fn(),
  explain: vi.fn(),
  askPermissions: vi.fn(async () => true),
  register: vi.fn(async (): Promise<Registered | null> => ({ needsUpdate: true })),
  leave: vi.fn(),
  onClose: vi.fn(),
} satisfies PairingHost;

const connection = (
  connectionState: ConnectionReport['connectionState'],
  discoveryServicesState?: ConnectionReport['discoveryServicesState'],
  deviceAddress = 'near',
) =>
  vindelEvents.emit('onConnectionStateChange', {
    deviceAddress,
    deviceType: 'Cumbrel',
    connectionState,
    discoveryServicesState,
  });
const discovered = () => connection('connected', 'discovered');
const payload = (state: MarketEnableReport['state'], address = 'near') =>
  vindelEvents.emit('onMarketEnableStateChange', { address, state });

/**
 * A promise that the test settles when it wants, to let the pairing end while a call is still
 * open.
 */
function pending<Value>() {
  let resolve: (value: Value) => void = () => undefined;
  const promise = new Promise<Value>((settle) => {
    resolve = settle;
  });
  return { promise, resolve };
}
/**
 * With no time to pass, it still lets waiting promise callbacks run.
 */
const pass = (ms = 0) => vi.advanceTimersByTimeAsync(ms);

let pairing: ReturnType<typeof createPairing>;

/**
 * The scan reports far before near, so the order in shown proves the sorting.
 */
async function choose(device = near) {
  await pairing.search();
  vindelEvents.emit('onScanResult', [far, near]);
  pairing.choose(device);
}

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  vi.clearAllMocks();
  provideDeviceSdk(sdk as unknown as VindelSdk);
  shown = firstShown;
  pairing = createPairing(host);
  pairing.start();
});

// A test may have ended the pairing already; a second end finds no attempt and reports no second
// outcome.
afterEach(() => {
  pairing.end();
  vi.useRealTimers();
});

it('registers a device whose payload is that of the market, and reports it once', async () => {
  await choose();
  expect(shown.devices).toEqual([near, far]);
  // A pairing is under way, so this scan result is ignored and the list keeps both devices.
  vindelEvents.emit('onScanResult', [far]);
  expect(shown.devices).toEqual([near, far]);
  connection('connected', 'discovered', 'far');
  expect(sdk.getDeviceMss).not.toHaveBeenCalled();

  discovered();
  // The second report finds the step past connecting and starts nothing.
  discovered();
  await pass();
  expect(host.register).toHaveBeenCalledTimes(1);
  expect(shown.stage).toBe('complete');
  await pass(2500);
  expect(host.onClose).toHaveBeenCalledWith(true, true, 'near');
  // 2500 ms to the outcome plus 500 make the 3000 ms after which the pairing leaves.
  await pass(500);
  expect(host.leave).toHaveBeenCalledTimes(1);
  pairing.end();
  // Longer than the three-minute limit, which registering must have cancelled.
  await pass(200_000);
  expect(host.onClose).toHaveBeenCalledTimes(1);
  expect(host.showFailure).not.toHaveBeenCalled();
});

it('puts the payload of the market on the device first, whatever other devices report', async () => {
  // '0001' parses to 1, not the wanted 49, so the payload is uploaded first.
  sdk.getDeviceMss.mockResolvedValueOnce({ payload: '0001' });
  await choose();
  discovered();
  await vi.waitFor(() => expect(sdk.startMarketEnable).toHaveBeenCalled());
  payload('Finishing', 'far');
  payload('Idle', 'far');
  discovered();
  expect(host.register).not.toHaveBeenCalled();
  payload('Finishing');
  payload('Idle');
  // Expected after the upload, so no retry is spent; the failed discovery after it waits 2000 ms
  // before reconnecting and 2000 ms more before connect, hence the 4000 below.
  connection('disconnected');
  connection('connected', 'failed');
  await pass(4000);
  expect(sdk.connect).toHaveBeenLastCalledWith('near', true);
  discovered();
  await pass();
  expect(host.register).toHaveBeenCalledTimes(1);
});

it('tries ten more times to find out what a device can do', async () => {
  await choose();
  vindelEvents.emit('onBondStateChange', { bondState: 'Bonded' });
  for (let retry = 1; retry <= 10; retry += 1) {
    connection('connected', 'failed');
    await pass(2000);
    // The first connect came from choose, so after retry 3 there have been 4.
    expect(sdk.connect).toHaveBeenCalledTimes(1 + retry);
  }
  expect(host.showFailure).not.toHaveBeenCalled();
  // The eleventh failure finds no retries left.
  connection('connected', 'failed');
  const [{ action, closeTheDialog }] = host.showFailure.mock.lastCall ?? [{}];
  expect(action).toBe('PAIR');
  // Bonding had blocked closing; giving up lifts that, so leave goes through.
  closeTheDialog();
  expect(host.leave).toHaveBeenCalled();
});

it('connects again when the connection is lost while bonding', async () => {
  await choose();
  connection('connected');
  vindelEvents.emit('onBondStateChange', { bondState: 'Bonding' });
  connection('disconnected');
  await pass(2000);
  expect(sdk.connect).toHaveBeenLastCalledWith('near', true);
  discovered();
  await pass();
  expect(shown.stage).toBe('complete');
});

// The number is how often the failure screen is shown. A failed connection only brings the list
// back with its error, hence 0.
it.each([
  ['the connection fails', () => connection('Failed to connect'), 0],
  ['the bond fails', () => vindelEvents.emit('onBondStateChange', { bondState: 'Failed' }), 1],
  ['nothing is heard for three minutes', () => pass(180_000), 1],
])('after %s the back key works again and the next choice begins afresh', async (_, breakOff, failures) => {
  await choose();
  vindelEvents.emit('onBondStateChange', { bondState: 'Bonded' });
  pairing.onBackKey();
  expect(host.leave).not.toHaveBeenCalled();
  await breakOff();
  expect(host.showFailure).toHaveBeenCalledTimes(failures);
  expect(shown).toMatchObject({ stage: 'list', hasFailed: true, canClose: true });

  await choose(far);
  connection('connected', 'discovered', 'far');
  await pass();
  expect(host.register).toHaveBeenCalledTimes(1);
  await pass(3000);
  expect(host.onClose).toHaveBeenCalledWith(true, true, 'far');
});

it('says that Bluetooth is off, and searches again once it is on', async () => {
  await choose();
  bluetoothSwitch.set('PoweredOff');
  expect(shown).toMatchObject({ stage: 'list', canClose: true, isBluetoothOff: true });
  await pass(180_000);
  expect(host.showFailure).not.toHaveBeenCalled();
  sdk.startScanner.mockClear();
  bluetoothSwitch.set('PoweredOn');
  await pass();
  expect(shown).toMatchObject({ stage: 'searching', isBluetoothOff: false });
  expect(sdk.startScanner).toHaveBeenCalledTimes(1);
});

it('a payload that was refused does not stand in the way of the next try', async () => {
  sdk.getDeviceMss.mockResolvedValueOnce({ payload: '1' });
  await choose();
  discovered();
  await vi.waitFor(() => expect(sdk.startMarketEnable).toHaveBeenCalled());
  payload('Error');
  connection('disconnected');
  expect(shown.stage).toBe('list');
  await choose();
  discovered();
  await pass();
  expect(shown.stage).toBe('complete');
});

it('only a search that ends by itself with nothing found is a failure', async () => {
  await pairing.search();
  vindelEvents.emit('onScanStatusChange', { scanning: false });
  expect(host.showFailure).toHaveBeenCalledExactlyOnceWith({ action: 'SCAN' });
  await pairing.search();
  pairing.searchAgain();
  vindelEvents.emit('onScanStatusChange', { scanning: false });
  expect(host.showFailure).toHaveBeenCalledTimes(1);
  await pass(2500);
  // Two searches begun directly and the third from the timer.
  expect(sdk.startScanner).toHaveBeenCalledTimes(3);
});

it('whatever a closed pairing still had running changes nothing any more', async () => {
  const { promise, resolve } = pending<Registered>();
  host.register.mockReturnValueOnce(promise);
  await choose();
  const update = createFirmwareServices();
  update.setAlone(true);
  update.setAlone(false);
  // The firmware service releasing its hold must not switch the listener on while the pairing
  // still holds it off.
  expect(DevicePropertyHolder.get('isOnConnectionStateListenerEnabled')).toBe(false);
  discovered();
  await pass();
  pairing.end();
  await pass();
  resolve({ needsUpdate: false });
  await pass(10_000);
  // The pairing ended before registration answered, so the outcome is the initial one, and the
  // late answer is dropped.
  expect(host.onClose.mock.calls).toEqual([[false, false]]);
  expect(DevicePropertyHolder.get('isOnConnectionStateListenerEnabled')).toBe(true);

  pairing = createPairing(host);
  pairing.start();
  const asking = pending<boolean>();
  host.askPermissions.mockReturnValueOnce(asking.promise);
  sdk.startScanner.mockClear();
  void pairing.search();
  pairing.searchAgain();
  pairing.end();
  // Permission arrives after the end, and the delayed search was cancelled with it, so neither
  // path reaches the scanner.
  asking.resolve(true);
  await pass(10_000);
  expect(sdk.startScanner).not.toHaveBeenCalled();
});
