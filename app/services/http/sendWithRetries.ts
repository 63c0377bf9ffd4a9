/*
 * Sends a request, repeats failed attempts as its retry policy allows, and throws the last failure
 * or the reason for stopping. The caller's abort and the registered cancel handle both feed one
 * `stop` signal, which ends a running attempt as well as the wait after it. Waits sit in `pauses`,
 * shared by all requests, so that retryNow can end them together.
 */
import type { HttpResponse } from '#platform/http';
import type { ClientRequest } from './clientRequest';
import { HttpCancelHandlesHolder } from './HttpCancelHandlesHolder';
import { CanceledError, HttpFailure, sendRequest } from './sendRequest';

export const ATTEMPT_LIMIT_MS = 25_000;
const FIRST_DELAY_MS = 200;
/**
 * Timers hold a signed 32-bit delay, about 24.8 days; a longer one would fire almost at once.
 * Doubling from 200 ms passes this at the 25th retry.
 */
const LONGEST_TIMER_MS = 2 ** 31 - 1;

const pauses = new Set<() => void>();

/** Completes with the request's final outcome. */
export async function sendWithRetries(request: ClientRequest): Promise<HttpResponse> {
  const { requestId = '', url, signal } = request;
  const stop = new AbortController();
  const cancel = (reason: string) => stop.abort(new CanceledError(reason, url));
  const onCallerAbort = () => cancel('canceled');
  signal?.addEventListener('abort', onCallerAbort);
  // Perhaps it was given up while it was being prepared.
  if (signal?.aborted) onCallerAbort();
  HttpCancelHandlesHolder.add({ requestId, cancel });
  try {
    return await sendUntilSettled(request, stop.signal);
  } finally {
    signal?.removeEventListener('abort', onCallerAbort);
    HttpCancelHandlesHolder.delete(requestId);
  }
}

async function sendUntilSettled(request: ClientRequest, stopped: AbortSignal): Promise<HttpResponse> {
  const policy = request.retryPolicy;
  for (let retry = 1; ; retry += 1) {
    try {
      return await sendWithinLimit(request, stopped);
    } catch (failure) {
      // Checked before the policy, so that a stopped request throws its reason and is not retried.
      if (stopped.aborted) throw stopped.reason;
      if (!policy || !(failure instanceof HttpFailure) || !policy.isRetried(failure)) throw failure;
      // With `retries` at 2, the first and second failure lead to a wait and the third is thrown:
      // three attempts in all.
      if (retry > policy.retries) {
        policy.onGivenUp?.(request.requestId ?? '');
        throw failure;
      }
    }
    // `until` joins only the wait, so aborting it leaves a running attempt alone; if that one
    // fails and would be retried, the wait rejects at once.
    await pause(delayBefore(retry), policy.until ? AbortSignal.any([stopped, policy.until]) : stopped);
  }
}

async function sendWithinLimit(request: ClientRequest, stopped: AbortSignal) {
  const limit = new AbortController();
  const timer = setTimeout(() => limit.abort(), ATTEMPT_LIMIT_MS);
  try {
    return await sendRequest({ ...request, signal: AbortSignal.any([stopped, limit.signal]) });
  } catch (failure) {
    // A timeout is an HttpFailure too, so the policy may retry it, unlike a stop.
    throw limit.signal.aborted ? new CanceledError('timeout', request.url) : failure;
  } finally {
    clearTimeout(timer);
  }
}

/** Grows exponentially, with up to a fifth on top so that many phones do not return at the same moment. */
function delayBefore(retry: number): number {
  return Math.min(FIRST_DELAY_MS * 2 ** (retry - 1) * (1 + Math.random() / 5), LONGEST_TIMER_MS);
}

function pause(milliseconds: number, stopped: AbortSignal): Promise<void> {
  return new Promise((resolve, reject) => {
    if (stopped.aborted) return reject(stopped.reason);
    // Timer, abort and retryNow all end here, and whichever comes first removes the other two.
    const end = () => {
      clearTimeout(timer);
      pauses.delete(end);
      stopped.removeEventListener('abort', end);
      if (stopped.aborted) reject(stopped.reason);
      else resolve();
    };
    const timer = setTimeout(end, milliseconds);
    pauses.add(end);
    stopped.addEventListener('abort', end);
  });
}

/** Ends the waits between attempts, which may have grown to hours while the phone was offline. */
export function retryNow(): void {
  for (const end of pauses) end();
}
