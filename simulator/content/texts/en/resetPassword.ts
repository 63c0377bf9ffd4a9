/*
 * English wording for requesting a password reset link and for the notice that follows.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * PWD_RST_CONTENT starts with "If", so it fits whether or not the address has an account.
 */
export const resetPassword: PageTexts = {
  LOGIN_HEADER: 'Reset your password',
  LOGIN_RESET_CONTENT:
    'Enter your e-mail address. We’ll send you a link with which you can choose a new password.',
  LOGIN_EMAIL_LABEL: 'E-mail address',
  LOGIN_EMAIL_PLACEHOLDER: 'name@example.com',
  LOGIN_BTN_RESEND_LINK: 'Send link',
  PWD_RST_HEADER: 'Check your inbox',
  PWD_RST_CONTENT: 'If there is an account with this address, the link is on its way to you.',
  PWD_RST_EMAIL: 'E-mail address',
  PWD_RST_BTN_RESEND: 'Send it again',
  PWD_RST_BTN_DISMISS: 'Got it',
};
