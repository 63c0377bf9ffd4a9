import type { ReactNode } from 'react';
import { type Insets, View } from 'react-native-web';

const FINGERTIP = 44;

/** Widens the touch area of the pressable that it stands in, at least to a fingertip; its layout stays. */
export function withHitArea(hitSlop: Insets | number | null | undefined, children: ReactNode): ReactNode {
  if (!hitSlop) return children;
  const sides =
    typeof hitSlop === 'number' ? { top: hitSlop, left: hitSlop, right: hitSlop, bottom: hitSlop } : hitSlop;
  const { top = 0, left = 0, right = 0, bottom = 0 } = sides;
  return (
    <>
      <View style={{ position: 'absolute', top: -top, left: -left, right: -right, bottom: -bottom }}>
        <View style={fingertip} />
      </View>
      {children}
    </>
  );
}

const fingertip = {
  position: 'absolute',
  top: '50%',
  left: '50%',
  width: FINGERTIP,
  height: FINGERTIP,
  marginTop: -FINGERTIP / 2,
  marginLeft: -FINGERTIP / 2,
} as const;
