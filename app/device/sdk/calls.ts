import { fail, ok, type ResultPair } from '#app/foundation/resultPair';
import { inTime } from '#app/foundation/waits';

const LIMIT_MS = 10_000;

/** Gives up waiting after the limit; the command itself goes on. */
export const asyncCallWithTimeout = <T>(call: Promise<T>, limitMs = LIMIT_MS): Promise<T> =>
  inTime(call, limitMs, 'Async call timeout limit reached');

/** Waits for the device as long as it takes. */
export async function awaited<T>(call: () => Promise<T>): Promise<ResultPair<T>> {
  try {
    return ok(await call());
  } catch (error) {
    return fail(error);
  }
}

/** Waits for the device, but not for ever. */
export const timed = <T>(call: () => Promise<T>): Promise<ResultPair<T>> =>
  awaited(() => asyncCallWithTimeout(call()));

export type Callback = (answer?: unknown) => void;

/** The device module takes functions only. */
export const callbackOf = (given?: Callback | null): Callback =>
  typeof given === 'function' ? given : () => undefined;
