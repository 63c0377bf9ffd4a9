import { hmac } from '@noble/hashes/hmac.js';
import { sha512 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

/** Hexadecimal, since the hash also stands in file names, headers and addresses. */
export const keyedHash = (text: string, key: string) =>
  bytesToHex(hmac(sha512, utf8ToBytes(key), utf8ToBytes(text)));
