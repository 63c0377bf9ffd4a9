/*
 * German wording for reading and accepting the terms.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * TAC_ACCEPT_INFO quotes the button label, so „Zustimmen“ has to match TAC_BTN_ACCEPT.
 */
export const termsAndConditions: PageTexts = {
  TAC_HEADER: 'Nutzungsbedingungen',
  TAC_TITLE: 'Nutzungsbedingungen',
  TAC_CONTENT: 'Bitte lies die Bedingungen für die Nutzung von DOZIZU.',
  TAC_ACCEPT_INFO: 'Mit „Zustimmen“ nimmst du diese Bedingungen an.',
  TAC_BTN_ACCEPT: 'Zustimmen',
  TAC_CAROUSEL: 'Nutzungsbedingungen',
};
