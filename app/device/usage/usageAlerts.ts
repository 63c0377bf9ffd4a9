/*
 * Turns a batch of puffs into alert records and, within the same change, drops the stored ones
 * from before today. The phone's local midnight is the border for both steps, taken once so that
 * they agree.
 */
import { parseDeviceTime } from './deviceTime';
import { gather } from './lists';
import { type PuffRecord, puffIdOf } from './puffRecord';
import type { UsageAlertRecord } from './usageCollections';
import { changeUsage, type UsageDatabase } from './usageDump';

/** Keeps every puff of today for the daily limit, in place of those of earlier days. */
export async function calculateUsageAlertsData(
  records: readonly PuffRecord[],
  database: UsageDatabase,
): Promise<void> {
  const today = new Date().setHours(0, 0, 0, 0);
  const toAlert = (puff: PuffRecord): UsageAlertRecord | null => {
    const time = parseDeviceTime(puff.timestamp);
    // A puff whose time cannot be read passes too and is stored with a null timestamp.
    if (time !== null && time < today) return null;
    return {
      puffId: puffIdOf(puff, time),
      deviceAddress: puff.deviceAddress,
      timestamp: time === null ? null : String(Math.floor(time / 1000)),
    };
  };
  await changeUsage(database, async () => {
    await removeEarlierAlerts(database, today);
    await database.usagealerts.add(await gather(records, toAlert));
  });
}

/** Part of a change: see `changeUsage`. */
export async function removeEarlierAlerts(database: UsageDatabase, today: number): Promise<void> {
  // Timestamps are seconds and `today` is milliseconds, hence the factor 1000. Those with null
  // stay.
  const earlier = database.usagealerts
    .all()
    .filter(({ timestamp }) => timestamp !== null && Number(timestamp) * 1000 < today);
  await database.usagealerts.remove(earlier);
}
