import type { DeviceLog, DevicePuff } from '#platform/deviceEvents';
import type { PastUse } from './pastUse';

export type Pod = {
  uid: string;
  /** Its article; for pods without one, what they are. */
  sku: string;
  /** Tenths of a watt. */
  heatingPower: number;
  /** Milligrams in a millilitre. */
  nicotineStrength: number;
  /** Percent. */
  remainingVolume: number;
  puffCount: number;
  /** The device needs a moment to read a pod. */
  isRead: boolean;
};

/** What can be wrong with a device, as the panel names it. */
export const faultGroups = {
  'In use': { refusing: 'Refuses commands', silent: 'Never answers' },
  Connecting: {
    unreachable: 'Cannot be connected',
    endless: 'Connecting never ends',
    undiscovered: 'Services not found',
  },
  Pairing: { unbonded: 'Bonding fails', payload: 'Market payload fails' },
  'Firmware update': {
    flatBattery: 'Battery too flat',
    memory: 'Not enough memory',
    validation: 'Image refused before',
    postValidation: 'Image refused after',
    linkLoss: 'Link lost half-way',
    update: 'Stops half-way',
  },
} as const;
type FaultNames<Group> = Group extends unknown ? keyof Group : never;
export type Fault = 'none' | FaultNames<(typeof faultGroups)[keyof typeof faultGroups]>;

/** What older devices cannot do yet. */
export const features = {
  batteryAlerts: 'Battery alerts',
  usageAlerts: 'Usage alerts',
  newNames: 'New names',
} as const;
export type Feature = keyof typeof features;

/** How a device draws attention to itself. */
export type Signal = { says: string; light?: boolean; haptic?: boolean; sound?: boolean };

/** A device as it is. Settings have the names under which the device reports them. */
export type SimulatedDevice = {
  deviceAddress: string;
  deviceName: string;
  /** The one that a reset brings back. */
  firstName: string;
  profile: string;
  deviceTypeId: number;
  deviceColor: number;
  serialNumber: string;
  firmware: string;
  /** The code of the market that the device is set up for; 0 when it is new. */
  payload: number;
  isNear: boolean;
  isBonded: boolean;
  isAgeVerified: boolean;
  /** A device without one dates everything to the year 2106. */
  hasClock: boolean;
  fault: Fault;
  unsupported: readonly Feature[];
  signal: Signal | null;
  /** It waits for its firmware and does nothing else. */
  isInDfu: boolean;
  /** Since when no phone is connected; null while one is. */
  apartSince: number | null;
  level: number;
  isCharging: boolean;
  locked: boolean;
  cloudLevel: number;
  lowPowerLevel: number;
  autotuneOn: boolean;
  batterySavingEnabled: number;
  batterySavingThresholdValue: number;
  manualLowPowerMode: number;
  ledLevel: number;
  hapticLevel: number;
  buzzLevel: number;
  backgroundSyncEnabled: boolean;
  autoLockEnabled: boolean;
  bleTimeout: string;
  alertType: number;
  maxBatteryThr: number;
  usageGoal: number;
  usageAlertType: number;
  runCycle: number;
  pod: Pod | null;
  puffCount: number;
  /** For its daily limit. */
  today: { date: string; puffs: number };
  past: readonly PastUse[];
  /** The puffs and log entries that the phone may not have yet. */
  puffs: readonly DevicePuff[];
  logs: readonly DeviceLog[];
};

/** What a reset brings back. */
export const factorySettings = {
  payload: 0,
  hasClock: false,
  locked: false,
  cloudLevel: 55,
  lowPowerLevel: 25,
  autotuneOn: false,
  batterySavingEnabled: 0,
  batterySavingThresholdValue: 20,
  manualLowPowerMode: 0,
  ledLevel: 50,
  hapticLevel: 50,
  buzzLevel: 50,
  backgroundSyncEnabled: false,
  autoLockEnabled: false,
  bleTimeout: '0',
  alertType: 2,
  maxBatteryThr: 20,
  usageGoal: 0,
  usageAlertType: 3,
  runCycle: 0,
  puffCount: 0,
  today: { date: '', puffs: 0 },
  past: [],
  puffs: [],
  logs: [],
} satisfies Partial<SimulatedDevice>;

type Model = Pick<
  SimulatedDevice,
  | 'deviceAddress'
  | 'deviceName'
  | 'profile'
  | 'deviceTypeId'
  | 'deviceColor'
  | 'serialNumber'
  | 'firmware'
  | 'level'
>;

export const newDevice = (model: Model): SimulatedDevice => ({
  ...factorySettings,
  isNear: true,
  isBonded: false,
  isAgeVerified: false,
  isCharging: false,
  fault: 'none',
  unsupported: [],
  signal: null,
  isInDfu: false,
  apartSince: null,
  pod: null,
  firstName: model.deviceName,
  ...model,
});
