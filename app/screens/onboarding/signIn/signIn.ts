import { fail, ok, type ResultPair } from '#app/foundation/resultPair';
import { SupportedServices } from '#app/foundation/supportedServices';
import { isSupportedService } from '#app/foundation/tenant';
import { hasEverLogged } from '#app/foundation/userSession';
import { inTime } from '#app/foundation/waits';
import { Events } from '#app/services/analytics/events';
import { CRMEnrichmentKeys } from '#app/services/crm/crmEnrichmentKeys';
import { HttpFailure } from '#app/services/http/sendRequest';
import { readSignInLink } from './readSignInLink';
import type { SignInServices } from './signInServices';

/** The outcome of a sign-in whose screen is gone concerns nobody. */
type SignInOutcome = Promise<ResultPair<true>>;

/** The user's record is asked for until it comes, but nobody looks at a blocked form for ever. */
const LOADING_LIMIT_MS = 30_000;

const LEFT = new Error('The sign-in was left.');
const REFUSED = new Error('The backend gave no session.');

/** Whether the backend has said no, and not merely been out of reach. */
export function isRefused(error: unknown): boolean {
  const status = (error instanceof HttpFailure && error.response?.status) || 0;
  return error === REFUSED || (status >= 400 && status < 500);
}

/** The password was right, but the account still waits for its confirmation by e-mail. */
export const isUnconfirmed = (error: unknown) =>
  error instanceof HttpFailure &&
  error.response?.status === 403 &&
  isSupportedService(SupportedServices.ONBOARDING_EMAIL_REG_VERIFICATION);

type Entry = {
  token: string;
  userId?: string | number;
  reportToCRM(): unknown;
  mayBeNew?: boolean;
};

export async function signInWithPassword(
  credentials: { email: string; password: string },
  services: SignInServices,
  signal: AbortSignal,
): SignInOutcome {
  const [, forgetError] = await forgetLastUser(services);
  if (forgetError) return refuse(services, forgetError);
  services.analytics.logFirebaseEventClick('log_in');
  const [answer, error] = await services.login(credentials);
  if (signal.aborted) return fail(LEFT);
  if (error || !answer?.token) return refuse(services, error ?? REFUSED);
  const { token, userId } = answer;
  const reportToCRM = () =>
    services.setCRMEnrichments([
      { crmEnrichmentName: CRMEnrichmentKeys.APP_OS, value: 'Android' },
      { crmEnrichmentName: CRMEnrichmentKeys.COOKIE_NOTICE, value: true },
    ]);
  return openSession({ token, userId, reportToCRM }, services, signal);
}

/** Goes on where the market's web page has ended: with the link by which it returned to the app. */
export async function signInWithLink(
  link: string,
  prefix: string,
  services: SignInServices,
  signal: AbortSignal,
): SignInOutcome {
  const proof = readSignInLink(link, prefix);
  if (!proof) return refuse(services);
  const [, forgetError] = await forgetLastUser(services);
  if (forgetError) return refuse(services, forgetError);
  const reportToCRM = () =>
    services.setUserSettings({ settingName: CRMEnrichmentKeys.APP_OS, value: 'Android' });
  return openSession({ ...proof, reportToCRM, mayBeNew: true }, services, signal);
}

/** A session that stayed behind would lend its id and PIN to the new one, so without this nobody gets in. */
async function forgetLastUser({ resetUser, resetThings, clearQueue }: SignInServices) {
  const outcome = await resetUser();
  await resetThings();
  void clearQueue();
  return outcome;
}

function refuse({ analytics }: SignInServices, error?: unknown) {
  analytics.logCustomEvent(Events.LOG_IN_FAILURE);
  return fail(error);
}

async function openSession(entry: Entry, services: SignInServices, signal: AbortSignal): SignInOutcome {
  const { token, userId } = entry;
  const [answer, error] = await inTime(services.getUserInfo(userId, token, true), LOADING_LIMIT_MS).catch(
    fail,
  );
  if (signal.aborted) return fail(LEFT);
  if (error || !answer?.user) return refuse(services, error);
  // The web page may have signed somebody up just now: they see the introduction of the age check in any case.
  const isNew = entry.mayBeNew && !hasEverLogged(answer.user);
  const user = { ...answer.user, ...(isNew && { userisAgeVerified: undefined }) };
  const [, storeError] = await services.setUser({ token, user });
  if (storeError) return refuse(services, storeError);

  void entry.reportToCRM();
  await rememberLogin(services);
  if (user.dozizuConnected === false && !signal.aborted) {
    const [, updateError] = await services.updateUser({ dozizuConnected: true });
    if (updateError && !signal.aborted) return fail(updateError);
  }
  if (signal.aborted) {
    await forgetSession(token, services);
    return fail(LEFT);
  }
  // Whoever has an account signs up no longer, also when the phone never heard that it was created.
  services.forgetSignUp();
  services.analytics.logCustomEvent(Events.LOG_IN_SUCCESS, { userId: user.id });
  void services.registerForMarketing();
  return ok(true);
}

/** Whoever left before the end finds nobody signed in at the next start; somebody else may have signed in since. */
async function forgetSession(token: string, { getUser, resetUser }: SignInServices) {
  const [session] = await getUser();
  if (session?.token === token) await resetUser();
}

/** -1 stands for a user who asked not to be reminded of notifications, and stays. */
async function rememberLogin({ getAppConfig, setAppConfig }: SignInServices) {
  const [config] = await getAppConfig();
  if (config?.lastLoginDate !== -1) await setAppConfig({ lastLoginDate: Date.now() });
}
