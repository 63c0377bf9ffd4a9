import { DeviceProfiles } from '#app/foundation/devices';

export type Pod = {
  uid: string;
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

export type PuffRecord = {
  count: number;
  deviceAddress: string;
  timestamp: string;
  [field: string]: unknown;
};
export type LogRecord = {
  deviceAddress: string;
  eventCode: number;
  eventTimestamp: string;
  [field: string]: unknown;
};

/** What can be wrong with a device, as the panel names it. */
export const faults = {
  none: 'None',
  refusing: 'Refuses commands',
  silent: 'Never answers',
  unreachable: 'Cannot be connected',
  undiscovered: 'Services not found',
  unbonded: 'Bonding fails',
  payload: 'Market payload fails',
  flatBattery: 'Update: battery flat',
  memory: 'Update: no memory',
  validation: 'Update: wrong image',
  linkLoss: 'Update: link lost',
  update: 'Update: unknown error',
};
export type Fault = keyof typeof faults;

/** A device as it is. Settings have the names under which the device reports them. */
export type SimulatedDevice = {
  deviceAddress: string;
  deviceName: string;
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
  /** The puffs and log entries that the phone may not have yet. */
  puffs: readonly PuffRecord[];
  logs: readonly LogRecord[];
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
  pod: null,
  ...model,
});

/** What lies on the table when the simulator is first opened. */
export const firstDevices: readonly SimulatedDevice[] = [
  newDevice({
    deviceAddress: 'C4:7A:10:00:4F:21',
    deviceName: 'Zandor 4F21',
    profile: DeviceProfiles.PELORA,
    deviceTypeId: 1,
    deviceColor: 0,
    serialNumber: 'ZD24A004F21',
    firmware: '1.6.0',
    level: 82,
  }),
  newDevice({
    deviceAddress: 'C4:7A:10:00:7B:08',
    deviceName: 'Zandor 7B08',
    profile: DeviceProfiles.PELORA,
    deviceTypeId: 2,
    deviceColor: 6,
    serialNumber: 'ZD24B007B08',
    firmware: '1.5.2',
    level: 64,
  }),
  newDevice({
    deviceAddress: 'C4:7A:20:00:19:C3',
    deviceName: 'Tovrel 19C3',
    profile: DeviceProfiles.ZARQ_3_PLUS,
    deviceTypeId: 3,
    deviceColor: 1,
    serialNumber: 'TV23C0019C3',
    firmware: '3.1.4',
    level: 91,
  }),
  newDevice({
    deviceAddress: 'C4:7A:30:00:D2:5E',
    deviceName: 'Dornel D25E',
    profile: DeviceProfiles.ZARQ_2_PLUS,
    deviceTypeId: 4,
    deviceColor: 2,
    serialNumber: 'DN22D00D25E',
    firmware: '2.4.0',
    level: 47,
  }),
];
