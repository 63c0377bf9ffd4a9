import { parseDeviceTime } from './deviceTime';
import { insertNew } from './insertNew';
import { type PuffRecord, puffIdOf } from './puffRecord';
import type { UsageDatabase } from './usageCollections';
import { changeUsage } from './usageDump';

/** Keeps every puff of a delivery for the daily limit. */
export async function calculateUsageAlertsData(
  records: readonly PuffRecord[],
  pendingDatabase: Promise<UsageDatabase | null>,
): Promise<void> {
  const database = await pendingDatabase;
  if (!database || records.length === 0) return;
  const toAlert = (puff: PuffRecord) => {
    const time = parseDeviceTime(puff.timestamp);
    return {
      puffId: puffIdOf(puff, time),
      deviceAddress: puff.deviceAddress,
      timestamp: time === null ? null : String(Math.floor(time / 1000)),
    };
  };
  await changeUsage(database, () => insertNew(database.usagealerts, records, toAlert));
}
