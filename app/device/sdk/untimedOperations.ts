/*
 * Passes on functions of the device module unchanged, so their results and failures reach the
 * caller without the pair and time limit of `timed`. Only the two reads written out below have
 * both.
 */
import type { ResultPair } from '#app/foundation/resultPair';
import { VindelSDK } from '#platform/deviceSdk';
import { timed } from './calls';

/** What the device module offers besides, as it is. */
export const {
  getUsageAlertType,
  refreshCache,
  getLogs,
  isDeviceAvailable,
  startCompanionScanner,
  stopCompanionScanner,
  lock,
  unlock,
  bondDevice,
  setAutoReconnectionConfig,
  getStoredPuffRecords,
  deleteStoredPuffRecords,
  getDeviceTime,
  doSecureAV,
  checkAgeVerification,
  getAutoLockEnabled,
  getBleTimeoutInfo,
} = VindelSDK;

export async function getRunCycle(deviceAddress: string): Promise<ResultPair<boolean>> {
  const [answer, error] = await timed(() => VindelSDK.getRunCycle(deviceAddress));
  // Only the number 1 means on; without an answer the value is false beside the error.
  return [answer?.runCycle === 1, error];
}

export async function getUsageGoal(deviceAddress: string): Promise<ResultPair<number>> {
  const [answer, error] = await timed(() => VindelSDK.getUsageGoal(deviceAddress));
  // A goal of 0 is kept, and only a missing one becomes null.
  return [answer?.usageGoal ?? null, error];
}
