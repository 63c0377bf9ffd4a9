/*
 * Draws a pressable button whose look is chosen by its type from a table of kinds. A kind supplies
 * flat colours, a gradient fill, a gradient ring and the colours of label and spinner, each of
 * them optional. The component merges these with the host's styles, lays the fill and the ring
 * under the content, and leaves the label, the spinner and the icon to ButtonContent. The sync
 * type draws its own row instead. The disabled state overrides the colours of any kind.
 */
import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { GradientBorder } from '../gradients/GradientBorder';
import type { GradientSettings } from '../gradients/gradientImage';
import { LinearGradient } from '../gradients/LinearGradient';
import { colors, ERROR_LINE, ScaledLine, ScaledValue } from '../tokens';
import {
  BUTTON_HIT_SLOP,
  ButtonContent,
  buttonName,
  buttonStyles,
  DISABLED_COLORS,
  DISABLED_LABEL,
} from './ButtonContent';
import { TouchableOpacityEx } from './TouchableOpacityEx';

/**
 * These values are the keys of buttonKinds, so a new type needs an entry there as well; the Record
 * type makes the compiler insist on it.
 */
export const ButtonTypes = {
  Default: 'default',
  DefaultOutline: 'DefaultOutline',
  Dark: 'dark',
  DarkDanger: 'DarkDanger',
  OutlineDark: 'OutlineDark',
  Warning: 'Warning',
  Success: 'Success',
  SuccessLight: 'SuccessLight',
  Error: 'Error',
  TouchableText: 'TouchableText',
  PrimarySmall: 'PrimarySmall',
  SyncLoading: 'SyncLoading',
} as const;
export type ButtonType = (typeof ButtonTypes)[keyof typeof ButtonTypes];

/**
 * Background and border colour the box itself, the fill covers it, and the ring is a gradient
 * drawn along its edge. Without a label colour the host's textStyle decides, and without a spinner
 * colour it is xoltBlack.
 */
type Kind = {
  background?: string;
  border?: string;
  fill?: GradientSettings;
  ring?: GradientSettings;
  label?: string;
  spinner?: string;
};

const AMBER = ['#E48318', '#EEB300'];
const AMBER_STOPS = [0.0989583, 1];
const BURGUNDY: GradientSettings = {
  colors: ['#79162B', '#991F39'],
  locations: [0.12, 0.91],
  useAngle: true,
  angle: 92,
};
/**
 * Takes the stops and the angle from BURGUNDY and swaps the colours.
 */
const ERROR_RING: GradientSettings = { ...BURGUNDY, colors: ['#c43f5b', ERROR_LINE] };
const { white, xoltBlack, warmYellow, darkGrey, oldBrick, violet, mint, darkMint, charcoal } = colors;

/** Labels on mint are dark: white ones cannot be read there. */
export const buttonKinds: Record<ButtonType, Kind> = {
  default: {
    fill: { colors: AMBER, locations: AMBER_STOPS, inPoints: true, end: { x: 15.3705, y: 89.573 } },
  },
  DefaultOutline: { background: 'transparent', border: warmYellow, label: white },
  dark: { background: xoltBlack, border: xoltBlack, label: white },
  DarkDanger: { background: xoltBlack, ring: ERROR_RING, label: white },
  OutlineDark: { background: 'transparent', border: darkGrey, label: white, spinner: white },
  Warning: {
    background: violet,
    border: violet,
    fill: { colors: ['#5709A4', '#750BDD'], locations: [0.18, 0.88], useAngle: true, angle: 92 },
    label: white,
    spinner: white,
  },
  Success: { background: mint, border: mint, label: charcoal, spinner: charcoal },
  SuccessLight: { background: mint, border: mint, label: xoltBlack, spinner: charcoal },
  Error: { background: oldBrick, border: oldBrick, fill: BURGUNDY, label: white, spinner: white },
  TouchableText: {},
  PrimarySmall: {
    fill: { colors: AMBER, locations: AMBER_STOPS, inPoints: true, end: { x: 16.6095, y: 49.785 } },
  },
  SyncLoading: {
    background: mint,
    fill: { colors: [darkMint, mint], useAngle: true, angle: 0 },
    label: xoltBlack,
    spinner: xoltBlack,
  },
};

/** One line of text grows to the height of a finger. */
const TEXT_HIT_SLOP = { top: 17, bottom: 17, left: 10, right: 10 };

const DISABLED_FILL: GradientSettings = {
  colors: DISABLED_COLORS,
  locations: [0.11, 0.92],
  useAngle: true,
  angle: 91,
};

export type ButtonProps = {
  children?: ReactNode;
  type?: ButtonType;
  onPress?: () => void;
  /** A spinner takes the label's place; presses still reach the host. */
  loading?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /**
   * Applied last to the fill, so it can override even the corners taken from the box.
   */
  gradientStyle?: StyleProp<ViewStyle>;
  disabledColor?: string;
  disabledTextColor?: string;
  iconUrl?: string;
  /**
   * Defaults to the label if that is a plain string; other children give no name, so the host
   * should pass one.
   */
  accessibilityLabel?: string;
};

export function Button({
  children,
  type: givenType,
  onPress,
  loading = false,
  disabled = false,
  style,
  textStyle,
  gradientStyle,
  disabledColor = DISABLED_COLORS[0],
  disabledTextColor = DISABLED_LABEL,
  iconUrl,
  accessibilityLabel = buttonName(children),
}: ButtonProps) {
  // An empty or null type also falls back to the default, which a default parameter would not do
  // for null.
  const type = givenType || ButtonTypes.Default;
  // A type outside the table is drawn without fill, ring or colours of its own.
  const kind = buttonKinds[type] ?? buttonKinds.TouchableText;
  // While disabled, kinds without a fill, such as the outlined ones, get the grey gradient too.
  const fill = disabled ? DISABLED_FILL : kind.fill;
  const spinner = kind.spinner ?? xoltBlack;
  // Later entries win. The host's style can change the size and the corners, but a kind's
  // background and border beat it, and the disabled colours beat both. For the default type, which
  // names no background, a host's backgroundColor replaces warmYellow beneath the fill.
  const box: StyleProp<ViewStyle> = [
    buttonStyles.box,
    { backgroundColor: warmYellow },
    type === ButtonTypes.PrimarySmall && styles.small,
    style,
    kind.background ? { backgroundColor: kind.background } : null,
    kind.border ? { borderWidth: ScaledValue(1.5), borderColor: kind.border } : null,
    disabled && { backgroundColor: disabledColor, borderColor: disabledColor },
  ];
  // Same order as for the box: a colour in textStyle counts only while the button is enabled and
  // its kind names no label colour.
  const labelStyle = [
    textStyle,
    kind.label ? { color: kind.label } : null,
    disabled && { color: disabledTextColor },
  ];

  // Fill and ring come before the content so that they are painted beneath it. The handler is
  // called without the press event. The sync type shows label and spinner together, whatever
  // `loading` says, and ignores iconUrl.
  return (
    <TouchableOpacityEx
      onPress={() => onPress?.()}
      disabled={disabled}
      hitSlop={type === ButtonTypes.TouchableText ? TEXT_HIT_SLOP : BUTTON_HIT_SLOP}
      style={box}
      aria-busy={loading}
      aria-label={accessibilityLabel}
    >
      {fill && (
        <LinearGradient
          {...fill}
          style={[StyleSheet.absoluteFill, styles.fill, radiusOf(box), gradientStyle]}
        />
      )}
      {kind.ring && !disabled && (
        <View style={[StyleSheet.absoluteFill, styles.fill]}>
          <GradientBorder
            gradientProps={kind.ring}
            borderWidth={ScaledValue(2)}
            borderRadius={ScaledValue(8)}
            style={StyleSheet.absoluteFill}
          />
        </View>
      )}
      {type === ButtonTypes.SyncLoading ? (
        <View style={styles.syncing}>
          <Text style={[buttonStyles.label, styles.syncLabel, labelStyle]}>{children}</Text>
          <ActivityIndicator size={16} color={spinner} aria-hidden />
        </View>
      ) : (
        <ButtonContent loading={loading} iconUrl={iconUrl} labelStyle={labelStyle} spinnerColor={spinner}>
          {children}
        </ButtonContent>
      )}
    </TouchableOpacityEx>
  );
}

/** The fill has the corners of whatever shape the host gave the box. */
function radiusOf(box: StyleProp<ViewStyle>): ViewStyle {
  // Flattening resolves the nested styles with the last one winning: a small button gives 15
  // unless the host sets another radius.
  return { borderRadius: StyleSheet.flatten(box).borderRadius };
}

/**
 * The fill style takes no touches, so presses pass through the gradient and the ring to the
 * button.
 */
const styles = StyleSheet.create({
  small: { width: 105, height: 30, borderRadius: 15 },
  fill: { pointerEvents: 'none', alignItems: 'center', justifyContent: 'center' },
  syncing: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: ScaledValue(15) },
  syncLabel: { lineHeight: ScaledLine(12), marginRight: ScaledValue(10) },
});
