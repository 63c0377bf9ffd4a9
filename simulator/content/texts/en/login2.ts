/*
 * English wording for logging in with an e-mail address and password, including the failure
 * message and age notice.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * The failure message doesn't say whether the address or the password was wrong. {age} marks the
 * age limit: with 18, the detail reads "Not for sale to anyone under 18."
 */
export const login2: PageTexts = {
  LOGIN_HEADER: 'Welcome back',
  LOGIN_EMAIL_LABEL: 'E-mail address',
  LOGIN_EMAIL_PLACEHOLDER: 'name@example.com',
  LOGIN_PASSWORD_LABEL: 'Password',
  LOGIN_PASSWORD_PLACEHOLDER: 'Your password',
  LOGIN_FORGOT_PWD: 'Forgot your password?',
  LOGIN_FAILURE_MESSAGE:
    'We couldn’t log you in. Please check your e-mail address and password and try again.',
  LOGIN_BTN_LOGIN: 'Log in',
  LOGIN_BTN_NEED_HELP: 'Need help?',
  LOGIN_PRIVACY_POLICY: 'How we handle your data is explained in our <b>Privacy Notice</b>.',
  LOGIN_AGE_DISCLAIMER_TITLE: 'Adults only',
  LOGIN_AGE_DISCLAIMER_CONTENT: 'You have to be {age} or older to use DOZIZU.',
  LOGIN_AVKO_DISCLAIMER_DETAIL_AGE: '{age}+',
  LOGIN_AVKO_DISCLAIMER_DETAIL: 'Not for sale to anyone under {age}.',
};
