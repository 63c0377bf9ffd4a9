/*
 * Wraps its children in a rounded card with a two-colour gradient. The constants below it are read
 * only on rendering, when the module has fully loaded.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { LinearGradient } from '#app/design/gradients/LinearGradient';
import { ScaledValue } from '#app/design/tokens';

/** The ground that every card of figures stands on. */
export const StatCard = ({ children }: { children: ReactNode }) => (
  <LinearGradient colors={GROUND} locations={STOPS} useAngle angle={180} style={styles.card}>
    {children}
  </LinearGradient>
);

const GROUND = ['#323535', '#1E2022'];
/**
 * The second colour is reached at 84 percent of the way and holds from there to the end.
 */
const STOPS = [0, 0.84];

/**
 * Hiding the overflow cuts the children off at the rounded corners.
 */
const styles = StyleSheet.create({ card: { borderRadius: ScaledValue(10), overflow: 'hidden' } });
