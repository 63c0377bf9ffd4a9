/*
 * Puts a date of birth together from three wheels and reports it to the host with the result of
 * the age test. Turns by the user and texts given to setDate both go through place, which records
 * the positions, draws them and runs test. Position 0 of each list is the blank entry, so a day or
 * month has its own number as its position.
 */
import moment, { type Moment } from 'moment';
import { type Ref, useEffect, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { inclusiveRange } from '#app/foundation/text';
import { FieldCaption } from '../fields/FieldCaption';
import { DateWheels, type WheelPositions } from './DateWheels';
import { dateOfBirth, isOfLegalAge } from './dateOfBirth';

export type DobPickerChange = {
  /** At 00:00 local time, or invalid. */
  date: Moment;
  legalAge: boolean;
  day: string;
  /**
   * The label as the content gives it, while the wheel shows it in capitals; "--" when blank.
   */
  month: string;
  year: string;
};

export type DOBPickerHandle = {
  /** Takes a date written as "YYYY/MM/DD". */
  setDate: (text: string) => void;
};

type DOBPickerProps = {
  aemData?: AemData | null;
  label?: string | null;
  requiredLabel?: string | null;
  /** Without it no date is formed. */
  legalAge?: number | null;
  /** Where the year wheel starts, counted from this year as 1. */
  defaultYear?: number | null;
  onChange?: (change: DobPickerChange) => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<DOBPickerHandle>;
};

const BLANK = '--';
const DAYS = [BLANK, ...inclusiveRange(1, 31, 1)];
export const MONTH_KEYS = [
  'REGISTRATION_JANUARY',
  'REGISTRATION_FEBRUARY',
  'REGISTRATION_MARCH',
  'REGISTRATION_APRIL',
  'REGISTRATION_MAY',
  'REGISTRATION_JUNE',
  'REGISTRATION_JULY',
  'REGISTRATION_AUGUST',
  'REGISTRATION_SEPTEMBER',
  'REGISTRATION_OCTOBER',
  'REGISTRATION_NOVEMBER',
  'REGISTRATION_DECEMBER',
] as const;

/** Three wheels for a date of birth with the test of the market's legal age. */
export function DOBPicker({
  aemData,
  label,
  requiredLabel,
  legalAge,
  defaultYear,
  onChange,
  style,
  ref,
}: DOBPickerProps) {
  const thisYear = moment().year();
  // Position 1 is this year and position 101 the year a century ago. A defaultYear of 19 therefore
  // starts the wheel at this year minus 18.
  const years = useMemo(
    () => [BLANK, ...Array.from({ length: 101 }, (_, age) => String(thisYear - age))],
    [thisYear],
  );
  const monthNames = [BLANK, ...MONTH_KEYS.map((key) => getAemRawTextLabel(aemData?.[key]))];
  // The names are built anew on every render. Joined into one text they compare by content, so the
  // month wheel gets a new array, and rebuilds its rows, after a change of wording and not on each
  // render.
  const shownMonths = monthNames.join('|').toUpperCase();
  const months = useMemo(() => shownMonths.split('|'), [shownMonths]);

  const [positions, setPositions] = useState<WheelPositions>({ day: 0, month: 0, year: defaultYear || 0 });
  const [isLegal, setIsLegal] = useState(false);

  const test = (next: WheelPositions) => {
    const day = DAYS[next.day];
    const month = monthNames[next.month];
    const year = years[next.year];
    // A position of -1 gives undefined here and ends the test without a report. A blank entry
    // passes, and its "--" becomes NaN for day and year or 0 for the month.
    if (!legalAge || day === undefined || month === undefined || year === undefined) return;
    const date = dateOfBirth(Number(year), next.month, Number(day));
    const passes = isOfLegalAge(date, legalAge);
    setIsLegal(passes);
    onChange?.({ date, legalAge: passes, day, month, year });
  };

  // Two wheels may come to rest before the screen is drawn anew.
  const placed = useRef(positions);
  const place = (next: WheelPositions) => {
    placed.current = next;
    setPositions(next);
    test(next);
  };

  const turn = (wheel: keyof WheelPositions, position: number) => {
    // A wheel that comes to rest where it already stood causes no second report.
    if (placed.current[wheel] !== position) place({ ...placed.current, [wheel]: position });
  };

  // Reads "1990/05/07" as day position 7, month position 5 and the place of "1990" among the
  // years. parseInt drops the leading zeros, which the day entries lack. A part that is not on its
  // wheel becomes -1.
  const setDate = (text: string) => {
    if (typeof text !== 'string' || !text.includes('/')) return;
    const [year = '', month = '', day = ''] = text.split('/');
    const monthNumber = Number.parseInt(month, 10);
    place({
      day: DAYS.indexOf(String(Number.parseInt(day, 10))),
      month: monthNames[monthNumber] === undefined ? -1 : monthNumber,
      year: years.indexOf(year),
    });
  };

  // The handle and the first effect are created once; through this ref they reach the functions of
  // the latest render, with its labels, legal age and onChange.
  const latest = useRef({ setDate, test });
  latest.current = { setDate, test };
  useImperativeHandle(ref, () => ({ setDate: (text) => latest.current.setDate(text) }), []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the first show alone reports by itself.
  useEffect(() => latest.current.test(positions), []);

  return (
    <View style={style}>
      <FieldCaption label={label} requiredLabel={requiredLabel} />
      <DateWheels
        days={DAYS}
        months={months}
        years={years}
        positions={positions}
        onTurn={turn}
        isConfirmed={isLegal && Boolean(legalAge)}
      />
    </View>
  );
}
