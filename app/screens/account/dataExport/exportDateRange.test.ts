/*
 * Walks the pure functions of the date choice through picks of a first and a last day. Each step
 * takes the choice that the one before returned, starting from a range that runs from 2025-09-12
 * to noon on 2025-11-03.
 */
import moment from 'moment';
import { expect, test } from 'vitest';
import { backToStart, beginChoice, canConfirm, goToEnd, pickDate, wholeRange } from './exportDateRange';

/**
 * Gives midnight, as the picked days of these tests are compared by moment and not by calendar
 * day.
 */
const day = (text: string) => moment(text, 'YYYY-MM-DD');
/**
 * Midday on purpose: midnight of the same day lies before it, so today passes as a first day,
 * while midnight of 2025-11-04 does not.
 */
const noon = moment('2025-11-03T12:00:00');
const begin = () => beginChoice(wholeRange(noon));
/**
 * Flattens a choice for comparison. The rest still carries isValid, which canConfirm needs.
 */
const shown = ({ range, error, ...choice }: ReturnType<typeof begin>) => ({
  from: range.startDate.format('YYYY-MM-DD'),
  to: range.endDate.format('YYYY-MM-DD'),
  error,
  canConfirm: canConfirm({ range, error, ...choice }),
});

// The first day itself is allowed and the day before is refused with an error. April has no 31st,
// so that pick blocks confirming without an error; both refusals leave the start as it was.
test.each([
  ['2025-09-12', { from: '2025-09-12', error: null, canConfirm: true }],
  ['2025-09-11', { from: '2025-09-12', error: 'ERROR_DATE_BEFORE_DEFAULT', canConfirm: false }],
  ['2025-04-31', { from: '2025-09-12', error: null, canConfirm: false }],
])('the first day %s', (picked, expected) => {
  expect(shown(pickDate(begin(), day(picked)))).toMatchObject(expected);
});

test('the last day may be the first one, but not an earlier one', () => {
  const atEnd = goToEnd(pickDate(begin(), day('2025-10-10')));
  expect(shown(atEnd)).toMatchObject({ to: '2025-11-03', canConfirm: true });
  const early = pickDate(atEnd, day('2025-10-09'));
  expect(shown(early)).toMatchObject({ error: 'ERROR_END_DATE_BEFORE_START_DATE', canConfirm: false });
  expect(shown(pickDate(early, day('2025-10-10')))).toMatchObject({ to: '2025-10-10', canConfirm: true });
  expect(shown(backToStart(early))).toMatchObject({ error: null, canConfirm: true });
});

test('a first day behind the last one is told at once, and today still counts as today', () => {
  expect(shown(goToEnd(pickDate(begin(), day('2025-11-04')))).error).toBe('ERROR_END_DATE_BEFORE_START_DATE');
  expect(shown(goToEnd(pickDate(begin(), day('2025-11-03')))).canConfirm).toBe(true);
  // The wheels begin with the year of the first day.
  expect(shown(goToEnd(pickDate(begin(), day('2026-01-05'))))).toMatchObject({
    to: '2026-11-03',
    canConfirm: true,
  });
});

test('a phone whose clock stands before the first day still has a range', () => {
  expect(shown(beginChoice(wholeRange(day('2020-01-01')))).to).toBe('2025-09-12');
});
