/*
 * Adds a delivery's puffs to one record per pod and month, with a count for each power class.
 * Inside a single `changeUsage` call, puffs without a pod, a readable time after the opt-in or a
 * known flavour drop out, as do those that `counted` turns down. The rest are sorted by time and
 * grouped, and each group goes onto its stored record or a new one. The changed records are
 * written together at the end.
 */
import type { Moment } from 'moment';
import { getPodFlavourInfoFromSku } from '#app/content/flavours';
import { DeviceProfiles } from '#app/foundation/devices';
import type { PodFlavourInfo } from '#app/foundation/store/records';
import { isDeviceProfileSupported } from '#app/foundation/tenant';
import { getCloudConfigByTenant, type MarketCloudConfig } from '../cloudPresets';
import { Counted, type CountedPuffs } from './countedPuffs';
import { parseDeviceTime } from './deviceTime';
import { gather, groupBy, remembering } from './lists';
import type { PuffRecord } from './puffRecord';
import type { PodTrackerRecord } from './usageCollections';
import { changeUsage, type UsageDatabase } from './usageDump';

type PodPuff = PuffRecord & { uid: string; time: number; flavourId: NonNullable<PodFlavourInfo['id']> };
type StoredRecords = Map<string, Readonly<PodTrackerRecord>>;

/** Adds a delivery to the monthly records of its pods. Completes when they are written. */
export async function calculatePodTrackerData(
  records: readonly PuffRecord[],
  optInTime: Moment | Date,
  database: UsageDatabase,
): Promise<void> {
  if (!isDeviceProfileSupported(DeviceProfiles.PELORA)) return;
  await changeUsage(database, async (counted) => {
    const puffs = await findPodPuffs(records, optInTime.valueOf(), counted);
    if (puffs.length === 0) return;
    const presets = getCloudConfigByTenant(DeviceProfiles.PELORA);
    // The loop keeps this map up to date: when one delivery starts records for the same pod in two
    // months, the second finds the `createdAt` of the first.
    const stored: StoredRecords = new Map(database.podstracker.all().map((record) => [record.id, record]));
    const changed = new Map<string, PodTrackerRecord>();
    // `newRecord` and `withPuffs` take the ends of a group as its earliest and latest puff, so the
    // sorting comes before the grouping.
    puffs.sort((one, other) => one.time - other.time);
    for (const [id, ofPod] of groupBy(puffs, recordId)) {
      const record = withPuffs(stored.get(id) ?? newRecord(id, ofPod, stored), ofPod, presets);
      stored.set(id, record);
      changed.set(id, record);
    }
    await database.podstracker.put([...changed.values()]);
  });
}

function findPodPuffs(records: readonly PuffRecord[], optInTime: number, counted: CountedPuffs) {
  const flavourOf = remembering(getPodFlavourInfoFromSku);
  return gather(records, (puff): PodPuff | null => {
    const { uid } = puff;
    const time = uid ? parseDeviceTime(puff.timestamp) : null;
    if (!uid || time === null || time <= optInTime) return null;
    const flavourId = flavourOf(puff.sku)?.id;
    // `count` is asked last, so it only hears of puffs that have passed the other tests.
    return flavourId && counted.count(puff, time, Counted.pods) ? { ...puff, uid, time, flavourId } : null;
  });
}

function monthOf(time: number) {
  const date = new Date(time);
  return { month: date.getMonth() + 1, year: date.getFullYear() };
}

/**
 * A puff of 5 March 2024, local time, from pod AA gives `3|2024|AA`; its first puff in April gets
 * a record of its own.
 */
function recordId({ uid, time }: PodPuff): string {
  const { month, year } = monthOf(time);
  return `${month}|${year}|${uid}`;
}

function newRecord(
  id: string,
  [first, ...others]: readonly [PodPuff, ...PodPuff[]],
  stored: StoredRecords,
): PodTrackerRecord {
  const last = others.at(-1) ?? first;
  const { uid, flavourId, sku = '', nicotineStrength = 0, capacity = 0, remainingCapacity = 0 } = last;
  const earlier = [...stored.values()].filter((record) => record.uid === uid);
  // The power counts start at 0 because `withPuffs` then adds the whole group, its first puff
  // included.
  return {
    id,
    ...monthOf(first.time),
    uid,
    flavourId,
    sku,
    nicotine: nicotineStrength,
    lowPower: 0,
    low: 0,
    med: 0,
    high: 0,
    capacity,
    remainingCapacity,
    // The pod's first use counts, also when that was in another month.
    createdAt: Math.min(first.time, ...earlier.map(({ createdAt }) => createdAt)),
    updatedAt: first.time,
  };
}

function withPuffs(
  { lowPower, low, med, high, ...record }: Readonly<PodTrackerRecord>,
  puffs: readonly PodPuff[],
  presets: MarketCloudConfig,
): PodTrackerRecord {
  const counts = { lowPower, low, med, high };
  for (const { powerLevel } of puffs) counts[powerClass(powerLevel, presets)] += 1;
  const latest = puffs.at(-1);
  // A history can hold puffs from before the latest one that is stored.
  const isNewer = latest && latest.time >= record.updatedAt;
  // With `updatedAt` at 12:00, a late puff from 11:00 raises its count but leaves the time and the
  // remaining capacity alone. An equal time passes as newer, as for a new record with one puff.
  return {
    ...record,
    ...counts,
    ...(isNewer && { updatedAt: latest.time, remainingCapacity: latest.remainingCapacity ?? 0 }),
  };
}

/**
 * Limits belong to the class below them and must rise from one to the next. With limits of 30, 40
 * and 50, a power of 40 is `low`, 41 is `med` and 51 is `high`.
 */
function powerClass(power: number, { LOWPOWER, SMOOTH, BALANCED }: MarketCloudConfig) {
  if (power <= LOWPOWER.value) return 'lowPower';
  if (power <= SMOOTH.value) return 'low';
  return power <= BALANCED.value ? 'med' : 'high';
}
