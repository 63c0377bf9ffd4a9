import type { ContentKey } from '#app/content/aemData';

type PasswordRule = { name: ContentKey; matches: boolean };

/** The rules in the order in which they are shown. Each is named as its text is. */
export const testPassword = (password: string, repeated: string): PasswordRule[] => [
  { name: 'REGISTRATION_PWD_MIN_LENGTH', matches: password.length >= 8 },
  { name: 'REGISTRATION_PWD_SPECIAL_CHAR', matches: /[!@#$%^&*()_+\-=[\]{};':"\\|,.<>/?]/.test(password) },
  { name: 'REGISTRATION_PWD_NUMBER', matches: /[0-9]/.test(password) },
  { name: 'REGISTRATION_PWD_UPPERCASE', matches: /[A-Z]/.test(password) },
  { name: 'REGISTRATION_PWD_LOWERCASE', matches: /[a-z]/.test(password) },
  { name: 'REGISTRATION_PWD_MATCHING', matches: password.trim() !== '' && password === repeated },
];
