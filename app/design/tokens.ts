import { Dimensions } from 'react-native';
import './design.css';

const DESIGN_HEIGHT = 851;

/** Design points to layout points. Half points keep thin lines from falling below their width. */
export const ScaledValue = (size: number) =>
  Math.round(((size * Dimensions.get('window').height) / DESIGN_HEIGHT) * 2) / 2;

/** Text follows the window only a little: a low screen must not make it hard to read. */
const textScale = () => Math.min(1.1, Math.max(0.9, Dimensions.get('window').height / DESIGN_HEIGHT));

const SMALLEST_TEXT = 11;
const SMALLEST_LINE = 14;

const scaledText = (size: number, least: number) => Math.max(least, Math.round(size * textScale() * 2) / 2);

/** Design points of a font to layout points. */
export const ScaledFont = (size: number) => scaledText(size, SMALLEST_TEXT);

/** The height of a line of such a font. */
export const ScaledLine = (height: number) => scaledText(height, SMALLEST_LINE);

/** What a fingertip needs, however small the screen. */
export const TOUCH_SIZE = 44;

/** How far the touch area of something drawn this large reaches beyond each edge. */
export const touchSlop = (size: number, least = 10) => Math.max(least, (TOUCH_SIZE - size) / 2);

export const ScaledPercentage = (percentage: number) => (Dimensions.get('window').height * percentage) / 100;

export function getSoftNavBarHeight() {
  try {
    return Math.max(0, Dimensions.get('screen').height - Dimensions.get('window').height);
  } catch {
    return 0;
  }
}

export const colors = {
  darkYellow: '#dd9416',
  white: '#ffffff',
  darkGrey: '#6b6b6b',
  ultradarkGrey: '#535353',
  concrete: '#efefef',
  mint: '#00c7b1',
  darkMint: '#005f7d',
  plum: '#7d3679',
  lightGrey: '#dedede',
  darkRed: '#A73E54',
  warmYellow: '#f8ab28',
  oldBrick: '#991f39',
  grey: '#aaaaaa',
  charcoal: '#2a2a2a',
  abalone: '#faf4f5',
  lightMint: '#ccf4ef',
  barLightMint: '#B1EEE8',
  barDarkMint: '#1D534C',
  xoltBlack: '#1d1d1b',
  darkGreenBlye: '#26635a',
  seaFoamBlue: '#75c1b7',
  veryLightPink: '#c4c4c4',
  darkishPurlple: '#842454',
  violet: '#750BDD',
} as const;

/** Red that can be told from the dark grounds and from the white of a field. */
export const ERROR_LINE = '#e5536f';

export const fontFamilies = {
  GothamBold: 'Gotham-Bold',
  GothamBook: 'Gotham-Book',
  GothamMedium: 'Gotham-Medium',
  GothamRegular: 'Gotham-Regular',
  TrimPosterHefty: 'TrimPosterHefty',
  MontserratBold: 'Montserrat-Bold',
  MontserratExtraBold: 'Montserrat-ExtraBold',
  MontserratLight: 'Montserrat-Light',
  MontserratRegular: 'Montserrat-Regular',
  MontserratSemiBold: 'Montserrat-SemiBold',
  MontserratMedium: 'Montserrat-Medium',
} as const;

export function isDarkColor(color?: string | null) {
  if (!color) return false;
  const rgb = Number.parseInt(color.slice(1), 16) || 0;
  const luma = 0.2126 * ((rgb >> 16) & 255) + 0.7152 * ((rgb >> 8) & 255) + 0.0722 * (rgb & 255);
  return luma < 128;
}
