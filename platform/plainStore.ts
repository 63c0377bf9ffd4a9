/*
 * Keeps strings unencrypted under their keys in the database's 'plain' store.
 */
import { readRecord, requestResult, writeStore } from './database';

export const plainStore = {
  async getItem(key: string): Promise<string | null> {
    // Only a missing record becomes null; an empty string comes back as it is.
    return (await readRecord<string>('plain', key)) ?? null;
  },
  async setItem(key: string, value: string): Promise<void> {
    await writeStore('plain', (store) => requestResult(store.put(value, key)));
  },
  async removeItem(key: string): Promise<void> {
    await writeStore('plain', (store) => requestResult(store.delete(key)));
  },
};
