/*
 * Defines the vault's text styles and builds option sets from them, each with an alignment, a
 * style for plain text and one for bold. The plain styles are spread into the same object, so a
 * view can also use them directly.
 */
import { StyleSheet } from 'react-native';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';

/**
 * Stands apart because the option sets below refer to its entries.
 */
const texts = StyleSheet.create({
  title: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(22),
    lineHeight: ScaledLine(28),
    color: colors.white,
    textAlign: 'center',
  },
  body: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(21),
    color: colors.white,
  },
  spaced: { marginBottom: ScaledValue(16) },
  bold: { fontFamily: fontFamilies.MontserratSemiBold },
});

/** How the vault's texts are set. */
export const looks = {
  ...texts,
  paragraph: { textAlign: 'left', textStyle: texts.body, boldTextStyle: texts.bold },
  spacedParagraph: {
    textAlign: 'left',
    textStyle: [texts.body, texts.spaced],
    boldTextStyle: texts.bold,
  },
  centredTitle: { textAlign: 'center', textStyle: texts.title, boldTextStyle: texts.bold },
} as const;
