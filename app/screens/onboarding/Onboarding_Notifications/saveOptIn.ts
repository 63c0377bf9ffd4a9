/*
 * Puts the user's notification choice into the account, then passes on what the account answers to
 * the session, the CRM and the customer's properties. The reports use the returned user and not
 * the argument, so if the backend keeps another value, that value is what gets reported. The
 * session is written before the reports start; the CRM call runs on its own, while the property
 * updates wait for one another.
 */
import { CustomerProperties } from '#app/foundation/customerProperties';
import { isCountry } from '#app/foundation/tenant';
import { ThingValues } from '#app/foundation/thingValues';
import { setUser } from '#app/foundation/userSession';
import { updateUser } from '#app/services/backend/account';
import { setCRMEnrichments } from '#app/services/backend/iot';
import { CRMEnrichmentKeys } from '#app/services/crm/crmEnrichmentKeys';
import { ThingsHelper } from '#app/services/things/ThingsHelper';

const { COMMUNICATION_EMAIL, COMMUNICATION_NOTIFICATIONS, MANAGENOTIFICATION } = CustomerProperties;

const choiceOf = (isAccepted: boolean) => (isAccepted ? ThingValues.Accepted : ThingValues.Refused);

/**
 * Saves whether the market may send its news, and reports everywhere what the account then says.
 * Fails when the account does not take it; the reports reach the backend when they can.
 */
export async function saveOptIn(optsIn: boolean, { isSetUp }: { isSetUp: boolean }): Promise<void> {
  const [answer, error] = await updateUser({ userOptedInForPushNotifications: optsIn });
  const user = answer?.user;
  // An answer without a user counts as a failure too, even when there is no error to give as the
  // cause.
  if (error || !user) throw new Error('The choice was not saved', { cause: error });
  await setUser({ user });

  // A flag missing from the account counts as no, and so becomes Refused below.
  const takesNotifications = user.userOptedInForPushNotifications ?? false;
  const takesEmails = user.userOptedInForEmails ?? false;
  const { MARKETING_NOTIFICATIONS_OPT_IN, MARKETING_EMAIL_OPT_IN, MARKETING_SMS_OPT_IN } = CRMEnrichmentKeys;
  void setCRMEnrichments([
    { crmEnrichmentName: MARKETING_NOTIFICATIONS_OPT_IN, value: takesNotifications },
    { crmEnrichmentName: MARKETING_EMAIL_OPT_IN, value: takesEmails },
    ...(isCountry('ZA')
      ? [{ crmEnrichmentName: MARKETING_SMS_OPT_IN, value: user.userOptedInForSMS ?? false }]
      : []),
  ]);

  const customer = new ThingsHelper('CUSTOMER');
  await customer.updateProperty(COMMUNICATION_EMAIL, choiceOf(takesEmails));
  await customer.updateProperty(COMMUNICATION_NOTIFICATIONS, choiceOf(takesNotifications));
  // Written only for callers that pass isSetUp, and then as Accepted even when the news was
  // refused.
  if (isSetUp) await customer.updateProperty(MANAGENOTIFICATION, ThingValues.Accepted);
}
