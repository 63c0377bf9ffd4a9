import { DEFAULT_BATTERY_SAVER_THRESHOLD, DeviceProfiles } from '#app/foundation/devices';
import type { Device } from '#app/services/devices/Device';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { type BatterySaving, notifyBatterySaver } from './batteryNotifications';
import { reportToThing, updateDevice } from './deviceState';

type Flag = boolean | number | null;

export type SavingReport = {
  deviceAddress: string;
  batterySavingOn?: Flag;
  batterySavingEnabled?: Flag;
  batterySavingThresholdValue?: number | null;
};

export type CloudReport = SavingReport & { deviceType?: string; cloudLevel?: number; autotuneOn?: Flag };

const asFlag = (value?: Flag) => (value === undefined || value === null ? null : !!value);

const savingOf = (report: SavingReport): BatterySaving => ({
  batterySavingOn: asFlag(report.batterySavingOn),
  batterySavingEnabled: asFlag(report.batterySavingEnabled),
  batterySavingThresholdValue: report.batterySavingThresholdValue ?? DEFAULT_BATTERY_SAVER_THRESHOLD,
});

export async function onCloudInfoChange(report: CloudReport): Promise<void> {
  const { deviceAddress, deviceType, cloudLevel, autotuneOn } = report;
  const device = await new DeviceHelper().getByDeviceAddress(deviceAddress);
  const saving = savingOf(report);
  if (device) {
    void notifyBatterySaver(device, saving, cloudLevel);
    await reportCloudLevel(device, cloudLevel);
  }
  updateDevice(deviceAddress, {
    cloudLevel,
    autotuneOn: autotuneOn ?? undefined,
    // This model reports its saver in an event of its own.
    ...(deviceType !== DeviceProfiles.PELORA && saving),
  });
}

async function reportCloudLevel(device: Device, cloudLevel?: number): Promise<void> {
  if (!device.deviceThing || cloudLevel === undefined) return;
  const things = new ThingsHelper('QELO_DEVICE', device.deviceThing.uuid);
  const [known] = await things.getPropertiesRefactor([{ name: 'SET_CLOUD', cast: ThingsHelper.CAST_INT }]);
  if (known !== cloudLevel) reportToThing(device, 'SET_CLOUD', cloudLevel);
}

export async function onPowerSaveModeInfoChange(report: SavingReport): Promise<void> {
  const device = await new DeviceHelper().getByDeviceAddress(report.deviceAddress);
  const saving = savingOf(report);
  if (device) void notifyBatterySaver(device, saving);
  updateDevice(report.deviceAddress, saving);
}
