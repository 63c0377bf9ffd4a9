import moment, { type Moment } from 'moment';
import { removeEarlierAlerts } from '#app/device/usage/usageAlerts';
import type { UsageAlertRecord } from '#app/device/usage/usageCollections';
import { CurrentDbHolder } from '#app/device/usage/usageDatabase';
import { changeUsage } from '#app/device/usage/usageDump';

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
  const { usagealerts, rawpuffs } = database;
  const counted = usagealerts.all().filter((record) => record.deviceAddress === deviceAddress);
  const raw = rawpuffs
    .all()
    .filter(({ deviceId, UTenabled, UAenabled }) => deviceId === uuid && UTenabled === 0 && UAenabled === 1);
  await changeUsage(database, async () => {
    await usagealerts.remove(counted);
    await rawpuffs.remove(raw);
  });
}
