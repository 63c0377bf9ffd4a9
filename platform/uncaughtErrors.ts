// The browser reports this one although nothing went wrong: the next frame sets it right.
const harmless = /ResizeObserver loop/;

/** Calls the handler for every error that nobody caught, wherever in the program it happened. */
export function onUncaughtError(handler: (error: Error) => void): () => void {
  const target = globalThis.window;
  if (!target) return () => undefined;
  const listener = ({ error, message }: ErrorEvent) => {
    if (harmless.test(message)) return;
    handler(error instanceof Error ? error : new Error(message));
  };
  target.addEventListener('error', listener);
  return () => target.removeEventListener('error', listener);
}

/** Makes a caught error count as uncaught, when going on is right but silence is not. */
export function reportUncaught(error: unknown): void {
  setTimeout(() => {
    throw error;
  });
}
