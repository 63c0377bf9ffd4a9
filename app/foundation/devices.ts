/*
 * Collects the fixed vocabulary for devices: models, colours, services, states, alert kinds and
 * the choices of the battery pickers. Types are derived from the constant tables, so a new entry
 * in a table widens its type as well. Several tables name the same idea for different receivers,
 * and their values are not interchangeable.
 */
import { keyTable } from './keyTable';

/** The thing type of each model at the backend; the profiles below name the same models to the phone. */
export const DeviceTypes = {
  ZARQ: 'ZARQ',
  ZARQ_2_PLUS: 'ZARQ_2',
  ZARQ_3_PLUS: 'ZARQ_3',
  PELORA: 'OMVERA_PELORA',
} as const;

/**
 * ZARQ has a thing type above but no profile here, so a lookup by model name can miss.
 */
export const DeviceProfiles = {
  ZARQ_2_PLUS: 'ZarqDornel2',
  ZARQ_3_PLUS: 'Zarq3',
  PELORA: 'Cumbrel',
} as const;

export type DeviceProfile = (typeof DeviceProfiles)[keyof typeof DeviceProfiles];

export const DeviceSkinColors = keyTable([
  'SKIN_COLOR_BLACK',
  'SKIN_COLOR_RED',
  'SKIN_COLOR_BLUE',
  'SKIN_COLOR_CYAN',
  'SKIN_COLOR_PINK',
  'SKIN_COLOR_GOLD',
  'SKIN_COLOR_GLIMAR',
  'SKIN_COLOR_RENNOX',
]);

export type DeviceSkinColor = keyof typeof DeviceSkinColors;

export const VapingServices = {
  BatteryThreshold: 'BATTERY_THRESHOLD',
  HapticIntensity: 'HAPTIC_INTENSITY',
  LedBrightness: 'LED_BRIGHTNESS',
  LockSettings: 'LOCK_SETTINGS',
  ScreenBrightness: 'SCREEN_BRIGHTNESS',
  SoundVolume: 'SOUND_VOLUME',
} as const;

export type VapingService = (typeof VapingServices)[keyof typeof VapingServices];

/**
 * Spelling and capitals differ from value to value, so compare with these constants and not with
 * typed text.
 */
export const ConnectionStatus = {
  Unknown: 'Unknown',
  NotConnected: 'Not connected',
  Connecting: 'connecting',
  Connected: 'connected',
  Ready: 'Connected & Ready',
  FailedToConnect: 'Failed to connect',
  Disconnecting: 'disconnecting',
  Disconnected: 'disconnected',
} as const;

export const BondStatus = keyTable(['Bonded', 'Bonding', 'Default', 'Failed']);

export const MarketEnableStatus = keyTable([
  'ReadingChallenge',
  'WaitingForPayload',
  'WaitingForStart',
  'WaitingForChunkAcceptance',
  'Finishing',
  'Idle',
  'Error',
]);

export const HapticLevel = { Soft: 25, Medium: 50, Strong: 100 } as const;

/**
 * These numbers differ from UsageAlertType: haptic only is 2 here and 1 there.
 */
export const BatteryRemindersAlertType = {
  NoAlert: 0,
  SoundOnly: 1,
  HapticOnly: 2,
  SoundAndHaptic: 3,
} as const;

export const DEFAULT_BATTERY_REMINDER_ALERT_TYPE = BatteryRemindersAlertType.HapticOnly;
export const DEFAULT_BATTERY_SAVER_THRESHOLD = 20;
export const DEFAULT_LOW_BATTERY_THRESHOLD = 20;

/** As the device takes them: there is no kind 2. */
export const UsageAlertType = { SoundOnly: 0, HapticOnly: 1, SoundAndHaptic: 3 } as const;

export const UsageAlertTypeThing = {
  SoundOnly: 'SOUND',
  HapticOnly: 'HAPTIC',
  SoundAndHaptic: 'SOUND_HAPTIC',
} as const;

/**
 * Counts up from 15 in steps of 5 and includes last: for 95 the length is (95 - 15) / 5 + 1 = 17,
 * giving 15% to 95%. The argument should be 15 plus a multiple of 5, or the list ends below it.
 */
const percents = (last: number) =>
  Array.from({ length: (last - 15) / 5 + 1 }, (_, step) => `${15 + 5 * step}%`);

export const BATTERY_SAVER_PICKER_DATA: readonly string[] = percents(95);
export const LOW_BATTERY_PICKER_DATA: readonly string[] = percents(90);
