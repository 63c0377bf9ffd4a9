/*
 * Reads the phone's location switch and the app's permissions on mount and whenever the app
 * becomes active, and returns them as one object. A check that fails counts as not granted.
 */
import { useEffect, useState } from 'react';
import { appState } from '#platform/appState';
import { phoneInfo } from '#platform/deviceInfo';
import { locationServices } from '#platform/location';
import { type PermissionName, permissions } from '#platform/permissions';

const LOCATION_ON = 3;
/**
 * Android 12, the first version with separate permissions to scan for and connect to Bluetooth
 * devices.
 */
const NEARBY_API_LEVEL = 31;

const holds = (name: PermissionName) => permissions.check(name).catch(() => false);

export const checkAppPreciseLocationEnabled = () => holds('fineLocation');

/**
 * Any other status counts as off, and so does a failed query.
 */
const checkPhoneLocationEnabled = () =>
  locationServices.getStatus().then(
    (status) => status === LOCATION_ON,
    () => false,
  );

/** Older phones look for devices with the location permission. */
async function checkAppNearbyDevicesPermission(): Promise<boolean> {
  if (phoneInfo.apiLevel < NEARBY_API_LEVEL) return checkAppPreciseLocationEnabled();
  return (await holds('bluetoothScan')) && (await holds('bluetoothConnect'));
}

/**
 * Stands until the first answers are in, so no missing permission is reported while the checks
 * still run.
 */
const granted = {
  isPhoneLevelLocationEnabled: true,
  isAppPreciseLocationEnabled: true,
  isNearbyDevicesEnabled: true,
};

/** Read again whenever the user comes back, perhaps from the phone's settings. */
export function usePhonePermissions() {
  const [present, setPresent] = useState(granted);
  useEffect(() => {
    let isOver = false;
    const read = async () => {
      const found = {
        isPhoneLevelLocationEnabled: await checkPhoneLocationEnabled(),
        isAppPreciseLocationEnabled: await checkAppPreciseLocationEnabled(),
        isNearbyDevicesEnabled: await checkAppNearbyDevicesPermission(),
      };
      // Set once, after all three checks, so no render mixes old and new values. Answers that
      // arrive after unmounting are dropped.
      if (!isOver) setPresent(found);
    };
    void read();
    const stop = appState.subscribe((state) => {
      if (state === 'active') void read();
    });
    return () => {
      isOver = true;
      stop();
    };
  }, []);
  return present;
}
