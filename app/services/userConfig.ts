/*
 * Takes the answer of a registration, stores it as the session and reports the outcome as two
 * flags. An answer that is neither signed in nor waiting for its email confirmation changes
 * nothing. Marketing choices go to the CRM only once there is a token.
 */
import { SupportedServices } from '#app/foundation/supportedServices';
import { isSupportedService, type Market } from '#app/foundation/tenant';
import { setUser, type UserSession } from '#app/foundation/userSession';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { setCRMEnrichments } from '#app/services/backend/iot';
import { CRMEnrichmentKeys } from '#app/services/crm/crmEnrichmentKeys';

type MarketingChoices = {
  userOptedInForEmails?: boolean;
  userOptedInForPushNotifications?: boolean;
};

/** Makes the answer of a registration the user's session. */
export async function setUserConfig(
  tenant: Market,
  choices: MarketingChoices,
  answer: Partial<UserSession> | null | undefined,
): Promise<{ ageVerified: boolean; gotToken: boolean }> {
  const waitsForEmail =
    answer?.token === '' && isSupportedService(SupportedServices.ONBOARDING_EMAIL_REG_VERIFICATION, tenant);
  // Turned down before the events are logged and the session is stored, so a failed registration
  // leaves no trace of either.
  if (!answer || !(answer.token || waitsForEmail)) return { ageVerified: false, gotToken: false };

  const analytics = new AnalyticsHelper();
  analytics.logCustomEvent(Events.CREATE_ACCOUNT_SUCCESS);
  analytics.logCustomEvent(Events.COMPLETE_HAGV);
  await setUser(answer);
  // An account that waits for its confirmation has its session stored by now, yet the caller
  // learns that there is no token.
  if (!answer.token) return { ageVerified: true, gotToken: false };

  // Not awaited, so the caller gets its result without waiting for the CRM.
  void setCRMEnrichments([
    { crmEnrichmentName: CRMEnrichmentKeys.MARKETING_EMAIL_OPT_IN, value: choices.userOptedInForEmails },
    {
      crmEnrichmentName: CRMEnrichmentKeys.MARKETING_NOTIFICATIONS_OPT_IN,
      value: choices.userOptedInForPushNotifications,
    },
  ]);
  return { ageVerified: true, gotToken: true };
}
