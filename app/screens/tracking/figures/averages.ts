import moment, { type Moment } from 'moment';
import type { DailyRecord, StatsRecord } from '#app/device/usage/usageCollections';
import { changeUsage, type UsageDatabase } from '#app/device/usage/usageDump';
import type { ThingProperty } from '#app/foundation/thing';
import { getOldestPuffTime, optInTime } from './activation';
import { keyOfDate, keyOfRecord } from './calendar';
import { sumOf } from './usageFigures';

export type Averages = { avgPuffs: number; avgDailySessions: number };

type AverageRequest = {
  /** All there are, of every device and day. */
  records: readonly DailyRecord[];
  optIn: ThingProperty | undefined;
  now: Moment;
};

/** The averages of each device that was used before today: a day in progress would pull them down. */
export function averagesByDevice({ records, optIn, now }: AverageRequest): Map<string, Averages> {
  const averages = new Map<string, Averages>();
  if (!optIn) return averages;
  const today = keyOfDate(now);
  const earlier = records.filter((record) => keyOfRecord(record) !== today);
  const days = countedDays(optIn, records, now);
  const average = (sum: number) => (days > 0 ? Math.round(sum / days) : 0);
  for (const serial of new Set(earlier.map((record) => record.serial))) {
    const ofDevice = earlier.filter((record) => record.serial === serial);
    averages.set(serial, {
      avgPuffs: average(sumOf(ofDevice, 'total')),
      avgDailySessions: average(sumOf(ofDevice, 'sessions')),
    });
  }
  return averages;
}

/** Those of one device, or of all of them together. */
export function averagesOf(averages: ReadonlyMap<string, Averages>, address: string | null): Averages {
  const chosen = [...averages].filter(([serial]) => address === null || serial === address);
  return {
    avgPuffs: chosen.reduce((sum, [, { avgPuffs }]) => sum + avgPuffs, 0),
    avgDailySessions: chosen.reduce((sum, [, { avgDailySessions }]) => sum + avgDailySessions, 0),
  };
}

/** Whole days since the counting began, without today. */
function countedDays(optIn: ThingProperty, records: readonly DailyRecord[], now: Moment): number {
  const agreed = optInTime(optIn);
  if (!agreed) return 1;
  const start = moment.min(agreed, getOldestPuffTime(records, now));
  return now.clone().startOf('day').diff(start.startOf('day'), 'days');
}

/** For the archive alone: here they are worked out from the days, which may still come in. */
export async function storeAverages(
  database: UsageDatabase,
  averages: ReadonlyMap<string, Averages>,
  now: Moment,
): Promise<void> {
  const stats: StatsRecord[] = [...averages].map(([serial, { avgPuffs, avgDailySessions }]) => ({
    serial,
    dailyAvg: avgPuffs,
    dailySessAvg: avgDailySessions,
    lastUpdated: moment(now).locale('en').format('L'),
  }));
  await changeUsage(database, async () => {
    const isNew = (each: StatsRecord) => {
      const known = database.stats.get(each.serial);
      return known?.dailyAvg !== each.dailyAvg || known.lastUpdated !== each.lastUpdated;
    };
    // The user may have had everything deleted since.
    if (!database.daily.isEmpty()) await database.stats.put(stats.filter(isNew));
  });
}
