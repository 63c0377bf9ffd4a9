import type { ViewStyle } from 'react-native';
import { keyFrames } from '#platform/keyFrames';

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

/** Lets a new view come into sight. */
export const appear = (duration: number) =>
  keyFrames({
    frames: { from: { opacity: 0 } },
    duration,
  });

/** Turns a view for ever. */
export const spin = (duration: number) =>
  keyFrames({
    frames: { from: { transform: 'rotate(0deg)' }, to: { transform: 'rotate(360deg)' } },
    duration,
    easing: 'linear',
    repeat: 'forever',
  });

/** Moves a view across its parent again and again. */
export const sweep = (duration: number, from: number, to: number) =>
  keyFrames({
    frames: { from: { transform: `translateX(${from}px)` }, to: { transform: `translateX(${to}px)` } },
    duration,
    easing: 'ease-in-out',
    repeat: 'forever',
  });
