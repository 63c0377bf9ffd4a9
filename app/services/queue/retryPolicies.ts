import axios, { type AxiosError } from 'axios';
import type { RetryPolicy } from '#app/services/http/retryPolicy';
import { deleteRequestFromStorage } from './queueStorage';

const RETRIES = 10_000;

const isTimeout = (failure: AxiosError) => failure.message === 'timeout';

/** For requests of the persisted queue: repeats what may still succeed. */
export const retryConfig: RetryPolicy = {
  retries: RETRIES,
  isRetried(failure) {
    if (axios.isCancel(failure)) return isTimeout(failure);
    return !failure.response || failure.response.status >= 500;
  },
  onGivenUp: ({ config }) => void deleteRequestFromStorage(config?.requestId ?? ''),
};

/** For direct requests that have to get through: repeats everything but a cancellation. */
export const forceRetryConfig: RetryPolicy = {
  retries: RETRIES,
  isRetried: (failure) => !axios.isCancel(failure) || isTimeout(failure),
};
