import { StyleSheet } from 'react-native';
import { colors, fontFamilies, ScaledValue } from '#app/design/tokens';

/** How the texts between the fields are set. */
export const formLooks = StyleSheet.create({
  text: {
    flexShrink: 1,
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledValue(14),
    lineHeight: ScaledValue(20),
    color: colors.white,
  },
  bold: { fontFamily: fontFamilies.MontserratSemiBold },
  caption: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledValue(12),
    lineHeight: ScaledValue(16),
    letterSpacing: 1,
    color: colors.white,
    textTransform: 'uppercase',
  },
  link: { paddingVertical: ScaledValue(8), backgroundColor: 'transparent' },
});
