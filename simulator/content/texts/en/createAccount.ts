/*
 * English wording for entering an e-mail address to create an account, with its error messages and
 * age notice.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * The age is marked by {age} here, not by $1 as in the age question. With 18, the short form
 * {age}+ reads "18+".
 */
export const createAccount: PageTexts = {
  REGISTRATION_HEADER: 'What’s your e-mail address?',
  REGISTRATION_EMAIL_LABEL: 'E-mail address',
  REGISTRATION_EMAIL_PLACEHOLDER: 'name@example.com',
  REGISTRATION_EMAIL_INFO: 'You’ll use it to log in.',
  REGISTRATION_EMAIL_CONFIRMATION_ALERT: 'We’ll send you an e-mail to confirm this address.',
  REGISTRATION_EMAIL_CHECK_FAILURE: 'There is already an account with this address. Log in instead?',
  REGISTRATION_INVALID_EMAIL: 'Please check the address: something seems to be missing.',
  REGISTRATION_AGE_DISCLAIMER_TITLE: 'Adults only',
  REGISTRATION_AGE_DISCLAIMER_CONTENT: 'You have to be {age} or older to create an account.',
  REGISTRATION_AVKO_DISCLAIMER_DETAIL_AGE: '{age}+',
  REGISTRATION_AVKO_DISCLAIMER_DETAIL: 'Not for sale to anyone under {age}.',
};
