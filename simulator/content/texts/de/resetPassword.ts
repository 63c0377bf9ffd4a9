/*
 * German wording for requesting a password reset link and for the notice that follows the request.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * PWD_RST_CONTENT is phrased as a condition ("Wenn es ... ein Konto gibt"), so one text fits known
 * and unknown addresses.
 */
export const resetPassword: PageTexts = {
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
};
