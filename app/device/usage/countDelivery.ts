/*
 * Decides which calculations a delivery of puffs takes part in, and starts them. It first makes
 * sure of the market, the pairing and the owner, then checks the service, the consent and the
 * device's alert setting for each calculation. Started promises are pushed into the caller's array
 * without being awaited here, so the caller has to wait for them even when this function throws.
 */
import { getAppConfig } from '#app/foundation/appConfig';
import { getLocaleForDateLocalizationForPuffs } from '#app/foundation/dates';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { isSupportedService } from '#app/foundation/tenant';
import { getUser } from '#app/foundation/userSession';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import { getCustomerPropertyThingInfo } from '#app/services/things/getCustomerPropertyThingInfo';
import { calculatePodTrackerData } from './podTracking';
import type { Delivery } from './puffRecord';
import { calculateRawData } from './rawPuffs';
import { trackers } from './trackers';
import { calculateUsageAlertsData } from './usageAlerts';
import type { UsageDatabase } from './usageDump';
import { calculateDailyData } from './usageStatistics';

/**
 * Adds a delivery to everything that the user takes part in. What has started by then stands in `computations`, and
 * goes on when the rest fails: a device or a market may not be known.
 */
export async function startCounting(
  database: UsageDatabase,
  { deviceAddress, data: records }: Delivery,
  computations: Promise<void>[],
): Promise<void> {
  const tenant = CurrentTenantHolder.get();
  if (!tenant) throw new Error('No market is chosen');
  // A market without a list of services counts nothing, and that is no error.
  if (!tenant.supported_services) return;
  const helper = new DeviceHelper();
  const device = await helper.getByDeviceAddress(deviceAddress);
  if (!device) throw new Error('The device is not paired');
  const [[config], [session]] = await Promise.all([getAppConfig(), getUser()]);
  const owner = device.deviceObject?.userId;
  // A device without a recorded owner passes. With one, the user signed in must match, so a
  // missing session is refused too.
  if (owner && owner !== session?.user?.id) throw new Error('The device belongs to somebody else');

  const tracker = await getCustomerPropertyThingInfo(trackers.usage.consent);
  // The consent needs its date as well, because the daily calculation takes it as an argument.
  if (isSupportedService(trackers.usage.service) && tracker.isAccepted && tracker.lastUpdate) {
    const locale = getLocaleForDateLocalizationForPuffs(config ?? {});
    computations.push(calculateDailyData(records, tracker.lastUpdate, database, locale));
  }

  const hasAlerts =
    isSupportedService('USAGE_ALERTS') &&
    !!device.deviceThing?.properties?.some(
      ({ type, data }) => type === 'USAGE_ALERTS_ENABLED' && data === 'true',
    );
  // Raw data serves two purposes: alerts need it even without the tracker's consent, so either
  // reason starts the calculation, and both flags are handed on.
  const isRawTracked = isSupportedService('USAGE_TRACKER_RAW') && tracker.isAccepted;
  if (hasAlerts || isRawTracked) {
    computations.push(calculateRawData(records, database, tenant, hasAlerts, isRawTracked));
  }

  const pods = await getCustomerPropertyThingInfo(trackers.pods.consent);
  const hasPods = isSupportedService(trackers.pods.service) && pods.isAccepted;
  // The device is asked about last, only when service, consent and date have all passed.
  if (hasPods && pods.lastUpdate && (await helper.isPeloraDevice(deviceAddress))) {
    computations.push(calculatePodTrackerData(records, pods.lastUpdate, database));
  }
  if (hasAlerts) computations.push(calculateUsageAlertsData(records, database));
}
