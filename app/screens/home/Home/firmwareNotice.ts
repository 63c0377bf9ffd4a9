/*
 * Looks up one device by its address, has its firmware properties refreshed and, if the first
 * result counts as an update, shows a local notification. The notification's data carries the
 * device address and a call to action for the device settings, so whoever handles a tap knows
 * which device is meant.
 */
import type { AemData } from '#app/content/aemData';
import { getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { replacePlaceholders } from '#app/foundation/text';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import { hasFirmwareUpdate } from '#app/services/devices/hasFirmwareUpdate';
import {
  NotificationActions,
  NotificationCategories,
} from '#app/services/notifications/notificationVocabulary';
import { showLocalNotification } from '#app/services/notifications/showLocalNotification';
import { runAfterInteractions } from '#platform/interactions';

/** Asks the backend for newer firmware and tells the user when there is some. */
export async function checkFirmware(deviceAddress: string, aemData: AemData): Promise<void> {
  const device = await new DeviceHelper().getByDeviceAddress(deviceAddress);
  // An unknown device and a refresh that yields nothing both end as an empty list, so firmware is
  // undefined here and hasFirmwareUpdate decides about that too.
  const [firmware] = (await device?.refreshFirmwareProperties()) ?? [];
  if (!hasFirmwareUpdate(firmware)) return;
  const { deviceName } = device?.deviceObject ?? {};

  // The notice waits for running interactions to end, and the promise of checkFirmware does not
  // wait for the notice.
  runAfterInteractions(() =>
    showLocalNotification({
      title: getAemRawHeaderLabel(aemData.NOTIFICATION_NEW_FMW_HEADLINE),
      message: replacePlaceholders(getAemRawTextLabel(aemData.NOTIFICATION_NEW_FMW_TEXT), { deviceName }),
      userInfo: {
        category: NotificationCategories.FIRMWARE_UPDATE,
        cta: NotificationActions.GO_TO_DEVICE_SETTINGS,
        generatedAt: new Date(),
        duration: 5000,
        icon: 'alert-triangle-outline',
        deviceAddress,
      },
    }),
  );
}
