/*
 * Changes settings on the device, in two styles. The promise functions resolve to a pair of answer
 * and error, while those with `onSuccess` and `onError` return at once and report through
 * callbacks, which `callbackOf` fills in when they are left out. Haptic, buzz and, for one
 * profile, LED levels go to the device first and are then copied to the backend by `mirrorLevel`.
 */
import { DeviceProfiles } from '#app/foundation/devices';
import type { ResultPair } from '#app/foundation/resultPair';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { VindelSDK } from '#platform/deviceSdk';
import { awaited, type Callback, callbackOf, timed } from './calls';
import { getCloudInfo } from './deviceReads';

/**
 * Whatever is left out is sent as 0 or false rather than left as it is on the device. A call with
 * only the level 55 sends 55, 0, 0, 0, false, false, false, so pass the current battery values to
 * keep them.
 */
export async function setCloudInfo(
  deviceProfile: string,
  deviceAddress: string,
  cloudLevel: number,
  batterySavingEnabled = 0,
  batterySavingThresholdValue = 0,
  lowPowerValue = 0,
  batterySaverEnabled = false,
  manualLowPowerMode = false,
  lowPowerActive = false,
) {
  const pair = await awaited(() =>
    VindelSDK.setCloudInfo(
      deviceProfile,
      deviceAddress,
      cloudLevel,
      batterySavingEnabled,
      batterySavingThresholdValue,
      lowPowerValue,
      batterySaverEnabled,
      manualLowPowerMode,
      lowPowerActive,
    ),
  );
  // This model reports a change only when it is asked.
  if (!pair[1] && deviceProfile === DeviceProfiles.ZARQ_3_PLUS)
    await getCloudInfo(deviceProfile, deviceAddress);
  // The pair is that of the change itself. The result of the extra read is dropped, so a device
  // that took the change but failed the read still counts as a success.
  return pair;
}

export const setAutotune = (deviceAddress: string, enabled: boolean) =>
  awaited(() => VindelSDK.setAutotune(deviceAddress, enabled));

type LevelProperty = 'SCREEN_BRIGHTNESS' | 'HAPTIC_INTENSITY' | 'SOUND_VOLUME';

/** The backend keeps the level too; whether it could be told makes no difference to the device. */
async function mirrorLevel(
  pair: ResultPair<unknown>,
  deviceAddress: string,
  property: LevelProperty,
  level: number,
) {
  // A level that the device refused, or did not confirm in time, must not reach the backend, which
  // would then differ from the device.
  if (pair[1]) return pair;
  const uuid = await new DeviceHelper().getUuidByDeviceAddress(deviceAddress);
  // Without a known uuid the backend is skipped and the caller still gets the device's success.
  // Properties are stored as texts, so 50 becomes '50'.
  if (uuid) await new ThingsHelper('QELO_DEVICE', uuid).updateProperty(property, String(level));
  return pair;
}

export async function setLedLevel(deviceAddress: string, level: number, deviceProfile: string) {
  const pair = await timed(() => VindelSDK.setLed(deviceAddress, level, deviceProfile));
  // For other profiles the brightness is set on the device only; haptic and buzz levels have no
  // such condition.
  if (deviceProfile !== DeviceProfiles.PELORA) return pair;
  return mirrorLevel(pair, deviceAddress, 'SCREEN_BRIGHTNESS', level);
}

export async function setHapticLevel(deviceAddress: string, level: number) {
  const pair = await timed(() => VindelSDK.setHapticLevel(deviceAddress, level));
  return mirrorLevel(pair, deviceAddress, 'HAPTIC_INTENSITY', level);
}

export async function setBuzzLevel(deviceAddress: string, level: number) {
  const pair = await timed(() => VindelSDK.setBuzzLevel(deviceAddress, level));
  return mirrorLevel(pair, deviceAddress, 'SOUND_VOLUME', level);
}

export const setAdvertisingName = (deviceAddress: string, name: string) =>
  timed(() => VindelSDK.setAdvertisingName(deviceAddress, name));

export function setLockInfo(
  deviceProfile: string,
  deviceAddress: string,
  locked: boolean,
  onSuccess?: Callback,
  onError?: Callback,
): void {
  VindelSDK.setLockInfo(deviceProfile, deviceAddress, locked, callbackOf(onSuccess), callbackOf(onError));
}

export function setAutoLockEnabled(
  deviceAddress: string,
  enabled: boolean,
  deviceProfile: string,
  onSuccess?: Callback,
  onError?: Callback,
): void {
  VindelSDK.setAutoLockEnabled(
    deviceAddress,
    enabled,
    deviceProfile,
    callbackOf(onSuccess),
    callbackOf(onError),
  );
}

/** The minutes as a decimal text. */
export function setAutolock(
  deviceAddress: string,
  minutes: string,
  onSuccess?: Callback,
  onError?: Callback,
): void {
  VindelSDK.setAutolock(deviceAddress, minutes, callbackOf(onSuccess), callbackOf(onError));
}

export function setBackgroundSyncEnabled(deviceAddress: string, enabled: boolean): void {
  try {
    VindelSDK.setBackgroundSyncEnabled(deviceAddress, enabled);
  } catch {
    // The device reports its setting; without a report the old one stands.
  }
}

export function updateDeviceTime(deviceAddress: string, onSuccess?: Callback, onError?: Callback): void {
  VindelSDK.updateDeviceTime(deviceAddress, callbackOf(onSuccess), callbackOf(onError));
}
