/*
 * Draws the outlined pill that both pod lists put below their cards; the caller owns the limit and
 * decides when the pill is shown.
 */
import { StyleSheet, Text } from 'react-native';
import { TouchableOpacityEx } from '#app/design/buttons/TouchableOpacityEx';
import { colors, touchSlop } from '#app/design/tokens';
import { capitals } from '../trackerLooks';

/**
 * Sets the pill's height, its radius of half that, 16, and the touch slop, so the three change
 * together.
 */
const HEIGHT = 32;

export const ViewMoreBtn = ({ onPress, label }: { onPress: () => void; label: string }) => (
  <TouchableOpacityEx onPress={onPress} hitSlop={touchSlop(HEIGHT)} style={styles.pill}>
    <Text style={styles.label}>{label}</Text>
  </TouchableOpacityEx>
);

const styles = StyleSheet.create({
  pill: {
    height: HEIGHT,
    alignSelf: 'center',
    justifyContent: 'center',
    marginTop: 8,
    paddingHorizontal: 18,
    borderRadius: HEIGHT / 2,
    borderWidth: 2,
    borderColor: colors.grey,
  },
  label: capitals(10),
});
