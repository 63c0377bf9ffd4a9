import { StyleSheet, type ViewStyle } from 'react-native';

type KeyFrames = {
  /** Looks by their share of the way: "from", "70%", "to". */
  frames: Record<string, { transform?: string; opacity?: number }>;
  duration: number;
  delay?: number;
  easing?: string;
  repeat?: 'forever' | 'toAndFro';
};

/** A motion that runs by itself. It comes to life only in a style that the style sheet knows: make it once, not at every drawing. */
export const keyFrames = ({ frames, duration, delay = 0, easing = 'ease-out', repeat }: KeyFrames) =>
  StyleSheet.create({
    style: {
      animationKeyframes: [frames],
      animationDuration: `${duration}ms`,
      animationDelay: `${delay}ms`,
      animationDirection: repeat === 'toAndFro' ? 'alternate' : 'normal',
      animationFillMode: 'backwards',
      animationIterationCount: repeat ? 'infinite' : 1,
      animationTimingFunction: easing,
    } as ViewStyle,
  }).style;
