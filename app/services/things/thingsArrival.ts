import { store } from '#app/foundation/store/store';
import { inTime } from '#app/foundation/waits';

const PATIENCE_MS = 5000;

let arrival: Promise<void> = Promise.resolve();

/** Home may open while the user's things are still fetched. To be told when they are there, or will not come. */
export function expectThings(): () => void {
  let arrived = () => {};
  const coming = new Promise<void>((resolve) => {
    arrived = resolve;
  });
  arrival = inTime(coming, PATIENCE_MS).catch(() => {});
  return arrived;
}

/** Without it a choice would read as never made in the first seconds after a login. */
export async function waitForThings(): Promise<void> {
  const areThere = store.getState().things.things.some(({ vendor }) => vendor === 'CUSTOMER');
  if (!areThere) await arrival;
}
