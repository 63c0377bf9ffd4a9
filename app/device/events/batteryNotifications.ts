import { getAemData } from '#app/content/aemData';
import { getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { Screens } from '#app/foundation/screens';
import type { DeviceRecord } from '#app/foundation/store/records';
import { replacePlaceholders } from '#app/foundation/text';
import {
  NotificationActions,
  NotificationCategories,
} from '#app/services/notifications/notificationVocabulary';
import { showLocalNotification } from '#app/services/notifications/showLocalNotification';

const kinds = {
  lowBattery: {
    key: 'NOTIFICATION_LOW_BATTERY',
    title: 'LOW-BATTERY ALERT',
    message: '[DEVICE_BATTERY_LEVEL]% of battery remaining on [DEVICE_NAME]',
  },
  saverOn: { key: 'NOTIFICATION_BS_MODE_ON', title: '', message: '' },
  saverOff: { key: 'NOTIFICATION_BS_MODE_OFF', title: '', message: '' },
} as const;

const SHOWN_MS = 5000;

function notify(kind: keyof typeof kinds, record: DeviceRecord): void {
  const { key, title, message } = kinds[kind];
  const texts = getAemData(Screens.NotificationOverlay);
  showLocalNotification({
    title: replacePlaceholders(getAemRawHeaderLabel(texts[`${key}_HEADLINE`], title), record),
    message: replacePlaceholders(getAemRawTextLabel(texts[`${key}_TEXT`], message), record),
    userInfo: {
      category: NotificationCategories.BATTERY,
      cta: NotificationActions.GO_TO_BATTERY_CONTROL,
      generatedAt: new Date(),
      duration: SHOWN_MS,
      icon: 'battery-in-charge',
      deviceAddress: record.deviceAddress,
      deviceColor: record.deviceColor,
      deviceType: record.type,
    },
  });
}

export const notifyLowBattery = (record: DeviceRecord, level: number) =>
  notify('lowBattery', { ...record, level });

export type BatterySaving = {
  batterySavingOn: boolean | null;
  batterySavingEnabled: boolean | null;
  batterySavingThresholdValue: number;
};

/** Tells when the battery saver has changed. The record is from before the report. */
export function notifyBatterySaver(
  before: DeviceRecord | null,
  saving: BatterySaving,
  cloudLevel = before?.cloudLevel,
): void {
  if (!before || !saving.batterySavingEnabled) return;
  const isSame = before.batterySavingEnabled === true && before.batterySavingOn === !!saving.batterySavingOn;
  if (isSame) return;
  const isLow = Number(before.level) < saving.batterySavingThresholdValue;
  notify(isLow ? 'saverOn' : 'saverOff', { ...before, ...saving, cloudLevel });
}
