import type { PageTexts } from '../../build/textTables';

export const notificationPreferences: PageTexts = {
  NOTIF_PREF_HEADER: 'Bleib auf dem Laufenden',
  NOTIF_PREF_ICON: 'Mitteilungen',
  NOTIF_PREF_CONTENT: 'Möchtest du neue Sorten, Angebote und Funktionen als Erstes kennenlernen?',
  NOTIF_PREF_CONTENT_TWO:
    'Wir schicken dir Neuigkeiten aufs Handy. In deinen Einstellungen kannst du das jederzeit ändern. Wie wir mit deinen Daten umgehen, steht in unserer <b>Datenschutzerklärung</b>.',
  NOTIF_PREF_BTN_ENABLE: 'Ja, gerne',
  NOTIF_PREF_BTN_NO_THANKS: 'Nein, danke',
  NOTIF_PREF_BTN_EN_ALL: 'Alle einschalten',
  NOTIF_PREF_BTN_CHOOSE: 'Selbst auswählen',
  NOTIF_PREF_SKIP_LINK: 'Überspringen',
  NOTIF_PREF_PP_LINK: 'Datenschutzerklärung',
  NOTIF_PREF_PRIVACY_LINK: 'Datenschutzerklärung',
  NOTIF_HOW_USE_DATA_PRIVACY:
    'Wie wir mit deinen Daten umgehen, steht in unserer <b>Datenschutzerklärung</b>.',
  NOTIF_PREF_MKT_NOTIFICATIONS_TITLE: 'Neuigkeiten und Angebote',
  NOTIF_PREF_MKT_INFO_HEADER: 'Neuigkeiten und Angebote',
  NOTIF_PREF_MKT_INFO_CONTENT: 'Neue Sorten, Angebote und Funktionen direkt auf dein Handy.',
  NOTIF_PREF_MKT_INFO_CHECKBOX: 'Ja, schickt mir Neuigkeiten und Angebote',
  NOTIF_PREF_MKT_INFO_BTN_CHOOSE: 'Auswählen',
  NOTIF_PREF_CUS_HEADER: 'Wir helfen dir gern',
  NOTIF_PREF_CUS_BODY: 'Hast du eine Frage zu deinen Mitteilungen? Ruf uns an oder schreib uns.',
  NOTIF_PREF_CUS_PHONE: '+00 000 0000',
  NOTIF_PREF_CUS_EMAIL: 'care@dozizu.example',
};
