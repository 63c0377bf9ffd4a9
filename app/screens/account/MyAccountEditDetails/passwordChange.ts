import type { ContentKey } from '#app/content/aemData';
import type { ResultPair } from '#app/foundation/resultPair';
import { isNullOrWhiteSpace } from '#app/foundation/text';
import { isRefused } from '#app/screens/onboarding/signIn/signIn';
import { testPassword } from '#app/screens/registration/CreateAccount_Password/passwordRules';

export type PasswordEntries = { oldPassword: string; newPassword: string; confirmNewPassword: string };

/** The rules of a new password are those of the sign-up, under names of this page. */
export const passwordRules = ({ newPassword, confirmNewPassword }: PasswordEntries) =>
  testPassword(newPassword, confirmNewPassword).map(({ name, matches }) => ({
    name: name.replace('REGISTRATION', 'EDIT_DETAILS') as ContentKey,
    matches,
  }));

export const canSavePassword = (entries: PasswordEntries) =>
  !isNullOrWhiteSpace(entries.oldPassword) && passwordRules(entries).every(({ matches }) => matches);

type Send = (change: { oldPassword: string; password: string }) => Promise<ResultPair<unknown>>;

/** Returns the operation that changes the password; it tells whether that was done. */
export function createPasswordChange(send: Send) {
  /** Sent without an answer, so that it may be in force already. */
  let unanswered: string | null = null;

  /** Gives what went wrong. The backend may also refuse under status 200, with nothing in its answer. */
  const change = async (oldPassword: string, password: string) => {
    const [answer, error] = await send({ oldPassword, password });
    return error ?? (answer ? null : new Error('The answer holds no user'));
  };

  return async ({ oldPassword, newPassword }: PasswordEntries): Promise<boolean> => {
    let error = await change(oldPassword, newPassword);
    if (error && isRefused(error) && unanswered === newPassword)
      error = await change(newPassword, newPassword);
    if (error && !isRefused(error)) unanswered = newPassword;
    return !error;
  };
}
