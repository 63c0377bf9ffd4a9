/*
 * Builds a fixed series of puffs and can run it through the pod tracker's calculation. Everything
 * derives from the index of the puff, so the data is the same on each load. The array is built at
 * import, while the database is touched only when the function is called.
 */
import { formatDeviceTime } from './deviceTime';
import { calculatePodTrackerData } from './podTracking';
import type { PuffRecord } from './puffRecord';
import { CurrentDbHolder } from './usageDatabase';

const FIRST_PUFF = Date.UTC(2023, 11, 1, 9, 30);
const DAYS_BETWEEN = 7;
const DAY_MS = 86_400_000;
const PUFFS_OF_A_POD = 4;
const SKUS = ['101', '202', '303', '1404', '1505'];
const POWER_LEVELS = [25, 45, 55];

/** Eleven pods of one device, each used for a month. */
export const PUFFS_ARRAY_MOCK_FULL_DATA: readonly PuffRecord[] = Array.from({ length: 44 }, (_, index) => {
  // Index 5 is the second puff of the second pod: count 6, uid "pod2", 60 left of the capacity.
  // Skus repeat from the sixth pod on, and power levels cycle through three values regardless of
  // the pod.
  const pod = Math.floor(index / PUFFS_OF_A_POD);
  const podPuffCount = (index % PUFFS_OF_A_POD) + 1;
  return {
    count: index + 1,
    deviceAddress: 'C4:5E:11:02:7A:90',
    timestamp: formatDeviceTime(FIRST_PUFF + index * DAYS_BETWEEN * DAY_MS),
    duration: 1500 + 100 * podPuffCount,
    powerLevel: POWER_LEVELS[index % POWER_LEVELS.length] ?? 45,
    uid: `pod${pod + 1}`,
    sku: SKUS[pod % SKUS.length],
    apiVersion: 1,
    assembly: `A${pod + 1}`,
    manufactureDate: '2023/10/09',
    capacity: 2,
    remainingCapacity: 100 - 20 * podPuffCount,
    liquidRemaining: 100 - 20 * podPuffCount,
    nicotineStrength: 10,
    heatingPower: 45,
    podPuffCount,
    flavourGroup: (pod % SKUS.length) + 1,
  };
});

/** For trying the pod tracker out during development. */
export async function addPodTrackerMockData(): Promise<void> {
  const database = await CurrentDbHolder.get();
  if (database) await calculatePodTrackerData(PUFFS_ARRAY_MOCK_FULL_DATA, new Date(2000, 0, 1), database);
}
