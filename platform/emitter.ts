/*
 * Calls its listeners one after another with the same payload, in the order they subscribed.
 */
import { reportUncaught } from './uncaughtErrors';

export type Emitter<Payload extends unknown[]> = {
  emit(...payload: Payload): void;
  subscribe(listener: (...payload: Payload) => void): () => void;
};

function callSafely<Payload extends unknown[]>(call: (...payload: Payload) => void, payload: Payload): void {
  try {
    call(...payload);
  } catch (error) {
    // It is reported as uncaught, and the other listeners still hear the news.
    reportUncaught(error);
  }
}

export function createEmitter<Payload extends unknown[]>(): Emitter<Payload> {
  // Each subscription has an object of its own, so a function subscribed twice is called twice and
  // removed once at a time.
  const listeners = new Set<{ call: (...payload: Payload) => void }>();
  return {
    emit(...payload) {
      // The copy leaves out listeners added during this round; the check skips those removed in
      // it.
      for (const listener of [...listeners]) {
        if (listeners.has(listener)) callSafely(listener.call, payload);
      }
    },
    subscribe(call) {
      const listener = { call };
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
}
