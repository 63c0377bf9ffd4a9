/*
 * Draws one of three pairing states in a fixed square, chosen by the `motion` prop alone. The
 * animated styles are built once when the module loads, and rendering just picks among them. A
 * round core with an icon is present in each state; waves lie behind it during the search, and a
 * turning arc lies over it during pairing. The component keeps no state, so the caller moves it on
 * by passing another `motion`.
 */
import { StyleSheet, View } from 'react-native';
import { Circle, Path, Svg } from 'react-native-svg';
import { QORIcon, type QORIconName } from '#app/design/icons/QORIcon';
import { spin } from '#app/design/motion/motion';
import { colors, ScaledValue } from '#app/design/tokens';
import { keyFrames } from '#platform/keyFrames';

type PairingMotion = 'searching' | 'pairing' | 'complete';

const SIZE = ScaledValue(75);
const WAVE_MS = 2400;

/**
 * The `Record` type makes the compiler ask for an icon when a motion is added.
 */
const icons: Record<PairingMotion, QORIconName> = {
  searching: 'device',
  pairing: 'bluetooth',
  complete: 'check',
};

/**
 * A wave has faded to nothing by the time it reaches 2.6 times its size, so its jump back to the
 * start is not seen.
 */
const spreading = (delay: number) =>
  keyFrames({
    frames: { from: { transform: 'scale(1)', opacity: 0.55 }, to: { transform: 'scale(2.6)', opacity: 0 } },
    duration: WAVE_MS,
    delay,
    repeat: 'forever',
  });

/**
 * The delays are 0, 800 and 1600 ms, a third of a round apart, which keeps the waves evenly
 * spaced.
 */
const waves = [0, WAVE_MS / 3, (2 * WAVE_MS) / 3].map(spreading);
const turning = spin(1100);

/**
 * Grows past its size to 1.12 at 270 of the 450 ms, then settles at 1.
 */
const popping = keyFrames({
  frames: {
    '0%': { transform: 'scale(0.6)' },
    '60%': { transform: 'scale(1.12)' },
    '100%': { transform: 'scale(1)' },
  },
  duration: 450,
});

/** Waves that go out while the phone searches, a ring that turns while it pairs, a mark once it has. */
export function PairingAnimation({ motion }: { motion: PairingMotion }) {
  // The core is keyed by `motion`, so reaching 'complete' mounts a new view and the pop starts
  // from its first frame.
  const isComplete = motion === 'complete';
  return (
    <View style={styles.box} aria-hidden>
      {motion === 'searching' &&
        waves.map((wave, turn) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the waves differ by nothing else.
          <View key={turn} style={[styles.ring, styles.wave, wave]} />
        ))}
      <View key={motion} style={[styles.ring, isComplete ? styles.done : styles.core, isComplete && popping]}>
        <QORIcon
          name={icons[motion]}
          size={ScaledValue(34)}
          color={isComplete ? colors.xoltBlack : colors.white}
        />
      </View>
      {motion === 'pairing' && (
        <View style={[StyleSheet.absoluteFill, turning]}>
          <Svg width={SIZE} height={SIZE} viewBox="0 0 75 75" fill="none">
            <Circle cx={37.5} cy={37.5} r={36} stroke={colors.white} strokeOpacity={0.15} strokeWidth={3} />
            <Path
              d="M37.5 1.5a36 36 0 0 1 36 36"
              stroke={colors.mint}
              strokeWidth={3}
              strokeLinecap="round"
            />
          </Svg>
        </View>
      )}
    </View>
  );
}

/**
 * `ring` is absolute, so waves and core share one square and grow from the same centre. Waves rest
 * at opacity 0, so no ring shows where its animation sets nothing.
 */
const styles = StyleSheet.create({
  box: { width: SIZE, height: SIZE },
  ring: {
    position: 'absolute',
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  wave: { borderWidth: 1.5, borderColor: colors.mint, opacity: 0 },
  core: { backgroundColor: colors.darkMint },
  done: { backgroundColor: colors.mint },
});
