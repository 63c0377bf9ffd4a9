import moment, { type Moment } from 'moment';
import type { DailyRecord, StatsRecord, UsageDatabase } from '#app/device/usage/usageCollections';
import { changeUsage, documentsOf } from '#app/device/usage/usageDump';
import type { ThingProperty } from '#app/foundation/thing';
import { getOldestPuffTime, optInTime } from './activation';
import { keyOfDate, keyOfRecord } from './calendar';
import { sumOf } from './usageFigures';

export type Averages = { avgPuffs: number; avgDailySessions: number };

type AverageRequest = {
  /** Null for all devices. */
  address: string | null;
  /** All there are, of every device and day. */
  records: readonly DailyRecord[];
  optIn: ThingProperty | undefined;
  now: Moment;
  /** Earlier days have come in since the last request, so today's stored averages no longer hold. */
  isHistoryNew?: boolean;
};

/** A change has the whole database written, which would slow the screen down while it opens. */
const STORE_AFTER_MS = 1000;

/** The day as stored averages name it, in one form whatever the user's language. */
export const statsDay = (date: Moment) => moment(date).locale('en').format('L');

/** A day in progress would pull the average down. */
function beforeToday({ records, address, now }: AverageRequest) {
  const today = keyOfDate(now);
  return records.filter(
    (record) => keyOfRecord(record) !== today && (address === null || record.serial === address),
  );
}

/** Averages of all days but today. They are worked out once a day and stored, since alerts and uploads read them. */
export async function queryDailyAllTimeAvg(
  database: UsageDatabase,
  request: AverageRequest,
): Promise<Averages | null> {
  const { address, now, isHistoryNew } = request;
  if (isHistoryNew)
    return calculateDailyStatistics(database, request, beforeToday({ ...request, address: null }));
  const earlier = beforeToday(request);
  const expected = new Set(address === null ? earlier.map(({ serial }) => serial) : [address]);
  const stored = (await documentsOf(database, 'stats')).filter(
    ({ serial, lastUpdated }) => lastUpdated === statsDay(now) && (address === null || serial === address),
  );
  const known = new Set(stored.map(({ serial }) => serial));
  const isComplete = [...expected].every((serial) => known.has(serial));
  if (isComplete) return together(stored);
  return calculateDailyStatistics(database, request, earlier);
}

const together = (stats: readonly StatsRecord[]): Averages => ({
  avgPuffs: stats.reduce((sum, { dailyAvg }) => sum + (dailyAvg ?? 0), 0),
  avgDailySessions: stats.reduce((sum, { dailySessAvg }) => sum + (dailySessAvg ?? 0), 0),
});

async function calculateDailyStatistics(
  database: UsageDatabase,
  { address, records, optIn, now }: AverageRequest,
  earlier: readonly DailyRecord[],
): Promise<Averages | null> {
  if (!optIn) return null;
  const days = countedDays(optIn, records, now);
  const average = (sum: number) => (days > 0 ? Math.round(sum / days) : 0);
  const stats = [...new Set(earlier.map(({ serial }) => serial))].map((serial) => {
    const ofDevice = earlier.filter((record) => record.serial === serial);
    return {
      serial,
      dailyAvg: average(sumOf(ofDevice, 'total')),
      dailySessAvg: average(sumOf(ofDevice, 'sessions')),
      lastUpdated: statsDay(now),
    };
  });
  if (stats.length > 0) setTimeout(() => store(database, stats), STORE_AFTER_MS);
  return together(stats.filter(({ serial }) => address === null || serial === address));
}

/** They can be worked out again, so nobody waits for them or hears of a failure. */
function store(database: UsageDatabase, stats: StatsRecord[]) {
  changeUsage(database, async () => {
    // The user may have had everything deleted since.
    const days = await documentsOf(database, 'daily');
    if (days.length > 0) await database.stats.bulkUpsert(stats);
  }).catch(() => undefined);
}

/** Whole days since the counting began, without today. */
function countedDays(optIn: ThingProperty, records: readonly DailyRecord[], now: Moment): number {
  const agreed = optInTime(optIn);
  if (!agreed) return 1;
  const start = moment.min(agreed, getOldestPuffTime(records, now));
  return now.clone().startOf('day').diff(start.startOf('day'), 'days');
}
