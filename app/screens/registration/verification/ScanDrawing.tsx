/*
 * Draws two rings that turn independently while a check runs, and a filled circle that pops in
 * when verified becomes true. Both states share a 100 by 100 view box, so size alone sets the
 * scale. Children lie on top, outside the animated layers, and therefore stay still.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Circle, Path, Svg } from 'react-native-svg';
import { spin } from '#app/design/motion/motion';
import { colors } from '#app/design/tokens';
import { keyFrames } from '#platform/keyFrames';

/**
 * Overshoots slightly before settling: of the 450 ms, the first 70 %, or 315 ms, grow the circle
 * from 0.6 to 1.06, and the rest brings it back to 1.
 */
const appear = keyFrames({
  frames: {
    from: { transform: 'scale(0.6)', opacity: 0 },
    '70%': { transform: 'scale(1.06)', opacity: 1 },
    to: { transform: 'scale(1)', opacity: 1 },
  },
  duration: 450,
});

/**
 * The two layers get different values, so that the arcs move against the dashed ring instead of
 * turning with it as one.
 */
const turning = spin(1800);
const turningSlowly = spin(6000);

type ScanDrawingProps = { size: number; verified?: boolean; children?: ReactNode };

/** Rings that turn while something is looked at, and close once it is known to be right. */
export function ScanDrawing({ size, verified = false, children }: ScanDrawingProps) {
  // The two states are separate branches, so the verified one is mounted afresh and its animation
  // starts at that moment. The tick is drawn only without children, as it would lie under them.
  // The turning path consists of two opposite quarter circles of radius 40, from top to right and
  // from bottom to left.
  return (
    <View style={[styles.box, { width: size, height: size }]}>
      {verified ? (
        <View style={[StyleSheet.absoluteFill, appear]}>
          <Svg width="100%" height="100%" viewBox="0 0 100 100" aria-hidden>
            <Circle cx={50} cy={50} r={46} fill={colors.mint} fillOpacity={0.18} />
            <Circle cx={50} cy={50} r={46} fill="none" stroke={colors.mint} strokeWidth={2} />
            {!children && (
              <Path
                d="M32 51l13 13 24-27"
                fill="none"
                stroke={colors.white}
                strokeWidth={5}
                strokeLinecap="round"
                strokeLinejoin="round"
              />
            )}
          </Svg>
        </View>
      ) : (
        <>
          <View style={[StyleSheet.absoluteFill, turningSlowly]}>
            <Svg width="100%" height="100%" viewBox="0 0 100 100" aria-hidden>
              <Circle
                cx={50}
                cy={50}
                r={46}
                fill="none"
                stroke={colors.white}
                strokeOpacity={0.3}
                strokeWidth={1}
                strokeDasharray="1 5"
              />
            </Svg>
          </View>
          <View style={[StyleSheet.absoluteFill, turning]}>
            <Svg width="100%" height="100%" viewBox="0 0 100 100" aria-hidden>
              <Path
                d="M50 10a40 40 0 0 1 40 40M50 90a40 40 0 0 1-40-40"
                fill="none"
                stroke={colors.mint}
                strokeWidth={2.5}
                strokeLinecap="round"
              />
            </Svg>
          </View>
        </>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center' } });
