/*
 * Holds the French texts for creating an account, one inner table per page: email address,
 * password, name, date of birth, contact details and consent, then the pages for confirming the
 * address and for details that do not match. REGISTRATION_HEADER recurs on the form pages with a
 * different question each time, so the page has to be known before a key means anything. The month
 * names are the one part not written out here: monthTexts makes those entries from the string in
 * months.ts and the prefix REGISTRATION_.
 */
import { monthTexts } from '../../build/months';
import type { PagesTexts } from '../../build/textTables';
import { months } from './months';

/**
 * On 'your-details-2' the month entries are spread first, so a key written below them would win
 * over a generated one. In REGISTRATION_TAC_CHECKBOX, [1] stands for the terms and [2] for the
 * privacy policy; REGISTRATION_TAC_LINKS lists their targets in that same order, parted by a
 * semicolon, so swap neither alone. The two _INVALID_CHRCTS_ texts end in a colon because the
 * forbidden characters follow. Limits such as 8 characters, two letters or 13 digits are mere
 * words here and must agree with the checks. forFrance turns "courriels" into "e-mails", as its
 * pattern fixes only the start of the word.
 */
export const registration: PagesTexts = {
  'verify-account': {
    REGISTRATION_VERIFY_ACCOUNT_HEADER: 'Consultez vos courriels',
    REGISTRATION_EMAIL_CONFIRMATION_HEADER: 'Consultez vos courriels',
    REGISTRATION_EMAIL_CONFIRMATION_CONTENT:
      'Nous vous avons envoyé un courriel. Ouvrez le lien qu’il contient pour activer votre compte, puis connectez-vous.',
    REGISTRATION_BTN_CONTINUE_LOGIN: 'Me connecter',
    REGISTRATION_BTN_EMAIL_NOT_RECEIVED: 'Je n’ai pas reçu de courriel',
    REGISTRATION_VERIFY_ACCOUNT_CONTENT:
      'Regardez d’abord dans vos courriels indésirables. Toujours rien? Nous vous le renvoyons volontiers.',
    REGISTRATION_BTN_RESEND_EMAIL: 'Renvoyer le courriel',
    REGISTRATION_IMG_CONFIRMATION: 'Un courriel est en route',
  },
  'create-account': {
    REGISTRATION_HEADER: 'Quelle est votre adresse courriel?',
    REGISTRATION_EMAIL_LABEL: 'Adresse courriel',
    REGISTRATION_EMAIL_PLACEHOLDER: 'nom@exemple.ca',
    REGISTRATION_EMAIL_CONFIRMATION_ALERT: 'Nous vous enverrons un courriel pour confirmer cette adresse.',
    REGISTRATION_EMAIL_CHECK_FAILURE:
      'Il existe déjà un compte avec cette adresse. Voulez-vous vous connecter?',
    REGISTRATION_INVALID_EMAIL: 'Vérifiez l’adresse : il semble manquer quelque chose.',
    REGISTRATION_AVKO_DISCLAIMER_DETAIL_AGE: '{age}+',
    REGISTRATION_AVKO_DISCLAIMER_DETAIL: 'Vente interdite aux moins de {age} ans.',
  },
  'create-account-2': {
    REGISTRATION_HEADER: 'Choisissez un mot de passe',
    REGISTRATION_PASSWORD_LABEL: 'Mot de passe',
    REGISTRATION_PASSWORD_PLACEHOLDER: 'Votre mot de passe',
    REGISTRATION_PASSWORD_PLACEHOLDER_CONF: 'Répétez votre mot de passe',
    REGISTRATION_PWD_MIN_LENGTH: 'Au moins 8 caractères',
    REGISTRATION_PWD_SPECIAL_CHAR: 'Un caractère spécial, comme #',
    REGISTRATION_PWD_NUMBER: 'Un chiffre',
    REGISTRATION_PWD_UPPERCASE: 'Une majuscule',
    REGISTRATION_PWD_LOWERCASE: 'Une minuscule',
    REGISTRATION_PWD_MATCHING: 'Les deux mots de passe sont identiques',
  },
  'your-details': {
    REGISTRATION_HEADER: 'Comment vous appelez-vous?',
    REGISTRATION_FIRST_NAME_LABEL: 'Prénom',
    REGISTRATION_FIRST_NAME_PLACEHOLDER: 'Prénom',
    REGISTRATION_LAST_NAME_LABEL: 'Nom',
    REGISTRATION_LAST_NAME_PLACEHOLDER: 'Nom',
    REGISTRATION_MSG_PHOTO_ID: 'Écrivez votre nom comme il figure sur votre pièce d’identité.',
    REGISTRATION_AV_ALERT_NOTE: 'Écrivez votre nom comme il figure sur votre pièce d’identité.',
    REGISTRATION_AV_ALERT_WHY_LINK: 'Pourquoi?',
    REGISTRATION_AV_ALERT_HEADER: 'Réservé aux adultes',
    REGISTRATION_AV_ALERT_BODY: 'La loi nous demande de vérifier votre âge.',
    REGISTRATION_AV_ALERT_CONTENT:
      'C’est plus rapide si votre nom est le même ici et sur votre pièce d’identité.',
    REGISTRATION_AV_BTN_CONTINUE: 'Compris',
    REGISTRATION_VALIDATION_ERROR_FIRST_NAME_EMPTY: 'Entrez votre prénom.',
    REGISTRATION_VALIDATION_ERROR_FIRST_NAME: 'Votre prénom doit compter au moins deux lettres.',
    REGISTRATION_VALIDATION_ERROR_INVALID_CHRCTS_FIRST_NAME: 'Votre prénom ne peut pas contenir :',
    REGISTRATION_VALIDATION_ERROR_LAST_NAME_EMPTY: 'Entrez votre nom.',
    REGISTRATION_VALIDATION_ERROR_LAST_NAME: 'Votre nom doit compter au moins deux lettres.',
    REGISTRATION_VALIDATION_ERROR_INVALID_CHRCTS_LAST_NAME: 'Votre nom ne peut pas contenir :',
  },
  'your-details-2': {
    ...monthTexts('REGISTRATION_', months),
    REGISTRATION_HEADER: 'Quelle est votre date de naissance?',
    REGISTRATION_DARK_AV_WARNING: 'Vous devez avoir au moins $1 ans pour créer un compte.',
    REGISTRATION_DATE_BIRTH_LABEL: 'Date de naissance',
    REGISTRATION_IMPOSSIBLE_DOB: 'Cette date ne peut pas être juste. Vérifiez-la.',
    REGISTRATION_INVALID_DOB: 'Vous n’avez pas encore l’âge pour un compte. La date est-elle juste?',
    REGISTRATION_GENDER_LABEL: 'Genre',
    REGISTRATION_FIELD_OPTIONAL: 'Facultatif',
    REGISTRATION_GENDER_MALE_LABEL: 'Homme',
    REGISTRATION_GENDER_FEMALE_LABEL: 'Femme',
    REGISTRATION_GENDER_UNSPECIFIED_LABEL: 'Autre',
  },
  'your-details-3': {
    REGISTRATION_HEADER: 'Comment vous joindre?',
    REGISTRATION_PHONE_LABEL: 'Numéro de téléphone',
    REGISTRATION_PHONE_TOO_SHORT: 'Ce numéro est trop court. Manque-t-il un chiffre?',
    REGISTRATION_PHONE_TOO_LONG: 'Ce numéro est trop long. Y a-t-il un chiffre de trop?',
    REGISTRATION_PHONE_INVALID: 'Ce n’est pas un numéro de téléphone. Vérifiez-le.',
    REGISTRATION_ADDRESS_LABEL: 'Adresse',
    REGISTRATION_ADDRESS_PLACEHOLDER: 'Numéro et rue',
    REGISTRATION_ADDRESS_UNKNOWN: 'Nous ne connaissons pas cette adresse. Essayez la rue sans le numéro.',
    REGISTRATION_COUNTRY_LABEL: 'Pays',
    REGISTRATION_PROVINCE_LABEL: 'Province',
    REGISTRATION_SUBURB_LABEL: 'Quartier',
    REGISTRATION_ERROR_SUBURB: 'Entrez votre quartier.',
    REGISTRATION_SA_ID_NUMBER: 'Numéro d’identité',
    REGISTRATION_ID_NUMBER: '13 chiffres',
    REGISTRATION_ENTER_VALID_ID: 'Ce numéro d’identité ne semble pas juste. Vérifiez-le.',
    REGISTRATION_CHANGE_COUNTRY: 'Vous habitez ailleurs?',
    REGISTRATION_CHANGE_COUNTRY_LINK: 'Recommencer et changer de pays',
    REGISTRATION_DARK_DISCL: 'Votre numéro et votre adresse servent uniquement à votre compte.',
  },
  'your-details-4': {
    REGISTRATION_HEADER: 'Presque fini',
    REGISTRATION_AVKO_DISCLAIMER_DETAIL_AGE: '{age}+',
    REGISTRATION_AVKO_DISCLAIMER_DETAIL: 'Vente interdite aux moins de {age} ans.',
    REGISTRATION_TAC_CHECKBOX:
      'J’accepte les conditions d’utilisation [1] et j’ai lu la politique de confidentialité [2].',
    REGISTRATION_CUSTOMER_NOTE: 'Vous pouvez ouvrir les deux ici :',
    REGISTRATION_TAC_LINKS: '{origin}/pages/{locale}/terms;{origin}/pages/{locale}/privacy',
    REGISTRATION_ACCEPT_TAC_LINK: 'J’accepte les <b>conditions d’utilisation</b>.',
    REGISTRATION_HOW_PROCESS_DATA_LINK:
      'Notre <b>politique de confidentialité</b> explique comment nous traitons vos données.',
    REGISTRATION_MARKETING_LABEL: 'Nouvelles et offres',
    REGISTRATION_CONSENT_1:
      'Voulez-vous être informé des nouvelles saveurs, offres et fonctions? Vous pouvez changer d’avis à tout moment. Des questions? <b>Écrivez-nous</b>',
    REGISTRATION_EMAIL_CHECKBOX: 'Courriel',
    REGISTRATION_SMS_CHECKBOX: 'Texto',
    REGISTRATION_NOTIFICATIONS_CHECKBOX: 'Notifications',
    REGISTRATION_WITHDRAW_CONSENT_MARKETING_INFORMATION:
      'Vous pouvez changer d’avis à tout moment sous <b>Mon compte</b>.',
    REGISTRATION_TO_OBJECT_PERSONAL_INFORMATION:
      'Vous pouvez aussi vous opposer à cette utilisation de vos données. Écrivez à <b>care@dozizu.example</b>.',
    REGISTRATION_HOW_USE_DATA_PRIVACY_LINK:
      'Pour en savoir plus, lisez notre <b>politique de confidentialité</b>.',
    REGISTRATION_YOTI_LOYALTY_TITLE: 'Récompenses',
    REGISTRATION_YOTI_LOYALTY_CHECKBOX:
      'Gagnez des points à chaque achat. Voici les <b>conditions du programme</b>.',
    REGISTRATION_LOYALTY_REWARDS: 'Oui, je veux gagner des points',
    REGISTRATION_PROVIDED_ACCOUNT: 'Nous avons tout ce qu’il faut pour créer votre compte.',
    REGISTRATION_SUBTITLE_PRIVACY: 'Vos données',
    REGISTRATION_LINK_PP:
      'Notre <b>politique de confidentialité</b> explique comment nous traitons vos données.',
    REGISTRATION_LINK_OCOS: 'Si vous commandez un produit, nos <b>conditions de vente</b> s’appliquent.',
    REGISTRATION_BTN_CREATE_ACCOUNT: 'Créer mon compte',
  },
  'validate-identity': {
    REGISTRATION_IDENTITY_TITLE: 'Nous n’avons pas pu créer votre compte',
    REGISTRATION_IDENTITY_CONTENT:
      'Quelque chose ne semble pas concorder dans vos informations. Revoyez-les, ou demandez de l’aide au service à la clientèle :',
    REGISTRATION_IDENTITY_PHONE: '+00 000 0000',
    REGISTRATION_IDENTITY_EMAIL: 'care@dozizu.example',
    REGISTRATION_BTN_RESTART_ACCOUNT: 'Revoir mes informations',
  },
};
