/*
 * Paints a radial light centred on the bottom edge of a window-sized layer and shifts that layer
 * down as the power falls. It lies behind the controls and takes no touches.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Defs, RadialGradient, Rect, Stop, Svg } from 'react-native-svg';

type CloudGlowProps = { level: number; colors: readonly [inner: string, outer: string] };

const LOW_AT = 25;
const HIGH_AT = 65;
const RISE = 180;

/** Light from below that rises with the power. */
export function CloudGlow({ level, colors: [inner, outer] }: CloudGlowProps) {
  const { width, height } = useWindowDimensions();
  // Level 65 gives 0, 45 gives 90 and 25 gives the full 180. There is no clamp: level 75 gives
  // -45, which lifts the light above its normal place.
  const drop = (RISE * (HIGH_AT - level)) / (HIGH_AT - LOW_AT);
  return (
    <View style={[styles.glow, { top: drop, width, height }]} aria-hidden>
      <Svg width={width} height={height}>
        <Defs>
          <RadialGradient
            id="cloud-glow"
            gradientUnits="userSpaceOnUse"
            cx={width / 2}
            cy={height}
            r={height / 1.5}
          >
            <Stop offset={0} stopColor={inner} />
            <Stop offset={0.5} stopColor={outer} />
            <Stop offset={0.9} stopColor={outer} stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Rect width={width} height={height} fill="url(#cloud-glow)" />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({ glow: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
