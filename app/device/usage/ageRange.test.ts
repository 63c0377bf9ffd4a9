/*
 * Checks the age ranges on a fixed day, 5 May 2025 at noon: whoever turns 25 that day is in
 * '25-34', a day later still in '18-24'.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { calcAgeRange } from './ageRange';

afterEach(() => vi.useRealTimers());

test.each([
  ['2000/05/05', '25-34'],
  ['2000/05/06', '18-24'],
  ['1960-05-05T00:00:00.000Z', '65+'],
  ['1960-05-07', '55-64'],
  ['2007/05/06', undefined],
  ['soon', undefined],
  [null, ''],
])('somebody born on %s is %s', (dateOfBirth, range) => {
  vi.useFakeTimers({ now: new Date(2025, 4, 5, 12) });
  expect(calcAgeRange(dateOfBirth)).toBe(range);
});
