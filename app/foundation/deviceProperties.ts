/*
 * Names the properties of a device and lists those that have to exist, with starting values.
 * DeviceProperty is derived from the table, so a misspelt type in the mandatory list fails to
 * compile.
 */
import { keyTable } from './keyTable';

export const DeviceProperties = keyTable([
  'FIRMWARE_LATEST_VERSION',
  'FIRMWARE_CHANGELOG',
  'FIRMWARE_SOURCE',
  'POD_REMAINING',
  'SEND_NOTIFICATION',
  'FLASH_DEVICE',
  'SET_CLOUD',
  'LOCK_DEVICE',
  'SERIAL_NUMBER',
  'DEVICE_TYPE',
  'START_TIMER',
  'TRESHOLD_ENABLED',
  'POD_THRESHOLD',
  'FIRMWARE_VERSION',
  'BATTERY_PERCENTAGE',
  'PUFF_AMOUNT_DAY',
  'PUFF_AMOUNT_WEEK',
  'PUFF_AMOUNT_MONTH',
  'PUFF_DAILY_AVG',
  'PUFF_WEEKLY_AVG',
  'PUFF_MONTHLY_AVG',
  'POD_ML_MULTIPLIER',
  'POD_LAST_UPDATE',
  'BATTERY_SAVER_ENABLED',
  'BATTERY_SAVER_THRESHOLD',
  'BATTERY_THRESHOLD_ENABLED',
  'BATTERY_THRESHOLD',
  'SCREEN_BRIGHTNESS',
  'HAPTIC_INTENSITY',
  'SOUND_VOLUME',
  'USAGE_ALERTS_ENABLED',
  'USAGE_ALERTS_THRESHOLD',
  'USAGE_ALERTS_THRESHOLD_TYPE',
  'AUTOLOCK_ENABLED',
  'AUTOLOCK_TIMER',
]);

export type DeviceProperty = keyof typeof DeviceProperties;

/**
 * Without onlyFor an entry names no particular device type.
 */
export type MandatoryProperty<T extends string> = {
  type: T;
  data: string | number;
  onlyFor?: readonly string[];
};

/**
 * The data follows the form of each property: switches are the text 'false', not a boolean, and
 * numbers stay numbers. SOUND_HAPTIC is the backend spelling in UsageAlertTypeThing, and
 * OMVERA_PELORA equals DeviceTypes.PELORA, so these strings must change together.
 */
export const MandatoryDeviceProperties: readonly MandatoryProperty<DeviceProperty>[] = [
  { type: 'USAGE_ALERTS_ENABLED', data: 'false' },
  { type: 'USAGE_ALERTS_THRESHOLD', data: 1999 },
  { type: 'USAGE_ALERTS_THRESHOLD_TYPE', data: 'SOUND_HAPTIC' },
  { type: 'AUTOLOCK_ENABLED', data: 'false', onlyFor: ['OMVERA_PELORA'] },
  { type: 'AUTOLOCK_TIMER', data: 0, onlyFor: ['OMVERA_PELORA'] },
];
