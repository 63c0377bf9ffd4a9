import moment, { type Moment } from 'moment';
import { dateText } from '#app/design/texts/localTime';
import type { EventHistoryItem } from '#app/services/backend/iot';
import type { PushData } from '#app/services/notifications/pushPayload';

type EventPayload = PushData & { heading?: string; description?: string; icon?: string };

const timeOf = ({ timestamp }: EventHistoryItem): Moment => moment(timestamp, 'YYYY-MM-DDTHH:mm:ss.SSSSZ');

const dayOf = (event: EventHistoryItem) => timeOf(event).format('YYYY-MM-DD');

/** Each event once, in its latest form, the latest day first; within a day the answers keep their order. */
export function joinEvents(
  events: readonly EventHistoryItem[],
  more: readonly EventHistoryItem[],
): EventHistoryItem[] {
  const known = new Set(events.map(({ event_id }) => event_id));
  const all = [...events, ...more.filter(({ event_id }) => !known.has(event_id))];
  return all
    .map((event) => ({ event, day: dayOf(event) }))
    .sort((one, other) => other.day.localeCompare(one.day))
    .map(({ event }) => event);
}

/** What the event says and where it leads; null when it cannot be read. */
export function readPayload({ message_args }: EventHistoryItem): EventPayload | null {
  try {
    const payload = JSON.parse(message_args?.[0] ?? '');
    return payload && typeof payload === 'object' ? payload : null;
  } catch {
    return null;
  }
}

const HOUR = 3600;
const DAY = 24 * HOUR;

type AgeTexts = { now: string; minutesAgo: string; hoursAgo: string };

/** How long ago the event was, or its date once that is more than a day. */
export function ageOf(event: EventHistoryItem, texts: AgeTexts, locale: string): string {
  const time = timeOf(event);
  const age = (Date.now() - time.valueOf()) / 1000;
  if (age > DAY) return dateText(time, locale);
  if (age > HOUR) return texts.hoursAgo.replace('$1', String(Math.trunc(age / HOUR)));
  const minutes = Math.trunc(age / 60);
  return minutes < 3 ? texts.now : texts.minutesAgo.replace('$1', String(minutes));
}
