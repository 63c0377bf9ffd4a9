import { CustomerProperties } from '#app/foundation/customerProperties';
import { ThingValues } from '#app/foundation/thingValues';
import { RulesHelper } from '#app/services/rules/RulesHelper';
import { ThingsHelper } from '#app/services/things/ThingsHelper';

type Tutorial = typeof CustomerProperties.USAGE_TRACKER | typeof CustomerProperties.POD_TRACKER;

/** False when it was seen before, or when nobody can tell. */
export async function markTutorialSeen(tutorial: Tutorial): Promise<boolean> {
  const customer = new ThingsHelper('CUSTOMER');
  const [seen] = await customer.getProperties([{ name: tutorial }]);
  if (seen !== ThingValues.Unchecked && seen !== null && seen !== '') return false;
  await customer.updateProperty(tutorial, ThingValues.Accepted);
  return true;
}

/** Nobody needs to be told of a feature that they have just opened. */
export async function stopUsageTrackerTips(): Promise<void> {
  await new RulesHelper().onReady(async (rules) => {
    await rules.getAll();
    await rules.deleteRulesByType(CustomerProperties.USAGE_TRACKER);
  });
}
