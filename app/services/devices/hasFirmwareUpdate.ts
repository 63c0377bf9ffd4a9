import type { DeviceFirmware } from '#app/foundation/store/records';
import { isNullOrWhiteSpace } from '#app/foundation/text';

/** The backend has firmware for the device: it insists on one, or names where to get it. */
export const hasFirmwareUpdate = (firmware?: DeviceFirmware | null) =>
  firmware?.isMandatory === true || !isNullOrWhiteSpace(firmware?.firmwareSource);
