import moment, { type Moment } from 'moment';
import { useRef, useState } from 'react';
import { View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { FieldCaption } from '#app/design/fields/FieldCaption';
import { DateWheels } from '#app/design/pickers/DateWheels';
import { MONTH_KEYS } from '#app/design/pickers/DOBPicker';
import { inclusiveRange } from '#app/foundation/text';

type DatePickerProps = {
  aemData: AemData;
  /** Where the wheels stand at first. */
  currentDate: Moment;
  /** Its year is the earliest on offer. */
  minDate: Moment;
  /** Told with every turn; the date is invalid when its month has no such day. */
  onDateChange: (change: { date: Moment }) => void;
  label: string;
};

const DAYS = inclusiveRange(1, 31, 1);

/** Three wheels for a day of the last years. */
export function DatePicker({ aemData, currentDate, minDate, onDateChange, label }: DatePickerProps) {
  const months = MONTH_KEYS.map((key) => getAemRawTextLabel(aemData[key]).toUpperCase());
  const [years] = useState(() => inclusiveRange(minDate.year(), moment().year(), 1).reverse());
  const [positions, setPositions] = useState({
    day: currentDate.date() - 1,
    month: currentDate.month(),
    year: Math.max(0, years.indexOf(String(currentDate.year()))),
  });
  // Two wheels may come to rest before the screen is drawn anew.
  const placed = useRef(positions);

  const turn = (wheel: keyof typeof positions, position: number) => {
    if (placed.current[wheel] === position) return;
    placed.current = { ...placed.current, [wheel]: position };
    setPositions(placed.current);
    const { day, month, year } = placed.current;
    if (months[month]) onDateChange({ date: moment([Number(years[year]), month, day + 1]) });
  };

  return (
    <View>
      <FieldCaption label={label} />
      <DateWheels days={DAYS} months={months} years={years} positions={positions} onTurn={turn} />
    </View>
  );
}
