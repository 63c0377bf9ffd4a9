/*
 * Picks the one obstacle to name and holds what its notice says and does. chooseAlertType turns
 * the prerequisites into a type, and alerts supplies the icon, text keys and button for it. NONE
 * has no entry there, so it has to be ruled out before a look-up. A new type needs an entry in
 * alerts and its own place in the order of the checks.
 */
import type { ContentKey } from '#app/content/aemData';
import type { QORIconName } from '#app/design/icons/QORIcon';
import { permissions } from '#platform/permissions';
import { openSystemSettings } from '#platform/systemSettings';

/**
 * Each value equals its key, so the type made from the keys below also fits the values.
 */
export const FmvAlertType = {
  NONE: 'NONE',
  NO_INTERNET_CONNECTION: 'NO_INTERNET_CONNECTION',
  NO_PHONE_LEVEL_LOCATION_PERMISSION: 'NO_PHONE_LEVEL_LOCATION_PERMISSION',
  NO_PRECISE_APP_LEVEL_LOCATION_PERMISSION: 'NO_PRECISE_APP_LEVEL_LOCATION_PERMISSION',
  NO_NEARBY_DEVICES_PERMISSION: 'NO_NEARBY_DEVICES_PERMISSION',
  NO_BLUETOOTH_CONNECTION: 'NO_BLUETOOTH_CONNECTION',
  NO_LAST_LOCATION: 'NO_LAST_LOCATION',
} as const;
export type FmvAlertType = keyof typeof FmvAlertType;

export type Prerequisites = {
  isOnline: boolean;
  isPhoneLevelLocationEnabled: boolean;
  isAppPreciseLocationEnabled: boolean;
  isNearbyDevicesEnabled: boolean;
  isBluetoothOn: boolean;
  /** Where the device is, or soon will be, is known. */
  hasPlace: boolean;
};

/** What has to be put right first. */
export function chooseAlertType(met: Prerequisites): FmvAlertType {
  // The first miss wins: offline with Bluetooth off gives NO_INTERNET_CONNECTION, and Bluetooth is
  // named only once the four checks before it pass.
  if (!met.isOnline) return 'NO_INTERNET_CONNECTION';
  if (!met.isPhoneLevelLocationEnabled) return 'NO_PHONE_LEVEL_LOCATION_PERMISSION';
  if (!met.isAppPreciseLocationEnabled) return 'NO_PRECISE_APP_LEVEL_LOCATION_PERMISSION';
  if (!met.isNearbyDevicesEnabled) return 'NO_NEARBY_DEVICES_PERMISSION';
  if (!met.isBluetoothOn) return 'NO_BLUETOOTH_CONNECTION';
  return met.hasPlace ? 'NONE' : 'NO_LAST_LOCATION';
}

type Alert = {
  icon: QORIconName;
  titleKey: ContentKey;
  bodyKey: ContentKey;
  /**
   * Goes with a screen in guidance of RozaDeVaza.screen.tsx; for a type without one, learnHow does
   * nothing.
   */
  hasLearnHow?: boolean;
  button?: { key: ContentKey; onPress: () => void };
};

/**
 * Without "as const" the icon would widen to string and no longer fit QORIconName.
 */
const required = { icon: 'alert', titleKey: 'FMV_ACTION_REQUIRED_HEADER' } as const;
const appSettings = { key: 'FMV_BTN_OPEN_SETTINGS', onPress: permissions.openAppSettings } as const;

export const alerts: Record<Exclude<FmvAlertType, 'NONE'>, Alert> = {
  NO_INTERNET_CONNECTION: {
    ...required,
    bodyKey: 'FMV_USE_FEATURE_CONNECT_INTERNET',
    button: { key: 'FMV_BTN_INTERNET_CONNECTION', onPress: openSystemSettings },
  },
  NO_PHONE_LEVEL_LOCATION_PERMISSION: {
    ...required,
    bodyKey: 'FMV_USE_FEATURE_TURN_LOCATION_SMARTPHONE',
    button: { key: 'FMV_BTN_TURN_LOCATION', onPress: openSystemSettings },
  },
  NO_PRECISE_APP_LEVEL_LOCATION_PERMISSION: {
    ...required,
    bodyKey: 'FMV_USE_FEATURE_PRECISE_LOCATION',
    hasLearnHow: true,
    button: appSettings,
  },
  NO_NEARBY_DEVICES_PERMISSION: {
    ...required,
    bodyKey: 'FMV_USE_FEATURE_GIVE_APP_BLUETOOTH',
    hasLearnHow: true,
    button: appSettings,
  },
  NO_BLUETOOTH_CONNECTION: {
    ...required,
    bodyKey: 'FMV_USE_FEATURE_TURN_BLUETOOTH',
    button: { key: 'FMV_BTN_TURN_BLUETOOTH', onPress: openSystemSettings },
  },
  NO_LAST_LOCATION: {
    icon: 'location-mark',
    titleKey: 'FMV_DEVICE_DISCONNECTED_HEADER',
    bodyKey: 'FMV_DEVICE_NOT_SYNCED_BLUETOOTH',
  },
};
