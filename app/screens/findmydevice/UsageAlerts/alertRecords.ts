import moment, { type Moment } from 'moment';
import { removeEarlierAlerts } from '#app/device/usage/usageAlerts';
import type {
  UsageAlertRecord,
  UsageCollectionName,
  UsageDatabase,
} from '#app/device/usage/usageCollections';
import { CurrentDbHolder, removeDocuments } from '#app/device/usage/usageDatabase';
import { changeUsage, documentsOf } from '#app/device/usage/usageDump';

/** The times of a device's puffs of one day in epoch seconds, the first one first. */
export function puffTimesOf(
  records: readonly UsageAlertRecord[],
  address: string,
  day: Moment = moment(),
): number[] {
  const [from, to] = [day.clone().startOf('day').unix(), day.clone().endOf('day').unix()];
  return records
    .filter(({ deviceAddress, timestamp }) => deviceAddress === address && timestamp !== null)
    .map(({ timestamp }) => Number(timestamp))
    .filter((time) => time >= from && time <= to)
    .sort((one, other) => one - other);
}

async function remove(
  database: UsageDatabase,
  name: UsageCollectionName,
  records: readonly { puffId: string }[],
) {
  const keys = records.map(({ puffId }) => puffId);
  if (keys.length > 0) await changeUsage(database, () => removeDocuments(database, name, keys));
}

/** Only today counts for a daily limit. */
export async function pruneAlertRecords(now: Moment = moment()): Promise<void> {
  const database = await CurrentDbHolder.get();
  const today = now.clone().startOf('day').valueOf();
  if (database) await changeUsage(database, () => removeEarlierAlerts(database, today));
}

/** Removes a device's puffs that were kept for its limit alone. */
export async function clearAlertRecords(deviceAddress: string, uuid: string | null): Promise<void> {
  const database = await CurrentDbHolder.getSync();
  if (!database) return;
  const counted = (await documentsOf(database, 'usagealerts')).filter(
    (record) => record.deviceAddress === deviceAddress,
  );
  await remove(database, 'usagealerts', counted);
  if (!uuid) return;
  const raw = (await documentsOf(database, 'rawpuffs')).filter(
    ({ deviceId, UTenabled, UAenabled }) => deviceId === uuid && UTenabled === 0 && UAenabled === 1,
  );
  await remove(database, 'rawpuffs', raw);
}
