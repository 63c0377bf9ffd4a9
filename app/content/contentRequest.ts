import axios from 'axios';

/** The content service is a public file host: it gets none of the headers of the backend's client. */
const client = axios.create({ timeout: 25_000 });

const WEB_ADDRESS = /^https?:\/\//;

export const isWebAddress = (value: unknown): value is string =>
  typeof value === 'string' && WEB_ADDRESS.test(value);

export function originOf(address: string): string {
  const [scheme, , host] = address.split('/');
  return `${scheme}//${host}`;
}

export async function requestContent(address: string): Promise<unknown> {
  const { status, data } = await client.get<unknown>(address);
  if (status !== 200) throw new Error(`Invalid response code ${status}`);
  return data;
}
