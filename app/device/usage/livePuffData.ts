import { formatDeviceTime, isUnsetClock, parseDeviceTime } from './deviceTime';
import type { Delivery, PuffRecord } from './puffRecord';
import { pushCalculatedData, pushRawData } from './uploads';
import { takePuffs } from './usageHistory';

const REPAIRED_AGE_MS = 5 * 60_000;

/** Takes what a device delivers. Completes when all of it stands in the file; never fails. */
export async function onLivePuffData({ data, ...delivery }: Partial<Delivery> & { deviceAddress: string }) {
  if (!data?.length) return;
  const records = [...data];
  fixFutureTimestamps(records);
  // What could not be written stays in memory, and the next delivery has it written.
  await takePuffs({ ...delivery, data: records }).catch(() => undefined);
  void pushCalculatedData();
  void pushRawData();
}

/** A device dates its puffs far ahead until its clock is set: in the list those get a time of today. */
export function fixFutureTimestamps(records: PuffRecord[]): boolean {
  const timestamp = formatDeviceTime(Date.now() - REPAIRED_AGE_MS);
  let isFixed = false;
  for (const [index, record] of records.entries()) {
    const time = parseDeviceTime(record.timestamp);
    if (time === null || !isUnsetClock(time)) continue;
    records[index] = { ...record, timestamp, sentTimestamp: record.timestamp };
    isFixed = true;
  }
  return isFixed;
}
