/*
 * Checks which day is chosen at first and which one a finger's place leads to. Days outside the
 * given range have null, and the results are raised by 1, so the expected numbers read as days of
 * the month.
 */
import { expect, test } from 'vitest';
import { dayAt, defaultDay } from './dayUnderFinger';

/** So many days, of which those from the first to the last have a count. */
const month = (length: number, first: number, last: number) =>
  Array.from({ length }, (_, index) => ({ total: index + 1 >= first && index + 1 <= last ? 0 : null }));

// For full months half the length is rounded: 31 / 2 gives index 16, day 17, and 28 / 2 gives
// index 14, day 15.
test.each([
  ['this month, up to today', month(31, 1, 12), { isCurrent: true, isFirst: false }, 12],
  ['the first days of all', month(30, 5, 20), { isCurrent: true, isFirst: true }, 20],
  ['the month in which it began', month(31, 10, 31), { isCurrent: false, isFirst: true }, 10],
  ['a full month of 31 days', month(31, 1, 31), { isCurrent: false, isFirst: false }, 17],
  ['a full month of 28 days', month(28, 1, 28), { isCurrent: false, isFirst: false }, 15],
])('%s', (_, days, kind, expected) => {
  expect(defaultDay(days, kind) + 1).toBe(expected);
});

test('the finger finds the day below it, and never one without a count', () => {
  const days = month(30, 5, 20);
  // Places are steps of one day, 29 of them across 30 days: 9.6 rounds to index 10, day 11, and 25
  // is held back to day 20.
  const found = [-0.2, 0, 4, 9.6, 15, 19, 25, 40].map((place) => dayAt(place / 29, days) + 1);
  expect(found).toEqual([5, 5, 5, 11, 16, 20, 20, 20]);
});
