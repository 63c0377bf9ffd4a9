/*
 * Checks on a real usage database which alert records count for a day, which are pruned and which
 * are cleared for a device. Every test starts signed in with the fixture's devices and ends with
 * the usage data removed, so records put by one test don't reach the next.
 */
import moment from 'moment';
import { afterEach, beforeEach, expect, it } from 'vitest';
import type { RawPuffRecord } from '#app/device/usage/usageCollections';
import { CurrentDbHolder, removeUsageData } from '#app/device/usage/usageDatabase';
import { signInWithDevices } from '#app/device/usage/usageFixture';
import { clearAlertRecords, pruneAlertRecords, puffTimesOf } from './alertRecords';

/**
 * Records hold their time as a string of epoch seconds, read here in the local zone like the day's
 * bounds in puffTimesOf.
 */
const at = (time: string) => String(moment(`2024-03-31 ${time}`).unix());
const record = (puffId: string, deviceAddress: string, timestamp: string | null) => ({
  puffId,
  deviceAddress,
  timestamp,
});

async function openDatabase() {
  const database = await CurrentDbHolder.getSync();
  if (!database) throw new Error('There is no database.');
  return database;
}

beforeEach(() => signInWithDevices());
afterEach(removeUsageData);

it('counts the puffs of one device and one day, in their order', () => {
  const yesterday = String(moment('2024-03-30 23:59:59').unix());
  const records = [
    record('3', 'A', at('23:59')),
    record('1', 'A', yesterday),
    record('4', 'B', at('10:00')),
    record('2', 'A', at('00:00')),
    record('5', 'A', null),
  ];
  // The bounds are inclusive, so 00:00 counts while 23:59:59 of the day before misses by one
  // second. Record 5 has no time and drops out.
  expect(puffTimesOf(records, 'A', moment('2024-03-31 12:00')).map(String)).toEqual([
    at('00:00'),
    at('23:59'),
  ]);
});

it('forgets the days before', async () => {
  const database = await openDatabase();
  await database.usagealerts.put([
    record('1', 'A', String(moment('2024-03-30 23:59:59').unix())),
    record('2', 'A', at('00:00')),
    record('3', 'B', at('08:00')),
    record('4', 'B', null),
  ]);
  // Record 4 has no time to compare and is expected to stay.
  await pruneAlertRecords(moment('2024-03-31 12:00'));
  expect(
    database.usagealerts
      .all()
      .map(({ puffId }) => puffId)
      .sort(),
  ).toEqual(['2', '3', '4']);
});

it('clears what was kept for one device’s limit, and nothing else', async () => {
  const database = await openDatabase();
  await database.usagealerts.put([record('1', 'A', at('08:00')), record('2', 'B', at('08:00'))]);
  const raw = (puffId: string, deviceId: string, UTenabled?: number, UAenabled?: number) =>
    ({
      puffId,
      deviceId,
      timestamp: at('08:00'),
      ...(UTenabled !== undefined && { UTenabled, UAenabled }),
    }) as RawPuffRecord;
  // Only 0 for UTenabled together with 1 for UAenabled marks a puff for removal. In 'old' both are
  // undefined, which doesn't equal 0, so it stays.
  await database.rawpuffs.put([
    raw('limit', 'thing-a', 0, 1),
    raw('both', 'thing-a', 1, 1),
    raw('old', 'thing-a'),
    raw('other', 'thing-b', 0, 1),
  ]);
  // Alert records are matched by the address, raw puffs by the uuid, so both must belong to the
  // same device.
  await clearAlertRecords('A', 'thing-a');
  expect(database.usagealerts.all().map(({ puffId }) => puffId)).toEqual(['2']);
  expect(
    database.rawpuffs
      .all()
      .map(({ puffId }) => puffId)
      .sort(),
  ).toEqual(['both', 'old', 'other']);
});
