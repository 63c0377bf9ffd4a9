import type { PageTexts } from '../../build/textTables';

export const createAccount: PageTexts = {
  REGISTRATION_HEADER: 'Wie lautet deine E-Mail-Adresse?',
  REGISTRATION_EMAIL_LABEL: 'E-Mail-Adresse',
  REGISTRATION_EMAIL_PLACEHOLDER: 'name@beispiel.de',
  REGISTRATION_EMAIL_INFO: 'Mit ihr meldest du dich an.',
  REGISTRATION_EMAIL_CONFIRMATION_ALERT: 'Wir schicken dir eine E-Mail, mit der du diese Adresse bestätigst.',
  REGISTRATION_EMAIL_CHECK_FAILURE: 'Mit dieser Adresse gibt es schon ein Konto. Möchtest du dich anmelden?',
  REGISTRATION_INVALID_EMAIL: 'Bitte prüfe die Adresse: Da scheint etwas zu fehlen.',
  REGISTRATION_AGE_DISCLAIMER_TITLE: 'Nur für Erwachsene',
  REGISTRATION_AGE_DISCLAIMER_CONTENT: 'Für ein Konto musst du mindestens {age} Jahre alt sein.',
  REGISTRATION_AVKO_DISCLAIMER_DETAIL_AGE: '{age}+',
  REGISTRATION_AVKO_DISCLAIMER_DETAIL: 'Kein Verkauf an Personen unter {age} Jahren.',
};
