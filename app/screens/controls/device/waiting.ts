import { keyFrames } from '#app/design/motion/motion';

/** What was asked of the device pulses when the answer does not come at once. */
export const waiting = keyFrames({
  animationKeyframes: [{ from: { opacity: 1 }, to: { opacity: 0.4 } }],
  animationDuration: '700ms',
  animationDelay: '600ms',
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
  animationTimingFunction: 'ease-in-out',
});
