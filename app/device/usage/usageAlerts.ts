import { parseDeviceTime } from './deviceTime';
import { insertNew } from './insertNew';
import type { PuffRecord } from './puffRecord';
import type { UsageDatabase } from './usageCollections';
import { changeUsage } from './usageDump';

/** Keeps every puff of a delivery for the daily limit. */
export async function calculateUsageAlertsData(
  records: readonly PuffRecord[],
  pendingDatabase: Promise<UsageDatabase | null>,
): Promise<void> {
  const database = await pendingDatabase;
  if (!database || records.length === 0) return;
  const toAlert = ({ count, deviceAddress, timestamp }: PuffRecord) => {
    const time = parseDeviceTime(timestamp);
    return {
      puffId: String(count),
      deviceAddress,
      timestamp: time === null ? null : String(Math.floor(time / 1000)),
    };
  };
  await changeUsage(database, () => insertNew(database.usagealerts, records, toAlert));
}
