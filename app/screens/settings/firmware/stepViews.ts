/*
 * Turns the step an update is in into what its sheet shows: content keys, button, icon, code and
 * whether the step may be put off. A fixed table holds one view for each step, and viewOf hands
 * out an adapted copy, so the shared table stays as it is. The state in firmwareUpdate.ts extends
 * Situation and is passed in whole; skip() there obeys the canSkip that comes back, so a change
 * here also decides which steps can be left.
 */
import type { QORIconName } from '#app/design/icons/QORIcon';
import type { UpdateStep } from './steps';

export type Situation = {
  /** The device takes nothing but its firmware. */
  isWaiting: boolean;
  /** It has not been heard of for a while. */
  isAway: boolean;
  /**
   * PROGRESS can be skipped while this holds; install() clears it once the image has arrived,
   * before the device is given its firmware.
   */
  isDownloading: boolean;
};

export type StepView = {
  kind: 'introduction' | 'instructions' | 'progress' | 'completed' | 'retry' | 'error' | 'contacts';
  title: string;
  /** Content keys, all without their common "FW_UPDATE_". */
  texts: readonly string[];
  button?: string;
  canSkip?: boolean;
  /** For customer care; where it says so, the device module's own word is shown. */
  code?: string;
  icon: QORIconName;
  isCrossed?: boolean;
};

const ATTENTION = 'FOTA_ATTENTION_HEADER';
const FAILED = 'FAIL_HEADER';
/**
 * viewOf compares this array by identity, so a view has to use the constant itself; a copy with
 * the same keys would miss the switch to 'contacts'.
 */
const WRONG = ['FOTA_MSG_TWO_THREE_CONTENT', 'FOTA_MSG_TWO_THREE_INFO'];
const BROKEN = ['FOTA_MSG_ELEVEN_TWELVE_CONTENT', 'FOTA_MSG_ELEVEN_TWELVE_INFO'];
const CUSTOMER_CARE = ['FOTA_MSG_FOUR_CONTENT'];
const TRY_AGAIN = 'FOTA_MSG_SIX_EIGHT_INFO';
const UNUSABLE = 'FOTA_DFU_MSG';

/**
 * Spread first into a view, so that the title or icon given after it wins. The kind matters beyond
 * looks: viewOf lets a 'retry' be skipped while the device is away.
 */
const retry = {
  kind: 'retry',
  title: FAILED,
  button: 'BTN_RETRY',
  icon: 'download',
  isCrossed: true,
} as const;
const error = {
  kind: 'error',
  title: FAILED,
  button: 'FOTA_BTN_CLOSE',
  icon: 'download',
  isCrossed: true,
} as const;

export const NATIVE_CODE = 'native';

/**
 * The Record over UpdateStep makes a step without a view a compile error.
 */
const stepViews: Readonly<Record<UpdateStep, StepView>> = {
  INTRODUCTION: {
    kind: 'introduction',
    title: 'HEADER',
    texts: ['FOTA_UPDATE_CONTENT', 'FOTA_UPDATE_INFO'],
    button: 'FOTA_BTN_CONTINUE',
    canSkip: true,
    icon: 'download',
  },
  INSTRUCTIONS: {
    kind: 'instructions',
    title: ATTENTION,
    texts: ['FOTA_START_UPDATE_CONTENT_ANDROID', 'FOTA_START_UPDATE_INFO'],
    button: 'FOTA_BTN_START_UPDATE',
    canSkip: true,
    icon: 'download',
  },
  PROGRESS: {
    kind: 'progress',
    title: 'HEADER',
    texts: ['FOTA_START_UPDATE_CONTENT_ANDROID'],
    icon: 'download',
  },
  PROCESS_END: {
    kind: 'completed',
    title: 'COMPLETE_HEADER',
    texts: ['COMPLETE_CONTENT'],
    button: 'BTN_FINISH',
    icon: 'download',
  },
  NOT_ENOUGH_BATTERY: {
    ...error,
    title: ATTENTION,
    texts: ['FOTA_MSG_ONE_CONTENT', 'FOTA_MSG_ONE_INFO'],
    code: '2052',
    icon: 'battery',
  },
  NOT_ENOUGH_SPACE: {
    ...retry,
    title: ATTENTION,
    texts: ['FOTA_MSG_SEVEN_CONTENT', 'FOTA_MSG_SEVEN_INFO'],
    canSkip: true,
    icon: 'mobile',
  },
  UPDATE_STOPPED: { ...retry, texts: ['FOTA_MSG_SIX_EIGHT_CONTENT', TRY_AGAIN] },
  LINK_LOST: {
    ...retry,
    texts: ['FOTA_MSG_FIVE_CONTENT', 'FOTA_MSG_FIVE_INFO'],
    icon: 'bluetooth-full',
  },
  FIRMWARE_WRONG: { ...error, texts: WRONG, code: '0002' },
  FAIL_DOWNLOAD: { ...error, texts: BROKEN, code: '0011' },
  PRE_VALIDATION_FAIL: { ...retry, texts: ['FOTA_MSG_ELEVEN_TWELVE_CONTENT', TRY_AGAIN] },
  POST_VALIDATION_FAIL: { ...retry, texts: ['FOTA_MSG_FOUR_ERROR_CONTENT', TRY_AGAIN] },
  PRE_VALIDATION_FAIL_NO_ATTEMPTS: { ...error, texts: WRONG, code: '0517' },
  POST_VALIDATION_FAIL_NO_ATTEMPTS: {
    ...error,
    kind: 'contacts',
    title: ATTENTION,
    texts: CUSTOMER_CARE,
    code: '1036',
    icon: 'alert-triangle-outline',
    isCrossed: false,
  },
  GENERIC_FAIL: { ...retry, texts: ['FOTA_MSG_ELEVEN_TWELVE_CONTENT', TRY_AGAIN] },
  SEVERE_GENERIC_FAIL: { ...retry, texts: ['FOTA_MSG_ELEVEN_TWELVE_CONTENT', TRY_AGAIN] },
  GENERIC_FAIL_NO_ATTEMPTS: {
    ...error,
    title: ATTENTION,
    texts: BROKEN,
    code: NATIVE_CODE,
    icon: 'alert-triangle-outline',
    isCrossed: false,
  },
  SEVERE_GENERIC_FAIL_NO_ATTEMPTS: { ...error, texts: WRONG, code: NATIVE_CODE },
};

/** What a step says and offers, given what the device is. */
export function viewOf(step: UpdateStep, { isWaiting, isAway, isDownloading }: Situation): StepView {
  const view = stepViews[step];
  const isFailure = ['retry', 'error', 'contacts'].includes(view.kind);
  // Nothing has happened yet to the device, or nothing can as long as it is elsewhere.
  const canSkip = view.canSkip || isDownloading || (view.kind === 'retry' && isAway);
  // The other kinds keep their texts even when the device waits; only canSkip is worked out anew
  // for them.
  if (!isWaiting || !isFailure) return { ...view, canSkip };
  // Nobody can go on using a device that waits for its firmware.
  if (view.texts === WRONG || view.texts === CUSTOMER_CARE)
    return { ...view, canSkip, kind: 'contacts', texts: [UNUSABLE, ...CUSTOMER_CARE] };
  // A new array, because the one in the table is shared. UPDATE_STOPPED on a waiting device thus
  // shows its own two texts and then FOTA_DFU_MSG, and stays a 'retry' with its button.
  // FIRMWARE_WRONG has left one line earlier as 'contacts', still with code 0002.
  return { ...view, canSkip, texts: [...view.texts, UNUSABLE] };
}
