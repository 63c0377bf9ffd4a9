import { setAutoLockEnabled, setAutolock } from '#app/device/sdk/deviceSettings';
import { DeviceProfiles } from '#app/foundation/devices';
import type { DeviceRecord } from '#app/foundation/store/records';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { isTaken } from '../device/answers';
import { thingOf } from '../device/thingOf';

export type Delay = { hours: number; minutes: number };

/** A device that locks at once could never be used. */
export const SHORTEST: Delay = { hours: 0, minutes: 1 };

export const convertToHoursAndMinutes = (minutes: number): Delay =>
  minutes > 0 ? { hours: Math.floor(minutes / 60), minutes: minutes % 60 } : SHORTEST;

export const minutesOf = ({ hours, minutes }: Delay) => hours * 60 + minutes;

const sendDelay = ({ deviceAddress }: DeviceRecord, delay: Delay) =>
  isTaken((onSuccess, onError) => setAutolock(deviceAddress, String(minutesOf(delay)), onSuccess, onError));

const sendEnabled = ({ deviceAddress, type = DeviceProfiles.ZARQ_2_PLUS }: DeviceRecord, isOn: boolean) =>
  isTaken((onSuccess, onError) => setAutoLockEnabled(deviceAddress, isOn, type, onSuccess, onError));

/** The kept delay is what counts: the device is told again. */
export async function restoreDelay(device: DeviceRecord): Promise<Delay | null> {
  const [kept] = await (await thingOf(device)).getPropertiesRefactor([
    { name: 'AUTOLOCK_TIMER', cast: ThingsHelper.CAST_FLOAT },
  ]);
  if (typeof kept !== 'number' || !Number.isFinite(kept)) return null;
  const delay = convertToHoursAndMinutes(kept);
  void sendDelay(device, delay);
  return delay;
}

/** On only once the device has agreed. */
export async function restoreEnabled(device: DeviceRecord): Promise<boolean> {
  const [kept] = await (await thingOf(device)).getPropertiesRefactor([
    { name: 'AUTOLOCK_ENABLED', cast: ThingsHelper.CAST_BOOLEAN },
  ]);
  return typeof kept === 'boolean' && (await sendEnabled(device, kept)) && kept;
}

export async function changeEnabled(device: DeviceRecord, isOn: boolean): Promise<boolean> {
  if (!(await sendEnabled(device, isOn))) return false;
  await (await thingOf(device)).updateProperty('AUTOLOCK_ENABLED', isOn);
  return true;
}

export async function changeDelay(device: DeviceRecord, delay: Delay, isOn: boolean): Promise<boolean> {
  if (!(await sendDelay(device, delay))) return false;
  await (await thingOf(device)).updateProperty('AUTOLOCK_TIMER', minutesOf(delay));
  // A new delay counts from the moment at which the lock is switched on.
  void sendEnabled(device, isOn);
  return true;
}
