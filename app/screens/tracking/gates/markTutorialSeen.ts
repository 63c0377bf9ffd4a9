import { ThingValues } from '#app/foundation/thingValues';
import { markAsIntroduced } from '#app/screens/controls/tutorial/markAsIntroduced';
import { ThingsHelper } from '#app/services/things/ThingsHelper';

/** Does nothing when it was seen before, or when nobody can tell. */
export async function markTutorialSeen(tutorial: 'USAGE_TRACKER' | 'POD_TRACKER'): Promise<void> {
  const [seen] = await new ThingsHelper('CUSTOMER').getProperties([{ name: tutorial }]);
  if (seen !== ThingValues.Unchecked && seen !== null && seen !== '') return;
  await markAsIntroduced(tutorial, tutorial === 'USAGE_TRACKER');
}
