/*
 * Checks that the history on the phone and the archive in the backend become one without losing a
 * puff or counting it twice. The backend is a map of archives by name, which uploads fill and
 * downloads read; a flag makes its downloads fail. A typical test delivers puffs, uploads them,
 * empties the phone or closes the page, marks the history as missing and then compares the totals
 * of the days. The map, the flag, the mocks and the faked clock are shared by all tests, so each
 * test begins by resetting the first three, and whoever moves the clock has to set it back.
 */
import { execFileSync } from 'node:child_process';
import { strToU8, unzipSync, zipSync } from 'fflate';
import { beforeEach, expect, test, vi } from 'vitest';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { missingHistory, setLastPushCalcDataTimestamp } from '#app/foundation/markers';
import { thingsActions } from '#app/foundation/store/actions';
import { SUCCESS, thingsConstants } from '#app/foundation/store/actionTypes';
import { store } from '#app/foundation/store/store';
import { deriveTenantUserId } from '#app/foundation/tenantUserId';
import { setUser } from '#app/foundation/userSession';
import { formerVaults } from '#app/foundation/vaultRecord';
import { getCalculatedData, resetCalculatedData, sendCalculatedData } from '#app/services/backend/iot';
import { readStore, requestResult } from '#platform/database';
import { files } from '#platform/files';
import { storeControl } from '#platform/storeControl';
import { encryptForArchive } from './archiveTasks';
import { removeTrackerData } from './leaveTracker';
import { onLivePuffData } from './livePuffData';
import type { PuffRecord } from './puffRecord';
import { exportDbToIotPlatform, pushCalculatedData } from './uploads';
import type { DailyRecord } from './usageCollections';
import { CurrentDbHolder, closeUsageData, removeUsageData } from './usageDatabase';
import { saveAnew, type UsageDatabase } from './usageDump';
import { closeThePage, market, PELORA, podPuff, puff, signInWithDevices, ZARQ } from './usageFixture';
import { completeHistory } from './usageHistory';

// Vitest lifts this above the imports, so the modules imported there already get these functions.
// The raw puffs always meet an error here, while the other three get their behaviour before each
// test.
vi.mock('#app/services/backend/iot', () => ({
  getCalculatedData: vi.fn(),
  resetCalculatedData: vi.fn(),
  sendCalculatedData: vi.fn(),
  sendRawPuffRecords: vi.fn(async () => [null, new Error('offline')]),
}));

// Only Date is faked. The real setTimeout has to stay, since turn() waits with it for other work
// to go on.
vi.useFakeTimers({ toFake: ['Date'], now: new Date('2025-05-05T10:30:00Z') });

/** What the backend has, by name. */
const archives = new Map<string, Uint8Array>();
let isBackendDown = false;

beforeEach(async () => {
  // Closed before the storage is cleared: a database still held for user 7 would otherwise be
  // handed to the next test with its old records, and could write them into the cleared storage.
  await closeUsageData();
  await storeControl.clearAll();
  await signInWithDevices();
  archives.clear();
  isBackendDown = false;
  // The reset also drops one-time answers that an earlier test did not use up, and the calls
  // counted so far, which toHaveBeenCalled looks at.
  vi.mocked(getCalculatedData)
    .mockReset()
    .mockImplementation(async (name, file) => {
      const archive = archives.get(name);
      if (isBackendDown) return [{ status: 503 }, null];
      // The archive itself goes into the file that the caller has named; the answer carries
      // nothing but the status.
      if (archive) await files.writeBytes(file, archive);
      return [{ status: archive ? 200 : 404 }, null];
    });
  vi.mocked(sendCalculatedData).mockImplementation(async (name, file) => {
    // The bytes are read during the upload, so the map keeps the archive even when its file on the
    // phone is deleted afterwards.
    archives.set(name, await files.readBytes(file));
    return [{ status: 200, body: '' }, null];
  });
  vi.mocked(resetCalculatedData).mockImplementation(async (name) => {
    // Deleting from the map tells whether there was an archive: 200 if so, 404 if not.
    return [{ status: archives.delete(name) ? 200 : 404 } as never, null];
  });
});

async function openDatabase(): Promise<UsageDatabase> {
  const database = await CurrentDbHolder.getSync();
  if (!database) throw new Error('no database');
  return database;
}

/**
 * The address of the first puff stands for the whole delivery, so one call should hold the puffs
 * of one device only.
 */
const deliver = (data: PuffRecord[], isHistory = false) =>
  onLivePuffData({ deviceAddress: data[0]?.deviceAddress ?? ZARQ, data, isHistory });

const dayTotals = async () =>
  Object.fromEntries((await openDatabase()).daily.all().map(({ id, total }) => [id, total]));

/**
 * The id of a day: day, month and two-digit year without leading zeros, then the device address.
 */
const today = `5|5|25|${ZARQ}`;
/**
 * The count is also the minute after 06:00 UTC: morning(11) was taken at 06:11, morning(1000) at
 * 22:40. Up to 1079 it stays the same day in UTC.
 */
const morning = (count: number) => puff(count, Date.parse('2025-05-05T06:00:00Z') + count * 60_000);
/**
 * Both ends are included: puffsFrom(1, 10) gives ten puffs.
 */
const puffsFrom = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, index) => morning(first + index));

const turn = () => new Promise((resolve) => setTimeout(resolve));

const choose = (property: string, choice: string) =>
  store.dispatch(thingsActions.setProperty('customer', property, choice));

/** What a login with the PIN tells. */
const expectArchive = () => missingHistory.set('7');

test('what is delivered before the archive is in waits for it, and comes on top', async () => {
  await deliver(puffsFrom(1, 10));
  expect(await exportDbToIotPlatform(await openDatabase())).toBe(true);
  const [archive] = archives.values();
  await removeUsageData();

  await expectArchive();
  isBackendDown = true;
  await deliver([morning(11)]);
  // Puff 11 has been delivered but is not counted yet, because the ten before it are still only in
  // the archive.
  expect(await dayTotals()).toEqual({});
  // An upload at this point would replace ten puffs with an archive that lacks them, so it has to
  // be refused.
  expect(await exportDbToIotPlatform(await openDatabase())).toBe(false);
  // Memory is lost here, so puff 11 can be in the total at the end only if it was waiting in a
  // file.
  await closeThePage();
  await deliver([morning(12)]);
  expect([...archives.values()]).toEqual([archive]);

  isBackendDown = false;
  expect(await completeHistory()).toBe(true);
  // Ten from the archive, and puffs 11 and 12 that were waiting.
  expect(await dayTotals()).toEqual({ [today]: 12 });
  await deliver([morning(13)]);
  expect(await dayTotals()).toEqual({ [today]: 13 });
});

test('a phone with a part of the history gets what another one has counted since', async () => {
  await deliver(puffsFrom(1, 10));
  await closeThePage();
  // A day that the app has counted itself serves as the pattern, so that the made-up records have
  // all the fields of real ones.
  const { id: _, ...day } = { ...(await (await openDatabase()).daily.all()[0]) };
  const docs = [
    { ...day, total: 25, low: 25, med: 0 },
    { ...day, day: 4, total: 3 },
  ].map((record) => ({
    ...record,
    id: `${record.day}|5|25|${ZARQ}`,
  }));
  const text = encryptForArchive(JSON.stringify({ name: 'daily', docs }), '4711');
  archives.set('tenant-7.zip', zipSync({ '7_daily.json': strToU8(text) }));
  await expectArchive();
  expect(await completeHistory()).toBe(true);
  // Today is 10 on the phone and 25 in the archive. The result is 25 and not 35, since the
  // archive's day already contains the phone's; the day before was only in the archive.
  expect(await dayTotals()).toEqual({ [today]: 25, [`4|5|25|${ZARQ}`]: 3 });
});

test.each(['the same phone', 'a new phone'])(
  'after a reset of the PIN the history is on %s, and goes out under the new one',
  async (phone) => {
    const [before, after] = ['4711', '0815'].map((pin) => deriveTenantUserId('7', pin));
    await setUser({ tenantUserId: before, plainPin: '4711' });
    await deliver(puffsFrom(1, 10));
    await exportDbToIotPlatform(await openDatabase());
    if (phone === 'a new phone') await removeUsageData();

    // Maps the user to the id from before the reset, under which the archive still lies in the
    // backend.
    await formerVaults.set({ 7: before ?? '' });
    await setLastPushCalcDataTimestamp('1');
    await expectArchive();
    await setUser({ tenantUserId: after, plainPin: '0815' });
    await deliver([morning(11)]);
    expect(await completeHistory()).toBe(true);
    // The same in both cases: the ten come from the phone itself or from the archive under the
    // former name, and puff 11 is added.
    expect(await dayTotals()).toEqual({ [today]: 11 });
    await pushCalculatedData();
    // The archive under the former name has to be gone as well, not just joined by a new one.
    expect([...archives.keys()]).toEqual([`${after}.zip`]);
    expect((await formerVaults.get())[0]).toEqual({ 7: null });
  },
);

test('an upload answered after a reset of the PIN leaves no archive behind', async () => {
  await deliver(puffsFrom(1, 3));
  // The archive is stored under the old name first. The PIN changes only then, while the caller is
  // still waiting for the answer to that upload.
  vi.mocked(sendCalculatedData).mockImplementationOnce(async (name, file) => {
    archives.set(name, await files.readBytes(file));
    await formerVaults.set({ 7: 'tenant-7' });
    await setUser({ tenantUserId: 'tenant-new', plainPin: '0815' });
    return [{ status: 200, body: '' }, null];
  });
  await exportDbToIotPlatform(await openDatabase());
  await exportDbToIotPlatform(await openDatabase());
  expect([...archives.keys()]).toEqual(['tenant-new.zip']);
});

test('nothing waits for a tracker that the user has refused, and what it had counted goes', async () => {
  await deliver(puffsFrom(1, 3));
  for (const property of ['OPT_IN_STATS', 'OPT_IN_POD_TRACKER']) choose(property, 'refused');
  await expectArchive();
  isBackendDown = true;
  // True although the backend answers 503: with both trackers refused there is no history to wait
  // for.
  expect(await completeHistory()).toBe(true);
  expect(await dayTotals()).toEqual({});
});

test('a tracker that the market does not offer at a login is still in the next archive', async () => {
  await deliver([podPuff(1, '2025-05-05T08:00:00Z', 'pod')]);
  await exportDbToIotPlatform(await openDatabase());
  await removeUsageData();

  // This phone has no use for pods, yet its upload replaces the only archive. If it left the pods
  // out, they would be lost once the phone is emptied below.
  CurrentTenantHolder.set({ ...market, supported_services: ['USAGE_TRACKER'] });
  await expectArchive();
  expect(await completeHistory()).toBe(true);
  expect(await exportDbToIotPlatform(await openDatabase())).toBe(true);
  await removeUsageData();
  CurrentTenantHolder.set(market);
  await expectArchive();
  expect(await completeHistory()).toBe(true);
  expect((await openDatabase()).podstracker.all()).toHaveLength(1);
});

test('an archive on its way does not bring back what an opt-out deletes meanwhile', async () => {
  await deliver(puffsFrom(1, 3));
  await deliver([podPuff(1, '2025-05-05T08:00:00Z', 'pod')]);
  await exportDbToIotPlatform(await openDatabase());
  await removeUsageData();
  await expectArchive();
  // The same table that the opt-out will clear, fetched early so that its clearings can be counted
  // from within the answer.
  const { daily } = await openDatabase();
  // Taken before the one-time answer is set up, which hands over to it at the end.
  const usual = vi.mocked(getCalculatedData).getMockImplementation();
  let leaving = Promise.resolve();
  vi.mocked(getCalculatedData).mockImplementationOnce(async (name, file) => {
    choose('OPT_IN_STATS', 'refused');
    // Not awaited here but after the history is complete; the answer goes on as soon as the days
    // have been cleared.
    leaving = removeTrackerData('usage');
    await vi.waitFor(() => expect(daily.clearings()).toBe(1));
    // Accepted again before the archive arrives. The choice alone therefore no longer shows that
    // there was an opt-out in between; the days must stay away all the same.
    choose('OPT_IN_STATS', 'accepted');
    return usual?.(name, file) as ReturnType<typeof getCalculatedData>;
  });
  expect(await completeHistory()).toBe(true);
  await leaving;
  // In an array the id is taken as one key and not read as a path. The pods below were not part of
  // this opt-out and do come back.
  expect(await dayTotals()).not.toHaveProperty([today]);
  expect((await openDatabase()).podstracker.all()).toHaveLength(1);
});

test('an archive is not replaced when the file on the phone is gone', async () => {
  await deliver(puffsFrom(1, 3));
  await exportDbToIotPlatform(await openDatabase());
  const [archive] = archives.values();
  // The file goes while the database stays open, so the puffs are still in memory. The upload has
  // to fail rather than replace the good archive.
  await files.remove((await openDatabase()).name);
  await expect(exportDbToIotPlatform(await openDatabase())).rejects.toThrow();
  expect([...archives.values()]).toEqual([archive]);
});

/**
 * Works in both directions, with -d or -e in the arguments. The password is the PIN of the
 * signed-in user, and the text is Base64 on a single line. The buffer is raised to 64 MiB because
 * Node's default of 1 MiB would end the call on a longer output.
 */
const openssl = (args: string[], input: string) =>
  execFileSync('openssl', ['enc', '-aes-256-cbc', '-md', 'md5', '-a', '-A', '-pass', 'pass:4711', ...args], {
    input,
    maxBuffer: 2 ** 26,
    stdio: ['pipe', 'pipe', 'ignore'],
  }).toString();

/**
 * Starting a program that is not installed throws, and the test is then skipped instead of
 * failing.
 */
function hasOpenssl(): boolean {
  try {
    execFileSync('openssl', ['version']);
    return true;
  } catch {
    return false;
  }
}

const day = (number: number, total: number) => ({
  id: `${number}|3|24|AA:BB`,
  day: number,
  month: 3,
  year: 24,
  serial: 'AA:BB',
  total,
});

test.runIf(hasOpenssl())('archives open with openssl, and what it encrypts comes in', async () => {
  const { daily } = await openDatabase();
  // The day numbers run to 399 and are no real dates; all that matters is that the ids differ.
  const days = Array.from({ length: 400 }, (_, index) => day(index, 5));
  await daily.put(days as DailyRecord[]);
  await exportDbToIotPlatform(await openDatabase());
  const members = unzipSync(archives.get('tenant-7.zip') ?? new Uint8Array());
  const text = openssl(['-d'], new TextDecoder().decode(members['7_daily.json']));
  expect(JSON.parse(text)).toMatchObject({ name: 'daily', docs: expect.any(Array) });
  expect(JSON.parse(text).docs).toHaveLength(400);

  await removeUsageData();
  // The other direction: openssl encrypts and the app has to open it. The phone was emptied
  // before, so the one day found at the end can only come from this archive.
  const sealed = openssl(['-e'], JSON.stringify({ name: 'daily', docs: [day(9, 3)] }));
  archives.set('tenant-7.zip', zipSync({ '7_daily.json': strToU8(sealed) }));
  await expectArchive();
  expect(await completeHistory()).toBe(true);
  expect(await dayTotals()).toEqual({ '9|3|24|AA:BB': 3 });
});

test('of an archive only what is wanted and opens comes in', async () => {
  const sealed = (name: string, docs: object[]) =>
    strToU8(encryptForArchive(JSON.stringify({ name, docs }), '4711'));
  // The daily member does not open, the pods open but are not wanted, and the last name leads out
  // of the folder. Only the one record of stats is left to come in. A member's name may differ
  // from that of its collection: podtracker holds podstracker.
  archives.set(
    'tenant-7.zip',
    zipSync({
      '7_daily.json': strToU8('U2FsdGVkX18='),
      '7_stats.json': sealed('stats', [{ serial: 'AA:BB', dailyAvg: 4 }]),
      '7_podtracker.json': sealed('podstracker', [{ id: '3|2024|pod', uid: 'pod', month: 3, year: 2024 }]),
      '../evil.json': strToU8('{}'),
    }),
  );
  store.dispatch(thingsActions.setProperty('customer', 'OPT_IN_POD_TRACKER', 'unchecked'));
  await expectArchive();
  expect(await completeHistory()).toBe(true);
  const { daily, stats, podstracker } = await openDatabase();
  expect(await Promise.all([daily, stats, podstracker].map((each) => each.all().length))).toEqual([0, 1, 0]);
});

test.each(['<html>Welcome to our hotel</html>', '{"message":"Forbidden"}', ''])(
  'an answer that is no archive (%j) replaces none',
  async (text) => {
    await deliver(puffsFrom(1, 10));
    await exportDbToIotPlatform(await openDatabase());
    const [archive] = archives.values();
    await removeUsageData();
    await expectArchive();
    // Each of these texts arrives with status 200, so the status alone cannot tell that it is no
    // archive. Only the first request gets it; later ones get the real archive.
    vi.mocked(getCalculatedData).mockImplementationOnce(async (_name, file) => {
      await files.writeText(file, text);
      return [{ status: 200 }, null];
    });
    await deliver([morning(11)]);
    // Had the answer been taken for an empty history, an upload with nothing but puff 11 could
    // have replaced the ten.
    expect([...archives.values()]).toEqual([archive]);
    // The first call may still hear of that answer.
    await vi.waitFor(async () => expect(await completeHistory()).toBe(true));
    expect(await dayTotals()).toEqual({ [today]: 11 });
  },
);

test('a delivery that could not be written while the archive is awaited is written with the next one', async () => {
  await expectArchive();
  isBackendDown = true;
  // Only the first append fails; the next ones reach the real function again.
  const append = vi.spyOn(files, 'appendText').mockRejectedValueOnce(new Error('full'));
  await deliver([morning(1)]);
  await deliver([morning(2)]);
  append.mockRestore();
  // From here on only the files count, so a total of 2 shows that the second write also carried
  // the puff of the failed one.
  await closeThePage();
  isBackendDown = false;
  expect(await completeHistory()).toBe(true);
  expect(await dayTotals()).toEqual({ [today]: 2 });
});

test('none is lost that comes while another is written to wait', async () => {
  // Kept before the spy takes its place, since the spy itself calls it.
  const { appendText } = files;
  let isWritten = false;
  const append = vi.spyOn(files, 'appendText').mockImplementation(async (path, text) => {
    await appendText(path, text);
    isWritten = true;
    // Long enough for whoever reads the file meanwhile.
    for (let turns = 0; turns < 100; turns += 1) await turn();
  });
  await expectArchive();
  const delivering = [deliver([morning(1)]), deliver([morning(2)])];
  // Completing begins when the first line is in the file but its writer has not returned, and the
  // other delivery is still on its way. Neither puff may fall between the reading of the file and
  // its removal.
  await vi.waitFor(() => expect(isWritten).toBe(true));
  await Promise.all([completeHistory(), ...delivering]);
  append.mockRestore();
  await vi.waitFor(async () => expect(await completeHistory()).toBe(true));
  expect(await dayTotals()).toEqual({ [today]: 2 });
});

/** The next answer waits until it is let go. */
function holdAnswer(): () => void {
  // The usual behaviour is fetched now and used after the wait, so the held request still gets a
  // normal answer. Only one request is held; any further one is answered at once.
  const answer = vi.mocked(getCalculatedData).getMockImplementation();
  // The promise runs its function immediately, so this is already the real release when it is
  // returned.
  let letGo = () => {};
  const held = new Promise<void>((resolve) => {
    letGo = resolve;
  });
  vi.mocked(getCalculatedData).mockImplementationOnce(async (name, file) => {
    await held;
    return answer?.(name, file) ?? [null, new Error('offline')];
  });
  return letGo;
}

test('whoever signs in next does not wait for the archive of the one before', async () => {
  const letGo = holdAnswer();
  await expectArchive();
  const before = completeHistory();
  // Makes sure that the held answer belongs to user 7; otherwise user 8 could be the one to get
  // it.
  await vi.waitFor(() => expect(getCalculatedData).toHaveBeenCalled());
  await closeUsageData();
  await signInWithDevices('8');
  await missingHistory.set('8');
  // The request of user 7 is still open here. User 8 has no archive, and the 404 for that counts
  // as a complete history.
  expect(await completeHistory()).toBe(true);
  letGo();
  // Waited for, so that nothing of user 7 runs on into the next test.
  await before;
});

test('an archive that comes after the opt-out brings nothing back', async () => {
  await deliver(puffsFrom(1, 3));
  await exportDbToIotPlatform(await openDatabase());
  const letGo = holdAnswer();
  await expectArchive();
  const completing = completeHistory();
  await vi.waitFor(() => expect(getCalculatedData).toHaveBeenCalled());
  // Unlike in the test with a removal, the choice stays refused, and nothing but the choice is
  // changed. That has to be enough to keep the archive's days out and to take away those on the
  // phone.
  store.dispatch(thingsActions.setProperty('customer', 'OPT_IN_STATS', 'refused'));
  letGo();
  await completing;
  expect(await dayTotals()).toEqual({});
});

test('a person without a word about the trackers has a whole history, too', async () => {
  // Replaces the customer of the fixture, who has accepted both trackers, with one who has no
  // properties.
  const customer = { uuid: 'customer', vendor: 'CUSTOMER', type: 'CUSTOMER', properties: [] };
  store.dispatch({ type: SUCCESS(thingsConstants.GET_THING), payload: { data: [customer] } });
  await expectArchive();
  expect(await completeHistory()).toBe(true);
});

test('a history that is sent again to a new phone is not counted again', async () => {
  const delivery = [podPuff(1, '2024-03-05T10:00:00Z', 'pod'), podPuff(2, '2024-03-05T10:01:00Z', 'pod')];
  await deliver(delivery);
  await exportDbToIotPlatform(await openDatabase());
  await removeUsageData();
  await expectArchive();
  await completeHistory();
  // The new phone has never seen puffs 1 and 2 itself. It can recognise them only by what came
  // with the archive, and adds just the third: 3, not 5.
  await deliver([...delivery, podPuff(3, '2024-03-05T10:02:00Z', 'pod')], true);
  expect(await dayTotals()).toEqual({ [`5|3|24|${PELORA}`]: 3 });
  expect((await (await openDatabase()).podstracker.all()[0])?.med).toBe(3);
});

test('puffs that are sent again count once, also when the clock was a month ahead in between', async () => {
  const now = Date.now();
  // These 24 puffs run from 22:40 to 23:03 UTC.
  const delivery = puffsFrom(1000, 1023);
  await deliver(delivery);
  vi.setSystemTime(now + 40 * 86_400_000);
  await deliver([morning(1024)]);
  // Writes everything while the clock is 40 days ahead. If the record of counted puffs were
  // shortened by that date, the 24 earlier ones would count again when they are repeated.
  await saveAnew(await openDatabase());
  // Also needed by the tests that follow, which share the clock.
  vi.setSystemTime(now);
  await closeThePage();
  await deliver([...delivery, morning(1024)], true);
  // Summed over all days, so it does not matter on which local day the late puffs fall.
  expect(Object.values(await dayTotals()).reduce((sum, total) => sum + total, 0)).toBe(25);
});

/** Everything that lies open on the phone, as text. */
async function openText(): Promise<string> {
  const contents: unknown[] = [];
  for (const name of ['files', 'plain'] as const) {
    contents.push(...(await readStore(name, (entries) => requestResult(entries.getAll()))));
    // The keys too, since a path can tell as much as what is stored under it.
    contents.push(...(await readStore(name, (entries) => requestResult(entries.getAllKeys()))));
  }
  return contents
    .map((content) => (content instanceof Uint8Array ? new TextDecoder().decode(content) : String(content)))
    .join('\n');
}

test('nothing that lies open on the phone gives the PIN away', async () => {
  const { dbBaseFileName } = await import('./usageFile');
  const old = { puffId: '1', userId: 'tenant-7', timestamp: '1', deviceId: 'thing-zarq' };
  // An old dump with the id both in the shared part and in the document. It has no token, so no
  // journal can go on from it and the next save writes a whole new dump without the id.
  const dump = { collections: [{ name: 'rawpuffs', shared: { userId: 'tenant-7' }, docs: [old] }] };
  await files.writeText(`${dbBaseFileName}7`, JSON.stringify(dump));
  await files.writeText(
    `${dbBaseFileName.replace(/[^/]*$/, '')}zip/tenant-7.zip`,
    'left by an earlier version',
  );
  await deliver(puffsFrom(1, 3));
  await exportDbToIotPlatform(await openDatabase());
  await closeUsageData();
  const text = await openText();
  // Shows that the old puff was kept and that its text can be found, without which the next check
  // would prove nothing.
  expect(text).toContain('thing-zarq');
  expect(text).not.toContain('tenant-7');
  expect(Object.keys(unzipSync(archives.get('tenant-7.zip') ?? new Uint8Array()))).toContain('7_daily.json');
});

test('what an earlier version has saved goes on, its journal and what it had waiting too', async () => {
  const { dbBaseFileName, journalName, waitingName } = await import('./usageFile');
  const saved = await import('./savedByVersion1.71.json');
  const path = `${dbBaseFileName}7`;
  // The dump, its journal and the waiting deliveries are put where user 7's database looks for
  // them, before it is first opened in this test.
  await files.writeText(path, saved.dump);
  await files.writeText(journalName(path), saved.journal);
  await files.writeText(waitingName(path), saved.waiting);
  await expectArchive();
  expect(await completeHistory()).toBe(true);
  const totals = {
    [`3|5|25|${ZARQ}`]: 1,
    [`4|5|25|${PELORA}`]: 1,
    [`5|5|25|${PELORA}`]: 2,
    [`5|5|25|${ZARQ}`]: 3,
  };
  expect(await dayTotals()).toEqual(totals);
  const { podstracker, rawpuffs, rawlogs, usagealerts } = await openDatabase();
  expect(podstracker.all()).toEqual([expect.objectContaining({ id: '5|2025|pod', med: 3 })]);
  expect([rawpuffs, rawlogs, usagealerts].map((table) => table.all().length)).toEqual([7, 1, 5]);

  // The devices know as little of the new version as the files do.
  const repeated = [puff(2, '2025-05-05T08:00:00Z'), puff(3, '2025-05-05T08:05:00Z')];
  await deliver([...repeated, puff(4, '2025-05-05T08:07:00Z'), puff(5, '2025-05-05T08:09:00Z')], true);
  await closeThePage();
  // Today goes from 3 to 4, so of the four puffs sent three had been counted before the change of
  // version.
  expect(await dayTotals()).toEqual({ ...totals, [today]: 4 });
});

test('an app that ends at any moment while puffs arrive has counted each once after the next start', async () => {
  // A failure names its seed; with that number in SEED the same random choices are made again,
  // though the timing of the work may differ.
  const seed = Number(process.env.SEED ?? Math.floor(Math.random() * 2 ** 31));
  let state = seed;
  const random = (below: number) => {
    // Math.imul keeps the low 32 bits and the shift makes them unsigned, so the division below
    // gives a number from 0 up to but not including 1, and random(3) gives 0, 1 or 2.
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
    return Math.floor((state / 2 ** 32) * below);
  };
  const expected: Record<string, number> = {};
  /** What each device has not heard of as stored. */
  const kept = new Map<string, Set<PuffRecord>>([
    [ZARQ, new Set()],
    [PELORA, new Set()],
  ]);
  let number = 0;

  function take(device: string): PuffRecord {
    // One counter for both devices, so no two puffs share a number.
    number += 1;
    // Month 3 is April, so the days run from 1 to 30, all before the faked today.
    const time = new Date(Date.UTC(2025, 3, 1 + random(30), random(20), random(60), random(60)));
    const taken = device === ZARQ ? puff(number, time.getTime()) : podPuff(number, time.getTime(), 'pod');
    const id = `${time.getDate()}|${time.getMonth() + 1}|25|${device}`;
    // Expected from the moment it is taken, whether or not its delivery ever succeeds.
    expected[id] = (expected[id] ?? 0) + 1;
    // Like a device, keeps the puff until the app has confirmed it.
    kept.get(device)?.add(taken);
    return taken;
  }
  async function send(puffs: PuffRecord[], isHistory: boolean) {
    await deliver(puffs, isHistory);
    return puffs;
  }

  // The storage is not cleared between the runs, so a puff lost or doubled in any of them still
  // shows at the end.
  for (let run = 0; run < 20; run += 1) {
    // Some begin like a login, with a backend that may not answer.
    if (random(3) === 0) await expectArchive();
    isBackendDown = random(2) === 0;
    // Each run has its own flag, and its confirmations look at that one. A late answer from a
    // closed page thus removes nothing, even when the next run has begun.
    let isRunning = true;
    const confirm = (puffs: PuffRecord[]) => {
      // Nobody hears what a page that is gone has to say.
      if (isRunning) for (const each of puffs) kept.get(each.deviceAddress)?.delete(each);
    };
    // What was never confirmed comes again as history, though the app may have stored it already.
    // It is not awaited, so that new puffs and the end of the page can fall into the middle of it.
    for (const puffs of kept.values()) if (puffs.size > 0) void send([...puffs], true).then(confirm);
    for (let step = random(30); step > 0; step -= 1) {
      const device = random(2) ? ZARQ : PELORA;
      // One delivery in eight is a batch of 200, the others are single puffs.
      const puffs = Array.from({ length: random(8) ? 1 : 200 }, () => take(device));
      void send(puffs, false).then(confirm);
      for (let turns = random(12); turns > 0; turns -= 1) await turn();
    }
    // The copy of the files is requested before the flag falls, with no wait in between. What was
    // confirmed up to here must already be in a file; what is answered later counts as unheard and
    // is sent again.
    const ending = closeThePage();
    isRunning = false;
    await ending;
  }

  isBackendDown = false;
  for (const puffs of kept.values()) if (puffs.size > 0) await deliver([...puffs], true);
  // The first answer may still be that of the run before.
  while (!(await completeHistory())) await turn();
  // A lost puff makes a day too small, one counted twice makes it too large.
  expect(await dayTotals(), `seed ${seed}`).toEqual(expected);
}, 120_000);
