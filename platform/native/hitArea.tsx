import type { ReactNode } from 'react';
import { type Insets, View } from 'react-native-web';

/** Widens the touch area of the pressable that it stands in, without taking part in its layout. */
export function withHitArea(hitSlop: Insets | number | null | undefined, children: ReactNode): ReactNode {
  if (!hitSlop) return children;
  const sides =
    typeof hitSlop === 'number' ? { top: hitSlop, left: hitSlop, right: hitSlop, bottom: hitSlop } : hitSlop;
  const { top = 0, left = 0, right = 0, bottom = 0 } = sides;
  return (
    <>
      <View style={{ position: 'absolute', top: -top, left: -left, right: -right, bottom: -bottom }} />
      {children}
    </>
  );
}
