/*
 * Describes the records of the usage database and builds the tables that hold them. `usageForms`
 * drives the rest: the collection names come from its entries, and each table takes its key field
 * from there. Its type demands an entry for each member of `UsageRecords`, with a key that is a
 * field of that record, so a new collection needs both or does not compile.
 */
import { createTable, type Table } from './table';

export type DailyRecord = {
  id: string;
  day: number;
  dayOfWeek: number;
  month: number;
  /** Two digits. */
  year: number;
  /** The device's Bluetooth address. */
  serial: string;
  /**
   * When an archive is merged, `weightOf` adds these three and `total`: a day with low 5 and total
   * 5 weighs 10, and replaces the phone's own only if that weighs less.
   */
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

/**
 * None of these fields counts in `weightOf`, so an archived record is taken only where the phone
 * has none for that serial.
 */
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
  /**
   * The upload reads these two as a pair. With both absent, the present consent decides; with both
   * there, a sum above zero sends the puff, so 1 and 0 goes out and 0 and 0 does not. With just
   * one of them it is not sent.
   */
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

/** The key of their records, and the mark that files put on the form of these. */
export const usageForms = {
  daily: { key: 'id', schemaHash: '16e1fde504456b68e6d28916e66189b2b034b8dd2f007720a32b72c942dcdd26' },
  stats: { key: 'serial', schemaHash: '0fe0fa0711263112ad6a02b58da3b123e4fcf02f05c60ad7317119f369192ee5' },
  rawpuffs: { key: 'puffId', schemaHash: 'fa8190a93290471f3422e13ec24563734f84576d6a621bce61177646929dd946' },
  rawlogs: { key: 'logId', schemaHash: '0114a7d8083d828b93af6fe1deb8ca5fc2b1d12612a8d96ece993c2963e7e62e' },
  hourly: { key: 'id', schemaHash: '9e295c0e2e17c7adb5a756abf4eb29da6195627616fea9d3a8291590deadbe7f' },
  podstracker: { key: 'id', schemaHash: 'e691afc8e407f805aff1ca64d3197222bc3db4e3e1d1f9561b90f7c716562844' },
  usagealerts: {
    key: 'puffId',
    schemaHash: 'dcc44da1732d86524bec93dc7aab53d849fe9734ff015be63a5f9a6f0774fe8e',
  },
} as const satisfies { [Name in UsageCollectionName]: { key: keyof UsageRecords[Name]; schemaHash: string } };

/**
 * The cast holds because `satisfies` admits no entry beyond the known names.
 */
export const usageCollectionNames = Object.keys(usageForms) as UsageCollectionName[];

export type UsageTables = { [Name in UsageCollectionName]: Table<UsageRecords[Name]> };

export function createUsageTables(): UsageTables {
  const tables = usageCollectionNames.map((name) => {
    const { key } = usageForms[name];
    // Each key field named in `usageForms` is declared as a string, which the cast relies on.
    return [name, createTable((record: object) => Reflect.get(record, key) as string)];
  });
  // The compiler does not compare this result with `UsageTables`; it is complete because the names
  // come from `usageForms`.
  return Object.fromEntries(tables);
}
