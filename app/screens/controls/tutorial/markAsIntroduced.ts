import type { CustomerProperties } from '#app/foundation/customerProperties';
import { ThingValues } from '#app/foundation/thingValues';
import { RulesHelper } from '#app/services/rules/RulesHelper';
import { ThingsHelper } from '#app/services/things/ThingsHelper';

/** The feature opens without its tutorial from now on, and nobody is sent tips to try it. */
export async function markAsIntroduced(
  property: keyof typeof CustomerProperties,
  hasTips: boolean,
): Promise<void> {
  await new ThingsHelper('CUSTOMER').updateProperty(property, ThingValues.Accepted);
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
