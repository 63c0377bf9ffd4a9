import { secureStore } from '#platform/secureStore';
import { fail, ok, type ResultPair } from './resultPair';

export const SECURE_STORE_OPTIONS = {
  sharedPreferencesName: 'JGVKJB_AEEUZZCADOE',
  keychainService: 'FILDSA_OALDUCQG',
};

function parse<T>(text: string | null): T | null {
  if (text === null) return null;
  const value: unknown = JSON.parse(text);
  if (value === null) return null;
  if (typeof value !== 'object' || Array.isArray(value)) throw new Error('The stored entry is no record');
  return value as T;
}

/** One record of the secure store. A set merges into what is stored, so operations wait for each other. */
export function secureRecord<T extends object>(key: string) {
  let last: Promise<unknown> = Promise.resolve();

  const inOrder = <R>(operation: () => Promise<R>): Promise<ResultPair<R>> => {
    const outcome = last.then(operation).then(ok<R>, fail);
    last = outcome;
    return outcome;
  };

  const readText = () => secureStore.getItem(key, SECURE_STORE_OPTIONS);

  /** Only an absent or unparsable entry counts as empty: a store that cannot be read makes the set fail. */
  const readForMerge = async () => {
    const text = await readText();
    try {
      return parse<T>(text);
    } catch {
      return null;
    }
  };

  return {
    get: () => inOrder(async () => parse<T>(await readText())),
    set: (partial: Partial<T>) =>
      inOrder(async () => {
        const merged = { ...(await readForMerge()), ...partial };
        await secureStore.setItem(key, JSON.stringify(merged), SECURE_STORE_OPTIONS);
        return true;
      }),
    reset: () =>
      inOrder(async () => {
        await secureStore.deleteItem(key, SECURE_STORE_OPTIONS);
        return true;
      }),
  };
}
