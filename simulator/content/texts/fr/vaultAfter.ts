/*
 * French texts for coming back to saved data: entering the PIN, answering the security question
 * when it is forgotten, and the success notice. The $1 in the wrong-PIN text marks where the
 * number of remaining tries belongs, so a rewording has to keep it.
 */
import type { PageTexts } from '../../build/textTables';

export const vaultAfter: PageTexts = {
  VAULT_RESTORE_HEADER: 'Déverrouiller mes données',
  VAULT_RESTORE_TITLE: 'Heureux de vous revoir',
  VAULT_RESTORE_CONTENT:
    'Saisissez votre NIP pour retrouver vos appareils, vos réglages et votre historique.',
  VAULT_RESTORE_ENTER_PIN: 'Votre NIP',
  VAULT_RESTORE_ATTEMPTS: 'Ce NIP est incorrect. Essais restants : $1',
  VAULT_RESTORE_BTN_CONFIRM: 'Déverrouiller',
  VAULT_RESTORE_LINK_FORGOT: 'NIP oublié?',
  VAULT_RESTORE_SEC_ANSWER_LABEL: 'Votre question de sécurité',
  VAULT_RESTORE_PIN_FAILURE:
    'Nous n’avons pas pu confirmer cette réponse. Vérifiez la question et l’orthographe.',
  VAULT_RESTORE_LINK_NEW_CREATE: 'Réponse oubliée? Recommencer sans l’historique',
  VAULT_SUCCESS_TITLE: 'Vos données sont là',
  VAULT_SUCCESS_BTN_CONTINUE: 'Continuer',
  VAULT_SUCCESS_LINK_INFO: 'En savoir plus',
};
