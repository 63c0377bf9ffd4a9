import { Mutex } from 'async-mutex';
import type { ResultPair } from './resultPair';
import { secureRecord } from './secureRecord';

export type FirmwareUpdateInfo = {
  /** By device address: whether the device is in firmware-update mode. */
  dfu_statuses?: Record<string, boolean>;
  pre_validation_attempts?: number;
  post_validation_attempts?: number;
  generic_error_attempts?: number;
};

export const {
  get: getFirmwareUpdateInfo,
  set: setFirmwareUpdateInfo,
  reset: resetFirmwareUpdateInfo,
} = secureRecord<FirmwareUpdateInfo>('@Firmware');

export type FirmwareUpdateStore = {
  get: () => Promise<ResultPair<FirmwareUpdateInfo>>;
  set: (change: Partial<FirmwareUpdateInfo>) => Promise<unknown>;
};

/** Two devices may tell their news at the same moment. */
const turn = new Mutex();

/** Notes whether a device waits for firmware; the notes on other devices stay. */
export async function setDfuStatus(
  deviceAddress: string,
  isWaiting: boolean,
  store: FirmwareUpdateStore = { get: getFirmwareUpdateInfo, set: setFirmwareUpdateInfo },
): Promise<void> {
  await turn.runExclusive(async () => {
    const [info] = await store.get();
    await store.set({ dfu_statuses: { ...info?.dfu_statuses, [deviceAddress]: isWaiting } });
  });
}

/** A device that works as usual waits for no firmware, however its update was cut off. */
export async function endDfuStatus(deviceAddress: string): Promise<void> {
  const [info] = await getFirmwareUpdateInfo();
  if (info?.dfu_statuses?.[deviceAddress]) await setDfuStatus(deviceAddress, false);
}
