import { keyFrames } from '#platform/keyFrames';

/** What was asked of the device pulses when the answer does not come at once. */
export const waiting = keyFrames({
  frames: { from: { opacity: 1 }, to: { opacity: 0.4 } },
  duration: 700,
  delay: 600,
  easing: 'ease-in-out',
  repeat: 'toAndFro',
});
