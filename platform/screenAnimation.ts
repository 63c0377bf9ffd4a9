/*
 * Turns the animation options of a screen into two browser keyframes and one duration. A screen's
 * own animation for an event comes before the default one, and null tells the caller to show or
 * remove the screen without motion. The defaults are module state, so setting them affects later
 * choices for all screens.
 */
import { prefersStillness } from './motion';
import type { AnimatedValue, NavigationOptions, ScreenAnimation } from './navigationTypes';

export type AnimationName = 'push' | 'pop' | 'showModal' | 'dismissModal';

const usualOptions: NavigationOptions = {
  animations: {
    showModal: {
      scaleX: { from: 0, to: 1, duration: 300 },
      scaleY: { from: 0, to: 1, duration: 300 },
      alpha: { from: 0, to: 1, duration: 300 },
    },
    dismissModal: {
      scaleX: { from: 1, to: 0, duration: 300 },
      scaleY: { from: 1, to: 0, duration: 300 },
      alpha: { from: 1, to: 0, duration: 300 },
    },
  },
};

let defaults = usualOptions;

export function setDefaultAnimations(options: NavigationOptions): void {
  // Merges by event name and starts from the usual options, not from the defaults set before; a
  // given showModal replaces the usual one whole.
  defaults = { ...options, animations: { ...usualOptions.animations, ...options.animations } };
}

/**
 * A value without a duration, or with equal ends, does not make an animation by itself.
 */
const isMoving = (value: AnimatedValue | undefined): value is AnimatedValue =>
  !!value?.duration && value.from !== value.to;

function toKeyframes(animation: ScreenAnimation): { frames: Keyframe[]; duration: number } | null {
  // Values under content win over the same ones beside it.
  const parts = { ...animation, ...animation.content };
  const opacity = parts.opacity ?? parts.alpha;
  const values = [opacity, parts.scaleX, parts.scaleY, parts.translationX, parts.translationY];
  const moving = values.filter(isMoving);
  if (moving.length === 0) return null;
  // Parts that are not given stay neutral: opacity 1, shift 0, scale 1.
  const frame = (end: 'from' | 'to'): Keyframe => ({
    opacity: opacity?.[end] ?? 1,
    transform: [
      `translate(${parts.translationX?.[end] ?? 0}px, ${parts.translationY?.[end] ?? 0}px)`,
      `scale(${parts.scaleX?.[end] ?? 1}, ${parts.scaleY?.[end] ?? 1})`,
    ].join(' '),
  });
  // One duration serves all parts: with alpha at 200 ms and scaleX at 300 ms, both run for 300 ms.
  return {
    frames: [frame('from'), frame('to')],
    duration: Math.max(...moving.map(({ duration }) => duration ?? 0)),
  };
}

/** What to play for a screen, or null when it comes or goes at once. */
export function chooseAnimation(name: AnimationName, options: NavigationOptions) {
  const animation = options.animations?.[name] ?? defaults.animations?.[name];
  if (!animation || animation.enabled === false || animation.enable === false) return null;
  if (prefersStillness()) return null;
  return toKeyframes(animation);
}

export type PlayableAnimation = NonNullable<ReturnType<typeof chooseAnimation>>;
