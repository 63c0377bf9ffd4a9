import { exchange, type HttpRequest, type HttpResponse } from '#platform/http';

/** Never holds what was sent, so that nothing secret is written down with it. */
export class HttpFailure extends Error {
  constructor(
    message: string,
    readonly url: string,
    /** Missing when nothing came back. */
    readonly response?: HttpResponse,
  ) {
    super(message);
  }

  toJSON() {
    return { message: this.message, url: this.url, status: this.response?.status };
  }
}

export class CanceledError extends HttpFailure {}

export type CheckedRequest = HttpRequest & {
  /** Tells the other side's own answers from those of somebody in between. */
  isAnswer?(body: unknown): boolean;
};

/** One attempt. Only an answer with a status of success completes it. */
export async function sendRequest<Body>(request: CheckedRequest): Promise<HttpResponse<Body>> {
  const { url, signal, isAnswer = () => true } = request;
  const response = await exchange<Body>(request).catch((error: Error) => {
    if (error instanceof HttpFailure) throw error;
    throw signal?.aborted ? new CanceledError('canceled', url) : new HttpFailure(error.message, url);
  });
  const { status, data } = response;
  if (status < 200 || status >= 300)
    throw new HttpFailure(`Request failed with status code ${status}`, url, response);
  // The login page of a hotel's network comes with status 200, too. What is no JSON is still text.
  if (data && (typeof data === 'string' || !isAnswer(data))) throw new HttpFailure('Malformed answer', url);
  return response;
}
