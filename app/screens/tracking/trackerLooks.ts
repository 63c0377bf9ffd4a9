import { StyleSheet, type TextStyle } from 'react-native';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { useCurrentTheme } from '#app/design/useCurrentTheme';

/** The skin's colours for everything that the usage tracker draws. */
export function useTrackerColors() {
  const { primary, secondary, tertiary } = useCurrentTheme().feature?.USAGE_TRACKER ?? {};
  return {
    primary: primary ?? colors.mint,
    secondary: secondary ?? colors.darkMint,
    tertiary: tertiary ?? '#00352F',
  };
}

/** Space at each side of what a tracker shows. */
export const SIDE = 24;

export const PAGE_GROUND = '#272727';
export const TILE_GROUND = '#313131';

export const capitals = (size: number, color: string = colors.white): TextStyle => ({
  fontFamily: fontFamilies.MontserratBold,
  fontSize: ScaledFont(size),
  lineHeight: ScaledLine(size * 1.3),
  letterSpacing: ScaledValue(1),
  color,
  textTransform: 'uppercase',
});

export const figure = (size: number, color: string = colors.white): TextStyle => ({
  fontFamily: fontFamilies.MontserratExtraBold,
  fontSize: ScaledFont(size),
  lineHeight: ScaledLine(size * 1.2),
  color,
});

export const trackerStyles = StyleSheet.create({
  /** Figures of a device out of reach, or of one that is still sending its history, may be old. */
  faded: { opacity: 0.3 },
});
