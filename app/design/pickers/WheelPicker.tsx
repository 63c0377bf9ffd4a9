import { useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import {
  type GestureResponderEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { useFollowed } from '../motion/useFollowed';
import { colors, fontFamilies, ScaledFont, ScaledValue } from '../tokens';
import { WHEEL_STARTED, WHEEL_STOPPED, wheelSwipes } from './wheelSwipes';

type WheelPickerProps = {
  data: readonly string[];
  /** The first entry follows the last one. */
  isCyclic?: boolean;
  /** The value shown, for screen readers. */
  currentValue?: string | number | null;
  /** Where the wheel stands until the user has turned it. */
  initPosition?: number;
  /** Where the wheel stands from then on. */
  selectedItem?: number;
  /** The entry at which the user stopped the wheel. */
  onItemSelected?: (position: number) => void;
  /** Font, size and colour of the entries; those beside the chosen one fade by themselves. */
  textStyle?: StyleProp<TextStyle>;
  viewStyle?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
};

/** Whole points: a scroll position has no others. */
const ROW = Math.round(ScaledValue(48));
const SETTLE_MS = 120;
/** Enough rows on each side of the middle for the longest throw of a finger. */
const CYCLIC_ROWS = 160;
const DRAG_START = 4;

type PointerEventOf<Target> = {
  pointerId: number;
  pointerType: string;
  clientY: number;
  currentTarget: Target;
};
type Box = { getBoundingClientRect(): { top: number; height: number } };

/** A column of entries that turns under the finger, by mouse and by the arrow keys. */
export function WheelPicker({
  data,
  isCyclic = false,
  currentValue,
  initPosition = 0,
  selectedItem,
  onItemSelected,
  textStyle,
  viewStyle,
  accessibilityLabel,
}: WheelPickerProps) {
  const size = data.length;
  const rounds = isCyclic && size > 0 ? Math.ceil(CYCLIC_ROWS / size) | 1 : 1;
  const firstRow = Math.floor(rounds / 2) * size;
  const position = selectedItem ?? initPosition;

  const scroller = useRef<ScrollView>(null);
  const wheel = useRef({
    row: firstRow + position,
    offset: 0,
    isTurning: false,
    isHeld: false,
    /** The row that a key or a tap is turning it to; the rows on the way there don't count. */
    isDriven: false,
  });
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined);
  const drag = useRef<{ from: number; offset: number; moved: boolean; isMouse: boolean } | null>(null);
  const [isDragged, setIsDragged] = useState(false);
  const [chosen, setChosen] = useFollowed(position);

  const rest = () => {
    const { current } = wheel;
    scroller.current?.scrollTo({ y: current.row * ROW, animated: false });
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new position or list moves the wheel.
  useLayoutEffect(() => {
    if (position < 0 || position >= size || wheel.current.isTurning) return;
    wheel.current.row = firstRow + position;
    rest();
  }, [position, size, firstRow]);
  useEffect(() => () => clearTimeout(settling.current), []);

  const stopOf = (row: number) => ((row % size) + size) % size;

  const settleSoon = () => {
    clearTimeout(settling.current);
    settling.current = setTimeout(settle, SETTLE_MS);
  };

  const settle = () => {
    const { current } = wheel;
    if (current.isHeld || !current.isTurning || size === 0) return;
    current.isTurning = false;
    current.isDriven = false;
    setIsDragged(false);
    const stop = stopOf(current.row);
    current.row = firstRow + stop;
    rest();
    setChosen(stop);
    wheelSwipes.emit({ what: WHEEL_STOPPED });
    onItemSelected?.(stop);
  };

  const startTurning = () => {
    if (wheel.current.isTurning) return;
    wheel.current.isTurning = true;
    wheelSwipes.emit({ what: WHEEL_STARTED });
  };

  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { current } = wheel;
    current.offset = nativeEvent.contentOffset.y;
    const row = Math.round(current.offset / ROW);
    if (!current.isTurning && row === current.row) return;
    startTurning();
    if (!current.isDriven) current.row = row;
    settleSoon();
  };

  const turnTo = (row: number, animated = true) => {
    if (size === 0) return;
    const inside = isCyclic ? row : Math.min(size - 1, Math.max(0, row));
    startTurning();
    wheel.current.isDriven = true;
    wheel.current.row = inside;
    scroller.current?.scrollTo({ y: inside * ROW, animated });
    settleSoon();
  };

  const pressKey = (event: { key: string; repeat?: boolean; preventDefault(): void }) => {
    const steps: Record<string, number> = { ArrowUp: -1, ArrowDown: 1, PageUp: -5, PageDown: 5 };
    const step = steps[event.key];
    const { row } = wheel.current;
    // A held key steps faster than the wheel can glide, and further than its rows reach.
    if (step && event.repeat) turnTo(isCyclic ? firstRow + stopOf(row + step) : row + step, false);
    else if (step) turnTo(row + step);
    else if (event.key === 'Home') turnTo(firstRow);
    else if (event.key === 'End') turnTo(firstRow + size - 1);
    else return;
    event.preventDefault();
  };

  const hold = (isHeld: boolean) => {
    wheel.current.isHeld = isHeld;
    if (isHeld) wheel.current.isDriven = false;
    if (!isHeld) settleSoon();
  };

  const pointer = {
    onPointerDown: ({ pointerType, clientY }: PointerEventOf<Box>) => {
      const isMouse = pointerType === 'mouse';
      drag.current = { from: clientY, offset: wheel.current.offset, moved: false, isMouse };
    },
    onPointerMove: ({ clientY }: PointerEventOf<Box>) => {
      const { current } = drag;
      if (!current?.isMouse) return;
      const distance = clientY - current.from;
      if (!current.moved && Math.abs(distance) < DRAG_START) return;
      current.moved = true;
      wheel.current.isHeld = true;
      setIsDragged(true);
      scroller.current?.scrollTo({ y: current.offset - distance, animated: false });
    },
    onPointerUp: ({ clientY, currentTarget }: PointerEventOf<Box>) => {
      const { current } = drag;
      drag.current = null;
      if (!current) return;
      wheel.current.isHeld = false;
      if (current.moved) {
        turnTo(wheel.current.row);
        return;
      }
      const { top, height } = currentTarget.getBoundingClientRect();
      const rows = Math.round((clientY - top - height / 2) / ROW);
      if (rows !== 0) turnTo(wheel.current.row + rows);
    },
    onPointerLeave: () => {
      const { current } = drag;
      drag.current = null;
      // A finger that turns the wheel leaves it for the scrolling, which goes on.
      if (!current?.isMouse) return;
      wheel.current.isHeld = false;
      turnTo(wheel.current.row);
    },
  };

  const rows = useMemo(
    () =>
      Array.from({ length: rounds * size }, (_, row) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a row is its place on the wheel.
        <Text key={row} numberOfLines={1} style={[styles.entry, textStyle]}>
          {data[row % size]}
        </Text>
      )),
    [data, rounds, size, textStyle],
  );

  const value = String(currentValue ?? '');
  return (
    <View
      role="spinbutton"
      tabIndex={0}
      aria-label={accessibilityLabel ?? value}
      aria-valuetext={value}
      aria-valuemin={0}
      aria-valuemax={Math.max(0, size - 1)}
      aria-valuenow={chosen}
      {...{ onKeyDown: pressKey }}
      {...(pointer as object)}
      onTouchStart={(_: GestureResponderEvent) => hold(true)}
      onTouchEnd={() => hold(false)}
      onTouchCancel={() => hold(false)}
      style={[styles.wheel, viewStyle]}
    >
      <ScrollView
        ref={scroller}
        aria-hidden
        tabIndex={-1}
        onScroll={follow}
        onLayout={rest}
        scrollEventThrottle={1}
        showsVerticalScrollIndicator={false}
        style={[styles.scroller, !isDragged && styles.snapping]}
        contentContainerStyle={styles.entries}
      >
        {rows}
      </ScrollView>
    </View>
  );
}

const HEIGHT = ScaledValue(145);
const EDGE = (HEIGHT - ROW) / 2;

const styles = StyleSheet.create({
  wheel: { height: HEIGHT },
  scroller: {
    height: HEIGHT,
    overscrollBehavior: 'contain',
    maskImage: `linear-gradient(transparent, rgb(0 0 0 / 0.55) ${EDGE / 4}px ${EDGE}px, black ${EDGE}px ${EDGE + ROW}px, rgb(0 0 0 / 0.55) ${EDGE + ROW}px ${HEIGHT - EDGE / 4}px, transparent)`,
  } as ViewStyle,
  snapping: { scrollSnapType: 'y mandatory' } as ViewStyle,
  entries: { paddingVertical: EDGE },
  entry: {
    height: ROW,
    lineHeight: ROW,
    paddingHorizontal: 2,
    textAlign: 'center',
    fontFamily: fontFamilies.MontserratExtraBold,
    fontSize: ScaledFont(20),
    color: colors.white,
    scrollSnapAlign: 'center',
  } as TextStyle,
});
