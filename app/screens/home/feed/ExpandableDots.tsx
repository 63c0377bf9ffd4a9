import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '#app/design/tokens';

type ExpandableDotsProps = { length?: number; index?: number; style?: StyleProp<ViewStyle> };

const SIZE = 8;
const WIDE = 26;

/** Shows the place in a row of pages: the dot of the current one is a pill. */
export const ExpandableDots = ({ length = 4, index = 0, style }: ExpandableDotsProps) => (
  <View aria-hidden style={[styles.row, style]}>
    {Array.from({ length }, (_, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place.
      <View key={place} style={[styles.dot, place === index && styles.current]} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  dot: {
    width: SIZE,
    height: SIZE,
    marginRight: SIZE,
    borderRadius: SIZE / 2,
    backgroundColor: colors.white,
    opacity: 0.25,
    transitionProperty: 'width, opacity',
    transitionDuration: '300ms',
    transitionTimingFunction: 'linear',
  } as ViewStyle,
  current: { width: WIDE, opacity: 1 },
});
