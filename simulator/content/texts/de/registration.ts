import { monthTexts } from '../../build/months';
import type { PagesTexts } from '../../build/textTables';
import { months } from './months';

export const registration: PagesTexts = {
  'create-account': {
    REGISTRATION_HEADER: 'Wie lautet deine E-Mail-Adresse?',
    REGISTRATION_EMAIL_LABEL: 'E-Mail-Adresse',
    REGISTRATION_EMAIL_PLACEHOLDER: 'name@beispiel.de',
    REGISTRATION_EMAIL_CONFIRMATION_ALERT:
      'Wir schicken dir eine E-Mail, mit der du diese Adresse bestätigst.',
    REGISTRATION_EMAIL_CHECK_FAILURE:
      'Mit dieser Adresse gibt es schon ein Konto. Möchtest du dich anmelden?',
    REGISTRATION_INVALID_EMAIL: 'Bitte prüfe die Adresse: Da scheint etwas zu fehlen.',
    REGISTRATION_AVKO_DISCLAIMER_DETAIL_AGE: '{age}+',
    REGISTRATION_AVKO_DISCLAIMER_DETAIL: 'Kein Verkauf an Personen unter {age} Jahren.',
  },
  'verify-account': {
    REGISTRATION_VERIFY_ACCOUNT_HEADER: 'Sieh in dein Postfach',
    REGISTRATION_EMAIL_CONFIRMATION_HEADER: 'Sieh in dein Postfach',
    REGISTRATION_EMAIL_CONFIRMATION_CONTENT:
      'Wir haben dir eine E-Mail geschickt. Öffne den Link darin, um dein Konto zu aktivieren, und melde dich dann an.',
    REGISTRATION_BTN_CONTINUE_LOGIN: 'Weiter zur Anmeldung',
    REGISTRATION_BTN_EMAIL_NOT_RECEIVED: 'Ich habe keine E-Mail bekommen',
    REGISTRATION_VERIFY_ACCOUNT_CONTENT:
      'Sieh zuerst im Spam-Ordner nach. Nichts da? Dann schicken wir dir die E-Mail gern noch einmal.',
    REGISTRATION_BTN_RESEND_EMAIL: 'Noch einmal senden',
    REGISTRATION_IMG_CONFIRMATION: 'Eine E-Mail ist zu dir unterwegs',
  },
  'create-account-2': {
    REGISTRATION_HEADER: 'Wähle ein Passwort',
    REGISTRATION_PASSWORD_LABEL: 'Passwort',
    REGISTRATION_PASSWORD_PLACEHOLDER: 'Dein Passwort',
    REGISTRATION_PASSWORD_PLACEHOLDER_CONF: 'Passwort wiederholen',
    REGISTRATION_PWD_MIN_LENGTH: 'Mindestens 8 Zeichen',
    REGISTRATION_PWD_SPECIAL_CHAR: 'Ein Sonderzeichen, zum Beispiel #',
    REGISTRATION_PWD_NUMBER: 'Eine Ziffer',
    REGISTRATION_PWD_UPPERCASE: 'Ein Großbuchstabe',
    REGISTRATION_PWD_LOWERCASE: 'Ein Kleinbuchstabe',
    REGISTRATION_PWD_MATCHING: 'Beide Passwörter sind gleich',
  },
  'your-details': {
    REGISTRATION_HEADER: 'Wie heißt du?',
    REGISTRATION_FIRST_NAME_LABEL: 'Vorname',
    REGISTRATION_FIRST_NAME_PLACEHOLDER: 'Vorname',
    REGISTRATION_LAST_NAME_LABEL: 'Nachname',
    REGISTRATION_LAST_NAME_PLACEHOLDER: 'Nachname',
    REGISTRATION_MSG_PHOTO_ID: 'Bitte gib deinen Namen so ein, wie er in deinem Ausweis steht.',
    REGISTRATION_AV_ALERT_NOTE: 'Bitte gib deinen Namen so ein, wie er in deinem Ausweis steht.',
    REGISTRATION_AV_ALERT_WHY_LINK: 'Warum?',
    REGISTRATION_AV_ALERT_HEADER: 'Nur für Erwachsene',
    REGISTRATION_AV_ALERT_BODY: 'Wir müssen dein Alter prüfen: So will es das Gesetz.',
    REGISTRATION_AV_ALERT_CONTENT:
      'Das geht schneller, wenn dein Name hier und in deinem Ausweis derselbe ist.',
    REGISTRATION_AV_BTN_CONTINUE: 'Verstanden',
    REGISTRATION_VALIDATION_ERROR_FIRST_NAME_EMPTY: 'Bitte gib deinen Vornamen ein.',
    REGISTRATION_VALIDATION_ERROR_FIRST_NAME: 'Dein Vorname braucht mindestens zwei Buchstaben.',
    REGISTRATION_VALIDATION_ERROR_INVALID_CHRCTS_FIRST_NAME: 'Im Vornamen geht das nicht:',
    REGISTRATION_VALIDATION_ERROR_LAST_NAME_EMPTY: 'Bitte gib deinen Nachnamen ein.',
    REGISTRATION_VALIDATION_ERROR_LAST_NAME: 'Dein Nachname braucht mindestens zwei Buchstaben.',
    REGISTRATION_VALIDATION_ERROR_INVALID_CHRCTS_LAST_NAME: 'Im Nachnamen geht das nicht:',
  },
  'your-details-2': {
    ...monthTexts('REGISTRATION_', months),
    REGISTRATION_HEADER: 'Wann bist du geboren?',
    REGISTRATION_DARK_AV_WARNING: 'Für ein Konto musst du mindestens $1 Jahre alt sein.',
    REGISTRATION_DATE_BIRTH_LABEL: 'Geburtsdatum',
    REGISTRATION_IMPOSSIBLE_DOB: 'Dieses Datum kann nicht stimmen. Bitte prüfe es.',
    REGISTRATION_INVALID_DOB: 'Für ein Konto bist du noch zu jung. Stimmt das Datum?',
    REGISTRATION_GENDER_LABEL: 'Geschlecht',
    REGISTRATION_FIELD_OPTIONAL: 'Freiwillig',
    REGISTRATION_GENDER_MALE_LABEL: 'Mann',
    REGISTRATION_GENDER_FEMALE_LABEL: 'Frau',
    REGISTRATION_GENDER_UNSPECIFIED_LABEL: 'Divers',
  },
  'your-details-3': {
    REGISTRATION_HEADER: 'Wie erreichen wir dich?',
    REGISTRATION_PHONE_LABEL: 'Telefonnummer',
    REGISTRATION_PHONE_TOO_SHORT: 'Diese Nummer ist zu kurz. Fehlt eine Ziffer?',
    REGISTRATION_PHONE_TOO_LONG: 'Diese Nummer ist zu lang. Ist eine Ziffer zu viel?',
    REGISTRATION_PHONE_INVALID: 'Das ist keine Telefonnummer. Bitte prüfe sie.',
    REGISTRATION_ADDRESS_LABEL: 'Adresse',
    REGISTRATION_ADDRESS_PLACEHOLDER: 'Straße und Hausnummer',
    REGISTRATION_ADDRESS_UNKNOWN:
      'Diese Adresse kennen wir nicht. Versuch es mit der Straße ohne Hausnummer.',
    REGISTRATION_COUNTRY_LABEL: 'Land',
    REGISTRATION_PROVINCE_LABEL: 'Provinz',
    REGISTRATION_SUBURB_LABEL: 'Ortsteil',
    REGISTRATION_ERROR_SUBURB: 'Bitte gib deinen Ortsteil ein.',
    REGISTRATION_SA_ID_NUMBER: 'Ausweisnummer',
    REGISTRATION_ID_NUMBER: '13 Ziffern',
    REGISTRATION_ENTER_VALID_ID: 'Diese Ausweisnummer scheint nicht zu stimmen. Bitte prüfe sie.',
    REGISTRATION_CHANGE_COUNTRY: 'Wohnst du woanders?',
    REGISTRATION_CHANGE_COUNTRY_LINK: 'Von vorn beginnen und das Land ändern',
    REGISTRATION_DARK_DISCL: 'Telefonnummer und Adresse nutzen wir nur für dein Konto.',
  },
  'your-details-4': {
    REGISTRATION_HEADER: 'Fast geschafft',
    REGISTRATION_AVKO_DISCLAIMER_DETAIL_AGE: '{age}+',
    REGISTRATION_AVKO_DISCLAIMER_DETAIL: 'Kein Verkauf an Personen unter {age} Jahren.',
    REGISTRATION_TAC_CHECKBOX:
      'Ich stimme den Nutzungsbedingungen [1] zu und habe die Datenschutzerklärung [2] gelesen.',
    REGISTRATION_CUSTOMER_NOTE: 'Beides kannst du hier öffnen:',
    REGISTRATION_TAC_LINKS: '{origin}/pages/{locale}/terms;{origin}/pages/{locale}/privacy',
    REGISTRATION_ACCEPT_TAC_LINK: 'Ich stimme den <b>Nutzungsbedingungen</b> zu.',
    REGISTRATION_HOW_PROCESS_DATA_LINK:
      'Wie wir mit deinen Daten umgehen, steht in unserer <b>Datenschutzerklärung</b>.',
    REGISTRATION_MARKETING_LABEL: 'Neuigkeiten und Angebote',
    REGISTRATION_CONSENT_1:
      'Möchtest du von neuen Sorten, Angeboten und Funktionen hören? Du kannst das jederzeit ändern. Noch Fragen? <b>Schreib uns</b>',
    REGISTRATION_EMAIL_CHECKBOX: 'E-Mail',
    REGISTRATION_SMS_CHECKBOX: 'SMS',
    REGISTRATION_NOTIFICATIONS_CHECKBOX: 'Mitteilungen',
    REGISTRATION_WITHDRAW_CONSENT_MARKETING_INFORMATION:
      'Unter <b>Mein Konto</b> kannst du das jederzeit ändern.',
    REGISTRATION_TO_OBJECT_PERSONAL_INFORMATION:
      'Du kannst auch widersprechen, dass wir deine Daten dafür nutzen. Schreib an <b>care@dozizu.example</b>.',
    REGISTRATION_HOW_USE_DATA_PRIVACY_LINK: 'Mehr steht in unserer <b>Datenschutzerklärung</b>.',
    REGISTRATION_YOTI_LOYALTY_TITLE: 'Prämien',
    REGISTRATION_YOTI_LOYALTY_CHECKBOX:
      'Sammle bei jedem Einkauf Punkte. Hier stehen die <b>Teilnahmebedingungen</b>.',
    REGISTRATION_LOYALTY_REWARDS: 'Ja, ich möchte Punkte sammeln',
    REGISTRATION_PROVIDED_ACCOUNT: 'Wir haben alles, was wir für dein Konto brauchen.',
    REGISTRATION_SUBTITLE_PRIVACY: 'Deine Daten',
    REGISTRATION_LINK_PP: 'Wie wir mit deinen Daten umgehen, steht in unserer <b>Datenschutzerklärung</b>.',
    REGISTRATION_LINK_OCOS: 'Wenn du etwas bestellst, gelten unsere <b>Verkaufsbedingungen</b>.',
    REGISTRATION_BTN_CREATE_ACCOUNT: 'Konto erstellen',
  },
  'validate-identity': {
    REGISTRATION_IDENTITY_TITLE: 'Wir konnten dein Konto nicht erstellen',
    REGISTRATION_IDENTITY_CONTENT:
      'Etwas an deinen Angaben scheint nicht zu passen. Geh sie noch einmal durch oder lass dir vom Kundenservice helfen:',
    REGISTRATION_IDENTITY_PHONE: '+00 000 0000',
    REGISTRATION_IDENTITY_EMAIL: 'care@dozizu.example',
    REGISTRATION_BTN_RESTART_ACCOUNT: 'Angaben prüfen',
  },
};
