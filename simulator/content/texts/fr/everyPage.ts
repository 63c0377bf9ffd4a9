/*
 * French wording for texts kept apart from the page tables: french.ts places this table beside its
 * pages entry, not inside it.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * REGISTRATION_PRIVACY_POLICY and SIGNUP_PRIVACY_POLICY_CONTENT hold the same sentence as two
 * separate strings, so a change of wording has to be made in both. The <b> tags mark the policy's
 * name inside the sentence and belong to the text.
 */
export const everyPage: PageTexts = {
  HEALTH_WARNING:
    'Ce produit contient de la nicotine, une substance qui crée une forte dépendance. Réservé aux adultes qui fument ou vapotent déjà.',
  REGISTRATION_BTN_NEXT: 'Suivant',
  REGISTRATION_FIELD_REQUIRED: '*',
  REGISTRATION_PRIVACY_POLICY:
    'Notre <b>politique de confidentialité</b> explique comment nous traitons vos données.',
  SIGNUP_PRIVACY_POLICY_CONTENT:
    'Notre <b>politique de confidentialité</b> explique comment nous traitons vos données.',
  FW_UPDATE_CONTENT: 'Une nouvelle version est prête pour votre appareil.',
  MENU_MANAGE_DEVICES_LABEL: 'Gérer les appareils',
  POD_TRACKER_TUTORIAL: 'Tutoriel',
};
