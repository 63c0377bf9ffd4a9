import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import { ThingsHelper } from '#app/services/things/ThingsHelper';

/** Where the backend keeps the settings of this device. */
export async function thingOf({ deviceAddress }: { deviceAddress: string }): Promise<ThingsHelper> {
  return new ThingsHelper('QELO_DEVICE', await new DeviceHelper().getUuidByDeviceAddress(deviceAddress));
}
