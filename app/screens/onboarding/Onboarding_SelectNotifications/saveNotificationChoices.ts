/*
 * Stores choices as customer properties, one at a time in list order, and switches the suggestion
 * notifications to match theirs.
 */
import { CustomerProperties } from '#app/foundation/customerProperties';
import { ThingValues } from '#app/foundation/thingValues';
import {
  disableSuggestionNotifications,
  enableSuggestionNotifications,
} from '#app/services/notifications/suggestionNotifications';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import type { NotificationChoice } from './notificationChoices';

/** Writes every choice, one after the other. False when one of them could not be written. */
export async function saveNotificationChoices(choices: readonly NotificationChoice[]): Promise<boolean> {
  const customer = new ThingsHelper('CUSTOMER');
  let isSaved = true;
  for (const { command, enabled } of choices) {
    // A choice without a command has no property to write; skipping it does not count as a
    // failure.
    if (!command) continue;
    const [, error] = await customer.updateProperty(
      command,
      enabled ? ThingValues.Accepted : ThingValues.Refused,
    );
    // A failure is remembered but does not end the loop. The suggestions are switched only once
    // their own write has succeeded.
    if (error) isSaved = false;
    else if (command === CustomerProperties.SUGGESTIONS) {
      await (enabled ? enableSuggestionNotifications() : disableSuggestionNotifications());
    }
  }
  // Written only if nothing failed, and not awaited, so its outcome does not affect the result.
  if (isSaved) void customer.updateProperty(CustomerProperties.MANAGENOTIFICATION, ThingValues.Accepted);
  return isSaved;
}
