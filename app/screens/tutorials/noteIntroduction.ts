import { ThingValues } from '#app/foundation/thingValues';
import { RulesHelper } from '#app/services/rules/RulesHelper';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import type { Feature } from './features';

/** The feature opens without its films from now on, and nobody is sent tips to try it. */
export async function noteIntroduction(
  { property, hasTips, newTo = [] }: Feature,
  isFirstTime = false,
): Promise<void> {
  const customer = new ThingsHelper('CUSTOMER');
  if (!isFirstTime) {
    const [state] = await customer.getProperties([{ name: property }]);
    if (!newTo.includes(state)) return;
  }
  await customer.updateProperty(property, ThingValues.Accepted);
  if (!hasTips) return;
  try {
    await new RulesHelper().onReady(async (rules) => {
      await rules.getAll();
      await rules.deleteRulesByType(property);
    });
  } catch {
    // A tip too many does no harm.
  }
}
