/*
 * Sends generated puffs of two devices through onLivePuffData into the database and compares the
 * figures that come out with counts made separately from the same puffs. The large test runs once
 * for each time zone and checks days, hours, weeks, months and averages, for both devices together
 * and for each alone. The expected counts use Intl and UTC arithmetic, so a mistake in the app's
 * handling of local time doesn't repeat itself in them. The smaller tests work with a few handmade
 * records.
 */
import moment from 'moment';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { onLivePuffData } from '#app/device/usage/livePuffData';
import type { HourlyRecord } from '#app/device/usage/usageCollections';
import { CurrentDbHolder, closeUsageData } from '#app/device/usage/usageDatabase';
import type { UsageDatabase } from '#app/device/usage/usageDump';
import { OPT_IN, PELORA, puff, signInWithDevices, ZARQ } from '#app/device/usage/usageFixture';
import { storeControl } from '#platform/storeControl';
import { getFirstDayOfActivation } from './activation';
import { averagesByDevice, averagesOf, storeAverages } from './averages';
import { followHours } from './followUsage';
import {
  formatDailyResults,
  formatHourlyResults,
  formatMonthlyResult,
  formatWeeklyResult,
  type HourTotal,
  usedDays,
} from './usageFigures';

vi.setConfig({ testTimeout: 60_000 });

const NOW = new Date('2026-04-02T13:20:00Z');
// Only Date is replaced, so real timers keep running for whatever is awaited. The date stands
// still, and today can't change in the middle of a run.
vi.useFakeTimers({ toFake: ['Date'], now: NOW });

const optIn = { type: 'OPT_IN_STATS', data: 'accepted', last_update: OPT_IN };
const devices = [PELORA, ZARQ];

beforeEach(async () => {
  await closeUsageData();
  await storeControl.clearAll();
  await signInWithDevices();
});

/**
 * Throwing here stops a test at the cause when there is no database, and spares the callers a
 * check of their own.
 */
async function openDatabase(): Promise<UsageDatabase> {
  const database = await CurrentDbHolder.getSync();
  if (!database) throw new Error('no database');
  return database;
}

// From here on everything is counted by hand: times are read by the platform, not by what the app reads them with.

type Puff = { device: string; time: number; power: number };
type Count = { total: number; low: number; med: number; high: number; sessions: number };
type Clock = { date: string; hour: number };

/**
 * Used between UTC midnights only, which are exactly this far apart. Local days can have 23 or 25
 * hours.
 */
const DAY = 86_400_000;

/** Over two changes of the clocks, a turn of the year and fourteen of the month; some sessions run over midnight. */
function usePhone(): Puff[] {
  const puffs: Puff[] = [];
  for (const [place, device] of devices.entries()) {
    // The second device begins about 28 minutes after the first, so the puffs of the two don't run
    // in step.
    let time = Date.parse('2025-03-01T05:07:00Z') + place * 1_700_000;
    for (let count = 0; time < NOW.getTime(); count += 1) {
      // Gives powers from 30 to 65, so that low, medium and high all occur: on the first device,
      // count 0 has 30 and count 5 has 30 + 35 = 65.
      puffs.push({ device, time, power: 30 + ((count * 7 + place * 3) % 36) });
      // Puffs come in groups of four, with 30, 75 or 120 seconds between them and more than three
      // and a half hours after the fourth. As 120 seconds is not yet over the limit in countBy,
      // each group is one session, and the limit itself is put to the test.
      time += count % 4 === 3 ? 13_000_000 + ((count * 7919) % 40) * 600_000 : 30_000 + (count % 3) * 45_000;
    }
  }
  return puffs;
}

/**
 * The Swedish format writes a time as 2025-03-30 14:05, which splits at the space into date and
 * clock. Such dates also sort correctly as text, and the loops and comparisons below depend on
 * that.
 */
const clockIn = (timeZone: string) => {
  const format = new Intl.DateTimeFormat('sv-SE', {
    timeZone,
    dateStyle: 'short',
    timeStyle: 'short',
  });
  return (time: number): Clock => {
    const [date = '', clock = ''] = format.format(time).split(' ');
    return { date, hour: Number(clock.slice(0, 2)) };
  };
};

const noCount = (): Count => ({ total: 0, low: 0, med: 0, high: 0, sessions: 0 });

/**
 * The puffs of each device must come in order of time, since a session is told by the gap to the
 * puff before. That last puff is kept by device and not by key, so a session over midnight counts
 * only for the day on which it began.
 */
function countBy(puffs: Puff[], keyOf: (puff: Puff) => string): (key: string) => Count {
  const counts = new Map<string, Count>();
  const last = new Map<string, number>();
  for (const puff of puffs) {
    const count = counts.get(keyOf(puff)) ?? noCount();
    counts.set(keyOf(puff), count);
    count.total += 1;
    if (puff.power <= 35) count.low += 1;
    else if (puff.power <= 55) count.med += 1;
    else count.high += 1;
    // A device's first puff is measured against 0, a gap of decades, and so opens a session.
    if (puff.time - (last.get(puff.device) ?? 0) > 120_000) count.sessions += 1;
    last.set(puff.device, puff.time);
  }
  // A key without puffs gives zeros, so empty days and hours can be compared like the others.
  return (key) => counts.get(key) ?? noCount();
}

const utcDay = (date: string) => Date.parse(`${date}T00:00:00Z`);
/**
 * Reckons on UTC midnights and reads the result in UTC again, so a change of the clocks can't make
 * it skip or repeat a date, whatever the zone of the test.
 */
const dateAfter = (date: string, days: number) =>
  new Date(utcDay(date) + days * DAY).toISOString().slice(0, 10);
const sum = (values: number[]) => values.reduce((one, other) => one + other, 0);

/** As the calendars on the walls there have it: 0 is Sunday. */
const weeks: [locale: string, firstDay: number][] = [
  ['de', 1],
  ['en-gb', 1],
  ['en-ie', 1],
  ['fr-ca', 0],
  ['en-au', 0],
];

const hoursOf = (ids: string[], lastHour: number) =>
  new Promise<HourTotal[]>((resolve) => {
    const stop = followHours(ids, (records) => {
      // followUsage hands over records in a promise callback, so stop has its value by then. The
      // microtask lets that callback finish before the following ends.
      queueMicrotask(() => stop());
      resolve(formatHourlyResults(records, lastHour));
    });
  });

describe.each(['Europe/Berlin', 'America/Toronto', 'Pacific/Auckland'])('in %s', (zone) => {
  test('every page shows what was used', async () => {
    // Has to come before the puffs are stored, because the local day and hour they are counted
    // under depend on the zone.
    vi.stubEnv('TZ', zone);
    const puffs = usePhone();
    const clock = clockIn(zone);
    const today = clock(NOW.getTime()).date;
    for (const device of devices) {
      const data = puffs
        .filter((one) => one.device === device)
        .map(({ time, power }, index) => puff(index + 1, time, { deviceAddress: device, powerLevel: power }));
      await onLivePuffData({ deviceAddress: device, data, isHistory: true });
    }
    const database = await openDatabase();
    const records = database.daily.all();
    const activation = getFirstDayOfActivation(optIn, records, moment());
    expect(activation.format('YYYY-MM-DD')).toBe(clock(Date.parse(OPT_IN)).date);

    for (const address of [null, ...devices]) {
      const used = puffs.filter(({ device }) => address === null || device === address);
      // With both devices together their puffs are mixed, yet the sessions still add up, because
      // countBy measures each gap within one device.
      const onDay = countBy(used, ({ time }) => clock(time).date);
      const inHour = countBy(used, ({ time }) => `${clock(time).date} ${clock(time).hour}`);
      const days = usedDays(records, address);

      // Begins a few days before the first puff, so that days without a record are checked for
      // zeros too.
      for (let date = '2025-02-25'; date <= today; date = dateAfter(date, 1)) {
        const { total, low, med, high, sessions } = onDay(date);
        expect(formatDailyResults(days.on(moment(date))), date).toEqual({
          total,
          totalLow: low,
          totalMed: med,
          totalHigh: high,
          totalSessions: sessions,
          avgPuffsBySession: sessions ? Math.round(total / sessions) : 0,
        });
      }

      // Around both changes of the clocks, and today, whose last hours are still to come.
      for (const date of ['2025-03-30', '2025-09-28', '2025-10-26', '2025-11-02', '2026-03-08', today]) {
        // Today ends at the current hour: 13:20 UTC is 15 o'clock in Berlin, 9 in Toronto and 2 on
        // the next day in Auckland.
        const lastHour = date === today ? clock(NOW.getTime()).hour : 23;
        const hours = await hoursOf(
          days.on(moment(date)).map(({ id }) => id),
          lastHour,
        );
        // An hour skipped in spring is expected as 0, and one that happens twice in autumn as the
        // sum of both, since they share a key. Hours still to come are null, not 0.
        const expected = Array.from({ length: 24 }, (_, hour) =>
          hour <= lastHour ? inHour(`${date} ${hour}`).total : null,
        );
        // The result has 25 entries: a 0 comes first, and the clock's hour 0 stands at index 1.
        expect(
          hours.map((hour) => hour.total),
          date,
        ).toEqual([0, ...expected]);
      }

      for (const [locale, firstDay] of weeks) {
        for (const date of ['2025-03-30', '2025-06-01', '2025-12-31', '2026-01-01', today]) {
          // Days back to the start of the week. 2025-03-30 is a Sunday, so a week from Monday
          // gives (0 - 1 + 7) % 7 = 6 and one from Sunday gives 0; without the 7 the first would
          // be negative.
          const back = (new Date(utcDay(date)).getUTCDay() - firstDay + 7) % 7;
          const dates = Array.from({ length: 7 }, (_, day) => dateAfter(date, day - back));
          // Days of the week that are still to come count as 0 here, whereas the month below
          // expects null for them.
          const counts = dates.map(onDay);
          const week = formatWeeklyResult(days, moment(date), locale);
          expect(week.puffsPerDayOfWeek.map((day) => [day.date.format('YYYY-MM-DD'), day.total])).toEqual(
            dates.map((day, index) => [day, counts[index]?.total]),
          );
          expect([week.totalPuffsWeek, week.totalLowWeek, week.totalMedWeek, week.totalHighWeek]).toEqual([
            sum(counts.map(({ total }) => total)),
            sum(counts.map(({ low }) => low)),
            sum(counts.map(({ med }) => med)),
            sum(counts.map(({ high }) => high)),
          ]);
        }
      }

      for (const month of ['2025-03', '2025-10', '2025-12', '2026-01', '2026-02', today.slice(0, 7)]) {
        const shown = formatMonthlyResult(days, moment(`${month}-11`), 'de', activation, moment());
        // Counting 31 days from the first can run into the next month, and the filter drops those:
        // 28 are left for 2026-02.
        const dates = Array.from({ length: 31 }, (_, day) => dateAfter(`${month}-01`, day)).filter((date) =>
          date.startsWith(month),
        );
        expect(
          shown.puffsPerDayOfMonth.map(({ total }) => total),
          month,
        ).toEqual(dates.map((date) => (date <= today ? onDay(date).total : null)));
        expect([shown.totalPuffsMonth, shown.totalHighMonth]).toEqual([
          sum(dates.map((date) => onDay(date).total)),
          sum(dates.map((date) => onDay(date).high)),
        ]);
      }

      // Whole days from the agreement up to and including yesterday. Today is missing here just as
      // it is among the earlier puffs, so sum and divisor cover the same time.
      const counted = (utcDay(today) - utcDay(clock(Date.parse(OPT_IN)).date)) / DAY;
      const average = (device: string) => {
        const earlier = puffs.filter((one) => one.device === device && clock(one.time).date !== today);
        return Math.round(earlier.length / counted);
      };
      const found = averagesOf(averagesByDevice({ records, optIn, now: moment() }), address);
      // The average of each device is rounded before they are added, so the expected sum has to be
      // built in that order too.
      expect(found.avgPuffs).toBe(address === null ? sum(devices.map(average)) : average(address));
    }
  });
});

describe('averages', () => {
  const now = moment('2026-04-02T12:00:00');
  // Written in UTC without a zone, which is how optInTime reads it.
  const tenDaysAgo = {
    ...optIn,
    last_update: moment(now).subtract(10, 'days').utc().format('YYYY-MM-DDTHH:mm:ss'),
  };
  // Every record was last updated now, so the agreement ten days ago is the earlier time and the
  // divisor is 10.
  const record = (serial: string, day: number, total: number, sessions = 0) => ({
    id: `${day}|3|26|${serial}`,
    serial,
    day,
    month: 3,
    year: 26,
    dayOfWeek: 0,
    low: 0,
    med: total,
    high: 0,
    total,
    sessions,
    lastUpdate: now.valueOf(),
    lastPuffTimestamp: now.valueOf(),
  });
  const records = [record(PELORA, 28, 200, 25), record(ZARQ, 29, 300, 30)];
  const request = { records, optIn: tenDaysAgo, now };

  test('follow the earlier days, whenever these come in', () => {
    const of = (known: typeof records, address: string | null) =>
      averagesOf(averagesByDevice({ ...request, records: known }), address);
    // 200 / 10 gives 20 puffs, and 25 / 10 = 2.5 sessions round up to 3. The other device has 30
    // and 3, which makes 50 and 6 together.
    expect(of(records, PELORA)).toEqual({ avgPuffs: 20, avgDailySessions: 3 });
    expect(of(records, null)).toEqual({ avgPuffs: 50, avgDailySessions: 6 });
    // A day that comes in late raises the sum to 300 over the same ten days.
    expect(of([...records, record(PELORA, 27, 100)], PELORA)).toMatchObject({ avgPuffs: 30 });
    expect(averagesByDevice({ ...request, optIn: undefined }).size).toBe(0);
    const today = { ...optIn, last_update: now.clone().utc().format('YYYY-MM-DDTHH:mm:ss') };
    const started = { ...record(PELORA, now.date(), 70), month: now.month() + 1 };
    // The only record is from today and gets filtered out, so no device is left to have an
    // average.
    expect(averagesByDevice({ records: [started], optIn: today, now }).size).toBe(0);
  });

  test('are stored for the archive, but not after everything was deleted', async () => {
    const database = await openDatabase();
    await storeAverages(database, averagesByDevice(request), now);
    // The averages exist, but nothing is stored as long as there are no daily records.
    expect(database.stats.all()).toEqual([]);
    await database.daily.put(records);
    await storeAverages(database, averagesByDevice(request), now);
    expect(database.stats.all()).toEqual([
      expect.objectContaining({
        serial: PELORA,
        dailyAvg: 20,
        dailySessAvg: 3,
        lastUpdated: now.format('MM/DD/YYYY'),
      }),
      expect.objectContaining({ serial: ZARQ, dailyAvg: 30 }),
    ]);
  });
});

// The record's hour 15 lies beyond the last hour 9 that the clock now gives. It must still show at
// index 15, with zeros before it and null only for the nine entries after it.
test('after a flight to the west the day reaches to its last counted hour', () => {
  const counted = { hour: 15, total: 7, averagePowerLevel: 50 } as HourlyRecord;
  const totals = formatHourlyResults([counted], 9).map(({ total }) => total);
  expect(totals).toEqual([...Array(15).fill(0), 7, ...Array(9).fill(null)]);
});
