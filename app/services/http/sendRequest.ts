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

/** One attempt. Only an answer with a status of success completes it. */
export async function sendRequest<Body>(request: HttpRequest): Promise<HttpResponse<Body>> {
  const { url, signal } = request;
  const response = await exchange<Body>(request).catch((error: Error) => {
    if (error instanceof HttpFailure) throw error;
    throw signal?.aborted ? new CanceledError('canceled', url) : new HttpFailure(error.message, url);
  });
  if (response.status >= 200 && response.status < 300) return response;
  throw new HttpFailure(`Request failed with status code ${response.status}`, url, response);
}
