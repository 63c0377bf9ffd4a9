import type { MarketCloudConfig } from '#app/device/cloudPresets';
import { DEFAULT_BATTERY_SAVER_THRESHOLD, DeviceProfiles } from '#app/foundation/devices';
import type { DeviceRecord } from '#app/foundation/store/records';

/** How a device saves its battery. */
export type Saving = {
  /** It works with less power right now, by the user's wish or the saver's. */
  isLowPower: boolean;
  isSaverOn: boolean;
  /** Percent: below it the saver sets in. */
  threshold: number;
};

export const savingOf = (device: DeviceRecord): Saving => ({
  isLowPower: Boolean(device.batterySavingOn),
  isSaverOn: Boolean(device.batterySavingEnabled),
  threshold: device.batterySavingThresholdValue ?? DEFAULT_BATTERY_SAVER_THRESHOLD,
});

export const isLimited = ({ level = 0 }: DeviceRecord, { isSaverOn, threshold }: Saving) =>
  isSaverOn && level < threshold;

export const isSaverActive = (device: DeviceRecord) => isLimited(device, savingOf(device));

export type SavingCommand = [
  profile: string,
  deviceAddress: string,
  cloudLevel: number,
  saverEnabled: number,
  threshold: number,
  lowPowerLevel: number,
  isSaverOn: boolean,
  isManualLowPower: boolean,
  isSaving: boolean,
];

function commandFor(
  device: DeviceRecord,
  wanted: Saving,
  config: MarketCloudConfig,
  cloudLevel: number,
  isManualLowPower: boolean,
): SavingCommand {
  return [
    device.type || DeviceProfiles.ZARQ_2_PLUS,
    device.deviceAddress,
    cloudLevel,
    Number(wanted.isSaverOn),
    wanted.threshold,
    config.LOWPOWER.value,
    wanted.isSaverOn,
    isManualLowPower,
    isLimited(device, wanted) || wanted.isLowPower,
  ];
}

/** Lowers the power, or brings back the one from before the user lowered it. */
export function lowPowerCommand(
  device: DeviceRecord,
  wanted: Saving,
  config: MarketCloudConfig,
  wasManualLowPower: boolean,
) {
  const { type, cloudLevel, previousCloudLevel } = device;
  const smooth = config.SMOOTH.value;
  const lowered =
    type === DeviceProfiles.PELORA ? Math.min(cloudLevel ?? smooth, smooth) : config.LOWPOWER.value;
  const kept = wasManualLowPower ? previousCloudLevel : cloudLevel;
  const level = wanted.isLowPower ? lowered : (kept ?? config.BALANCED.value);
  return commandFor(device, wanted, config, level, wanted.isLowPower);
}

/** Switches the saver or moves its threshold; the power and what the user chose besides stay. */
export function saverCommand(
  device: DeviceRecord,
  wanted: Saving,
  config: MarketCloudConfig,
  isManualLowPower: boolean,
) {
  const level = device.cloudLevel ?? config.BALANCED.value;
  return commandFor(device, wanted, config, level, isManualLowPower);
}
