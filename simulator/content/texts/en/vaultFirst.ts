/*
 * English wording for setting up the PIN: the introduction, the explanation of why it is needed,
 * the choice of PIN, the security question and the closing message. The reset texts cover a new
 * PIN chosen after the old one was forgotten.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * VAULT_STEP_QUESTION_TITLE is an object with text and heading, where the other entries are plain
 * strings. The heading states the rule for answers: "Rex" or "7" meets it, "?!" does not. Two
 * texts say that the PIN has four digits.
 */
export const vaultFirst: PageTexts = {
  VAULT_HEADER: 'Keep your data to yourself',
  VAULT_CONTENT:
    'Your devices, settings and usage stay locked behind a <b>PIN that only you know</b>. It takes a minute to set up.',
  VAULT_BTN_CREATE: 'Create my PIN',
  VAULT_PIN_LINK: 'Why do I need a PIN?',
  VAULT_INFO_HEADER: 'Why you need a PIN',
  VAULT_INFO_CONTENT:
    'Your usage history is saved to your account, encrypted with your PIN. So it comes back only to you.<br><b>When you’ll need it:</b> each time you log in, here or on another phone.<br><b>If you forget it:</b> answer your security question and choose a new PIN. Your data stays with you.',
  VAULT_STEP_PIN_TITLE: 'Choose your PIN',
  VAULT_STEP_PIN_CONTENT: 'Four digits that you’ll remember',
  VAULT_FIRST_TIME_USER_CREATE_PIN: 'Pick four digits that you’ll remember and others won’t guess.',
  VAULT_RESET_PIN_TITLE: 'Choose your new PIN',
  VAULT_RESET_PIN_AFTER_FORGETTING: 'From now on this PIN unlocks your data. The old one stops working.',
  VAULT_BTN_CONFIRM_PIN: 'Confirm PIN',
  VAULT_STEP_QUESTION_TITLE: {
    text: 'Security question',
    heading: 'Please use at least one letter from A to Z or a digit in your answer.',
  },
  VAULT_STEP_QUESTION_1: 'What was your first pet called?',
  VAULT_STEP_QUESTION_2: 'In which street did you grow up?',
  VAULT_STEP_QUESTION_3: 'What was your first school called?',
  VAULT_STEP_QUESTION_4: 'Where did you spend your best holiday?',
  VAULT_BTN_CONFIRM_QUESTION: 'Secure my data',
  VAULT_SECURED_HEADER: 'Your data is secured',
  VAULT_BTN_CONTINUE: 'Continue',
};
