/*
 * Lays three wheels out in a row and passes each stop on to the host with the name of its wheel.
 * It keeps no positions itself: the host must hand the new ones back through positions.
 */
import { useWindowDimensions } from 'react-native';
import { useSpokenWords } from '../texts/spokenWords';
import { colors, ScaledValue } from '../tokens';
import { WheelPicker } from './WheelPicker';
import { WheelRow } from './WheelRow';

/** Where each wheel stands in its list. */
export type WheelPositions = { day: number; month: number; year: number };

type DateWheelsProps = {
  days: string[];
  months: string[];
  years: string[];
  positions: WheelPositions;
  onTurn: (wheel: keyof WheelPositions, position: number) => void;
  isConfirmed?: boolean;
};

/** Day, month and year side by side. */
export function DateWheels({ days, months, years, positions, onTurn, isConfirmed }: DateWheelsProps) {
  const { width } = useWindowDimensions();
  const words = useSpokenWords();
  const share = width - 2 * ScaledValue(27);
  // The names double as keys into positions and the spoken words. The parts add up to 0.95 of the
  // share: at 320 points the wheels are 64, 176 and 64 wide.
  const wheels = [
    { name: 'day', data: days, part: 0.2 },
    { name: 'month', data: months, part: 0.55 },
    { name: 'year', data: years, part: 0.2 },
  ] as const;
  return (
    <WheelRow bandColor={isConfirmed ? colors.mint : colors.darkGrey}>
      {wheels.map(({ name, data, part }) => (
        <WheelPicker
          key={name}
          isCyclic={data.length > 2}
          data={data}
          selectedItem={positions[name]}
          currentValue={data[positions[name]]}
          onItemSelected={(position) => onTurn(name, position)}
          accessibilityLabel={words[name]}
          viewStyle={{ width: part * share }}
        />
      ))}
    </WheelRow>
  );
}
