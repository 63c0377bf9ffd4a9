import { pushCalculatedData, pushRawData } from '#app/device/usage/uploads';
import { getAppConfig } from '#app/foundation/appConfig';
import { InitialNotificationHolder } from '#app/foundation/holders/InitialNotificationHolder';
import { NotificationOverlayHolder } from '#app/foundation/holders/NotificationOverlayHolder';
import { store } from '#app/foundation/store/store';
import { handleNotification } from '#app/navigation/notifications/handleNotification';
import { checkForStoredNotification } from '#app/navigation/notifications/marketingNotifications';
import type { FirmwareUpgradeHandle } from '#app/screens/settings/firmware/FirmwareUpgrade';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { setUserSettings } from '#app/services/backend/iot';
import { SalesForceMarketingCloudHelper } from '#app/services/crm/SalesForceMarketingCloudHelper';
import { UserHelper } from '#app/services/session/UserHelper';
import { phoneInfo } from '#platform/deviceInfo';
import { Navigation } from '#platform/navigation';
import { splash } from '#platform/splash';
import { passSurveyData } from './passSurveyData';

const SETTLING_MS = 500;

/** Once the screen has opened. */
export function doOpeningWork(): void {
  void setUserSettings({ settingName: 'app_version', value: phoneInfo.appVersion });
  // A survey that knows nothing about the user just asks nobody.
  passSurveyData().catch(() => {});
  const { devices } = store.getState().devices;
  if (devices.length > 0) new AnalyticsHelper().logFirebaseEventPairedDevicesCounter(devices);
}

/** Each time the screen comes into view, also after a screen above it was closed. */
export function doAppearanceWork(): void {
  setTimeout(splash.hide, SETTLING_MS);
  setTimeout(checkForStoredNotification, SETTLING_MS);
  const launchNotification = InitialNotificationHolder.get();
  if (!launchNotification) return;
  InitialNotificationHolder.set(null);
  setTimeout(() => handleNotification({ ...launchNotification }), SETTLING_MS);
}

/** When the app comes back to the foreground; no step waits for another. */
export function doForegroundWork(): void {
  void pushCalculatedData();
  void pushRawData();
  void refreshMarketingToken();
  refreshNotificationIndicator();
}

async function refreshMarketingToken(): Promise<void> {
  const [config] = await getAppConfig();
  if (config?.sfmcInit) await new SalesForceMarketingCloudHelper().saveSFMCToken();
}

export function refreshNotificationIndicator(): void {
  // The bell keeps its mark until the next look.
  new UserHelper().onReady((helper) => helper.refreshNotificationIndicator()).catch(() => {});
}

/** Takes away the in-app notifications that are still up. */
export function dismissNotifications(): void {
  for (const id of NotificationOverlayHolder.getOverlaysId()) void Navigation.dismissOverlay(id);
  NotificationOverlayHolder.resetOverlaysId();
}

/** An update that was cut off is taken up again, one device at a time. */
export async function resumeFirmwareUpdate(firmwareUpdate: FirmwareUpgradeHandle | null): Promise<void> {
  for (const device of store.getState().devices.devices) {
    if (await firmwareUpdate?.doCheckDeviceStillInDfu(device)) return;
  }
}
