/*
 * Supplies the French texts for finding a lost device, split into two pages: one that shows the
 * last known place and one that asks people to turn the function on. Each page has its own inner
 * table, so the title "Trouver mon appareil" is stored once per page and has to be changed in
 * both. Besides labels, the tables hold short instructions made of several strings that make sense
 * only when read in sequence.
 */
import type { PagesTexts } from '../../build/textTables';

/**
 * Two sets of instructions share their start and end. Both begin with FMV_LOCATION_LIST_FIRST and
 * SECOND and finish with FOURTH; between them come "Position" and "Utiliser la position exacte"
 * for the exact position, or "Appareils à proximité" and "Autoriser" for nearby devices. Read that
 * way FOURTH is the fifth step, so take the order from the sentences, not from the key. Words in «
 * » name something to touch on the screen and have to match its label: « Plus » in
 * FMV_OPTIN_MD_STEP1 is the text of HOME_MENU_MORE in homepage.ts.
 */
export const findMyDevice: PagesTexts = {
  roza_de_vaza: {
    FMV_HEADER: 'Trouver mon appareil',
    FMW_TUTORIAL: 'Tutoriel',
    FMV_LABEL_LAST_SYNC: 'Vu pour la dernière fois',
    FMV_TODAY_AT: 'Aujourd’hui à',
    FMV_UNAVAILABLE: 'Pas encore connu',
    FMV_CONNECT_BLE: 'Connectez votre appareil pour que l’application retienne l’endroit.',
    FMV_DISCLAIMER:
      'La carte montre où votre téléphone était connecté à votre appareil pour la dernière fois.',
    FMV_BTN_PING: 'Le faire sonner',
    FMV_BTN_FOUND: 'Trouvé',
    FMV_PING_NOT_AVAILABLE: 'Il ne peut pas sonner',
    FMV_DUE_LOW_BATTERY_LEVEL:
      'La batterie est trop faible. Votre appareil doit pourtant être tout près : regardez autour de vous.',
    FMV_ACTION_REQUIRED_HEADER: 'Encore une chose',
    FMV_USE_FEATURE_CONNECT_INTERNET: 'La carte a besoin d’Internet.',
    FMV_BTN_INTERNET_CONNECTION: 'Réglages du réseau',
    FMV_USE_FEATURE_TURN_LOCATION_SMARTPHONE:
      'Activez la position sur votre téléphone pour trouver votre appareil.',
    FMV_BTN_TURN_LOCATION: 'Activer la position',
    FMV_USE_FEATURE_PRECISE_LOCATION:
      'L’application a besoin de votre position exacte pour retenir le bon endroit.',
    FMV_USE_FEATURE_GIVE_APP_BLUETOOTH:
      'L’application n’a pas encore le droit de chercher les appareils à proximité.',
    FMV_MAP_OFFLINE_LEARN_HOW: 'Voir comment',
    FMV_BTN_OPEN_SETTINGS: 'Ouvrir les réglages',
    FMV_USE_FEATURE_TURN_BLUETOOTH: 'Activez le Bluetooth pour que votre téléphone joigne votre appareil.',
    FMV_BTN_TURN_BLUETOOTH: 'Activer le Bluetooth',
    FMV_DEVICE_DISCONNECTED_HEADER: 'Aucun endroit connu',
    FMV_DEVICE_NOT_SYNCED_BLUETOOTH:
      'Dès que votre appareil aura été connecté à votre téléphone, vous verrez ici où c’était.',
    FMV_PRECISE_LOCATION_HEADER: 'Position exacte',
    FMV_ENABLE_DISABLE_PRECISE_LOCATION:
      'Vous pouvez activer ou désactiver la <b>position exacte</b> à tout moment :',
    FMV_NEARBY_DEVICES_HEADER: 'Appareils à proximité',
    FMV_ENABLE_DISABLE_NEARBY_SETTINGS:
      'Vous pouvez autoriser ou refuser les <b>appareils à proximité</b> à tout moment :',
    FMV_LOCATION_LIST_FIRST: 'Ouvrez les réglages de votre téléphone.',
    FMV_LOCATION_LIST_SECOND: 'Allez à « Applis », « DOZIZU », « Autorisations ».',
    FMV_TAP_LOCATION: 'Touchez « Position ».',
    FMV_TOGGLE_PRECISE_LOCATION: 'Activez « Utiliser la position exacte ».',
    FMV_NEARBY_DEVICES: 'Touchez « Appareils à proximité ».',
    FMV_SELECT_ALLOW: 'Choisissez « Autoriser ».',
    FMV_LOCATION_LIST_FOURTH: 'Revenez à DOZIZU.',
  },
  roza_de_vaza_optin: {
    FMV_OPTIN_HEADER: 'Trouver mon appareil',
    FMV_OPTIN_TUTORIAL: 'Tutoriel',
    FMV_OPTIN_CONTENT:
      'Oublié quelque part? Votre téléphone retient où il était connecté à votre appareil pour la dernière fois et vous montre l’endroit sur une carte. Si l’appareil est tout près, vous pouvez le faire sonner.',
    FMV_OPTIN_LINK_PREFERENCES: 'Vous pouvez désactiver cette fonction à tout moment. <b>Voir comment</b>',
    FMV_OPTIN_BTN_ENABLE: 'Activer',
    FMV_OPTIN_TUT_HEADER: 'Comment désactiver',
    FMV_OPTIN_MD_CONTENT: '<b>Trouver mon appareil</b> se trouve dans vos préférences :',
    FMV_OPTIN_MD_STEP1: 'Ouvrez « Plus ».',
    FMV_OPTIN_MD_STEP2: 'Choisissez « Préférences ».',
    FMV_OPTIN_MD_STEP3: 'Désactivez « Trouver mon appareil ».',
  },
};
