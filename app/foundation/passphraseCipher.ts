import { gcm } from '@noble/ciphers/aes.js';
import { bytesToUtf8, concatBytes, randomBytes, utf8ToBytes } from '@noble/ciphers/utils.js';
import { scryptAsync } from '@noble/hashes/scrypt.js';
import { bytesToHex, hexToBytes } from '@noble/hashes/utils.js';

const FORMAT = 'v1';
const SALT_BYTES = 16;
const NONCE_BYTES = 12;

// What is guarded here is short, so every guess must cost time and memory.
const deriveKey = (passphrase: string, salt: Uint8Array) =>
  scryptAsync(utf8ToBytes(passphrase), salt, { N: 2 ** 14, r: 8, p: 1, dkLen: 32 });

export async function encryptWithPassphrase(text: string, passphrase: string): Promise<string> {
  const salt = randomBytes(SALT_BYTES);
  const nonce = randomBytes(NONCE_BYTES);
  const sealed = gcm(await deriveKey(passphrase, salt), nonce).encrypt(utf8ToBytes(text));
  return `${FORMAT}.${bytesToHex(concatBytes(salt, nonce, sealed))}`;
}

/** Null when the passphrase is wrong or the text was not made by `encryptWithPassphrase`. */
export async function decryptWithPassphrase(encrypted: string, passphrase: string): Promise<string | null> {
  const [format, content = ''] = encrypted.split('.');
  if (format !== FORMAT) return null;
  try {
    const bytes = hexToBytes(content);
    const salt = bytes.subarray(0, SALT_BYTES);
    const nonce = bytes.subarray(SALT_BYTES, SALT_BYTES + NONCE_BYTES);
    const sealed = bytes.subarray(SALT_BYTES + NONCE_BYTES);
    return bytesToUtf8(gcm(await deriveKey(passphrase, salt), nonce).decrypt(sealed));
  } catch {
    return null;
  }
}
