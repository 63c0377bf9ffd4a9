import type { MonthDayTotal } from '../figures/usageFigures';

type Days = readonly Pick<MonthDayTotal, 'total'>[];
type Month = { isCurrent: boolean; isFirst: boolean };

export const hasCount = ({ total }: Pick<MonthDayTotal, 'total'>) => total !== null;

/** The day that is told about until a finger asks for another. */
export function defaultDay(days: Days, { isCurrent, isFirst }: Month): number {
  if (isCurrent) return days.findLastIndex(hasCount);
  if (isFirst) return days.findIndex(hasCount);
  return Math.round(days.length / 2);
}

/** The nearest of the days that have a count; the days stand evenly from one edge to the other. */
export function dayAt(share: number, days: Days): number {
  const nearest = Math.round(share * (days.length - 1));
  return Math.min(days.findLastIndex(hasCount), Math.max(days.findIndex(hasCount), nearest));
}
