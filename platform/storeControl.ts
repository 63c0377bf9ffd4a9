import { requestResult, storageFaults, writeStore } from './database';
import { forgetFileAddresses } from './files';

/** Faults and a fresh start for the plain store, the secure store and the files. */
export const storeControl = {
  failReads(on: boolean): void {
    storageFaults.reads = on;
  },
  failWrites(on: boolean): void {
    storageFaults.writes = on;
  },
  async clearAll(): Promise<void> {
    for (const name of ['plain', 'secure', 'files'] as const) {
      await writeStore(name, (store) => requestResult(store.clear()));
    }
    forgetFileAddresses();
  },
};
