/*
 * Checks isReminderDue against a table of stored waits, market settings and days gone by, with the
 * time passed in instead of read from the clock.
 */
import { expect, test } from 'vitest';
import { isReminderDue } from './notificationReminder';

const DAY = 86_400_000;
const signIn = new Date(2026, 0, 10, 12).getTime();

test.each([
  ['the market’s days', { lastLoginDate: signIn }, '7', 7, true],
  ['not a day earlier', { lastLoginDate: signIn }, 7, 6.9, false],
  ['thirty days where the market says nothing', { lastLoginDate: signIn }, '', 30, true],
  [
    'fifteen days once put off',
    { lastLoginDate: signIn, isSnoozedNotificationsPermissionCheck: true },
    7,
    14.9,
    false,
  ],
  ['and then again', { lastLoginDate: signIn, isSnoozedNotificationsPermissionCheck: true }, 60, 15, true],
  ['never once refused', { lastLoginDate: -1 }, 7, 999, false],
  ['never without a start', {}, 7, 999, false],
])('the reminder comes after %s', (_, stored, marketDays, days, isDue) => {
  expect(isReminderDue(stored, marketDays, signIn + days * DAY)).toBe(isDue);
});
