import { fail, ok, type ResultPair } from '#app/foundation/resultPair';
import type { ThingsIndexEntry } from '#app/services/backend/iot';
import { plainStore } from '#platform/plainStore';

const STORAGE_KEY = '@Things';

/** Which things the user has: the customer thing first, then those of the devices. */
export type ThingsIndex = { uuids?: ThingsIndexEntry[] };

/** What cannot be understood counts as absent, so that the next refresh writes it anew. */
function parseIndex(text: string | null): ThingsIndex | null {
  try {
    const index: ThingsIndex | null = JSON.parse(text ?? 'null');
    return Array.isArray(index?.uuids) ? index : null;
  } catch {
    return null;
  }
}

export const getThings = (): Promise<ResultPair<ThingsIndex>> =>
  plainStore.getItem(STORAGE_KEY).then((text) => ok(parseIndex(text)), fail);

export async function setThings(partial: ThingsIndex): Promise<ResultPair<boolean>> {
  const [stored] = await getThings();
  return settle(plainStore.setItem(STORAGE_KEY, JSON.stringify({ ...stored, ...partial })));
}

export const resetThings = () => settle(plainStore.removeItem(STORAGE_KEY));

const settle = (operation: Promise<void>): Promise<ResultPair<boolean>> =>
  operation.then(() => ok(true), fail);
