/*
 * Builds the French texts for three notification pages: the first question, the detailed choice
 * and the settings reached from the menu. The last two offer the same list of choices, so that
 * list is written once in choices and spread into both, while the first page has only its own
 * texts. The spread runs when the module loads and gives each page its own object with the shared
 * strings in it. A new wording in choices therefore reaches both pages, and a text meant for one
 * page belongs in that page's entry.
 */
import type { PagesTexts, PageTexts } from '../../build/textTables';

/** What a market may notify people about, and the ways to reach them. */
const choices: PageTexts = {
  DEVICE_NOTIFICATION: 'Votre appareil',
  NOTIF_DEVICE_CONNECTION_TITLE: 'Connexion',
  NOTIF_DEVICE_CONNECTION_BODY: 'Quand votre appareil se connecte ou perd sa connexion.',
  NOTIF_DEVICE_ERROR_TITLE: 'Problèmes',
  NOTIF_DEVICE_ERROR_BODY: 'Quand quelque chose ne va pas avec votre appareil, et ce que vous pouvez faire.',
  NOTIF_FW_UPDATE_TITLE: 'Mises à jour',
  NOTIF_FW_UPDATE_BODY: 'Quand une mise à jour est prête pour votre appareil.',
  DISCOVER_NOTIFICATION: 'Découvrir',
  NOTIF_SUGGESTIONS_TITLE: 'Conseils',
  NOTIF_SUGGESTIONS_BODY: 'Des idées pour mieux profiter de votre appareil.',
  NOTIF_FLAVOUR_FOR_YOU_TITLE: 'Des saveurs pour vous',
  NOTIF_FLAVOUR_FOR_YOU_BODY: 'Des saveurs qui pourraient vous plaire.',
  SHOP_NOTIFICATION: 'Boutique',
  NOTIF_ORDER_TRACKING_TITLE: 'Vos commandes',
  NOTIF_ORDER_TRACKING_BODY: 'Quand votre colis est en route.',
  NOTIF_SUBSCR_ALERT_TITLE: 'Abonnement',
  NOTIF_SUBSCR_ALERT_BODY: 'Quand votre prochaine livraison approche.',
  NOTIF_BACK_STOCK_TITLE: 'De retour',
  NOTIF_BACK_STOCK_BODY: 'Quand un produit que vous attendiez est de nouveau offert.',
  DOZIZU_WORLD_NOTIFICATION: 'Univers DOZIZU',
  NOTIF_DOZIZU_WORLD_TITLE: 'Histoires',
  NOTIF_DOZIZU_WORLD_BODY: 'Quand il y a du nouveau à lire ou à regarder.',
  NOTIF_SAVE_BTN_CHOOSE: 'Enregistrer mes choix',
  NOTIF_MARKETING_LABEL: 'Nouvelles et offres',
  NOTIF_CHECK_EMAIL: 'Courriel',
  NOTIF_CHECK_SMS: 'Texto',
  NOTIF_MARKETING_DISCLAIMER:
    'Vous ne recevez que les nouvelles que vous avez demandées. Vous pouvez vous désabonner à tout moment.',
  NOTIF_MARKETING_DISCLAIMER_2: 'Vous pouvez vous désabonner à tout moment.',
};

/**
 * In the two pages that use it, ...choices comes first, so a key written below it replaces the
 * shared text for that page alone; put last, the shared text would win. At present no key
 * overlaps, and the order matters once one does. NOTIF_PREF_HEADER shows why texts are kept per
 * page: it is "Restez au courant" on the first page and "Notifications" in the menu. Question
 * marks follow the word directly here; forFrance puts a no-break space between them, as in "Une
 * question?", but leaves a mark that already has a space before it alone.
 */
export const notifications: PagesTexts = {
  'notification-preferences': {
    NOTIF_PREF_HEADER: 'Restez au courant',
    NOTIF_PREF_CONTENT: 'Voulez-vous être informé en premier des nouvelles saveurs, offres et fonctions?',
    NOTIF_PREF_CONTENT_TWO:
      'Nous enverrons nos nouvelles sur votre téléphone. Vous pouvez changer d’avis à tout moment dans vos préférences. Notre <b>politique de confidentialité</b> explique comment nous traitons vos données.',
    NOTIF_PREF_BTN_ENABLE: 'Oui, avec plaisir',
    NOTIF_PREF_BTN_NO_THANKS: 'Non merci',
    NOTIF_PREF_PP_LINK: 'Politique de confidentialité',
    NOTIF_HOW_USE_DATA_PRIVACY:
      'Notre <b>politique de confidentialité</b> explique comment nous traitons vos données.',
    NOTIF_PREF_MKT_INFO_HEADER: 'Nouvelles et offres',
    NOTIF_PREF_MKT_INFO_CONTENT: 'Nouvelles saveurs, offres et fonctions, directement sur votre téléphone.',
    NOTIF_PREF_MKT_INFO_CHECKBOX: 'Oui, envoyez-moi les nouvelles et les offres',
    NOTIF_PREF_MKT_INFO_BTN_CHOOSE: 'Choisir',
    NOTIF_PREF_CUS_HEADER: 'Nous sommes là pour vous aider',
    NOTIF_PREF_CUS_BODY: 'Une question? Appelez-nous ou écrivez-nous.',
    NOTIF_PREF_CUS_PHONE: '+00 000 0000',
    NOTIF_PREF_CUS_EMAIL: 'care@dozizu.example',
  },
  'notification-preferences-2': {
    ...choices,
    NOTIF_INFORMATION_PRODUCTS_BRANDS:
      'Nous aimerions vous parler de nos produits et de nos marques : nouvelles saveurs, offres et fonctions.',
    NOTIF_TAP_CONTACT_US: 'Des questions? Écrivez à <b>care@dozizu.example</b>.',
    NOTIF_CLICK_CHECKBOX_CONSENT:
      'Activez cette option si vous acceptez de recevoir nos nouvelles sur ce téléphone.',
    NOTIF_CHANGE_OPTIONS: 'Vous pouvez modifier ce choix à tout moment dans vos préférences.',
    NOTIF_BTN_NEXT: 'Suivant',
    NOTIF_MARKETING_PERSONAL_INFORMATION:
      'Nous utilisons vos coordonnées uniquement pour les nouvelles que vous avez choisies.',
    NOTIF_MARKETING_FIND_PRIVACY_NOTICE:
      'Pour en savoir plus, lisez notre <b>politique de confidentialité</b>.',
  },
  'notification-preferences-menu': {
    ...choices,
    NOTIF_PREF_HEADER: 'Notifications',
    NOTIF_UPDATE_SETTINGS_TITLE: 'Notifications désactivées',
    NOTIF_DISABLED_ANDROID:
      'Votre téléphone bloque les notifications de DOZIZU. Autorisez-les d’abord, puis choisissez ici ce qui vous intéresse.',
    NOTIF_BTN_ANDROID_SETTINGS: 'Ouvrir les réglages',
    NOTIF_MKT_DISCLAIMER_OLD:
      'Vous recevez déjà des courriels sur nos autres marques. Vous pouvez vous désabonner à tout moment. Des questions? <b>Écrivez-nous</b>',
  },
};
