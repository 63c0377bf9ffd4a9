/*
 * German wording for confirming a new account by e-mail, including the help for people whose
 * message has not arrived.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * Both header keys carry the same sentence, so change them together. The spam folder hint comes
 * before the offer to send again.
 */
export const verifyAccount: PageTexts = {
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
};
