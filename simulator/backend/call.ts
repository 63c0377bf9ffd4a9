import type { IncomingHttpHeaders } from 'node:http';
import type { LoggedRequest } from './requestLog';
import type { Account } from './state';
import type { Store } from './store';

/** One request on its way through a route. */
export type Call = {
  params: Record<string, string>;
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  body: Buffer;
  /** The address under which the phone reached this server. */
  origin: string;
  store: Store;
  /** Its entry in the log; a route may add to it. */
  logged: LoggedRequest;
};

export type Answer = {
  status?: number;
  headers?: Record<string, string>;
  body: Buffer | string;
};

export type Route = {
  method: 'GET' | 'POST' | 'PUT' | 'DELETE';
  /** ":name" takes one piece of the path, a last "*" takes the rest. */
  path: string;
  /** The largest body that is read, in bytes. */
  limit?: number;
  handle: (call: Call) => Answer | Promise<Answer>;
};

/** Result codes that the app tells apart; every other refusal carries its status as code. */
export const USER_GONE = 5095;
export const INTERNAL_ERROR = 5099;

export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
    readonly code = status,
  ) {
    super(message);
  }
}

export const json = (value: unknown, status = 200): Answer => ({
  status,
  headers: { 'Content-Type': 'application/json; charset=utf-8' },
  body: JSON.stringify(value),
});

export const ok = (data: unknown = {}) => json({ result: { code: 0 }, data });

export const html = (body: string, status = 200): Answer => ({
  status,
  headers: {
    'Content-Type': 'text/html; charset=utf-8',
    'Content-Security-Policy':
      "default-src 'none'; style-src 'unsafe-inline'; img-src 'self'; font-src 'self'; script-src 'self'",
  },
  body,
});

export const zip = (body: Uint8Array): Answer => ({
  headers: { 'Content-Type': 'application/zip' },
  body: Buffer.from(body),
});

export type Fields = Record<string, unknown>;

export function jsonBody(call: Call): unknown {
  try {
    return JSON.parse(call.body.toString('utf8'));
  } catch {
    throw new Refusal(400, 'The body is not JSON.');
  }
}

export function isFields(value: unknown): value is Fields {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

export function jsonFields(call: Call): Fields {
  const body = jsonBody(call);
  if (!isFields(body)) throw new Refusal(400, 'The body must be an object.');
  return body;
}

export function jsonList(call: Call): Fields[] {
  const body = jsonBody(call);
  if (!Array.isArray(body) || !body.every(isFields))
    throw new Refusal(400, 'The body must be a list of objects.');
  return body;
}

export function textOf(fields: Fields, name: string, longest = 500): string {
  const value = fields[name];
  if (typeof value !== 'string' || value === '' || value.length > longest) {
    throw new Refusal(400, `"${name}" must be a text of 1 to ${longest} characters.`);
  }
  return value;
}

export function headerOf(call: Call, name: string): string {
  const value = call.headers[name];
  return typeof value === 'string' ? value : '';
}

/** The things of a backend are texts, whatever was sent. */
export const asText = (value: unknown) => (typeof value === 'string' ? value : JSON.stringify(value));

export const now = () => new Date().toISOString();

const tokenOwner = (call: Call) => call.store.accountOfToken(headerOf(call, 'authorization'));

/** Whose session it is. A wrong token is refused before anything else is looked at. */
export function signedIn(call: Call): Account {
  const account = tokenOwner(call);
  if (!account) throw new Refusal(401, 'The session is unknown or over.');
  const customerId = headerOf(call, 'x-customer-id');
  if (customerId && customerId !== 'null' && customerId !== account.id) {
    throw new Refusal(403, 'The session belongs to another customer.');
  }
  return account;
}

/** For paths that name the user: somebody else's id is answered like one that is gone. */
export function signedInAs(call: Call): Account {
  if (tokenOwner(call) === null) throw new Refusal(404, 'The user no longer exists.', USER_GONE);
  const account = signedIn(call);
  if (call.params.userId !== account.id) throw new Refusal(404, 'Unknown user.', USER_GONE);
  return account;
}
