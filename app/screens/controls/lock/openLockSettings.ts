/*
 * Logs the screen view, looks up the customer's tutorial property, and pushes one modal stack with
 * the settings and, when needed, their tutorial.
 */
import { CustomerProperties } from '#app/foundation/customerProperties';
import { type ModalStackEntry, pushModalScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { ThingValues } from '#app/foundation/thingValues';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { ThingsHelper } from '#app/services/things/ThingsHelper';

/** Shows the settings of the automatic lock, the first time behind their tutorial. */
export async function openLockSettings(deviceAddress: string): Promise<void> {
  new AnalyticsHelper().logFirebaseEventScreenView(Events.LOCK_SETTINGS);
  // If this lookup rejects, the function ends here and no screen is pushed.
  const [state] = await new ThingsHelper('CUSTOMER').getProperties([
    { name: CustomerProperties.LOCK_TUTORIAL },
  ]);
  const stack: ModalStackEntry[] = [
    { screenName: Screens.Autolock, screenProps: { deviceAddress, isModal: false } },
  ];
  // Added after the settings so that it lies over them. Any other state, null included, opens the
  // settings alone.
  if (state === ThingValues.Unchecked) {
    const screenProps = { featureFirstTime: true, deviceAddress, isModal: true };
    stack.push({ screenName: Screens.Autolock_Tutorial, screenProps });
  }
  await pushModalScreen(stack);
}
