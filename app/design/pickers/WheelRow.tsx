/*
 * Draws the band first and the children after it, so that the wheels are painted over it, in a
 * centred row of fixed height; the caller picks the band's border colour and whether it is filled.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors, ScaledValue } from '../tokens';

/** Wheels side by side before a band that marks their chosen entries. */
export function WheelRow({
  bandColor,
  filled,
  children,
}: {
  bandColor: string;
  filled?: boolean;
  children: ReactNode;
}) {
  return (
    <View style={styles.row}>
      <View style={[styles.band, { borderColor: bandColor }, filled && styles.filled]} />
      {children}
    </View>
  );
}

const HEIGHT = ScaledValue(145);
/**
 * The band sits in the middle of the row: (145 - 50) / 2 leaves 47.5 above and below it before
 * scaling.
 */
const BAND = ScaledValue(50);

const styles = StyleSheet.create({
  row: { height: HEIGHT, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: (HEIGHT - BAND) / 2,
    height: BAND,
    borderWidth: ScaledValue(2),
    borderRadius: ScaledValue(8),
  },
  filled: { backgroundColor: colors.xoltBlack },
});
