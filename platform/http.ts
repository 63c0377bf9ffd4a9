export type HttpMethod = 'GET' | 'POST' | 'PUT' | 'DELETE';

export type HttpRequest = {
  url: string;
  method?: HttpMethod;
  /** One without a value is not sent. */
  headers?: Record<string, string | null | undefined>;
  /** A text goes out as it is, anything else as JSON. */
  data?: unknown;
  signal?: AbortSignal;
  /** Whenever a piece of the answer has come. */
  onProgress?(): void;
};

/** `data` is what the JSON says, or the text itself when it is none. */
export type HttpResponse<Body = unknown> = { status: number; data: Body };

/** Completes with whatever the other side answers; fails when there is no answer, or with the signal's reason. */
export async function exchange<Body>(request: HttpRequest): Promise<HttpResponse<Body>> {
  const { url, method = 'GET', data, signal, onProgress } = request;
  const headers = Object.entries(request.headers ?? {}).filter((entry): entry is [string, string] => {
    const [, value] = entry;
    return value !== null && value !== undefined;
  });
  const body = data === undefined || typeof data === 'string' ? data : JSON.stringify(data);
  try {
    const response = await fetch(url, { method, headers, body, signal });
    const text = onProgress ? await readInPieces(response, onProgress) : await response.text();
    return { status: response.status, data: parse(text) as Body };
  } catch {
    // What the browser says of it differs from one to the next.
    throw signal?.aborted ? signal.reason : new Error('Network Error');
  }
}

async function readInPieces({ body }: Response, onProgress: () => void): Promise<string> {
  const reader = body?.getReader();
  const decoder = new TextDecoder();
  let text = '';
  for (let piece = await reader?.read(); piece && !piece.done; piece = await reader?.read()) {
    onProgress();
    text += decoder.decode(piece.value, { stream: true });
  }
  return text + decoder.decode();
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}
