/*
 * Draws a track with a knob that the user drags to the right to unlock. The dragging is left to
 * `useLockSwipe`, which supplies the knob's offset and the touch handlers, and this component
 * translates between the hook's terms and its own. The position belongs to the parent: a swipe
 * only calls `onOpen` or `onClose`, and the parent answers through `isOpen`.
 */
import { Animated, StyleSheet, Text, View } from 'react-native';
import { LinearGradient } from '#app/design/gradients/LinearGradient';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { useCurrentTheme } from '#app/design/useCurrentTheme';
import { useLockSwipe } from '#app/screens/controls/lock/useLockSwipe';
import { sidewaysDragArea } from '#platform/touchStyles';

const WIDTH = ScaledValue(230);
const HEIGHT = ScaledValue(64);
const KNOB = ScaledValue(73);
const INSET = ScaledValue(7);

/**
 * Before scaling, the knob rests at 7 on the left and at 230 - 73 - 7 = 150 on the right, and the
 * side changes at 78.5, halfway between them.
 */
const travel = {
  unlockedAt: INSET,
  lockedAt: WIDTH - KNOB - INSET,
  locksFrom: (WIDTH - KNOB) / 2,
};

type UnlockSliderProps = {
  /** At the right end, where it asks for nothing more. */
  isOpen: boolean;
  /**
   * Also changes the label to 'device unlocked', so it should be set only after the device has
   * confirmed.
   */
  isDisabled: boolean;
  onOpen: () => void;
  onClose: () => void;
};

/** Slides to the right to unlock, the other way round than the lock of the home screen. */
export function UnlockSlider({ isOpen, isDisabled, onOpen, onClose }: UnlockSliderProps) {
  const { primary = colors.mint, secondary = colors.mint } = useCurrentTheme();
  // The hook's `lockedAt` is the right end, which means open here; that is why `isOpen` is passed
  // as `isLocked`.
  const { offset, panHandlers } = useLockSwipe({
    travel,
    isLocked: isOpen,
    isDisabled,
    // True stands for the right end, so it unlocks.
    onSwipe: (isAtEnd) => (isAtEnd ? onOpen() : onClose()),
  });
  return (
    <View style={styles.box}>
      <Text style={styles.label}>{isDisabled ? 'device unlocked' : 'slide to unlock'}</Text>
      <View
        role="switch"
        aria-checked={isOpen}
        aria-disabled={isDisabled}
        aria-label="slide to unlock"
        {...panHandlers}
        style={styles.track}
      >
        <Animated.View style={[styles.knob, { transform: [{ translateX: offset }] }]}>
          <LinearGradient colors={[secondary, primary]} style={styles.fill}>
            <QORIcon name={isOpen ? 'unlock' : 'lock'} size={ScaledValue(22)} color={colors.xoltBlack} />
          </LinearGradient>
        </Animated.View>
      </View>
    </View>
  );
}

/**
 * Before scaling, a knob of 50 centred in a track of 64 leaves 7 above and below, the same as
 * `INSET` at the sides.
 */
const styles = StyleSheet.create({
  box: { alignItems: 'center', rowGap: ScaledValue(12) },
  label: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(16),
    color: colors.white,
  },
  track: {
    width: WIDTH,
    height: HEIGHT,
    justifyContent: 'center',
    borderRadius: HEIGHT / 2,
    backgroundColor: colors.xoltBlack,
    ...sidewaysDragArea,
  },
  knob: { width: KNOB, height: ScaledValue(50), borderRadius: ScaledValue(25), overflow: 'hidden' },
  fill: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
