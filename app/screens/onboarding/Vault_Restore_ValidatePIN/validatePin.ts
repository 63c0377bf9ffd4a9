/*
 * Derives a tenant user id from the stored user's id and the entered PIN, sends it with the PIN to
 * the backend and turns the answer's code into a verdict. A wrong PIN is still a successful
 * result, with `isRight` false; the error side is kept for a config, session, backend or store
 * that fails. The caller hands in the attempts left and must go on with the number in the verdict.
 */
import { getAppConfig } from '#app/foundation/appConfig';
import { missingHistory } from '#app/foundation/markers';
import { fail, ok, type ResultPair } from '#app/foundation/resultPair';
import { deriveTenantUserId } from '#app/foundation/tenantUserId';
import { getUser, setUser } from '#app/foundation/userSession';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { setUserSettings } from '#app/services/backend/iot';
import { pinValidate } from '#app/services/backend/vault';
import { CRMEnrichmentKeys } from '#app/services/crm/crmEnrichmentKeys';
import { exportBranchIoData } from '#app/services/deepLinks';
import { savePinAttempts } from '../vault/pinAttempts';

type PinVerdict = { isRight: boolean; attemptsLeft: number };

/** Asks the backend about a PIN. A right one is kept in the session, a wrong one costs an attempt. */
export async function validatePin(pin: string, attemptsLeft: number): Promise<ResultPair<PinVerdict>> {
  // Just the error is looked at: without a config the PIN is not sent and no attempt is lost.
  const [, configError] = await getAppConfig();
  if (configError) return fail(configError);
  const [session, sessionError] = await getUser();
  const userId = session?.user?.id;
  if (sessionError || !userId) return fail(sessionError);

  const tenantUserId = deriveTenantUserId(userId, pin);
  const [answer, error] = await pinValidate(pin, tenantUserId);
  const code = answer?.result?.code;
  if (error || code === undefined) return fail(error);
  const analytics = new AnalyticsHelper();
  if (code !== 0) {
    // With 3 attempts left, a wrong PIN stores and returns 2; at 0 the number stays 0.
    const left = Math.max(0, attemptsLeft - 1);
    await savePinAttempts(userId, left);
    analytics.logCustomEvent('vault_pin_failure');
    return ok({ isRight: false, attemptsLeft: left });
  }

  analytics.logCustomEvent('vault_pin_success');
  void exportBranchIoData();
  void setUserSettings({ settingName: CRMEnrichmentKeys.DOZIZU_LOGIN, value: true });
  // Told first, since the app may be closed before the history is back.
  await missingHistory.set(String(userId));
  const [, storeError] = await setUser({ plainPin: pin, tenantUserId });
  if (storeError) return fail(storeError);
  await savePinAttempts(userId);
  return ok({ isRight: true, attemptsLeft });
}
