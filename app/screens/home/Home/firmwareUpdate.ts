import type { DeviceRecord } from '#app/foundation/store/records';

/** What the host of the firmware update offers to the home screen. */
export type FirmwareUpdateHandle = {
  startUpdate: (force: unknown, device: DeviceRecord) => void;
  /** Takes up an update that was cut off; false when the device waits for none. */
  doCheckDeviceStillInDfu: (device: DeviceRecord) => Promise<boolean>;
  setCurrentDevice: (device?: DeviceRecord | null) => void;
  stopUpdate: () => void;
};
