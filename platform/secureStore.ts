/*
 * Stores strings encrypted with AES-GCM, under one master key that lies in the database as a key
 * object. The key is made at first need and then shared through one promise. Work on the same
 * record name runs strictly in the order of the calls, while different names do not wait for each
 * other.
 */
import { readRecord, requestResult, writeStore } from './database';

export type SecureStoreOptions = { sharedPreferencesName: string; keychainService: string };

type SealedRecord = { nonce: Uint8Array<ArrayBuffer>; sealed: ArrayBuffer };

const masterKeyName = 'secure';
/**
 * Holds the last work queued for each name; the next one chains onto it.
 */
const pendingByName = new Map<string, Promise<unknown>>();
let masterKey: Promise<CryptoKey> | null = null;

async function findOrMakeKey(): Promise<CryptoKey> {
  const stored = await readRecord<CryptoKey>('keys', masterKeyName);
  if (stored) return stored;
  // The false makes the key non-extractable: it can be used here, but its bytes cannot be
  // exported. It is made before the store is opened, because an IndexedDB transaction ends once it
  // has no request pending.
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  // Another tab may have stored its key meanwhile: the first one stays.
  return writeStore('keys', async (store) => {
    const present = await requestResult<CryptoKey | undefined>(store.get(masterKeyName));
    if (present) return present;
    await requestResult(store.put(made, masterKeyName));
    return made;
  });
}

function getKey(): Promise<CryptoKey> {
  masterKey ??= findOrMakeKey().catch((error) => {
    // A kept rejection would fail all later calls; cleared, the next call tries again.
    masterKey = null;
    throw error;
  });
  return masterKey;
}

/**
 * The JSON array keeps the borders between the parts, so 'a' with 'bc' and 'ab' with 'c' give
 * different names.
 */
const recordName = (key: string, options: SecureStoreOptions) =>
  JSON.stringify([options.sharedPreferencesName, options.keychainService, key]);

// The name is authenticated too, so that one record cannot be passed off as another.
const cipher = (nonce: Uint8Array<ArrayBuffer>, name: string) => ({
  name: 'AES-GCM',
  iv: nonce,
  additionalData: new TextEncoder().encode(name),
});

function inOrder<Value>(name: string, work: () => Promise<Value>): Promise<Value> {
  const before = pendingByName.get(name) ?? Promise.resolve();
  // Passed twice, so the work runs even when the one before it failed.
  const current = before.then(work, work);
  pendingByName.set(name, current);
  const forget = () => {
    // If newer work has queued up meanwhile, its entry must stay, or the next call would not wait
    // for it.
    if (pendingByName.get(name) === current) pendingByName.delete(name);
  };
  current.then(forget, forget);
  return current;
}

export const secureStore = {
  getItem(key: string, options: SecureStoreOptions): Promise<string | null> {
    const name = recordName(key, options);
    return inOrder(name, async () => {
      const record = await readRecord<SealedRecord>('secure', name);
      if (!record) return null;
      // Stands outside the catch below, so a key that cannot be read rejects the call instead of
      // making the record look lost.
      const opener = await getKey();
      // What does not open now never will: it counts as lost, so that a new record can take its place.
      const opened = await crypto.subtle
        .decrypt(cipher(record.nonce, name), opener, record.sealed)
        .catch(() => null);
      // An empty buffer is still truthy, so a stored empty string comes back as such and only null
      // stays null.
      return opened && new TextDecoder().decode(opened);
    });
  },
  setItem(key: string, value: string, options: SecureStoreOptions): Promise<void> {
    const name = recordName(key, options);
    return inOrder(name, async () => {
      // GCM must not use a nonce twice with one key, so each write draws a new one and stores it
      // beside the sealed text.
      const nonce = crypto.getRandomValues(new Uint8Array(12));
      const text = new TextEncoder().encode(value);
      const sealed = await crypto.subtle.encrypt(cipher(nonce, name), await getKey(), text);
      await writeStore('secure', (store) => requestResult(store.put({ nonce, sealed }, name)));
    });
  },
  deleteItem(key: string, options: SecureStoreOptions): Promise<void> {
    const name = recordName(key, options);
    return inOrder(name, async () => {
      await writeStore('secure', (store) => requestResult(store.delete(name)));
    });
  },
};
