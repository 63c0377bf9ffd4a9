import axios, { type AxiosResponse, CanceledError, type InternalAxiosRequestConfig } from 'axios';
import { HttpCancelHandlesHolder } from './HttpCancelHandlesHolder';

export const ATTEMPT_LIMIT_MS = 25_000;
const FIRST_DELAY_MS = 200;
const LONGEST_TIMER_MS = 2 ** 31 - 1;

const pauses = new Set<() => void>();
const send = axios.getAdapter(['http', 'xhr']);

/** The client's adapter: interceptors stand outside of it and see only the request's final outcome. */
export async function sendWithRetries(config: InternalAxiosRequestConfig): Promise<AxiosResponse> {
  const requestId = config.requestId ?? '';
  const stop = new AbortController();
  const cancel = (reason: string) => stop.abort(new CanceledError(reason, config));
  const onCallerAbort = () => cancel('canceled');
  config.signal?.addEventListener?.('abort', onCallerAbort);
  HttpCancelHandlesHolder.add({ requestId, cancel });
  try {
    return await sendUntilSettled(config, stop.signal);
  } finally {
    config.signal?.removeEventListener?.('abort', onCallerAbort);
    HttpCancelHandlesHolder.delete(requestId);
  }
}

async function sendUntilSettled(config: InternalAxiosRequestConfig, stopped: AbortSignal) {
  const policy = config.retryPolicy;
  for (let retry = 1; ; retry += 1) {
    try {
      return await sendWithinLimit(config, stopped);
    } catch (failure) {
      if (stopped.aborted) throw stopped.reason;
      if (!policy || !axios.isAxiosError(failure) || !policy.isRetried(failure)) throw failure;
      if (retry > policy.retries) {
        policy.onGivenUp?.(failure);
        throw failure;
      }
    }
    await pause(delayBefore(retry), policy.until ? AbortSignal.any([stopped, policy.until]) : stopped);
  }
}

async function sendWithinLimit(config: InternalAxiosRequestConfig, stopped: AbortSignal) {
  const limit = new AbortController();
  const timer = setTimeout(() => limit.abort(), ATTEMPT_LIMIT_MS);
  try {
    return await send({ ...config, signal: AbortSignal.any([stopped, limit.signal]) });
  } catch (failure) {
    throw limit.signal.aborted ? new CanceledError('timeout', config) : failure;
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
