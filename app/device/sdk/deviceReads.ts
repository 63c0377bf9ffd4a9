/*
 * Asks a device for its state and returns each answer as a pair of result and error, so callers
 * check the second place instead of catching. Reads through `timed` give up after ten seconds,
 * those through `awaited` wait until the device module settles. Yes-or-no questions pass through
 * `isTrue`, which turns the answer into a boolean. Reading the history sync status can also change
 * the device in the store.
 */
import { fail, type ResultPair } from '#app/foundation/resultPair';
import { devicesActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { VindelSDK } from '#platform/deviceSdk';
import { awaited, timed } from './calls';

export const getDeviceInfo = (deviceAddress: string) => timed(() => VindelSDK.getDeviceInfo(deviceAddress));

export const getLockInfo = (deviceAddress: string) => awaited(() => VindelSDK.getLockInfo(deviceAddress));

export const getBatteryInfo = (deviceAddress: string) =>
  awaited(() => VindelSDK.getBatteryInfo(deviceAddress));

export async function getCloudInfo(deviceProfile?: string | null, deviceAddress?: string | null) {
  // Null and the empty text are both turned away here, so the device module is not called without
  // a full pair of identifiers.
  if (!deviceProfile || !deviceAddress) return fail('Invalid parameters');
  return awaited(() => VindelSDK.getCloudInfo(deviceProfile, deviceAddress));
}

/**
 * The address comes first here, while `getCloudInfo` takes the profile first; both are texts, so
 * swapped arguments still compile.
 */
export const getLedLevel = (deviceAddress: string, deviceProfile: string) =>
  timed(() => VindelSDK.getLed(deviceAddress, deviceProfile));

export const getHapticLevel = (deviceAddress: string) => timed(() => VindelSDK.getHapticLevel(deviceAddress));

export const getBuzzLevel = (deviceAddress: string) => timed(() => VindelSDK.getBuzzLevel(deviceAddress));

export const getPodData = (deviceAddress: string) => timed(() => VindelSDK.getPodData(deviceAddress));

/** Only ends the mark of a sync: a device says that it is at it also when it then finds nothing to send. */
export async function getHistorySyncStatus(deviceAddress: string) {
  const pair = await timed(() => VindelSDK.getHistorySyncStatus(deviceAddress));
  const [answer] = pair;
  // After an error or a timeout the answer is null, the comparison fails and the store keeps its
  // mark. The device to update is the one that the answer names, not the argument.
  if (answer?.isSyncingHistory === false)
    store.dispatch(devicesActions.updateDevice(answer.deviceAddress, { isSyncingHistory: false }));
  return pair;
}

export const getDeviceMss = (deviceAddress: string) => awaited(() => VindelSDK.getDeviceMss(deviceAddress));

export const isDeviceBonded = (deviceAddress: string) =>
  awaited(() => VindelSDK.isDeviceBonded(deviceAddress));

export const getAdvertisingNameAvailable = (deviceAddress: string) =>
  timed(() => VindelSDK.getAdvertisingNameAvailable(deviceAddress));

export const getRechargeRemindersData = (deviceAddress: string) =>
  timed(() => VindelSDK.getRechargeRemindersData(deviceAddress));

/** Only a plain true counts as yes; without an answer it is a no with its error. */
async function isTrue<T>(call: () => Promise<T>, read: (answer: T) => unknown): Promise<ResultPair<boolean>> {
  const [answer, error] = await timed(call);
  // A failed call gives [false, error], so a no is certain only when the second place is null. An
  // answer of 1 or 'true' also reads as false, with no error.
  return [!!answer && read(answer) === true, error];
}

export const isBackgroundSyncEnabled = (deviceAddress: string) =>
  isTrue(
    () => VindelSDK.isBackgroundSyncEnabled(deviceAddress),
    ({ backgroundSyncEnabled }) => backgroundSyncEnabled,
  );

export const getVrrSupported = (deviceAddress: string) =>
  isTrue(
    () => VindelSDK.isVrrSupported(deviceAddress),
    ({ isSupported }) => isSupported,
  );

export const getUASupported = (deviceAddress: string) =>
  isTrue(
    () => VindelSDK.isUASupported(deviceAddress),
    ({ isSupported }) => isSupported,
  );
