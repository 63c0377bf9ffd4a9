/*
 * Wires up the app in one synchronous pass and leaves the real start to the launched event of the
 * navigation. The handler for uncaught errors and the network interceptors come first, so that
 * both are in place for the early market request. A start that fails ends in an alert that offers
 * another try; one that succeeds is followed by the version check.
 */
import { getAppConfig } from '#app/foundation/appConfig';
import { Screens } from '#app/foundation/screens';
import { persistor, store } from '#app/foundation/store/store';
import { registerScreens } from '#app/navigation/registerScreens';
import { requestMarketsEarly } from '#app/screens/onboarding/Onboarding_SelectCountry/marketList';
import { checkAppVersion } from '#app/services/backend/tenants';
import { configureNetworkInterceptors } from '#app/services/http/configureNetworkInterceptors';
import { setNewRelic } from '#app/services/monitoring/monitoring';
import { systemAlerts } from '#platform/alerts';
import { appState } from '#platform/appState';
import { setPageLanguage } from '#platform/language';
import { mountNavigation, Navigation } from '#platform/navigation';
import { inPhoneLanguage } from '#platform/phoneWords';
import { reachability } from '#platform/reachability';
import { monitoringSdk } from '#platform/sdks';
import { buildSettings } from '#platform/settings';
import { onUncaughtError } from '#platform/uncaughtErrors';
import { setInitialLayout } from './initialLayout';
import { configureNotifications } from './pushMessages';
import { registerScreenDidAppearListener } from './screenAppearance';
import { screenModules } from './screenModules';
import { startApp } from './startApp';
import { fillHooks } from './wiring';

function showUncaughtError({ name, message }: Error) {
  // A message that contains "displayid", in whatever case, is dropped without an alert. An error
  // without a message does not match and is still shown.
  if (message?.toLowerCase().includes('displayid')) return;
  systemAlerts.show(name, message);
}

const watchReachability = () =>
  reachability.configure({
    probeUrl: `${buildSettings.PROBE_URL}?name=${encodeURIComponent(buildSettings.WEB_DOMAIN)}`,
    // Any other answer, even a successful one such as 206, counts as unreachable.
    isReachable: (status) => status === 200 || status === 204,
    longIntervalMs: 60_000,
    shortIntervalMs: 10_000,
    probeTimeoutMs: 15_000,
  });

/** A version that the backend no longer allows is covered until the user has updated it. */
async function coverOutdatedVersion() {
  const [answer, error] = await checkAppVersion();
  // A check that fails covers nothing, so that a missing connection does not lock anybody out. An
  // answer with another status, or with none, does cover the app.
  if (error || answer?.data?.status === 'enabled') return;
  await Navigation.showOverlay({
    component: {
      name: Screens.NewVersionOverlay,
      options: {
        layout: { componentBackgroundColor: 'transparent' },
        overlay: { interceptTouchOutside: true },
        modalPresentationStyle: 'overCurrentContext',
      },
    },
  });
}

async function launchApp() {
  try {
    await startApp();
  } catch (error) {
    monitoringSdk.noticeError(error);
    // The button runs this same function, so a second failure leads to the same alert and a later
    // success still gets its version check.
    const again = { text: inPhoneLanguage('Try again'), onPress: launchApp };
    systemAlerts.show(inPhoneLanguage('The app could not start'), '', [again]);
    return;
  }
  // The next launch checks again.
  await coverOutdatedVersion().catch(() => {});
}

/** A new phone's first screen shows the markets: they are on their way while the rest is prepared. */
async function requestFirstMarkets() {
  const [config] = await getAppConfig();
  if (!config?.tenant) await requestMarketsEarly();
}

/** The page may be gone before the next regular write. */
const saveWhenLeft = () =>
  appState.subscribe((state) => {
    if (state === 'background') void persistor.flush();
  });

/**
 * Runs after each dispatch, whether or not the locale has changed; subscribing alone does not set
 * the language yet.
 */
const speakUserLanguage = () => store.subscribe(() => setPageLanguage(store.getState().aem.locale));

export function startProgram(phoneScreen: HTMLElement) {
  onUncaughtError(showUncaughtError);
  configureNetworkInterceptors();
  void requestFirstMarkets();
  watchReachability();
  configureNotifications();
  fillHooks();
  registerScreens(screenModules);
  registerScreenDidAppearListener();
  setInitialLayout();
  // It writes down that it runs; the markets are asked for before a new phone opens its store for that.
  setTimeout(setNewRelic);
  saveWhenLeft();
  speakUserLanguage();
  // Registered before the mount, so that a launch which the mount sets off finds its listener.
  Navigation.events().registerAppLaunchedListener(launchApp);
  mountNavigation(phoneScreen);
}
