import { StyleSheet } from 'react-native';
import { colors, fontFamilies, ScaledValue } from '#app/design/tokens';

const texts = StyleSheet.create({
  title: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledValue(22),
    lineHeight: ScaledValue(28),
    color: colors.white,
    textAlign: 'center',
  },
  body: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledValue(14),
    lineHeight: ScaledValue(21),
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
