/*
 * English wording for the age question and for the demonstration notice.
 */
import type { PageTexts } from '../../build/textTables';

export const ageVerification: PageTexts = {
  AV_HEADER_TITLE: 'How old are you?',
  AV_DISCLAIMER: 'DOZIZU is for adults only. Please confirm that you are <b>$1 or older</b>.',
  AV_BTN_AGE_OK: 'I’m $1 or older',
  AV_BTN_AGE_KO: 'I’m under $1',
  AV_BTN_HELP: 'Need help?',
  AV_DEMO_HEADER: 'Demonstration',
  AV_DEMO_CONTENT: 'This version shows what DOZIZU can do. Its devices and figures are made up.',
  AV_DEMO_CONFIDENTIAL_NOTICE: 'Please keep what you see here to yourself.',
  AV_DEMO_BTN_CONTINUE: 'Continue',
};
