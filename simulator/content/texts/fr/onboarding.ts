/*
 * Holds the French texts for a person's first steps, grouped by page: confirming their age,
 * choosing between a new account and an existing one, logging in, resetting a password, and
 * accepting the terms and the privacy policy. Keys are unique within a page but not across pages,
 * so a text is identified by page and key together. LOGIN_HEADER, for one, is "Bon retour" on
 * 'login-2' and "Nouveau mot de passe" on 'reset-password'.
 */
import type { PagesTexts } from '../../build/textTables';

/**
 * The minimum age has two notations: $1 on the age pages and {age} on 'login-2'. They are not
 * interchangeable, so keep the one a text already has; with 18, 'J’ai $1 ans ou plus' reads "J’ai
 * 18 ans ou plus". PWD_RST_CONTENT begins with "S’il existe un compte" and so reads the same
 * whether or not the address is known. TAC_ACCEPT_INFO quotes the button, so « Accepter » has to
 * change together with TAC_BTN_ACCEPT.
 */
export const onboarding: PagesTexts = {
  'age-verification': {
    AV_HEADER_TITLE: 'Quel âge avez-vous?',
    AV_DISCLAIMER: 'DOZIZU est réservée aux adultes. Veuillez confirmer que vous avez <b>$1 ans ou plus</b>.',
    AV_BTN_AGE_OK: 'J’ai $1 ans ou plus',
    AV_BTN_AGE_KO: 'J’ai moins de $1 ans',
    AV_DEMO_HEADER: 'Démonstration',
    AV_DEMO_CONTENT:
      'Cette version montre ce que DOZIZU sait faire. Ses appareils et ses chiffres sont fictifs.',
    AV_DEMO_CONFIDENTIAL_NOTICE: 'Merci de garder pour vous ce que vous voyez ici.',
    AV_DEMO_BTN_CONTINUE: 'Continuer',
  },
  'age-verification-2': {
    AVKO_DISCLAIMER: 'Désolé, il faut avoir au moins $1 ans pour utiliser DOZIZU.',
    AVKO_DISCLAIMER_DETAIL:
      'Nos produits contiennent de la nicotine et ne s’adressent pas aux moins de $1 ans.',
    AVKO_BTN_BACK: 'Retour',
  },
  registration: {
    USER_CHOICE_HEADING: 'Bienvenue chez DOZIZU',
    USER_CHOICE_DARK_HEADING: 'Bienvenue chez DOZIZU',
    USER_CHOICE_HEADING_DETAIL: 'Tout ce que votre appareil Qelo sait faire, au même endroit.',
    USER_CHOICE_ALREADY_EXISTS: 'Vous avez un compte sur notre site?<br>Utilisez les mêmes identifiants ici.',
    USER_CHOICE_BTN_CREATE: 'Créer un compte',
    USER_CHOICE_BTN_LOGIN: 'Se connecter',
    USER_CHOICE_BTN_NEED_HELP: 'Politique de confidentialité',
  },
  'login-2': {
    LOGIN_HEADER: 'Bon retour',
    LOGIN_EMAIL_LABEL: 'Adresse courriel',
    LOGIN_EMAIL_PLACEHOLDER: 'nom@exemple.ca',
    LOGIN_PASSWORD_LABEL: 'Mot de passe',
    LOGIN_PASSWORD_PLACEHOLDER: 'Votre mot de passe',
    LOGIN_FORGOT_PWD: 'Mot de passe oublié?',
    LOGIN_FAILURE_MESSAGE:
      'La connexion n’a pas fonctionné. Vérifiez votre adresse courriel et votre mot de passe, puis réessayez.',
    LOGIN_BTN_LOGIN: 'Se connecter',
    LOGIN_BTN_NEED_HELP: 'Besoin d’aide?',
    LOGIN_PRIVACY_POLICY:
      'Notre <b>politique de confidentialité</b> explique comment nous traitons vos données.',
    LOGIN_AGE_DISCLAIMER_TITLE: 'Réservé aux adultes',
    LOGIN_AGE_DISCLAIMER_CONTENT: 'Vous devez avoir au moins {age} ans pour utiliser DOZIZU.',
    LOGIN_AVKO_DISCLAIMER_DETAIL_AGE: '{age}+',
    LOGIN_AVKO_DISCLAIMER_DETAIL: 'Vente interdite aux moins de {age} ans.',
  },
  'reset-password': {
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
  },
  'terms-and-conditions': {
    TAC_HEADER: 'Conditions d’utilisation',
    TAC_ACCEPT_INFO: 'En touchant « Accepter », vous acceptez ces conditions.',
    TAC_BTN_ACCEPT: 'Accepter',
  },
  'privacy-policy': {
    PRIVACY_POLICY_HEADER_TITLE: 'Confidentialité',
    PRIVACY_POLICY_UPDATED_POPUP_HEADER: 'Notre politique de confidentialité a changé',
    PRIVACY_POLICY_UPDATED_POPUP_CONTENT:
      'Elle explique mieux quelles données vos appareils envoient et à quoi elles nous servent. Vous pouvez la lire à tout moment sous <b>Plus</b>.',
    PRIVACY_POLICY_UPDATED_BTN_POPUP: 'Compris',
  },
};
