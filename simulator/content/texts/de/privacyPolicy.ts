import type { PageTexts } from '../../build/textTables';

export const privacyPolicy: PageTexts = {
  PRIVACY_POLICY_HEADER_TITLE: 'Datenschutzerklärung',
  PRIVACY_POLICY_UPDATED_POPUP_HEADER: 'Neue Datenschutzerklärung',
  PRIVACY_POLICY_UPDATED_POPUP_CONTENT:
    'Sie sagt jetzt deutlicher, welche Daten deine Geräte senden und wozu wir sie nutzen. Du findest sie jederzeit unter <b>Mehr</b>.',
  PRIVACY_POLICY_UPDATED_BTN_POPUP: 'Verstanden',
};
