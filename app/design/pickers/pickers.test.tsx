/*
 * Checks the age rules, the date-of-birth picker and the time picker against a fake clock that
 * starts at 15:00 on 10 May 2026. Wheels are turned with key and pointer events, and the clock is
 * then moved by hand until they rest, because the pickers report from timers. The picker tests
 * mostly collect the reported changes in an array and look at the last one.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { createRef } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AEMComponent } from '#app/content/aem/AEMComponent';
import { renderWidget } from '../renderWidget';
import { ScaledValue } from '../tokens';
import { DOBPicker, type DOBPickerHandle, type DobPickerChange } from './DOBPicker';
import { dateOfBirth, isOfLegalAge } from './dateOfBirth';
import { TimePicker, type TimePickerChange, type TimePickerHandle } from './TimePicker';

beforeEach(() => {
  vi.useFakeTimers();
  // Date counts months from 0, so 4 is May here, while dateOfBirth takes 5 for May.
  vi.setSystemTime(new Date(2026, 4, 10, 15));
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * Inside act, so that state set by the timers is rendered before the next expectation.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTime(ms));

function turn(name: string, key: string) {
  fireEvent.keyDown(screen.getByRole('spinbutton', { name }), { key });
  pass(500);
}

// The first four rows lie on either side of a limit: on 10 May 2026 somebody born on 10 May 2008
// is just 18 and a day later still 17, while 10 May 1926 gives 100, which is no longer below
// MAXIMUM_AGE, and a day later 99. The others are days that do not exist, next to the leap day of
// 2000, which does.
test.each([
  [[2008, 5, 10], true],
  [[2008, 5, 11], false],
  [[1926, 5, 10], false],
  [[1926, 5, 11], true],
  [[2000, 4, 31], false],
  [[2000, 2, 29], true],
  [[2001, 2, 29], false],
  [[Number.NaN, 2, 1], false],
  [[2000, 0, 1], false],
] as const)('born on %j is of age: %s', ([year, month, day], expected) => {
  expect(isOfLegalAge(dateOfBirth(year, month, day), 18)).toBe(expected);
});

test('who was born on 29 February comes of age on 1 March', () => {
  // ageOf compares month * 100 + day with months from 0: 28 February gives 128 against 129 for the
  // birthday, so the age is 2026 - 2008 - 1 = 17. On 1 March it is 201 against 129, and the age is
  // 18.
  vi.setSystemTime(new Date(2026, 1, 28, 23));
  expect(isOfLegalAge(dateOfBirth(2008, 2, 29), 18)).toBe(false);
  vi.setSystemTime(new Date(2026, 2, 1));
  expect(isOfLegalAge(dateOfBirth(2008, 2, 29), 18)).toBe(true);
});

test('the month of a date of birth is the place on the wheel, even without month names', () => {
  const changes: DobPickerChange[] = [];
  const ref = createRef<DOBPickerHandle>();
  renderWidget(<DOBPicker ref={ref} legalAge={18} onChange={(change) => changes.push(change)} />);
  // Mounting alone reports once, with all three parts still unset.
  expect(changes).toHaveLength(1);
  expect(changes[0]).toMatchObject({ legalAge: false, day: '--', month: '--', year: '--' });

  act(() => ref.current?.setDate('2008/12/05'));
  expect(changes.at(-1)?.date.format('YYYY/MM/DD')).toBe('2008/12/05');
  expect(changes.at(-1)?.legalAge).toBe(false);
  turn('Month', 'ArrowUp');
  expect(changes.at(-1)?.date.format('YYYY/MM/DD')).toBe('2008/11/05');

  // The wheels stand on 2008/11/05 now, so accepting either text, the one with dashes or the one
  // with the year 1800, would add a change.
  const { length } = changes;
  act(() => ref.current?.setDate('2008-12-05'));
  act(() => ref.current?.setDate('1800/12/05'));
  expect(changes).toHaveLength(length);
});

test('wheels that come to rest together form a date with the month as the content names it', () => {
  const changes: DobPickerChange[] = [];
  const aemData = { REGISTRATION_JANUARY: new AEMComponent({ text: 'Januar' }) };
  renderWidget(
    <DOBPicker
      legalAge={18}
      defaultYear={27}
      aemData={aemData}
      onChange={(change) => changes.push(change)}
    />,
  );
  // Both wheels are set going before the clock moves, so they stop together. From the unset entry
  // one step down leads to the first real one, day 1 and January.
  for (const name of ['Day', 'Month'])
    fireEvent.keyDown(screen.getByRole('spinbutton', { name }), { key: 'ArrowDown' });
  pass(500);
  // A defaultYear of 27 is not taken as a year: with the clock in 2026 it puts the wheel on 2000.
  // The change carries the month as the content spells it, while the wheel itself reads it in
  // capitals.
  expect(changes.at(-1)).toMatchObject({ day: '1', month: 'Januar', year: '2000', legalAge: true });
  expect(screen.getByRole('spinbutton', { name: 'Month' }).getAttribute('aria-valuetext')).toBe('JANUAR');
});

test('without a legal age no date is formed', () => {
  const onChange = vi.fn();
  renderWidget(<DOBPicker legalAge={0} onChange={onChange} />);
  // A legal age of 0 counts as none, so neither mounting nor this turn reports anything.
  turn('Day', 'ArrowDown');
  expect(onChange).not.toHaveBeenCalled();
});

/**
 * The day is part of the text to show that the time falls on the clock's today, the 10th; 'none'
 * marks a change without a time.
 */
const timesOf = (changes: TimePickerChange[]) =>
  changes.map(({ selectedTime }) => selectedTime?.format('DD HH:mm') ?? 'none');

test('a time picker reports the initial time and every turn of a wheel', () => {
  const changes: TimePickerChange[] = [];
  const onMove = vi.fn();
  renderWidget(
    <TimePicker initialValue="12:00 AM" onChange={(change) => changes.push(change)} onMove={onMove} />,
  );
  expect(timesOf(changes).at(0)).toBe('none');
  expect(timesOf(changes).at(-1)).toBe('10 00:00');
  fireEvent.keyDown(screen.getByRole('spinbutton', { name: 'AM or PM' }), { key: 'ArrowDown' });
  expect(onMove.mock.calls).toEqual([[true]]);
  // After 200 ms the new time is already reported, but the wheel counts as moving until 300 ms
  // later. A host that waits for onMove(false) thus has the time by then.
  pass(200);
  expect(timesOf(changes).at(-1)).toBe('10 12:00');
  expect(onMove.mock.calls).toEqual([[true]]);
  pass(300);
  expect(onMove.mock.calls).toEqual([[true], [false]]);
});

test('a tap on the next entry turns the wheel to it, a finger that scrolls does not', () => {
  const changes: TimePickerChange[] = [];
  renderWidget(<TimePicker initialValue="08:30 PM" onChange={(change) => changes.push(change)} />);
  const minutes = screen.getByRole('spinbutton', { name: 'Minutes' });
  const finger = { pointerType: 'touch', clientY: ScaledValue(48) };
  fireEvent.pointerDown(minutes, finger);
  fireEvent.pointerUp(minutes, finger);
  pass(500);
  expect(timesOf(changes).at(-1)).toBe('10 20:31');
  fireEvent.pointerDown(minutes, finger);
  // The touch ends by leaving the wheel and not by lifting the finger, so it is no tap and 31
  // stays.
  fireEvent.pointerLeave(minutes, finger);
  pass(500);
  expect(timesOf(changes).at(-1)).toBe('10 20:31');
});

test('a minute that the wheel lacks stays until that wheel is turned', () => {
  const changes: TimePickerChange[] = [];
  const ref = createRef<TimePickerHandle>();
  renderWidget(
    <TimePicker
      ref={ref}
      minuteStep={5}
      initialValue="08:32 PM"
      onChange={(change) => changes.push(change)}
    />,
  );
  turn('Hours', 'ArrowDown');
  expect(timesOf(changes).at(-1)).toBe('10 20:32');
  // Home goes to the first minute, 00. The hour turned before, which had not changed the last
  // report, now counts too: 21:00 and not 20:00.
  turn('Minutes', 'Home');
  expect(timesOf(changes).at(-1)).toBe('10 21:00');
  // Text that is no time is reported as an invalid moment, not as a missing one; show() then goes
  // back to initialValue.
  act(() => ref.current?.setTime('soon'));
  expect(changes.at(-1)?.selectedTime?.isValid()).toBe(false);
  act(() => ref.current?.show());
  expect(timesOf(changes).at(-1)).toBe('10 20:32');
});
