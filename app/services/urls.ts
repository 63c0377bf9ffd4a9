import { SupportedServices } from '#app/foundation/supportedServices';
import { isSupportedService, type TenantConfig } from '#app/foundation/tenant';
import { getUser } from '#app/foundation/userSession';

type QueryValue = string | number | boolean | null | undefined;

/** Puts the market's id behind the path of one of its web pages, unless the market runs that page elsewhere. */
export function addUrlPath(address: string | undefined, segment: string | undefined, kind: string): string {
  if (!address || !segment || isExternal(kind)) return address ?? '';
  const queryStart = address.indexOf('?');
  const base = queryStart < 0 ? address : address.slice(0, queryStart);
  const query = queryStart < 0 ? '' : address.slice(queryStart + 1);
  return `${base.replace(/\/$/, '')}/${segment}${query && `?${query}`}`;
}

/** Adds the session token and the given entries to the query, for addresses that may be trusted with them. */
export async function buildRestrictedUrl(
  address: string,
  entries?: Readonly<Record<string, QueryValue>> | null,
): Promise<string> {
  if (!mayCarryToken(address)) return address;
  const [session] = await getUser();
  return mergeQuery(address, { token: session?.token, ...entries });
}

/** The market's own pages in France know their visitor by this entry. */
export async function addCustomerToken(address: string): Promise<string> {
  const [session] = await getUser();
  if (!session?.token || !mayCarryToken(address)) return address;
  return `${address}&X-QOR-Customer-Token=${encodeURIComponent(session.token)}`;
}

/** A token travels encrypted or not at all; only this phone itself is exempt. */
export function mayCarryToken(address: string): boolean {
  const url = parseAddress(address);
  if (url?.protocol === 'https:') return true;
  return url?.protocol === 'http:' && /^(localhost|127(\.\d+){3}|\[::1\])$/.test(url.hostname);
}

export function isWebAddress(address: string): boolean {
  return ['http:', 'https:'].includes(parseAddress(address)?.protocol ?? '');
}

/** Whether one of the market's own addresses, of any locale, names the same host. */
export function isOfMarket(address: string, urls: TenantConfig['urls']): boolean {
  const host = parseAddress(address)?.host;
  const own = Object.values(urls ?? {}).flatMap((ofLocale) => Object.values(ofLocale ?? {}));
  return own.some((known) => parseAddress(known)?.host === host);
}

function isExternal(kind: string): boolean {
  if (kind === 'WEBVIEW_ANDROID_PP') return isSupportedService(SupportedServices.EXTERNAL_PP);
  return kind === 'WEBVIEW_ANDROID_TAC' && isSupportedService(SupportedServices.EXTERNAL_TAC);
}

function parseAddress(address: string): URL | null {
  try {
    return new URL(address);
  } catch {
    return null;
  }
}

function mergeQuery(address: string, entries: Readonly<Record<string, QueryValue>>): string {
  const [, base = '', query = '', fragment = ''] = /^([^?#]*)(?:\?([^#]*))?(#.*)?$/s.exec(address) ?? [];
  const added = new Map(Object.entries(entries));
  const written = new Set<string>();
  const pieces: string[] = [];
  for (const piece of query.split('&').filter(Boolean)) {
    const [name, value] = readEntry(piece);
    if (written.has(name)) continue;
    if (added.has(name)) written.add(name);
    pieces.push(writeEntry(name, added.has(name) ? added.get(name) : value));
  }
  for (const [name, value] of added) {
    if (!written.has(name)) pieces.push(writeEntry(name, value));
  }
  return `${base}?${pieces.join('&')}${fragment}`;
}

function readEntry(piece: string): [name: string, value: string | null] {
  const equals = piece.indexOf('=');
  if (equals < 0) return [decode(piece), null];
  return [decode(piece.slice(0, equals)), decode(piece.slice(equals + 1))];
}

function writeEntry(name: string, value: QueryValue): string {
  if (value === null || value === undefined) return encodeURIComponent(name);
  return `${encodeURIComponent(name)}=${encodeURIComponent(value)}`;
}

function decode(text: string): string {
  try {
    return decodeURIComponent(text.replaceAll('+', ' '));
  } catch {
    return text;
  }
}
