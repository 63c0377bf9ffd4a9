/*
 * Draws a full-width button in the colours of the current skin. The component picks one colour for
 * label and spinner, builds the content once, and passes it to a frame that depends on the type
 * and the disabled state. The primary and secondary frames take their gradients from the skin,
 * while the sync frame and the disabled ones use fixed colours. The touchable around the frame
 * carries size, press handling and accessibility.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import type { ThemeRecord } from '#app/foundation/theme';
import { GradientBackgroundView } from '../gradients/GradientBackgroundView';
import { GradientBorderBtn } from '../gradients/GradientBorder';
import { colors, ScaledValue } from '../tokens';
import { useCurrentTheme } from '../useCurrentTheme';
import {
  BUTTON_HIT_SLOP,
  ButtonContent,
  buttonName,
  buttonStyles,
  DISABLED_COLORS,
  DISABLED_LABEL,
} from './ButtonContent';
import { TouchableOpacityEx } from './TouchableOpacityEx';

export const QeloButtonTypes = { Primary: 'primary', Secondary: 'secondary', Sync: 'sync' } as const;
type QeloButtonType = (typeof QeloButtonTypes)[keyof typeof QeloButtonTypes];

type QeloButtonProps = {
  children?: ReactNode;
  buttonType?: QeloButtonType;
  onPress?: () => void;
  /** A spinner takes the label's place; presses still reach the host. */
  loading?: boolean;
  disabled?: boolean;
  /**
   * Applied to the outer box after the full width, so it can make the button narrower; the frame
   * inside follows.
   */
  customBtnStyle?: StyleProp<ViewStyle>;
  /** Address of an SVG picture behind the label. */
  iconUrl?: string;
  accessibilityLabel?: string;
  testID?: string;
};

export function QeloButton({
  children,
  buttonType = QeloButtonTypes.Primary,
  onPress,
  loading = false,
  disabled = false,
  customBtnStyle,
  iconUrl,
  accessibilityLabel = buttonName(children),
  testID,
}: QeloButtonProps) {
  const theme = useCurrentTheme();
  // Shared by label and spinner, so that the spinner can be seen wherever the label can.
  const labelColor = colorOfLabel(buttonType, disabled);
  const content = (
    <ButtonContent
      loading={loading}
      iconUrl={iconUrl}
      labelStyle={{ color: labelColor }}
      spinnerColor={labelColor}
    >
      {children}
    </ButtonContent>
  );

  // While loading, the button is reported as busy but not disabled, so a host that wants a single
  // press has to guard against the second.
  return (
    <TouchableOpacityEx
      onPress={() => onPress?.()}
      disabled={disabled}
      hitSlop={BUTTON_HIT_SLOP}
      style={[buttonStyles.box, styles.wide, customBtnStyle]}
      aria-busy={loading}
      aria-label={accessibilityLabel}
      testID={testID}
    >
      {frame(buttonType, disabled, theme, content)}
    </TouchableOpacityEx>
  );
}

/**
 * The disabled state goes first. White suits the secondary type, whose gradient is just a border;
 * the filled types get a dark label.
 */
function colorOfLabel(type: QeloButtonType, disabled: boolean) {
  if (disabled) return DISABLED_LABEL;
  return type === QeloButtonTypes.Secondary ? colors.white : colors.xoltBlack;
}

function frame(type: QeloButtonType, disabled: boolean, { buttons }: ThemeRecord, content: ReactNode) {
  // A disabled secondary button is left to the switch below, where it keeps its outline and just
  // turns the border grey.
  if (disabled && (type === QeloButtonTypes.Primary || type === QeloButtonTypes.Sync)) {
    return (
      <GradientBackgroundView
        colors={DISABLED_COLORS}
        gradientPercentages={[0.1, 1]}
        angle={90}
        style={styles.frame}
      >
        {content}
      </GradientBackgroundView>
    );
  }
  switch (type) {
    case QeloButtonTypes.Primary:
      // Colours and percentages fall back separately, so a skin may give one without the other.
      return (
        <GradientBackgroundView
          colors={buttons?.primary?.colors ?? ['#E48318', '#EEB300']}
          gradientPercentages={buttons?.primary?.gradientPercentage ?? [0.1, 1]}
          angle={130}
          style={styles.frame}
        >
          {content}
        </GradientBackgroundView>
      );
    case QeloButtonTypes.Secondary:
      // Has no fallback colours here: if the skin names none, the border component receives
      // undefined.
      return (
        <GradientBorderBtn
          colors={disabled ? DISABLED_COLORS : buttons?.secondary?.colors}
          gradientPercentages={disabled ? [0, 1] : buttons?.secondary?.gradientPercentage}
          style={styles.frame}
        >
          {content}
        </GradientBorderBtn>
      );
    case QeloButtonTypes.Sync:
      // Ignores the skin, so a sync button looks the same under any of them.
      return (
        <GradientBackgroundView
          colors={[colors.darkMint, colors.mint]}
          gradientPercentages={[0, 0.5]}
          style={styles.frame}
        >
          {content}
        </GradientBackgroundView>
      );
    default:
      // An unknown type leaves the touchable without content, as the label is drawn inside the
      // frame.
      return null;
  }
}

/**
 * The frame fills the touchable and has the same corner radius as buttonStyles.box; if
 * customBtnStyle changes the radius, the frame keeps its own.
 */
const styles = StyleSheet.create({
  wide: { width: '100%' },
  frame: {
    flex: 1,
    height: '100%',
    borderRadius: ScaledValue(8),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: ScaledValue(12),
  },
});
