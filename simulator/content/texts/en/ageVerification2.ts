/*
 * English wording for people below the age limit, with $1 marking the age in both disclaimers.
 */
import type { PageTexts } from '../../build/textTables';

export const ageVerification2: PageTexts = {
  AVKO_DISCLAIMER: 'Sorry, you have to be $1 or older to use DOZIZU.',
  AVKO_DISCLAIMER_DETAIL: 'Our products contain nicotine and are not for anyone under $1.',
  AVKO_BTN_BACK: 'Back',
};
