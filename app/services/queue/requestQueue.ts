import { isJSON } from '#app/foundation/text';
import { getUser } from '#app/foundation/userSession';
import { inTime } from '#app/foundation/waits';
import { forgetToldConsents } from '#app/services/crm/toldConsents';
import { HttpClientHolder } from '#app/services/http/HttpClientHolder';
import { retryNow } from '#app/services/http/sendWithRetries';
import { uuid } from '#platform/crypto';
import { addToStorage, loadQueue, type QueuedRequest, queueTurn, saveQueue } from './queueStorage';
import { retryConfig } from './retryPolicies';

type NewRequest = Pick<QueuedRequest, 'url' | 'method'> & {
  headers?: QueuedRequest['headers'];
  data?: unknown;
};
type Sending = {
  request: QueuedRequest;
  stop: AbortController;
  /** Ends the repetitions: a newer value waits. */
  replaced: AbortController;
  isStarted: boolean;
  outcome: Promise<void>;
};

const CREDENTIAL_HEADERS = ['Authorization', 'X-pin', 'X-tenant-user-id'];

/** An attempt that is under way may still arrive, so it is left to end. */
const LAST_ATTEMPT_MS = 10_000;

const sendings = new Set<Sending>();
const lastByTarget = new Map<string, Sending>();
let startsAhead = 0;

/** Stores a request and starts it. Its outcome reaches nobody: callers change their own state at once. */
export async function enqueueRequest(settings: NewRequest, signal?: AbortSignal): Promise<void> {
  const { url, method, headers = {}, data } = settings;
  const body = data === undefined ? undefined : JSON.stringify(data);
  const request: QueuedRequest = { requestId: uuid(), url, method, headers, data: body };
  await queueTurn.runExclusive(async () => {
    const target = targetOf(request);
    const isOlderValue = (older: QueuedRequest) => target !== null && targetOf(older) === target;
    await addToStorage({ ...request, headers: withoutCredentials(headers) }, isOlderValue);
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
    await startStored();
  });
}

/** Starts what is stored and not on its way. To be called within the queue's turn. */
async function startStored(): Promise<void> {
  const [queue, credentials] = await Promise.all([loadQueue(), readCredentials()]);
  const onTheirWay = [...sendings]
    .filter(({ stop }) => !stop.signal.aborted)
    .map(({ request }) => request.requestId);
  for (const request of queue) {
    if (!onTheirWay.includes(request.requestId))
      startSending({ ...request, headers: { ...request.headers, ...credentials } });
  }
}

/** Tries everything once more, and ends when the backend has it all. */
export async function finishQueue(): Promise<void> {
  retryNow();
  // Closing a loader ends the attempts of what it covered.
  await queueTurn.runExclusive(startStored);
  await Promise.all([...sendings].map(({ outcome }) => outcome));
}

/** Empties the stored list. Requests that are already being sent run on. */
export async function clearQueue(): Promise<void> {
  await queueTurn.runExclusive(async () => {
    await saveQueue([]);
    // One of them may have been among the dropped.
    await forgetToldConsents();
    for (const { stop, isStarted } of sendings) {
      if (!isStarted) stop.abort();
    }
  });
}

/** Takes back what the backend has not accepted yet; false when there was nothing. */
export async function withdrawRequests(isMeant: (request: QueuedRequest) => boolean): Promise<boolean> {
  const wasStored = await queueTurn.runExclusive(async () => {
    const queue = await loadQueue();
    const others = queue.filter((request) => !isMeant(request));
    if (others.length === queue.length) return false;
    await saveQueue(others);
    return true;
  });
  const running = [...sendings].filter(({ request }) => isMeant(request));
  for (const { replaced } of running) replaced.abort();
  await inTime(Promise.all(running.map(({ outcome }) => outcome)), LAST_ATTEMPT_MS).catch(() => undefined);
  for (const { stop } of running) stop.abort();
  return wasStored || running.length > 0;
}

/** Requests run side by side, but a newer value of the same thing never reaches the backend before an older one. */
function startSending(request: QueuedRequest, signal?: AbortSignal): void {
  const target = targetOf(request);
  const older = target === null ? undefined : lastByTarget.get(target);
  older?.replaced.abort();
  const sending: Sending = {
    request,
    stop: new AbortController(),
    replaced: new AbortController(),
    isStarted: false,
    outcome: Promise.resolve(older?.outcome).then(async () => {
      if (!sending.stop.signal.aborted && !sending.replaced.signal.aborted) {
        sending.isStarted = true;
        await send(request, sending, signal);
      }
      sendings.delete(sending);
      if (target !== null && lastByTarget.get(target) === sending) lastByTarget.delete(target);
    }),
  };
  sendings.add(sending);
  if (target !== null) lastByTarget.set(target, sending);
}

async function send(request: QueuedRequest, { stop, replaced }: Sending, signal?: AbortSignal) {
  try {
    await HttpClientHolder.get().request({
      ...request,
      signal: AbortSignal.any([stop.signal, ...(signal ? [signal] : [])]),
      retryPolicy: { ...retryConfig, until: replaced.signal },
    });
  } catch {
    // The retry policy and the interceptors have decided whether the entry stays stored.
  }
}

/**
 * What the request sets a value of: a thing's property, a fact that the CRM knows by its name, or a whole rule.
 * Null when it adds something.
 */
function targetOf({ url, method, data }: QueuedRequest): string | null {
  const body = data && isJSON(data) ? JSON.parse(data) : null;
  if (body?.uuid && body.property_type) return JSON.stringify([body.uuid, body.property_type]);
  const [fact, ...others] = body?.enrichments ?? [body];
  const name = fact?.crmEnrichmentName ?? fact?.settingName;
  if (name && others.length === 0) return JSON.stringify([body.emailAddress, name, deviceOf(fact.value)]);
  return method === 'PUT' && body?.id ? JSON.stringify([url, body.id]) : null;
}

/** Some facts are told for each device. */
const deviceOf = (value: unknown) =>
  typeof value === 'string' && isJSON(value) ? JSON.parse(value)?.serialNumber : undefined;

function withoutCredentials(headers: QueuedRequest['headers']): QueuedRequest['headers'] {
  return Object.fromEntries(Object.entries(headers).filter(([name]) => !CREDENTIAL_HEADERS.includes(name)));
}

async function readCredentials(): Promise<QueuedRequest['headers']> {
  const [session] = await getUser();
  const values = [session?.token, session?.plainPin, session?.tenantUserId];
  const credentials = CREDENTIAL_HEADERS.map((name, index) => [name, values[index]]);
  return Object.fromEntries(credentials.filter(([, value]) => value));
}
