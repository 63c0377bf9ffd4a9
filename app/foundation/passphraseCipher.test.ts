/*
 * Checks that a text opens only with the passphrase it was encrypted under, and that malformed
 * input gives null instead of throwing.
 */
import { expect, test } from 'vitest';
import { decryptWithPassphrase, encryptWithPassphrase } from './passphraseCipher';

test('a text opens with its own passphrase only', async () => {
  const encrypted = await encryptWithPassphrase('1234', 'rexVAULT_STEP_QUESTION_1');
  expect(encrypted).not.toContain('1234');
  expect(await decryptWithPassphrase(encrypted, 'rexVAULT_STEP_QUESTION_1')).toBe('1234');
  expect(await decryptWithPassphrase(encrypted, 'rexVAULT_STEP_QUESTION_2')).toBeNull();
  // Salt and nonce are drawn anew for each call, so equal inputs give different results.
  expect(await encryptWithPassphrase('1234', 'rexVAULT_STEP_QUESTION_1')).not.toBe(encrypted);
});

// The last entry is 28 bytes long, just the 16 of the salt and the 12 of the nonce, which leaves
// nothing to decrypt.
test.each(['', 'v1.', 'v1.zz', 'v2.00', `v1.${'00'.repeat(28)}`])('%j opens with nothing', async (text) => {
  expect(await decryptWithPassphrase(text, 'rex')).toBeNull();
});
