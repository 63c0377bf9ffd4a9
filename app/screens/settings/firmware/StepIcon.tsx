/*
 * Draws the icon of an update step, hidden from screen readers, with a small cross over it when
 * the view asks for one.
 */
import { StyleSheet, View } from 'react-native';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors, ERROR_LINE, ScaledValue } from '#app/design/tokens';
import type { StepView } from './stepViews';

const SIZE = 49;
const LARGE = 65;

/** What the step is about, crossed when it went wrong. */
export function StepIcon({ icon, isCrossed }: Pick<StepView, 'icon' | 'isCrossed'>) {
  const isLarge = icon === 'battery' || icon === 'mobile';
  return (
    <View aria-hidden>
      <QORIcon name={icon} size={ScaledValue(isLarge ? LARGE : SIZE)} color={colors.white} />
      {isCrossed && (
        <View style={[styles.cross, isLarge && styles.inside]}>
          <QORIcon name="close" size={ScaledValue(16)} color={ERROR_LINE} />
        </View>
      )}
    </View>
  );
}

/**
 * On a small icon the cross hangs 8 outside the corner. On a large one it sits in the middle: (65
 * - 16) / 2 is 24.5, close to the 25 used here.
 */
const styles = StyleSheet.create({
  cross: { position: 'absolute', top: -ScaledValue(8), right: -ScaledValue(8) },
  inside: { top: ScaledValue(25), right: ScaledValue(25) },
});
