import type { Moment } from 'moment';
import type { DailyRecord } from '#app/device/usage/usageCollections';
import { firstDayOfWeek } from '#app/device/usage/weeks';

type DateFields = Pick<DailyRecord, 'day' | 'month' | 'year'>;

/** The same for a record and for the calendar day that it belongs to. */
export const keyOfRecord = ({ day, month, year }: DateFields) => `${day}|${month}|${year}`;
export const keyOfDate = (date: Moment) => `${date.date()}|${date.month() + 1}|${date.year() % 100}`;

export const isSameDay = (one: Moment, other: Moment) => keyOfDate(one) === keyOfDate(other);

export function startOfWeek(date: Moment, locale: string): Moment {
  const start = date.clone().locale(locale).startOf('day');
  return start.subtract((start.day() - firstDayOfWeek(locale) + 7) % 7, 'days');
}

/** So many days in a row, each from its own midnight. */
export const daysFrom = (start: Moment, count: number): Moment[] =>
  Array.from({ length: count }, (_, index) => start.clone().add(index, 'days').startOf('day'));

/** Whether the day lies between two others, these included. */
export const isWithin = (date: Moment, first: Moment, last: Moment) =>
  date.isBetween(first, last, 'day', '[]');

/** Some languages end what they shorten with a full stop, which looks lost in capitals. */
export const shortDate = (date: Moment, format: string) => date.format(format).replace(/\.$/, '');
