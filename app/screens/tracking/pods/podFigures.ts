/*
 * Turns stored pod records into the figures of the tracker's pages. A pod has a record for each
 * month in which it was used, so most steps must avoid counting it twice. The usual path is
 * startOfPeriod, then recordsSince, whose latest-first result feeds getBreakdownData,
 * getAvgUsageTime and getHistoryData; historyByMonth then groups the pods left by the last of
 * these. The functions keep no state, and they copy moments and arrays before changing them.
 */
import moment, { type Moment } from 'moment';
import type { PodTrackerRecord } from '#app/device/usage/usageCollections';
import type { PodFlavourInfo } from '#app/foundation/store/records';

/** The times that can be looked at; each reaches back from the present month. */
export const podPeriods = [
  { months: 1, screenView: 'pod_tracker_1_month' },
  { months: 3, screenView: 'pod_tracker_3_month' },
  { months: 6, screenView: 'pod_tracker_6_month' },
] as const;

export type PodRecords = readonly Readonly<PodTrackerRecord>[];
export type FlavourOf = (id: PodTrackerRecord['flavourId']) => PodFlavourInfo | null;

export type PodBreakdownEntry = {
  flavourId: PodTrackerRecord['flavourId'];
  name?: string;
  color?: string;
  icon?: string;
  /** Pods. */
  total: number;
  totalPuffs: number;
  updatedAt: number;
};

type PodHistoryMonthGroup = { yearMonth: string; pods: PodRecords };

/**
 * The present month counts as one, hence the minus 1: on 10 February, 3 months lead back to 1
 * December. The inner moment call clones, as startOf and subtract change the object they are
 * called on.
 */
export const startOfPeriod = (months: number, now: Moment) =>
  moment(now)
    .startOf('month')
    .subtract(months - 1, 'months');

/**
 * Numbers months without a gap between years, so they can be compared and sorted. Records count
 * months from 1 and moment from 0, hence the minus 1: February 2026 is 2026 * 12 + 1 = 24313 in
 * both reckonings.
 */
const monthNumber = ({ year, month }: Pick<PodTrackerRecord, 'year' | 'month'>) => year * 12 + month - 1;

/** The latest month first; months ahead of the clock belong to every period. */
export function recordsSince(records: PodRecords, start: Moment): PodRecords {
  const first = start.year() * 12 + start.month();
  return records
    .filter((record) => monthNumber(record) >= first)
    .sort((one, other) => monthNumber(other) - monthNumber(one));
}

/** A pod that was used in several months appears in the latest of them. */
export function getHistoryData(latestFirst: PodRecords): PodRecords {
  // The first record of a uid wins, so the input has to be sorted latest first. A Map keeps the
  // order of insertion, which carries that order over to the result.
  const pods = new Map<string, Readonly<PodTrackerRecord>>();
  for (const record of latestFirst) if (!pods.has(record.uid)) pods.set(record.uid, record);
  return [...pods.values()];
}

export function getBreakdownData(records: PodRecords, flavourOf: FlavourOf): PodBreakdownEntry[] {
  // The set of uids counts a pod with records in two months once, whereas the puffs of both
  // records are added up.
  const flavours = new Map<PodTrackerRecord['flavourId'], { entry: PodBreakdownEntry; uids: Set<string> }>();
  for (const { flavourId, uid, updatedAt, lowPower, low, med, high } of records) {
    const known = flavours.get(flavourId);
    const flavour = known ? null : flavourOf(flavourId);
    // Records whose flavour can't be resolved are left out of the breakdown altogether. Once a
    // flavour has an entry, it isn't looked up again.
    if (!known && !flavour) continue;
    const { name, color, icon } = flavour ?? {};
    const found = known ?? {
      entry: { flavourId, name, color, icon, total: 0, totalPuffs: 0, updatedAt },
      uids: new Set<string>(),
    };
    flavours.set(flavourId, found);
    found.uids.add(uid);
    found.entry.total = found.uids.size;
    found.entry.totalPuffs += lowPower + low + med + high;
    found.entry.updatedAt = Math.max(found.entry.updatedAt, updatedAt);
  }
  // Equal pod counts are settled by puffs, and equal puffs by the latest use. The first entry is
  // the one that the list marks as most used.
  return [...flavours.values()]
    .map(({ entry }) => entry)
    .sort(
      (one, other) =>
        other.total - one.total || other.totalPuffs - one.totalPuffs || other.updatedAt - one.updatedAt,
    );
}

const minutesBetween = (from: number, to: number) => Math.trunc((to - from) / 60_000);

/** Minutes that a pod was in use, without what lies before the period. */
export function getAvgUsageTime(latestFirst: PodRecords, start: Moment): number {
  // Reduces the records to one for each pod, so that a pod used across a turn of the month weighs
  // once in the average. Without pods the result is 0 rather than a division by zero.
  const pods = getHistoryData(latestFirst);
  if (pods.length === 0) return 0;
  // A pod begun before the period counts from its start: used from 30 January to noon on 2
  // February, it adds 2160 minutes to a period that starts on 1 February.
  const sum = pods.reduce(
    (minutes, { createdAt, updatedAt }) =>
      minutes + minutesBetween(Math.max(createdAt, start.valueOf()), updatedAt),
    0,
  );
  return sum / pods.length;
}

/**
 * A time of 0 counts as absent, just like a missing one.
 */
export const usedMinutes = ({ createdAt, updatedAt }: Readonly<PodTrackerRecord>): number | null =>
  createdAt && updatedAt ? minutesBetween(createdAt, updatedAt) : null;

export type TimeUnit = 'MIN' | 'MINS' | 'HOUR' | 'HOURS' | 'DAYS';

/**
 * Scales before rounding up, so one decimal turns 2.083 into 20.83, then 21, then 2.1.
 */
const roundedUp = (value: number, decimals = 0) => {
  const scale = 10 ** decimals;
  return Math.ceil(value * scale) / scale;
};

/** A time in the largest unit that suits it, rounded up; the unit is part of a text's key. */
export function spokenTime(minutes: number, dayDecimals = 0): { value: number; unit: TimeUnit } {
  if (minutes < 60) {
    // Zero minutes become 1, so the shortest time shown is 1 MIN.
    const value = roundedUp(minutes) || 1;
    return { value, unit: value === 1 ? 'MIN' : 'MINS' };
  }
  // Hours run up to two days, so 2879 minutes are 48 HOURS and 2880 are 2 DAYS. That is why there
  // is no unit for a single day.
  if (minutes < 2880) {
    const value = roundedUp(minutes / 60);
    return { value, unit: value === 1 ? 'HOUR' : 'HOURS' };
  }
  return { value: roundedUp(minutes / 1440, dayDecimals), unit: 'DAYS' };
}

/** The pods of a period's months by their latest use, of which only the first few are shown. */
export function historyByMonth(pods: PodRecords, months: number, limit: number, now: Moment) {
  // Latest month first, which also sets the order of the groups. Moment shortens the day where a
  // month lacks it, so 31 March less one month is still in February and no month is skipped.
  const keys = Array.from({ length: months }, (_, ago) =>
    moment(now).subtract(ago, 'months').format('YYYYMM'),
  );
  // The padding has to match YYYYMM: without it February would give 20262 and not 202602.
  const keyOf = ({ year, month }: Readonly<PodTrackerRecord>) => `${year}${String(month).padStart(2, '0')}`;
  const inPeriod = pods
    .filter((pod) => keys.includes(keyOf(pod)))
    .sort((one, other) => other.updatedAt - one.updatedAt);
  // Cut before grouping, so the limit applies across all months and a month whose pods all fall
  // beyond it gets no heading.
  const shown = inPeriod.slice(0, limit);
  const groups: PodHistoryMonthGroup[] = keys
    .map((yearMonth) => ({ yearMonth, pods: shown.filter((pod) => keyOf(pod) === yearMonth) }))
    .filter((group) => group.pods.length > 0);
  return { groups, count: inPeriod.length };
}
