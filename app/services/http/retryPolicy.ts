import type { AxiosError } from 'axios';

export type RetryPolicy = {
  /** Retries after the first attempt. */
  retries: number;
  isRetried(failure: AxiosError): boolean;
  /** Once aborted, there is no further attempt; the one that is under way is left to end. */
  until?: AbortSignal;
  onGivenUp?(failure: AxiosError): void;
};

declare module 'axios' {
  interface AxiosRequestConfig {
    /** Stays the same over all attempts and restarts. */
    requestId?: string;
    retryPolicy?: RetryPolicy;
    startedByLogout?: boolean;
    /** Nobody was signed in when it was made. */
    startedSignedOut?: boolean;
  }
}
