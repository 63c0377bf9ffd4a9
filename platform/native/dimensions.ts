/*
 * Offers the phone's screen size as React Native's metrics, both on request and as a hook. Both
 * read through `getMetrics`, which keeps one object per screen size.
 */
import { useSyncExternalStore } from 'react';
import { getScreenSize, type ScreenSize, subscribeToScreenSize } from '../phoneScreen';

type Metrics = ScreenSize & { scale: number; fontScale: number };
type Sizes = { window: Metrics; screen: Metrics };

/**
 * `useSyncExternalStore` compares snapshots by identity; a fresh object on each read would make it
 * render without end.
 */
let known: { size: ScreenSize; metrics: Metrics } | null = null;

function getMetrics(): Metrics {
  const size = getScreenSize();
  if (known?.size !== size) {
    known = { size, metrics: { ...size, scale: globalThis.devicePixelRatio ?? 1, fontScale: 1 } };
  }
  return known.metrics;
}

/** The phone's screen, not the browser window around it. */
export const Dimensions = {
  // Window and screen are the same here, so the part asked for makes no difference.
  get: (_part: 'window' | 'screen'): Metrics => getMetrics(),
  addEventListener(_type: 'change', listener: (sizes: Sizes) => void): { remove(): void } {
    const remove = subscribeToScreenSize(() => listener({ window: getMetrics(), screen: getMetrics() }));
    return { remove };
  },
};

export const useWindowDimensions = (): Metrics => useSyncExternalStore(subscribeToScreenSize, getMetrics);
