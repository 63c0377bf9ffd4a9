/*
 * English wording for reading and accepting the terms.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * TAC_ACCEPT_INFO quotes “Accept”, the label of TAC_BTN_ACCEPT.
 */
export const termsAndConditions: PageTexts = {
  TAC_HEADER: 'Terms and conditions',
  TAC_TITLE: 'Terms and conditions',
  TAC_CONTENT: 'Please read the terms for using DOZIZU.',
  TAC_ACCEPT_INFO: 'By tapping “Accept” you agree to these terms.',
  TAC_BTN_ACCEPT: 'Accept',
  TAC_CAROUSEL: 'Terms and conditions',
};
