/*
 * Reacts to tab changes by route key: the pod tracker tab records its use for customers who opted
 * in, the news tab loads its feed. Both are started without being awaited, so switching tabs is
 * not held up.
 */
import { CustomerProperties } from '#app/foundation/customerProperties';
import { ThingValues } from '#app/foundation/thingValues';
import type { TabChange } from '#app/navigation/homeTabs/HomeTabs';
import type { ScreenTenant } from '#app/navigation/TenantProvider';
import { tabIds } from '#app/navigation/tabIds';
import { setUserSettings } from '#app/services/backend/iot';
import { CRMEnrichmentKeys } from '#app/services/crm/crmEnrichmentKeys';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { loadFeed } from '../feed/loadFeed';

async function reportPodTrackerUse() {
  const customer = new ThingsHelper('CUSTOMER');
  const [optIn] = await customer.getProperties([{ name: CustomerProperties.OPT_IN_POD_TRACKER }]);
  // A missing opt-in is treated like a refusal, so nothing is stored unless the value is exactly
  // Accepted.
  if (optIn !== ThingValues.Accepted) return;
  await setUserSettings({ settingName: CRMEnrichmentKeys.POD_TRACKER_FEATURE_USED, value: {} }, true);
}

/** Some tabs have work done each time somebody comes to them. */
export function onTabChange({ route }: TabChange, tenant: ScreenTenant): void {
  if (route.key === tabIds.TAB_POD_TRACKER) void reportPodTrackerUse();
  if (route.key === tabIds.TAB_QELO_WORLD) loadFeed(tenant);
}
