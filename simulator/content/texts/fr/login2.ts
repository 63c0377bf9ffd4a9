/*
 * French texts for logging in: the form, its error message, the help and password links, and the
 * notice about the minimum age.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * Keep {age} exactly as written, braces included, when rewording: it marks where the number goes,
 * so that with 18 the short form '{age}+' reads "18+" and the same table serves different age
 * limits. LOGIN_FAILURE_MESSAGE names both the email address and the password, so it does not tell
 * which of the two was wrong.
 */
export const login2: PageTexts = {
  LOGIN_HEADER: 'Bon retour',
  LOGIN_EMAIL_LABEL: 'Adresse courriel',
  LOGIN_EMAIL_PLACEHOLDER: 'nom@exemple.ca',
  LOGIN_PASSWORD_LABEL: 'Mot de passe',
  LOGIN_PASSWORD_PLACEHOLDER: 'Votre mot de passe',
  LOGIN_FORGOT_PWD: 'Mot de passe oublié ?',
  LOGIN_FAILURE_MESSAGE:
    'La connexion n’a pas fonctionné. Vérifiez votre adresse courriel et votre mot de passe, puis réessayez.',
  LOGIN_BTN_LOGIN: 'Se connecter',
  LOGIN_BTN_NEED_HELP: 'Besoin d’aide ?',
  LOGIN_PRIVACY_POLICY:
    'Notre <b>politique de confidentialité</b> explique comment nous traitons vos données.',
  LOGIN_AGE_DISCLAIMER_TITLE: 'Réservé aux adultes',
  LOGIN_AGE_DISCLAIMER_CONTENT: 'Vous devez avoir au moins {age} ans pour utiliser DOZIZU.',
  LOGIN_AVKO_DISCLAIMER_DETAIL_AGE: '{age}+',
  LOGIN_AVKO_DISCLAIMER_DETAIL: 'Vente interdite aux moins de {age} ans.',
};
