/*
 * Draws a bar filled to the given percentage and announces it to screen readers; the fill stops at
 * 100%, so 120 looks the same as 100.
 */
import { StyleSheet, View } from 'react-native';
import { colors, ScaledValue } from '#app/design/tokens';

/** How much of a longer job is done. */
export const ProgressBar = ({ percent, label }: { percent: number; label?: string | null }) => (
  <View
    role="progressbar"
    aria-label={label ?? undefined}
    aria-valuemin={0}
    aria-valuemax={100}
    aria-valuenow={percent}
    style={styles.track}
  >
    <View style={[styles.done, { width: `${Math.min(percent, 100)}%` }]} />
  </View>
);

/**
 * The fill glides to a new width in 200 ms, which smooths the jumps between two reports.
 */
const styles = StyleSheet.create({
  track: {
    width: '100%',
    height: ScaledValue(6),
    overflow: 'hidden',
    backgroundColor: 'rgba(255, 255, 255, 0.15)',
    borderRadius: ScaledValue(3),
  },
  done: {
    height: '100%',
    backgroundColor: colors.mint,
    borderRadius: ScaledValue(3),
    transitionProperty: 'width',
    transitionDuration: '200ms',
  } as object,
});
