/*
 * French texts for the time between registering and the first login: open the link in the mail,
 * then log in, or look in the junk folder and ask for another mail. Two headers share one wording
 * under separate keys.
 */
import type { PageTexts } from '../../build/textTables';

export const verifyAccount: PageTexts = {
  REGISTRATION_VERIFY_ACCOUNT_HEADER: 'Consultez vos courriels',
  REGISTRATION_EMAIL_CONFIRMATION_HEADER: 'Consultez vos courriels',
  REGISTRATION_EMAIL_CONFIRMATION_CONTENT:
    'Nous vous avons envoyé un courriel. Ouvrez le lien qu’il contient pour activer votre compte, puis connectez-vous.',
  REGISTRATION_BTN_CONTINUE_LOGIN: 'Me connecter',
  REGISTRATION_BTN_EMAIL_NOT_RECEIVED: 'Je n’ai pas reçu de courriel',
  REGISTRATION_VERIFY_ACCOUNT_CONTENT:
    'Regardez d’abord dans vos courriels indésirables. Toujours rien ? Nous vous le renvoyons volontiers.',
  REGISTRATION_BTN_RESEND_EMAIL: 'Renvoyer le courriel',
  REGISTRATION_IMG_CONFIRMATION: 'Un courriel est en route',
};
