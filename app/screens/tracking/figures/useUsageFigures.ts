import moment, { type Moment } from 'moment';
import { useEffect, useMemo, useRef, useState } from 'react';
import type { DailyRecord, HourlyRecord } from '#app/device/usage/usageCollections';
import { CurrentDbHolder } from '#app/device/usage/usageDatabase';
import { useAppSelector } from '#app/foundation/store/store';
import { getFirstDayOfActivation, selectStatsOptIn } from './activation';
import { type Averages, queryDailyAllTimeAvg } from './averages';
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

function useAverages(read: readonly DailyRecord[] | null, address: string | null): Averages {
  const [averages, setAverages] = useState<Averages>({ avgPuffs: 0, avgDailySessions: 0 });
  const optIn = useAppSelector(selectStatsOptIn);
  const lastHistory = useRef<string | null>(null);
  const today = keyOfDate(moment());
  const history = useMemo(() => {
    const earlier = (read ?? noRecords).filter((record) => keyOfRecord(record) !== today);
    return `${today} ${sumOf(earlier, 'total')} ${sumOf(earlier, 'sessions')} ${optIn?.last_update}`;
  }, [read, today, optIn]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: today's puffs change no average.
  useEffect(() => {
    if (!read) return;
    let isOutdated = false;
    const isHistoryNew = lastHistory.current !== null && lastHistory.current !== history;
    lastHistory.current = history;
    const ask = async () => {
      const database = await CurrentDbHolder.get();
      const request = { address, records: read, optIn, now: moment(), isHistoryNew };
      const found = database && (await queryDailyAllTimeAvg(database, request));
      if (found && !isOutdated) setAverages(found);
    };
    // The last averages stay.
    ask().catch(() => undefined);
    return () => {
      isOutdated = true;
    };
  }, [read !== null, history, address, optIn]);
  return averages;
}
