/*
 * French texts for creating a PIN, explaining what it is for, replacing it, and choosing a
 * security question. The values are plain strings, some with bold or line-break markup inside,
 * except for one entry that pairs a text with a heading. That heading states the rule for answers:
 * at least one unaccented letter from A to Z or one digit, so "é" alone would not meet it. Two
 * texts promise a PIN of four digits and have to agree with each other.
 */
import type { PageTexts } from '../../build/textTables';

export const vaultFirst: PageTexts = {
  VAULT_HEADER: 'Vos données sont à vous',
  VAULT_CONTENT:
    'Vos appareils, vos réglages et votre suivi sont protégés par un <b>NIP que vous seul connaissez</b>. Une minute suffit pour le créer.',
  VAULT_BTN_CREATE: 'Créer mon NIP',
  VAULT_PIN_LINK: 'À quoi sert le NIP?',
  VAULT_INFO_HEADER: 'À quoi sert votre NIP',
  VAULT_INFO_CONTENT:
    'Votre historique est enregistré dans votre compte, chiffré avec votre NIP. Vous seul pouvez le récupérer.<br><b>Quand le saisir :</b> à chaque connexion, ici ou sur un autre téléphone.<br><b>Si vous l’oubliez :</b> répondez à votre question de sécurité et choisissez un nouveau NIP. Vos données sont conservées.',
  VAULT_STEP_PIN_TITLE: 'Choisissez votre NIP',
  VAULT_STEP_PIN_CONTENT: 'Quatre chiffres faciles à retenir',
  VAULT_FIRST_TIME_USER_CREATE_PIN:
    'Choisissez quatre chiffres faciles à retenir, mais difficiles à deviner.',
  VAULT_RESET_PIN_TITLE: 'Choisissez votre nouveau NIP',
  VAULT_RESET_PIN_AFTER_FORGETTING: 'Ce NIP remplace l’ancien dès maintenant.',
  VAULT_BTN_CONFIRM_PIN: 'Confirmer le NIP',
  VAULT_STEP_QUESTION_TITLE: {
    text: 'Question de sécurité',
    heading: 'Votre réponse doit contenir au moins une lettre de A à Z sans accent ou un chiffre.',
  },
  VAULT_STEP_QUESTION_1: 'Comment s’appelait votre premier animal?',
  VAULT_STEP_QUESTION_2: 'Dans quelle rue avez-vous grandi?',
  VAULT_STEP_QUESTION_3: 'Comment s’appelait votre première école?',
  VAULT_STEP_QUESTION_4: 'Où avez-vous passé vos plus belles vacances?',
  VAULT_BTN_CONFIRM_QUESTION: 'Protéger mes données',
  VAULT_SECURED_HEADER: 'Vos données sont protégées',
  VAULT_BTN_CONTINUE: 'Continuer',
};
