/*
 * Turns vertical drags and key presses into power levels and shows the level as a filled track.
 * The parent owns the level: the slider reports changes through onMove and the end of a change
 * through onComplete. During a drag the finger sets the fill's height directly; at other times the
 * fill glides to the height of the level prop. Scale conversions between heights and levels come
 * from sliderScale.
 */
import { useEffect, useMemo, useRef, useState } from 'react';
import { Animated, PanResponder, StyleSheet, View, type ViewStyle } from 'react-native';
import type { MarketCloudConfig } from '#app/device/cloudPresets';
import { dragArea } from '#platform/touchStyles';
import { SLIDER_HEIGHT, sliderScale } from './sliderScale';
import { Vapour } from './Vapour';

type CloudControlSliderProps = {
  cloudConfig: MarketCloudConfig;
  minWattage?: number;
  /** Tenths of a watt; the fill glides there unless a finger holds it. */
  level: number;
  /** The colour of the light on the fill. */
  glow: string;
  onMove: (level: number) => void;
  /**
   * Follows the last onMove of a drag or key press; a drag that ends on its starting level calls
   * it too.
   */
  onComplete: () => void;
  accessibilityLabel: string;
  accessibilityValue: string;
};

const GLIDE_MS = 300;
/**
 * In tenths of a watt: an arrow moves by 0.1 W, a page key by 0.5 W.
 */
const steps: Record<string, number> = {
  ArrowUp: 1,
  ArrowRight: 1,
  ArrowDown: -1,
  ArrowLeft: -1,
  PageUp: 5,
  PageDown: -5,
};

/** White vapour that rises in its track as high as the power is. */
export function CloudControlSlider({
  cloudConfig,
  minWattage,
  level,
  glow,
  onMove,
  onComplete,
  accessibilityLabel,
  accessibilityValue,
}: CloudControlSliderProps) {
  const scale = useMemo(() => sliderScale(cloudConfig, minWattage), [cloudConfig, minWattage]);
  const target = scale.heightOf(level);
  // The initialiser makes the animated value once, already at the first level, so the fill does
  // not rise from zero on opening.
  const [height] = useState(() => new Animated.Value(target));
  const [isHeld, setIsHeld] = useState(false);
  const latest = useRef({ scale, level, target, onMove, onComplete });
  // Refreshed on each render, because the pan handlers are created once and would otherwise keep
  // the first render's level and callbacks.
  latest.current = { scale, level, target, onMove, onComplete };

  useEffect(() => {
    // A glide would fight the finger over the same value. On release isHeld turns false, the
    // effect runs again and the fill settles on the exact height of the level reached.
    if (isHeld) return;
    const glide = Animated.timing(height, { toValue: target, duration: GLIDE_MS, useNativeDriver: false });
    glide.start();
    return () => glide.stop();
  }, [height, target, isHeld]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a drag outlives the renders that it causes.
  const panHandlers = useMemo(() => {
    // Height at the start of the drag. It lives in the closure, so it survives the renders that
    // each move causes.
    let start = 0;
    const end = () => {
      setIsHeld(false);
      latest.current.onComplete();
    };
    return PanResponder.create({
      // Small movements stay with other touch handlers. Once the drag is taken, the next handler
      // refuses to give it up, so a surrounding scroll view cannot take over halfway.
      onMoveShouldSetPanResponder: (_, { dy }) => Math.abs(dy) > 2,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: () => {
        start = latest.current.target;
        setIsHeld(true);
      },
      onPanResponderMove: (_, { dy }) => {
        // dy grows downwards and the height upwards, hence the minus: from 200, a move of -30 asks
        // for 230. The clamp keeps the result inside the scale.
        const held = latest.current.scale.clampHeight(start - dy);
        height.setValue(held);
        const reached = latest.current.scale.levelAt(held);
        // Many finger positions round to the same level, so the parent hears just about real
        // changes.
        if (reached !== latest.current.level) latest.current.onMove(reached);
      },
      onPanResponderRelease: end,
      onPanResponderTerminate: end,
    }).panHandlers;
  }, []);

  const pressKey = (event: { key: string; preventDefault(): void }) => {
    const step = steps[event.key];
    // Other keys, such as Tab, keep their normal effect because this returns before
    // preventDefault.
    if (!step) return;
    event.preventDefault();
    // Stops at the ends: two steps below the top, PageUp adds 2 and not 5. At the end itself
    // nothing changes, and neither callback is called.
    const next = Math.min(scale.top, Math.max(scale.bottom, level + step));
    if (next === level) return;
    onMove(next);
    // A key has no release to wait for, so each step is completed at once.
    onComplete();
  };

  // Full height gives a shift of 0, and height 0 pushes the fill down by the whole track, where it
  // is clipped. The surface line moves by the same value, so both stay together. The vapour's
  // density runs from 0.35 at the bottom to 1 at the top, 0.675 halfway.
  const drop = useMemo(() => Animated.subtract(SLIDER_HEIGHT, height), [height]);
  return (
    <View
      role="slider"
      aria-label={accessibilityLabel}
      aria-valuetext={accessibilityValue}
      aria-valuemin={scale.bottom}
      aria-valuemax={scale.top}
      aria-valuenow={level}
      tabIndex={0}
      {...{ onKeyDown: pressKey }}
      {...panHandlers}
      style={styles.slider}
    >
      <View style={styles.track}>
        {scale.zones.map((zone, place) => (
          <View key={shades[place]} style={{ height: zone, backgroundColor: shades[place] }} />
        ))}
        <Animated.View style={[styles.fill, { transform: [{ translateY: drop }] }]}>
          <View
            style={[
              styles.vapour,
              {
                backgroundImage: `linear-gradient(transparent 35%, color-mix(in srgb, ${glow} 45%, transparent))`,
              } as ViewStyle,
            ]}
          />
        </Animated.View>
      </View>
      <Animated.View style={[styles.surface, { transform: [{ translateY: drop }] }]}>
        <Vapour density={0.35 + (0.65 * (level - scale.bottom)) / (scale.top - scale.bottom)} />
        <View
          style={[styles.handle, isHeld && styles.held, { boxShadow: `0 0 ${isHeld ? 22 : 14}px ${glow}` }]}
        />
      </Animated.View>
    </View>
  );
}

/**
 * One for each zone of the scale, in order. They also serve as React keys, so they have to differ.
 */
const shades = ['#565654', '#4e4e4c', '#494947'];
const TRACK_WIDTH = 75;
/**
 * Also the width of the touch area. The handle stands out from the 75 wide track by 7.5 on either
 * side.
 */
const HANDLE_WIDTH = 90;

const styles = StyleSheet.create({
  slider: {
    width: HANDLE_WIDTH,
    height: SLIDER_HEIGHT,
    alignItems: 'center',
    ...dragArea,
  },
  track: { width: TRACK_WIDTH, height: SLIDER_HEIGHT, borderRadius: 10, overflow: 'hidden' },
  fill: { ...StyleSheet.absoluteFill, backgroundColor: '#ffffff' },
  vapour: { flex: 1 },
  surface: { position: 'absolute', top: 0, left: 0, width: HANDLE_WIDTH, pointerEvents: 'none' },
  handle: {
    top: -1.5,
    height: 3,
    borderRadius: 1.5,
    backgroundColor: '#ffffff',
  },
  held: { height: 5, top: -2.5, borderRadius: 2.5 },
});
