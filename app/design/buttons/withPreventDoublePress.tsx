/*
 * Puts a time check between a pressable and its `onPress`; what passes goes on with its event,
 * what comes too soon is dropped, not delayed.
 */
import { type ComponentType, useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';

const REPEAT_WINDOW_MS = 500;

type Pressed = { onPress?: ((event: GestureResponderEvent) => void) | null };

/** The same pressable, deaf to a press that follows an accepted one too closely. */
export function withPreventDoublePress<Props extends Pressed>(Touchable: ComponentType<Props>) {
  function PressOnce(props: Props) {
    // A ref, since a new time needs no render; minus infinity lets the first press through at any
    // clock value.
    const lastPress = useRef(Number.NEGATIVE_INFINITY);

    const press = (event: GestureResponderEvent) => {
      const now = performance.now();
      if (now - lastPress.current < REPEAT_WINDOW_MS) return;
      // Dropped presses do not extend the window: of presses at 0, 200, 400 and 600 ms, the first
      // and last pass.
      lastPress.current = now;
      props.onPress?.(event);
    };

    // `onPress` has to follow the spread, or the caller's handler would bypass the check.
    return <Touchable {...props} onPress={press} />;
  }
  PressOnce.displayName = `PressOnce(${Touchable.displayName ?? Touchable.name})`;
  return PressOnce;
}
