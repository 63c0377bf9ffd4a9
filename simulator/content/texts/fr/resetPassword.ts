/*
 * French texts for asking for a password link and for the notice that follows; the notice is
 * worded conditionally, so it does not reveal whether an account uses the address.
 */
import type { PageTexts } from '../../build/textTables';

export const resetPassword: PageTexts = {
  LOGIN_HEADER: 'Nouveau mot de passe',
  LOGIN_RESET_CONTENT:
    'Entrez votre adresse courriel. Nous vous enverrons un lien pour choisir un nouveau mot de passe.',
  LOGIN_EMAIL_LABEL: 'Adresse courriel',
  LOGIN_EMAIL_PLACEHOLDER: 'nom@exemple.ca',
  LOGIN_BTN_RESEND_LINK: 'Envoyer le lien',
  PWD_RST_HEADER: 'Consultez vos courriels',
  PWD_RST_CONTENT: 'S’il existe un compte avec cette adresse, le lien est en route.',
  PWD_RST_EMAIL: 'Adresse courriel',
  PWD_RST_BTN_RESEND: 'Renvoyer le courriel',
  PWD_RST_BTN_DISMISS: 'Compris',
};
