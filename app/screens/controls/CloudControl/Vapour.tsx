/*
 * Draws four blurred white puffs that rise, grow and fade in an endless loop. The motions are
 * built once when the module loads and shared by every rendering; the component itself only sets
 * the opacity of the whole group.
 */
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { keyFrames } from '#platform/keyFrames';

const RISE_MS = 3600;

const rising = (delay: number, drift: number) =>
  keyFrames({
    frames: {
      '0%': { transform: 'translate(0, 6px) scale(0.5)', opacity: 0 },
      '25%': { opacity: 0.5 },
      '100%': { transform: `translate(${drift}px, -58px) scale(1.7)`, opacity: 0 },
    },
    duration: RISE_MS,
    delay,
    repeat: 'forever',
  });

/**
 * The delays are quarters of RISE_MS, 0 to 2700 of 3600 ms, which spaces the puffs evenly. `left`
 * is also the React key and must stay unique.
 */
const puffs = [
  { left: 8, motion: rising(0, -8) },
  { left: 38, motion: rising(900, 10) },
  { left: 22, motion: rising(1800, 4) },
  { left: 46, motion: rising(2700, -6) },
];

/** What rises from the fill: the more power, the denser. */
export const Vapour = ({ density }: { density: number }) => (
  <View style={[styles.place, { opacity: density }]} aria-hidden>
    {puffs.map(({ left, motion }) => (
      <View key={left} style={[styles.puff, { left }, motion]} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  place: { position: 'absolute', top: -18, left: 0, right: 0, height: 20, pointerEvents: 'none' },
  puff: {
    position: 'absolute',
    width: 34,
    height: 22,
    borderRadius: 17,
    opacity: 0,
    backgroundColor: '#ffffff',
    filter: 'blur(7px)',
  } as ViewStyle,
});
