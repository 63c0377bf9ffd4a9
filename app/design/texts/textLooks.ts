import type { TextStyle } from 'react-native';
import { colors, fontFamilies, ScaledValue } from '../tokens';

/** Stands over a group of settings, choices or facts. */
export const groupHeading: TextStyle = {
  fontFamily: fontFamilies.MontserratBold,
  fontSize: ScaledValue(14),
  lineHeight: ScaledValue(18),
  letterSpacing: 1,
  color: colors.white,
  textTransform: 'uppercase',
};

export const bodyText: TextStyle = {
  fontFamily: fontFamilies.MontserratRegular,
  fontSize: ScaledValue(14),
  lineHeight: ScaledValue(20),
  color: colors.white,
};

/** Explains what stands above it. */
export const quietText: TextStyle = { ...bodyText, color: colors.lightGrey };
