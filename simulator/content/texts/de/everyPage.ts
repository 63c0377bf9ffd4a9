import type { PageTexts } from '../../build/textTables';

export const everyPage: PageTexts = {
  HEALTH_WARNING:
    'Dieses Produkt enthält Nikotin: einen Stoff, der sehr stark abhängig macht. Nur für Erwachsene, die bereits rauchen oder dampfen.',
  REGISTRATION_BTN_NEXT: 'Weiter',
  REGISTRATION_FIELD_REQUIRED: '*',
  REGISTRATION_PRIVACY_POLICY:
    'Wie wir mit deinen Daten umgehen, steht in unserer <b>Datenschutzerklärung</b>.',
  SIGNUP_PRIVACY_POLICY_CONTENT:
    'Wie wir mit deinen Daten umgehen, steht in unserer <b>Datenschutzerklärung</b>.',
  FW_UPDATE_CONTENT: 'Für dein Gerät gibt es eine neue Version.',
  MENU_MANAGE_DEVICES_LABEL: 'Geräte verwalten',
  POD_TRACKER_TUTORIAL: 'Anleitung',
};
