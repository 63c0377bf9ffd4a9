import moment, { type Moment } from 'moment';
import { type Ref, useEffect, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { type StyleProp, useWindowDimensions, View, type ViewStyle } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { inclusiveRange } from '#app/foundation/text';
import { FieldCaption } from '../fields/FieldCaption';
import { useSpokenWords } from '../texts/spokenWords';
import { colors, ScaledValue } from '../tokens';
import { dateOfBirth, isOfLegalAge } from './dateOfBirth';
import { WheelPicker } from './WheelPicker';
import { WheelRow } from './WheelRow';

export type DobPickerChange = {
  /** At 00:00 local time, or invalid. */
  date: Moment;
  legalAge: boolean;
  day: string;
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
];

type Positions = { day: number; month: number; year: number };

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
  const years = useMemo(
    () => [BLANK, ...Array.from({ length: 101 }, (_, age) => String(thisYear - age))],
    [thisYear],
  );
  const monthNames = [BLANK, ...MONTH_KEYS.map((key) => getAemRawTextLabel(aemData?.[key]))];
  const shownMonths = monthNames.join('|').toUpperCase();
  const months = useMemo(() => shownMonths.split('|'), [shownMonths]);

  const [positions, setPositions] = useState<Positions>({ day: 0, month: 0, year: defaultYear || 0 });
  const [isLegal, setIsLegal] = useState(false);
  const { width } = useWindowDimensions();
  const words = useSpokenWords();

  const test = (next: Positions) => {
    const day = DAYS[next.day];
    const month = monthNames[next.month];
    const year = years[next.year];
    if (!legalAge || day === undefined || month === undefined || year === undefined) return;
    const date = dateOfBirth(Number(year), next.month, Number(day));
    const passes = isOfLegalAge(date, legalAge);
    setIsLegal(passes);
    onChange?.({ date, legalAge: passes, day, month, year });
  };

  // Two wheels may come to rest before the screen is drawn anew.
  const placed = useRef(positions);
  const place = (next: Positions) => {
    placed.current = next;
    setPositions(next);
    test(next);
  };

  const turn = (wheel: keyof Positions, position: number) => {
    if (placed.current[wheel] !== position) place({ ...placed.current, [wheel]: position });
  };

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

  const latest = useRef({ setDate, test });
  latest.current = { setDate, test };
  useImperativeHandle(ref, () => ({ setDate: (text) => latest.current.setDate(text) }), []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the first show alone reports by itself.
  useEffect(() => latest.current.test(positions), []);

  const share = width - 2 * ScaledValue(27);
  const wheels = [
    { name: 'day', data: DAYS, width: 0.2 * share },
    { name: 'month', data: months, width: 0.55 * share },
    { name: 'year', data: years, width: 0.2 * share },
  ] as const;

  return (
    <View style={style}>
      <FieldCaption label={label} requiredLabel={requiredLabel} />
      <WheelRow bandColor={isLegal && legalAge ? colors.mint : colors.darkGrey}>
        {wheels.map(({ name, data, width: wheelWidth }) => (
          <WheelPicker
            key={name}
            isCyclic
            data={data}
            selectedItem={positions[name]}
            currentValue={data[positions[name]]}
            onItemSelected={(position) => turn(name, position)}
            accessibilityLabel={words[name]}
            viewStyle={{ width: wheelWidth }}
          />
        ))}
      </WheelRow>
    </View>
  );
}
