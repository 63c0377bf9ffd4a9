import type { PagesTexts } from '../../build/textTables';

export const onboarding: PagesTexts = {
  'age-verification': {
    AV_HEADER_TITLE: 'Wie alt bist du?',
    AV_DISCLAIMER:
      'DOZIZU ist nur für Erwachsene. Bitte bestätige, dass du <b>mindestens $1 Jahre</b> alt bist.',
    AV_BTN_AGE_OK: 'Ich bin $1 oder älter',
    AV_BTN_AGE_KO: 'Ich bin unter $1',
    AV_DEMO_HEADER: 'Vorführung',
    AV_DEMO_CONTENT: 'Diese Version zeigt, was DOZIZU kann. Geräte und Zahlen darin sind erfunden.',
    AV_DEMO_CONFIDENTIAL_NOTICE: 'Bitte behalte für dich, was du hier siehst.',
    AV_DEMO_BTN_CONTINUE: 'Weiter',
  },
  'age-verification-2': {
    AVKO_DISCLAIMER: 'Leider kannst du DOZIZU erst ab $1 Jahren nutzen.',
    AVKO_DISCLAIMER_DETAIL:
      'Unsere Produkte enthalten Nikotin und sind für niemanden unter $1 Jahren bestimmt.',
    AVKO_BTN_BACK: 'Zurück',
  },
  registration: {
    USER_CHOICE_HEADING: 'Willkommen bei DOZIZU',
    USER_CHOICE_DARK_HEADING: 'Willkommen bei DOZIZU',
    USER_CHOICE_HEADING_DETAIL: 'Alles, was dein Qelo-Gerät kann, an einem Ort.',
    USER_CHOICE_ALREADY_EXISTS:
      'Du hast schon ein Konto auf unserer Website?<br>Melde dich hier mit denselben Daten an.',
    USER_CHOICE_BTN_CREATE: 'Konto erstellen',
    USER_CHOICE_BTN_LOGIN: 'Anmelden',
    USER_CHOICE_BTN_NEED_HELP: 'Datenschutzerklärung',
  },
  'login-2': {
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
  },
  'reset-password': {
    LOGIN_HEADER: 'Passwort zurücksetzen',
    LOGIN_RESET_CONTENT:
      'Gib deine E-Mail-Adresse ein. Wir schicken dir einen Link, mit dem du ein neues Passwort wählen kannst.',
    LOGIN_EMAIL_LABEL: 'E-Mail-Adresse',
    LOGIN_EMAIL_PLACEHOLDER: 'name@beispiel.de',
    LOGIN_BTN_RESEND_LINK: 'Link senden',
    PWD_RST_HEADER: 'Sieh in dein Postfach',
    PWD_RST_CONTENT: 'Wenn es zu dieser Adresse ein Konto gibt, ist der Link zu dir unterwegs.',
    PWD_RST_EMAIL: 'E-Mail-Adresse',
    PWD_RST_BTN_RESEND: 'Noch einmal senden',
    PWD_RST_BTN_DISMISS: 'Verstanden',
  },
  'terms-and-conditions': {
    TAC_HEADER: 'Nutzungsbedingungen',
    TAC_ACCEPT_INFO: 'Mit „Zustimmen“ nimmst du diese Bedingungen an.',
    TAC_BTN_ACCEPT: 'Zustimmen',
  },
  'privacy-policy': {
    PRIVACY_POLICY_HEADER_TITLE: 'Datenschutzerklärung',
    PRIVACY_POLICY_UPDATED_POPUP_HEADER: 'Neue Datenschutzerklärung',
    PRIVACY_POLICY_UPDATED_POPUP_CONTENT:
      'Sie sagt jetzt deutlicher, welche Daten deine Geräte senden und wozu wir sie nutzen. Du findest sie jederzeit unter <b>Mehr</b>.',
    PRIVACY_POLICY_UPDATED_BTN_POPUP: 'Verstanden',
  },
};
