/*
 * Takes a device's cloud level and battery saver settings into the store, then raises a saver
 * notice and updates the device's thing where needed. Both handlers bring the saver fields into
 * one form with savingOf and write them through recordOf before their first await. The record from
 * before that write then goes to notifyBatterySaver, which can so compare old and new.
 */
import { DEFAULT_BATTERY_SAVER_THRESHOLD, DeviceProfiles } from '#app/foundation/devices';
import { getStoreDeviceByAddress } from '#app/foundation/store/devices';
import type { DeviceRecord } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';
import type { Device } from '#app/services/devices/Device';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import type { DeviceEvents } from '#platform/deviceEvents';
import { type BatterySaving, notifyBatterySaver } from './batteryNotifications';
import { reportToThing, updateDevice } from './deviceState';

type Flag = boolean | number | null;

type SavingReport = {
  batterySavingOn?: Flag;
  batterySavingEnabled?: Flag;
  batterySavingThresholdValue?: number | null;
};

/**
 * 0 becomes false and 1 becomes true, while a missing value stays null, so that unknown is not
 * taken for off.
 */
const asFlag = (value?: Flag) => (value === undefined || value === null ? null : !!value);

/**
 * A missing threshold gets the default, but a reported 0 is kept, as ?? gives way to null and
 * undefined alone.
 */
export const savingOf = (report: SavingReport): BatterySaving => ({
  batterySavingOn: asFlag(report.batterySavingOn),
  batterySavingEnabled: asFlag(report.batterySavingEnabled),
  batterySavingThresholdValue: report.batterySavingThresholdValue ?? DEFAULT_BATTERY_SAVER_THRESHOLD,
});

/** Writes what is new at once, so that of two reports about the same change only the first finds a difference. */
function recordOf(deviceAddress: string, changes: Partial<DeviceRecord>): DeviceRecord | null {
  const before = getStoreDeviceByAddress(store.getState(), deviceAddress);
  updateDevice(deviceAddress, changes);
  return before;
}

export async function onCloudInfoChange(report: DeviceEvents['onCloudInfoChange']): Promise<void> {
  const { deviceAddress, deviceType, cloudLevel, autotuneOn } = report;
  // This model reports its saver in an event of its own.
  const saving = deviceType === DeviceProfiles.PELORA ? null : savingOf(report);
  // Spreading null adds no fields, so for the model without saver data here the saver fields of
  // the record keep their values.
  const before = recordOf(deviceAddress, { cloudLevel, autotuneOn, ...saving });
  const device = await new DeviceHelper().getByDeviceAddress(deviceAddress);
  if (!device) return;
  if (saving) notifyBatterySaver(before, saving, cloudLevel);
  await reportCloudLevel(device, cloudLevel);
}

async function reportCloudLevel(device: Device, cloudLevel: number): Promise<void> {
  if (!device.deviceThing) return;
  const things = new ThingsHelper('QELO_DEVICE', device.deviceThing.uuid);
  // The cast matters: things hold their data as text, and '45' would differ from 45 in the strict
  // comparison below, causing a write for an unchanged level.
  const [known] = await things.getOwnProperties([{ name: 'SET_CLOUD', cast: ThingsHelper.CAST_INT }]);
  if (known !== cloudLevel) reportToThing(device, 'SET_CLOUD', cloudLevel);
}

export async function onPowerSaveModeInfoChange(
  report: DeviceEvents['onPowerSaveModeInfoChange'],
): Promise<void> {
  const saving = savingOf(report);
  const before = recordOf(report.deviceAddress, saving);
  const device = await new DeviceHelper().getByDeviceAddress(report.deviceAddress);
  if (device) notifyBatterySaver(before, saving);
}
