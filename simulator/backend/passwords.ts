/*
 * Stores passwords as salted scrypt hashes, checks them and refuses weak ones. hashPassword writes
 * "salt:key" in hex, and isPassword splits that text and derives the key again with the same salt.
 */
import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { Refusal } from './call';

/**
 * The length of 32 bytes must stay that of the stored keys, as timingSafeEqual throws on buffers
 * of unequal length.
 */
const derive = (password: string, salt: Buffer) =>
  new Promise<Buffer>((resolve, reject) => {
    scrypt(password, salt, 32, (error, key) => (error ? reject(error) : resolve(key)));
  });

export async function hashPassword(password: string) {
  // A fresh salt gives two accounts with the same password different hashes.
  const salt = randomBytes(16);
  return `${salt.toString('hex')}:${(await derive(password, salt)).toString('hex')}`;
}

const nobody = `${'00'.repeat(16)}:${'00'.repeat(32)}`;

/** Takes as long for an unknown account, so that nobody learns which addresses are registered. */
export async function isPassword(password: string, stored = nobody) {
  const [salt = '', key = ''] = stored.split(':');
  return timingSafeEqual(await derive(password, Buffer.from(salt, 'hex')), Buffer.from(key, 'hex'));
}

/**
 * With the u flag a character outside the basic plane counts as one. Letters are plain A to Z, so
 * "É" is no capital here.
 */
const rules = [/^.{8,200}$/su, /[!@#$%^&*()_+\-=[\]{};':"\\|,.<>/?]/, /[0-9]/, /[A-Z]/, /[a-z]/];

export class WeakPassword extends Refusal {
  constructor() {
    super(400, 'A password needs 8 characters, among them a capital, a small letter, a digit and a sign.');
  }
}

export function requireStrongPassword(password: string) {
  if (!rules.every((rule) => rule.test(password))) throw new WeakPassword();
}
