/**
 * Turns polling and time limits into promises that settle once. waitFor hands its plain condition
 * to waitForAsync, while inTime sets a timer against work that is already running.
 */
const POLL_MS = 200;

/** Tests again every interval until the condition holds; false when the limit passed first. */
export function waitForAsync(
  condition: () => Promise<boolean>,
  intervalMs = POLL_MS,
  limitMs = Number.POSITIVE_INFINITY,
): Promise<boolean> {
  return new Promise((resolve, reject) => {
    let over = false;
    let limit: ReturnType<typeof setTimeout> | undefined;

    // Marks the wait as over before settling, so a test still in flight at the limit neither
    // settles it nor plans another.
    const end = (settle: () => void) => {
      over = true;
      clearTimeout(limit);
      settle();
    };

    const test = async () => {
      if (over) return;
      try {
        const holds = await condition();
        if (over) return;
        if (holds) return end(() => resolve(true));
        // Planned only after the condition has answered, so slow tests never overlap.
        setTimeout(test, intervalMs);
      } catch (error) {
        end(() => reject(error));
      }
    };

    // An infinite limit gets no timer, since setTimeout would fire almost at once for Infinity.
    if (Number.isFinite(limitMs)) limit = setTimeout(() => end(() => resolve(false)), limitMs);
    void test();
  });
}

export const waitFor = (condition: () => boolean, limitMs?: number) =>
  waitForAsync(async () => condition(), POLL_MS, limitMs);

/** Gives up waiting after the limit; the work itself goes on. */
export function inTime<Value>(
  work: Promise<Value>,
  limitMs: number,
  complaint = 'This takes too long.',
): Promise<Value> {
  return new Promise((resolve, reject) => {
    const limit = setTimeout(() => reject(new Error(complaint)), limitMs);
    work.then(resolve, reject).finally(() => clearTimeout(limit));
  });
}
