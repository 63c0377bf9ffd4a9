import {
  createContext,
  type ReactNode,
  type Ref,
  useCallback,
  useContext,
  useEffect,
  useId,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
} from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { touchPause } from '#platform/touchPause';
import { glide, QUADRATIC_IN_OUT } from '../motion/motion';
import { colors, ScaledValue } from '../tokens';
import { useOpenSheet } from './useOpenSheet';

export type BottomSliderHandle = { show: () => void; hide: () => void };

export type BottomSliderProps = {
  /** Has no effect: a panel is as high as its content, and scrolls where that is higher than the screen. */
  panelHeight?: number;
  borderTopRadius?: number;
  dismissOnBackdropPress?: boolean;
  /** What the phone's back key does; it hides the panel unless told otherwise, and null leaves the key to the screen. */
  onBackKey?: (() => void) | null;
  /** The panel has come to rest in view. */
  onShown?: () => void;
  /** The panel has reached its hidden position, whatever moved it. */
  onDismissed?: () => void;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  accessibilityLabel?: string;
  ref?: Ref<BottomSliderHandle>;
};

const SLIDE_MS = 300;

const TitleId = createContext<string | undefined>(undefined);

/** The id that a panel's title takes, so that the panel is announced by it. */
export const useSliderTitleId = () => useContext(TitleId);

type Timer = ReturnType<typeof setTimeout> | undefined;

type Place = { isUp: boolean; isMoving: boolean };

/** A panel that rises from the bottom edge of its host over the host's dimmed content. */
export function BottomSlider({
  borderTopRadius = ScaledValue(20),
  dismissOnBackdropPress = false,
  onBackKey,
  onShown,
  onDismissed,
  style,
  children,
  accessibilityLabel,
  ref,
}: BottomSliderProps) {
  const [place, setPlace] = useState<Place>({ isUp: false, isMoving: false });
  const [hasBackdrop, setHasBackdrop] = useState(false);
  const titleId = useId();
  const panel = useRef<View>(null);
  const reports = useRef({ onShown, onDismissed });
  reports.current = { onShown, onDismissed };

  const timers = useRef({ target: false, slide: undefined as Timer, pending: new Set<Timer>() });
  useEffect(() => {
    const { current } = timers;
    return () => {
      clearTimeout(current.slide);
      current.pending.forEach(clearTimeout);
    };
  }, []);

  const slide = useCallback((isUp: boolean) => {
    const { current } = timers;
    if (current.target === isUp) return;
    current.target = isUp;
    // Its buttons may come to lie where the press was that called for it.
    if (isUp) touchPause.begin();
    setPlace({ isUp, isMoving: true });
    clearTimeout(current.slide);
    current.slide = setTimeout(() => {
      setPlace({ isUp, isMoving: false });
      setHasBackdrop(isUp);
      if (isUp) reports.current.onShown?.();
      else reports.current.onDismissed?.();
    }, SLIDE_MS);
  }, []);

  useImperativeHandle(ref, () => {
    const afterThisEvent = (action: () => void) => {
      const { pending } = timers.current;
      const timer = setTimeout(() => {
        pending.delete(timer);
        action();
      });
      pending.add(timer);
    };
    return {
      show: () => afterThisEvent(() => slide(true)),
      hide: () => afterThisEvent(() => slide(false)),
    };
  }, [slide]);

  const { isUp, isMoving } = place;
  const dismiss = () => slide(false);
  useOpenSheet(panel, {
    isOpen: isUp,
    isAtRest: isUp && !isMoving,
    onBackKey: onBackKey === undefined ? dismiss : onBackKey,
  });

  const motion = useMemo(
    () => ({
      backdrop: [glide('opacity', SLIDE_MS, QUADRATIC_IN_OUT), { opacity: isUp ? 1 : 0 }],
      panel: [
        glide('transform', SLIDE_MS, QUADRATIC_IN_OUT),
        { transform: [{ translateY: isUp ? 0 : ('100%' as const) }] },
      ],
    }),
    [isUp],
  );

  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]}>
      <View style={[StyleSheet.absoluteFill, styles.dim, motion.backdrop]}>
        {hasBackdrop && (
          <Pressable
            style={[StyleSheet.absoluteFill, styles.touchArea]}
            onPress={dismissOnBackdropPress ? dismiss : undefined}
            tabIndex={-1}
            aria-hidden
          />
        )}
      </View>
      <View
        ref={panel}
        role="dialog"
        aria-modal={isUp}
        aria-label={accessibilityLabel}
        aria-labelledby={accessibilityLabel ? undefined : titleId}
        tabIndex={-1}
        style={[
          styles.panel,
          { borderTopLeftRadius: borderTopRadius, borderTopRightRadius: borderTopRadius },
          style,
          motion.panel,
          !isUp && (isMoving ? styles.leaving : styles.hidden),
        ]}
      >
        <TitleId value={titleId}>{children}</TitleId>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { pointerEvents: 'box-none', overflow: 'hidden', zIndex: 10 },
  dim: { pointerEvents: 'box-none', backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  touchArea: { cursor: 'auto' },
  panel: {
    position: 'absolute',
    left: 0,
    bottom: 0,
    width: '100%',
    maxHeight: '92%',
    overflowX: 'hidden',
    overflowY: 'auto',
    overscrollBehavior: 'contain',
    backgroundColor: colors.charcoal,
    boxShadow: '0 -4px 16px rgba(0, 0, 0, 0.4)',
    pointerEvents: 'auto',
  } as ViewStyle,
  leaving: { pointerEvents: 'none' },
  // What nobody sees is not drawn either: a spinner in it would keep the processor busy.
  hidden: { visibility: 'hidden', contentVisibility: 'hidden' } as ViewStyle,
});
