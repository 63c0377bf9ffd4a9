import { cbc } from '@noble/ciphers/aes.js';
import { md5 } from '@noble/hashes/legacy.js';
import { strToU8, unzipSync, zipSync } from 'fflate';
import { findPin } from '#app/foundation/tenantUserId';
import { randomBytes } from '#platform/crypto';
import { files } from '#platform/files';
import { base64ToBytes, bytesToBase64 } from './base64';
import { purposes, type SavedCountedPuffs } from './countedPuffs';
import { slicesOf } from './lists';
import { readUsageFile } from './usageFile';

/** What leaves the phone. */
export type ArchivedName = 'daily' | 'stats' | 'hourly' | 'podstracker';

const SLICE = 500;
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

type SealedMember = { name: ArchivedName; member: string };

/** Makes an archive of what is saved of these collections, and leaves it in a file. */
async function sealArchive(
  usageFile: string,
  wanted: readonly SealedMember[],
  pin: string,
  archive: string,
): Promise<void> {
  const { collections, counted, file } = await readUsageFile(usageFile);
  // An archive without anything would replace the one that the backend has.
  if (!file) throw new Error('The usage file is gone');
  const countedPuffs = counted.save();
  const contents: Record<string, Uint8Array> = {};
  for (const { name, member } of wanted) {
    const collection = collections.find((candidate) => candidate.name === name);
    const text = JSON.stringify({ ...collection, ...(name in purposes && { countedPuffs }) });
    contents[member] = strToU8(encryptForArchive(text, pin));
  }
  await files.writeBytes(archive, zipSync(contents, { level: 1 }));
}

/** A list of documents as JSON, short enough to be read without a pause, or what was counted for them. */
export type OpenedPiece = { member: string; docs?: string; countedPuffs?: SavedCountedPuffs };

/** Only the named members, whatever else an archive may hold; one that does not open is left out. */
async function* openArchive(
  archive: string,
  members: readonly string[],
  pin: string,
): AsyncGenerator<OpenedPiece> {
  const bytes = await files.readBytes(archive);
  if (!isZip(bytes)) throw new Error('This is no archive: somebody else has answered for the backend');
  for (const [member, content] of Object.entries(unzipMembers(bytes, members))) {
    const { docs, countedPuffs } = readMember(content, pin);
    for (const slice of slicesOf(docs, SLICE)) yield { member, docs: JSON.stringify(slice) };
    for (const [block, puffs] of Object.entries(countedPuffs))
      yield { member, countedPuffs: { [block]: puffs } };
  }
}

/** By its first two letters, which even an empty or a cut one has. */
const isZip = ([first, second]: Uint8Array) => first === 0x50 && second === 0x4b;

function unzipMembers(archive: Uint8Array, members: readonly string[]): Record<string, Uint8Array> {
  try {
    return unzipSync(archive, { filter: ({ name }) => members.includes(name) });
  } catch {
    return {};
  }
}

function readMember(bytes: Uint8Array, pin: string): { docs: object[]; countedPuffs: SavedCountedPuffs } {
  try {
    const { docs = [], countedPuffs = {} } = JSON.parse(
      decryptFromArchive(new TextDecoder().decode(bytes), pin),
    );
    return { docs, countedPuffs };
  } catch {
    return { docs: [], countedPuffs: {} };
  }
}

/** What takes a phone seconds for years of use: see `archiveWorker`. */
export const archiveTasks = { sealArchive, openArchive, findPin };
