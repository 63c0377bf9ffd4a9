import moment from 'moment';
import { useEffect, useMemo, useState, useSyncExternalStore } from 'react';
import type { DailyRecord } from '#app/device/usage/usageCollections';
import { useAppSelector } from '#app/foundation/store/store';
import { selectStatsOptIn } from '#app/screens/tracking/figures/activation';
import { averagesByDevice } from '#app/screens/tracking/figures/averages';
import { followUsage } from '#app/screens/tracking/figures/followUsage';
import { useToday } from '#app/screens/tracking/UsageTracker/useNextDay';
import { pruneAlertRecords, puffTimesOf } from './alertRecords';
import { createLimitControl } from './limitControl';
import { createLimitServices } from './limitServices';

/** The limit of a device, sent to it again whenever it comes into reach. */
export function useLimit(address: string, isReachable: boolean) {
  const [control] = useState(() => createLimitControl(createLimitServices(address)));
  const state = useSyncExternalStore(control.subscribe, control.getState);
  useEffect(() => void control.load(isReachable), [control, isReachable]);
  return [state, control] as const;
}

/** The times of today's puffs, while the device counts them. */
export function useTodaysPuffs(address: string, isCounted: boolean): readonly number[] {
  const [times, setTimes] = useState<readonly number[]>([]);
  const today = useToday();
  // biome-ignore lint/correctness/useExhaustiveDependencies: each day leaves the one before behind.
  useEffect(() => void pruneAlertRecords().catch(() => undefined), [today]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each day is counted anew.
  useEffect(() => {
    if (isCounted) return followUsage('usagealerts', (records) => setTimes(puffTimesOf(records, address)));
  }, [address, isCounted, today]);
  return times;
}

/** Puffs on an average day before today, once the usage tracker has counted one. */
export function useAveragePuffs(address: string): number | null {
  const [records, setRecords] = useState<readonly DailyRecord[]>([]);
  const optIn = useAppSelector(selectStatsOptIn);
  const today = useToday();
  useEffect(() => followUsage('daily', setRecords), []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each day has its own average.
  return useMemo(
    () => averagesByDevice({ records, optIn, now: moment() }).get(address)?.avgPuffs ?? null,
    [records, optIn, address, today],
  );
}
