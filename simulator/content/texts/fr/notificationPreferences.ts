/*
 * French texts for the page that asks whether people want news on their phone, with its answers,
 * its links to the privacy policy and the ways to get help. The table is flat, and each key
 * carries a complete string of its own.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * Several texts occur under more than one key and have to be kept in step by hand.
 * NOTIF_PREF_PP_LINK and NOTIF_PREF_PRIVACY_LINK are the same label, as are the title and the
 * header for "Nouvelles et offres". The sentence about the privacy policy is both the whole of
 * NOTIF_HOW_USE_DATA_PRIVACY and the end of NOTIF_PREF_CONTENT_TWO.
 */
export const notificationPreferences: PageTexts = {
  NOTIF_PREF_HEADER: 'Restez au courant',
  NOTIF_PREF_ICON: 'Notifications',
  NOTIF_PREF_CONTENT: 'Voulez-vous être informé en premier des nouvelles saveurs, offres et fonctions ?',
  NOTIF_PREF_CONTENT_TWO:
    'Nous enverrons nos nouvelles sur votre téléphone. Vous pouvez changer d’avis à tout moment dans vos préférences. Notre <b>politique de confidentialité</b> explique comment nous traitons vos données.',
  NOTIF_PREF_BTN_ENABLE: 'Oui, avec plaisir',
  NOTIF_PREF_BTN_NO_THANKS: 'Non merci',
  NOTIF_PREF_BTN_EN_ALL: 'Tout activer',
  NOTIF_PREF_BTN_CHOOSE: 'Choisir moi-même',
  NOTIF_PREF_SKIP_LINK: 'Passer',
  NOTIF_PREF_PP_LINK: 'Politique de confidentialité',
  NOTIF_PREF_PRIVACY_LINK: 'Politique de confidentialité',
  NOTIF_HOW_USE_DATA_PRIVACY:
    'Notre <b>politique de confidentialité</b> explique comment nous traitons vos données.',
  NOTIF_PREF_MKT_NOTIFICATIONS_TITLE: 'Nouvelles et offres',
  NOTIF_PREF_MKT_INFO_HEADER: 'Nouvelles et offres',
  NOTIF_PREF_MKT_INFO_CONTENT: 'Nouvelles saveurs, offres et fonctions, directement sur votre téléphone.',
  NOTIF_PREF_MKT_INFO_CHECKBOX: 'Oui, envoyez-moi les nouvelles et les offres',
  NOTIF_PREF_MKT_INFO_BTN_CHOOSE: 'Choisir',
  NOTIF_PREF_CUS_HEADER: 'Nous sommes là pour vous aider',
  NOTIF_PREF_CUS_BODY: 'Une question sur vos notifications ? Appelez-nous ou écrivez-nous.',
  NOTIF_PREF_CUS_PHONE: '+00 000 0000',
  NOTIF_PREF_CUS_EMAIL: 'care@dozizu.example',
};
