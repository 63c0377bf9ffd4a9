/*
 * Creates or deletes the rules behind suggestion notifications, one feature after another, once
 * the RulesHelper is ready and its getAll has completed.
 */
import { CustomerProperties } from '#app/foundation/customerProperties';
import { RulesHelper } from '#app/services/rules/RulesHelper';

const { ROZADEVAZA, CLOUDCONTROL, FLAVOR4YOU, DEVICEPAIR, BATTERYSAVE, USAGE_TRACKER } = CustomerProperties;

export function enableSuggestionNotifications(): Promise<void> {
  return forEachFeature(
    [ROZADEVAZA, CLOUDCONTROL, DEVICEPAIR, BATTERYSAVE, USAGE_TRACKER],
    (rules, feature) => rules.createFeatureNotification(feature),
  );
}

export function disableSuggestionNotifications(): Promise<void> {
  // One feature more than enabling handles: rules for FLAVOR4YOU are deleted here but not created
  // above.
  const features = [ROZADEVAZA, CLOUDCONTROL, FLAVOR4YOU, DEVICEPAIR, BATTERYSAVE, USAGE_TRACKER];
  return forEachFeature(features, (rules, feature) => rules.deleteRulesByType(feature));
}

async function forEachFeature(
  features: readonly string[],
  change: (rules: RulesHelper, feature: string) => Promise<unknown>,
): Promise<void> {
  // Callers see no error: the promise resolves even when a change fails, and features handled
  // before it keep their change.
  try {
    await new RulesHelper().onReady(async (rules) => {
      await rules.getAll();
      for (const feature of features) await change(rules, feature);
    });
  } catch {
    // Tips are a courtesy: the first one that cannot be changed ends the round.
  }
}
