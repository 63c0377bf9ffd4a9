import moment, { type Moment } from 'moment';

/** When a device was last seen, of today only the time; the prefix comes before that. */
export function lastSeenText(seconds: number, today: string, locale: string, now: Moment = moment()): string {
  const time = moment.unix(seconds).locale(locale);
  const isEnglish = locale.split('-')[0] === 'en';
  if (time.isSame(now, 'day')) return `${today} ${time.format(isEnglish ? 'h:mm A' : 'LT')}`.trim();
  return time.format(isEnglish ? 'M/D/YY h:mm A' : 'l LT');
}
