/*
 * Turns the keyboard's show and hide events into a boolean that starts as false.
 */
import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';

/** Whether the on-screen keyboard takes its part of the screen. */
export function useKeyboard(onShow?: () => void): boolean {
  const [isShown, setIsShown] = useState(false);
  const latest = useRef(onShow);
  // The listeners are added once, on mount; reading the callback through this ref lets them call
  // the one from the latest render.
  latest.current = onShow;

  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', () => {
        setIsShown(true);
        latest.current?.();
      }),
      Keyboard.addListener('keyboardDidHide', () => setIsShown(false)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);

  return isShown;
}
