import { fail, ok, type ResultPair } from '#app/foundation/resultPair';
import type { ClientRequest, RetryPolicy } from '#app/services/http/clientRequest';
import { HttpClientHolder } from '#app/services/http/HttpClientHolder';
import { enqueueRequest } from '#app/services/queue/requestQueue';
import type { HttpMethod, HttpResponse } from '#platform/http';
import { buildSettings } from '#platform/settings';
import type { Headers } from './headers';

export type RequestSettings = {
  url: string;
  method: HttpMethod;
  headers?: Headers;
  /** Sent as JSON. */
  data?: unknown;
  retryPolicy?: RetryPolicy;
  isAnswer?: ClientRequest['isAnswer'];
};

/** The body of every answer of our own backend. */
export type BackendAnswer<Data = unknown> = { result?: { code?: number }; data?: Data };

export const resultCode = ({ data }: { data: unknown }) => (data as BackendAnswer | null)?.result?.code;

export const isBackendAnswer = (body: unknown) => typeof resultCode({ data: body }) === 'number';

let abortController = new AbortController();

export const apiUrl = (path: string) => `${buildSettings.BASE_URL}/v1.0${path}`;

/** Other hosts are asked through the same client, but know nothing of our sessions and our maintenance. */
export const isOwnBackend = (address: string) => address.startsWith(apiUrl('/'));

export function httpRequest<Body = unknown>(settings: RequestSettings): Promise<HttpResponse<Body>> {
  return HttpClientHolder.get().request<Body>({ ...settings, signal: abortController.signal });
}

/** Completes as soon as the request is stored and on its way; its answer reaches nobody. */
export function httpEnqueuedRequest(settings: RequestSettings): Promise<void> {
  return enqueueRequest(settings, abortController.signal);
}

/** Ends every request that is under way. Queued ones stay stored and go out at the next start. */
export function abortRequest(): void {
  abortController.abort();
  abortController = new AbortController();
}

export async function requestBody<Body>(settings: RequestSettings): Promise<ResultPair<Body>> {
  try {
    const { data } = await httpRequest<Body>(settings);
    return ok(data || null);
  } catch (error) {
    return fail(error);
  }
}

/** The backend may also refuse under status 200; taken for an answer, that would undo what the phone knows. */
export async function acceptedBody<Data>(
  settings: RequestSettings,
): Promise<ResultPair<BackendAnswer<Data>>> {
  const [body, error] = await requestBody<BackendAnswer<Data>>(settings);
  const code = body?.result?.code;
  return code ? fail(new Error(`The backend refuses with ${code}.`)) : [body, error];
}

export async function requestData<Data>(settings: RequestSettings): Promise<ResultPair<Data>> {
  const [body, error] = await requestBody<BackendAnswer<Data>>(settings);
  return error ? fail(error) : ok(body?.data ?? null);
}

export async function enqueue(settings: RequestSettings): Promise<ResultPair<null>> {
  try {
    await httpEnqueuedRequest(settings);
    return ok(null);
  } catch (error) {
    return fail(error);
  }
}
