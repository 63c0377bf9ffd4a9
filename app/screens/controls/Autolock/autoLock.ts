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

export type AutoLock = { isOn: boolean; delay: Delay };

/** As it was chosen last: a device that only does not answer has it still. */
export async function readKept(device: DeviceRecord): Promise<AutoLock> {
  const [isOn, minutes] = await (await thingOf(device)).getOwnProperties([
    { name: 'AUTOLOCK_ENABLED', cast: ThingsHelper.CAST_BOOLEAN },
    { name: 'AUTOLOCK_TIMER', cast: ThingsHelper.CAST_FLOAT },
  ]);
  return { isOn: isOn === true, delay: convertToHoursAndMinutes(Number(minutes)) };
}

/** The delay goes first: a device that was never told one would lock at once. */
export const send = async (device: DeviceRecord, { isOn, delay }: AutoLock) =>
  (await sendDelay(device, delay)) && (await sendEnabled(device, isOn));

export async function changeEnabled(device: DeviceRecord, wanted: AutoLock): Promise<boolean> {
  const { isOn } = wanted;
  if (!(await (isOn ? send(device, wanted) : sendEnabled(device, isOn)))) return false;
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
