/*
 * Shows a delay as two cyclic wheels, hours and minutes, side by side in one row. It keeps no
 * state: both wheels are driven by the delay passed in, and a turn comes back through onChange.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { WheelPicker } from '#app/design/pickers/WheelPicker';
import { WheelRow } from '#app/design/pickers/WheelRow';
import { useSpokenWords } from '#app/design/texts/spokenWords';
import { colors, fontFamilies } from '#app/design/tokens';
import { inclusiveRange } from '#app/foundation/text';
import type { Delay } from './autoLock';

/**
 * The change holds just the part whose wheel was turned, so the owner must merge it into the delay
 * it has; replacing the whole would lose the other part.
 */
type AutoLockPickerProps = { delay: Delay; onChange: (change: Partial<Delay>) => void; aemData: AemData };

/**
 * With 59 minutes on the other wheel the longest delay is 23 * 60 + 59 = 1439 minutes. Zero on
 * both can be chosen too, and the sheet's button refuses it.
 */
const HOURS = inclusiveRange(0, 23, 1);
const MINUTES = inclusiveRange(0, 59, 1);

export function AutoLockPicker({ delay, onChange, aemData }: AutoLockPickerProps) {
  const words = useSpokenWords();
  return (
    <WheelRow bandColor={colors.darkGrey} filled>
      <WheelPicker
        data={HOURS}
        isCyclic
        selectedItem={delay.hours}
        currentValue={delay.hours}
        onItemSelected={(hours) => onChange({ hours })}
        accessibilityLabel={words.hours}
        viewStyle={styles.wheel}
      />
      <Text style={styles.unit}>{getAemRawTextLabel(aemData.LOCK_SETTINGS_ONE_HOURS)}</Text>
      <View style={styles.gap} />
      <WheelPicker
        data={MINUTES}
        isCyclic
        selectedItem={delay.minutes}
        currentValue={delay.minutes}
        onItemSelected={(minutes) => onChange({ minutes })}
        accessibilityLabel={words.minutes}
        viewStyle={styles.wheel}
      />
      <Text style={styles.unit}>{getAemRawTextLabel(aemData.LOCK_SETTINGS_ONE_MINS)}</Text>
    </WheelRow>
  );
}

const styles = StyleSheet.create({
  wheel: { width: 64 },
  gap: { width: 24 },
  unit: { fontFamily: fontFamilies.MontserratSemiBold, fontSize: 14, color: colors.lightGrey },
});
