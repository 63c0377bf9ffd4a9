import { isJSON } from '#app/foundation/text';
import { getUser } from '#app/foundation/userSession';
import { HttpClientHolder } from '#app/services/http/HttpClientHolder';
import { uuid } from '#platform/crypto';
import {
  addToStorage,
  deleteRequestFromStorage,
  loadQueue,
  type QueuedRequest,
  queueTurn,
  saveQueue,
} from './queueStorage';
import { retryConfig } from './retryPolicies';

type NewRequest = Pick<QueuedRequest, 'url' | 'method'> & {
  headers?: QueuedRequest['headers'];
  data?: unknown;
};
type Sending = { stop: AbortController; isStarted: boolean };

const CREDENTIAL_HEADERS = ['Authorization', 'X-pin', 'X-tenant-user-id'];

const sendings = new Set<Sending>();
const lastByTarget = new Map<string, Promise<void>>();
let startsAhead = 0;

/** Stores a request and starts it. Its outcome reaches nobody: callers change their own state at once. */
export async function enqueueRequest(settings: NewRequest, signal?: AbortSignal): Promise<void> {
  const { url, method, headers = {}, data } = settings;
  const body = data === undefined ? undefined : JSON.stringify(data);
  const request: QueuedRequest = { requestId: uuid(), url, method, headers, data: body };
  await queueTurn.runExclusive(async () => {
    await addToStorage({ ...request, headers: withoutCredentials(headers) });
    // A start that waits for its turn sends this one too, behind the older ones.
    if (startsAhead === 0) startSending(request, signal);
  });
}

/** Sends every stored request again, in place of whatever an earlier start still had under way. */
export async function initializeQueue(): Promise<void> {
  for (const { stop } of sendings) stop.abort();
  startsAhead += 1;
  await queueTurn.runExclusive(async () => {
    startsAhead -= 1;
    if (startsAhead > 0) return;
    const [queue, credentials] = await Promise.all([loadQueue(), readCredentials()]);
    for (const request of queue) {
      startSending({ ...request, headers: { ...request.headers, ...credentials } });
    }
  });
}

/** Empties the stored list. Requests that are already being sent run on. */
export async function clearQueue(): Promise<void> {
  await queueTurn.runExclusive(async () => {
    await saveQueue([]);
    for (const { stop, isStarted } of sendings) {
      if (!isStarted) stop.abort();
    }
  });
}

/** Requests run side by side, but two that write the same thing never overtake each other. */
function startSending(request: QueuedRequest, signal?: AbortSignal): void {
  const target = targetOf(request);
  const sending: Sending = { stop: new AbortController(), isStarted: false };
  sendings.add(sending);
  const outcome = (lastByTarget.get(target) ?? Promise.resolve()).then(async () => {
    if (!sending.stop.signal.aborted) {
      sending.isStarted = true;
      await send(request, AbortSignal.any([sending.stop.signal, ...(signal ? [signal] : [])]));
    }
    sendings.delete(sending);
    if (lastByTarget.get(target) === outcome) lastByTarget.delete(target);
  });
  lastByTarget.set(target, outcome);
}

async function send(request: QueuedRequest, signal: AbortSignal): Promise<void> {
  try {
    const olderValues = await findOlderValues(request);
    await HttpClientHolder.get().request({ ...request, signal, retryPolicy: retryConfig });
    for (const { requestId } of olderValues) await deleteRequestFromStorage(requestId);
  } catch {
    // The retry policy and the interceptors have decided whether the entry stays stored.
  }
}

/** Refused or given up, they would otherwise be sent again at the next start and undo the newer value. */
async function findOlderValues(request: QueuedRequest): Promise<QueuedRequest[]> {
  if (!setsValue(request)) return [];
  const target = targetOf(request);
  const queue = await loadQueue();
  const position = queue.findIndex(({ requestId }) => requestId === request.requestId);
  return queue.slice(0, Math.max(position, 0)).filter((older) => targetOf(older) === target);
}

const bodyOf = ({ data }: QueuedRequest) => (data && isJSON(data) ? JSON.parse(data) : null);

function setsValue(request: QueuedRequest): boolean {
  const body = bodyOf(request);
  return Boolean(body?.property_type ?? body?.settingName);
}

function targetOf(request: QueuedRequest): string {
  const body = bodyOf(request);
  return JSON.stringify([request.url, body?.uuid, body?.property_type, body?.settingName]);
}

function withoutCredentials(headers: QueuedRequest['headers']): QueuedRequest['headers'] {
  return Object.fromEntries(Object.entries(headers).filter(([name]) => !CREDENTIAL_HEADERS.includes(name)));
}

async function readCredentials(): Promise<QueuedRequest['headers']> {
  const [session] = await getUser();
  const values = [session?.token, session?.plainPin, session?.tenantUserId];
  const credentials = CREDENTIAL_HEADERS.map((name, index) => [name, values[index]]);
  return Object.fromEntries(credentials.filter(([, value]) => value));
}
