import {
  type ReactNode,
  type Ref,
  useCallback,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
} from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { stickyHeader } from '#platform/touchStyles';
import type { SnapPoints } from './snapPoints';

export type SnapSheetHandle = { snapTo: (index: number) => void };

type SnapSheetProps = {
  /** The visible heights at which the sheet rests, the lowest first. */
  points: SnapPoints;
  onSnap: (index: number) => void;
  /** Stays in view while the content scrolls under it. */
  header: ReactNode;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<SnapSheetHandle>;
};

export const SHEET_RADIUS = 30;
const SETTLE_MS = 100;
/** The highest of the points. */
export const FULL = 2;

const offsetOf = (points: SnapPoints, index: number) => (points[index] ?? points[0]) - points[0];

/** Points that coincide count as the middle one. */
function indexAt(points: SnapPoints, offset: number): number {
  if (offset >= offsetOf(points, FULL) - 1) return FULL;
  return offset < offsetOf(points, 1) / 2 ? 0 : 1;
}

/**
 * A sheet that is one long scroll: lifting it and reading on in it are the same movement, which the
 * drawing side follows by itself, however busy the app is.
 */
export function SnapSheet({ points, onSnap, header, children, style, ref }: SnapSheetProps) {
  const scroller = useRef<ScrollView>(null);
  const place = useRef({ index: 1, offset: 0, asked: null as number | null });
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined);
  const latest = useRef({ points, onSnap });
  latest.current = { points, onSnap };

  const settle = useCallback(() => {
    const { index, offset, asked } = place.current;
    const reached = asked ?? indexAt(latest.current.points, offset);
    place.current.asked = null;
    place.current.index = reached;
    if (asked !== null || reached !== index) latest.current.onSnap(reached);
  }, []);

  const settleSoon = useCallback(() => {
    clearTimeout(settling.current);
    settling.current = setTimeout(settle, SETTLE_MS);
  }, [settle]);
  useEffect(() => () => clearTimeout(settling.current), []);

  useImperativeHandle(ref, () => ({
    snapTo: (index) => {
      place.current.asked = index;
      scroller.current?.scrollTo({ y: offsetOf(latest.current.points, index), animated: true });
      settleSoon();
    },
  }));

  const [low, middle, full] = points;
  // biome-ignore lint/correctness/useExhaustiveDependencies: new heights move the sheet, its new renders do not.
  useLayoutEffect(() => {
    scroller.current?.scrollTo({ y: offsetOf(points, place.current.index), animated: false });
  }, [low, middle, full]);

  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    place.current.offset = nativeEvent.contentOffset.y;
    settleSoon();
  };
  const takeOver = () => {
    place.current.asked = null;
  };

  return (
    <ScrollView
      ref={scroller}
      onScroll={follow}
      onTouchStart={takeOver}
      scrollEventThrottle={16}
      overScrollMode="never"
      showsVerticalScrollIndicator={false}
      style={[styles.frame, { height: full }]}
      contentContainerStyle={[styles.track, { paddingTop: full - low }]}
    >
      <View style={[styles.stop, { top: 0 }]} />
      <View style={[styles.stop, { top: middle - low }]} />
      <View style={[styles.sheet, { minHeight: full }, style]}>
        <View style={stickyHeader}>{header}</View>
        {children}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // What lies above the sheet stays within reach.
  frame: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexGrow: 0,
    borderTopLeftRadius: SHEET_RADIUS,
    borderTopRightRadius: SHEET_RADIUS,
    pointerEvents: 'box-none',
    scrollSnapType: 'y mandatory',
    overscrollBehavior: 'contain',
  } as ViewStyle,
  track: { pointerEvents: 'box-none' },
  stop: {
    position: 'absolute',
    width: 1,
    height: 1,
    pointerEvents: 'none',
    scrollSnapAlign: 'start',
    // However hard the sheet is thrown, it stops half-way first.
    scrollSnapStop: 'always',
  } as ViewStyle,
  sheet: {
    borderTopLeftRadius: SHEET_RADIUS,
    borderTopRightRadius: SHEET_RADIUS,
    pointerEvents: 'auto',
    scrollSnapAlign: 'start',
  } as ViewStyle,
});
