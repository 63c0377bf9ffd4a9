/*
 * German wording for setting up the PIN: the introduction, the explanation of why it is needed,
 * the choice of PIN, the security question and the closing message. The reset texts cover choosing
 * a new PIN after forgetting the old one.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * VAULT_STEP_QUESTION_TITLE is an object with text and heading, where the other entries are plain
 * strings. Its heading states the rule for answers: "Bär" meets it through B and r, while "ÄÖ" has
 * no letter from A to Z and does not.
 */
export const vaultFirst: PageTexts = {
  VAULT_HEADER: 'Deine Daten gehören dir',
  VAULT_CONTENT:
    'Deine Geräte, Einstellungen und Nutzungsdaten schützt eine <b>PIN, die nur du kennst</b>. Das Einrichten dauert eine Minute.',
  VAULT_BTN_CREATE: 'PIN erstellen',
  VAULT_PIN_LINK: 'Wozu brauche ich eine PIN?',
  VAULT_INFO_HEADER: 'Wozu du eine PIN brauchst',
  VAULT_INFO_CONTENT:
    'Dein Nutzungsverlauf wird mit deiner PIN verschlüsselt in deinem Konto gesichert. So bekommst nur du ihn zurück.<br><b>Wann du sie brauchst:</b> bei jeder Anmeldung, hier oder auf einem anderen Telefon.<br><b>Wenn du sie vergisst:</b> Beantworte deine Sicherheitsfrage und wähle eine neue PIN. Deine Daten bleiben dir erhalten.',
  VAULT_STEP_PIN_TITLE: 'Wähle deine PIN',
  VAULT_STEP_PIN_CONTENT: 'Vier Ziffern, die du dir merken kannst',
  VAULT_FIRST_TIME_USER_CREATE_PIN: 'Nimm vier Ziffern, die du dir merkst und andere nicht erraten.',
  VAULT_RESET_PIN_TITLE: 'Wähle deine neue PIN',
  VAULT_RESET_PIN_AFTER_FORGETTING: 'Ab jetzt öffnet diese PIN deine Daten. Die alte gilt nicht mehr.',
  VAULT_BTN_CONFIRM_PIN: 'PIN bestätigen',
  VAULT_STEP_QUESTION_TITLE: {
    text: 'Sicherheitsfrage',
    heading: 'Bitte verwende in der Antwort mindestens einen Buchstaben von A bis Z oder eine Ziffer.',
  },
  VAULT_STEP_QUESTION_1: 'Wie hieß dein erstes Haustier?',
  VAULT_STEP_QUESTION_2: 'In welcher Straße bist du aufgewachsen?',
  VAULT_STEP_QUESTION_3: 'Wie hieß deine erste Schule?',
  VAULT_STEP_QUESTION_4: 'Wo war dein schönster Urlaub?',
  VAULT_BTN_CONFIRM_QUESTION: 'Daten sichern',
  VAULT_SECURED_HEADER: 'Deine Daten sind geschützt',
  VAULT_BTN_CONTINUE: 'Weiter',
};
