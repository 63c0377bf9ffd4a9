import { fail, ok, type ResultPair } from '#app/foundation/resultPair';
import type { ThingsIndexEntry } from '#app/services/backend/iot';
import { plainStore } from '#platform/plainStore';

const STORAGE_KEY = '@Things';

/** Which things the user has: the customer thing first, then those of the devices. */
export type ThingsIndex = { uuids?: ThingsIndexEntry[] };

export async function getThings(): Promise<ResultPair<ThingsIndex>> {
  try {
    return ok<ThingsIndex>(JSON.parse((await plainStore.getItem(STORAGE_KEY)) ?? 'null'));
  } catch (error) {
    return fail(error);
  }
}

export async function setThings(partial: ThingsIndex): Promise<ResultPair<boolean>> {
  const [stored] = await getThings();
  return settle(plainStore.setItem(STORAGE_KEY, JSON.stringify({ ...stored, ...partial })));
}

export const resetThings = () => settle(plainStore.removeItem(STORAGE_KEY));

const settle = (operation: Promise<void>): Promise<ResultPair<boolean>> =>
  operation.then(() => ok(true), fail);
