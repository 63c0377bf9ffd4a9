/*
 * Draws a device's round picture with a thin ring over it. The picture comes from
 * getImageFromDeviceColor, fed with the device's colour, state and type; without a device nothing
 * is drawn.
 */
import { Image, type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { DeviceRecord } from '#app/foundation/store/records';
import { ScaledValue } from '../tokens';
import {
  type DeviceImageType,
  getImageFromDeviceColor,
  IMAGE_MARKET_TYPE_GLOBAL,
  IMAGE_TYPE_FMV_BADGE,
  type ImageMarketType,
} from './DeviceImageRegistry';

type DeviceImageBadgeProps = {
  device?: Partial<DeviceRecord> | null;
  /** Above 0 the badge covers most of the one before it. */
  index?: number;
  imageStyle?: StyleProp<ImageStyle>;
  borderStyle?: StyleProp<ViewStyle>;
  /**
   * Defaults to the global market because the registry's badge lists hold entries for that one
   * only.
   */
  market?: ImageMarketType;
  imageType?: DeviceImageType;
  /** Shows the device in colour while it is away, too. */
  ignoreDisconnected?: boolean;
};

export function DeviceImageBadge({
  device,
  index = 0,
  imageStyle,
  borderStyle,
  market = IMAGE_MARKET_TYPE_GLOBAL,
  imageType = IMAGE_TYPE_FMV_BADGE,
  ignoreDisconnected = false,
}: DeviceImageBadgeProps) {
  if (!device) return null;
  // The badge lists have no entries for a disconnected device, so one that is away gets the list's
  // first picture, the black one, unless ignoreDisconnected is set.
  const source = getImageFromDeviceColor(
    device.deviceColor,
    imageType,
    ignoreDisconnected || device.connected,
    market,
    device.type,
  );
  // Picture and ring must take the same shift, or the ring would no longer frame the picture.
  const overlap = index > 0 && styles.overlapping;
  return (
    <View>
      <Image source={source} resizeMode="stretch" style={[styles.picture, overlap, imageStyle]} aria-hidden />
      <View style={[styles.ring, overlap, borderStyle]} />
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { width: ScaledValue(63), height: ScaledValue(63), borderRadius: ScaledValue(35) },
  ring: {
    width: ScaledValue(64),
    height: ScaledValue(64),
    marginTop: -ScaledValue(64),
    borderWidth: ScaledValue(1),
    borderColor: '#AAAAAA',
    borderRadius: ScaledValue(35),
  },
  overlapping: { left: -ScaledValue(52) },
});
