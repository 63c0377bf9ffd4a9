import { Mutex } from 'async-mutex';
import { strToU8, zipSync } from 'fflate';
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
import { ThingValues } from '#app/foundation/thingValues';
import { getUser } from '#app/foundation/userSession';
import { sendCalculatedData, sendRawLogRecords, sendRawPuffRecords } from '#app/services/backend/iot';
import { getCustomerPropertyThingInfo } from '#app/services/things/getCustomerPropertyThingInfo';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { directories, files } from '#platform/files';
import { getExportedDb } from './encryptedExport';
import { hasEventDataConsent } from './eventDataConsent';
import { importUsageArchive } from './importUsageArchive';
import { slicesOf } from './lists';
import type { RawLogRecord, RawPuffRecord, UsageDatabase, UsageRecords } from './usageCollections';
import { CurrentDbHolder, deleteArchive, removeDocuments } from './usageDatabase';
import { changeUsage, dbBaseFileName, documentsOf } from './usageDump';

const HOUR_MS = 3_600_000;
const HOURS_BETWEEN_UPLOADS = 24;
const BATCH = 250;

type Marker = {
  get(): Promise<ResultPair<string>>;
  set(text: string): Promise<unknown>;
};

const isAccepted = async (property: string) => (await getCustomerPropertyThingInfo(property)).isAccepted;

export async function shouldExportDbToIotPlatform(): Promise<boolean> {
  return (
    (isSupportedService('USAGE_TRACKER') && (await isAccepted('OPT_IN_STATS'))) ||
    (isSupportedService('POD_TRACKER') && (await isAccepted('OPT_IN_POD_TRACKER')))
  );
}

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

/** For what an upload that began earlier must not undo. */
export const afterUploads = (work: () => Promise<void>) => archiveMutex.runExclusive(work);

/** What is left on the phone replaces the backend's archive; with nothing left the archive goes. */
export const replaceArchive = (database: UsageDatabase) =>
  afterUploads(async () => {
    if (!(await importUsageArchive())) throw new Error('The phone does not have the whole history');
    if (!(await hasCounted(database))) await deleteArchive();
    else if (!(await exportArchive(database))) throw new Error('The backend did not take the usage archive');
  });

async function hasCounted(database: UsageDatabase): Promise<boolean> {
  const [daily, pods] = [await documentsOf(database, 'daily'), await documentsOf(database, 'podstracker')];
  return daily.length + pods.length > 0;
}

async function exportArchive(database: UsageDatabase): Promise<boolean> {
  const hasUsage = await isAccepted('OPT_IN_STATS');
  const hasPods = await isAccepted('OPT_IN_POD_TRACKER');
  if (!hasUsage && !hasPods) return false;
  if (!(await hasCounted(database)) || !(await importUsageArchive())) return false;

  const [daily, stats, hourly, pods, exportError] = await getExportedDb(database);
  if (exportError !== null) throw exportError;
  const [session, sessionError] = await getUser();
  if (sessionError) throw sessionError;
  const { user, tenantUserId } = session ?? {};
  if (!tenantUserId || database.name !== dbBaseFileName + user?.id) {
    throw new Error('The usage data is not that of the signed-in user');
  }
  const members = {
    ...(hasUsage && {
      [`${user?.id}_daily.json`]: daily,
      [`${user?.id}_stats.json`]: stats,
      [`${user?.id}_hourly.json`]: hourly,
    }),
    ...(hasPods && { [`${user?.id}_podtracker.json`]: pods }),
  };
  const fileName = `${tenantUserId}.zip`;
  const path = await writeArchive(fileName, members);
  const [answer, error] = await sendCalculatedData(fileName, path);
  await files.remove(path).catch(() => undefined);
  if (error) throw error;
  void setLastPushCalcDataTimestamp(String(Date.now()));
  return !!answer && answer.status >= 200 && answer.status < 300;
}

async function writeArchive(fileName: string, members: Record<string, string>): Promise<string> {
  const folder = `${directories.temporary}/zip`;
  await files.makeDirectory(folder);
  const path = `${folder}/${fileName}`;
  const contents = Object.entries(members).map(([name, text]) => [name, strToU8(text)]);
  await files.writeBytes(path, zipSync(Object.fromEntries(contents), { level: 1 }));
  return path;
}

/** Whoever asks while a run is under way waits for that run. */
function oneAtATime(run: () => Promise<void>): () => Promise<void> {
  let running: Promise<void> | null = null;
  return () => {
    running ??= run()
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
  keyOf: (record: Readonly<UsageRecords[Name]>) => string,
  send: (batch: readonly Readonly<UsageRecords[Name]>[]) => Promise<ResultPair<unknown>> | null,
  setMarker: (text: string) => Promise<unknown>,
): Promise<void> {
  const database = await CurrentDbHolder.get();
  if (!database) return;
  for (const batch of slicesOf(await documentsOf(database, name), BATCH)) {
    // Somebody else may have signed in meanwhile.
    if ((await CurrentDbHolder.get()) !== database) return;
    const answer = await send(batch);
    if (!answer || answer[1]) continue;
    await changeUsage(database, () => removeDocuments(database, name, batch.map(keyOf)));
  }
  await setMarker(String(Date.now()));
}

const uploadRawPuffs = oneAtATime(async () => {
  const [helper] = await new ThingsHelper('CUSTOMER').getProperty('OPT_IN_STATS');
  const isTracking = helper?.valueOf() === ThingValues.Accepted;
  if (!isSupportedService('USAGE_TRACKER_RAW')) return;
  if (!(await isDue({ get: getLastPushRawDataTimestamp, set: setLastPushRawDataTimestamp }))) return;

  const isWanted = ({ UAenabled, UTenabled }: RawPuffRecord) =>
    UAenabled === undefined && UTenabled === undefined
      ? isTracking
      : UAenabled !== undefined && UTenabled !== undefined && UAenabled + UTenabled > 0;
  const send = (batch: readonly RawPuffRecord[]) => {
    const wanted = batch.filter(isWanted).map(rawPuffUpload);
    return wanted.length > 0 ? sendRawPuffRecords(wanted) : null;
  };
  await uploadBatches('rawpuffs', ({ puffId }) => puffId, send, setLastPushRawDataTimestamp);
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
  await uploadBatches('rawlogs', ({ logId }) => logId, send, setLastPushRawDataTimestampLogs);
});

/** The same for the device logs. */
export async function pushRawDataLogs(): Promise<void> {
  void uploadRawLogs();
}

const rawPuffUpload = (record: RawPuffRecord) => ({
  userID: record.userId,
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
