/*
 * Holds whether the app is active or in the background, and emits only real changes. The page's
 * visibility drives it, and the control can set it too.
 */
import { createEmitter } from './emitter';

export type ApplicationState = 'active' | 'background';

const changes = createEmitter<[ApplicationState]>();
let current: ApplicationState = globalThis.document?.visibilityState === 'hidden' ? 'background' : 'active';

export const appState = {
  current: (): ApplicationState => current,
  subscribe: changes.subscribe,
};

export const appStateControl = {
  set(state: ApplicationState): void {
    if (state === current) return;
    current = state;
    changes.emit(state);
  },
};

/**
 * Showing the page restores this: a state set to background before hiding stays background
 * afterwards.
 */
let beforeHiding: ApplicationState = 'active';

globalThis.document?.addEventListener('visibilitychange', () => {
  const isHidden = document.visibilityState === 'hidden';
  if (isHidden) beforeHiding = current;
  appStateControl.set(isHidden ? 'background' : beforeHiding);
});
