import { Mutex } from 'async-mutex';
import { SECURE_STORE_OPTIONS } from '#app/foundation/secureRecord';
import { recordNewRelicMetric } from '#app/services/monitoring/monitoring';
import type { HttpMethod } from '#platform/http';
import { plainStore } from '#platform/plainStore';
import { performanceSdk } from '#platform/sdks';
import { secureStore } from '#platform/secureStore';

const STORAGE_KEY = 'API_REQUEST_QUEUE';

/** A stored request, without the headers that prove who the user is. */
export type QueuedRequest = {
  /** Stays the same over all attempts and restarts: the answer of any of them removes the entry. */
  requestId: string;
  url: string;
  method: HttpMethod;
  headers: Record<string, string | null | undefined>;
  /** The JSON body. */
  data?: string;
};

/** Every change of the stored list, and every decision taken from it, waits for its turn here. */
export const queueTurn = new Mutex();

/** Fails only when the store cannot be read, so that no change is built on a list that merely looks empty. */
async function readQueue(): Promise<QueuedRequest[]> {
  const sealed = await secureStore.getItem(STORAGE_KEY, SECURE_STORE_OPTIONS);
  // Earlier versions kept the list in the open.
  const text = sealed ?? (await plainStore.getItem(STORAGE_KEY));
  try {
    const list: unknown = JSON.parse(text ?? '[]');
    return Array.isArray(list) ? list.filter((request) => typeof request?.url === 'string') : [];
  } catch {
    return [];
  }
}

export const loadQueue = (): Promise<QueuedRequest[]> => readQueue().catch(() => []);

export async function saveQueue(queue: readonly QueuedRequest[]): Promise<void> {
  try {
    // A request can hold what was hashed with the PIN, which has only four digits.
    await secureStore.setItem(STORAGE_KEY, JSON.stringify(queue), SECURE_STORE_OPTIONS);
    await plainStore.removeItem(STORAGE_KEY);
  } catch {
    // The previous list stays; what is new is still sent by this run.
    return;
  }
  // No request waits for those who measure.
  void recordNewRelicMetric('queueSize', 'RNCustomMetricCategory', queue.length);
  traceSize(queue.length).catch(() => undefined);
}

async function traceSize(size: number): Promise<void> {
  const trace = await performanceSdk.startTrace('api-queue-size');
  trace.putMetric('queueSize', size);
  await trace.stop();
}

/** Adds a request in place of those that it replaces. To be called within the queue's turn. */
export async function addToStorage(
  request: QueuedRequest,
  isReplaced: (older: QueuedRequest) => boolean,
): Promise<void> {
  const queue = await readQueue().catch(() => null);
  if (queue) await saveQueue([...queue.filter((older) => !isReplaced(older)), request]);
}

export function deleteRequestFromStorage(requestId: string): Promise<void> {
  return queueTurn.runExclusive(async () => {
    const queue = await loadQueue();
    const index = queue.findIndex((request) => request.requestId === requestId);
    if (index >= 0) await saveQueue(queue.toSpliced(index, 1));
  });
}
