import { type AppConfig, getAppConfig, setAppConfig } from '#app/foundation/appConfig';
import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { InitialNotificationHolder } from '#app/foundation/holders/InitialNotificationHolder';
import { screenToRoot } from '#app/foundation/navigationOperations';
import { checkIfIsAndroid12orLess } from '#app/foundation/phone';
import { Screens } from '#app/foundation/screens';
import { signupPassword } from '#app/foundation/signupPassword';
import { appActions, notificationsActions } from '#app/foundation/store/actions';
import { persistor, store } from '#app/foundation/store/store';
import { getUser } from '#app/foundation/userSession';
import { waitForEarlyMarkets } from '#app/screens/onboarding/Onboarding_SelectCountry/marketList';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { HttpCancelHandlesHolder } from '#app/services/http/HttpCancelHandlesHolder';
import { initializeQueue } from '#app/services/queue/requestQueue';
import { uuid } from '#platform/crypto';
import { launch } from '#platform/launch';
import { Navigation } from '#platform/navigation';
import { permissions } from '#platform/permissions';
import { reportUncaught } from '#platform/uncaughtErrors';
import { chooseFirstRoot, type FirstRoot, isSignedIn } from './firstRoot';
import { listenToNetwork } from './networkListeners';

async function askForNotifications() {
  if (await permissions.check('notifications')) return;
  const answer = await permissions.request('notifications');
  new AnalyticsHelper().logFirebaseEventPermissionRequest(
    'notifications',
    answer === 'granted' ? 'granted' : 'denied',
  );
}

/** Nobody waits for the write: whoever reads the configuration later reads it after that. */
async function prepareConfig(config: AppConfig | null) {
  const isAsked = config?.alreadyAskedForNotificationPermissions;
  if (!isAsked) await askForNotifications();
  if (isAsked && config.sfmcUUID) return;
  void setAppConfig({
    sfmcUUID: config?.sfmcUUID ?? `my-qelo-sfmc-${uuid()}`,
    alreadyAskedForNotificationPermissions: true,
  });
}

async function keepLaunchNotification() {
  const notification = await launch.initialNotification();
  InitialNotificationHolder.set({ data: { ...notification } });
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
    reportUncaught(error);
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

/** Brings market and session up to date, then decides. */
async function findFirstRoot(config: AppConfig | null): Promise<FirstRoot> {
  const [[session], launchUrl] = await Promise.all([getUser(), launch.initialUrl().catch(() => null)]);
  if (config?.tenant) {
    const { prepareMarket } = await import('./prepareMarket');
    await prepareMarket(config.tenant, config.locale);
  }
  if (isSignedIn(config, session)) {
    const { refreshUser } = await import('./resumeSession');
    const root = await refreshUser();
    if (root) return root;
  }
  return chooseFirstRoot({
    config,
    session,
    verification: AgeVerificationHolder.get(),
    registration: AgeVerificationHolder.getRegistrationData(),
    launchUrl,
  });
}

/** Prepares everything and shows the first screen. It may run again in the same process. */
export async function startApp(): Promise<void> {
  for (const { cancel } of HttpCancelHandlesHolder.get()) cancel('APP_INIT');
  void initializeQueue();

  // Whatever is dispatched before the last run's state is back would be lost under it.
  const [[config]] = await Promise.all([getAppConfig(), persistor.whenRestored(), signupPassword.restore()]);
  const isNewPhone = !config?.tenant;
  await prepareConfig(config);
  void keepLaunchNotification();

  const listening = isNewPhone ? listenOnceLeft(config) : startListening(config);
  if (config?.devices?.length) await listening;
  resetLeftovers();

  const { screen, props } = await findFirstRoot(config);
  if (screen === Screens.Home) void import('./resumeSession').then(({ resumeHome }) => resumeHome());
  if (isNewPhone) await waitForEarlyMarkets();
  await Navigation.setRoot(screenToRoot(screen, props));
}
