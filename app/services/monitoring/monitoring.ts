import { fail, ok, type ResultPair } from '#app/foundation/resultPair';
import { SECURE_STORE_OPTIONS } from '#app/foundation/secureRecord';
import { phoneInfo } from '#platform/deviceInfo';
import { monitoringSdk } from '#platform/sdks';
import { secureStore } from '#platform/secureStore';
import { buildSettings } from '#platform/settings';

const STARTED_KEY = '@IsNewRelicStarted';

const agentConfiguration = {
  analyticsEventEnabled: true,
  crashReportingEnabled: true,
  interactionTracingEnabled: true,
  networkRequestEnabled: true,
  networkErrorRequestEnabled: true,
  // Bodies carry passwords, PINs and health data: they are nobody else's business.
  httpRequestBodyCaptureEnabled: false,
  loggingEnabled: true,
  logLevel: 'INFO',
  webViewInstrumentation: true,
  collectorAddress: '',
  crashCollectorAddress: '',
  fedRampEnabled: false,
  offlineStorageEnabled: true,
  backgroundReportingEnabled: false,
  newEventSystemEnabled: false,
};

export function setNewRelic(): void {
  void setIsNewRelicStarted(startAgent());
}

function startAgent(): boolean {
  if (!buildSettings.MONITORING_TOKEN) return false;
  try {
    monitoringSdk.start(buildSettings.MONITORING_TOKEN, agentConfiguration);
    monitoringSdk.attribute('appVersion', phoneInfo.appVersion);
    return true;
  } catch {
    // The app does without monitoring; the flag says so to everyone who reports.
    return false;
  }
}

export async function recordNewRelicMetric(name: string, category: string, value: number): Promise<void> {
  const [isStarted] = await getIsNewRelicStarted();
  if (!isStarted) return;
  try {
    monitoringSdk.metric(name, category, value);
  } catch {
    // A lost figure must not disturb what it measures.
  }
}

/** Lets a tester see a crash arrive at the monitoring service. */
export function testNewRelicCrash(): void {
  monitoringSdk.crash('Test crash for New Relic');
}

export const setIsNewRelicStarted = (isStarted: boolean) =>
  settle(secureStore.setItem(STARTED_KEY, JSON.stringify(isStarted), SECURE_STORE_OPTIONS).then(() => true));

export const getIsNewRelicStarted = () =>
  settle(
    secureStore
      .getItem(STARTED_KEY, SECURE_STORE_OPTIONS)
      .then((text) => JSON.parse(text ?? 'false') === true),
  );

export const resetIsNewRelicStarted = () =>
  settle(secureStore.deleteItem(STARTED_KEY, SECURE_STORE_OPTIONS).then(() => true));

const settle = <T>(operation: Promise<T>): Promise<ResultPair<T>> => operation.then(ok<T>, fail);
