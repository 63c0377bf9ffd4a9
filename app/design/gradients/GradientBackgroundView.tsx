import { useState } from 'react';
import type { LayoutChangeEvent, StyleProp, ViewProps, ViewStyle } from 'react-native';
import type { GradientSettings } from './gradientImage';
import { LinearGradient } from './LinearGradient';

type GradientViewProps = ViewProps & {
  colors?: readonly string[];
  gradientPercentages?: readonly number[];
  /** Further settings of the gradient, over colours, stops and points. */
  gradientProps?: GradientSettings;
  style?: StyleProp<ViewStyle>;
  /** Degrees clockwise from straight up; 0 counts as no angle. */
  angle?: number;
  /** Turns the gradient with the diagonal of the measured box. */
  useDynamicAngle?: boolean;
};

export function GradientBackgroundView({
  colors = [],
  gradientPercentages,
  gradientProps,
  angle,
  useDynamicAngle,
  style,
  onLayout,
  ...rest
}: GradientViewProps) {
  const [size, setSize] = useState<{ width: number; height: number }>();

  const measure = (event: LayoutChangeEvent) => {
    const { width, height } = event.nativeEvent.layout;
    if (useDynamicAngle) setSize({ width, height });
    onLayout?.(event);
  };

  return (
    <LinearGradient
      {...rest}
      colors={colors}
      locations={gradientPercentages}
      {...gradientProps}
      {...angleSettings(angle, useDynamicAngle, size)}
      style={[style, gradientProps?.style]}
      onLayout={measure}
    />
  );
}

function angleSettings(angle?: number, dynamic?: boolean, size?: { width: number; height: number }) {
  if (dynamic) return size && { useAngle: true, angle: diagonalAngle(size) };
  return angle ? { useAngle: true, angle } : undefined;
}

const diagonalAngle = ({ width, height }: { width: number; height: number }) =>
  (-Math.atan2(height, width) * 180) / Math.PI;

/** A gradient frame one point wide around opaque content. */
export function GradientBorderView({ style, ...rest }: GradientViewProps) {
  return <GradientBackgroundView {...rest} style={[{ padding: 1 }, style]} />;
}
