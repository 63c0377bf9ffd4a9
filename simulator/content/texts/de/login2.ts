import type { PageTexts } from '../../build/textTables';

export const login2: PageTexts = {
  LOGIN_HEADER: 'Schön, dass du da bist',
  LOGIN_EMAIL_LABEL: 'E-Mail-Adresse',
  LOGIN_EMAIL_PLACEHOLDER: 'name@beispiel.de',
  LOGIN_PASSWORD_LABEL: 'Passwort',
  LOGIN_PASSWORD_PLACEHOLDER: 'Dein Passwort',
  LOGIN_FORGOT_PWD: 'Passwort vergessen?',
  LOGIN_FAILURE_MESSAGE:
    'Die Anmeldung hat nicht geklappt. Bitte prüfe E-Mail-Adresse und Passwort und versuche es noch einmal.',
  LOGIN_BTN_LOGIN: 'Anmelden',
  LOGIN_BTN_NEED_HELP: 'Brauchst du Hilfe?',
  LOGIN_PRIVACY_POLICY: 'Wie wir mit deinen Daten umgehen, steht in unserer <b>Datenschutzerklärung</b>.',
  LOGIN_AGE_DISCLAIMER_TITLE: 'Nur für Erwachsene',
  LOGIN_AGE_DISCLAIMER_CONTENT: 'DOZIZU kannst du ab {age} Jahren nutzen.',
  LOGIN_AVKO_DISCLAIMER_DETAIL_AGE: '{age}+',
  LOGIN_AVKO_DISCLAIMER_DETAIL: 'Kein Verkauf an Personen unter {age} Jahren.',
};
