/*
 * Draws the round signs for a finished and a failed export, which differ just in icon and ring
 * colour.
 */
import { StyleSheet, View } from 'react-native';
import { QORIcon, type QORIconName } from '#app/design/icons/QORIcon';
import { appear } from '#app/design/motion/motion';
import { colors, ERROR_LINE } from '#app/design/tokens';

/**
 * Created once for the module, so renders share one animation style.
 */
const appearing = appear(400);

const Ring = ({ icon, color }: { icon: QORIconName; color: string }) => (
  <View style={[styles.ring, appearing, { borderColor: color }]}>
    <QORIcon name={icon} size={28} color={colors.white} />
  </View>
);

export const DoneSign = () => <Ring icon="check" color={colors.mint} />;
export const FailedSign = () => <Ring icon="close" color={ERROR_LINE} />;

/**
 * Half of 67 is 33.5, so a radius of 34 closes the ring to a full circle.
 */
const styles = StyleSheet.create({
  ring: {
    width: 67,
    height: 67,
    borderWidth: 3,
    borderRadius: 34,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
