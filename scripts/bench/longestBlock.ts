const REST_MS = 5;

/**
 * The most that a timer was late while the page worked. Not by messages as quick as they come: those leave so many
 * events behind that clearing them away is what would be measured.
 */
export async function longestBlock(work: () => Promise<unknown>): Promise<number> {
  let due = performance.now();
  let longest = 0;
  const look = () => {
    const now = performance.now();
    longest = Math.max(longest, now - due);
    due = now + REST_MS;
  };
  const timer = setInterval(look, REST_MS);
  await work();
  clearInterval(timer);
  return longest;
}
