import type { AemData } from '#app/content/aemData';
import { Screens } from '#app/foundation/screens';
import { devicesActions } from '#app/foundation/store/actions';
import type { DeviceRecord } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { checkFirmware } from './firmwareNotice';

const lastOfPairing: readonly string[] = [Screens.Pairing_PairDevice, Screens.ThemeUnlock];

/** When a pairing was closed: the device that came out of it, once. */
export function takeNewDevice(closedScreen: string, aemData: AemData): DeviceRecord | null {
  if (!lastOfPairing.includes(closedScreen)) return null;
  new AnalyticsHelper().logFirebaseEventScreenView('homescreen');
  // One that is paired anew keeps its place in the list.
  const device = store.getState().devices.devices.find(({ isNewlyPairedDevice }) => isNewlyPairedDevice);
  if (!device) return null;
  void checkFirmware(device.deviceAddress, aemData);
  store.dispatch(devicesActions.updateDevice(device.deviceAddress, { isNewlyPairedDevice: false }));
  return device;
}
