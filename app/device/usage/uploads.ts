import { Mutex } from 'async-mutex';
import { isIn } from '#app/foundation/access';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import {
  getLastPushCalcDataTimestamp,
  getLastPushRawDataTimestamp,
  getLastPushRawDataTimestampLogs,
  setLastPushCalcDataTimestamp,
  setLastPushRawDataTimestamp,
  setLastPushRawDataTimestampLogs,
} from '#app/foundation/markers';
import type { ResultPair } from '#app/foundation/resultPair';
import { isSupportedService } from '#app/foundation/tenant';
import { getUser } from '#app/foundation/userSession';
import { sendRawLogRecords, sendRawPuffRecords } from '#app/services/backend/iot';
import { hasEventDataConsent } from './eventDataConsent';
import { slicesOf } from './lists';
import { acceptedCollections, isAccepted, takesPart } from './trackers';
import { type ArchiveKey, deleteArchive, sendArchive } from './usageArchive';
import type { RawLogRecord, RawPuffRecord, UsageRecords, UsageTables } from './usageCollections';
import { CurrentDbHolder, isOpen } from './usageDatabase';
import { changeUsage, savedTogether, type UsageDatabase } from './usageDump';
import { completeHistory, forgetFormerVault, startHistoryAnew } from './usageHistory';

const HOUR_MS = 3_600_000;
const HOURS_BETWEEN_UPLOADS = 24;
const BATCH = 250;

type Marker = {
  get(): Promise<ResultPair<string>>;
  set(text: string): Promise<unknown>;
};

export const shouldExportDbToIotPlatform = async () =>
  (await takesPart('usage')) || (await takesPart('pods'));

/** Whether a day has passed since the last upload. The first question ever only starts the day. */
async function isDue(marker: Marker): Promise<boolean> {
  const [last, error] = await marker.get();
  if (error) return false;
  // None yet, or one that would never be due: unreadable, or from a time when the phone's clock was ahead.
  if (!Number(last) || Number(last) > Date.now()) {
    await marker.set(String(Date.now()));
    return false;
  }
  return Math.floor((Date.now() - Number(last)) / HOUR_MS) >= HOURS_BETWEEN_UPLOADS;
}

const archiveMutex = new Mutex();

/** True when the backend took the archive; false when it refused it, or when there was nothing to send. */
export function exportDbToIotPlatform(database: UsageDatabase): Promise<boolean> {
  return archiveMutex.runExclusive(() => exportArchive(database));
}

/** After an opt-out: what is left on the phone replaces the backend's archive; with nothing left the archive goes. */
export const replaceArchive = (database: UsageDatabase) =>
  archiveMutex.runExclusive(async () => {
    if (!(await completeHistory())) throw new Error('The phone does not have the whole history');
    if (!hasCounted(database)) await deleteArchive((await archiveKeyOf(database)).tenantUserId);
    else if (!(await exportArchive(database))) throw new Error('The backend did not take the usage archive');
  });

/** When the user leaves the last tracker: the backend's archive goes, then whatever is left on the phone. */
export const clearCalculatedData = (database: UsageDatabase) =>
  archiveMutex.runExclusive(async () => {
    const key = await archiveKeyOf(database);
    await deleteArchive(key.tenantUserId);
    await forgetFormerVault(key);
    if (!(await isOpen(database))) throw new Error('Somebody else has signed in meanwhile');
    // By now the user may have opted in again.
    if ((await acceptedCollections()).length === 0) await startHistoryAnew();
  });

const hasCounted = ({ daily, podstracker }: UsageDatabase) => !daily.isEmpty() || !podstracker.isEmpty();

async function archiveKeyOf(database: UsageDatabase): Promise<ArchiveKey> {
  const [session, error] = await getUser();
  if (error) throw error;
  const { user, tenantUserId, plainPin } = session ?? {};
  const userId = String(user?.id);
  if (!tenantUserId || !plainPin || !(await isOpen(database))) {
    throw new Error('The usage data is not that of the signed-in user');
  }
  return { userId, tenantUserId, pin: plainPin };
}

async function exportArchive(database: UsageDatabase): Promise<boolean> {
  if (!hasCounted(database) || !(await completeHistory())) return false;
  const names = await acceptedCollections();
  if (names.length === 0) return false;

  const key = await archiveKeyOf(database);
  const isTaken = await sendArchive(database, names, key);
  void setLastPushCalcDataTimestamp(String(Date.now()));
  if (!isTaken) return false;
  // The next upload tries again.
  await forgetFormerVault(key).catch(() => undefined);
  return true;
}

/** Whoever asks while a run is under way waits for that run. Before the person is in, nothing goes out. */
function oneAtATime(run: () => Promise<void>): () => Promise<void> {
  let running: Promise<void> | null = null;
  return () => {
    running ??= isIn()
      .then((isPersonIn) => (isPersonIn ? run() : undefined))
      // The next trigger tries again; there is nothing that the user could do.
      .catch(() => undefined)
      .finally(() => {
        running = null;
      });
    return running;
  };
}

/** Sends the archive when that is due. */
export const pushCalculatedData = oneAtATime(async () => {
  if (!CurrentTenantHolder.get() || !(await shouldExportDbToIotPlatform())) return;
  if (!(await isDue({ get: getLastPushCalcDataTimestamp, set: setLastPushCalcDataTimestamp }))) return;
  const database = await CurrentDbHolder.get();
  if (database) await exportDbToIotPlatform(database);
});

/**
 * Sends a collection in batches, one after the other; a batch that has arrived leaves the database.
 * `send` answers null when it has nothing to send of a batch, which then stays.
 */
async function uploadBatches<Name extends 'rawpuffs' | 'rawlogs'>(
  name: Name,
  send: (batch: readonly Readonly<UsageRecords[Name]>[]) => Promise<ResultPair<unknown>> | null,
  setMarker: (text: string) => Promise<unknown>,
): Promise<void> {
  const database = await CurrentDbHolder.get();
  if (!database) return;
  const { [name]: table }: UsageTables = database;
  const sendAll = async () => {
    for (const slice of slicesOf(table.all(), BATCH)) {
      // Somebody else may have signed in meanwhile, or an opt-out have removed some.
      if (!(await isOpen(database))) return;
      const batch = slice.filter(table.has);
      const answer = batch.length > 0 ? await send(batch) : null;
      if (!answer || answer[1]) continue;
      await changeUsage(database, () => table.remove(batch));
    }
    await setMarker(String(Date.now()));
  };
  await savedTogether(database, sendAll());
}

const uploadRawPuffs = oneAtATime(async () => {
  const isTracking = await isAccepted('usage');
  if (!isSupportedService('USAGE_TRACKER_RAW')) return;
  if (!(await isDue({ get: getLastPushRawDataTimestamp, set: setLastPushRawDataTimestamp }))) return;

  const isWanted = ({ UAenabled, UTenabled }: RawPuffRecord) =>
    UAenabled === undefined && UTenabled === undefined
      ? isTracking
      : UAenabled !== undefined && UTenabled !== undefined && UAenabled + UTenabled > 0;
  const [session] = await getUser();
  const userID = session?.tenantUserId;
  if (!userID) return;
  const send = (batch: readonly RawPuffRecord[]) => {
    const wanted = batch.filter(isWanted).map((record) => ({ userID, ...rawPuffUpload(record) }));
    return wanted.length > 0 ? sendRawPuffRecords(wanted) : null;
  };
  await uploadBatches('rawpuffs', send, setLastPushRawDataTimestamp);
});

/** Sends the raw puffs when that is due. Completes at once; the upload goes on by itself. */
export async function pushRawData(): Promise<void> {
  void uploadRawPuffs();
}

const uploadRawLogs = oneAtATime(async () => {
  const tenant = CurrentTenantHolder.get();
  if (!tenant || !isSupportedService('EVENT_DATA', tenant) || !(await hasEventDataConsent(tenant))) return;
  if (!(await isDue({ get: getLastPushRawDataTimestampLogs, set: setLastPushRawDataTimestampLogs }))) return;
  const send = (batch: readonly RawLogRecord[]) => sendRawLogRecords(batch.map(rawLogUpload));
  await uploadBatches('rawlogs', send, setLastPushRawDataTimestampLogs);
});

/** The same for the device logs. */
export async function pushRawDataLogs(): Promise<void> {
  void uploadRawLogs();
}

const rawPuffUpload = (record: RawPuffRecord) => ({
  deviceID: record.deviceId,
  deviceFamilyName: record.deviceFamilyName,
  firmwareVersion: record.firmwareVersion,
  puffID: Number.parseInt(record.puffId, 10),
  timestamp: Number.parseInt(record.timestamp, 10),
  duration: Math.round(Number.parseFloat(record.duration) * 10) / 10,
  powerLevel: record.powerLevel,
  ageRange: record.ageRange,
  gender: record.gender,
  billingCountry: record.billingCountry,
  boardClassification: record.board,
  ...(record.uid && {
    uid: record.uid.toUpperCase(),
    manufactureDate: record.manufactureDate,
    assembly: record.assembly,
    sku: record.sku,
    podApiVersion: record.podApiVersion,
    capacity: Number.parseFloat(record.capacity ?? ''),
    nicotine: record.nicotine,
    preferredHeatingPower: record.preferredHeatingPower,
    remainingCapacity: record.remainingCapacity,
    puffCount: record.puffCount,
    flavorName: record.flavorName,
  }),
});

const rawLogUpload = (record: RawLogRecord) => ({
  eventType: Number.parseInt(record.eventType, 10),
  eventTypeDescription: record.eventTypeDescription,
  eventCode: Number.parseInt(record.eventCode, 10),
  eventCodeDescription: record.eventCodeDescription,
  eventData: record.eventData,
  eventTimestamp: record.eventTimestamp,
  eventCount: record.eventCount,
  tenantId: record.tenantId,
  deviceName: record.deviceName,
  deviceUUID: record.deviceUUID,
  firmwareVersion: record.firmwareVersion,
  deviceFamilyName: record.deviceFamilyName,
  productCategory: record.productCategory,
});
