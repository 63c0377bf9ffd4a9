import moment, { type Moment } from 'moment';
import { dateText, timeText } from '#app/design/texts/localTime';

/** When a device was last seen, of today only the time; the prefix comes before that. */
export function lastSeenText(seconds: number, today: string, locale: string, now: Moment = moment()): string {
  const time = moment.unix(seconds);
  const day = time.isSame(now, 'day') ? today : dateText(time, locale);
  return `${day} ${timeText(time, locale)}`.trim();
}
