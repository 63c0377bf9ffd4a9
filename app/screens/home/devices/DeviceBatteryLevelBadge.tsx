/*
 * Draws a small battery with the charge written over it. The device is found in the store by its
 * address, and batteryLook turns its level into a colour, a text and a share from 0 to 1. Outline,
 * cap and fill take that one colour, while the text stays white unless the caller's textStyle
 * changes it.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { Path, Rect, Svg } from 'react-native-svg';
import { colors, fontFamilies } from '#app/design/tokens';
import { useCurrentTheme } from '#app/design/useCurrentTheme';
import { useDevice } from '#app/foundation/store/useDevice';
import { batteryLook } from './batteryLook';
import { useReachable } from './useReachable';

type DeviceBatteryLevelBadgeProps = {
  deviceAddress: string | null;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/**
 * Both sizes match the view box below, so one unit of the drawing is one point on the screen.
 */
const WIDTH = 40;
const HEIGHT = 22;

/** The battery of a device as a number in a battery, in the colour of its urgency. */
export function DeviceBatteryLevelBadge({ deviceAddress, style, textStyle }: DeviceBatteryLevelBadgeProps) {
  const device = useDevice(deviceAddress);
  const { feature } = useCurrentTheme();
  // A device out of reach passes null, so its last stored level is not shown as if it were
  // current: the badge reads '--' with an empty fill.
  const { color, text, share } = batteryLook(
    useReachable(device) ? device?.level : null,
    feature?.ROZA_DE_VAZA?.primary,
  );

  // The fill is 30.1 units wide at full charge; a level of 50 gives a share of 0.5 and a width of
  // 15.05.
  return (
    <View role="img" aria-label={`${text} %`} style={[styles.box, style]}>
      <Svg width={WIDTH} height={HEIGHT} viewBox="0 0 40 22" style={StyleSheet.absoluteFill} aria-hidden>
        <Rect x={1} y={1} width={34.5} height={20} rx={6} fill="none" stroke={color} strokeWidth={1.8} />
        <Path d="M38 8v6" stroke={color} strokeWidth={2.6} strokeLinecap="round" />
        <Rect x={3.2} y={3.2} width={30.1 * share} height={15.6} rx={4} fill={color} fillOpacity={0.38} />
      </Svg>
      <Text style={[styles.text, textStyle]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    width: WIDTH,
    height: HEIGHT,
    paddingRight: 3.5,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: 14,
    color: colors.white,
    fontVariant: ['tabular-nums'],
  },
});
