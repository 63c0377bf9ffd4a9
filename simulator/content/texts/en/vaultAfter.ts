/*
 * English wording for unlocking saved data with the PIN, for answering the security question
 * instead, and for success.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * $1 marks the attempts left: with 2, the message ends in "Attempts left: 2". Starting over is
 * offered to people who can't answer, at the cost of their history.
 */
export const vaultAfter: PageTexts = {
  VAULT_RESTORE_HEADER: 'Unlock your data',
  VAULT_RESTORE_TITLE: 'Welcome back',
  VAULT_RESTORE_CONTENT: 'Enter your PIN to bring back your devices, your settings and your usage history.',
  VAULT_RESTORE_ENTER_PIN: 'Your PIN',
  VAULT_RESTORE_ATTEMPTS: 'That PIN isn’t right. Attempts left: $1',
  VAULT_RESTORE_BTN_CONFIRM: 'Unlock',
  VAULT_RESTORE_LINK_FORGOT: 'Forgot your PIN?',
  VAULT_RESTORE_SEC_ANSWER_LABEL: 'Your security question',
  VAULT_RESTORE_PIN_FAILURE: 'We couldn’t confirm this answer. Check the question and the spelling.',
  VAULT_RESTORE_LINK_NEW_CREATE: 'Can’t answer? Start over without your history',
  VAULT_SUCCESS_TITLE: 'Your data is back',
  VAULT_SUCCESS_BTN_CONTINUE: 'Continue',
  VAULT_SUCCESS_LINK_INFO: 'Find out more',
};
