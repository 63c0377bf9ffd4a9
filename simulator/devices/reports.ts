/*
 * Turns the state of a device into the reports that its events carry. Each entry pairs a reader
 * with the event it belongs to, so a command can return the same report that an echo emits.
 * Nothing is stored here: a report is computed from the device it is given.
 */
import type { DeviceEvents } from '#platform/deviceEvents';
import { describePod } from './pods';
import type { SimulatedDevice } from './simulatedDevice';
import type { World } from './world';

/**
 * Manual mode saves at any level. The automatic one needs a level below the threshold: with 20, a
 * level of 19 saves and 20 does not.
 */
export const isSaving = (device: SimulatedDevice): boolean =>
  device.manualLowPowerMode === 1 ||
  (device.batterySavingEnabled === 1 && device.level < device.batterySavingThresholdValue);

/**
 * Shared by the cloud and saving reports, so the two cannot disagree.
 */
const savingOf = (device: SimulatedDevice) => ({
  deviceAddress: device.deviceAddress,
  batterySavingOn: Number(isSaving(device)),
  batterySavingEnabled: device.batterySavingEnabled,
  batterySavingThresholdValue: device.batterySavingThresholdValue,
});

/**
 * Ties the reader's result to the payload type of its event. Since emit is taken out of the world,
 * it is called without the world as its this.
 */
const by = <Name extends keyof DeviceEvents, Report extends DeviceEvents[Name]>(
  event: Name,
  read: (device: SimulatedDevice) => Report,
) => ({ read, tell: ({ emit }: World, device: SimulatedDevice) => emit(event, read(device)) });

/** What a device tells about itself, with the event by which it tells it. */
export const reports = {
  battery: by('onBatteryInfoChange', ({ deviceAddress, level, isCharging }) => ({
    deviceAddress,
    level,
    isCharging,
  })),
  lock: by('onLockInfoChange', ({ deviceAddress, locked }) => ({ deviceAddress, locked })),
  cloud: by('onCloudInfoChange', (device) => ({
    deviceType: device.profile,
    cloudLevel: device.cloudLevel,
    autotuneOn: device.autotuneOn,
    manualLowPowerMode: device.manualLowPowerMode,
    ...savingOf(device),
  })),
  saving: by('onPowerSaveModeInfoChange', savingOf),
  led: by('onLedChange', ({ deviceAddress, ledLevel }) => ({ deviceAddress, ledLevel })),
  haptic: by('onHapticChange', ({ deviceAddress, hapticLevel }) => ({ deviceAddress, hapticLevel })),
  buzz: by('onBuzzChange', ({ deviceAddress, buzzLevel }) => ({ deviceAddress, buzzLevel })),
  pod: by('onPodConnectionChange', ({ deviceAddress, pod }) => ({ deviceAddress, ...describePod(pod) })),
  backgroundSync: by('onEnableBackgroundSync', ({ deviceAddress, backgroundSyncEnabled }) => ({
    deviceAddress,
    backgroundSyncEnabled,
  })),
};

export type ReportName = keyof typeof reports;
export type Report<Name extends ReportName> = ReturnType<(typeof reports)[Name]['read']>;

/**
 * The cast is needed because TypeScript does not link a generic name to the result of the reader
 * it picks.
 */
export const reportOf = <Name extends ReportName>(name: Name, device: SimulatedDevice) =>
  reports[name].read(device) as Report<Name>;
