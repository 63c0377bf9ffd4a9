/*
 * Reads and changes the low battery warning, which is kept in the backend and, for some models, in
 * the device as well. For those models the device leads: its answers are copied to the backend,
 * and the kept values stand in when it is silent. For the others the backend write is the whole
 * change. The setters return just the fields that changed, for the caller to merge.
 */
import { setBatteryAlertThreshold, setBatteryAlertType } from '#app/device/sdk/deviceAlerts';
import { getRechargeRemindersData, getVrrSupported } from '#app/device/sdk/deviceReads';
import {
  BatteryRemindersAlertType,
  DEFAULT_BATTERY_REMINDER_ALERT_TYPE,
  DEFAULT_LOW_BATTERY_THRESHOLD,
  DeviceProfiles,
} from '#app/foundation/devices';
import type { DeviceRecord } from '#app/foundation/store/records';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { thingOf } from '../device/thingOf';

/** The warning of a low battery: below the threshold, in percent. */
export type BatteryAlert = { isOn: boolean; threshold: number; alertType: number };

export const noAlert: BatteryAlert = {
  isOn: false,
  threshold: DEFAULT_LOW_BATTERY_THRESHOLD,
  alertType: BatteryRemindersAlertType.NoAlert,
};

/** These models give the warning themselves; for the others the phone does. */
export const warnsByItself = ({ type }: DeviceRecord) =>
  type === DeviceProfiles.ZARQ_3_PLUS || type === DeviceProfiles.PELORA;

/**
 * `readKept` takes the results apart by position, so the switch has to come before the threshold.
 */
const properties = [
  { name: 'BATTERY_THRESHOLD_ENABLED', cast: ThingsHelper.CAST_BOOLEAN },
  { name: 'BATTERY_THRESHOLD', cast: ThingsHelper.CAST_INT },
] as const;

async function write(device: DeviceRecord, property: string, value: boolean | number): Promise<boolean> {
  const [, error] = await (await thingOf(device)).updateProperty(property, value);
  return !error;
}

/**
 * False and 0 count as values, so a warning switched off for one device is not overruled by the
 * common setting.
 */
const isValue = (value: unknown) => typeof value === 'boolean' || Number.isFinite(value);

/** As the backend has it: for the device, else for all of the user's devices. */
async function readKept(device: DeviceRecord) {
  const own = await (await thingOf(device)).getOwnProperties(properties);
  const common = await new ThingsHelper('CUSTOMER').getProperties(properties);
  // Decided for each property on its own: own values of undefined and 20 with common ones of true
  // and 15 give true and 20.
  const [isOn, threshold] = own.map((value, place) => (isValue(value) ? value : common[place]));
  return { isOn, threshold };
}

/** What is in force. The device's own word counts; one that does not answer keeps what it has. */
export async function loadBatteryAlert(device: DeviceRecord): Promise<BatteryAlert> {
  const kept = await readKept(device);
  // The kept properties include no alert type, so a warning that is on gets the default one.
  const asKept: BatteryAlert = {
    isOn: kept.isOn === true,
    threshold: Number.isFinite(kept.threshold) ? Number(kept.threshold) : DEFAULT_LOW_BATTERY_THRESHOLD,
    alertType: kept.isOn === true ? DEFAULT_BATTERY_REMINDER_ALERT_TYPE : BatteryRemindersAlertType.NoAlert,
  };
  if (!warnsByItself(device)) return asKept;

  const [isSupported, silence] = await getVrrSupported(device.deviceAddress);
  // Without an answer nothing is written, so the kept values survive a device out of reach.
  if (silence) return asKept;
  // A device without support counts as switched off with the default threshold, and the backend is
  // brought into line with that below.
  const [reminders] = isSupported ? await getRechargeRemindersData(device.deviceAddress) : [noReminders];
  if (!reminders) return asKept;
  const { alertType, maxBatteryThr: threshold } = reminders;
  const isOn = alertType !== BatteryRemindersAlertType.NoAlert;
  // Only differences are written. The outcome is ignored, because the device's values are returned
  // either way.
  if (kept.isOn !== isOn) await write(device, 'BATTERY_THRESHOLD_ENABLED', isOn);
  if (kept.threshold !== threshold) await write(device, 'BATTERY_THRESHOLD', threshold);
  return { isOn, threshold, alertType };
}

const noReminders = { alertType: noAlert.alertType, maxBatteryThr: noAlert.threshold };

/** What a change has led to; null when it was not made. */
type Changed = Promise<Partial<BatteryAlert> | null>;

export async function setAlertType(device: DeviceRecord, wanted: number): Changed {
  const [answer] = await setBatteryAlertType(device.deviceAddress, wanted);
  if (!answer) return null;
  // The type the device answers with counts, even if it is not the wanted one.
  const { alertType } = answer as { alertType: number };
  const isOn = alertType !== BatteryRemindersAlertType.NoAlert;
  await write(device, 'BATTERY_THRESHOLD_ENABLED', isOn);
  return { alertType, isOn };
}

export async function switchAlert(device: DeviceRecord, isOn: boolean): Changed {
  if (warnsByItself(device)) {
    // Here the type is the switch: off and on again ends with the default type, not the one chosen
    // before.
    const { NoAlert } = BatteryRemindersAlertType;
    return setAlertType(device, isOn ? DEFAULT_BATTERY_REMINDER_ALERT_TYPE : NoAlert);
  }
  return (await write(device, 'BATTERY_THRESHOLD_ENABLED', isOn)) ? { isOn } : null;
}

export async function setAlertThreshold(device: DeviceRecord, wanted: number): Changed {
  if (!warnsByItself(device)) {
    return (await write(device, 'BATTERY_THRESHOLD', wanted)) ? { threshold: wanted } : null;
  }
  const [answer] = await setBatteryAlertThreshold(device.deviceAddress, wanted);
  if (!answer) return null;
  const { maxBatteryThr: threshold } = answer as { maxBatteryThr: number };
  // If this write fails the change still stands in the device, and the next load that reaches it
  // writes the difference.
  await write(device, 'BATTERY_THRESHOLD', threshold);
  return { threshold };
}
