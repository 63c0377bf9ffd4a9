/*
 * Shows a level as a thumb on a track and turns touches and key presses into whole numbers between
 * the minimum and 100. A drag moves the shown level with the finger and tells the parent once, on
 * release; a key press shows and tells at once. The touch handlers are built a single time, so
 * they reach the current props and geometry through a ref that each render refreshes. The measured
 * width serves both ways, from finger to level and from level to thumb.
 */
import { useMemo, useRef, useState } from 'react';
import { PanResponder, StyleSheet, View } from 'react-native';
import { QORIcon, type QORIconName } from '#app/design/icons/QORIcon';
import { useFollowed } from '#app/design/motion/useFollowed';
import { colors, ScaledValue, TOUCH_SIZE } from '#app/design/tokens';
import { dragArea } from '#platform/touchStyles';

type DeviceSettingsSliderProps = {
  sliderValue: number;
  minValue?: number;
  /** Called when the finger lets go. */
  onSlidingComplete: (value: number) => void;
  isDisabled: boolean;
  leftIcon: QORIconName;
  rightIcon: QORIconName;
  accessibilityLabel: string;
};

const TOP = 100;
const THUMB = ScaledValue(24);
/**
 * Home and End step by the whole scale and leave it to clamp to stop at the end: from 60, Home
 * gives -40 and so the minimum.
 */
const keySteps: Record<string, number> = {
  ArrowRight: 1,
  ArrowUp: 1,
  ArrowLeft: -1,
  ArrowDown: -1,
  PageUp: 10,
  PageDown: -10,
  Home: -TOP,
  End: TOP,
};

/** Sets a level of the device, from its lowest to 100. */
export function DeviceSettingsSlider({
  sliderValue,
  minValue = 5,
  onSlidingComplete,
  isDisabled,
  leftIcon,
  rightIcon,
  accessibilityLabel,
}: DeviceSettingsSliderProps) {
  const [value, setValue] = useFollowed(sliderValue);
  const [width, setWidth] = useState(0);
  // How far the thumb can move. Before the first layout the width is 0, and the floor of 1 keeps
  // levelAt from dividing by zero or a negative number.
  const travel = Math.max(width - THUMB, 1);
  const clamp = (level: number) => Math.round(Math.min(TOP, Math.max(minValue, level)));
  // The share of the travel, from 0 to 1: with a minimum of 25, level 70 gives 45 / 75 = 0.6. The
  // minimum must stay below 100.
  const position = (clamp(value) - minValue) / (TOP - minValue);

  // The first value only gives the ref its type; the assignment below replaces it before a handler
  // can read it.
  const latest = useRef({ value, levelAt: (_x: number) => value, isDisabled, onSlidingComplete });
  latest.current = {
    value,
    // Puts the thumb's centre under the finger. With a thumb of 24, a width of 224 and a minimum
    // of 5, x = 112 gives 100 / 200 of the way, 52.5, which rounds to 53.
    levelAt: (x) => clamp(minValue + ((x - THUMB / 2) / travel) * (TOP - minValue)),
    isDisabled,
    onSlidingComplete,
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: a drag outlives the renders that it causes.
  const panHandlers = useMemo(() => {
    let start = 0;
    let reached = 0;
    let before = 0;
    const move = (x: number) => {
      reached = latest.current.levelAt(x);
      setValue(reached);
    };
    return PanResponder.create({
      onStartShouldSetPanResponder: () => !latest.current.isDisabled,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: ({ nativeEvent }) => {
        before = latest.current.value;
        // The track and the thumb take no pointer events, so this x is measured from the edge of
        // the touch area itself.
        start = nativeEvent.locationX;
        move(start);
      },
      onPanResponderMove: (_, { dx }) => move(start + dx),
      // Sends what the last move worked out, without waiting for a render. The grant has already
      // called move, so a tap without any movement sends a level too.
      onPanResponderRelease: () => latest.current.onSlidingComplete(reached),
      // The touch was taken away: the level from before the drag returns and the parent hears
      // nothing.
      onPanResponderTerminate: () => setValue(before),
    }).panHandlers;
  }, []);

  const pressKey = (event: { key: string; preventDefault(): void }) => {
    const step = keySteps[event.key];
    // Other keys have no step and keep their usual effect, such as Tab moving the focus.
    if (!step || isDisabled) return;
    event.preventDefault();
    const next = clamp(value + step);
    // At an end of the scale nothing changes, so nothing is sent.
    if (next === value) return;
    setValue(next);
    onSlidingComplete(next);
  };

  return (
    <View style={styles.row}>
      <QORIcon name={leftIcon} size={ScaledValue(22)} color={colors.grey} />
      <View
        role="slider"
        aria-label={accessibilityLabel}
        aria-valuemin={minValue}
        aria-valuemax={TOP}
        aria-valuenow={clamp(value)}
        aria-valuetext={`${clamp(value)} %`}
        aria-disabled={isDisabled}
        tabIndex={isDisabled ? -1 : 0}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        {...{ onKeyDown: pressKey }}
        {...panHandlers}
        style={styles.touchArea}
      >
        <View style={[styles.track, isDisabled && styles.faint]}>
          <View style={[styles.filled, { width: THUMB / 2 + position * travel }]} />
        </View>
        <View
          style={[
            styles.thumb,
            isDisabled && styles.disabledThumb,
            { transform: [{ translateX: position * travel }] },
          ]}
        />
      </View>
      <QORIcon name={rightIcon} size={ScaledValue(22)} color={colors.white} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', columnGap: ScaledValue(14) },
  touchArea: {
    flex: 1,
    height: TOUCH_SIZE,
    justifyContent: 'center',
    ...dragArea,
  },
  track: {
    height: ScaledValue(6),
    overflow: 'hidden',
    backgroundColor: colors.ultradarkGrey,
    borderRadius: ScaledValue(3),
    pointerEvents: 'none',
  },
  filled: { height: '100%', backgroundColor: colors.mint },
  faint: { opacity: 0.3 },
  thumb: {
    position: 'absolute',
    width: THUMB,
    height: THUMB,
    backgroundColor: colors.white,
    borderRadius: THUMB / 2,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.5)',
    pointerEvents: 'none',
  },
  disabledThumb: { backgroundColor: colors.darkGrey },
});
