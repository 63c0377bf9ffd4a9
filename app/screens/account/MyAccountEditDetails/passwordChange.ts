import { isNullOrWhiteSpace } from '#app/foundation/text';
import { testPassword } from '#app/screens/registration/CreateAccount_Password/passwordRules';

export type PasswordEntries = { oldPassword: string; newPassword: string; confirmNewPassword: string };

/** The rules of a new password are those of the sign-up, under names of this page. */
export const passwordRules = ({ newPassword, confirmNewPassword }: PasswordEntries) =>
  testPassword(newPassword, confirmNewPassword).map(({ name, matches }) => ({
    name: name.replace('REGISTRATION', 'EDIT_DETAILS'),
    matches,
  }));

export const canSavePassword = (entries: PasswordEntries) =>
  !isNullOrWhiteSpace(entries.oldPassword) && passwordRules(entries).every(({ matches }) => matches);
