/*
 * Sends puffs through the live handler and reads back the collections it fills: daily and hourly
 * totals, pod records, raw puffs and alerts. Time zone and clock are fixed, because the ids of the
 * totals are made of local days and hours. Small deliveries pin down single rules with figures
 * worked out by hand. A long random run with repeats, overlaps and closed pages is then compared
 * with a separate count made by the date library. Device times, on which all of this rests, are
 * checked against that library as well.
 */
import moment from 'moment';
import { beforeEach, expect, test, vi } from 'vitest';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { devicesActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { storeControl } from '#platform/storeControl';
import { formatDeviceTime, parseDeviceTime } from './deviceTime';
import { fixFutureTimestamps, onLivePuffData } from './livePuffData';
import type { PuffRecord } from './puffRecord';
import { CurrentDbHolder, closeUsageData } from './usageDatabase';
import type { UsageDatabase } from './usageDump';
import { closeThePage, market, OPT_IN, PELORA, podPuff, puff, signInWithDevices, ZARQ } from './usageFixture';

// Days and hours are those of the phone's own time zone, here one with daylight saving.
vi.stubEnv('TZ', 'Europe/Berlin');

// The time stands still, so that no hour ends between a delivery and its count.
vi.useFakeTimers({ toFake: ['Date'], now: new Date('2025-05-05T10:30:00+02:00') });

beforeEach(async () => {
  await closeUsageData();
  await storeControl.clearAll();
  await signInWithDevices();
});

/**
 * The delivery takes its address from the first record, while the others keep their own, so one
 * batch can mix devices.
 */
const deliver = (data: PuffRecord[], isHistory = false) =>
  onLivePuffData({ deviceAddress: data[0]?.deviceAddress ?? ZARQ, data, isHistory });

async function openDatabase(): Promise<UsageDatabase> {
  const database = await CurrentDbHolder.getSync();
  // Throws, so that a database that did not open cannot pass for one without puffs.
  if (!database) throw new Error('no database');
  return database;
}

/**
 * The database is fetched anew on each call, since tests close it in between.
 */
const daily = async () => (await openDatabase()).daily.all();
const hourly = async () => (await openDatabase()).hourly.all();

test('puffs of an unknown device, or of somebody else’s, count for nobody', async () => {
  await deliver([puff(1, Date.now(), { deviceAddress: 'unknown' })]);
  // The device is known again here but belongs to another user, which must have the same effect as
  // an unknown address.
  store.dispatch(devicesActions.updateDevice(ZARQ, { userId: 'the last person' }));
  await deliver([puff(1, Date.now())]);
  expect(await daily()).toEqual([]);
});

// The levels sit on the edges of the classes: 35 is low, 36 and 55 are medium, 56 is high. Gaps of
// up to two minutes stay within a session, so the morning makes one and the late evening another.
test('counts power classes and sessions per day and hour', async () => {
  await deliver([
    puff(1, '2024-03-05T10:00:00+01:00', { powerLevel: 35 }),
    puff(2, '2024-03-05T10:01:30+01:00', { powerLevel: 36 }),
    puff(3, '2024-03-05T10:03:30+01:00', { powerLevel: 55 }),
    puff(4, '2024-03-05T23:58:00+01:00', { powerLevel: 56 }),
    puff(5, '2024-03-05T23:59:30+01:00', { powerLevel: 56 }),
  ]);
  // One minute after the last puff, though past midnight and in a delivery of its own. It goes on
  // with the evening's session, so the new day has a puff but no session.
  await deliver([puff(6, '2024-03-06T00:00:30+01:00')]);
  // Ids read day, month, two-digit year and address, without leading zeros. The fifth of March
  // 2024 is a Tuesday and has 1, so the week starts with Monday as 0.
  expect(await daily()).toEqual([
    expect.objectContaining({
      id: `5|3|24|${ZARQ}`,
      low: 1,
      med: 2,
      high: 2,
      total: 5,
      sessions: 2,
      dayOfWeek: 1,
    }),
    expect.objectContaining({
      id: `6|3|24|${ZARQ}`,
      low: 0,
      med: 1,
      high: 0,
      total: 1,
      sessions: 0,
      dayOfWeek: 2,
    }),
  ]);
  // Hours run from 1 to 24: ten o'clock is 11, the last hour of the day 24 and the first one 1.
  expect((await hourly()).map(({ id, total, sessions }) => [id, total, sessions])).toEqual([
    [`11|5|3|24|${ZARQ}`, 3, 1],
    [`24|5|3|24|${ZARQ}`, 2, 1],
    [`1|6|3|24|${ZARQ}`, 1, 0],
  ]);
});

test('a history that arrives after the live puff counts its own sessions only', async () => {
  await deliver([puff(9, '2024-03-05T12:00:00+01:00')]);
  // Must not move the mark of the latest puff back to nine o'clock. If it did, the puff at 12:01
  // would open a third session instead of joining the one from noon.
  await deliver([puff(8, '2024-03-05T09:00:00+01:00')], true);
  await deliver([puff(10, '2024-03-05T12:01:00+01:00')]);
  expect(await daily()).toEqual([expect.objectContaining({ total: 3, sessions: 2 })]);
});

test('puffs up to the opt-in are not aggregated', async () => {
  // The moment of the opt-in itself is still excluded; the other puff is the one that counts.
  await deliver([puff(1, OPT_IN), puff(2, '2023-01-01T00:00:01Z')]);
  expect(await daily()).toEqual([expect.objectContaining({ total: 1 })]);
});

test('puffs from before the clock was set are counted today, the others where they say', async () => {
  // The last second that an unsigned 32-bit count from 1970 can hold.
  const unset = '2106-02-07T06:28:15Z';
  const delivery = [puff(1, unset), puff(2, unset), puff(3, '2024-03-05T10:00:00Z')];
  await deliver(delivery, true);
  // Sent again, the three puffs add nothing. Today's total of 3 is made of the first two and the
  // live one that follows.
  await deliver(delivery, true);
  await deliver([puff(4, unset)]);
  const days = (await daily()).map(({ day, month, year, total }) => [day, month, year, total]);
  expect(days).toEqual([
    [5, 5, 25, 3],
    [5, 3, 24, 1],
  ]);
});

// The array is changed in place, and the result says whether anything was rewritten. The new time
// is five minutes before now. The unreadable text names a Monday where the date was a Thursday,
// and it stays as it is.
test('only times from before the clock was set are rewritten', () => {
  const known = puff(2, '2024-03-05T10:00:00Z');
  const unreadable = { ...puff(3, 0), timestamp: 'Mon Feb 01 11:32:24 GMT+0000 2024' };
  const records = [puff(1, '2106-02-07T06:28:15Z'), known, unreadable];
  expect(fixFutureTimestamps(records)).toBe(true);
  expect(parseDeviceTime(records[0]?.timestamp)).toBe(Date.now() - 5 * 60_000);
  expect(records.slice(1)).toEqual([known, unreadable]);
  expect(fixFutureTimestamps([known])).toBe(false);
});

// Number 1 arrives four times, once as a true repeat: the noon puff. Three remain, because time
// and device count as well as the number. All are from today, so each has an alert too. Ids start
// with the number and have at most 30 characters.
test('counters that two devices share, or that start again, hide no puff', async () => {
  const [morning, noon] = ['2025-05-05T06:00:00Z', '2025-05-05T08:00:00Z'];
  await deliver([puff(1, morning), puff(1, noon)]);
  await deliver([puff(1, noon), podPuff(1, noon, 'pod')], true);
  const { rawpuffs, usagealerts } = await openDatabase();
  const idsOf = (documents: { puffId: string }[]) =>
    documents.map(({ puffId }) => [Number.parseInt(puffId, 10), puffId.length <= 30]);
  const once = [1, true];
  expect(idsOf(rawpuffs.all())).toEqual([once, once, once]);
  expect(idsOf(usagealerts.all())).toEqual([once, once, once]);
});

// An offset is taken away to get the time in UTC: 11:32:24 at -0330 is 15:02:24. A weekday that
// does not fit the date, a day that does not exist and another format all give null.
test.each([
  ['Thu Feb 01 11:32:24 GMT+0000 2024', '2024-02-01T11:32:24Z'],
  ['Thu Feb 01 11:32:24 GMT-0330 2024', '2024-02-01T15:02:24Z'],
  ['Fri Feb 01 11:32:24 GMT+0000 2024', null],
  ['Fri Feb 30 11:32:24 GMT+0000 2024', null],
  ['2024-02-01T11:32:24Z', null],
  [undefined, null],
])('reads %s', (text, time) => {
  // Lets an expected null through and turns the other texts into milliseconds.
  expect(parseDeviceTime(text)).toBe(time && Date.parse(time));
});

test('reads device times as the date library does, one after the other', () => {
  const random = randomNumbers(7);
  const pattern = 'ddd MMM DD HH:mm:ss [GMT]ZZ YYYY';
  for (let round = 0; round < 1000; round += 1) {
    // A day past the end of its month rolls over into the next, so every draw is a real date.
    const time = Date.UTC(2020 + random(90), random(12), 1 + random(31), random(24), random(60), random(60));
    // Half-hour steps from -12:00 to +13:30.
    const text = moment(time)
      .utcOffset((random(52) - 24) * 30)
      .format(pattern);
    // One character before the offset is replaced. The result may still be readable, or even
    // unchanged, so the library and not the test decides what is expected.
    const place = random(text.indexOf('GMT'));
    const damaged = text.slice(0, place) + '0123456789 :'.charAt(random(12)) + text.slice(place + 1);
    // The same date with another hour, read straight after the first, would show a result wrongly
    // carried over from the text before.
    const sameDay = text.replace(/\d\d:/, '07:');
    for (const each of [text, damaged, sameDay]) {
      const expected = moment(each, pattern, 'en', true);
      // The text stands on both sides so that a failure names it.
      expect([each, parseDeviceTime(each)]).toEqual([each, expected.isValid() ? expected.valueOf() : null]);
    }
  }
});

// A live puff leaves the counters alone, and a history resets them. Without a market even a live
// puff does, and a history still does where the market lists no services. The state is set anew
// each time, because the step before has cleared it.
test('the end of a history ends the synchronisation, and so does a device that is not known', async () => {
  const syncing = { isSyncingHistory: true, numPuffsToSync: 9, puffRecordsCounter: 4 };
  const state = () => store.getState().devices.devices.find(({ deviceAddress }) => deviceAddress === ZARQ);
  const done = { isSyncingHistory: false, numPuffsToSync: 0, puffRecordsCounter: 0 };
  store.dispatch(devicesActions.updateDevice(ZARQ, syncing));
  await deliver([puff(1, '2024-03-05T10:00:00Z')]);
  expect(state()).toMatchObject(syncing);
  await deliver([puff(2, '2024-03-05T10:00:00Z')], true);
  expect(state()).toMatchObject(done);

  store.dispatch(devicesActions.updateDevice(ZARQ, syncing));
  CurrentTenantHolder.set(null);
  await deliver([puff(3, '2024-03-05T10:00:00Z')]);
  expect(state()).toMatchObject(done);

  store.dispatch(devicesActions.updateDevice(ZARQ, syncing));
  CurrentTenantHolder.set({ ...market, supported_services: undefined });
  await deliver([puff(4, '2024-03-05T10:00:00Z')], true);
  expect(state()).toMatchObject(done);
  // A delivery without data must simply complete.
  await onLivePuffData({ deviceAddress: ZARQ });
});

// The duration goes from milliseconds to seconds as text, 200 to '0.2', and the time to whole
// seconds. A puff without a pod is kept without pod fields; one whose `sku` is unknown is dropped.
test('raw puffs carry what the upload needs; those of unknown pods are left out', async () => {
  const time = '2024-03-05T10:00:00Z';
  await deliver([puff(1, time, { duration: 200 })]);
  await deliver([podPuff(2, time, 'pod-a'), podPuff(3, time, 'pod-b', { sku: 'unknown' })]);
  const { rawpuffs } = await openDatabase();
  const records = rawpuffs.all();
  expect(records).toEqual([
    {
      puffId: expect.stringMatching(/^1\|/),
      deviceId: 'thing-zarq',
      deviceFamilyName: 'ZARQ_3',
      firmwareVersion: '1.2.3',
      timestamp: '1709632800',
      duration: '0.2',
      powerLevel: 45,
      ageRange: expect.stringMatching(/^\d\d-\d\d$/),
      gender: 'Unspecified',
      billingCountry: 'DE',
      board: 4,
      UAenabled: 1,
      UTenabled: 1,
    },
    expect.objectContaining({
      puffId: expect.stringMatching(/^2\|/),
      uid: 'pod-a',
      flavorName: 'Mint',
      capacity: '2.0',
      nicotine: 10,
    }),
  ]);
});

// Here 25 is low power, 26 low, 55 medium and 65 high. February's puff stands first in the batch,
// yet both records carry January's time as the first use. The puff without a pod makes no record,
// and the late one in January lowers that month's capacity to 70 while February keeps its 40.
test('a pod has a record for each month, with the day of its first use', async () => {
  const [january, february] = ['2024-01-30T10:00:00Z', '2024-02-02T10:00:00Z'];
  await deliver([
    podPuff(2, february, 'pod', { powerLevel: 25, remainingCapacity: 50 }),
    podPuff(1, january, 'pod', { powerLevel: 26 }),
    puff(3, january, { deviceAddress: PELORA }),
  ]);
  await deliver([podPuff(4, '2024-02-03T10:00:00Z', 'pod', { powerLevel: 65, remainingCapacity: 40 })]);
  // Late ones of a month that has its record already.
  await deliver([podPuff(0, '2024-01-31T10:00:00Z', 'pod', { powerLevel: 55, remainingCapacity: 70 })], true);
  const { podstracker } = await openDatabase();
  const records = podstracker.all();
  const createdAt = Date.parse(january);
  expect(records).toEqual([
    expect.objectContaining({
      id: '1|2024|pod',
      flavourId: 'mint',
      lowPower: 0,
      low: 1,
      med: 1,
      high: 0,
      createdAt,
      remainingCapacity: 70,
    }),
    expect.objectContaining({
      id: '2|2024|pod',
      lowPower: 1,
      low: 0,
      med: 0,
      high: 1,
      createdAt,
      remainingCapacity: 40,
    }),
  ]);
});

/** Small and repeatable, so that a failure can be looked into. */
function randomNumbers(seed: number) {
  let state = seed;
  return (below: number) => {
    // `Math.imul` keeps the product within 32 bits and the shift makes it unsigned. The division
    // then gives less than 1, so results run from 0 to `below` - 1, and `random(3)` is truthy two
    // times in three.
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
    return Math.floor((state / 2 ** 32) * below);
  };
}

type Totals = Record<string, number>;

/** Counted with the date library, one by one, and by nothing that the app itself uses. */
function countIndependently(puffs: readonly PuffRecord[]) {
  // The keys have the same form as the stored ids, so that both sides can be compared as plain
  // objects.
  const totals: Record<'daily' | 'hourly' | 'pods', Totals> = { daily: {}, hourly: {}, pods: {} };
  const add = (kind: Totals, key: string) => {
    kind[key] = (kind[key] ?? 0) + 1;
  };
  for (const { timestamp, deviceAddress, uid } of puffs) {
    const time = moment(timestamp, 'ddd MMM DD HH:mm:ss [GMT]ZZ YYYY', 'en');
    // The year alone tells an unset clock, since the other puffs of the run are from 2024.
    const isUnset = time.year() === 2106;
    const counted = isUnset ? moment().subtract(5, 'minutes') : time;
    // `Number` drops a leading zero from the two-digit year, as the stored ids have none.
    add(totals.daily, `${counted.format('D|M|')}${Number(counted.format('YY'))}|${deviceAddress}`);
    add(
      totals.hourly,
      `${counted.hour() + 1}|${counted.format('D|M|')}${Number(counted.format('YY'))}|${deviceAddress}`,
    );
    if (uid) add(totals.pods, `${counted.format('M|YYYY|')}${uid}`);
  }
  return totals;
}

const totalsOf = (records: readonly { id: string; total: number }[]): Totals =>
  Object.fromEntries(records.map(({ id, total }) => [id, total]));

test('ten thousand puffs, some sent twice, with pages closed in between, are each counted once', async () => {
  const random = randomNumbers(4711);
  const puffs: PuffRecord[] = [];
  // Around month's end and the night in which the clocks go forward; then the night in which they go back.
  for (const [start, count] of [
    ['2024-03-29T21:00:00Z', 5000],
    ['2024-10-26T20:00:00Z', 4900],
  ] as const) {
    // Steps of 50 seconds, so each stretch lasts nearly three days and crosses its change of the
    // clocks.
    for (let index = 0; index < count; index += 1) {
      const time = Date.parse(start) + index * 50_000;
      const more = { duration: 500 + random(3000), powerLevel: 20 + random(50) };
      const number = puffs.length + 1;
      // A pod lasts 300 steps, and its names start again in the second stretch. The same pods thus
      // turn up in March and in October and need a record for each month.
      puffs.push(
        random(2) ? puff(number, time, more) : podPuff(number, time, `pod${Math.floor(index / 300)}`, more),
      );
    }
  }
  // All share one time, so only the number tells them apart. With the 9,900 before they make ten
  // thousand.
  const unset = Array.from({ length: 100 }, (_, index) =>
    puff(10_001 + index, '2106-02-07T06:28:15Z', { duration: 500 + random(3000) }),
  );
  const deliveries: PuffRecord[][] = [unset];
  for (const device of [ZARQ, PELORA]) {
    const own = puffs.filter(({ deviceAddress }) => deviceAddress === device);
    for (let start = 0; start < own.length; ) {
      const end = start + 1 + random(900);
      deliveries.push(own.slice(start, end));
      // A device goes back a little when it isn't sure what has arrived.
      start = random(4) ? end : Math.max(start + 1, end - random(50));
    }
  }
  deliveries.push(unset);
  // A shuffle from the end, so that old and new puffs, both devices and repeats arrive in any
  // order.
  for (let index = deliveries.length - 1; index > 0; index -= 1) {
    const other = random(index + 1);
    [deliveries[index], deliveries[other]] = [deliveries[other] ?? [], deliveries[index] ?? []];
  }

  const expected = countIndependently([...puffs, ...unset]);
  // Holds the deliveries whose storing has not been confirmed; each takes itself out when it
  // completes.
  const unsure = new Set<PuffRecord[]>();
  for (const data of deliveries) {
    unsure.add(data);
    const stored = deliver(data, true).then(() => unsure.delete(data));
    // One time in three the next delivery starts without waiting, so that several are under way
    // together.
    if (random(3)) await stored;
    if (random(5)) continue;
    // What was not confirmed by then is sent again.
    const unconfirmed = [...unsure];
    await closeThePage();
    for (const again of unconfirmed) await deliver(again, true);
    unsure.clear();
  }
  await Promise.all([...unsure].map((data) => deliver(data, true)));

  // Closed and opened again, so that the totals are read from a newly opened database.
  await closeUsageData();
  const { podstracker, rawpuffs, usagealerts } = await openDatabase();
  expect(totalsOf(await daily())).toEqual(expected.daily);
  expect(totalsOf(await hourly())).toEqual(expected.hourly);
  // Pod records have no total of their own, so the four power classes are added up.
  const pods = podstracker.all().map(({ id, lowPower, low, med, high }) => ({
    id,
    total: lowPower + low + med + high,
  }));
  expect(totalsOf(pods)).toEqual(expected.pods);
  expect(await rawpuffs.all().length).toBe(10_000);
  // The daily limit is about today, and those without a clock count for today.
  expect(await usagealerts.all().length).toBe(unset.length);
}, 120_000);

// The locale holds for the whole library, hence the return to English at the end. Ten o'clock UTC
// is written as 11:00 with the winter offset of Berlin.
test('device times are written in English whatever the locale', () => {
  moment.locale('de');
  expect(formatDeviceTime(Date.parse('2024-03-05T10:00:00Z'))).toBe('Tue Mar 05 11:00:00 GMT+0100 2024');
  moment.locale('en');
});
