import { Mutex } from 'async-mutex';
import { fail, ok, type ResultPair } from '#app/foundation/resultPair';
import { plainStore } from '#platform/plainStore';

const STORE_KEY = '@Assets';

/** Asset key -> last-modified date of the version on the phone. */
export type AssetDateMap = { [assetKey: string]: string | null };

/** Dozens of downloads end together: each must find the entries of those before it. */
const writes = new Mutex();

export async function getAssets(): Promise<ResultPair<AssetDateMap>> {
  try {
    const text = await plainStore.getItem(STORE_KEY);
    return ok(text ? (JSON.parse(text) as AssetDateMap) : null);
  } catch (error) {
    return fail(error);
  }
}

export function setAssets(entries: {
  [assetKey: string]: string | Date | null;
}): Promise<ResultPair<boolean>> {
  return writes.runExclusive(async () => {
    const [stored] = await getAssets();
    return outcomeOf(plainStore.setItem(STORE_KEY, JSON.stringify({ ...stored, ...entries })));
  });
}

/** Files that are gone from the phone are fetched again when they are wanted again. */
export function forgetAssets(assetKeys: readonly string[]): Promise<ResultPair<boolean>> {
  return writes.runExclusive(async () => {
    const [stored] = await getAssets();
    const kept = Object.entries(stored ?? {}).filter(([key]) => !assetKeys.includes(key));
    return outcomeOf(plainStore.setItem(STORE_KEY, JSON.stringify(Object.fromEntries(kept))));
  });
}

export function resetAssets(): Promise<ResultPair<boolean>> {
  return writes.runExclusive(() => outcomeOf(plainStore.removeItem(STORE_KEY)));
}

async function outcomeOf(write: Promise<void>): Promise<ResultPair<boolean>> {
  try {
    await write;
    return ok(true);
  } catch (error) {
    return fail(error);
  }
}
