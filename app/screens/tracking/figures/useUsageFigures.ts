import moment, { type Moment } from 'moment';
import { useEffect, useMemo, useState } from 'react';
import type { DailyRecord, HourlyRecord } from '#app/device/usage/usageCollections';
import { CurrentDbHolder } from '#app/device/usage/usageDatabase';
import { useAppSelector } from '#app/foundation/store/store';
import { getFirstDayOfActivation, selectStatsOptIn } from './activation';
import { type Averages, averagesByDevice, averagesOf, storeAverages } from './averages';
import { isSameDay, keyOfDate, keyOfRecord } from './calendar';
import { followHours, followUsage } from './followUsage';
import {
  formatDailyResults,
  formatHourlyResults,
  formatMonthlyResult,
  formatWeeklyResult,
  sumOf,
  usedDays,
} from './usageFigures';

type Chosen = { address: string | null; date: Moment; locale: string };

/** Nobody waits for it, and the screen is still opening. */
const STORE_AFTER_MS = 1000;

const noRecords: readonly DailyRecord[] = [];

/**
 * All figures of the tracker for one device or all of them, on the day, in the week and in the month of the date.
 * They follow the database; the days are held in memory, so that another date is there at once.
 */
export function useUsageFigures({ address, date, locale }: Chosen) {
  const [read, setRead] = useState<readonly DailyRecord[] | null>(null);
  useEffect(() => followUsage('daily', setRead), []);
  const records = read ?? noRecords;
  const optIn = useAppSelector(selectStatsOptIn);

  const days = useMemo(() => usedDays(records, address), [records, address]);
  const hours = useHours(days.on(date), date);
  const averages = useAverages(read, address);
  const activation = useMemo(
    () => (read ? getFirstDayOfActivation(optIn, read, moment()) : null),
    [read, optIn],
  );

  const daily = useMemo(() => formatDailyResults(days.on(date)), [days, date]);
  const weekly = useMemo(() => formatWeeklyResult(days, date, locale), [days, date, locale]);
  const monthly = useMemo(
    () => activation && formatMonthlyResult(days, date, locale, activation, moment()),
    [days, date, locale, activation],
  );
  return { records, isUnused: read?.length === 0, activation, averages, daily, hours, weekly, monthly };
}

export type UsageFigures = ReturnType<typeof useUsageFigures>;

/** The day's curve; the one before stays until the new one is there. */
function useHours(ofDay: readonly DailyRecord[], date: Moment) {
  const [records, setRecords] = useState<readonly HourlyRecord[]>([]);
  const ids = ofDay.map(({ id }) => id).join();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the ids say which records are meant.
  useEffect(() => {
    if (ofDay.length > 0) {
      return followHours(
        ofDay.map(({ id }) => id),
        setRecords,
      );
    }
    setRecords([]);
  }, [ids]);
  return useMemo(() => {
    const now = moment();
    return formatHourlyResults(records, isSameDay(date, now) ? now.hour() : 23);
  }, [records, date]);
}

/** Today's puffs change no average, so that they are worked out anew only when an earlier day is. */
function useAverages(read: readonly DailyRecord[] | null, address: string | null): Averages {
  const optIn = useAppSelector(selectStatsOptIn);
  const records = read ?? noRecords;
  const today = keyOfDate(moment());
  const history = useMemo(() => {
    const earlier = records.filter((record) => keyOfRecord(record) !== today);
    return `${earlier.length} ${sumOf(earlier, 'total')} ${sumOf(earlier, 'sessions')}`;
  }, [records, today]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the history says which records are meant.
  const averages = useMemo(
    () => averagesByDevice({ records, optIn, now: moment() }),
    [history, today, optIn],
  );
  useEffect(() => {
    if (averages.size === 0) return;
    const store = async () => {
      const database = await CurrentDbHolder.get();
      if (database) await storeAverages(database, averages, moment());
    };
    // The next opening stores them.
    const timer = setTimeout(() => store().catch(() => undefined), STORE_AFTER_MS);
    return () => clearTimeout(timer);
  }, [averages]);
  return useMemo(() => averagesOf(averages, address), [averages, address]);
}
