/*
 * English wording for preparing a device: progress, the warning to keep the app open, and the
 * outcome.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * The endings _FAIL and _SUCCESS mark the outcome texts. The failure text speaks of "the device
 * below", so it relies on the device being shown underneath.
 */
export const mss: PageTexts = {
  MSS_UPDATE_TITLE: 'Preparing your device',
  MSS_UPDATE_BODY: 'This takes a minute or two.',
  MSS_ALERT_TITLE: 'Please keep the app open',
  MSS_ALERT_BODY_FIRST: 'Leave your device next to your phone and don’t use it until we’re done.',
  MSS_ALERT_BODY_SECOND: 'Closing the app now would interrupt the update.',
  MSS_UPDATE_TITLE_FAIL: 'That didn’t work',
  MSS_UPDATE_BODY_FAIL:
    'The device below could not be prepared. Keep it close to your phone; we’ll try again the next time it connects.',
  MSS_UPDATE_TITLE_SUCCESS: 'All set',
  MSS_UPDATE_BODY_SUCCESS: 'Your device is ready to use in your country.',
  MSS_DEVICE_LABEL: 'Device',
  MSS_BTN_CLOSE: 'Close',
};
