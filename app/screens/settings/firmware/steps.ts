/*
 * Names the steps an update can be in and translates the errors of the device module into them.
 * The types are derived from the two key tables, so a key added here also needs its view in
 * stepViews.ts.
 */
import { keyTable } from '#app/foundation/keyTable';

export const commonSteps = keyTable(['INTRODUCTION', 'INSTRUCTIONS', 'PROGRESS', 'PROCESS_END']);

export const errorKeys = keyTable([
  'NOT_ENOUGH_BATTERY',
  'NOT_ENOUGH_SPACE',
  'UPDATE_STOPPED',
  'LINK_LOST',
  'FIRMWARE_WRONG',
  'FAIL_DOWNLOAD',
  'PRE_VALIDATION_FAIL',
  'POST_VALIDATION_FAIL',
  'PRE_VALIDATION_FAIL_NO_ATTEMPTS',
  'POST_VALIDATION_FAIL_NO_ATTEMPTS',
  'GENERIC_FAIL',
  'SEVERE_GENERIC_FAIL',
  'GENERIC_FAIL_NO_ATTEMPTS',
  'SEVERE_GENERIC_FAIL_NO_ATTEMPTS',
]);

export type ErrorStep = keyof typeof errorKeys;
export type UpdateStep = keyof typeof commonSteps | ErrorStep;

const nativeErrors: Readonly<Record<string, ErrorStep>> = {
  ERROR_FLAT_BATTERY: 'NOT_ENOUGH_BATTERY',
  ERROR_NOT_ENOUGH_MEMORY: 'FIRMWARE_WRONG',
  ERROR_PREVALIDATION_FAILED: 'PRE_VALIDATION_FAIL',
  ERROR_POSTVALIDATION_FAILED: 'POST_VALIDATION_FAIL',
  ERROR_BLE_LINK_LOSS: 'LINK_LOST',
  ERROR_BLE_LINK_LOSS_GATT_ERROR: 'LINK_LOST',
};

/** What the device module says is a key, with or without details behind a comma. */
export function readNativeError(message?: string | null): { key: string; step: ErrorStep } {
  // 'ERROR_FLAT_BATTERY, 3' gives the key ERROR_FLAT_BATTERY and the step NOT_ENOUGH_BATTERY; a
  // missing message or an unlisted key ends as GENERIC_FAIL.
  const key = message?.split(',')[0]?.trim() ?? '';
  return { key, step: nativeErrors[key] ?? 'GENERIC_FAIL' };
}
