/*
 * English wording for the Privacy Notice and the popup that announces a change to it.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * The popup text points to the More menu by name.
 */
export const privacyPolicy: PageTexts = {
  PRIVACY_POLICY_HEADER_TITLE: 'Privacy Notice',
  PRIVACY_POLICY_UPDATED_POPUP_HEADER: 'We’ve updated our Privacy Notice',
  PRIVACY_POLICY_UPDATED_POPUP_CONTENT:
    'It now says more clearly which data your devices send and what we use it for. You can read it at any time under <b>More</b>.',
  PRIVACY_POLICY_UPDATED_BTN_POPUP: 'Got it',
};
