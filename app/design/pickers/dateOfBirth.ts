import moment, { type Moment } from 'moment';

const MAXIMUM_AGE = 100;

/** Invalid when a part is missing or the month has no such day. */
export const dateOfBirth = (year: number, month: number, day: number): Moment =>
  month >= 1 && month <= 12 && day >= 1 ? moment([year, month - 1, day]) : moment.invalid();

/** Whole years up to today; who was born on 29 February is older from 1 March in a common year. */
function ageOf(date: Moment, now = moment()): number {
  const dayOfYear = (day: Moment) => day.month() * 100 + day.date();
  const hadBirthday = dayOfYear(now) >= dayOfYear(date);
  return Math.max(0, now.year() - date.year() - (hadBirthday ? 0 : 1));
}

/** Whether anybody can have been born then who uses the app today. */
export const isPossibleBirth = (date: Moment, now = moment()) =>
  date.isValid() && ageOf(date, now) < MAXIMUM_AGE;

export const isOfLegalAge = (date: Moment, legalAge: number, now = moment()) =>
  isPossibleBirth(date, now) && ageOf(date, now) >= legalAge;
