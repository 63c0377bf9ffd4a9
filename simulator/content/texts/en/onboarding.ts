/*
 * Holds the English texts for the way into the app, grouped by page: the age question and its
 * refusal, the choice between creating an account and logging in, the login, the password reset,
 * the terms and the Privacy Notice. Grouping by page lets one key mean different things.
 * LOGIN_HEADER is "Welcome back" on login-2 and "Reset your password" on reset-password, so a flat
 * table would lose one of them.
 */
import type { PagesTexts } from '../../build/textTables';

export const onboarding: PagesTexts = {
  'age-verification': {
    AV_HEADER_TITLE: 'How old are you?',
    AV_DISCLAIMER: 'DOZIZU is for adults only. Please confirm that you are <b>$1 or older</b>.',
    AV_BTN_AGE_OK: 'I’m $1 or older',
    AV_BTN_AGE_KO: 'I’m under $1',
    AV_DEMO_HEADER: 'Demonstration',
    AV_DEMO_CONTENT: 'This version shows what DOZIZU can do. Its devices and figures are made up.',
    AV_DEMO_CONFIDENTIAL_NOTICE: 'Please keep what you see here to yourself.',
    AV_DEMO_BTN_CONTINUE: 'Continue',
  },
  'age-verification-2': {
    AVKO_DISCLAIMER: 'Sorry, you have to be $1 or older to use DOZIZU.',
    AVKO_DISCLAIMER_DETAIL: 'Our products contain nicotine and are not for anyone under $1.',
    AVKO_BTN_BACK: 'Back',
  },
  registration: {
    USER_CHOICE_HEADING: 'Welcome to DOZIZU',
    USER_CHOICE_DARK_HEADING: 'Welcome to DOZIZU',
    USER_CHOICE_HEADING_DETAIL: 'Everything your Qelo device can do, in one place.',
    USER_CHOICE_ALREADY_EXISTS: 'Have an account on our website?<br>Log in here with the same details.',
    USER_CHOICE_BTN_CREATE: 'Create an account',
    USER_CHOICE_BTN_LOGIN: 'Log in',
    USER_CHOICE_BTN_NEED_HELP: 'Privacy Notice',
  },
  'login-2': {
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
  },
  'reset-password': {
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
  },
  'terms-and-conditions': {
    TAC_HEADER: 'Terms and conditions',
    TAC_ACCEPT_INFO: 'By tapping “Accept” you agree to these terms.',
    TAC_BTN_ACCEPT: 'Accept',
  },
  'privacy-policy': {
    PRIVACY_POLICY_HEADER_TITLE: 'Privacy Notice',
    PRIVACY_POLICY_UPDATED_POPUP_HEADER: 'We’ve updated our Privacy Notice',
    PRIVACY_POLICY_UPDATED_POPUP_CONTENT:
      'It now says more clearly which data your devices send and what we use it for. You can read it at any time under <b>More</b>.',
    PRIVACY_POLICY_UPDATED_BTN_POPUP: 'Got it',
  },
};
