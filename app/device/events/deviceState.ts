import type { DeviceProperty } from '#app/foundation/deviceProperties';
import { devicesActions } from '#app/foundation/store/actions';
import type { DeviceRecord } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';
import type { Device } from '#app/services/devices/Device';
import { ThingsHelper } from '#app/services/things/ThingsHelper';

export function updateDevice(deviceAddress: string, payload: Partial<DeviceRecord>): void {
  store.dispatch(devicesActions.updateDevice(deviceAddress, payload));
}

/** Tells the backend what the device reported, when it knows the device and there is something to tell. */
export function reportToThing(
  device: Device | null,
  property: DeviceProperty,
  value: number | boolean | null | undefined,
): void {
  const uuid = device?.deviceThing?.uuid;
  if (!uuid || value === undefined || value === null) return;
  void new ThingsHelper('QELO_DEVICE', uuid).updateProperty(property, value);
}
