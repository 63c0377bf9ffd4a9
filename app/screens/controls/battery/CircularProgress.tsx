/*
 * Draws a percentage as a coloured arc over a faint full circle, with the children centred on top.
 * Both circles share one geometry; the share that is visible comes from the dash offset alone.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Circle, Svg } from 'react-native-svg';
import { colors, ScaledValue } from '#app/design/tokens';

type CircularProgressProps = {
  size?: number;
  strokeWidth?: number;
  /**
   * From 0 to 100; it is not clamped.
   */
  percentage: number;
  /** Without one the level decides. */
  strokeColor?: string;
  children?: ReactNode;
};

/**
 * 9 gives the first colour, 10 and 31 the second, 32 the third.
 */
function levelColor(percentage: number): string {
  if (percentage < 10) return colors.oldBrick;
  return percentage <= 31 ? colors.warmYellow : colors.mint;
}

/** A ring that closes clockwise from its top around whatever stands in it. */
export function CircularProgress({
  size = ScaledValue(60),
  strokeWidth = ScaledValue(3),
  percentage,
  strokeColor = levelColor(percentage),
  children,
}: CircularProgressProps) {
  const middle = size / 2;
  // A stroke lies half on each side of its path: size 60 and width 3 need a radius of 28.5 to stay
  // inside.
  const radius = middle - strokeWidth / 2;
  // One dash spans the whole circle and is shifted by the missing part: at 25 percent by three
  // quarters, leaving a quarter visible.
  const length = 2 * Math.PI * radius;
  const circle = { cx: middle, cy: middle, r: radius, strokeWidth, fill: 'none' };
  return (
    <View style={{ width: size, height: size }}>
      <Svg width={size} height={size} aria-hidden>
        <Circle {...circle} stroke={colors.white} strokeOpacity={0.25} />
        <Circle
          {...circle}
          stroke={strokeColor}
          strokeLinecap="round"
          strokeDasharray={length}
          strokeDashoffset={length - (length * percentage) / 100}
          transform={`rotate(-90 ${middle} ${middle})`}
        />
      </Svg>
      <View style={styles.content}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
