/*
 * Draws a row of bars that shows how far the stories have come. Every bar holds a full-width fill
 * that is shifted out to the left or slid into place, so progress is a matter of transform alone.
 * With three stories, index 1 and a duration of 3000, the first bar is full, the second fills over
 * three seconds and the third is empty.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { glide } from '#app/design/motion/motion';
import { colors, ScaledValue } from '#app/design/tokens';

type StoryProgressProps = {
  count: number;
  index: number;
  /** How long the story in front lasts; null until it has begun. */
  duration: number | null;
  /**
   * Comes after the row's own style, so a marginTop given here replaces the default.
   */
  style?: StyleProp<ViewStyle>;
};

/**
 * The track clips what lies outside it; the extra percent keeps a sliver of the fill from showing
 * at the edge.
 */
const shiftOf = (isFull: boolean): ViewStyle => ({ transform: [{ translateX: isFull ? '0%' : '-101%' }] });

/** One bar a story. */
export const StoryProgress = ({ count, index, duration, style }: StoryProgressProps) => (
  <View style={[styles.row, style]} aria-hidden>
    {Array.from({ length: count }, (_, bar) => {
      // While the duration is null the bar in front is empty and has no glide. That puts the bar
      // of a single looping story back to its start before it runs again.
      const isRunning = bar === index && duration !== null;
      return (
        // biome-ignore lint/suspicious/noArrayIndexKey: a bar is its place.
        <View key={bar} style={styles.track}>
          <View
            style={[
              styles.fill,
              isRunning && glide('transform', duration),
              shiftOf(bar < index || isRunning),
            ]}
          />
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    columnGap: ScaledValue(4),
    marginHorizontal: ScaledValue(22),
    marginTop: ScaledValue(40),
    pointerEvents: 'none',
  },
  track: {
    flex: 1,
    height: ScaledValue(3),
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: ScaledValue(1.5),
    backgroundColor: 'rgba(255, 255, 255, 0.3)',
  },
  fill: { width: '100%', height: ScaledValue(2), backgroundColor: colors.white },
});
