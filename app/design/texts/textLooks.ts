import type { TextStyle } from 'react-native';
import { colors, fontFamilies, ScaledFont, ScaledLine } from '../tokens';

/** Stands over a group of settings, choices or facts. */
export const groupHeading: TextStyle = {
  fontFamily: fontFamilies.MontserratBold,
  fontSize: ScaledFont(14),
  lineHeight: ScaledLine(18),
  letterSpacing: 1,
  color: colors.white,
  textTransform: 'uppercase',
};

export const bodyText: TextStyle = {
  fontFamily: fontFamilies.MontserratRegular,
  fontSize: ScaledFont(14),
  lineHeight: ScaledLine(20),
  color: colors.white,
};

/** Explains what stands above it. */
export const quietText: TextStyle = { ...bodyText, color: colors.lightGrey };
