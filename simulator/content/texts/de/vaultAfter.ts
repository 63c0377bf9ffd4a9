/*
 * German wording for unlocking saved data with the PIN, for the security question as the way round
 * a forgotten PIN, and for success.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * $1 marks the number of attempts left. With 2 left the message ends in "Verbleibende Versuche:
 * 2", so keep the marker when rewording.
 */
export const vaultAfter: PageTexts = {
  VAULT_RESTORE_HEADER: 'Daten entsperren',
  VAULT_RESTORE_TITLE: 'Willkommen zurück',
  VAULT_RESTORE_CONTENT:
    'Gib deine PIN ein, um deine Geräte, deine Einstellungen und deinen Nutzungsverlauf zurückzuholen.',
  VAULT_RESTORE_ENTER_PIN: 'Deine PIN',
  VAULT_RESTORE_ATTEMPTS: 'Diese PIN stimmt nicht. Verbleibende Versuche: $1',
  VAULT_RESTORE_BTN_CONFIRM: 'Entsperren',
  VAULT_RESTORE_LINK_FORGOT: 'PIN vergessen?',
  VAULT_RESTORE_SEC_ANSWER_LABEL: 'Deine Sicherheitsfrage',
  VAULT_RESTORE_PIN_FAILURE:
    'Wir konnten die Antwort nicht bestätigen. Prüfe die Frage und die Schreibweise.',
  VAULT_RESTORE_LINK_NEW_CREATE: 'Antwort vergessen? Ohne Verlauf neu anfangen',
  VAULT_SUCCESS_TITLE: 'Alles wieder da',
  VAULT_SUCCESS_BTN_CONTINUE: 'Weiter',
  VAULT_SUCCESS_LINK_INFO: 'Mehr erfahren',
};
