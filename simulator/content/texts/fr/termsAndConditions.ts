/*
 * French wording for the terms of use; the notice quotes the accept button's label, so the two
 * must change together.
 */
import type { PageTexts } from '../../build/textTables';

export const termsAndConditions: PageTexts = {
  TAC_HEADER: 'Conditions d’utilisation',
  TAC_TITLE: 'Conditions d’utilisation',
  TAC_CONTENT: 'Veuillez lire les conditions d’utilisation de DOZIZU.',
  TAC_ACCEPT_INFO: 'En touchant « Accepter », vous acceptez ces conditions.',
  TAC_BTN_ACCEPT: 'Accepter',
  TAC_CAROUSEL: 'Conditions d’utilisation',
};
