/*
 * English wording for confirming a new account by e-mail, including the help for people whose
 * message has not arrived.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * Both header keys carry the same words, so change them together. The content asks people to
 * activate first, then log in.
 */
export const verifyAccount: PageTexts = {
  REGISTRATION_VERIFY_ACCOUNT_HEADER: 'Check your inbox',
  REGISTRATION_EMAIL_CONFIRMATION_HEADER: 'Check your inbox',
  REGISTRATION_EMAIL_CONFIRMATION_CONTENT:
    'We’ve sent you an e-mail. Open the link in it to activate your account, then log in.',
  REGISTRATION_BTN_CONTINUE_LOGIN: 'Continue to login',
  REGISTRATION_BTN_EMAIL_NOT_RECEIVED: 'I haven’t received an e-mail',
  REGISTRATION_VERIFY_ACCOUNT_CONTENT:
    'Have a look in your spam folder first. Nothing there? We’ll gladly send the e-mail again.',
  REGISTRATION_BTN_RESEND_EMAIL: 'Send it again',
  REGISTRATION_IMG_CONFIRMATION: 'An e-mail is on its way to you',
};
