let running = 0;
let waiting: (() => void)[] = [];

function startWaiting(): void {
  const tasks = waiting;
  waiting = [];
  for (const task of tasks) setTimeout(task, 0);
}

/** Marks a transition as running until the returned operation is called. */
export function beginInteraction(): () => void {
  running += 1;
  let ended = false;
  return () => {
    if (ended) return;
    ended = true;
    running -= 1;
    if (running === 0) startWaiting();
  };
}

/** Runs the task once no transition is running, never within the present call. */
export function runAfterInteractions(task: () => void): { cancel(): void } {
  let cancelled = false;
  const runUnlessCancelled = () => {
    if (!cancelled) task();
  };
  if (running > 0) waiting.push(runUnlessCancelled);
  else setTimeout(runUnlessCancelled, 0);
  return {
    cancel: () => {
      cancelled = true;
    },
  };
}
