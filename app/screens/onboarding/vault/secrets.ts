import { sanitizeSecurityAnswer } from '#app/content/labels';

export type VaultAnswer = { questionId: string; answer: string };

/** Encrypts the PIN when the vault is made and proves the user when the PIN is forgotten. */
export const securityPassphrase = ({ questionId, answer }: VaultAnswer) =>
  `${sanitizeSecurityAnswer(answer)}${questionId}`;

/** Of an answer in another script nothing would be left, and then any such answer would open the vault. */
export const isStrongEnough = (answer: string) => /[a-z0-9]/.test(sanitizeSecurityAnswer(answer));
