import { StyleSheet } from 'react-native';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';

/** How the texts between the fields are set. */
export const formLooks = StyleSheet.create({
  text: {
    flexShrink: 1,
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(20),
    color: colors.white,
  },
  bold: { fontFamily: fontFamilies.MontserratSemiBold },
  caption: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(16),
    letterSpacing: 1,
    color: colors.white,
    textTransform: 'uppercase',
  },
  link: { paddingVertical: ScaledValue(8), backgroundColor: 'transparent' },
});
