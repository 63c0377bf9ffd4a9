/*
 * Draws a bordered, pressable row with a text and, if given, something in front of it. It holds no
 * state: highlighting, disabling and expansion come from the host.
 */
import type { ReactNode, Ref } from 'react';
import { StyleSheet, Text, type View } from 'react-native';
import { TouchableOnce } from '../buttons/TouchableOnce';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue, TOUCH_SIZE } from '../tokens';

type OptionRowProps = {
  text: string;
  /**
   * Changes the border colour alone; the row stays pressable unless disabled is set too.
   */
  highlighted?: boolean;
  disabled?: boolean;
  /**
   * Passed on to screen readers; it draws nothing.
   */
  expanded?: boolean;
  onPress?: () => void;
  /** Drawn in front of the text, such as a flag. */
  leading?: ReactNode;
  ref?: Ref<View>;
};

/** One line of a list to choose from. */
export function OptionRow({ text, highlighted, disabled, expanded, onPress, leading, ref }: OptionRowProps) {
  return (
    <TouchableOnce
      ref={ref}
      onPress={onPress}
      disabled={disabled}
      aria-expanded={expanded}
      activeOpacity={0.6}
      style={[styles.row, leading ? styles.inLine : null, highlighted && styles.highlighted]}
    >
      {leading}
      <Text style={styles.text}>{text}</Text>
    </TouchableOnce>
  );
}

/**
 * The row has a minimum height and vertical padding instead of a fixed height, so a text that
 * wraps makes it taller. The inLine style is added for a leading element and turns the column into
 * a row.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: Math.max(TOUCH_SIZE, ScaledValue(50)),
    marginBottom: ScaledValue(10),
    paddingHorizontal: ScaledValue(16),
    paddingVertical: ScaledValue(6),
    justifyContent: 'center',
    backgroundColor: colors.xoltBlack,
    borderWidth: ScaledValue(2),
    borderColor: colors.darkGrey,
    borderRadius: ScaledValue(8),
  },
  inLine: {
    flexDirection: 'row',
    justifyContent: 'flex-start',
    alignItems: 'center',
    columnGap: ScaledValue(12),
  },
  highlighted: { borderColor: colors.mint },
  text: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(18),
    color: colors.white,
    textAlign: 'left',
  },
});
