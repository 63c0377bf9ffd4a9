import { exchange } from '#platform/http';

const WEB_ADDRESS = /^https?:\/\//;

export const isWebAddress = (value: unknown): value is string =>
  typeof value === 'string' && WEB_ADDRESS.test(value);

export function originOf(address: string): string {
  const [scheme, , host] = address.split('/');
  return `${scheme}//${host}`;
}

/**
 * The content service is a public file host: it gets none of the headers of the backend's client. A slow network may
 * take its time with a large document; only when nothing arrives is it given up.
 */
export async function requestContent(address: string, longestSilenceMs = 25_000): Promise<unknown> {
  const stop = new AbortController();
  let silence: ReturnType<typeof setTimeout> | undefined;
  const listen = () => {
    clearTimeout(silence);
    silence = setTimeout(() => stop.abort(), longestSilenceMs);
  };
  listen();
  try {
    const { status, data } = await exchange({ url: address, signal: stop.signal, onProgress: listen });
    if (status !== 200) throw new Error(`Invalid response code ${status}`);
    return data;
  } finally {
    clearTimeout(silence);
  }
}
