import { StyleSheet as WebStyleSheet } from 'react-native-web';

/** Works each style out when it is first used: a screen's widgets bring many that it never shows. */
function create<Styles extends object>(styles: Styles): Styles {
  const known = {} as Styles;
  for (const [name, style] of Object.entries(styles)) {
    const keep = () => {
      WebStyleSheet.create({ [name]: style });
      Object.defineProperty(known, name, { value: style, enumerable: true });
      return style;
    };
    Object.defineProperty(known, name, { get: keep, enumerable: true, configurable: true });
  }
  return known;
}

export const StyleSheet = { ...WebStyleSheet, create } as typeof WebStyleSheet;
