import moment, { type Moment } from 'moment';
// Brings the forms of every market.
import '#app/device/usage/weeks';

const shown = (time: Moment | number, locale: string): Moment => {
  const local = moment(time).locale(locale);
  // English of a market that has no form of its own is not written the American way.
  return local.locale() === 'en' ? local.locale('en-gb') : local;
};

/** A day in figures, as the market writes it: 25/12/26 or 25.12.26. */
export function dateText(time: Moment | number, locale: string): string {
  const local = shown(time, locale);
  return local.format(local.localeData().longDateFormat('L').replace(/YYYY$/, 'YY'));
}

/** A time of day, as the market's clocks show it. */
export const timeText = (time: Moment | number, locale: string): string => shown(time, locale).format('LT');
