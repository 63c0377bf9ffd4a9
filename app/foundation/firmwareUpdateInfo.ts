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
