/*
 * French texts for the page where people pick which notifications they get and how. One part deals
 * with consent to marketing, by email or text message, and the other names the kinds of
 * notification, sorted under group headings. Consent, withdrawal and contact are worded
 * separately, so a page can combine them as it needs.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * Keys ending in _NOTIFICATION are group headings, and the _TITLE and _BODY pairs after each
 * belong to it: three for the device, two for discovering, three for the shop and one for the
 * DOZIZU world. Many bodies start with "Quand" and are no full sentences; they complete the title,
 * as in "Vos commandes" followed by "Quand votre colis est en route." NOTIF_MARKETING_DISCLAIMER_2
 * repeats the second sentence of NOTIF_MARKETING_DISCLAIMER, so reword both together. The same
 * keys occur in notifications.ts with their own strings, and editing one table leaves the other as
 * it was.
 */
export const notificationPreferences2: PageTexts = {
  NOTIF_MARKETING_LABEL: 'Nouvelles et offres',
  NOTIF_INFORMATION_PRODUCTS_BRANDS:
    'Nous aimerions vous parler de nos produits et de nos marques : nouvelles saveurs, offres et fonctions.',
  NOTIF_TAP_CONTACT_US: 'Des questions ? Écrivez à <b>care@dozizu.example</b>.',
  NOTIF_CLICK_CHECKBOX_CONSENT:
    'Activez cette option si vous acceptez de recevoir nos nouvelles sur ce téléphone.',
  NOTIF_CHANGE_OPTIONS: 'Vous pouvez modifier ce choix à tout moment dans vos préférences.',
  NOTIF_BTN_NEXT: 'Suivant',
  NOTIF_SAVE_BTN_CHOOSE: 'Enregistrer mes choix',
  NOTIF_CUSTOMER_NOTE: 'Vous pouvez modifier votre choix à tout moment.',
  NOTIF_CHECK_INFO: 'Nouvelles et offres',
  NOTIF_CHECK_EMAIL: 'Courriel',
  NOTIF_CHECK_SMS: 'Texto',
  NOTIF_MARKETING_DISCLAIMER:
    'Vous ne recevez que les nouvelles que vous avez demandées. Vous pouvez vous désabonner à tout moment.',
  NOTIF_MARKETING_DISCLAIMER_2: 'Vous pouvez vous désabonner à tout moment.',
  NOTIF_MARKETING_PERSONAL_INFORMATION:
    'Nous utilisons vos coordonnées uniquement pour les nouvelles que vous avez choisies.',
  NOTIF_MARKETING_FIND_PRIVACY_NOTICE:
    'Pour en savoir plus, lisez notre <b>politique de confidentialité</b>.',
  NOTIF_QELO_ORBEL_CLUB: 'Nouvelles du Club DOZIZU',
  DEVICE_NOTIFICATION: 'Votre appareil',
  NOTIF_DEVICE_CONNECTION_TITLE: 'Connexion',
  NOTIF_DEVICE_CONNECTION_BODY: 'Quand votre appareil se connecte ou perd sa connexion.',
  NOTIF_DEVICE_ERROR_TITLE: 'Problèmes',
  NOTIF_DEVICE_ERROR_BODY: 'Quand quelque chose ne va pas avec votre appareil, et ce que vous pouvez faire.',
  NOTIF_FW_UPDATE_TITLE: 'Mises à jour',
  NOTIF_FW_UPDATE_BODY: 'Quand un nouveau logiciel est prêt pour votre appareil.',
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
};
