/*
 * Makes a whole band of marked-up text into one link, so a press anywhere on it counts, not just
 * on the underlined words. The text goes through `HTMLParser`, which gets one style for plain
 * words and one for bold ones. The role given here replaces the pressable's default of button.
 */
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { TouchableOpacityEx } from '../buttons/TouchableOpacityEx';
import { HTMLParser } from '../texts/HTMLParser';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue, TOUCH_SIZE } from '../tokens';

type PrivacyPolicyDisclaimerProps = {
  children?: string | null;
  textAlign?: 'left' | 'center' | 'right';
  /**
   * Stops the presses; the band's own styles stay as they are.
   */
  disabled?: boolean;
  /**
   * Called without the press event, and may be left out: the band then still reads as a link but
   * does nothing.
   */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  boldTextStyle?: StyleProp<TextStyle>;
};

/** A band that leads to the privacy policy; the bold words look like the link that it is. */
export function PrivacyPolicyDisclaimer({
  children,
  textAlign = 'center',
  disabled = false,
  onPress,
  style,
  textStyle,
  boldTextStyle,
}: PrivacyPolicyDisclaimerProps) {
  return (
    <TouchableOpacityEx
      role="link"
      onPress={() => onPress?.()}
      disabled={disabled}
      style={[styles.band, style]}
    >
      <HTMLParser
        textAlign={textAlign}
        textStyle={[styles.text, textStyle]}
        boldTextStyle={[styles.bold, boldTextStyle]}
      >
        {children}
      </HTMLParser>
    </TouchableOpacityEx>
  );
}

/**
 * The minimum height keeps a one-line text large enough to touch, while longer texts can grow. The
 * cast is there for `textWrap`, which the style type does not list.
 */
const styles = StyleSheet.create({
  band: {
    minHeight: TOUCH_SIZE,
    paddingVertical: ScaledValue(16),
    justifyContent: 'center',
    backgroundColor: colors.xoltBlack,
  },
  text: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(14),
    color: colors.white,
    textAlign: 'center',
    // No single word of the link in a line of its own.
    textWrap: 'balance',
  } as TextStyle,
  bold: {
    fontFamily: fontFamilies.MontserratSemiBold,
    lineHeight: ScaledLine(14),
    textDecorationLine: 'underline',
  },
});
