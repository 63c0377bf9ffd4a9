/*
 * Connects the events of the device SDK with their handlers and brings the device records into a
 * known state when the app starts. Reports pass through listen, which keeps a failing handler from
 * disturbing anything else. Small reports are written straight to the store here, while larger
 * ones go to the handlers of the neighbouring modules. The subscriptions are held in one module
 * variable, so one set is active at a time.
 */
import { isIn } from '#app/foundation/access';
import type { AppConfig } from '#app/foundation/appConfig';
import { store } from '#app/foundation/store/store';
import { isNullOrWhiteSpace } from '#app/foundation/text';
import { waitFor } from '#app/foundation/waits';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import type { DeviceEvents } from '#platform/deviceEvents';
import { vindelEvents } from '#platform/deviceSdk';
import { letGoOfAll, startReconnectionJob } from '../sdk/connection';
import { onLiveLogData } from '../usage/liveLogData';
import { onLivePuffData } from '../usage/livePuffData';
import { onBatteryInfoChange } from './batteryEvents';
import { onCloudInfoChange, onPowerSaveModeInfoChange } from './cloudEvents';
import { onConnectionStateChange } from './connectionEvents';
import { reportToThing, updateDevice } from './deviceState';
import { onPodConnectionChange } from './podEvents';
import { onPuffRecordsCounter } from './puffCounter';

const RESTORE_LIMIT_MS = 2000;

const findDevice = (deviceAddress: string) => new DeviceHelper().getByDeviceAddress(deviceAddress);

async function onLockInfoChange({ deviceAddress, locked }: DeviceEvents['onLockInfoChange']) {
  // The store is written before the device is looked up, so the screen does not wait for the
  // look-up. Without a device or a thing, reportToThing sends nothing.
  updateDevice(deviceAddress, { locked });
  reportToThing(await findDevice(deviceAddress), 'LOCK_DEVICE', locked);
}

async function onFindVapeInfo({ deviceAddress, isAlerting, seconds }: DeviceEvents['onFindVapeInfo']) {
  updateDevice(deviceAddress, { isAlerting, seconds });
  // The thing gets the number of seconds, while the record also keeps whether the alarm is on.
  reportToThing(await findDevice(deviceAddress), 'FLASH_DEVICE', seconds);
}

/**
 * The two parts are independent: a report may carry the setting, the user's choice, or both. The
 * type check keeps a missing setting from overwriting the stored one, and a choice other than
 * 'granted' is logged as 'denied'.
 */
function onEnableBackgroundSync(report: DeviceEvents['onEnableBackgroundSync']) {
  const { deviceAddress, backgroundSyncEnabled, syncPermissionChoice } = report;
  if (typeof backgroundSyncEnabled === 'boolean') updateDevice(deviceAddress, { backgroundSyncEnabled });
  if (!syncPermissionChoice) return;
  const result = syncPermissionChoice === 'granted' ? 'granted' : 'denied';
  new AnalyticsHelper().logFirebaseEventPermissionRequest(Events.COMPANION_APP, result);
}

/**
 * The type parameter ties the event name to the shape of its report, so a handler for another
 * event does not compile. Awaiting inside the try catches rejected promises as well as direct
 * throws, but only if the handler returns its promise.
 */
function listen<Name extends keyof DeviceEvents>(
  event: Name,
  handle: (report: DeviceEvents[Name]) => unknown,
) {
  return vindelEvents.addListener(event, async (report) => {
    try {
      await handle(report);
    } catch {
      // The device reports again; a report that could not be taken must not disturb the user.
    }
  });
}

let subscriptions: { remove(): void }[] = [];

/** Keeps what the app knows of its devices up to date, whatever screen is shown. */
export function setupDeviceListeners(): void {
  // A repeated setup first drops the earlier set, or each report would be handled twice.
  removeDeviceListeners();
  subscriptions = [
    listen('onConnectionStateChange', onConnectionStateChange),
    listen('onBatteryInfoChange', onBatteryInfoChange),
    listen('onLockInfoChange', onLockInfoChange),
    listen('onCloudInfoChange', onCloudInfoChange),
    listen('onLedChange', ({ deviceAddress, ledLevel }) => updateDevice(deviceAddress, { ledLevel })),
    listen('onHapticChange', ({ deviceAddress, hapticLevel }) =>
      updateDevice(deviceAddress, { hapticLevel }),
    ),
    listen('onBuzzChange', ({ deviceAddress, buzzLevel }) => updateDevice(deviceAddress, { buzzLevel })),
    listen('onStartPuffHistorySync', ({ deviceAddress, numPuffsToSync }) =>
      updateDevice(deviceAddress, { isSyncingHistory: true, numPuffsToSync }),
    ),
    listen('onPuffRecordsCounter', onPuffRecordsCounter),
    listen('onLivePuffData', onLivePuffData),
    listen('onLiveLogData', onLiveLogData),
    listen('onFindVapeInfo', onFindVapeInfo),
    listen('onPowerSaveModeInfoChange', onPowerSaveModeInfoChange),
    listen('onPodConnectionChange', onPodConnectionChange),
    listen('onEnableBackgroundSync', onEnableBackgroundSync),
  ];
}

/** Screens that listen to the same events keep their own listeners. */
export function removeDeviceListeners(): void {
  for (const subscription of subscriptions) subscription.remove();
  subscriptions = [];
}

/** Nothing is connected when the app starts; for a person who is in, the phone looks for the devices from here on. */
export async function disconnectAllDevicesInStorage(appConfig?: AppConfig | null): Promise<void> {
  const devices = appConfig?.devices;
  if (!Array.isArray(devices) || devices.length === 0) return;
  // The records may still be on their way into the store at this point, and the resets below are
  // meant for them.
  await waitFor(() => store.getState().devices.devices.length > 0, RESTORE_LIMIT_MS);
  // Asked once, so all devices of the loop are treated alike.
  const isAwaited = await isIn();
  // A logout that was cut off may have left them.
  if (!isAwaited) letGoOfAll();
  for (const { deviceAddress } of devices) {
    if (isNullOrWhiteSpace(deviceAddress)) continue;
    updateDevice(deviceAddress, {
      connected: false,
      connecting: false,
      isInUpdateMode: false,
      // Nobody has heard of the end of an alarm that outlived the app.
      isAlerting: false,
    });
    // Comes after the reset, which could otherwise wipe out what the job has just noted.
    if (isAwaited) startReconnectionJob(deviceAddress, false);
  }
}
