/*
 * Takes the usage database through restarts, changes of user, damaged files, full storage and
 * clearing, and checks what survives. Most tests run the same way: `open` signs a user in and gets
 * the database, `save` writes it and waits, closing drops it, and another `open` shows what the
 * files give back. In between, a test may damage a file or make a file operation fail. Storage
 * outlives a single test, so it is emptied before each one.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { resetUser, setUser } from '#app/foundation/userSession';
import { directories, files } from '#platform/files';
import { sdkRecords } from '#platform/sdks';
import { storeControl } from '#platform/storeControl';
import { decryptFromArchive } from './archiveTasks';
import { clearCalculatedData } from './uploads';
import type { DailyRecord } from './usageCollections';
import { CurrentDbHolder, clearDbCollectionData, closeUsageData } from './usageDatabase';
import { saveAnew, saveDatabase, savedDatabase, type UsageDatabase } from './usageDump';
import { dbBaseFileName, dbBaseFileNameVersion13, journalName } from './usageFile';
import { closeThePage } from './usageFixture';

const dump = (userId: string) => dbBaseFileName + userId;

/**
 * Month, year and address are fixed, so the number alone decides the id: `day(5)` is
 * `5|3|24|AA:BB`, and `day(5, 9)` replaces it instead of standing beside it.
 */
const day = (number: number, total = 5): DailyRecord => ({
  id: `${number}|3|24|AA:BB`,
  day: number,
  dayOfWeek: 1,
  month: 3,
  year: 24,
  serial: 'AA:BB',
  low: total,
  med: 0,
  high: 0,
  total,
  sessions: 1,
  lastUpdate: 1,
  lastPuffTimestamp: 1,
});

/**
 * The user has to be set first, since the database is that of whoever is signed in. The PIN and
 * the tenant id matter only for clearing, which refuses to start without them.
 */
async function open(userId = '7'): Promise<UsageDatabase> {
  await setUser({ user: { id: userId }, plainPin: '4711', tenantUserId: `tenant-${userId}` });
  const database = await CurrentDbHolder.getSync();
  if (!database) throw new Error('no database');
  return database;
}

/**
 * The answer of `savedDatabase` is dropped here, so a save that fails does not end the test. Where
 * failure is the point, the test asks again itself.
 */
async function save(database: UsageDatabase) {
  await saveDatabase(database);
  await savedDatabase(database);
}

/**
 * The comparison is needed because a plain sort goes by text and would put 31 before 5.
 */
const storedDays = async (database: UsageDatabase) =>
  database.daily
    .all()
    .map(({ day: number }) => number)
    .sort((one, other) => one - other);

beforeEach(async () => {
  // The real file functions come back first, so that a failure staged by the former test cannot
  // disturb the closing and clearing.
  vi.restoreAllMocks();
  await closeUsageData();
  await storeControl.clearAll();
  sdkRecords.clear();
});

test('what was saved is there after a restart, under the keys of the stored format', async () => {
  const database = await open();
  await database.daily.put([day(5), day(31)]);
  await save(database);
  const saved = JSON.parse(await files.readText(dump('7')));
  expect(saved.name).toBe(dump('7'));
  // All seven collections are in the file, although only `daily` has a record.
  expect(saved.collections.map(({ name }: { name: string }) => name).sort()).toEqual([
    'daily',
    'hourly',
    'podstracker',
    'rawlogs',
    'rawpuffs',
    'stats',
    'usagealerts',
  ]);

  await closeUsageData();
  const again = await open();
  // Another object, so the days below were read from the file and not kept in memory.
  expect(again).not.toBe(database);
  expect(await storedDays(again)).toEqual([5, 31]);
  expect((await again.daily.get('5|3|24|AA:BB'))?.total).toBe(5);
});

test('a long list hardly repeats what its documents share, and comes back whole', async () => {
  // The device changes at 900 and the pod ends at 600, so values are shared over long stretches
  // but not by the whole list.
  const puffs = Array.from({ length: 1200 }, (_, index) => ({
    puffId: `${index}|AABB|s6m8ab`,
    deviceId: index < 900 ? 'thing-1' : 'thing-2',
    deviceFamilyName: 'ZARQ_3',
    firmwareVersion: '1.2.3',
    timestamp: String(1_700_000_000 + index),
    duration: '1.5',
    powerLevel: 45,
    gender: 'Unspecified',
    board: 4,
    // A pod that is taken out half way.
    ...(index < 600 && { uid: 'pod', nicotine: 10 }),
  }));
  const database = await open();
  await database.rawpuffs.put(puffs);
  await save(database);
  const text = await files.readText(dump('7'));
  // Written out in full, the name would occur 1200 times.
  expect(text.match(/ZARQ_3/g)?.length).toBeLessThan(10);

  await closeUsageData();
  const again = await (await open()).rawpuffs.all();
  // The order after loading is not part of the promise. Timestamps rise with the index, so sorting
  // by them restores the original list.
  const byTime = again.sort((one, other) => Number(one.timestamp) - Number(other.timestamp));
  expect(byTime).toEqual(puffs);
});

test('a database belongs to the user it was opened for', async () => {
  const first = await open('7');
  await first.daily.put([day(1)]);
  // Not awaited, so that the user changes while this save may still be under way.
  void saveDatabase(first);
  const second = await open('8');
  await second.daily.put([day(2)]);
  // A screen may still hold the first one.
  await saveDatabase(first);
  await save(second);
  expect(await storedDays(await open('7'))).toEqual([1]);
  expect(await storedDays(await open('8'))).toEqual([2]);

  await resetUser();
  expect(await CurrentDbHolder.get()).toBeNull();
  expect(await CurrentDbHolder.getSync()).toBeNull();
});

test('callers that come together get the same database', async () => {
  // Without PIN and tenant id: opening needs only the user.
  await setUser({ user: { id: '7' } });
  const [one, other, third] = await Promise.all([
    CurrentDbHolder.get(),
    CurrentDbHolder.getSync(),
    CurrentDbHolder.get(),
  ]);
  expect(one).toBeTruthy();
  expect(other).toBe(one);
  expect(third).toBe(one);
});

/**
 * Unknown schema hashes, an extra `_rev` and only two of the collections: none of this may keep
 * the records from loading.
 */
const oldDump = (days: DailyRecord[]) =>
  JSON.stringify({
    name: 'old',
    instanceToken: 'x',
    collections: [
      { name: 'daily', schemaHash: 'of version 9', docs: days.map((record) => ({ ...record, _rev: '1-a' })) },
      { name: 'stats', schemaHash: 'of version 3', docs: [{ serial: 'AA:BB', dailyAvg: 4 }] },
    ],
  });

test('the oldest file moves into the present one and goes', async () => {
  await files.writeText(`${dbBaseFileNameVersion13}7`, oldDump([day(1), day(2)]));
  const database = await open();
  expect(await storedDays(database)).toEqual([1, 2]);
  expect((await database.stats.get('AA:BB'))?.dailyAvg).toBe(4);
  expect(await files.exists(`${dbBaseFileNameVersion13}7`)).toBe(false);
  // The old file is gone by now, so this second opening proves that the days had reached the
  // present one.
  await closeUsageData();
  expect(await storedDays(await open())).toEqual([1, 2]);
});

test('a page closed during the move of the oldest file loses nothing newer', async () => {
  await files.writeText(`${dbBaseFileNameVersion13}7`, oldDump([day(1), day(2)]));
  // Both files exist, as after a move that was cut short. Day 2 is in both, with total 5 in the
  // old file and 9 in the present one, and the 9 has to win.
  await files.writeText(dump('7'), oldDump([day(2, 9), day(3)]));
  const database = await open();
  expect(await storedDays(database)).toEqual([1, 2, 3]);
  expect((await database.daily.get('2|3|24|AA:BB'))?.total).toBe(9);
});

test('a truncated file is set aside and reported', async () => {
  // Without its last 30 characters the text is no longer valid JSON.
  const truncated = oldDump([day(1)]).slice(0, -30);
  await files.writeText(dump('7'), truncated);
  const database = await open();
  expect(await storedDays(database)).toEqual([]);
  await database.daily.put([day(4)]);
  await save(database);
  const names = await files.list(directories.temporary);
  // The file set aside lies in the same folder as the new dump, which is therefore left out by its
  // path.
  const aside = names.filter(
    (name) => name.includes('dozizupuffrecords') && `${directories.temporary}/${name}` !== dump('7'),
  );
  expect(await Promise.all(aside.map((name) => files.readText(`${directories.temporary}/${name}`)))).toEqual([
    truncated,
  ]);
  expect(sdkRecords.entries('monitoring').map(({ call }) => call)).toEqual(['noticeError']);
});

test('what was written after a damaged file stays, also when storage is full at the next start', async () => {
  const database = await open();
  await database.daily.put([day(1)]);
  await save(database);
  await database.daily.put([day(2)]);
  await save(database);
  await closeUsageData();
  // Day 1 was in the dump and is lost with it. Day 2 was saved later, beside the dump, and has to
  // survive.
  await files.writeText(dump('7'), '{"collections":');
  const write = vi.spyOn(files, 'writeText').mockRejectedValue(new Error('full'));
  expect(await storedDays(await open())).toEqual([2]);
  await closeUsageData();
  write.mockRestore();
  // Still there after a start that could write nothing, so that start did not give up the only
  // copy.
  expect(await storedDays(await open())).toEqual([2]);
});

test('while the files cannot be read there is no database that could replace them', async () => {
  const database = await open();
  await database.daily.put([day(1)]);
  await save(database);
  await closeUsageData();
  // Unlike a damaged file, one that cannot be read just now may be whole. An empty database in its
  // place could be saved over it, so the answer has to be null.
  const read = vi.spyOn(files, 'readText').mockRejectedValue(new Error('busy'));
  expect(await CurrentDbHolder.getSync()).toBeNull();
  read.mockRestore();
  expect(await storedDays(await open())).toEqual([1]);
});

test('saves that overlap end with the latest state', async () => {
  const database = await open();
  for (let number = 1; number <= 20; number += 1) {
    await database.daily.put([day(number)]);
    // Twenty saves begin without waiting for one another; the single wait after the loop has to
    // cover the last state.
    void saveDatabase(database);
  }
  await savedDatabase(database);
  await closeThePage();
  expect(await storedDays(await open())).toHaveLength(20);
});

test('a save costs what is new, however much there is', async () => {
  const database = await open();
  await database.daily.put(
    Array.from({ length: 700 }, (_, index) => ({ ...day(index), id: `${index}|3|24|AA:BB` })),
  );
  await save(database);
  // Watched only from here on, so that the first save of all 700 records does not count.
  const write = vi.spyOn(files, 'writeText');
  const append = vi.spyOn(files, 'appendText');
  for (const number of [1, 2, 3]) {
    await database.daily.put([{ ...day(number), total: 9 }]);
    await save(database);
  }
  const written = [...write.mock.calls, ...append.mock.calls].map(([, text]) => String(text).length);
  // One write for each of the three saves, each under 500 characters, where the whole list would
  // take far more.
  expect(written).toHaveLength(3);
  expect(Math.max(...written)).toBeLessThan(500);
});

test('where the whole no longer fits, what is new is still written, unless something was deleted', async () => {
  const database = await open();
  await database.daily.put([day(1)]);
  await save(database);
  const { writeText } = files;
  const write = vi.spyOn(files, 'writeText').mockImplementation(async (path, text) => {
    // Only content that is not a plain string is refused; short texts still get through, as when
    // little space is left.
    if (typeof text !== 'string') throw new Error('full');
    return writeText(path, text);
  });
  // Index 1 has the same id as the day saved above, hence 6000 records later and not 6001.
  const many = Array.from({ length: 6000 }, (_, index) => ({ ...day(index), id: `${index}|3|24|AA:BB` }));
  await database.daily.put(many);
  await save(database);
  await database.daily.put([day(1, 6)]);
  await save(database);
  await closeThePage();
  const again = await open();
  expect(again.daily.all()).toHaveLength(6000);
  expect(again.daily.get('1|3|24|AA:BB')?.total).toBe(6);

  await clearDbCollectionData('daily');
  await again.daily.put([day(2)]);
  await save(again);
  // After a clearing, writing only what is new would not be enough: the deleted days would return
  // at the next start. So the save has to report failure until the whole can be written.
  expect(await savedDatabase(again)).toBe(false);
  write.mockRestore();
  await save(again);
  await closeThePage();
  expect(await storedDays(await open())).toEqual([2]);
});

test('a dump that took its place without a word takes nothing with it', async () => {
  const database = await open();
  await database.daily.put([day(1)]);
  await save(database);
  const { move } = files;
  // The move does happen, and only its answer is lost: the new dump is in place while the caller
  // sees an error.
  vi.spyOn(files, 'move').mockImplementationOnce(async (from, to) => {
    await move(from, to);
    throw new Error('no answer');
  });
  await database.daily.put(
    Array.from({ length: 6000 }, (_, index) => ({ ...day(index), id: `${index}|3|24|AA:BB` })),
  );
  await save(database);
  // Saved after that doubtful move. The total of 6 must be found at the restart, whichever dump
  // the code believes to be in place.
  await database.daily.put([day(1, 6)]);
  await save(database);
  await closeThePage();
  expect((await open()).daily.get('1|3|24|AA:BB')?.total).toBe(6);
});

test('a journal counts for its own dump only, and a line that was cut off for nothing', async () => {
  const database = await open();
  await database.daily.put([day(1), day(2)]);
  await save(database);
  await database.daily.put([day(1, 6)]);
  await save(database);
  const journal = await files.readText(journalName(dump('7')));
  // A line broken off in the middle of an id, as when the app stops while writing. The complete
  // line before it still counts, hence the 6.
  await files.appendText(journalName(dump('7')), '\n{"docs":{"daily":[{"id":"1|3|2');
  await closeThePage();
  const again = await open();
  expect((await again.daily.get('1|3|24|AA:BB'))?.total).toBe(6);
  await again.daily.put([day(1, 7)]);
  await saveAnew(again);
  // This journal belongs to the former dump and still says 6. The new dump says 7, and a journal
  // that is not its own must not change that.
  await files.writeText(journalName(dump('7')), journal);
  await closeThePage();
  expect((await (await open()).daily.get('1|3|24|AA:BB'))?.total).toBe(7);
});

test('whoever follows a collection hears of its clearing, and goes on', async () => {
  const database = await open();
  const seen: number[] = [];
  const unsubscribe = database.daily.subscribe(() => seen.push(database.daily.all().length));
  await database.daily.put([day(1), day(2)]);
  await clearDbCollectionData('daily');
  await database.daily.put([day(1)]);
  // One call for each change, not for each record: two days put together give a single 2. The last
  // 1 shows that the subscription outlives the clearing.
  expect(seen).toEqual([2, 0, 1]);
  unsubscribe();
});

// Vitest moves this call above the imports, so `uploads` gets the mock as well, although it is
// imported at the top.
vi.mock('#app/services/backend/iot', () => ({ resetCalculatedData: vi.fn() }));

test('clearing everything needs the backend, and leaves no file behind', async () => {
  const { resetCalculatedData } = vi.mocked(await import('#app/services/backend/iot'));
  const database = await open();
  await database.daily.put([day(1)]);
  await save(database);
  const offline = new Error('offline');
  // The backend functions answer with a pair of value and error. Here the error is passed on as it
  // is; below, a status of 500 comes without one and is turned into an error that names it.
  resetCalculatedData.mockResolvedValueOnce([null, offline]);
  await expect(clearCalculatedData(database)).rejects.toBe(offline);
  resetCalculatedData.mockResolvedValueOnce([{ status: 500 }, null] as never);
  await expect(clearCalculatedData(database)).rejects.toThrow('500');
  // Neither failure may have touched the phone, because the backend's archive has to go first.
  expect(await storedDays(await open())).toEqual([1]);

  const seen: number[] = [];
  const unsubscribe = database.daily.subscribe(() => seen.push(database.daily.all().length));
  // 404 means that there is no archive any more, which counts as success.
  resetCalculatedData.mockResolvedValueOnce([{ status: 404 }, null] as never);
  // A save that is under way when the clearing starts must not leave a file behind either.
  void saveDatabase(database);
  await clearCalculatedData(database);
  expect(resetCalculatedData).toHaveBeenLastCalledWith('tenant-7.zip');
  expect(await files.list(directories.temporary).catch(() => [])).toEqual([]);
  // A screen that is open goes on following.
  await (await open()).daily.put([day(2)]);
  // The 0 is the clearing and the 1 the day put afterwards, both heard through a subscription made
  // before.
  expect(seen).toEqual([0, 1]);
  unsubscribe();
});

test('a text of the archive opens with its PIN only', () => {
  // Made by: printf 'seven pods' | openssl enc -aes-256-cbc -md md5 -a -A -pass pass:4711
  const text = 'U2FsdGVkX1+kKZczTFmAqcnhAjhQqTeB7OUne7nB7GI=';
  expect(decryptFromArchive(text, '4711')).toBe('seven pods');
  // A wrong PIN has to throw and not return garbage. The text is fixed, so the outcome is the same
  // on each run.
  expect(() => decryptFromArchive(text, '4712')).toThrow();
});
