/*
 * French texts for the privacy policy page and for the message that says the policy has changed.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * <b>Plus</b> tells people where to find the policy and repeats the menu label HOME_MENU_MORE, so
 * rename both together.
 */
export const privacyPolicy: PageTexts = {
  PRIVACY_POLICY_HEADER_TITLE: 'Confidentialité',
  PRIVACY_POLICY_UPDATED_POPUP_HEADER: 'Notre politique de confidentialité a changé',
  PRIVACY_POLICY_UPDATED_POPUP_CONTENT:
    'Elle explique mieux quelles données vos appareils envoient et à quoi elles nous servent. Vous pouvez la lire à tout moment sous <b>Plus</b>.',
  PRIVACY_POLICY_UPDATED_BTN_POPUP: 'Compris',
};
