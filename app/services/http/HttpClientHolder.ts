import axios, { type AxiosInstance } from 'axios';
import { sendWithRetries } from './sendWithRetries';

/** Left out when a failure is written down, be it to a log or to the stored state. */
const SECRETS = ['Authorization', 'X-pin', 'X-tenant-user-id', 'X-Api-Key', 'data'];

let client: AxiosInstance | null = null;

/** The one client through which the app talks to its backend. */
export const HttpClientHolder = {
  get(): AxiosInstance {
    client ??= axios.create({ adapter: sendWithRetries, redact: SECRETS });
    return client;
  },
  set(replacement: AxiosInstance | null) {
    client = replacement;
  },
};
