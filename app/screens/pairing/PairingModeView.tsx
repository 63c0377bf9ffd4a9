/*
 * Stacks a repeating film, a gradient and a front layer with texts and a button. A single counter
 * from `useTakingTurns` drives what changes: whether it is even or odd picks the hint, and its
 * first step above zero brings up the notice and enables the button. Texts, film and both handlers
 * come from the caller, so the view itself decides only when `onNext` can be reached.
 */
import { StyleSheet, Text, View } from 'react-native';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { Header } from '#app/design/chrome/Header';
import { Fade } from '#app/design/motion/Fade';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { PairingGradient } from './PairingGradient';
import { PairingVideo } from './PairingVideo';
import { useTakingTurns } from './useTakingTurns';

type PairingModeViewProps = {
  /**
   * PairingVideo puts this name into a path as it stands, so it has to match the stored file
   * exactly.
   */
  film: 'Step_end.mp4' | 'Step_zeze.mp4';
  header: string;
  title: string;
  /** They take turns under the title. */
  hints: readonly [string, string];
  notice: string;
  button: string;
  onBack: () => void;
  /** Possible once both hints have been seen. */
  onNext: () => void;
};

/** Over a film, what the user has to do with the device now. */
export function PairingModeView(props: PairingModeViewProps) {
  const { film, header, title, hints, notice, button, onBack, onNext } = props;
  // Turn 0 shows the first hint, turn 1 the second, turn 2 the first again. The hint that comes in
  // fades for 300 ms while the other gets a duration of 0, so the two texts do not blend.
  const turn = useTakingTurns();
  // Still holds at turn 2, when the first hint is back, so the button does not vanish again. The
  // same flag disables the button, so blocking an early press does not depend on the fade.
  const isReady = turn > 0;

  return (
    <View style={styles.screen}>
      <PairingVideo file={film} style={StyleSheet.absoluteFill} />
      <PairingGradient />
      <View style={styles.front}>
        <Header transparentBackground title={header} onPressLeft={onBack} />
        <Text role="heading" aria-level={2} style={styles.title}>
          {title}
        </Text>
        <View aria-live="polite">
          {([0, 1] as const).map((place) => (
            <Fade
              key={place}
              shown={turn % 2 === place}
              duration={turn % 2 === place ? 300 : 0}
              style={place > 0 && StyleSheet.absoluteFill}
            >
              <Text style={styles.hint}>{hints[place]}</Text>
            </Fade>
          ))}
        </View>
        <Fade shown={isReady} style={styles.bottom}>
          <Text style={styles.notice}>{notice}</Text>
          <QeloButton disabled={!isReady} onPress={onNext}>
            {button}
          </QeloButton>
        </Fade>
      </View>
    </View>
  );
}

/**
 * Only the first hint takes up room; the second is laid over it, so nothing below moves at a
 * change of turn. `marginTop: 'auto'` pushes the notice and button to the lower edge.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: '#282828' },
  front: { flex: 1, zIndex: 2 },
  title: {
    marginTop: ScaledValue(12),
    paddingHorizontal: ScaledValue(27),
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(25),
    lineHeight: ScaledLine(30),
    color: colors.white,
    textAlign: 'center',
  },
  hint: {
    marginTop: ScaledValue(12),
    paddingHorizontal: ScaledValue(27),
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(16),
    lineHeight: ScaledLine(22),
    color: colors.grey,
    textAlign: 'center',
  },
  bottom: { marginTop: 'auto', padding: ScaledValue(27), rowGap: ScaledValue(18) },
  notice: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(20),
    color: colors.white,
    textAlign: 'center',
  },
});
