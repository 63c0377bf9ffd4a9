/*
 * Sets up the device listeners afresh and has the stored devices disconnected, before Bluetooth,
 * position and network are followed.
 */
import { BluetoothHelper } from '#app/device/bluetooth/BluetoothHelper';
import { GPSHelper } from '#app/device/bluetooth/GPSHelper';
import {
  disconnectAllDevicesInStorage,
  removeDeviceListeners,
  setupDeviceListeners,
} from '#app/device/events/deviceListeners';
import type { AppConfig } from '#app/foundation/appConfig';
import { listenToNetwork } from './networkListeners';

/** Listens anew to everything that reports from outside. Safe to repeat. */
export async function startListeners(config: AppConfig | null) {
  removeDeviceListeners();
  setupDeviceListeners();
  // This step is waited for: if it throws, nothing below is registered and the caller gets the
  // error.
  await disconnectAllDevicesInStorage(config);
  void BluetoothHelper.registerStatusListener();
  void GPSHelper.registerStatusListener();
  listenToNetwork();
}
