/*
 * Feeds log entries to the handler and checks what comes of them: the local notification, the
 * device's state in the store and the records in `rawlogs`. Each test starts from cleared storage,
 * signed-in devices and a consent set to 1, then takes away or changes what it is about. The entry
 * helper yields a fresh error by default, so a test names only the fields that differ.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { devicesActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { showLocalNotification } from '#app/services/notifications/showLocalNotification';
import { sdkControl } from '#platform/sdks';
import { storeControl } from '#platform/storeControl';
import { formatDeviceTime } from './deviceTime';
import { type DeviceLogRecord, onLiveLogData } from './liveLogData';
import { CurrentDbHolder, closeUsageData } from './usageDatabase';
import { market, PELORA, signInWithDevices, ZARQ } from './usageFixture';

vi.mock('#app/services/notifications/showLocalNotification', () => ({ showLocalNotification: vi.fn() }));

beforeEach(async () => {
  await closeUsageData();
  await storeControl.clearAll();
  await signInWithDevices();
  sdkControl.setConsent('C0002', 1);
  // The mock is made once for all tests, so its calls would add up and break the later check that
  // nothing was shown.
  vi.mocked(showLocalNotification).mockClear();
});

/**
 * Two seconds old at the time of the call, which is within the five seconds in which an error
 * counts as fresh.
 */
const entry = (fields: Partial<DeviceLogRecord> = {}): DeviceLogRecord => ({
  deviceAddress: ZARQ,
  eventType: 1,
  eventTypeDescription: 'Error',
  eventCode: 13,
  eventCodeDescription: 'Too warm',
  eventData: { celsius: 61 },
  eventTimestamp: formatDeviceTime(Date.now() - 2000),
  eventCount: 1,
  errorBanner: true,
  ...fields,
});

async function storedLogs() {
  const database = await CurrentDbHolder.getSync();
  return database?.rawlogs.all() ?? [];
}

const device = (address = ZARQ) =>
  store.getState().devices.devices.find(({ deviceAddress }) => deviceAddress === address);

test('a fresh error is shown and kept once', async () => {
  // The same entry is delivered twice. Its time then equals the registered one, so nothing more is
  // stored, while the notice depends on freshness alone and appears again.
  const error = entry();
  await onLiveLogData(error);
  expect(device()?.lastRegisteredError).toBe(error.eventTimestamp);
  expect(vi.mocked(showLocalNotification).mock.lastCall?.[0]).toMatchObject({
    userInfo: { category: 'DEVICE_ERROR', cta: 'CTA:GO_TO_DEVICE_HELP', isSticky: true },
  });
  await onLiveLogData(error);
  expect(showLocalNotification).toHaveBeenCalledTimes(2);
  expect(await storedLogs()).toEqual([
    {
      logId: expect.stringMatching(/^[0-9a-f]{36}$/),
      eventType: '1',
      eventTypeDescription: 'Error',
      eventCode: '13',
      eventCodeDescription: 'Too warm',
      eventData: '{"celsius":61}',
      eventTimestamp: expect.stringMatching(/^\d+$/),
      eventCount: '1',
      tenantId: 'de',
      deviceName: 'Zarq',
      deviceUUID: 'thing-zarq',
      firmwareVersion: '1.2.3',
      deviceFamilyName: 'ZARQ_3',
      productCategory: 'QELO',
    },
  ]);
});

// Sixty seconds is past the limit for a notice, yet the error is still registered. Code 0 is no
// error in spite of its banner flag, so nothing is registered, but the entry is stored.
test.each([
  ['an old error', { eventTimestamp: formatDeviceTime(Date.now() - 60_000) }, true],
  ['an entry that is no error', { eventCode: 0 }, false],
])('%s is kept without a notice', async (_, fields, isRegistered) => {
  await onLiveLogData(entry(fields));
  expect(showLocalNotification).not.toHaveBeenCalled();
  expect(device()?.lastRegisteredError !== undefined).toBe(isRegistered);
  expect(await storedLogs()).toHaveLength(1);
});

test('entries are kept only with consent, where the market collects them, and when their time can be read', async () => {
  await onLiveLogData({
    deviceAddress: ZARQ,
    data: [entry({ errorBanner: false, eventTimestamp: 'yesterday' })],
  });
  sdkControl.setConsent('C0002', -1);
  await onLiveLogData(entry());
  sdkControl.setConsent('C0002', 1);
  CurrentTenantHolder.set({ ...market, supported_services: ['USAGE_TRACKER'] });
  // Another device, because the entry refused before has registered its error for the first one.
  // Within the same second a further error there would count as known and not reach the check of
  // the market's services.
  await onLiveLogData(entry({ deviceAddress: PELORA }));
  expect(await storedLogs()).toEqual([]);
});

// A known error in first place leaves the flag alone, and so does an empty batch, which is dropped
// at once. An entry that is no error counts as new and clears it.
test('the end of a log history ends the synchronisation, unless it begins with a known error', async () => {
  const known = entry();
  const history = { deviceAddress: ZARQ, data: [known], isHistory: true };
  store.dispatch(
    devicesActions.updateDevice(ZARQ, { isSyncingHistory: true, lastRegisteredError: known.eventTimestamp }),
  );
  await onLiveLogData(history);
  expect(device()?.isSyncingHistory).toBe(true);
  await onLiveLogData({ ...history, data: [] });
  expect(device()?.isSyncingHistory).toBe(true);
  await onLiveLogData({ ...history, data: [entry({ errorBanner: false })] });
  expect(device()?.isSyncingHistory).toBe(false);
});
