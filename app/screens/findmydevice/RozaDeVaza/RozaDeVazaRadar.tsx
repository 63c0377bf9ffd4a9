/*
 * Lays three growing, fading rings over the map while a device rings, and a layer that takes the
 * touches meant for the map. The layer is there at once and also when the caller has locked the
 * map; the waves follow after a short wait.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '#app/design/tokens';
import { keyFrames } from '#platform/keyFrames';
import { MARKER_CIRCLE_SIZE, MARKER_POINTER_HEIGHT } from './MapMarker';

/**
 * A ring that ends sooner than this shows no waves.
 */
const SHOWN_AFTER_MS = 300;
const PULSE_MS = 2700;
const SIZE = 300;

/**
 * Turns 0, 1 and 2 start after 0, 900 and 1800 ms, so the waves follow one another at a third of a
 * cycle.
 */
const pulses = [0, 1, 2].map((turn) =>
  keyFrames({
    frames: { from: { transform: 'scale(0.2)', opacity: 0.8 }, to: { transform: 'scale(1)', opacity: 0 } },
    duration: PULSE_MS,
    delay: (turn * PULSE_MS) / 3,
    repeat: 'forever',
  }),
);

type RozaDeVazaRadarProps = { isAlerting: boolean; isMapInteractionEnabled: boolean };

/** Waves around a ringing device. The map holds still under them, so that they stay where they belong. */
export function RozaDeVazaRadar({ isAlerting, isMapInteractionEnabled }: RozaDeVazaRadarProps) {
  const [isShown, setIsShown] = useState(false);
  useEffect(() => {
    if (!isAlerting) return;
    const timer = setTimeout(() => setIsShown(true), SHOWN_AFTER_MS);
    // Both steps are needed: the first stops waves that have yet to appear, the second removes
    // those already shown.
    return () => {
      clearTimeout(timer);
      setIsShown(false);
    };
  }, [isAlerting]);

  return (
    <>
      {isShown && (
        <View style={styles.waves} aria-hidden>
          {pulses.map((pulse, turn) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the waves differ by nothing else.
            <View key={turn} style={[styles.wave, pulse]} />
          ))}
        </View>
      )}
      {(isAlerting || !isMapInteractionEnabled) && <View style={[StyleSheet.absoluteFill, styles.lock]} />}
    </>
  );
}

/**
 * The raised bottom edge moves the centre of the waves up by half the height of circle and pointer
 * together. The waves let touches through, while the lock does not.
 */
const styles = StyleSheet.create({
  waves: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    bottom: MARKER_CIRCLE_SIZE + MARKER_POINTER_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'visible',
    pointerEvents: 'none',
  },
  wave: {
    position: 'absolute',
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    borderWidth: 2,
    borderColor: colors.mint,
    backgroundColor: 'rgba(0, 199, 177, 0.12)',
  },
  lock: { zIndex: 100 },
});
