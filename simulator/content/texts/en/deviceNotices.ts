/*
 * Holds the English notices about a device's state and faults, filed under the page key
 * notification-list. Notices come in pairs: a short headline and a text that says what happened or
 * what to do. The pairs end in _HEADLINE and _TEXT, except the one for an unknown error, which
 * uses TITLE and BODY. Headlines contain no markers, while each text names the device through
 * [DEVICE_NAME]. Some notices share a headline, so the text is what tells them apart.
 */
import type { PagesTexts } from '../../build/textTables';

/**
 * [DEVICE_BATTERY_LEVEL] appears in the low battery text alone and has no percent sign of its own;
 * the sign follows it in the sentence. For a device called Qelo at 12, the text reads "Qelo is
 * down to 12%. Time to charge it." Two headlines occur twice. "Check the pod" covers a pod that
 * can't be heated and one that sits badly, and "Pod not recognised" covers a pod that can't be
 * read and one that isn't known. Keep those texts distinct. Apostrophes are typographic (’),
 * because a straight one would end the single-quoted string.
 */
export const deviceNotices: PagesTexts = {
  'notification-list': {
    DEVICE_ERROR_TITLE_UNKNOWN: 'Something went wrong',
    DEVICE_ERROR_BODY_UNKNOWN:
      '[DEVICE_NAME] reports a problem. If it happens again, please contact customer care.',
    NOTIFICATION_LOW_BATTERY_HEADLINE: 'Low battery',
    NOTIFICATION_LOW_BATTERY_TEXT: '[DEVICE_NAME] is down to [DEVICE_BATTERY_LEVEL]%. Time to charge it.',
    NOTIFICATION_BS_MODE_ON_HEADLINE: 'Battery saver is on',
    NOTIFICATION_BS_MODE_ON_TEXT: '[DEVICE_NAME] is using less power until you charge it.',
    NOTIFICATION_BS_MODE_OFF_HEADLINE: 'Battery saver is standing by',
    NOTIFICATION_BS_MODE_OFF_TEXT: '[DEVICE_NAME] works at the power that you chose.',
    NOTIFICATION_NEW_FMW_HEADLINE: 'Update available',
    NOTIFICATION_NEW_FMW_TEXT: 'There’s an update for [DEVICE_NAME].',
    NOTIFICATION_BATT_OFF_LOAD_HEADLINE: 'Battery empty',
    NOTIFICATION_BATT_OFF_LOAD_TEXT: 'Charge [DEVICE_NAME] before you use it again.',
    NOTIFICATION_BATT_ON_LOAD_HEADLINE: 'Battery too weak',
    NOTIFICATION_BATT_ON_LOAD_TEXT:
      '[DEVICE_NAME] doesn’t have enough energy for another puff. Please charge it.',
    NOTIFICATION_USB_VOLTAGE_HEADLINE: 'Check the charger',
    NOTIFICATION_USB_VOLTAGE_TEXT:
      'This charger doesn’t suit [DEVICE_NAME]. Try another one or another cable.',
    NOTIFICATION_DEVICE_DETECTED_HEADLINE: 'Check your device',
    NOTIFICATION_DEVICE_DETECTED_TEXT: '[DEVICE_NAME] reports a problem. The help shows you what to do.',
    NOTIFICATION_CARTOMISER_HEADLINE: 'Check the pod',
    NOTIFICATION_CARTOMISER_TEXT:
      '[DEVICE_NAME] can’t heat this pod. Take it out, dry the contacts and push it back in.',
    NOTIFICATION_INT_TEMP_LOW_HEADLINE: 'Too cold',
    NOTIFICATION_INT_TEMP_LOW_TEXT: 'Let [DEVICE_NAME] warm up to room temperature before you use it.',
    NOTIFICATION_INT_TEMP_HIGH_HEADLINE: 'Too hot',
    NOTIFICATION_INT_TEMP_HIGH_TEXT: 'Put [DEVICE_NAME] in a cool place and leave it alone for a while.',
    NOTIFICATION_CHARGE_FAILED_HEADLINE: 'Not charging',
    NOTIFICATION_CHARGE_FAILED_TEXT: 'Unplug [DEVICE_NAME], check the cable and plug it in again.',
    NOTIFICATION_LOCKED_DEVICE_HEADLINE: 'Your device is locked',
    NOTIFICATION_LOCKED_DEVICE_TEXT: 'Unlock [DEVICE_NAME] in the app to use it.',
    NOTIFICATION_COOL_DOWN_HEADLINE: 'Time for a break',
    NOTIFICATION_COOL_DOWN_TEXT: '[DEVICE_NAME] has to cool down. Wait a moment before the next puff.',
    NOTIFICATION_VAPE_LONGER_HEADLINE: 'That was a long puff',
    NOTIFICATION_VAPE_LONGER_TEXT: '[DEVICE_NAME] stopped by itself. Shorter puffs keep it from overheating.',
    NOTIFICATION_FAIL_FLASH_HEADLINE: 'Your device can’t save its data',
    NOTIFICATION_FAIL_FLASH_TEXT:
      'Restart [DEVICE_NAME]. If the message comes back, please contact customer care.',
    NOTIFICATION_FUEL_FAILED_HEADLINE: 'Battery level unknown',
    NOTIFICATION_FUEL_FAILED_TEXT: '[DEVICE_NAME] can’t tell how full its battery is. Charge it fully once.',
    NOTIFICATION_PRESSURE_FAILED_HEADLINE: 'Puffs not recognised',
    NOTIFICATION_PRESSURE_FAILED_TEXT:
      '[DEVICE_NAME] doesn’t notice your puffs. Take the pod out and wipe the opening dry.',
    NOTIFICATION_UPDATE_FAILED_HEADLINE: 'Update not finished',
    NOTIFICATION_UPDATE_FAILED_TEXT: 'Keep [DEVICE_NAME] next to your phone and start the update again.',
    NOTIFICATION_PUFF_RESISTANCE_HEADLINE: 'Check the pod',
    NOTIFICATION_PUFF_RESISTANCE_TEXT:
      'The pod isn’t sitting right in [DEVICE_NAME]. Push it in until it clicks.',
    NOTIFICATION_SMART_POD_INFO_HEADLINE: 'Pod not recognised',
    NOTIFICATION_SMART_POD_INFO_TEXT: '[DEVICE_NAME] can’t read this pod. Take it out and push it back in.',
    NOTIFICATION_POD_INFO_HEADLINE: 'Pod not recognised',
    NOTIFICATION_POD_INFO_TEXT: '[DEVICE_NAME] doesn’t know this pod. Please use one that’s made for it.',
    NOTIFICATION_UI_DISPLAY_HEADLINE: 'Display problem',
    NOTIFICATION_UI_DISPLAY_TEXT:
      'The display of [DEVICE_NAME] isn’t responding. Plug the device in for a moment.',
    NOTIFICATION_HEATING_COMPONENTS_FAILURE_HEADLINE: 'Stop using your device',
    NOTIFICATION_HEATING_COMPONENTS_FAILURE_TEXT:
      'Something is wrong with the heating of [DEVICE_NAME]. Please contact customer care.',
  },
};
