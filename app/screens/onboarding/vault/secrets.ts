import { sanitizeSecurityAnswer } from '#app/content/labels';
import { keyedHash } from '#app/foundation/keyedHash';

export type VaultAnswer = { questionId: string; answer: string };

/** The same user and PIN always give the same id, so that the phone can ask for a vault it knows nothing about. */
export const deriveTenantUserId = (userId: string | number, pin: string) =>
  keyedHash(String(userId), `${userId}${pin}`);

/** Encrypts the PIN when the vault is made and proves the user when the PIN is forgotten. */
export const securityPassphrase = ({ questionId, answer }: VaultAnswer) =>
  `${sanitizeSecurityAnswer(answer)}${questionId}`;

/** Of an answer in another script nothing would be left, and then any such answer would open the vault. */
export const isStrongEnough = (answer: string) => /[a-z0-9]/.test(sanitizeSecurityAnswer(answer));
