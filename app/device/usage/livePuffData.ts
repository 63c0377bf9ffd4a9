import { Mutex } from 'async-mutex';
import { getAppConfig } from '#app/foundation/appConfig';
import { getLocaleForDateLocalizationForPuffs } from '#app/foundation/dates';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { devicesActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { isSupportedService } from '#app/foundation/tenant';
import { getUser } from '#app/foundation/userSession';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import { getCustomerPropertyThingInfo } from '#app/services/things/getCustomerPropertyThingInfo';
import { formatDeviceTime, isUnsetClock, parseDeviceTime } from './deviceTime';
import { calculatePodTrackerData } from './podTracking';
import type { PuffDelivery, PuffRecord } from './puffRecord';
import { calculateRawData } from './rawPuffs';
import { calculateUsageAlertsData } from './usageAlerts';
import type { UsageDatabase } from './usageCollections';
import { CurrentDbHolder } from './usageDatabase';
import { savedTogether } from './usageDump';
import { calculateDailyData } from './usageStatistics';

const REPAIRED_AGE_MS = 5 * 60_000;

// Computations start in the order in which the deliveries came.
const deliveries = new Mutex();

/** Takes what a device delivers. Completes when all of it stands in the file; never fails. */
export async function onLivePuffData({ deviceAddress, data, isHistory }: PuffDelivery): Promise<void> {
  if (!data?.length) return;
  const records = [...data];
  fixFutureTimestamps(records);
  const pendingDatabase = CurrentDbHolder.get();
  const counting = countDelivery(deviceAddress, records, isHistory === true, pendingDatabase);
  const database = await pendingDatabase;
  await (database ? savedTogether(database, counting) : counting);
}

async function countDelivery(
  deviceAddress: string,
  records: readonly PuffRecord[],
  isHistory: boolean,
  database: Promise<UsageDatabase | null>,
): Promise<void> {
  const computations: Promise<void>[] = [];
  await deliveries.runExclusive(async () => {
    let isOver = isHistory;
    try {
      await startComputations(deviceAddress, records, database, computations);
    } catch {
      // A device or a market that is not known yet: what has started goes on, the synchronisation is over.
      isOver = true;
    }
    if (!isOver) return;
    const endOfSync = { isSyncingHistory: false, numPuffsToSync: 0, puffRecordsCounter: 0 };
    store.dispatch(devicesActions.updateDevice(deviceAddress, endOfSync));
  });
  await Promise.allSettled(computations);
}

async function startComputations(
  deviceAddress: string,
  records: readonly PuffRecord[],
  database: Promise<UsageDatabase | null>,
  computations: Promise<void>[],
): Promise<void> {
  const tenant = CurrentTenantHolder.get();
  if (!tenant) throw new Error('No market is chosen');
  if (!tenant.supported_services) return;

  const [[config], [session]] = await Promise.all([getAppConfig(), getUser()]);
  const helper = new DeviceHelper();
  const device = await helper.getByDeviceAddress(deviceAddress);
  if (!device) throw new Error('The device is not paired');
  const owner = device.deviceObject?.userId;
  if (owner && owner !== session?.user?.id) throw new Error('The device belongs to somebody else');

  const tracker = await getCustomerPropertyThingInfo('OPT_IN_STATS');
  if (isSupportedService('USAGE_TRACKER') && tracker.isAccepted && tracker.lastUpdate) {
    const locale = getLocaleForDateLocalizationForPuffs(config ?? {});
    computations.push(calculateDailyData(records, tracker.lastUpdate, database, locale));
  }

  const hasAlerts =
    isSupportedService('USAGE_ALERTS') &&
    !!device.deviceThing?.properties?.some(
      ({ type, data }) => type === 'USAGE_ALERTS_ENABLED' && data === 'true',
    );
  const isRawTracked = isSupportedService('USAGE_TRACKER_RAW') && tracker.isAccepted;
  if (hasAlerts || isRawTracked) {
    computations.push(calculateRawData(records, database, tenant, hasAlerts, isRawTracked));
  }

  const pods = await getCustomerPropertyThingInfo('OPT_IN_POD_TRACKER');
  const hasPods = isSupportedService('POD_TRACKER') && pods.isAccepted;
  if (hasPods && pods.lastUpdate && (await helper.isPeloraDevice(deviceAddress))) {
    computations.push(calculatePodTrackerData(records, pods.lastUpdate, database));
  }
  if (hasAlerts) computations.push(calculateUsageAlertsData(records, database));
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
