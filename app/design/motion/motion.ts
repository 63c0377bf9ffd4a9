import { StyleSheet, type ViewStyle } from 'react-native';

/** Lets the drawing side move a view to its next place, so that a busy script never stalls it. */
export const glide = (
  property: 'transform' | 'opacity' | 'transform, visibility',
  duration: number,
  easing = 'linear',
) =>
  ({
    transitionProperty: property,
    transitionDuration: `${duration}ms`,
    transitionTimingFunction: easing,
  }) as ViewStyle;

export const QUADRATIC_IN_OUT = 'cubic-bezier(0.455, 0.03, 0.515, 0.955)';

/** Key frames come to life only in a style that the style sheet knows: make it once, not at every drawing. */
export const keyFrames = (style: object): ViewStyle => StyleSheet.create({ style }).style;

/** Lets a new view come into sight. */
export const appear = (duration: number) =>
  keyFrames({
    animationKeyframes: [{ from: { opacity: 0 } }],
    animationDuration: `${duration}ms`,
    animationTimingFunction: 'ease-out',
  });

/** Turns a view for ever. */
export const spin = (duration: number) =>
  keyFrames({
    animationKeyframes: [{ from: { transform: 'rotate(0deg)' }, to: { transform: 'rotate(360deg)' } }],
    animationDuration: `${duration}ms`,
    animationIterationCount: 'infinite',
    animationTimingFunction: 'linear',
  });

/** Moves a view across its parent again and again. */
export const sweep = (duration: number, from: number, to: number) =>
  keyFrames({
    animationKeyframes: [
      { from: { transform: `translateX(${from}px)` }, to: { transform: `translateX(${to}px)` } },
    ],
    animationDuration: `${duration}ms`,
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  });
