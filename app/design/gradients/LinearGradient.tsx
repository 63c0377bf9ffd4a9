import { useMemo, useState } from 'react';
import { type LayoutChangeEvent, View, type ViewProps, type ViewStyle } from 'react-native';
import { type GradientSettings, gradientImage } from './gradientImage';

type LinearGradientProps = ViewProps & GradientSettings;

const UNMEASURED = { width: 300, height: 50 };

/** A box filled with a linear gradient that keeps its proportions at every size of the box. */
export function LinearGradient({
  colors,
  locations,
  start,
  end,
  useAngle,
  angle,
  angleCenter,
  inPoints,
  style,
  onLayout,
  ...rest
}: LinearGradientProps) {
  const [size, setSize] = useState(UNMEASURED);
  const filled = useMemo(() => {
    const image = gradientImage(
      { colors, locations, start, end, useAngle, angle, angleCenter, inPoints },
      size,
    );
    return { backgroundImage: image } as ViewStyle;
  }, [colors, locations, start, end, useAngle, angle, angleCenter, inPoints, size]);

  const measure = (event: LayoutChangeEvent) => {
    const { width, height } = event.nativeEvent.layout;
    setSize((known) => (known.width === width && known.height === height ? known : { width, height }));
    onLayout?.(event);
  };

  return <View {...rest} onLayout={measure} style={[style, filled]} />;
}
