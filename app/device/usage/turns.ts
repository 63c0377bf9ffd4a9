const LONGEST_TURN_MS = 10;

// A message, since phones slow timers down while the app is in the background.
function nextTurn(): Promise<void> {
  return new Promise((resolve) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => {
      port1.close();
      resolve();
    };
    port2.postMessage(null);
  });
}

/** For long work in slices: call it between two of them, and screens stay quick meanwhile. */
export function takeTurns(): () => Promise<void> | undefined {
  let began = performance.now();
  return () => {
    if (performance.now() - began < LONGEST_TURN_MS) return undefined;
    return nextTurn().then(() => {
      began = performance.now();
    });
  };
}
