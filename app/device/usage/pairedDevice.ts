import type { Thing } from '#app/foundation/thing';
import { waitForAsync } from '#app/foundation/waits';
import type { Device } from '#app/services/devices/Device';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';

const TRY_EVERY_MS = 1000;
/** A device paired a moment ago gets its thing within seconds; one without a connection may take minutes. */
const GIVE_UP_MS = 5 * 60_000;

export type DeviceWithThing = Device & { deviceThing: Thing };

const hasThing = (device: Device | null): device is DeviceWithThing => !!device?.deviceThing;

const find = (deviceAddress: string) => new DeviceHelper().getByDeviceAddress(deviceAddress);

const waits = new Map<string, Promise<unknown>>();

/** Everybody who waits for the same device waits together; null when it never gets its thing. */
export async function waitForDeviceThing(deviceAddress: string): Promise<DeviceWithThing | null> {
  const wait =
    waits.get(deviceAddress) ??
    waitForAsync(async () => hasThing(await find(deviceAddress)), TRY_EVERY_MS, GIVE_UP_MS).finally(() =>
      waits.delete(deviceAddress),
    );
  waits.set(deviceAddress, wait);
  await wait;
  const device = await find(deviceAddress);
  return hasThing(device) ? device : null;
}
