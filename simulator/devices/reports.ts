import { describePod } from './pods';
import type { SimulatedDevice } from './simulatedDevice';

export const isSaving = (device: SimulatedDevice): boolean =>
  device.manualLowPowerMode === 1 ||
  (device.batterySavingEnabled === 1 && device.level < device.batterySavingThresholdValue);

const savingOf = (device: SimulatedDevice) => ({
  batterySavingOn: Number(isSaving(device)),
  batterySavingEnabled: device.batterySavingEnabled,
  batterySavingThresholdValue: device.batterySavingThresholdValue,
});

/** What a device tells about itself, with the event by which it tells it. */
export const reports = {
  battery: {
    event: 'onBatteryInfoChange',
    read: ({ level, isCharging }: SimulatedDevice) => ({ level, isCharging }),
  },
  lock: { event: 'onLockInfoChange', read: ({ locked }: SimulatedDevice) => ({ locked }) },
  cloud: {
    event: 'onCloudInfoChange',
    read: (device: SimulatedDevice) => ({
      deviceType: device.profile,
      cloudLevel: device.cloudLevel,
      autotuneOn: device.autotuneOn,
      manualLowPowerMode: device.manualLowPowerMode,
      ...savingOf(device),
    }),
  },
  saving: { event: 'onPowerSaveModeInfoChange', read: savingOf },
  led: { event: 'onLedChange', read: ({ ledLevel }: SimulatedDevice) => ({ ledLevel }) },
  haptic: { event: 'onHapticChange', read: ({ hapticLevel }: SimulatedDevice) => ({ hapticLevel }) },
  buzz: { event: 'onBuzzChange', read: ({ buzzLevel }: SimulatedDevice) => ({ buzzLevel }) },
  pod: { event: 'onPodConnectionChange', read: ({ pod }: SimulatedDevice) => describePod(pod) },
  backgroundSync: {
    event: 'onEnableBackgroundSync',
    read: ({ backgroundSyncEnabled }: SimulatedDevice) => ({ backgroundSyncEnabled }),
  },
};

export type ReportName = keyof typeof reports;
export type Report<Name extends ReportName> = ReturnType<(typeof reports)[Name]['read']>;

export const reportOf = <Name extends ReportName>(name: Name, device: SimulatedDevice) =>
  reports[name].read(device) as Report<Name>;
