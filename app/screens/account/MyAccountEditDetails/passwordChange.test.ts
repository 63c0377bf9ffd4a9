/*
 * Checks when a change of password may be saved, which names the rules carry on this page, and how
 * the change deals with refusals and lost answers. The first two are plain calls; the change runs
 * against a send function passed in by the test, which plays the backend.
 */
import { expect, test } from 'vitest';
import { fail, ok } from '#app/foundation/resultPair';
import { HttpFailure } from '#app/services/http/sendRequest';
import { canSavePassword, createPasswordChange, passwordRules } from './passwordChange';

/**
 * The repetition defaults to the new password, so a row names it just where the two differ.
 */
const entries = (oldPassword: string, newPassword: string, confirmNewPassword = newPassword) => ({
  oldPassword,
  newPassword,
  confirmNewPassword,
});

test.each([
  ['nothing', entries('', ''), false],
  ['a good new password', entries('old', 'Abcdef1!'), true],
  ['no old password', entries('', 'Abcdef1!'), false],
  ['an old password of blanks', entries('   ', 'Abcdef1!'), false],
  ['another repetition', entries('old', 'Abcdef1!', 'Abcdef1?'), false],
  ['a weak new password', entries('old', 'abcdefgh'), false],
  ['a new password of blanks', entries('old', '        '), false],
  ['a new password of blanks without repetition', entries('old', '        ', ''), false],
])('with %s the change can be saved: %s', (_, given, expected) => {
  expect(canSavePassword(given)).toBe(expected);
});

test('each rule has a text on this page', () => {
  expect(passwordRules(entries('', '')).map(({ name }) => name)).toEqual(
    ['MIN_LENGTH', 'SPECIAL_CHAR', 'NUMBER', 'UPPERCASE', 'LOWERCASE', 'MATCHING'].map(
      (rule) => `EDIT_DETAILS_PWD_${rule}`,
    ),
  );
});

test('a change that is refused without an error has not been made', async () => {
  const change = createPasswordChange(async () => ok(null));
  expect(await change(entries('old', 'Abcdef1!'))).toBe(false);
});

test('a change whose answer was lost succeeds with the next try', async () => {
  const refused = new HttpFailure('', '', { status: 400, data: null });
  let current = 'old';
  let isLost = true;
  // This backend stores the password before it answers, so a lost answer leaves the new one in
  // force.
  const change = createPasswordChange(async ({ oldPassword, password }) => {
    if (oldPassword !== current) return fail(refused);
    current = password;
    return isLost ? fail(new Error('No answer')) : ok({});
  });
  expect(await change(entries('wrong', 'Abcdef1!'))).toBe(false);
  expect(await change(entries('old', 'Abcdef1!'))).toBe(false);
  isLost = false;
  // 'old' is now refused with 400, but 'Abcdef1!' is remembered as unanswered, so it is sent again
  // as both old and new password and accepted. 'Other-1!' below was never left unanswered, so its
  // refusal stands.
  expect(await change(entries('old', 'Abcdef1!'))).toBe(true);
  expect(await change(entries('old', 'Other-1!'))).toBe(false);
});
