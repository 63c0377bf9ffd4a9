import { waitForAsync } from '#app/foundation/waits';
import type { Device } from '#app/services/devices/Device';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import type { DeviceEvents } from '#platform/deviceEvents';
import { notifyLowBattery } from './batteryNotifications';
import { reportToThing, updateDevice } from './deviceState';

type BatteryReport = DeviceEvents['onBatteryInfoChange'];

const TRY_EVERY_MS = 10_000;
const GIVE_UP_MS = 10 * 60_000;

/** The latest report of each device that still has no thing at the backend. */
const waiting = new Map<string, BatteryReport>();

const findDevice = async (deviceAddress: string) => {
  const device = await new DeviceHelper().getByDeviceAddress(deviceAddress);
  return device?.deviceThing ? device : null;
};

export async function onBatteryInfoChange(report: BatteryReport): Promise<void> {
  const { deviceAddress, level, isCharging } = report;
  updateDevice(deviceAddress, { level, isCharging });
  const device = await findDevice(deviceAddress);
  if (device) {
    // An older report that still waits must not come after this one.
    waiting.delete(deviceAddress);
    return checkBattery(device, report);
  }

  const isWaiting = waiting.has(deviceAddress);
  waiting.set(deviceAddress, report);
  if (isWaiting) return;
  const isOver = async () => !waiting.has(deviceAddress) || !!(await findDevice(deviceAddress));
  await waitForAsync(isOver, TRY_EVERY_MS, GIVE_UP_MS);
  const found = await findDevice(deviceAddress);
  const latest = waiting.get(deviceAddress);
  waiting.delete(deviceAddress);
  if (found && latest) await checkBattery(found, latest);
}

async function checkBattery(device: Device, { level, isCharging }: BatteryReport): Promise<void> {
  const { deviceObject } = device;
  if (deviceObject?.connected && !isCharging) {
    const threshold = await getAlertThreshold(device);
    if (threshold > 0 && level < threshold) notifyLowBattery(deviceObject, level);
  }
  reportToThing(device, 'BATTERY_PERCENTAGE', level);
}

/** The device's own setting, else the user's; 0 when the alert is off. */
async function getAlertThreshold({ deviceThing }: Device): Promise<number> {
  const ownOf = (name: string) => deviceThing?.properties?.find(({ type }) => type === name)?.data;
  const [isEnabled, threshold] = await new ThingsHelper('CUSTOMER').getProperties([
    { name: 'BATTERY_THRESHOLD_ENABLED', cast: ThingsHelper.CAST_BOOLEAN },
    { name: 'BATTERY_THRESHOLD', cast: ThingsHelper.CAST_INT },
  ]);
  const own = ownOf('BATTERY_THRESHOLD_ENABLED');
  if (own === undefined ? isEnabled !== true : own !== 'true') return 0;
  return Number(ownOf('BATTERY_THRESHOLD') ?? threshold) || 0;
}
