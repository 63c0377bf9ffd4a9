/*
 * Draws a small pill whose dot and word say whether one device is connected. The caller passes
 * only the address: the device's record and the phone's Bluetooth flag come from the store, so the
 * badge follows their changes by itself. The current skin supplies the frame and the colour of the
 * dot, with defaults where it has none.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { GradientBackgroundView, GradientBorderView } from '#app/design/gradients/GradientBackgroundView';
import { colors, ERROR_LINE, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { useCurrentTheme } from '#app/design/useCurrentTheme';
import { useAppSelector } from '#app/foundation/store/store';
import { useDevice } from '#app/foundation/store/useDevice';

type DeviceConnectionStatusBadgeProps = {
  deviceAddress: string | null;
  aemData: AemData;
  style?: StyleProp<ViewStyle>;
  indicatorStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** Without the skin's frame. */
  transparentGradient?: boolean;
};

/**
 * The gradient views take a list of colours; the same one twice gives an even surface.
 */
const AWAY = [ERROR_LINE, ERROR_LINE];
const NO_FRAME = ['transparent', 'transparent'];

/** Tells whether a device is there: nothing is while the phone's Bluetooth is off. */
export function DeviceConnectionStatusBadge({
  deviceAddress,
  aemData,
  style,
  indicatorStyle,
  textStyle,
  transparentGradient,
}: DeviceConnectionStatusBadgeProps) {
  const isBluetoothOn = useAppSelector(({ app }) => app.bluetoothEnabled === true);
  // The record may still say connected when Bluetooth is off, so both conditions are needed. A
  // missing device or an unknown flag counts as disconnected.
  const isConnected = useDevice(deviceAddress)?.connected === true && isBluetoothOn;
  const { feature, homeDrawer } = useCurrentTheme();
  // Undefined for a skin without this border; NO_FRAME then takes its place, as it does when the
  // caller asks for no frame.
  const frame = homeDrawer?.header?.deviceStatus?.border?.colors;
  const present = feature?.ROZA_DE_VAZA?.primary ?? colors.mint;

  return (
    <GradientBorderView colors={(!transparentGradient && frame) || NO_FRAME} style={[styles.frame, style]}>
      <View style={styles.pill}>
        <GradientBackgroundView
          colors={isConnected ? [present, present] : AWAY}
          style={[styles.dot, indicatorStyle]}
        />
        <Text style={[styles.text, textStyle]}>
          {isConnected
            ? getAemRawTextLabel(aemData.HOME_LABEL_CONNECTED, 'connected')
            : getAemRawTextLabel(aemData.HOME_LABEL_DISCONNECTED, 'disconnected')}
        </Text>
      </View>
    </GradientBorderView>
  );
}

/**
 * These are defaults: the caller's styles come later in the style arrays and win over them.
 */
const styles = StyleSheet.create({
  frame: { alignSelf: 'flex-start', borderRadius: 13 },
  pill: {
    height: ScaledValue(24),
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 7,
    paddingHorizontal: 11,
    borderRadius: 12,
    backgroundColor: '#161616',
  },
  dot: { width: 7, height: 7, borderRadius: 4 },
  text: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(10),
    lineHeight: ScaledLine(14),
    letterSpacing: 0.6,
    color: colors.white,
    textTransform: 'uppercase',
  },
});
