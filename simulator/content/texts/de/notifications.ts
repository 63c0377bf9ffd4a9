import type { PagesTexts, PageTexts } from '../../build/textTables';

/** What a market may notify people about, and the ways to reach them. */
const choices: PageTexts = {
  DEVICE_NOTIFICATION: 'Dein Gerät',
  NOTIF_DEVICE_CONNECTION_TITLE: 'Verbindung',
  NOTIF_DEVICE_CONNECTION_BODY: 'Wenn sich dein Gerät verbindet oder die Verbindung verliert.',
  NOTIF_DEVICE_ERROR_TITLE: 'Störungen',
  NOTIF_DEVICE_ERROR_BODY: 'Wenn mit deinem Gerät etwas nicht stimmt und was du tun kannst.',
  NOTIF_FW_UPDATE_TITLE: 'Updates',
  NOTIF_FW_UPDATE_BODY: 'Wenn es ein Update für dein Gerät gibt.',
  DISCOVER_NOTIFICATION: 'Entdecken',
  NOTIF_SUGGESTIONS_TITLE: 'Tipps',
  NOTIF_SUGGESTIONS_BODY: 'Ideen, wie du mehr aus deinem Gerät machst.',
  NOTIF_FLAVOUR_FOR_YOU_TITLE: 'Sorten für dich',
  NOTIF_FLAVOUR_FOR_YOU_BODY: 'Sorten, die dir schmecken könnten.',
  SHOP_NOTIFICATION: 'Shop',
  NOTIF_ORDER_TRACKING_TITLE: 'Deine Bestellungen',
  NOTIF_ORDER_TRACKING_BODY: 'Wenn dein Paket unterwegs ist.',
  NOTIF_SUBSCR_ALERT_TITLE: 'Abo',
  NOTIF_SUBSCR_ALERT_BODY: 'Wenn deine nächste Lieferung ansteht.',
  NOTIF_BACK_STOCK_TITLE: 'Wieder da',
  NOTIF_BACK_STOCK_BODY: 'Wenn es etwas wieder gibt, auf das du gewartet hast.',
  DOZIZU_WORLD_NOTIFICATION: 'DOZIZU World',
  NOTIF_DOZIZU_WORLD_TITLE: 'Geschichten',
  NOTIF_DOZIZU_WORLD_BODY: 'Wenn es Neues zu lesen oder zu sehen gibt.',
  NOTIF_SAVE_BTN_CHOOSE: 'Auswahl speichern',
  NOTIF_MARKETING_LABEL: 'Neuigkeiten und Angebote',
  NOTIF_CHECK_EMAIL: 'E-Mail',
  NOTIF_CHECK_SMS: 'SMS',
  NOTIF_MARKETING_DISCLAIMER:
    'Du bekommst nur Neuigkeiten, um die du gebeten hast. Abbestellen kannst du sie jederzeit.',
  NOTIF_MARKETING_DISCLAIMER_2: 'Abbestellen kannst du jederzeit.',
};

export const notifications: PagesTexts = {
  'notification-preferences': {
    NOTIF_PREF_HEADER: 'Bleib auf dem Laufenden',
    NOTIF_PREF_CONTENT: 'Möchtest du neue Sorten, Angebote und Funktionen als Erstes kennenlernen?',
    NOTIF_PREF_CONTENT_TWO:
      'Wir schicken dir Neuigkeiten auf dein Telefon. In deinen Einstellungen kannst du das jederzeit ändern. Wie wir mit deinen Daten umgehen, steht in unserer <b>Datenschutzerklärung</b>.',
    NOTIF_PREF_BTN_ENABLE: 'Ja, gerne',
    NOTIF_PREF_BTN_NO_THANKS: 'Nein, danke',
    NOTIF_PREF_PP_LINK: 'Datenschutzerklärung',
    NOTIF_HOW_USE_DATA_PRIVACY:
      'Wie wir mit deinen Daten umgehen, steht in unserer <b>Datenschutzerklärung</b>.',
    NOTIF_PREF_MKT_INFO_HEADER: 'Neuigkeiten und Angebote',
    NOTIF_PREF_MKT_INFO_CONTENT: 'Neue Sorten, Angebote und Funktionen direkt auf dein Telefon.',
    NOTIF_PREF_MKT_INFO_CHECKBOX: 'Ja, schickt mir Neuigkeiten und Angebote',
    NOTIF_PREF_MKT_INFO_BTN_CHOOSE: 'Auswählen',
    NOTIF_PREF_CUS_HEADER: 'Wir helfen dir gern',
    NOTIF_PREF_CUS_BODY: 'Hast du eine Frage? Ruf uns an oder schreib uns.',
    NOTIF_PREF_CUS_PHONE: '+00 000 0000',
    NOTIF_PREF_CUS_EMAIL: 'care@dozizu.example',
  },
  'notification-preferences-2': {
    ...choices,
    NOTIF_INFORMATION_PRODUCTS_BRANDS:
      'Wir möchten dir von unseren Produkten und Marken erzählen: von neuen Sorten, Angeboten und Funktionen.',
    NOTIF_TAP_CONTACT_US: 'Noch Fragen? Schreib an <b>care@dozizu.example</b>.',
    NOTIF_CLICK_CHECKBOX_CONSENT:
      'Schalte dies ein, wenn du unsere Neuigkeiten auf diesem Telefon bekommen möchtest.',
    NOTIF_CHANGE_OPTIONS: 'Du kannst das jederzeit in deinen Einstellungen ändern.',
    NOTIF_BTN_NEXT: 'Weiter',
    NOTIF_MARKETING_PERSONAL_INFORMATION:
      'Wir nutzen deine Kontaktdaten nur für die Neuigkeiten, die du gewählt hast.',
    NOTIF_MARKETING_FIND_PRIVACY_NOTICE: 'Mehr steht in unserer <b>Datenschutzerklärung</b>.',
  },
  'notification-preferences-menu': {
    ...choices,
    NOTIF_PREF_HEADER: 'Mitteilungen',
    NOTIF_UPDATE_SETTINGS_TITLE: 'Mitteilungen sind aus',
    NOTIF_DISABLED_ANDROID:
      'Dein Telefon lässt keine Mitteilungen von DOZIZU zu. Erlaube sie zuerst, dann wählst du hier, worüber du etwas hören möchtest.',
    NOTIF_BTN_ANDROID_SETTINGS: 'Einstellungen öffnen',
    NOTIF_MKT_DISCLAIMER_OLD:
      'Du bekommst schon E-Mails zu unseren anderen Marken. Abbestellen kannst du sie jederzeit. Noch Fragen? <b>Schreib uns</b>',
  },
};
