/*
 * English wording that is not tied to a single page.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * REGISTRATION_PRIVACY_POLICY and SIGNUP_PRIVACY_POLICY_CONTENT carry the same sentence, so reword
 * them together. The <b> tags mark the name of the notice.
 */
export const everyPage: PageTexts = {
  HEALTH_WARNING:
    'This product contains nicotine, which is a highly addictive substance. Only for adults who already smoke or vape.',
  REGISTRATION_BTN_NEXT: 'Next',
  REGISTRATION_FIELD_REQUIRED: '*',
  REGISTRATION_PRIVACY_POLICY: 'How we handle your data is explained in our <b>Privacy Notice</b>.',
  SIGNUP_PRIVACY_POLICY_CONTENT: 'How we handle your data is explained in our <b>Privacy Notice</b>.',
  FW_UPDATE_CONTENT: 'A new version is ready for your device.',
  MENU_MANAGE_DEVICES_LABEL: 'Manage devices',
  POD_TRACKER_TUTORIAL: 'Tutorial',
};
