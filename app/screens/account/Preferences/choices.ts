/*
 * Reads and saves the feature choices, which are kept as properties of the customer in the
 * backend. Reading turns the stored values into booleans. Saving writes one property and, once
 * that has worked and the same user is still signed in, runs the feature's follow-up: starting or
 * stopping the finder job, removing tracker data, ending tips or adding demo data. The order
 * matters, because a failed write must leave the follow-up undone.
 */
import { RozaDeVazaJob } from '#app/device/bluetooth/RozaDeVazaJob';
import { injectFakePodTrackerData, injectFakeUsageTrackerData } from '#app/device/usage/demoData';
import { expectLeaving, removeTrackerData } from '#app/device/usage/leaveTracker';
import { type Tracker, trackers } from '#app/device/usage/trackers';
import { CustomerProperties } from '#app/foundation/customerProperties';
import { store } from '#app/foundation/store/store';
import { isSupportedService } from '#app/foundation/tenant';
import { ThingValues } from '#app/foundation/thingValues';
import { signedInUserId } from '#app/foundation/userSession';
import { setUserSettings } from '#app/services/backend/iot';
import { CRMEnrichmentKeys } from '#app/services/crm/crmEnrichmentKeys';
import { forgetPlaces } from '#app/services/devices/forgetPlaces';
import { RulesHelper } from '#app/services/rules/RulesHelper';
import { getCustomerPropertyThingInfo } from '#app/services/things/getCustomerPropertyThingInfo';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { refreshCustomer } from '../refreshCustomer';

/**
 * The finder is kept apart from the trackers because it has no tracker data to remove when it is
 * switched off.
 */
export type Feature = Tracker | 'finder';
export type Choices = Record<Feature, boolean>;

/**
 * Reading and writing both take the property from here, so they cannot drift apart.
 */
const properties = {
  usage: trackers.usage.consent,
  pods: trackers.pods.consent,
  finder: CustomerProperties.OPT_IN_ROZADEVAZA,
} as const;

/** What the backend holds now: it may have been chosen on another phone. */
export async function readChoices(): Promise<Choices> {
  const customer = await refreshCustomer();
  const { finder, usage, pods } = properties;
  const values = await customer.getOwnProperties([{ name: finder }, { name: usage }, { name: pods }]);
  // Matched by position, so the order must be that of the request above. Anything but Accepted
  // counts as off: Accepted, Refused and no third value give finder on, usage off and pods off.
  const [hasFinder = false, hasUsage = false, hasPods = false] = values.map(
    (value) => value === ThingValues.Accepted,
  );
  return { finder: hasFinder, usage: hasUsage, pods: hasPods };
}

/** Keeps the choice and does what it asks for. Fails when one of the steps does. */
export async function saveChoice(feature: Feature, isOn: boolean): Promise<void> {
  const userId = await signedInUserId();
  // Comes before the write: if it rejects, the backend still holds the old choice.
  if (feature !== 'finder' && !isOn) await expectLeaving(feature);
  const choice = isOn ? ThingValues.Accepted : ThingValues.Refused;
  // The helper returns its error instead of throwing it, so it is thrown below to let the caller
  // see the failure.
  const [, error] = await new ThingsHelper('CUSTOMER').updateProperty(properties[feature], choice);
  if (error) throw error;
  // The answer may have come after the next person.
  if ((await signedInUserId()) !== userId) return;
  // Acts on this phone's data and jobs, so it must not run for a different user than the one who
  // chose.
  await followUps[feature](isOn);
}

/**
 * Looked up by feature; a new Feature does not compile without an entry here.
 */
const followUps: Record<Feature, (isOn: boolean) => Promise<void>> = {
  async finder(isOn) {
    await (isOn ? RozaDeVazaJob.start() : RozaDeVazaJob.stop());
    // The tip is not waited for, so the choice counts as saved as soon as the job has started.
    if (isOn) void endFinderTip();
    else forgetPlaces();
  },

  async usage(isOn) {
    // Sent without waiting; the steps below do not depend on its answer.
    void setUserSettings({ settingName: 'usage_tracker_feature_opt_in', value: isOn });
    if (!isOn) return removeTrackerData('usage');
    await endTips(CustomerProperties.USAGE_TRACKER);
    // The tracker begins at the time that the backend has put on the choice.
    await getCustomerPropertyThingInfo(properties.usage);
    // Only the first paired device gets demo data, and with none the step is skipped.
    const [device] = store.getState().devices.devices;
    if (device && isSupportedService('DEVICE_DATA_SIMULATION')) {
      await injectFakeUsageTrackerData(device.deviceAddress);
    }
  },

  async pods(isOn) {
    const settingName = CRMEnrichmentKeys.POD_TRACKER_FEATURE_OPT_IN;
    // The value is an object here, { optin: true } for on, where the usage tracker sends a bare
    // boolean.
    void setUserSettings({ settingName, value: { optin: isOn } }, true);
    if (!isOn) return removeTrackerData('pods');
    if (isSupportedService('DEVICE_DATA_SIMULATION')) await injectFakePodTrackerData();
  },
};

/** Who uses a feature needs no tip about it. A tip that stays does no harm. */
const endTips = (feature: string) =>
  new RulesHelper()
    .onReady(async (helper) => {
      await helper.getAll();
      await helper.deleteRulesByType(feature);
    })
    .catch(() => undefined);

/**
 * Goes on only while the property is still Unchecked. Once it has been set to Accepted, switching
 * the finder on again writes nothing and removes no tips.
 */
async function endFinderTip(): Promise<void> {
  const customer = new ThingsHelper('CUSTOMER');
  const [used] = await customer.getProperties([{ name: CustomerProperties.ROZADEVAZA }]);
  if (used !== ThingValues.Unchecked) return;
  await customer.updateProperty(CustomerProperties.ROZADEVAZA, ThingValues.Accepted);
  await endTips(CustomerProperties.ROZADEVAZA);
}
