import { createEmitter } from './emitter';

export type CoverKind = 'window' | 'system';

const changes = createEmitter<[]>();
const counts: Record<CoverKind, number> = { window: 0, system: 0 };

/**
 * What lies over the app and takes all input until it goes: a modal window of a screen, or something of the
 * phone itself. The layers below are then out of reach for touch, keyboard and screen reader.
 */
export const covers = {
  add(kind: CoverKind): () => void {
    counts[kind] += 1;
    changes.emit();
    let isGone = false;
    return () => {
      if (isGone) return;
      isGone = true;
      counts[kind] -= 1;
      changes.emit();
    };
  },
  isCovered: (kind: CoverKind): boolean => counts[kind] > 0,
  subscribe: changes.subscribe,
};
