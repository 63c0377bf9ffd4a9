/*
 * Shows a sheet at the foot of the window that can be dragged between closed, half and four fifths
 * of the window's height. `height` is the share at which it rests and `drag` the finger's offset
 * during a gesture; both together give the visible share, which becomes a shift downwards. The
 * sheet is laid out at its largest size and merely slides. The ref and the end of a gesture set
 * `height`, and anything above 0 counts as open for focus and back key.
 */
import { type ReactNode, type Ref, useImperativeHandle, useMemo, useRef, useState } from 'react';
import {
  PanResponder,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { dragArea } from '#platform/touchStyles';
import { TouchableOnce } from '../buttons/TouchableOnce';
import { QORIcon } from '../icons/QORIcon';
import { glide, QUADRATIC_IN_OUT } from '../motion/motion';
import { useSpokenWords } from '../texts/spokenWords';
import { colors, ScaledValue } from '../tokens';
import { useOpenSheet } from './useOpenSheet';

export type SlidableBottomPanelHandle = { snapTo: (index: number) => void; close: () => void };

type SlidableBottomPanelProps = {
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  /**
   * Called by the cross and the back key, which do not move the sheet themselves: the owner
   * answers with close(). Dragging the sheet shut does not call it.
   */
  onRequestClose?: () => void;
  children?: ReactNode;
  ref?: Ref<SlidableBottomPanelHandle>;
};

/**
 * Shares of the window's height. The first has to stay 0, which means closed, and the largest has
 * to agree with the 0.8 used for the sheet's height and limit below.
 */
const SNAP_POINTS = [0, 0.5, 0.8];

/** Where a sheet let go at this height comes to rest. */
const nearestSnapPoint = (height: number) =>
  SNAP_POINTS.reduce((best, point) => (Math.abs(point - height) < Math.abs(best - height) ? point : best));

/** A sheet that follows the finger and rests at none, half or most of the window. */
export function SlidableBottomPanel({
  style,
  contentStyle,
  onRequestClose,
  children,
  ref,
}: SlidableBottomPanelProps) {
  const window = useWindowDimensions();
  const words = useSpokenWords();
  const [height, setHeight] = useState(0);
  const [drag, setDrag] = useState<number | null>(null);
  // A copy of `height` for the pan handlers. They are made anew only when the window's height
  // changes and would otherwise go on using an old value.
  const shown = useRef(0);
  shown.current = height;

  // An index outside the list closes the sheet: snapTo(1) gives 0.5, snapTo(2) gives 0.8,
  // snapTo(3) finds nothing and gives 0.
  useImperativeHandle(
    ref,
    () => ({ snapTo: (index) => setHeight(SNAP_POINTS[index] ?? 0), close: () => setHeight(0) }),
    [],
  );

  const pan = useMemo(
    () =>
      PanResponder.create({
        // Small movements are not claimed, so a slightly shaky tap still reaches the cross.
        onMoveShouldSetPanResponder: (_, { dy }) => Math.abs(dy) > 4,
        onPanResponderMove: (_, { dy }) => setDrag(dy / window.height),
        // dy grows downwards, hence the minus. In a window of 800, a sheet at 0.5 let go after dy
        // 240 is at 0.2, nearer to 0 than to 0.5, and closes; after dy -160 it is at 0.7 and rests
        // at 0.8.
        onPanResponderRelease: (_, { dy }) => {
          setDrag(null);
          setHeight(nearestSnapPoint(shown.current - dy / window.height));
        },
        // Something else took over the gesture: the offset is dropped and the sheet returns to
        // where it rested.
        onPanResponderTerminate: () => setDrag(null),
      }),
    [window.height],
  );

  const sheet = useRef<View>(null);
  const isOpen = height > 0;
  // Rest is equated with being open, so focus is taken without waiting for the glide. The wrapper
  // is never null, so an open sheet in front uses up the back key even without onRequestClose.
  useOpenSheet(sheet, { isOpen, isAtRest: isOpen, onBackKey: () => onRequestClose?.() });

  // Keeps the sheet within its stops: at 0.8, a pull upwards by 0.1 gives 0.9, which is cut to 0.8
  // and a shift of 0.
  const visible = Math.min(0.8, Math.max(0, height - (drag ?? 0)));
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]}>
      {isOpen && <View style={[StyleSheet.absoluteFill, styles.dim]} />}
      <View
        ref={sheet}
        role="dialog"
        aria-modal={isOpen}
        tabIndex={-1}
        style={[
          styles.sheet,
          { height: window.height * 0.8, transform: [{ translateY: window.height * (0.8 - visible) }] },
          drag === null && glide('transform, visibility', 300, QUADRATIC_IN_OUT),
          isOpen ? styles.open : styles.closed,
          style,
        ]}
      >
        <View {...pan.panHandlers} style={styles.header}>
          <TouchableOnce onPress={onRequestClose} hitSlop={13} aria-label={words.close} style={styles.close}>
            <QORIcon name="close" size={ScaledValue(18)} color={colors.white} />
          </TouchableOnce>
        </View>
        <View style={[styles.body, contentStyle]}>{children}</View>
      </View>
    </View>
  );
}

/**
 * With box-none the layer itself takes no touches, so the screen below stays usable while the
 * sheet is closed. Once it is open, the dimmed view covers that screen.
 */
const styles = StyleSheet.create({
  layer: { pointerEvents: 'box-none', overflow: 'hidden', zIndex: 10 },
  dim: { backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  sheet: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    overflow: 'hidden',
    borderTopLeftRadius: ScaledValue(30),
    borderTopRightRadius: ScaledValue(30),
    backgroundColor: colors.charcoal,
  },
  open: { visibility: 'visible' } as ViewStyle,
  closed: { visibility: 'hidden' } as ViewStyle,
  header: {
    alignItems: 'flex-end',
    paddingTop: ScaledValue(4),
    paddingHorizontal: ScaledValue(8),
    ...dragArea,
  },
  close: { padding: ScaledValue(8) },
  body: { flex: 1, paddingHorizontal: ScaledValue(27), paddingBottom: ScaledValue(45) },
});
