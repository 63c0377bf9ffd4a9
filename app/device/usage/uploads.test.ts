/*
 * Checks when the archive, the raw puffs and the device logs are uploaded, what they contain and
 * what stays on the phone afterwards. The three backend calls are mocks, while the database, the
 * store and the files are used through the app's own modules. Each test starts with a signed-in
 * user and a newly opened database, sets choices and the stamp of the last upload, then pushes.
 * Pushes can finish after their promise, so most tests wait for the stamp before they look at the
 * result.
 */
import { unzipSync } from 'fflate';
import { beforeEach, expect, test, vi } from 'vitest';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { thingsActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { sendCalculatedData, sendRawLogRecords, sendRawPuffRecords } from '#app/services/backend/iot';
import { files } from '#platform/files';
import { plainStore } from '#platform/plainStore';
import { sdkControl } from '#platform/sdks';
import { storeControl } from '#platform/storeControl';
import { decryptFromArchive } from './archiveTasks';
import {
  exportDbToIotPlatform,
  pushCalculatedData,
  pushRawData,
  pushRawDataLogs,
  shouldExportDbToIotPlatform,
} from './uploads';
import type { DailyRecord, RawLogRecord, RawPuffRecord } from './usageCollections';
import { CurrentDbHolder, closeUsageData } from './usageDatabase';
import type { UsageDatabase } from './usageDump';
import { market, signInWithDevices } from './usageFixture';

// Vitest lifts this above the imports, so `./uploads` gets the mocks too.
vi.mock('#app/services/backend/iot', () => ({
  sendCalculatedData: vi.fn(),
  sendRawPuffRecords: vi.fn(),
  sendRawLogRecords: vi.fn(),
}));

const HOUR = 3_600_000;
const NOW = Date.parse('2025-05-05T10:30:00Z');
/**
 * Each kind of upload has its own stamp, milliseconds as text. Setting one to 24 hours before
 * `NOW` makes that upload due at once.
 */
const CALCULATED = '@LastPushCalcDataTimestamp';
const RAW = '@LastPushRawDataTimestamp';
const LOGS = '@LastPushRawDataTimestampLogs';

let database: UsageDatabase;
let sentArchive: Record<string, Uint8Array>;

/**
 * Sets the property that `choiceOf` reads, so a test can change its mind halfway.
 */
const choose = (property: string, choice: string) =>
  store.dispatch(thingsActions.setProperty('customer', property, choice));

/**
 * By default a puff for the usage tracker alone. Numbers are text here, as `calculateRawData`
 * stores them, and the duration has two decimals so that rounding on the way out shows.
 */
const rawPuff = (number: number, fields: Partial<RawPuffRecord> = {}): RawPuffRecord => ({
  puffId: String(number),
  deviceId: 'thing-zarq',
  deviceFamilyName: 'ZARQ_3',
  firmwareVersion: '1.2.3',
  timestamp: '1709632800',
  duration: '1.26',
  powerLevel: 45,
  gender: 'Unspecified',
  board: 4,
  UAenabled: 0,
  UTenabled: 1,
  ...fields,
});

beforeEach(async () => {
  // Only `Date` is faked; promises and real timers go on running, which the uploads need in order
  // to finish.
  vi.useFakeTimers({ toFake: ['Date'], now: NOW });
  // The order matters: the database of the last test is closed before storage is emptied, and the
  // user signs in before `getSync` is asked for a database.
  await closeUsageData();
  await storeControl.clearAll();
  await signInWithDevices();
  const opened = await CurrentDbHolder.getSync();
  if (!opened) throw new Error('no database');
  database = opened;
  vi.mocked(sendCalculatedData).mockReset();
  // The archive is unpacked during the call, so the tests do not depend on its file being there
  // later.
  vi.mocked(sendCalculatedData).mockImplementation(async (_, path) => {
    sentArchive = unzipSync(await files.readBytes(path));
    return [{ status: 200, body: '' }, null];
  });
  // The reset also drops answers queued with `mockResolvedValueOnce` that an earlier test did not
  // use up.
  vi.mocked(sendRawPuffRecords).mockReset().mockResolvedValue([{}, null]);
  vi.mocked(sendRawLogRecords).mockReset().mockResolvedValue([{}, null]);
});

/** Waiting moves the clock of the test on. */
const stampReaches = (key: string, time: number) =>
  vi.waitFor(async () => expect(Number(await plainStore.getItem(key))).toBeGreaterThanOrEqual(time));

const rawPuffsLeft = () => database.rawpuffs.all().length;

const insertDay = () =>
  database.daily.put([
    { id: '5|3|24|AA', day: 5, month: 3, year: 24, serial: 'AA', total: 4 } as DailyRecord,
  ]);

test('the archive holds the members of the accepted trackers, encrypted with the PIN', async () => {
  await insertDay();
  expect(await exportDbToIotPlatform(database)).toBe(true);
  expect(vi.mocked(sendCalculatedData).mock.lastCall?.[0]).toBe('tenant-7.zip');
  // Three members belong to the usage tracker and one to the pod tracker. Only a day was inserted,
  // so collections without records get a member as well.
  expect(Object.keys(sentArchive).sort()).toEqual([
    '7_daily.json',
    '7_hourly.json',
    '7_podtracker.json',
    '7_stats.json',
  ]);
  const daily = decryptFromArchive(new TextDecoder().decode(sentArchive['7_daily.json']), '4711');
  expect(JSON.parse(daily)).toMatchObject({ name: 'daily', docs: [{ id: '5|3|24|AA', total: 4 }] });
  expect(await plainStore.getItem(CALCULATED)).toBe(String(NOW));

  // The day is still in the database, but a refusal keeps all three usage members out of the next
  // archive.
  choose('OPT_IN_STATS', 'refused');
  await exportDbToIotPlatform(database);
  expect(Object.keys(sentArchive)).toEqual(['7_podtracker.json']);
});

test('nothing goes out without a choice or without data, and a refusal is told from a success', async () => {
  // Both trackers are accepted at this point; it is the empty database that gives false.
  expect(await exportDbToIotPlatform(database)).toBe(false);
  await insertDay();
  choose('OPT_IN_STATS', 'refused');
  choose('OPT_IN_POD_TRACKER', 'refused');
  expect(await exportDbToIotPlatform(database)).toBe(false);
  expect(await shouldExportDbToIotPlatform()).toBe(false);
  expect(sendCalculatedData).not.toHaveBeenCalled();

  choose('OPT_IN_POD_TRACKER', 'accepted');
  expect(await shouldExportDbToIotPlatform()).toBe(true);
  // A refusal by the backend comes as a status and gives false, whereas an error in the second
  // place of the pair makes the export reject with that same error.
  vi.mocked(sendCalculatedData).mockResolvedValueOnce([{ status: 401 }, null] as never);
  expect(await exportDbToIotPlatform(database)).toBe(false);
  const offline = new Error('offline');
  vi.mocked(sendCalculatedData).mockResolvedValueOnce([null, offline]);
  await expect(exportDbToIotPlatform(database)).rejects.toBe(offline);
});

test('the data of one user does not go out under the name of another', async () => {
  await insertDay();
  // `database` still belongs to the first user, while the session is now that of user 8.
  await signInWithDevices('8');
  await expect(exportDbToIotPlatform(database)).rejects.toThrow();
  expect(sendCalculatedData).not.toHaveBeenCalled();
});

test('the archive goes out a day after the first question, and again when it failed', async () => {
  await insertDay();
  // A stamp from when the phone's clock was ahead counts as none.
  await plainStore.setItem(CALCULATED, String(NOW + 1000 * HOUR));
  // This first push sends nothing and replaces the stamp with `NOW`, from which the 24 hours run;
  // one millisecond less is still too early.
  await pushCalculatedData();
  vi.setSystemTime(NOW + 24 * HOUR - 1);
  await pushCalculatedData();
  expect(sendCalculatedData).not.toHaveBeenCalled();

  vi.setSystemTime(NOW + 24 * HOUR);
  vi.mocked(sendCalculatedData).mockResolvedValueOnce([null, new Error('offline')]);
  await pushCalculatedData();
  // The failed upload leaves the old stamp, so the next push is due without another day of
  // waiting.
  expect(await plainStore.getItem(CALCULATED)).toBe(String(NOW));
  await Promise.all([pushCalculatedData(), pushCalculatedData()]);
  // One call is the failed one, so the two simultaneous pushes made only one between them.
  expect(sendCalculatedData).toHaveBeenCalledTimes(2);
  await stampReaches(CALCULATED, NOW + 24 * HOUR);
});

test('raw puffs go out in batches; what has arrived leaves the phone, what has not stays', async () => {
  await plainStore.setItem(RAW, String(NOW - 24 * HOUR));
  const puffs = Array.from({ length: 600 }, (_, index) => rawPuff(100_000 + index));
  await database.rawpuffs.put(puffs);
  // The third batch gets the default success from `beforeEach`: a failure in the middle does not
  // stop the batches after it.
  vi.mocked(sendRawPuffRecords)
    .mockResolvedValueOnce([{}, null])
    .mockResolvedValueOnce([null, new Error('offline')]);
  await Promise.all([pushRawData(), pushRawData()]);
  await stampReaches(RAW, NOW);
  expect(vi.mocked(sendRawPuffRecords).mock.calls.map(([list]) => list.length)).toEqual([250, 250, 100]);
  // 600 puffs less the 250 and 100 that arrived leaves the 250 of the failed batch. The stamp
  // moves on all the same.
  expect(await rawPuffsLeft()).toBe(250);
  // Text has become numbers, and 1.26 is rounded to 1.3. `toEqual` would fail on further defined
  // fields, so the two flags are shown not to be sent.
  expect(vi.mocked(sendRawPuffRecords).mock.calls[0]?.[0][0]).toEqual({
    userID: 'tenant-7',
    deviceID: 'thing-zarq',
    deviceFamilyName: 'ZARQ_3',
    firmwareVersion: '1.2.3',
    puffID: 100_000,
    timestamp: 1709632800,
    duration: 1.3,
    powerLevel: 45,
    gender: 'Unspecified',
    boardClassification: 4,
  });
});

test('raw puffs that an opt-out removes during the upload do not go out', async () => {
  await plainStore.setItem(RAW, String(NOW - 24 * HOUR));
  await database.rawpuffs.put(Array.from({ length: 600 }, (_, index) => rawPuff(index)));
  // The table is emptied while the first 250 are under way. The other 350 must be looked up again
  // before sending, or a second call would follow.
  vi.mocked(sendRawPuffRecords).mockImplementationOnce(async () => {
    await database.rawpuffs.clear();
    return [{}, null];
  });
  await pushRawData();
  await stampReaches(RAW, NOW);
  expect(sendRawPuffRecords).toHaveBeenCalledOnce();
});

// A puff without flags depends on the present choice, while one with a flag of 1 and both flags
// set goes out either way. `neither` and `half` are not sent, yet nothing is left: once a batch
// has arrived, its unsent puffs are removed with it.
test.each([
  { choice: 'accepted', sent: ['none', 'tracker', 'alerts'], left: 0 },
  { choice: 'refused', sent: ['tracker', 'alerts'], left: 0 },
])('with the tracker $choice, $sent go out', async ({ choice, sent, left }) => {
  await plainStore.setItem(RAW, String(NOW - 24 * HOUR));
  choose('OPT_IN_STATS', choice);
  await database.rawpuffs.put([
    rawPuff(1, { deviceId: 'none', UAenabled: undefined, UTenabled: undefined }),
    rawPuff(2, { deviceId: 'tracker' }),
    rawPuff(3, { deviceId: 'alerts', UAenabled: 1, UTenabled: 0 }),
    rawPuff(4, { deviceId: 'neither', UAenabled: 0, UTenabled: 0 }),
    rawPuff(5, { deviceId: 'half', UAenabled: 1, UTenabled: undefined }),
  ]);
  await pushRawData();
  await stampReaches(RAW, NOW);
  const list = vi.mocked(sendRawPuffRecords).mock.lastCall?.[0] as { deviceID: string }[];
  expect(list.map(({ deviceID }) => deviceID)).toEqual(sent);
  expect(await rawPuffsLeft()).toBe(left);
});

test('a batch of which nothing may be sent stays', async () => {
  await plainStore.setItem(RAW, String(NOW - 24 * HOUR));
  choose('OPT_IN_STATS', 'refused');
  // Unlike the mixed batch above, this one leads to no call at all, so there is no arrival after
  // which it could be removed.
  await database.rawpuffs.put([rawPuff(1, { UAenabled: undefined, UTenabled: undefined })]);
  await pushRawData();
  await stampReaches(RAW, NOW);
  expect(sendRawPuffRecords).not.toHaveBeenCalled();
  expect(await rawPuffsLeft()).toBe(1);
});

test('device logs need the consent, which Canada does not ask for here', async () => {
  await plainStore.setItem(LOGS, String(NOW - 24 * HOUR));
  await database.rawlogs.put([
    {
      logId: 'a',
      eventType: '3',
      eventCode: '13',
      eventTimestamp: '5',
      eventCount: '1',
    } as RawLogRecord,
  ]);
  // Without the consent, the push under the fixture's market is expected to send nothing; the log
  // is left for the run under `CA`.
  sdkControl.setConsent('C0002', 0);
  await pushRawDataLogs();
  // A second run would join the first one, so it is over when this one has sent something.
  await vi.waitFor(async () => {
    // Set again on each attempt together with a new push, since an attempt that joined the first
    // run would send nothing itself.
    CurrentTenantHolder.set({ ...market, country_iso: 'CA' });
    await pushRawDataLogs();
    expect(sendRawLogRecords).toHaveBeenCalledTimes(1);
  });
  await stampReaches(LOGS, NOW);
  // Type and code go out as numbers, while the timestamp and the count stay text.
  expect(vi.mocked(sendRawLogRecords).mock.lastCall?.[0]).toEqual([
    expect.objectContaining({ eventType: 3, eventCode: 13, eventTimestamp: '5', eventCount: '1' }),
  ]);
  expect(await database.rawlogs.all().length).toBe(0);
});
