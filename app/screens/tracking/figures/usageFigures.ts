/*
 * Adds up usage records into the figures for a day, a week, a month and the hours of one day.
 * usedDays groups the daily records by calendar day once; the weekly and monthly formatters look
 * their dates up in that index, while the daily and hourly ones take records already picked.
 * Nothing is kept between calls and no clock is read here, so the caller passes in the date, the
 * last hour or today.
 */
import type { Moment } from 'moment';
import type { DailyRecord, HourlyRecord } from '#app/device/usage/usageCollections';
import { daysFrom, isWithin, keyOfDate, keyOfRecord, startOfWeek } from './calendar';

export type DailyFigures = {
  total: number;
  totalLow: number;
  totalMed: number;
  totalHigh: number;
  totalSessions: number;
  avgPuffsBySession: number;
};
export type WeekdayTotal = { dayOfWeek: number; total: number; date: Moment };
export type WeeklyUsageData = {
  puffsPerDayOfWeek: WeekdayTotal[];
  totalPuffsWeek: number;
  totalLowWeek: number;
  totalMedWeek: number;
  totalHighWeek: number;
};
/** Null where there is nothing to count yet, which is not the same as no puffs. */
export type MonthDayTotal = { day: number; total: number | null; date: Moment };
export type MonthlyUsageData = {
  puffsPerDayOfMonth: MonthDayTotal[];
  totalPuffsMonth: number;
  totalLowMonth: number;
  totalMedMonth: number;
  totalHighMonth: number;
};
/** What was counted in the hour that ends at `hour` o'clock. */
export type HourTotal = { hour: number; total: number | null; power: number };

/** The days of one device, or of all of them together. */
type UsedDays = { on(date: Moment): readonly DailyRecord[] };

type Counts = 'total' | 'low' | 'med' | 'high' | 'sessions';

export function usedDays(records: readonly DailyRecord[], address: string | null): UsedDays {
  const byDay = new Map<string, DailyRecord[]>();
  for (const record of records) {
    // A null address lets the records of all devices through, so one day can hold several records.
    if (address !== null && record.serial !== address) continue;
    const key = keyOfRecord(record);
    const sameDay = byDay.get(key);
    if (sameDay) sameDay.push(record);
    else byDay.set(key, [record]);
  }
  // A day without records gives an empty list, which sums to 0. The function needs no `this`,
  // which is why callers can hand `days.on` straight to flatMap.
  return { on: (date) => byDay.get(keyOfDate(date)) ?? [] };
}

export const sumOf = <Field extends Counts>(records: readonly Record<Field, number>[], field: Field) =>
  records.reduce((sum, record) => sum + (record[field] ?? 0), 0);

/**
 * The average is rounded to whole puffs, 25 puffs in 4 sessions giving 6, and stays 0 without
 * sessions instead of dividing by zero.
 */
export function formatDailyResults(records: readonly DailyRecord[]): DailyFigures {
  const total = sumOf(records, 'total');
  const totalSessions = sumOf(records, 'sessions');
  return {
    total,
    totalLow: sumOf(records, 'low'),
    totalMed: sumOf(records, 'med'),
    totalHigh: sumOf(records, 'high'),
    totalSessions,
    avgPuffsBySession: totalSessions > 0 ? Math.round(total / totalSessions) : 0,
  };
}

/** The day's curve from midnight on, up to the hour under way or, after a flight to the west, to the last counted. */
export function formatHourlyResults(records: readonly HourlyRecord[], lastClockHour: number): HourTotal[] {
  // Buckets are named by the hour they end at, so at 14:20 the clock hour 14 means bucket 15 is
  // under way. A record for hour 17 would move the end of the curve to 17.
  const reached = Math.max(lastClockHour + 1, ...records.map(({ hour }) => hour));
  // There are 25 points, 0 to 24, because the curve starts with a fixed zero at midnight before
  // the 24 counted hours.
  return Array.from({ length: 25 }, (_, hour) => {
    const ofHour = records.filter((record) => record.hour === hour);
    if (hour === 0) return { hour, total: 0, power: 0 };
    if (ofHour.length === 0) return { hour, total: hour <= reached ? 0 : null, power: 0 };
    // Puffs of several records in one hour add up, but the power level is that of the last record
    // in the list.
    return { hour, total: sumOf(ofHour, 'total'), power: ofHour.at(-1)?.averagePowerLevel ?? 0 };
  });
}

/** Days stand where the calendar has them, also those counted when the weeks began on another day. */
export function formatWeeklyResult(days: UsedDays, date: Moment, locale: string): WeeklyUsageData {
  // The locale decides the first day, so `dayOfWeek` below is the position in this week, 0 to 6,
  // and not a fixed weekday.
  const dates = daysFrom(startOfWeek(date, locale), 7);
  const records = dates.flatMap(days.on);
  return {
    puffsPerDayOfWeek: dates.map((day, dayOfWeek) => ({
      dayOfWeek,
      total: sumOf(days.on(day), 'total'),
      date: day,
    })),
    totalPuffsWeek: sumOf(records, 'total'),
    totalLowWeek: sumOf(records, 'low'),
    totalMedWeek: sumOf(records, 'med'),
    totalHighWeek: sumOf(records, 'high'),
  };
}

export function formatMonthlyResult(
  days: UsedDays,
  date: Moment,
  locale: string,
  firstDayOfActivation: Moment,
  today: Moment,
): MonthlyUsageData {
  // Moment changes objects in place, so the clone keeps the caller's date as it is.
  const dates = daysFrom(date.clone().locale(locale).startOf('month'), date.daysInMonth());
  const records = dates.flatMap(days.on);
  const totalOn = (day: Moment) => {
    const ofDay = days.on(day);
    // Counted records win over the range: only an empty day is checked against activation and
    // today to choose between 0 and null.
    if (ofDay.length > 0) return sumOf(ofDay, 'total');
    return isWithin(day, firstDayOfActivation, today) ? 0 : null;
  };
  return {
    puffsPerDayOfMonth: dates.map((day) => ({ day: day.date(), total: totalOn(day), date: day })),
    totalPuffsMonth: sumOf(records, 'total'),
    totalLowMonth: sumOf(records, 'low'),
    totalMedMonth: sumOf(records, 'med'),
    totalHighMonth: sumOf(records, 'high'),
  };
}
