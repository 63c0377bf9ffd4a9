import { plainStore } from '#platform/plainStore';
import { fail, ok, type ResultPair } from './resultPair';

const settle = <T>(operation: Promise<T>): Promise<ResultPair<T>> => operation.then(ok<T>, fail);

function marker(key: string) {
  return {
    get: () => settle(plainStore.getItem(key)),
    set: (text: string) => settle(plainStore.setItem(key, text).then(() => true)),
    reset: () => settle(plainStore.removeItem(key).then(() => true)),
  };
}

const lastPairedDevice = marker('@LastPairedDevice');

export const setLastPairedDevice = lastPairedDevice.set;
export const resetLastPairedDevice = lastPairedDevice.reset;

/** The serial number itself: its one caller compares it, and a failed read counts as none. */
export async function getLastPairedDevice() {
  const [serialNumber] = await lastPairedDevice.get();
  return serialNumber;
}

export const { get: getLastPushCalcDataTimestamp, set: setLastPushCalcDataTimestamp } = marker(
  '@LastPushCalcDataTimestamp',
);
export const { get: getLastPushRawDataTimestamp, set: setLastPushRawDataTimestamp } =
  marker('@LastPushRawDataTimestamp');
export const { get: getLastPushRawDataTimestampLogs, set: setLastPushRawDataTimestampLogs } = marker(
  '@LastPushRawDataTimestampLogs',
);

/** The ids, with commas, of the users whose opt-out of a tracker has not yet reached all of its data. */
export const leavingMarkers = {
  usage: marker('@LeavingUsageTracker'),
  pods: marker('@LeavingPodTracker'),
};

/** The id of the user whose history at the backend is still to be brought to this phone. */
export const missingHistory = marker('@MissingUsageHistory');
