/*
 * Both links hand their press to `Button` under one type and put a single `Text` inside it. The
 * caller's box style stands last in the array, so it wins over the defaults here. The line below
 * the words is the text's bottom border, not a text decoration, which lets it have its own colour
 * and a small gap above it.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '../tokens';
import { Button, ButtonTypes } from './Button';

type NeedHelpProps = {
  children?: ReactNode;
  onPress?: () => void;
  /**
   * Goes to `Button` unchanged; `TouchableText` offers no such prop.
   */
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** An underlined link that asks for help. */
export function NeedHelp({ children, onPress, disabled, style }: NeedHelpProps) {
  return (
    <Button
      type={ButtonTypes.TouchableText}
      onPress={onPress}
      disabled={disabled}
      style={[styles.box, style]}
    >
      <Text style={[styles.text, styles.help]}>{children}</Text>
    </Button>
  );
}

type TouchableTextProps = {
  children?: ReactNode;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  /**
   * Comes after the shared text style, so a caller can replace one property, such as the colour,
   * and keep the rest.
   */
  textStyle?: StyleProp<TextStyle>;
};

/** An underlined link below other content. */
export function TouchableText({ children, onPress, style, textStyle }: TouchableTextProps) {
  return (
    <Button type={ButtonTypes.TouchableText} onPress={onPress} style={[styles.box, styles.below, style]}>
      <Text style={[styles.text, textStyle]}>{children}</Text>
    </Button>
  );
}

/**
 * `help` names only a font family: it follows `text` in the array and takes the place of the
 * regular one.
 */
const styles = StyleSheet.create({
  box: { backgroundColor: 'transparent', height: 'auto', alignSelf: 'center', borderRadius: 2 },
  below: { marginTop: ScaledValue(20) },
  text: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(14),
    letterSpacing: 0,
    textTransform: 'none',
    color: colors.white,
    paddingBottom: ScaledValue(2),
    borderBottomWidth: 1,
    borderBottomColor: colors.darkGrey,
  },
  help: { fontFamily: fontFamilies.MontserratSemiBold },
});
