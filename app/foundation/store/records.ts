import type { ThingCommand } from '../thing';
import type { mssStatusConstants } from './actionTypes';

/** One entry of the market's pod flavour catalogue. */
export type PodFlavourInfo = {
  id?: string | number;
  /** A list, or one text that may name several. */
  sku?: string | string[];
  name?: string;
  color?: string;
  icon?: string;
  groupName?: string;
};

/** The phone's identity for the push registration. */
export type AppDeviceInfo = {
  uniqueId: string;
  locale: string;
  model: string;
  platform: number;
  pushService: string;
  pushToken: string;
};

export type PodData = {
  connected?: boolean;
  recognized?: boolean;
  type?: number;
  skuInformation?: string;
  /** Percent of the liquid that is left. */
  remainingVolume?: number;
  /** Tenths of a watt. */
  heatingPower?: number;
  nicotineStrength?: string;
};

export type DeviceFirmware = {
  firmwareSource?: string | null;
  latestFirmware?: string;
  isMandatory?: boolean;
};

export type DeviceLocation = {
  coords: { latitude: number; longitude: number };
  /** Epoch seconds. */
  timestamp: number;
};

/** The live state of a paired device: besides these fields it keeps whatever the device answered. */
export type DeviceRecord = {
  deviceAddress: string;
  id?: string | number;
  userId?: string;
  serialNumber?: string;
  type?: string;
  deviceName?: string;
  deviceRssi?: number;
  deviceTypeId?: number;
  deviceColor?: string;
  firmwareMajor?: number | string;
  firmwareMinor?: number | string;
  swRevision?: number | string;
  boardClassification?: number;
  uiSection1Version?: number | string;
  uiSection2Version?: number | string;
  firmware?: DeviceFirmware;
  /** Ready for commands: more than a link, its services are known. */
  connected?: boolean;
  connecting?: boolean;
  /** It takes nothing but firmware. */
  isInUpdateMode?: boolean;
  /** Epoch milliseconds. */
  lastConnection?: number;
  isNewlyPairedDevice?: boolean;
  backgroundSyncEnabled?: boolean;
  /** Battery percent. */
  level?: number;
  isCharging?: boolean;
  locked?: boolean;
  bleTimeout?: unknown;
  /** Tenths of a watt, as the two levels before a saving mode. */
  cloudLevel?: number;
  previousCloudLevel?: number;
  autotuneOn?: boolean | number;
  /** Null when the device did not report it. */
  batterySavingOn?: boolean | null;
  batterySavingEnabled?: boolean | null;
  batterySavingThresholdValue?: number;
  ledLevel?: number;
  hapticLevel?: number;
  buzzLevel?: number;
  isAlerting?: boolean;
  seconds?: number;
  location?: DeviceLocation;
  decodedAddress?: string | null;
  isSyncingHistory?: boolean;
  numPuffsToSync?: number;
  puffRecordsCounter?: number;
  syncPercentage?: number;
  podData?: PodData;
  lastRegisteredError?: string;
};

export type MssStatus = (typeof mssStatusConstants)[keyof typeof mssStatusConstants];

export type NotificationUserInfo = {
  category?: string;
  type?: string;
  cta?: string | null;
  generatedAt?: Date | string | number;
  /** Milliseconds, as the delay. */
  duration?: number;
  delay?: number;
  icon?: string;
  deviceAddress?: string;
  deviceColor?: string;
  deviceType?: string;
  /** Stays on screen until the user dismisses it. */
  isSticky?: boolean;
  onPress?: () => void;
};

export type InAppNotification = {
  id: string;
  title: string;
  message: string;
  userInfo?: NotificationUserInfo;
};

/** When a rule runs, in UTC. */
type RuleCalendar = {
  minute: string;
  hour: string;
  day: string;
  month: string;
  year: string;
  week_days?: string[];
  frequency?: string;
};

export type Rule = {
  name: string;
  group_id?: string | null;
  is_enabled: boolean;
  calendars: RuleCalendar[];
  commands: ThingCommand[];
  conditions: unknown[];
  /** JSON text whose `type` tells the rules apart. */
  description: string;
  id?: string | number;
};

/** What a sign-up in progress has gathered. */
export type RegistrationData = {
  email?: string;
  password?: string;
  firstName?: string;
  lastName?: string;
  /** "YYYY/MM/DD" */
  dob?: string;
  gender?: string | null;
  phoneNumber?: string;
  address?: string;
  addressObject?: Record<string, unknown>;
  geocodedAddress?: boolean;
  city?: string;
  province?: string;
  country?: string;
  postalCode?: string;
  suburb?: string;
  idNumber?: string;
  userisAgeVerified?: boolean;
  verificationMethod?: string;
  numberOfAttemptsForIDVerification?: number;
  numberOfAttemptsForFaceCapture?: number;
  /** Epoch milliseconds of the last identity-document attempt. */
  lastAttemptTimestamp?: number | null;
  /** What stands in the field of an address that is typed freely. */
  typedAddress?: string;
  marketingEmail?: boolean;
  marketingSms?: boolean;
  marketingNotifications?: boolean;
  isLoyaltyOptedIn?: boolean;
};
