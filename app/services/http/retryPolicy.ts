import type { AxiosError } from 'axios';

export type RetryPolicy = {
  /** Retries after the first attempt. */
  retries: number;
  isRetried(failure: AxiosError): boolean;
  onGivenUp?(failure: AxiosError): void;
};

declare module 'axios' {
  interface AxiosRequestConfig {
    /** Stays the same over all attempts and restarts. */
    requestId?: string;
    retryPolicy?: RetryPolicy;
    startedByLogout?: boolean;
  }
}
