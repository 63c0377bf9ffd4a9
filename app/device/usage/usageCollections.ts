import type { RxCollection, RxDatabase, RxJsonSchema } from 'rxdb';

export const DailyCollectionName = 'daily';
export const StatsCollectionName = 'stats';
export const RawCollectionName = 'rawpuffs';
export const RawLogsCollection = 'rawlogs';
export const HourlyCollectionName = 'hourly';
export const PodsTrackerCollectionName = 'podstracker';
export const UsageAlertsCollectionName = 'usagealerts';

export type DailyRecord = {
  id: string;
  day: number;
  dayOfWeek: number;
  month: number;
  /** Two digits. */
  year: number;
  /** The device's Bluetooth address. */
  serial: string;
  low: number;
  med: number;
  high: number;
  total: number;
  sessions: number;
  lastUpdate: number;
  lastPuffTimestamp: number;
};

export type HourlyRecord = Omit<DailyRecord, 'dayOfWeek'> & {
  /** 1 to 24: the clock hour plus one. */
  hour: number;
  /** Tenths of a watt. */
  averagePowerLevel: number;
};

/** The ids that a day's hourly records can have. */
export const hourIdsOf = (dayId: string) => Array.from({ length: 24 }, (_, hour) => `${hour + 1}|${dayId}`);

export type StatsRecord = {
  /** The device's Bluetooth address. */
  serial: string;
  dailyAvg: number;
  dailySessAvg: number;
  lastUpdated: string;
};

export type RawPuffRecord = {
  /** See `puffIdOf`; older records have the counter alone. */
  puffId: string;
  deviceId: string;
  deviceFamilyName: string;
  firmwareVersion: string;
  /** Seconds since the epoch. */
  timestamp: string;
  /** Seconds. */
  duration: string;
  powerLevel: number;
  ageRange?: string;
  gender: string;
  billingCountry?: string;
  board: number;
  uid?: string;
  manufactureDate?: string;
  assembly?: string;
  sku?: string;
  flavorName?: string;
  podApiVersion?: number;
  capacity?: string;
  nicotine?: number;
  preferredHeatingPower?: number;
  remainingCapacity?: number;
  puffCount?: number;
  UAenabled?: number;
  UTenabled?: number;
};

export type RawLogRecord = {
  logId: string;
  eventType: string;
  eventTypeDescription: string;
  eventCode: string;
  eventCodeDescription: string;
  eventData: string;
  /** Seconds since the epoch. */
  eventTimestamp: string;
  eventCount: string;
  tenantId: string;
  deviceName: string;
  deviceUUID: string;
  firmwareVersion: string;
  deviceFamilyName: string;
  productCategory: string;
};

export type PodTrackerRecord = {
  id: string;
  month: number;
  /** Four digits. */
  year: number;
  uid: string;
  flavourId: string | number;
  sku: string;
  nicotine: number;
  lowPower: number;
  low: number;
  med: number;
  high: number;
  capacity: number;
  remainingCapacity: number;
  createdAt: number;
  updatedAt: number;
};

export type UsageAlertRecord = {
  puffId: string;
  deviceAddress: string;
  /** Seconds since the epoch; null when the puff's time cannot be read. */
  timestamp: string | null;
};

export type UsageRecords = {
  daily: DailyRecord;
  stats: StatsRecord;
  rawpuffs: RawPuffRecord;
  rawlogs: RawLogRecord;
  hourly: HourlyRecord;
  podstracker: PodTrackerRecord;
  usagealerts: UsageAlertRecord;
};

export type UsageCollectionName = keyof UsageRecords;

export type UsageDatabase = RxDatabase<{ [Name in UsageCollectionName]: RxCollection<UsageRecords[Name]> }>;

const text = { type: 'string' } as const;
const number = { type: 'number' } as const;
const key = (maxLength: number) => ({ type: 'string', maxLength }) as const;

const dailySchema: RxJsonSchema<DailyRecord> = {
  title: 'daily',
  version: 13,
  description: 'describes daily stats',
  primaryKey: { key: 'id', fields: ['day', 'month', 'year', 'serial'], separator: '|' },
  type: 'object',
  properties: {
    id: key(100),
    day: number,
    dayOfWeek: number,
    month: number,
    year: number,
    serial: text,
    low: number,
    med: number,
    high: number,
    total: number,
    sessions: number,
    lastUpdate: number,
    lastPuffTimestamp: number,
  },
  required: ['day', 'serial'],
};

const hourlySchema: RxJsonSchema<HourlyRecord> = {
  title: 'hourly',
  version: 1,
  description: 'describes hourly stats',
  primaryKey: { key: 'id', fields: ['hour', 'day', 'month', 'year', 'serial'], separator: '|' },
  type: 'object',
  properties: {
    id: key(100),
    hour: number,
    day: number,
    month: number,
    year: number,
    serial: text,
    low: number,
    med: number,
    high: number,
    total: number,
    sessions: number,
    averagePowerLevel: number,
    lastUpdate: number,
    lastPuffTimestamp: number,
  },
  required: ['day', 'serial', 'hour'],
};

const statsSchema: RxJsonSchema<StatsRecord> = {
  title: 'stats',
  version: 8,
  description: 'describes stats',
  primaryKey: 'serial',
  type: 'object',
  properties: { serial: key(30), dailyAvg: number, dailySessAvg: number, lastUpdated: text },
  required: ['serial'],
};

const rawPuffsSchema: RxJsonSchema<RawPuffRecord> = {
  title: 'rawpuffs',
  version: 12,
  description: 'raw data',
  primaryKey: 'puffId',
  type: 'object',
  properties: {
    puffId: key(30),
    deviceId: text,
    deviceFamilyName: text,
    firmwareVersion: text,
    timestamp: text,
    duration: text,
    powerLevel: number,
    ageRange: text,
    gender: text,
    billingCountry: text,
    board: number,
    uid: text,
    manufactureDate: text,
    assembly: text,
    sku: text,
    flavorName: text,
    podApiVersion: number,
    capacity: text,
    nicotine: number,
    preferredHeatingPower: number,
    remainingCapacity: number,
    puffCount: number,
    UAenabled: number,
    UTenabled: number,
  },
  required: ['puffId', 'timestamp'],
};

const rawLogsSchema: RxJsonSchema<RawLogRecord> = {
  title: 'rawlogs',
  version: 0,
  description: 'raw log data',
  primaryKey: 'logId',
  type: 'object',
  properties: {
    logId: key(36),
    eventType: text,
    eventTypeDescription: text,
    eventCode: text,
    eventCodeDescription: text,
    eventData: text,
    eventTimestamp: text,
    eventCount: text,
    tenantId: text,
    deviceName: text,
    deviceUUID: text,
    firmwareVersion: text,
    deviceFamilyName: text,
    productCategory: text,
  },
  required: ['logId', 'eventTimestamp'],
};

const podsTrackerSchema: RxJsonSchema<PodTrackerRecord> = {
  title: 'pods',
  version: 1,
  description: 'describes pods stats',
  primaryKey: { key: 'id', fields: ['month', 'year', 'uid'], separator: '|' },
  type: 'object',
  properties: {
    id: key(100),
    month: number,
    year: number,
    uid: text,
    flavourId: text,
    sku: text,
    nicotine: number,
    lowPower: number,
    low: number,
    med: number,
    high: number,
    capacity: number,
    remainingCapacity: number,
    createdAt: number,
    updatedAt: number,
  },
  required: ['uid', 'month', 'year'],
};

const usageAlertsSchema: RxJsonSchema<UsageAlertRecord> = {
  title: 'usagealerts',
  version: 1,
  description: 'usage alerts',
  primaryKey: 'puffId',
  type: 'object',
  properties: { puffId: key(30), deviceAddress: key(100), timestamp: { type: ['string', 'null'] } },
  required: ['deviceAddress'],
};

export const usageSchemas: { [Name in UsageCollectionName]: RxJsonSchema<UsageRecords[Name]> } = {
  daily: dailySchema,
  stats: statsSchema,
  rawpuffs: rawPuffsSchema,
  rawlogs: rawLogsSchema,
  hourly: hourlySchema,
  podstracker: podsTrackerSchema,
  usagealerts: usageAlertsSchema,
};

export const usageCollectionNames = Object.keys(usageSchemas) as UsageCollectionName[];
