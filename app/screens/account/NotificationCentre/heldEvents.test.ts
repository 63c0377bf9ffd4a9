/*
 * Checks how events are merged and ordered, how their age is worded and which payloads count as
 * readable, with the clock held at a fixed noon so that ages come out exact.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ageOf, joinEvents, readPayload } from './heldEvents';

const NOW = new Date('2025-12-24T12:00:00Z');
/**
 * An ISO string has three decimals; the added 0 makes the four that the parser's format expects.
 */
const event = (event_id: string, secondsAgo = 0, read = false) => ({
  event_id,
  read,
  timestamp: new Date(NOW.getTime() - secondsAgo * 1000).toISOString().replace('Z', '0Z'),
});
const DAY = 86_400;

beforeEach(() => void vi.useFakeTimers({ now: NOW, toFake: ['Date'] }));
afterEach(() => void vi.useRealTimers());

// Only the day is sorted by: "b" stays before "a" although it is 40 seconds older.
it('keeps each event once, the latest day first, in the order of the answers', () => {
  const held = joinEvents([], [event('old', 2 * DAY), event('b', 50), event('a', 10)]);
  expect(held.map(({ event_id }) => event_id)).toEqual(['b', 'a', 'old']);
  const again = joinEvents([event('new'), event('b', 50, true)], held);
  expect(again.map(({ event_id }) => event_id)).toEqual(['new', 'b', 'a', 'old']);
  expect(again[1]?.read).toBe(true);
});

// The limits are exclusive: 3600 s is not yet over an hour and reads 60 min, 3601 s reads 1 h.
it.each([
  [-60, 'now'],
  [179, 'now'],
  [180, '3 min'],
  [3600, '60 min'],
  [3601, '1 h'],
  [DAY, '24 h'],
  [DAY + 1, '23/12/25'],
])('says how old an event of %d seconds is', (seconds, label) => {
  const texts = { now: 'now', minutesAgo: '$1 min', hoursAgo: '$1 h' };
  expect(ageOf(event('a', seconds), texts, 'en-gb')).toBe(label);
});

// JSON null parses without an error and has the type "object", so it needs a case of its own.
it('reads only what is an object', () => {
  const read = (text?: string) => readPayload({ ...event('a'), message_args: text ? [text] : undefined });
  expect(read('{"heading":"Hello"}')).toEqual({ heading: 'Hello' });
  expect([read(), read('{'), read('null'), read('"text"')]).toEqual([null, null, null, null]);
});
