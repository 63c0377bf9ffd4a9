import type { PairedDeviceEntry } from '#app/foundation/appConfig';
import { fail, ok, type ResultPair } from '#app/foundation/resultPair';
import { devicesActions } from '#app/foundation/store/actions';
import type { DeviceRecord } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';
import { selectDeviceThing } from '#app/foundation/store/things';
import type { Thing } from '#app/foundation/thing';
import { type FirmwareProperties, getFirmwareProperties } from '#app/services/backend/iot';

/** A paired device as it was when it was built. */
export class Device {
  deviceObject?: DeviceRecord;
  deviceThing?: Thing | null;

  constructor(readonly device: PairedDeviceEntry | null = null) {}

  build(): this {
    const { devices } = store.getState().devices;
    if (devices.length === 0) return this;
    const record = devices.find(({ deviceAddress }) => deviceAddress === this.device?.deviceAddress);
    if (record) this.deviceObject = { ...record };
    this.deviceThing = this.getThing();
    return this;
  }

  getThing(): Thing | null {
    return selectDeviceThing(store.getState().things, this.deviceObject?.serialNumber);
  }

  /** Asks the backend which firmware it has for this device, and keeps the answer in the device's record. */
  async refreshFirmwareProperties(): Promise<ResultPair<FirmwareProperties>> {
    const { deviceObject } = this;
    // Looked up anew: the question may come late, and after a logout there is nobody to ask for.
    const deviceThing = this.getThing();
    if (!deviceThing || !deviceObject)
      return fail(new Error('[Device|refreshFirmwareProperties] unknown device'));
    const [answer, error] = await getFirmwareProperties(deviceThing.vendor, deviceThing.uuid);
    if (error) return fail(error);
    const firmware = answer?.data?.[0];
    if (!firmware) return fail(new Error('[Device|refreshFirmwareProperties] invalid firmware properties'));
    store.dispatch(devicesActions.updateDevice(deviceObject.deviceAddress, { firmware }));
    return ok(firmware);
  }
}
