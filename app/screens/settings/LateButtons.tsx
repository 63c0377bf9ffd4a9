import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScaledValue } from '#app/design/tokens';

const SETTLE_MS = 500;

/** Buttons that take the place of others, and leave aside a second press that was meant for those. */
export function LateButtons({ children }: { children: ReactNode }) {
  const [isSettled, setIsSettled] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsSettled(true), SETTLE_MS);
    return () => clearTimeout(timer);
  }, []);
  return <View style={[styles.buttons, !isSettled && styles.deaf]}>{children}</View>;
}

const styles = StyleSheet.create({
  buttons: { rowGap: ScaledValue(10) },
  deaf: { pointerEvents: 'none' },
});
