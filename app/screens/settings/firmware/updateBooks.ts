import {
  type FirmwareUpdateInfo,
  type FirmwareUpdateStore,
  setDfuStatus,
} from '#app/foundation/firmwareUpdateInfo';
import type { ErrorStep, UpdateStep } from './steps';

type Counter = Exclude<keyof FirmwareUpdateInfo, 'dfu_statuses'>;

const MOST_RETRIES = 2;

/** These failures can be tried again, but not for ever. */
export const counters: Partial<Record<UpdateStep, Counter>> = {
  PRE_VALIDATION_FAIL: 'pre_validation_attempts',
  POST_VALIDATION_FAIL: 'post_validation_attempts',
  GENERIC_FAIL: 'generic_error_attempts',
  SEVERE_GENERIC_FAIL: 'generic_error_attempts',
  LINK_LOST: 'generic_error_attempts',
};

/** What outlives the app: which devices wait for their firmware, and how often the user has tried again. */
export function createUpdateBooks(stored: FirmwareUpdateStore) {
  const read = async () => (await stored.get())[0] ?? {};

  return {
    isWaiting: async (address: string) => (await read()).dfu_statuses?.[address] === true,
    markWaiting: (address: string, isIt: boolean) => setDfuStatus(address, isIt, stored),
    async countRetry(counter: Counter): Promise<void> {
      await stored.set({ [counter]: ((await read())[counter] ?? 0) + 1 });
    },
    resetRetries: () =>
      stored.set({ pre_validation_attempts: 0, post_validation_attempts: 0, generic_error_attempts: 0 }),

    /** How a failure is shown: the last of its kind can only be closed. */
    async judge(failure: ErrorStep, isDeviceWaiting: boolean): Promise<ErrorStep> {
      const counter = counters[failure];
      if (!counter) return failure;
      const isLast = ((await read())[counter] ?? 0) >= MOST_RETRIES;
      if (failure === 'PRE_VALIDATION_FAIL' || failure === 'POST_VALIDATION_FAIL')
        return isLast ? `${failure}_NO_ATTEMPTS` : failure;
      if (failure === 'LINK_LOST' && !isLast) return failure;
      const kind = isDeviceWaiting ? 'SEVERE_GENERIC_FAIL' : 'GENERIC_FAIL';
      return isLast ? `${kind}_NO_ATTEMPTS` : kind;
    },
  };
}
