/*
 * Offers the haptic strengths as a radio group, where a press hands the button's level to the
 * parent. It keeps no choice of its own: the checked button follows from the level passed in, so
 * the mark moves once the parent passes the new one.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { AemData, ContentKey } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { QORIcon, type QORIconName } from '#app/design/icons/QORIcon';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { HapticLevel } from '#app/foundation/devices';

type HapticButtonsProps = {
  aemData: AemData;
  level: number;
  isDisabled: boolean;
  onPress: (level: number) => void;
  accessibilityLabel: string;
};

/**
 * The order here is the order on the screen. Texts are kept as content keys, because the content
 * arrives only with the props.
 */
const buttons: { level: number; textKey: ContentKey; icon: QORIconName }[] = [
  { level: HapticLevel.Soft, textKey: 'DEVICE_SETT_SOFT', icon: 'haptic-low' },
  { level: HapticLevel.Medium, textKey: 'DEVICE_SETT_MEDIUM', icon: 'haptic-medium' },
  { level: HapticLevel.Strong, textKey: 'DEVICE_SETT_STRONG', icon: 'haptic-high' },
];

/**
 * Shared by the two icons that lie on each other: the strongest one in dark grey shows the full
 * shape, and the button's own in white covers its part. Different sizes would pull them apart.
 */
const SIZE = ScaledValue(36);

/**
 * The level prop is renamed so that it does not clash with the level of each button in the loop.
 */
export const HapticButtons = ({
  aemData,
  level: held,
  isDisabled,
  onPress,
  accessibilityLabel,
}: HapticButtonsProps) => (
  <View role="radiogroup" aria-label={accessibilityLabel} style={[styles.row, isDisabled && styles.faint]}>
    {buttons.map(({ level, textKey, icon }) => {
      // A level that matches none of the buttons leaves them all unchecked and dimmed.
      const isHeld = level === held;
      return (
        <TouchableOnce
          key={level}
          role="radio"
          aria-checked={isHeld}
          disabled={isDisabled}
          onPress={() => onPress(level)}
          style={[styles.button, isHeld && styles.held]}
        >
          <View style={!isHeld && styles.others}>
            <QORIcon name="haptic-high" size={SIZE} color={colors.ultradarkGrey} />
            <View style={StyleSheet.absoluteFill}>
              <QORIcon name={icon} size={SIZE} color={colors.white} />
            </View>
          </View>
          <Text style={[styles.label, !isHeld && styles.quiet]}>{getAemRawTextLabel(aemData[textKey])}</Text>
        </TouchableOnce>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', columnGap: ScaledValue(10) },
  faint: { opacity: 0.3 },
  button: {
    flex: 1,
    alignItems: 'center',
    rowGap: ScaledValue(8),
    paddingVertical: ScaledValue(14),
    backgroundColor: colors.xoltBlack,
    borderWidth: 2,
    borderColor: colors.charcoal,
    borderRadius: ScaledValue(12),
  },
  held: { borderColor: colors.mint },
  others: { opacity: 0.35 },
  label: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(16),
    color: colors.white,
  },
  quiet: { color: colors.grey },
});
