/*
 * Draws a grey block that a soft band of light crosses again and again until the host replaces it.
 */
import { useMemo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { LinearGradient } from '../gradients/LinearGradient';
import { sweep } from '../motion/motion';

type SkeletonPlaceholderProps = {
  width: number;
  height: number;
  /** How wide the light is that crosses the block. */
  highlightWidth?: number;
  duration?: number;
  style?: StyleProp<ViewStyle>;
};

/** A grey block in the place of something that still loads. */
export function SkeletonPlaceholder({
  width,
  height,
  highlightWidth = 100,
  duration = 800,
  style,
}: SkeletonPlaceholderProps) {
  // The band starts wholly outside the left edge and ends just past the right one: with a width of
  // 200 and a highlight of 100 it goes from -100 to 200. The block clips what sticks out.
  const passing = useMemo(() => sweep(duration, -highlightWidth, width), [duration, highlightWidth, width]);
  return (
    <View aria-hidden style={[styles.block, { width, height }, style]}>
      <LinearGradient
        colors={['#ffffff00', '#ffffff33', '#ffffff00']}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
        style={[{ width: highlightWidth, height: '100%' }, passing]}
      />
    </View>
  );
}

const styles = StyleSheet.create({ block: { overflow: 'hidden', backgroundColor: '#4a4a4a' } });
