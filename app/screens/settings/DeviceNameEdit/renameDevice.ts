import { getAdvertisingNameAvailable } from '#app/device/sdk/deviceReads';
import { setAdvertisingName } from '#app/device/sdk/deviceSettings';
import { devicesActions } from '#app/foundation/store/actions';
import type { DeviceRecord } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';
import { isSupportedService, type Market } from '#app/foundation/tenant';

/** Older devices keep the name that they send; then only the app knows the new one. */
async function tellDevice(market: Market, deviceAddress: string, name: string): Promise<boolean> {
  if (!isSupportedService('ZARQ_ADVERTISING_NAME', market)) return true;
  const [answer] = await getAdvertisingNameAvailable(deviceAddress);
  if (!answer) return false;
  if (answer.isAdvertisingNameAvailable !== true) return true;
  const [, error] = await setAdvertisingName(deviceAddress, name);
  return !error;
}

/** False when the device did not take its new name: then it keeps the old one everywhere. */
export async function renameDevice(market: Market, device: DeviceRecord | null, name: string) {
  if (!device?.connected || !(await tellDevice(market, device.deviceAddress, name))) return false;
  store.dispatch(devicesActions.updateDevice(device.deviceAddress, { deviceName: name }));
  return true;
}
