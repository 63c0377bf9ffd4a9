import type { HttpResponse } from '#platform/http';
import type { ClientRequest } from './clientRequest';
import type { HttpFailure } from './sendRequest';
import { sendWithRetries } from './sendWithRetries';

/** They see a request once, whatever the number of its attempts. */
export type Interceptors = {
  prepare(request: ClientRequest): Promise<ClientRequest>;
  checkAnswer(response: HttpResponse, request: ClientRequest): Promise<void>;
  handleFailure(failure: HttpFailure, request: ClientRequest): Promise<void>;
};

export class HttpClient {
  interceptors: Interceptors | null = null;

  /** Takes a request through all its attempts. */
  send: (request: ClientRequest) => Promise<HttpResponse> = sendWithRetries;

  async request<Body>(settings: ClientRequest): Promise<HttpResponse<Body>> {
    const request = (await this.interceptors?.prepare(settings)) ?? settings;
    const response = await this.send(request).catch(async (failure) => {
      await this.interceptors?.handleFailure(failure, request);
      throw failure;
    });
    await this.interceptors?.checkAnswer(response, request);
    return response as HttpResponse<Body>;
  }
}

let client: HttpClient | null = null;

/** The one client through which the app talks to its backend. */
export const HttpClientHolder = {
  get(): HttpClient {
    client ??= new HttpClient();
    return client;
  },
  set(replacement: HttpClient | null) {
    client = replacement;
  },
};
