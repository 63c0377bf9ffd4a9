/*
 * Draws a two-position switch whose knob is dragged, or toggled by key, between an unlocked and a
 * locked end. `useLockSwipe` owns the animated offset and the drag; colours and glyphs here are
 * derived from that offset, so they follow the finger rather than `isLocked`. `onSwipe` only
 * reports a wish: the knob comes to rest where the caller's `isLocked` puts it, and a caller that
 * leaves the prop unchanged sees it glide back.
 */
import type { ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { LinearGradient } from '#app/design/gradients/LinearGradient';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors } from '#app/design/tokens';
import { useCurrentTheme } from '#app/design/useCurrentTheme';
import { sidewaysDragArea } from '#platform/touchStyles';
import { waiting } from '../device/waiting';
import type { LockTravel } from './lockTravel';
import { useLockSwipe } from './useLockSwipe';

/**
 * `travel` measures the knob's left edge within the track, so it has to be worked out from the
 * same `width` and `knobWidth` that are passed here; nothing in the component reconciles them.
 */
type LockSliderProps = {
  travel: LockTravel;
  width: number;
  height: number;
  knobWidth: number;
  knobHeight: number;
  knobRadius: number;
  isLocked: boolean;
  isDisabled: boolean;
  /** The device has not answered yet. */
  isWaiting: boolean;
  /** A person has moved the knob to the other end. */
  onSwipe: (locked: boolean) => void;
  accessibilityLabel: string;
  /** Lies in the track, under the knob. */
  children?: ReactNode;
};

/**
 * This layer stays opaque at the bottom of the knob, and the skin's gradient fades above it, so
 * the track does not show through halfway.
 */
const LOCKED = ['#79162B', '#991F39'];
const KEYS = ['Enter', ' '];

/** A knob in the skin's colours on the left means unlocked, a burgundy one on the right locked. */
export function LockSlider({
  travel,
  width,
  height,
  knobWidth,
  knobHeight,
  knobRadius,
  isLocked,
  isDisabled,
  isWaiting,
  onSwipe,
  accessibilityLabel,
  children,
}: LockSliderProps) {
  const { primary = colors.mint, secondary = colors.mint } = useCurrentTheme();
  const { offset, panHandlers } = useLockSwipe({ travel, isLocked, isDisabled, onSwipe });
  // Interpolation needs an ascending range, so `unlockedAt` must lie below `lockedAt`. With
  // `travelBesideSettings(375)` the ends are -3 and 105; at offset 51 both opacities are 0.5.
  const inputRange = [travel.unlockedAt, travel.lockedAt];
  const whenLocked = offset.interpolate({ inputRange, outputRange: [0, 1] });
  const whenUnlocked = offset.interpolate({ inputRange, outputRange: [1, 0] });

  // A `View` has no key handling of its own, and the hook guards drags only, hence the separate
  // check of `isDisabled`. `preventDefault` keeps the space bar from scrolling the page.
  const pressKey = (event: { key: string; preventDefault(): void }) => {
    if (isDisabled || !KEYS.includes(event.key)) return;
    event.preventDefault();
    onSwipe(!isLocked);
  };

  return (
    <View
      role="switch"
      aria-checked={isLocked}
      aria-disabled={isDisabled}
      aria-busy={isWaiting}
      aria-label={accessibilityLabel}
      tabIndex={isDisabled ? -1 : 0}
      {...{ onKeyDown: pressKey }}
      {...panHandlers}
      style={[styles.track, { width, height, borderRadius: height / 2 }]}
    >
      {children}
      <Animated.View
        style={[
          styles.knob,
          isWaiting && waiting,
          {
            width: knobWidth,
            height: knobHeight,
            borderRadius: knobRadius,
            top: (height - knobHeight) / 2,
            transform: [{ translateX: offset }],
          },
        ]}
      >
        <LinearGradient colors={LOCKED} useAngle angle={90} style={StyleSheet.absoluteFill} />
        <Animated.View style={[StyleSheet.absoluteFill, { opacity: whenUnlocked }]}>
          <LinearGradient colors={[secondary, primary]} useAngle angle={160} style={styles.fill} />
        </Animated.View>
        <Animated.View style={[styles.glyph, { opacity: whenLocked }]}>
          <QORIcon name="lock" size={22} color={colors.white} />
        </Animated.View>
        <Animated.View style={[styles.glyph, { opacity: whenUnlocked }]}>
          <QORIcon name="unlock" size={22} color={colors.xoltBlack} />
        </Animated.View>
      </Animated.View>
    </View>
  );
}

/**
 * `left: 0` makes `translateX` count from the track's left edge, as `LockTravel` does. `overflow`
 * clips the filling gradients to the knob's rounded corners.
 */
const styles = StyleSheet.create({
  track: { justifyContent: 'center', backgroundColor: '#262624', ...sidewaysDragArea },
  knob: {
    position: 'absolute',
    left: 0,
    overflow: 'hidden',
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.45)',
  },
  fill: { flex: 1 },
  glyph: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
