/*
 * Writes one marketing choice to the account, then to the session and, where names are given, to a
 * user setting and a customer property. The steps start in that order and nothing is rolled back:
 * when the property is refused, the account and the session already hold the new choice.
 */
import { SupportedServices } from '#app/foundation/supportedServices';
import { isSupportedService } from '#app/foundation/tenant';
import { ThingValues } from '#app/foundation/thingValues';
import { getUser, setUser } from '#app/foundation/userSession';
import { updateUser } from '#app/services/backend/account';
import { setUserSettings } from '#app/services/backend/iot';
import { ThingsHelper } from '#app/services/things/ThingsHelper';

export type MarketingField = 'userOptedInForPushNotifications' | 'userOptedInForEmails' | 'userOptedInForSMS';

/** Saves the choice wherever it is kept. Fails when one of these places refuses it. */
export async function saveMarketingPreference(
  field: MarketingField,
  value: boolean,
  settingName?: string | null,
  customerProperty?: string | null,
): Promise<void> {
  const [, sessionError] = await getUser();
  if (sessionError) throw sessionError;

  const endsOldSubscription =
    field === 'userOptedInForEmails' && isSupportedService(SupportedServices.MARKETING_SUBSCRIPTION_XOLT);
  const [answer, error] = await updateUser({
    [field]: value,
    ...(endsOldSubscription && { emailSubscriptionXolt: false }),
  });
  if (error) throw error;
  const user = answer?.user;
  if (!user) throw new Error('The answer holds no user');
  await setUser({ user });
  // The later places get what the account answered, not what was asked for; a missing field counts
  // as refused.
  const saved = user[field] ?? false;

  // Not awaited, so its outcome does not reach the caller.
  if (settingName) void setUserSettings({ settingName, value: saved });
  if (!customerProperty) return;
  const choice = saved === true ? ThingValues.Accepted : ThingValues.Refused;
  const [, propertyError] = await new ThingsHelper('CUSTOMER').updateProperty(customerProperty, choice);
  if (propertyError) throw propertyError;
}
