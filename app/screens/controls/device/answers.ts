import { type Callback, timed } from '#app/device/sdk/calls';
import { fail, type ResultPair } from '#app/foundation/resultPair';

/** An operation that waits for the device as long as it takes counts as failed once that is too long. */
export async function answerInTime<T>(call: () => Promise<ResultPair<T>>): Promise<ResultPair<T>> {
  const [pair, error] = await timed(call);
  return pair ?? fail(error);
}

/** Whether the device has taken a command that tells so by callbacks. */
export async function isTaken(send: (onSuccess: Callback, onError: Callback) => void): Promise<boolean> {
  const [, error] = await timed(() => new Promise((resolve, reject) => send(resolve, reject)));
  return !error;
}
