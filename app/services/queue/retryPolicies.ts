import type { RetryPolicy } from '#app/services/http/clientRequest';
import { CanceledError, type HttpFailure } from '#app/services/http/sendRequest';
import { deleteRequestFromStorage } from './queueStorage';

const RETRIES = 10_000;

const isTimeout = (failure: HttpFailure) => failure.message === 'timeout';

/** For requests of the persisted queue: repeats what may still succeed. */
export const retryConfig: RetryPolicy = {
  retries: RETRIES,
  isRetried(failure) {
    if (failure instanceof CanceledError) return isTimeout(failure);
    return !failure.response || failure.response.status >= 500;
  },
  onGivenUp: (requestId) => void deleteRequestFromStorage(requestId),
};

/** For direct requests that have to get through: repeats everything but a cancellation. */
export const forceRetryConfig: RetryPolicy = {
  retries: RETRIES,
  isRetried: (failure) => !(failure instanceof CanceledError) || isTimeout(failure),
};
