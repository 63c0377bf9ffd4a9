/*
 * Draws a rounded button with a gradient, a dot, a name and a chevron. Without a device it shows
 * the label for all devices and a white dot; with a named one, that name and the lighter colour of
 * its gradient.
 */
import { StyleSheet, Text, View } from 'react-native';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { getGradientFromDeviceColor } from '#app/design/gradients/deviceGradients';
import { LinearGradient } from '#app/design/gradients/LinearGradient';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors, touchSlop } from '#app/design/tokens';
import type { DeviceRecord } from '#app/foundation/store/records';
import { capitals, SIDE } from '../trackerLooks';

type DevicePillProps = {
  /** None when the figures are those of all devices. */
  device?: DeviceRecord;
  allDevices: string;
  onPress: () => void;
};

/**
 * Sets the height of the pill, its corner radius (32 / 2 = 16, which makes the ends half circles)
 * and the touch area reckoned by touchSlop, so the three stay in step.
 */
const HEIGHT = 32;

/** Names the device whose figures are shown, and leads to the others. */
export function DevicePill({ device, allDevices, onPress }: DevicePillProps) {
  const [light, dark] = getGradientFromDeviceColor(device?.deviceColor, device?.type);
  return (
    <View style={styles.row}>
      <TouchableOnce onPress={() => onPress()} hitSlop={touchSlop(HEIGHT, 0)} style={styles.button}>
        <LinearGradient colors={[light, dark]} style={styles.pill}>
          <View style={[styles.dot, { backgroundColor: device?.deviceName ? light : colors.white }]} />
          <Text numberOfLines={1} style={styles.name}>
            {device?.deviceName || allDevices}
          </Text>
          <QORIcon name="chevron-down" size={14} />
        </LinearGradient>
      </TouchableOnce>
    </View>
  );
}

/**
 * The button takes at most three quarters of the row, and the name may shrink within it, so a long
 * name is cut to one line instead of pushing the chevron out. The inset shadow spreads 32 inward
 * from each edge, more than half the height of 32, and so darkens the whole pill and not just a
 * rim.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'flex-end', paddingHorizontal: SIDE, marginBottom: 12 },
  button: { maxWidth: '75%' },
  pill: {
    height: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 8,
    paddingHorizontal: 14,
    borderRadius: HEIGHT / 2,
    borderWidth: 1,
    borderColor: 'rgba(255, 255, 255, 0.2)',
    // Keeps the name legible on the palest device.
    boxShadow: 'inset 0 0 0 32px rgba(0, 0, 0, 0.5)',
  },
  dot: { width: 8, height: 8, borderRadius: 4, borderWidth: 1, borderColor: 'rgba(255, 255, 255, 0.6)' },
  name: {
    ...capitals(11),
    flexShrink: 1,
    textShadowColor: 'rgba(0, 0, 0, 0.5)',
    textShadowRadius: 3,
  },
});
