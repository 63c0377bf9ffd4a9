/*
 * Renders the device's name from the store as a one-line heading, in smaller type when room is
 * short.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle, useWindowDimensions } from 'react-native';
import { colors, fontFamilies } from '#app/design/tokens';
import { useDevice } from '#app/foundation/store/useDevice';

/**
 * A name of 18 characters keeps the large type on a wide window; one of 19 gets the small.
 */
const LONG = 18;

/** The name of a paired device. */
export function DeviceControlName({
  deviceAddress,
  style,
}: {
  deviceAddress: string | null;
  style?: StyleProp<TextStyle>;
}) {
  const name = useDevice(deviceAddress)?.deviceName;
  const { width } = useWindowDimensions();
  const isTight = width <= 360 || (name?.length ?? 0) > LONG;
  // The space keeps the line's height while there is no name.
  return (
    <Text
      role="heading"
      aria-level={1}
      numberOfLines={1}
      style={[styles.name, isTight && styles.small, style]}
    >
      {name || ' '}
    </Text>
  );
}

const styles = StyleSheet.create({
  name: { fontFamily: fontFamilies.MontserratLight, fontSize: 30, color: colors.white },
  small: { fontSize: 24 },
});
