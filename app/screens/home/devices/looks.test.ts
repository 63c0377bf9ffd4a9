/*
 * Pins the levels at which the battery badge changes its colour or text, and the rounding of the
 * pod's volume.
 */
import { expect, test } from 'vitest';
import { colors, ERROR_LINE } from '#app/design/tokens';
import { batteryLook } from './batteryLook';
import { shownVolume } from './podWidgetTexts';

// Both sides of each limit are listed: 31 and 30, then 11 and 10.
test.each([
  [100, '100', '#123456'],
  [31, '31', '#123456'],
  [30, '30', colors.warmYellow],
  [11, '11', colors.warmYellow],
  [10, '10', ERROR_LINE],
  [0, '0', ERROR_LINE],
  [-1, '--', colors.darkGrey],
  [null, '--', colors.darkGrey],
])('a battery at %s shows %s', (level, text, color) => {
  // The share of the fill is not compared here.
  expect(batteryLook(level, '#123456')).toMatchObject({ text, color });
});

test('a drop of liquid still counts as some', () => {
  expect([0, 1, 10, 11, 95, undefined].map((volume) => shownVolume(volume))).toEqual([0, 10, 10, 20, 100, 0]);
});
