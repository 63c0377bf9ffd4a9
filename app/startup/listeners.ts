import { BluetoothHelper } from '#app/device/bluetooth/BluetoothHelper';
import { GPSHelper } from '#app/device/bluetooth/GPSHelper';
import {
  disconnectAllDevicesInStorage,
  removeDeviceListeners,
  setupDeviceListeners,
} from '#app/device/events/deviceListeners';
import { pushCalculatedData, pushRawData } from '#app/device/usage/uploads';
import type { AppConfig } from '#app/foundation/appConfig';
import {
  removeNotificationsListeners,
  setupNotificationsListener,
} from '#app/navigation/notifications/marketingNotifications';
import { setupBranchIoListener } from '#app/services/deepLinks';
import { NetworkHelper } from '#app/services/http/NetworkHelper';
import { appState } from '#platform/appState';

/** Listens anew to everything that reports from outside. Safe to repeat. */
export async function startListeners(config: AppConfig | null) {
  removeDeviceListeners();
  setupDeviceListeners();
  await disconnectAllDevicesInStorage(config);
  void BluetoothHelper.registerStatusListener();
  void GPSHelper.registerStatusListener();
  void NetworkHelper.registerStatusListener();
  removeNotificationsListeners();
  setupNotificationsListener();
  setupBranchIoListener();
  if (appState.current() !== 'active') return;
  void pushCalculatedData();
  void pushRawData();
}
