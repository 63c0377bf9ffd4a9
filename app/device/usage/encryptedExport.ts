import { cbc } from '@noble/ciphers/aes.js';
import { md5 } from '@noble/hashes/legacy.js';
import { getUser } from '#app/foundation/userSession';
import { randomBytes } from '#platform/crypto';
import { files } from '#platform/files';
import { base64ToBytes, bytesToBase64 } from './base64';
import { Counted, type Purpose } from './countedPuffs';
import { importDocuments } from './loadDump';
import type { UsageCollectionName, UsageDatabase } from './usageCollections';
import { emptyCollection } from './usageDatabase';
import { changeUsage, listUsage } from './usageDump';

const exportedNames = ['daily', 'stats', 'hourly', 'podstracker'] as const;
type ExportedCollections = [daily: string, stats: string, hourly: string, podstracker: string];

/** With these goes what was counted for them, so that a history sent again to another phone counts no more there. */
const purposes: { [Name in UsageCollectionName]?: Purpose } = {
  daily: Counted.usage,
  podstracker: Counted.pods,
};

const MAGIC = 'Salted__';
const SALT_BYTES = 8;
const KEY_BYTES = 32;
const IV_BYTES = 16;
const encoder = new TextEncoder();

const joined = (...parts: Uint8Array[]) => Uint8Array.from(parts.flatMap((part) => [...part]));

/** The key and IV that "openssl enc -md md5" makes of a passphrase. */
function cipherFor(passphrase: string, salt: Uint8Array) {
  let hash = new Uint8Array();
  let derived = new Uint8Array();
  while (derived.length < KEY_BYTES + IV_BYTES) {
    hash = md5(joined(hash, encoder.encode(passphrase), salt)) as Uint8Array<ArrayBuffer>;
    derived = joined(derived, hash);
  }
  return cbc(derived.subarray(0, KEY_BYTES), derived.subarray(KEY_BYTES, KEY_BYTES + IV_BYTES));
}

/** Opens with `openssl enc -d -aes-256-cbc -md md5 -a -A`. */
export function encryptForArchive(text: string, passphrase: string): string {
  const salt = randomBytes(SALT_BYTES);
  const sealed = cipherFor(passphrase, salt).encrypt(encoder.encode(text));
  const head = encoder.encode(MAGIC);
  const bytes = new Uint8Array(head.length + salt.length + sealed.length);
  bytes.set(head);
  bytes.set(salt, head.length);
  bytes.set(sealed, head.length + salt.length);
  return bytesToBase64(bytes);
}

export function decryptFromArchive(text: string, passphrase: string): string {
  const bytes = base64ToBytes(text.replace(/\s/g, ''));
  const head = MAGIC.length;
  if (new TextDecoder().decode(bytes.subarray(0, head)) !== MAGIC) throw new Error('Not an encrypted export');
  const salt = bytes.subarray(head, head + SALT_BYTES);
  const plain = cipherFor(passphrase, salt).decrypt(bytes.subarray(head + SALT_BYTES));
  return new TextDecoder('utf-8', { fatal: true }).decode(plain);
}

async function readPin(): Promise<string> {
  const [session, error] = await getUser();
  if (error) throw error;
  if (!session?.plainPin) throw new Error('There is no PIN to encrypt the usage data with');
  return session.plainPin;
}

/** The encrypted exports and no error, or no exports and the reason. */
export async function getExportedDb(
  database: UsageDatabase,
): Promise<[...ExportedCollections, null] | [null, null, null, null, string]> {
  try {
    const pin = await readPin();
    const { collections, countedPuffs } = await listUsage(database, exportedNames);
    const texts = collections.map((collection) => {
      const isCounted = collection.name in purposes;
      return encryptForArchive(JSON.stringify({ ...collection, ...(isCounted && { countedPuffs }) }), pin);
    });
    return [...(texts as ExportedCollections), null];
  } catch (error) {
    return [null, null, null, null, error instanceof Error ? error.message : String(error)];
  }
}

/**
 * Replaces the documents by those of the file, which then goes. One that does not open leaves the collection empty.
 * With 'add' everything that is there stays, and the file brings only what is missing.
 */
export async function importCollectionFromFile(
  database: UsageDatabase,
  path: string,
  name: UsageCollectionName,
  mode: 'replace' | 'add' = 'replace',
): Promise<void> {
  try {
    const text = await files.readText(path);
    await changeUsage(database, async (counted) => {
      const purpose = purposes[name];
      if (mode === 'replace') {
        await emptyCollection(database, name);
        if (purpose) counted.forget(purpose);
      }
      const { docs, countedPuffs } = JSON.parse(decryptFromArchive(text, await readPin()));
      await importDocuments(database, name, docs);
      if (purpose && countedPuffs) counted.restore(countedPuffs, purpose);
    });
    await files.remove(path);
  } catch {
    // The restore goes on without this part of the history.
  }
}
