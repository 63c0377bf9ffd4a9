/*
 * Fades its children in and out while keeping them mounted, and offers focus to the view once it
 * has appeared.
 */
import { type ReactNode, useEffect, useRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { offerFocus } from '#platform/focus';

type FadeProps = { shown: boolean; duration?: number; style?: StyleProp<ViewStyle>; children?: ReactNode };

/** Keeps its content and what was typed there, but lets nobody reach it while it is not shown. */
export function Fade({ shown, duration = 300, style, children }: FadeProps) {
  const view = useRef<View>(null);
  // Starts at the first `shown`, so a view that is visible from the beginning does not ask for
  // focus.
  const wasShown = useRef(shown);
  useEffect(() => {
    const isNew = shown && !wasShown.current;
    wasShown.current = shown;
    if (!isNew) return;
    // Waits until the fade is over; hiding the view earlier cancels the offer.
    const timer = setTimeout(() => offerFocus(view.current), duration);
    return () => clearTimeout(timer);
  }, [shown, duration]);

  return (
    <View ref={view} aria-hidden={!shown} style={[style, fading(shown, duration)]}>
      {children}
    </View>
  );
}

/**
 * Visibility is in the transition too, so the view stays visible until a fade-out ends.
 */
const fading = (shown: boolean, duration: number) =>
  ({
    opacity: shown ? 1 : 0,
    visibility: shown ? 'visible' : 'hidden',
    transitionProperty: 'opacity, visibility',
    transitionDuration: `${duration}ms`,
    transitionTimingFunction: 'linear',
  }) as ViewStyle;
