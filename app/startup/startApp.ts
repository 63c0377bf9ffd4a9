import { type AppConfig, getAppConfig, setAppConfig } from '#app/foundation/appConfig';
import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { InitialNotificationHolder } from '#app/foundation/holders/InitialNotificationHolder';
import { countPushedRoots, screenToRoot } from '#app/foundation/navigationOperations';
import { checkIfIsAndroid12orLess } from '#app/foundation/phone';
import { chooseRoot, type Root } from '#app/foundation/roots';
import { Screens } from '#app/foundation/screens';
import { signupPassword } from '#app/foundation/signupPassword';
import { appActions, notificationsActions } from '#app/foundation/store/actions';
import { persistor, store } from '#app/foundation/store/store';
import type { TenantConfig } from '#app/foundation/tenant';
import { getUser, hasEverLogged, type UserSession } from '#app/foundation/userSession';
import { inTime } from '#app/foundation/waits';
import { waitForEarlyMarkets } from '#app/screens/onboarding/Onboarding_SelectCountry/marketList';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { alignDevices } from '#app/services/devices/alignDevices';
import { HttpCancelHandlesHolder } from '#app/services/http/HttpCancelHandlesHolder';
import { captureActionContext } from '#app/services/notifications/actionContext';
import { notificationHooks } from '#app/services/notifications/notificationHooks';
import { initializeQueue } from '#app/services/queue/requestQueue';
import { getRunningLogout } from '#app/services/session/UserHelper';
import { uuid } from '#platform/crypto';
import { launch } from '#platform/launch';
import { Navigation } from '#platform/navigation';
import { permissions } from '#platform/permissions';
import { monitoringSdk } from '#platform/sdks';
import { listenToNetwork } from './networkListeners';

/** After that the stored state decides; what comes later is still stored. */
const REFRESH_LIMIT_MS = 5000;

/** Once for each installation, over its first screen. */
async function introducePhone(config: AppConfig | null) {
  if (!config?.sfmcUUID) void setAppConfig({ sfmcUUID: `my-qelo-sfmc-${uuid()}` });
  if (config?.alreadyAskedForNotificationPermissions) return;
  if (!(await permissions.check('notifications'))) {
    const answer = await permissions.request('notifications');
    new AnalyticsHelper().logFirebaseEventPermissionRequest(
      'notifications',
      answer === 'granted' ? 'granted' : 'denied',
    );
  }
  await setAppConfig({ alreadyAskedForNotificationPermissions: true });
}

async function keepLaunchNotification() {
  const notification = await launch.initialNotification();
  InitialNotificationHolder.set({ data: { ...notification } });
}

/** What everybody may see opens over any first screen; the rest waits for Home, which opens it itself. */
function openLaunchNotification() {
  const launched = InitialNotificationHolder.get();
  if (!launched?.data.cta) return;
  InitialNotificationHolder.set(null);
  void notificationHooks.runAction(captureActionContext(launched));
}

function resetLeftovers() {
  store.dispatch(appActions.setUIBusy(false));
  store.dispatch(appActions.setIsAndroid12orLess(checkIfIsAndroid12orLess()));
  store.dispatch(notificationsActions.clear());
}

async function startListening(config: AppConfig | null) {
  try {
    const { startListeners } = await import('./listeners');
    await startListeners(config);
  } catch (error) {
    monitoringSdk.noticeError(error);
  }
}

/** No device can report to a new phone before it has left its first screen, so their code comes after that. */
function listenOnceLeft(config: AppConfig | null) {
  listenToNetwork();
  const leaving = Navigation.events().registerComponentDidDisappearListener(() => {
    leaving.remove();
    void startListening(config);
  });
}

/** A step that fails is reported; one that takes too long goes on without being waited for. */
async function withinLimit(step: Promise<unknown>) {
  const reported = step.catch(monitoringSdk.noticeError);
  await inTime(reported, REFRESH_LIMIT_MS).catch(() => {});
}

/** Market, skins, texts and user, side by side. */
function refresh(tenant: TenantConfig, locale: string | undefined, session: UserSession | null) {
  const market = import('./prepareMarket').then(({ prepareMarket }) => prepareMarket(tenant, locale));
  const user = session && import('./resumeSession').then(({ refreshUser }) => refreshUser());
  return Promise.all([withinLimit(market), user && withinLimit(user)]);
}

/** Brings market and session up to date, then decides by what was stored before, but for a newcomer. */
async function findFirstRoot(config: AppConfig | null): Promise<Root> {
  await getRunningLogout()?.catch(() => {});
  const [[stored], launchUrl] = await Promise.all([getUser(), launch.initialUrl().catch(() => null)]);
  let session = stored;
  if (config?.tenant) {
    const isResumed = config.acceptedSAV !== false && Boolean(session?.token);
    await refresh(config.tenant, config.locale, isResumed ? session : null);
    if (isResumed) {
      // The backend may have refused the session while the user was fetched.
      await getRunningLogout()?.catch(() => {});
      const [fresh, error] = await getUser();
      if (!error && !fresh?.token) return { screen: Screens.Landing, props: { fromLogout: true } };
      // Of a vault made elsewhere only the backend knows: a second one would wipe the usage data.
      if (fresh && !hasEverLogged(session?.user)) session = fresh;
    }
    // A screen without a word helps nobody.
    if (store.getState().aem.languages.length === 0 && isGivenTexts(config))
      return { screen: Screens.Offline };
  }
  return chooseRoot({
    config,
    session,
    verification: AgeVerificationHolder.get(),
    registration: AgeVerificationHolder.getRegistrationData(),
    start: { launchUrl },
  });
}

const isGivenTexts = ({ tenant, locale = '' }: AppConfig) => Boolean(tenant?.urls?.[locale]?.AEM);

/** Prepares everything and shows the first screen. It may run again in the same process. */
export async function startApp(): Promise<void> {
  const rootsBefore = countPushedRoots();
  for (const { cancel } of HttpCancelHandlesHolder.get()) cancel('APP_INIT');
  void initializeQueue();

  // Whatever is dispatched before the last run's state is back would be lost under it.
  const [[stored]] = await Promise.all([getAppConfig(), persistor.whenRestored(), signupPassword.restore()]);
  const config = await alignDevices(stored);
  const isNewPhone = !config?.tenant;
  if (config?.tenant) {
    CurrentTenantHolder.set(config.tenant);
    AgeVerificationHolder.set(config.tenant);
  }
  void keepLaunchNotification();

  const listening = isNewPhone ? listenOnceLeft(config) : startListening(config);
  if (listening && config?.devices?.length) await withinLimit(listening);
  resetLeftovers();

  const { screen, props } = await findFirstRoot(config);
  if (isNewPhone) await waitForEarlyMarkets();
  // Another root that has come meanwhile stays, such as the landing screen after a refused session.
  if (countPushedRoots() === rootsBefore) {
    if (screen === Screens.Home) void import('./resumeSession').then(({ resumeHome }) => resumeHome());
    await Navigation.setRoot(screenToRoot(screen, props));
    if (screen !== Screens.Home) openLaunchNotification();
  }
  void introducePhone(config);
}
