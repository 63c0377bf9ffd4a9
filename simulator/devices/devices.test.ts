/*
 * Plays whole stories against simulated devices: pairing, firmware updates, links that break,
 * stored history and automatic locking. A test builds a memory with the devices it needs, starts a
 * page on it, acts through the SDK as the app would or through the controls as the holder would,
 * and then checks the collected events. Much happens later than the call that causes it, so the
 * tests wait for events before they go on. The current page is shared through one variable, which
 * the cleanup after a test closes.
 */
import { strToU8, zipSync } from 'fflate';
import { afterEach, expect, test, vi } from 'vitest';
import { createMemory, startTestDevices } from './testDevices';

// A single wait below may last 10 seconds, longer than the five that Vitest allows a whole test by
// default.
vi.setConfig({ testTimeout: 30_000 });

const address = 'AA:01';
type Page = ReturnType<typeof startTestDevices>;
let page: Page;

afterEach(() => page.closePage());

/**
 * Looks at the latest event alone, so an earlier connection that has since ended does not count.
 * With no events yet the check fails, and waitFor tries again.
 */
const isReady = (events: unknown[]) =>
  expect(events.at(-1)).toMatchObject({ connectionState: 'connected', discoveryServicesState: 'discovered' });
const connected = () => vi.waitFor(() => isReady(page.eventsOf('onConnectionStateChange')), 10_000);

test('a device is found, bonded and set up for its market', async () => {
  // The second device is out of reach, so the first scan result must hold the near one alone.
  const memory = createMemory({ deviceAddress: address }, { deviceAddress: 'AA:02', isNear: false });
  page = startTestDevices(memory);
  page.sdk.startScanner('Cumbrel');
  await vi.waitFor(() => expect(page.eventsOf('onScanResult')).not.toEqual([]), 10_000);
  expect(page.eventsOf('onScanResult')[0]).toEqual([expect.objectContaining({ deviceAddress: address })]);
  page.sdk.stopScanner();
  expect(page.eventsOf('onScanStatusChange')).toEqual([{ scanning: true }, { scanning: false }]);

  void page.sdk.connect(address, false);
  await connected();
  expect(page.eventsOf('onBondStateChange')).toEqual([{ bondState: 'Bonding' }, { bondState: 'Bonded' }]);
  expect(await page.sdk.isDeviceBonded(address)).toBe(true);

  // Remembers how many events there were. The old connection would satisfy isReady at once;
  // looking only at later events makes the test wait for the link to return after the change of
  // market.
  const before = page.eventsOf('onConnectionStateChange').length;
  await page.sdk.startMarketEnable(address, '49', 'DE', 'url', '7', 'token', 'DE');
  await vi.waitFor(() => isReady(page.eventsOf('onConnectionStateChange').slice(before)), 10_000);
  const states = page.eventsOf('onMarketEnableStateChange').map(({ state }) => state);
  expect(states.slice(-2)).toEqual(['Finishing', 'Idle']);
  expect(Number((await page.sdk.getDeviceMss(address)).payload)).toBe(49);
});

// The keys of files are the paths given to startFOTA. The image whose manifest names another model
// has to fail its check and leave a device that connects again; the matching one changes the
// version to 2.0.1.
test('an image brings its version; one for another model does not', async () => {
  const image = (type: string) =>
    zipSync({ 'manifest.json': strToU8(JSON.stringify({ type, version: '2.0.1' })) });
  const files = { right: image('OMVERA_PELORA'), wrong: image('ZARQ_2') };
  page = startTestDevices(createMemory({ deviceAddress: address, isBonded: true }), files);
  void page.sdk.connect(address, true);
  await connected();

  let before = page.eventsOf('onConnectionStateChange').length;
  await page.sdk.startFOTA(address, 'wrong');
  const error = { deviceAddress: address, message: expect.stringMatching(/^ERROR_PREVALIDATION_FAILED,/) };
  await vi.waitFor(() => expect(page.eventsOf('onFirmwareInstallationError')).toEqual([error]), 10_000);
  await vi.waitFor(() => isReady(page.eventsOf('onConnectionStateChange').slice(before)), 10_000);

  // Counted anew, or the reconnection after the failed attempt would pass for the one after the
  // successful update.
  before = page.eventsOf('onConnectionStateChange').length;
  await page.sdk.startFOTA(address, 'right');
  await vi.waitFor(() => isReady(page.eventsOf('onConnectionStateChange').slice(before)), 10_000);
  const { firmwareMajor, firmwareMinor, swRevision } = await page.sdk.getDeviceInfo(address);
  expect([firmwareMajor, firmwareMinor, swRevision]).toEqual(['2', '0', '1']);
});

test('a link that breaks comes back only while the phone wants it and the device is near', async () => {
  page = startTestDevices(createMemory({ deviceAddress: address, isBonded: true }));
  const { sdk, controls } = page;
  sdk.startProximityUnlock(address, false, vi.fn(), vi.fn());
  await connected();
  controls.setNear(address, false);
  await expect(sdk.getLockInfo(address)).rejects.toThrow();
  controls.setNear(address, true);
  await connected();
  // Here the link is not dropped by the test, yet requests fail; once the fault is cleared the
  // same request is answered without another connect.
  controls.setFault(address, 'refusing');
  await expect(sdk.getLockInfo(address)).rejects.toThrow();
  controls.setFault(address, 'none');
  expect(await sdk.getLockInfo(address)).toMatchObject({ locked: false });

  sdk.stopProximityUnlock(vi.fn(), vi.fn());
  controls.dropLink(address);
  // That something does not happen cannot be waited for as an event, so the test leaves 100 ms in
  // which a reconnection could show.
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(controls.isConnected(address)).toBe(false);
});

// The attempt starts while the device is out of reach and is called off before it comes near. The
// promise still has to settle, and no connection event may appear.
test('a device that was given up is not connected when it comes after all', async () => {
  page = startTestDevices(createMemory({ deviceAddress: address, isNear: false }));
  const { sdk, controls } = page;
  const trying = sdk.connect(address, false);
  sdk.disconnect(address);
  controls.setNear(address, true);
  await trying;
  expect(page.eventsOf('onConnectionStateChange')).toEqual([]);
});

test('an update that is cut off leaves the device waiting for its firmware', async () => {
  const image = zipSync({ 'manifest.json': strToU8('{"type":"OMVERA_PELORA","version":"2.0.1"}') });
  page = startTestDevices(createMemory({ deviceAddress: address, isBonded: true }), { image });
  const { sdk, controls } = page;
  void sdk.connect(address, true);
  await connected();
  controls.setFault(address, 'linkLoss');
  await sdk.startFOTA(address, 'image');
  await vi.waitFor(() =>
    expect(page.eventsOf('onFirmwareInstallationError')).toEqual([
      { deviceAddress: address, message: expect.stringMatching(/^ERROR_BLE_LINK_LOSS,/) },
    ]),
  );
  // The device is still waiting for firmware, so ordinary requests are refused, but a second
  // startFOTA has to work from this state.
  await expect(sdk.getLockInfo(address)).rejects.toThrow();
  controls.setFault(address, 'none');
  await sdk.startFOTA(address, 'image');
  // Requests may reject until the update is through; waitFor takes a rejection as a reason to try
  // again. The revision "1" is the last part of 2.0.1.
  await vi.waitFor(
    async () => expect(await sdk.getDeviceInfo(address)).toMatchObject({ swRevision: '1' }),
    10_000,
  );
});

test('days without the phone arrive as one history, counted on from the last puff', async () => {
  page = startTestDevices(
    createMemory({ deviceAddress: address, isBonded: true, hasClock: true, puffCount: 5 }),
  );
  const { sdk, controls } = page;
  void sdk.connect(address, true);
  await connected();
  // Not awaited, so spendDays runs before the sync that follows the clock's write. The days must
  // still arrive as a single event.
  sdk.updateDeviceTime(address, vi.fn(), vi.fn());
  controls.spendDays(address, 7);
  await vi.waitFor(() => expect(page.eventsOf('onLivePuffData')).toHaveLength(1), 10_000);
  const { data = [], isHistory } = page.eventsOf('onLivePuffData')[0] ?? {};
  const numPuffsToSync = page.eventsOf('onStartPuffHistorySync')[0]?.numPuffsToSync;
  expect({ isHistory, length: data.length }).toEqual({ isHistory: true, length: numPuffsToSync });
  // The device starts with puffCount 5, so the counts must run 6, 7, 8 and so on without a gap.
  expect(data.map(({ count }) => count)).toEqual(data.map((_, place) => 6 + place));
  const times = data.map(({ timestamp }) => Date.parse(timestamp));
  expect(times).toEqual(times.toSorted((one, other) => one - other));
  // Divides by the milliseconds of a day and leaves a tenth of a day of slack over the seven. If
  // there were no puffs, the fallback 0 would mean 1970 and the check would fail.
  expect((Date.now() - (times[0] ?? 0)) / 86_400_000).toBeLessThanOrEqual(7.1);
  expect(times.at(-1)).toBeLessThanOrEqual(Date.now());
});

test('a device that is told to locks itself once its phone is gone', async () => {
  const memory = createMemory({ deviceAddress: address, isBonded: true, autoLockEnabled: true });
  page = startTestDevices(memory);
  void page.sdk.connect(address, true);
  await connected();
  // Unlocked explicitly first, so that the lock found at the end must have come from losing the
  // phone.
  page.controls.setLocked(address, false);
  page.controls.setNear(address, false);
  await vi.waitFor(() => expect(memory.get()[0]?.locked).toBe(true));
});
