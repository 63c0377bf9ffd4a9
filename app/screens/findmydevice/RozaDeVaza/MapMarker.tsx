/*
 * Places a device on the map as a round picture with a pointer beneath it. Reachability colours
 * the ring and the pointer together, and selection only affects stacking. Pressing hands the whole
 * record back to the parent, which owns the selection.
 */
import { Image, StyleSheet, View } from 'react-native';
import { Path, Svg } from 'react-native-svg';
import { TouchableOpacityEx } from '#app/design/buttons/TouchableOpacityEx';
import { GradientBorder } from '#app/design/gradients/GradientBorder';
import {
  getImageFromDeviceColor,
  IMAGE_MARKET_TYPE_GLOBAL,
  IMAGE_TYPE_FMV_BADGE,
} from '#app/design/images/DeviceImageRegistry';
import { colors } from '#app/design/tokens';
import type { DeviceRecord } from '#app/foundation/store/records';
import { useReachable } from '#app/screens/home/devices/useReachable';
import { Marker } from '#platform/map/MapView';
import { AWAY_GRADIENT } from './awayGradient';

/**
 * Circle and pointer overlap by 2, so the marker as drawn is 64 + 12 - 2 = 74 high.
 */
export const MARKER_CIRCLE_SIZE = 64;
export const MARKER_POINTER_HEIGHT = 12;

/**
 * Two equal stops give a plain ring through the same gradient prop that the away state uses.
 */
const CONNECTED = { colors: [colors.mint, colors.mint] };

type MapMarkerProps = { data: DeviceRecord; onPress: (device: DeviceRecord) => void; selected?: boolean };

/** The device at its place, in red once it is out of reach. */
export function MapMarker({ data, onPress, selected }: MapMarkerProps) {
  // Called before the early return because React needs the same hooks in the same order on each
  // render, even while a device has no coordinates.
  const isReachable = useReachable(data);
  if (!data.location?.coords) return null;
  const picture = getImageFromDeviceColor(
    data.deviceColor,
    IMAGE_TYPE_FMV_BADGE,
    true,
    IMAGE_MARKET_TYPE_GLOBAL,
    data.type,
  );
  // The higher `zIndex` keeps a selected device in front where markers overlap.
  return (
    <Marker coordinate={data.location.coords} zIndex={selected ? 1 : 0}>
      <TouchableOpacityEx onPress={() => onPress(data)} aria-label={data.deviceName} style={styles.marker}>
        <GradientBorder
          gradientProps={isReachable ? CONNECTED : AWAY_GRADIENT}
          borderWidth={3}
          borderRadius={MARKER_CIRCLE_SIZE / 2}
          style={[styles.circle, isReachable && styles.raised]}
        >
          <Image source={picture} resizeMode="contain" style={styles.picture} aria-hidden />
        </GradientBorder>
        <View style={styles.pointer}>
          <Svg width={14} height={MARKER_POINTER_HEIGHT} aria-hidden>
            <Path d="M0 0h14L7 12z" fill={isReachable ? colors.mint : colors.oldBrick} />
          </Svg>
        </View>
      </TouchableOpacityEx>
    </Marker>
  );
}

/**
 * The pointer moves up by 2 to tuck under the ring, whose border is 3 wide, and leave no gap. Its
 * path is drawn for a height of 12, so changing `MARKER_POINTER_HEIGHT` means redrawing the path.
 */
const styles = StyleSheet.create({
  marker: { alignItems: 'center' },
  circle: {
    width: MARKER_CIRCLE_SIZE,
    height: MARKER_CIRCLE_SIZE,
    borderRadius: MARKER_CIRCLE_SIZE / 2,
    backgroundColor: colors.xoltBlack,
  },
  raised: { boxShadow: '0 4px 12px rgba(0, 0, 0, 0.5)' },
  picture: { width: '100%', height: '100%', borderRadius: MARKER_CIRCLE_SIZE / 2 },
  pointer: { marginTop: -2 },
});
