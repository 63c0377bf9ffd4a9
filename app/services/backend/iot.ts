/*
 * Talks to the backend about groups, things, rules, events, usage data, exports and CRM reports,
 * and hands outcomes back as a `ResultPair`. Calls that name only a path get their address and
 * headers in `withIotHeaders`; from there `iotRequest` waits for the answer, while `iotEnqueued`
 * settles once the request is stored. Archives go through `transferArchive`, which has a time
 * limit and its own test for refusals. CRM reports meet in `reportToCRM`, which queues them and
 * then notes what was told.
 */
import type { ContentDocument } from '#app/foundation/contentTypes';
import type { ResultPair } from '#app/foundation/resultPair';
import { fail, ok } from '#app/foundation/resultPair';
import type { Rule } from '#app/foundation/store/records';
import { isSupportedCRMEnrichment } from '#app/foundation/tenant';
import { isJSON } from '#app/foundation/text';
import type { Thing, ThingCommand, ThingVendor } from '#app/foundation/thing';
import { getUser } from '#app/foundation/userSession';
import type { CRMEnrichment, UserSetting } from '#app/services/crm/crmEnrichmentKeys';
import { getTimestampCRM } from '#app/services/crm/getTimestampCRM';
import { noteTold } from '#app/services/crm/toldConsents';
import { withdrawRequests } from '#app/services/queue/requestQueue';
import { transfer } from '#platform/files';
import { exchange } from '#platform/http';
import { accountPaths } from './accountPaths';
import { getAccountHeaders, getIoTPlatformHeaders, type Headers } from './headers';
import {
  acceptedBody,
  apiUrl,
  type BackendAnswer,
  enqueue,
  type RequestSettings,
  requestBody,
  resultCode,
} from './requests';

/**
 * `getGroupsDetails` answers with the uuids as a list per vendor, whereas `getThing` and its
 * neighbours take one vendor and a single text of uuids, so an entry has to be converted before it
 * is passed on.
 */
export type ThingsIndexEntry = { vendor: ThingVendor; uuids: string[] };

/** How a new thing is described to the backend; its details become the thing's properties. */
export type ThingCode = { name: string; code: string; details: Record<string, string> };

/**
 * Fields beyond the three named ones are let through as `unknown`, so a caller has to check their
 * type before use.
 */
export type FirmwareProperties = {
  /** Where the new firmware is downloaded from; null when there is none. */
  firmwareSource?: string | null;
  latestFirmware?: string;
  isMandatory?: boolean;
  [field: string]: unknown;
};

export type EventHistoryItem = {
  event_id: string;
  read?: boolean;
  timestamp: string;
  /** The first text is the JSON of the message's heading, description and action. */
  message_args?: string[];
};
/**
 * `next_page` is the counterpart of the `nextPage` argument of `getEventsHistory`.
 */
export type EventsHistory = { events?: EventHistoryItem[]; next_page?: string };

/**
 * `setDevices` sends this unchanged. The token has to be an explicit null to take the phone off,
 * since JSON drops a field that is undefined.
 */
export type PushRegistration = {
  device_id: string;
  device_locale: string;
  device_model: string;
  device_platform: number;
  push_service: string;
  /** Null takes the phone off the list. */
  push_token: string | null;
};

export type DataExportRequest = {
  exportTypes: string[];
  startDate: string;
  endDate: string;
  thingsData: { uuid: string; MAC: string }[];
  userData: object;
};

/**
 * The address and headers are left out because `withIotHeaders` fills them in. The path must start
 * with a slash: `/groups` is simply appended to the base address and `/v1.0`.
 */
type IotSettings = Omit<RequestSettings, 'url' | 'headers'> & { path: string };

async function withIotHeaders({ path, ...settings }: IotSettings): Promise<RequestSettings> {
  const [headers] = await getIoTPlatformHeaders();
  return { ...settings, url: apiUrl(path), headers };
}

/**
 * A result code other than 0 comes back as a failure even under a good HTTP status, because
 * `acceptedBody` looks into the body.
 */
const iotRequest = async <Data>(settings: IotSettings) => acceptedBody<Data>(await withIotHeaders(settings));

/**
 * Success means only that the request was stored; a later refusal by the backend does not reach
 * the caller.
 */
const iotEnqueued = async (settings: IotSettings) => enqueue(await withIotHeaders(settings));

/**
 * Both texts are inserted unchanged, so they must already be fit for a URL query.
 */
const thingQuery = (vendor: string, uuids: string) => `?vendor=${vendor}&uuids=${uuids}`;

// Groups and things

export const getGroups = () => iotRequest<{ id: string }[]>({ method: 'GET', path: '/groups' });

export const getGroupsDetails = (groupId: string) =>
  iotRequest<ThingsIndexEntry[]>({ method: 'GET', path: `/groups/${groupId}` });

/**
 * An undefined `group_id` disappears from the JSON body, while null is sent as null.
 */
export const createThing = (vendor: string, group_id: string | null | undefined, codes: ThingCode[]) =>
  iotRequest<Thing[]>({ method: 'POST', path: '/things', data: { vendor, group_id, codes } });

export const getThing = (vendor: string, uuids: string) =>
  iotRequest<Thing[]>({ method: 'GET', path: `/things${thingQuery(vendor, uuids)}` });

export async function deleteThing(uuid: string): Promise<ResultPair<null>> {
  // The deletion is queued first. The withdrawal below cannot hit it, because it looks for URLs
  // ending in `/commands` and this one ends in the uuid.
  const handedOver = await iotEnqueued({ method: 'DELETE', path: `/things/${uuid}` });
  // A change that arrives late would be found on the device when it is paired again.
  void withdrawRequests(({ url, data }) => url.endsWith('/commands') && !!data?.includes(uuid));
  // Reports on the queued deletion alone; the withdrawal is not waited for and its outcome is not
  // part of this result.
  return handedOver;
}

/** False when no deletion was waiting; after one that was, the thing may be there or not. */
export const withdrawDeletion = (uuid: string) =>
  withdrawRequests(({ method, url }) => method === 'DELETE' && url.endsWith(`/things/${uuid}`));

export const factoryReset = (vendor: string, uuids: string) =>
  iotRequest<Thing[]>({ method: 'POST', path: `/things/factoryReset${thingQuery(vendor, uuids)}` });

export const getFirmwareProperties = (vendor: string, uuids: string) =>
  iotRequest<FirmwareProperties[]>({ method: 'GET', path: `/things/firmware${thingQuery(vendor, uuids)}` });

export const doCommand = (command: ThingCommand) =>
  iotRequest<unknown>({ method: 'POST', path: '/commands', data: command });

/**
 * Use this where a command may go out later; `doCommand` is for callers that need the answer. The
 * path must keep ending in `/commands`, or `deleteThing` no longer finds waiting commands.
 */
export const doCommandEnqueued = (command: ThingCommand) =>
  iotEnqueued({ method: 'POST', path: '/commands', data: command });

// Events history

export async function getEventsHistory(
  limit?: number,
  nextPage?: string,
): Promise<ResultPair<BackendAnswer<EventsHistory>>> {
  const [headers, { groupId }] = await getIoTPlatformHeaders();
  // The group is part of the path, so without one there is nothing to ask for and no request is
  // made.
  if (!groupId) return fail(new Error('The user has no group yet.'));
  // A limit of 0 is still sent, because only undefined is skipped, while an empty page mark is
  // dropped. With 20 and `a b` the address ends in `?limit=20&nextPage=a%20b`.
  const query = [
    limit !== undefined && `limit=${encodeURIComponent(limit)}`,
    nextPage && `nextPage=${encodeURIComponent(nextPage)}`,
  ].filter(Boolean);
  return acceptedBody<EventsHistory>({
    url: apiUrl(`/events/history/${groupId}${query.length ? `?${query.join('&')}` : ''}`),
    method: 'GET',
    headers,
  });
}

/**
 * Wrapping and flattening gives the backend a list either way: `'a'` becomes `['a']`, and `['a',
 * 'b']` stays as it is.
 */
export const readEventById = (ids: string | string[]) =>
  iotRequest({ method: 'POST', path: '/events/history/read', data: { ids: [ids].flat() } });

export const deleteEventById = (ids: string | string[]) =>
  iotRequest({ method: 'POST', path: '/events/history/hide', data: { ids: [ids].flat() } });

// Rules

async function rulesPath(path = '') {
  const [session] = await getUser();
  // The sub-path has to go in before the query: `/5` with group `g1` gives `/rules/5?groupId=g1`.
  return `/rules${path}?groupId=${encodeURIComponent(session?.groupId ?? '')}`;
}

export const getRules = async () => iotRequest<Rule[]>({ method: 'GET', path: await rulesPath() });

/**
 * A rule with an id replaces the stored one by PUT, and one without is created by POST. The path
 * is the same for both, so the id travels only in the body.
 */
export const createRule = async (rule: Rule) =>
  iotEnqueued({ method: rule.id ? 'PUT' : 'POST', path: await rulesPath(), data: rule });

export const deleteRule = async (ruleId: string | number) =>
  iotEnqueued({ method: 'DELETE', path: await rulesPath(`/${ruleId}`) });

// Push registration

export const setDevices = (registration: PushRegistration) =>
  iotRequest({ method: 'POST', path: '/devices', data: registration });

// Usage uploads

export const sendRawPuffRecords = (records: readonly object[]) =>
  iotRequest({ method: 'POST', path: '/usage-tracker/raw-data', data: records });

export const sendRawLogRecords = (records: readonly object[]) =>
  iotRequest({ method: 'POST', path: '/event-data', data: records });

/** The archive calls succeed with every HTTP status; the caller reads it from the answer. */
export type TransferAnswer = { status: number; body?: unknown; data?: unknown };

/**
 * Unlike `Headers`, these values must all be texts, which `withoutEmpty` sees to.
 */
type TransferOptions = { headers: Record<string, string>; signal: AbortSignal };

/** An archive may be large, but others wait for their turn with it. */
const TRANSFER_LIMIT_MS = 60_000;

/**
 * The pair holds an answer for a status such as 404 too, so a missing error does not yet prove
 * that the archive arrived.
 */
export const sendCalculatedData = (fileName: string, file: string) =>
  transferArchive(fileName, { 'Content-Type': 'application/zip' }, (url, options) =>
    transfer.upload(url, file, { method: 'PUT', ...options }),
  );

export const getCalculatedData = (fileName: string, file: string) =>
  transferArchive(fileName, { Accept: 'application/zip' }, (url, options) =>
    transfer.download(url, file, options),
  );

export const resetCalculatedData = (fileName: string) =>
  transferArchive(fileName, {}, (url, options) => exchange({ url, method: 'DELETE', ...options }));

/**
 * Runs one archive call with common address, headers and time limit. Whatever is thrown on the
 * way, a timeout included, becomes a failed pair instead of reaching the caller.
 */
async function transferArchive<Answer extends TransferAnswer>(
  fileName: string,
  added: Record<string, string>,
  run: (url: string, options: TransferOptions) => Promise<Answer>,
): Promise<ResultPair<Answer>> {
  try {
    const [headers] = await getIoTPlatformHeaders();
    const url = apiUrl(`/usage-tracker/calculated-data/${fileName}`);
    // Started after the headers are ready, so the limit covers the transfer and not the reading of
    // the session.
    const signal = AbortSignal.timeout(TRANSFER_LIMIT_MS);
    // The added headers come last and win over common ones of the same name.
    const answer = await run(url, { headers: withoutEmpty({ ...headers, ...added }), signal });
    return isRefusal(answer) ? fail(new Error('The backend has not accepted it')) : ok(answer);
  } catch (error) {
    return fail(error);
  }
}

/** Under status 200: the web page of somebody in between, or a result code of the backend's own. */
function isRefusal({ status, body, data = body }: TransferAnswer): boolean {
  // The answer may be text or already parsed. `{"result":{"code":5}}` as text is parsed and counts
  // as a refusal, code 0 does not, and text starting with `<` is caught by the pattern.
  const said = typeof data === 'string' && isJSON(data) ? JSON.parse(data) : data;
  return status === 200 && (/^\s*</.test(String(said)) || Boolean(resultCode({ data: said })));
}

/**
 * Drops null, undefined and empty text: `{ a: 'x', b: null }` becomes `{ a: 'x' }`.
 */
function withoutEmpty(headers: Headers): Record<string, string> {
  return Object.fromEntries(Object.entries(headers).filter((entry): entry is [string, string] => !!entry[1]));
}

// Personal data export

export const retriveDataExportIdAndStatus = (request: DataExportRequest) =>
  iotRequest<{ requestId?: string; status?: string }>({
    method: 'POST',
    path: '/data-export',
    data: request,
  });

/**
 * Takes the `requestId` from `retriveDataExportIdAndStatus`. The answer is not the archive but its
 * state and, if present, the address to download it from.
 */
export const getEuDataActZipFile = (requestId: string) =>
  iotRequest<{ status?: string; downloadUrl?: string }>({
    method: 'GET',
    path: `/data-export/${requestId}`,
  });

// CRM

export async function setUserSettings(
  { settingName, value }: UserSetting,
  addTimestamp = false,
): Promise<ResultPair<null>> {
  // A setting that the tenant does not support counts as done: nothing is queued and nothing is
  // noted as told.
  if (!isSupportedCRMEnrichment(settingName)) return ok(null);
  // Arrays are excluded because spreading one into an object would turn its positions into keys. A
  // plain value such as `true` has no place for a timestamp and goes out unstamped.
  const isStamped = addTimestamp && isObject(value) && !Array.isArray(value);
  const sent = isStamped ? { ...value, timestamp: getTimestampCRM() } : value;
  const report = { settingName, value: asWireValue(sent) };
  // The original value is noted, not the stamped text, so that `correctConsents` can compare it
  // with a boolean.
  return reportToCRM(accountPaths.usersSettings, report, settingName, value);
}

export async function setCRMEnrichments(list: readonly CRMEnrichment[]): Promise<ResultPair<null>> {
  // Entries must have exactly these two keys; one with a third key is dropped without an error, as
  // is an unsupported name.
  const enrichments = list
    .filter((entry) => Object.keys(entry).sort().join() === 'crmEnrichmentName,value')
    .filter(({ crmEnrichmentName }) => isSupportedCRMEnrichment(crmEnrichmentName))
    .map(({ crmEnrichmentName, value }) => ({ crmEnrichmentName, value: asWireValue(value) }));
  // Each goes alone, so that a newer value can take the place of just the one that it replaces.
  const outcomes = await Promise.all(
    enrichments.map((enrichment) => {
      const report = { enrichments: [enrichment], updatedAt: getTimestampCRM() };
      return reportToCRM(accountPaths.crmEnrichments, report, enrichment.crmEnrichmentName, enrichment.value);
    }),
  );
  // Failures arrive as pairs, so one does not keep the others from being queued. The first in list
  // order is returned; an empty list succeeds.
  return outcomes.find(([, error]) => error) ?? ok(null);
}

async function reportToCRM(
  path: string,
  report: object,
  name: string,
  value: unknown,
): Promise<ResultPair<null>> {
  const [session, error] = await getUser();
  if (error) return fail(error);
  const outcome = await enqueue({
    url: apiUrl(path.replace('{0}', String(session?.user?.id))),
    method: 'POST',
    headers: await getAccountHeaders(),
    data: { ...report, emailAddress: session?.user?.email },
  });
  // Noted only after the queue has taken the report; otherwise a report that was never stored
  // would pass for told.
  if (!outcome[1]) await noteTold(name, value);
  return outcome;
}

/**
 * The null check is needed because `typeof null` is also `'object'`. Arrays count as objects here.
 */
const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

/**
 * `{ a: 1 }` becomes the text `{"a":1}`, while true, numbers, texts and null stay as they are.
 */
const asWireValue = (value: unknown) => (isObject(value) ? JSON.stringify(value) : value);

export async function getSalesforceCustomerId() {
  const [session] = await getUser();
  const email = encodeURIComponent(session?.user?.email ?? '');
  return iotRequest<{ contactId?: string }>({ method: 'GET', path: `/users/salesforceId?email=${email}` });
}

// Content

const isFeed = (body: unknown) => Array.isArray((body as Partial<ContentDocument>).languages);

/**
 * Takes a complete address and sends no session headers. The feed is a bare document without a
 * result code, so `requestBody` is enough.
 */
export const getQeloWorldData = (url: string) =>
  requestBody<ContentDocument>({ url, method: 'GET', isAnswer: isFeed });
