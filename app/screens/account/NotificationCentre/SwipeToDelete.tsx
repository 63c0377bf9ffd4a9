/*
 * Removes a row after a swipe to the left or a press on the button behind it, both by one path:
 * slide out, shrink to nothing, pass the focus on, call onDelete. One animated offset drives the
 * row's shift and also the edge, corners and opacity of the layer behind it; a second value, going
 * from 1 to 0, drives the collapse. Nothing here brings a collapsed row back, so the parent has to
 * drop it in onDelete.
 */
import { type ReactNode, useMemo, useRef, useState } from 'react';
import { Animated, PanResponder, StyleSheet, useWindowDimensions, View } from 'react-native';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { LinearGradient } from '#app/design/gradients/LinearGradient';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors } from '#app/design/tokens';
import { passFocusOn } from '#platform/focus';
import { sidewaysDragArea } from '#platform/touchStyles';

const SIDE = 26;
const GAP = 10;
const SWIPE_START = 8;
/** Let go further out than this, a row leaves by itself. */
const LEAVES_FROM = 0.4;
const SLIDE_MS = 180;
const COLLAPSE_MS = 200;
/** How far the row moves aside for the button. */
const BUTTON_WIDTH = 68;

type SwipeToDeleteProps = {
  /** What the button is called that does the same by key and for screen readers. */
  label: string;
  /** Once the row has gone. */
  onDelete: () => void;
  children: ReactNode;
};

/** A row that a swipe to the left takes away, or the button behind it, which shows itself when a key reaches it. */
export function SwipeToDelete({ label, onDelete, children }: SwipeToDeleteProps) {
  const { width } = useWindowDimensions();
  const [offset] = useState(() => new Animated.Value(0));
  const [share] = useState(() => new Animated.Value(1));
  const [height, setHeight] = useState<number | null>(null);
  const [isSwiping, setIsSwiping] = useState(false);
  const measured = useRef(0);
  const row = useRef<View>(null);
  // The pan handlers are made once, so they read the current width and callback from here rather
  // than keep those of the first render.
  const latest = useRef({ width, onDelete });
  latest.current = { width, onDelete };

  const { panHandlers, leave, slideTo } = useMemo(() => {
    // The native driver cannot animate left, corner radii or height, which hang on these values.
    const slideTo = (toValue: number, then?: () => void) =>
      Animated.timing(offset, { toValue, duration: SLIDE_MS, useNativeDriver: false }).start(then);
    const collapse = () => {
      setHeight(measured.current);
      Animated.timing(share, { toValue: 0, duration: COLLAPSE_MS, useNativeDriver: false }).start(() => {
        // Focus moves on while the row is still mounted; once onDelete has unmounted it,
        // row.current is null.
        passFocusOn(row.current);
        latest.current.onDelete();
      });
    };
    const leave = () => slideTo(-latest.current.width, collapse);
    const end = (dx: number) => {
      // In a window 400 wide the limit is 160: let go at -170 the row leaves, at -150 it slides
      // back.
      if (-dx > latest.current.width * LEAVES_FROM) leave();
      else slideTo(0, () => setIsSwiping(false));
    };
    const { panHandlers } = PanResponder.create({
      // Claims the touch ahead of the children, but only for a move more sideways than upright: dx
      // -10 with dy 4 is a swipe, dx -10 with dy 12 is not.
      onMoveShouldSetPanResponderCapture: (_, { dx, dy }) => dx < -SWIPE_START && -dx > Math.abs(dy),
      onPanResponderGrant: () => setIsSwiping(true),
      onPanResponderTerminationRequest: () => false,
      onPanResponderMove: (_, { dx }) => offset.setValue(Math.min(0, dx)),
      onPanResponderRelease: (_, { dx }) => end(dx),
      // A gesture that is taken away counts as no distance, so the row returns however far out it
      // was.
      onPanResponderTerminate: () => end(0),
    });
    return { panHandlers, leave, slideTo };
  }, [offset, share]);

  // The measured height includes the gap below, so at share 0.5 a row of 90 takes 45 and the gap
  // closes along with it.
  const collapsing = height !== null && { height: Animated.multiply(share, height), opacity: share };
  const reach = (atRest: number) =>
    offset.interpolate({ inputRange: [-40, 0], outputRange: [0, atRest], extrapolate: 'clamp' });

  return (
    <Animated.View
      ref={row}
      onLayout={({ nativeEvent }) => {
        // Heights reported during the collapse are shrinking ones and must not replace the full
        // one.
        if (height === null) measured.current = nativeEvent.layout.height;
      }}
      style={[styles.row, collapsing]}
    >
      <Animated.View style={[styles.front, { transform: [{ translateX: offset }] }]} {...panHandlers}>
        {/* The press that a swipe begins with presses nothing. */}
        <View style={isSwiping && styles.untouchable}>{children}</View>
      </Animated.View>
      <Animated.View
        style={[
          styles.back,
          { left: reach(SIDE), borderTopLeftRadius: reach(8), borderBottomLeftRadius: reach(8) },
          { opacity: offset.interpolate({ inputRange: [-1, 0], outputRange: [1, 0], extrapolate: 'clamp' }) },
        ]}
      >
        <LinearGradient colors={['#79162B', colors.oldBrick]} useAngle angle={93} style={styles.gradient}>
          <TouchableOnce
            aria-label={label}
            onFocus={() => slideTo(-BUTTON_WIDTH)}
            onBlur={() => height === null && slideTo(0)}
            onPress={leave}
            style={styles.button}
          >
            <QORIcon name="trash" size={20} color={colors.white} />
          </TouchableOnce>
        </LinearGradient>
      </Animated.View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { overflow: 'hidden', paddingBottom: GAP },
  front: { zIndex: 1, marginHorizontal: SIDE, ...sidewaysDragArea },
  back: { position: 'absolute', top: 0, bottom: GAP, right: SIDE, borderRadius: 8, overflow: 'hidden' },
  gradient: { flex: 1, alignItems: 'flex-end', justifyContent: 'center' },
  button: { width: BUTTON_WIDTH, flex: 1, alignItems: 'center', justifyContent: 'center' },
  untouchable: { pointerEvents: 'none' },
});
