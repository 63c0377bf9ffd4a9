/*
 * Checks the written form of one day and time in several locales.
 */
import moment from 'moment';
import { expect, it } from 'vitest';
import { dateText, timeText } from './localTime';

it.each([
  ['en-gb', '25/12/26 14:05'],
  ['en-ie', '25/12/26 14:05'],
  ['en-de', '25/12/26 14:05'],
  ['en-ca', '2026-12-25 2:05 PM'],
  ['de', '25.12.26 14:05'],
  ['de-dm', '25.12.26 14:05'],
  ['fr', '25/12/26 14:05'],
])('writes day and time as people do in %s', (locale, text) => {
  // Day 25 cannot be mistaken for a month, and an afternoon hour tells the 24-hour clock from AM
  // and PM.
  const time = moment('2026-12-25 14:05');
  // One function gets a Moment and the other a number, so both kinds of input are used.
  expect(`${dateText(time, locale)} ${timeText(time.valueOf(), locale)}`).toBe(text);
});
