import moment, { type Moment } from 'moment';
import type { ContentKey } from '#app/content/aemData';

export type ExportDateRange = { startDate: Moment; endDate: Moment };

/** The backend keeps nothing that is older. */
export const FIRST_DAY = moment('2025-09-12', 'YYYY-MM-DD');

export const wholeRange = (now = moment()): ExportDateRange => ({
  startDate: FIRST_DAY,
  endDate: moment.max(now, FIRST_DAY),
});

type RangeStep = 'start' | 'end';

/** A range that is being chosen: the first day, then the last one. */
type RangeChoice = {
  range: ExportDateRange;
  step: RangeStep;
  /** Content key of what is wrong with the day on the wheels. */
  error: ContentKey | null;
  /** False while the wheels show a day that no calendar has. */
  isValid: boolean;
};

const TOO_EARLY = 'ERROR_DATE_BEFORE_DEFAULT';
const END_BEFORE_START = 'ERROR_END_DATE_BEFORE_START_DATE';

export const beginChoice = (range: ExportDateRange): RangeChoice => ({
  range,
  step: 'start',
  error: null,
  isValid: true,
});

/** A day that is refused leaves the range as it was. */
export function pickDate(choice: RangeChoice, date: Moment): RangeChoice {
  if (!date.isValid()) return { ...choice, isValid: false };
  const { range, step } = choice;
  if (step === 'start') {
    if (date.isBefore(FIRST_DAY)) return { ...choice, isValid: true, error: TOO_EARLY };
    return { ...choice, isValid: true, error: null, range: { ...range, startDate: date } };
  }
  if (date.isBefore(range.startDate)) return { ...choice, isValid: true, error: END_BEFORE_START };
  return { ...choice, isValid: true, error: null, range: { ...range, endDate: date } };
}

/** An end in a year that the wheels no longer offer moves into the first year that they do. */
export function goToEnd({ range }: RangeChoice): RangeChoice {
  const { startDate, endDate } = range;
  const shownEnd = endDate.year() < startDate.year() ? endDate.clone().year(startDate.year()) : endDate;
  return {
    range: { startDate, endDate: shownEnd },
    step: 'end',
    error: shownEnd.isBefore(startDate) ? END_BEFORE_START : null,
    isValid: true,
  };
}

export const backToStart = (choice: RangeChoice): RangeChoice => ({
  ...choice,
  step: 'start',
  error: null,
  isValid: true,
});

export const canConfirm = ({ error, isValid }: RangeChoice) => isValid && !error;
