import type { PagesTexts } from '../../build/textTables';

export const findMyDevice: PagesTexts = {
  roza_de_vaza: {
    FMV_HEADER: 'Gerät finden',
    FMW_TUTORIAL: 'Anleitung',
    FMV_LABEL_LAST_SYNC: 'Zuletzt gesehen',
    FMV_TODAY_AT: 'Heute um',
    FMV_UNAVAILABLE: 'Noch unbekannt',
    FMV_CONNECT_BLE: 'Verbinde dein Gerät, dann merkt sich die App den Ort.',
    FMV_DISCLAIMER: 'Die Karte zeigt, wo dein Telefon zuletzt mit deinem Gerät verbunden war.',
    FMV_BTN_PING: 'Klingeln lassen',
    FMV_BTN_FOUND: 'Gefunden',
    FMV_PING_NOT_AVAILABLE: 'Klingeln geht gerade nicht',
    FMV_DUE_LOW_BATTERY_LEVEL: 'Der Akku ist zu leer. Dein Gerät muss aber in der Nähe sein: Sieh dich um.',
    FMV_ACTION_REQUIRED_HEADER: 'Eins noch',
    FMV_USE_FEATURE_CONNECT_INTERNET: 'Die Karte braucht das Internet.',
    FMV_BTN_INTERNET_CONNECTION: 'Netzwerkeinstellungen',
    FMV_USE_FEATURE_TURN_LOCATION_SMARTPHONE:
      'Schalte auf deinem Telefon den Standort ein, um dein Gerät zu finden.',
    FMV_BTN_TURN_LOCATION: 'Standort einschalten',
    FMV_USE_FEATURE_PRECISE_LOCATION:
      'Die App braucht deinen genauen Standort, um sich den richtigen Ort zu merken.',
    FMV_USE_FEATURE_GIVE_APP_BLUETOOTH: 'Die App darf noch nicht nach Geräten in der Nähe suchen.',
    FMV_MAP_OFFLINE_LEARN_HOW: 'So geht’s',
    FMV_BTN_OPEN_SETTINGS: 'Einstellungen öffnen',
    FMV_USE_FEATURE_TURN_BLUETOOTH: 'Schalte Bluetooth ein, damit dein Telefon dein Gerät erreicht.',
    FMV_BTN_TURN_BLUETOOTH: 'Bluetooth einschalten',
    FMV_DEVICE_DISCONNECTED_HEADER: 'Noch kein Ort',
    FMV_DEVICE_NOT_SYNCED_BLUETOOTH:
      'Sobald dein Gerät einmal mit deinem Telefon verbunden war, siehst du hier, wo das war.',
    FMV_PRECISE_LOCATION_HEADER: 'Genauer Standort',
    FMV_ENABLE_DISABLE_PRECISE_LOCATION:
      'Den <b>genauen Standort</b> kannst du jederzeit ein- und ausschalten:',
    FMV_NEARBY_DEVICES_HEADER: 'Geräte in der Nähe',
    FMV_ENABLE_DISABLE_NEARBY_SETTINGS:
      'Den Zugriff auf <b>Geräte in der Nähe</b> kannst du jederzeit erlauben oder zurücknehmen:',
    FMV_LOCATION_LIST_FIRST: 'Öffne die Einstellungen deines Telefons.',
    FMV_LOCATION_LIST_SECOND: 'Gehe zu „Apps“, „DOZIZU“, „Berechtigungen“.',
    FMV_TAP_LOCATION: 'Tippe auf „Standort“.',
    FMV_TOGGLE_PRECISE_LOCATION: 'Schalte „Genauen Standort verwenden“ ein.',
    FMV_NEARBY_DEVICES: 'Tippe auf „Geräte in der Nähe“.',
    FMV_SELECT_ALLOW: 'Wähle „Zulassen“.',
    FMV_LOCATION_LIST_FOURTH: 'Komm zurück zu DOZIZU.',
  },
  roza_de_vaza_optin: {
    FMV_OPTIN_HEADER: 'Gerät finden',
    FMV_OPTIN_TUTORIAL: 'Anleitung',
    FMV_OPTIN_CONTENT:
      'Irgendwo liegen gelassen? Dein Telefon merkt sich, wo es zuletzt mit deinem Gerät verbunden war, und zeigt dir den Ort auf einer Karte. Ist das Gerät in der Nähe, kannst du es klingeln lassen.',
    FMV_OPTIN_LINK_PREFERENCES: 'Du kannst das jederzeit ausschalten. <b>So geht’s</b>',
    FMV_OPTIN_BTN_ENABLE: 'Einschalten',
    FMV_OPTIN_TUT_HEADER: 'So schaltest du es aus',
    FMV_OPTIN_MD_CONTENT: '<b>Gerät finden</b> steht in deinen Einstellungen:',
    FMV_OPTIN_MD_STEP1: 'Öffne „Mehr“.',
    FMV_OPTIN_MD_STEP2: 'Wähle „Einstellungen“.',
    FMV_OPTIN_MD_STEP3: 'Schalte „Gerät finden“ aus.',
  },
};
