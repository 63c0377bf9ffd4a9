/*
 * Exercises the plain and the secure store against the database, including order, encryption,
 * injected faults and interrupted writes. Some tests reach past the stores to the raw records, to
 * see or to change what is really kept. The fault switches are shared state, and the clearing
 * before each test itself needs working writes, so the switches are reset after each test.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { readStore, requestResult, writeStore } from './database';
import { plainStore } from './plainStore';
import { secureStore } from './secureStore';
import { storeControl } from './storeControl';

const options = { sharedPreferencesName: 'preferences', keychainService: 'service' };

// This empties the plain, secure and file stores but not 'keys', so the master key may carry over
// from one test to the next.
beforeEach(() => storeControl.clearAll());
afterEach(() => {
  storeControl.failReads(false);
  storeControl.failWrites(false);
});

test('each store gives back what was written last, and null for what is not there', async () => {
  await plainStore.setItem('key', 'plain');
  await secureStore.setItem('key', 'secure', options);
  expect(await plainStore.getItem('key')).toBe('plain');
  expect(await secureStore.getItem('key', options)).toBe('secure');
  // The service is part of the record's name, so the same key under another service finds nothing.
  expect(await secureStore.getItem('key', { ...options, keychainService: 'other' })).toBeNull();

  await plainStore.removeItem('key');
  await secureStore.deleteItem('key', options);
  expect(await plainStore.getItem('key')).toBeNull();
  expect(await secureStore.getItem('key', options)).toBeNull();
});

test('writes of one secure key end with the last one asked for, and a read sees those before it', async () => {
  // The long value takes the most work to encrypt; without the queue, a shorter one could be
  // stored first and then be overwritten by it.
  const long = 'x'.repeat(500_000);
  const writes = [long, 'second', 'third'].map((value) => secureStore.setItem('key', value, options));
  // The writes have not been awaited yet: the read has to queue behind all three.
  expect(await secureStore.getItem('key', options)).toBe('third');
  await Promise.all(writes);
  const deletion = secureStore.deleteItem('key', options);
  expect(await secureStore.getItem('key', options)).toBeNull();
  await deletion;
});

test('the secure store holds no clear text, and its key cannot be taken out', async () => {
  await secureStore.setItem('key', 'a secret worth hiding', options);
  // The store was emptied before the test, so this is the one record just written.
  const [record] = await readStore('secure', (store) => requestResult(store.getAll()));
  // A decoder with one character per byte would show any clear ASCII text unchanged.
  const text = new TextDecoder('latin1').decode(record.sealed);
  expect(text).not.toContain('secret');
  const [key] = await readStore('keys', (store) => requestResult<CryptoKey[]>(store.getAll()));
  expect(key?.extractable).toBe(false);
});

test('a record that does not open counts as lost, as one put under another name', async () => {
  await secureStore.setItem('first', 'value', options);
  await writeStore('secure', async (store) => {
    const [record] = await requestResult(store.getAll());
    const [name] = await requestResult(store.getAllKeys());
    // The record's name is a JSON text that contains 'first', so the replacement gives exactly the
    // name that the key 'second' leads to. The sealed bytes are intact, but they were bound to the
    // old name and do not open under the new one.
    await requestResult(store.put(record, String(name).replace('first', 'second')));
  });
  expect(await secureStore.getItem('second', options)).toBeNull();
  // The lost record must not block its name: a new write replaces it.
  await secureStore.setItem('second', 'new', options);
  expect(await secureStore.getItem('second', options)).toBe('new');
});

test('a store that cannot be read or written says so, and keeps what it has', async () => {
  await plainStore.setItem('key', 'old');
  await secureStore.setItem('key', 'old', options);
  storeControl.failReads(true);
  await expect(plainStore.getItem('key')).rejects.toThrow();
  // A failed read has to reject, since null would tell the caller that nothing was ever stored.
  await expect(secureStore.getItem('key', options)).rejects.toThrow();
  storeControl.failReads(false);
  storeControl.failWrites(true);
  await expect(plainStore.setItem('key', 'new')).rejects.toThrow();
  await expect(secureStore.setItem('key', 'new', options)).rejects.toThrow();
  storeControl.failWrites(false);
  // Read only after the faults are off, to show that the refused writes left the old values in
  // place.
  expect(await plainStore.getItem('key')).toBe('old');
  expect(await secureStore.getItem('key', options)).toBe('old');
});

test('a write that breaks off half-way leaves the old record', async () => {
  await plainStore.setItem('key', 'old');
  // Both requests succeed before the error is thrown, so the old value survives only if the whole
  // transaction is rolled back, not just a failed request.
  const broken = writeStore('plain', async (store) => {
    await requestResult(store.delete('key'));
    await requestResult(store.put('new', 'key'));
    throw new Error('The page was closed.');
  });
  await expect(broken).rejects.toThrow('closed');
  expect(await plainStore.getItem('key')).toBe('old');
});
