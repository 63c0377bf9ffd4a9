/*
 * Reacts to each screen that appears: it remembers the screen, logs the appearance and then serves
 * the consent and survey SDKs, as far as the stored market supports them. Two flags that live as
 * long as the module record that consent has started and that the survey SDK is ready. The
 * listener waits for none of the SDK work, so a slow or failing SDK does not hold up a screen.
 */
import { getAppConfig } from '#app/foundation/appConfig';
import { CurrentScreenHolder } from '#app/foundation/holders/CurrentScreenHolder';
import { overlayScreens } from '#app/foundation/screens';
import { isSupportedService, type TenantConfig } from '#app/foundation/tenant';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Navigation } from '#platform/navigation';
import { consentSdk, surveySdk } from '#platform/sdks';
import { buildSettings } from '#platform/settings';

let isConsentStarted = false;
let isSurveyReady = false;

async function startConsent({ onetrust_android_key: key }: TenantConfig, locale?: string) {
  if (isConsentStarted || !key) return;
  // "fr_CH" gives "fr"; a missing locale gives "de".
  const language = locale?.split('_')[0]?.trim() ?? 'de';
  await consentSdk.start(buildSettings.CONSENT_HOST, key, language, {}, true);
  // Set only after the start has succeeded, so a failure leaves the way open for another attempt.
  isConsentStarted = true;
}

async function prepareSurvey({ brand_id = '', project_id = '', ext_ref_id = '' }: TenantConfig) {
  const { passed } = await surveySdk.initialize(brand_id, project_id, ext_ref_id);
  if (passed) isSurveyReady = true;
}

async function showDueSurveys() {
  // Only the number of truthy results counts: { a: true, b: false, c: true } leads to two
  // displays, one after the other.
  const due = Object.values(await surveySdk.evaluate()).filter(Boolean);
  for (const _ of due) await surveySdk.display();
}

// A later appearance tries again.
const quietly = (step: Promise<void>) => step.catch(() => {});

async function serveOutsideSdks() {
  // Read anew for each appearance, so a market chosen in the meantime counts from the next screen
  // on.
  const [config] = await getAppConfig();
  const { tenant, locale } = config ?? {};
  if (!tenant?.tenantId) return;
  if (isSupportedService('ONE_TRUST_COOKIE', tenant)) void quietly(startConsent(tenant, locale));
  if (isSupportedService('QUALTRICS', tenant)) {
    // The appearance that initializes the SDK shows no survey; due ones are looked for from a
    // later appearance on.
    void quietly(isSurveyReady ? showDueSurveys() : prepareSurvey(tenant));
  }
}

export const registerScreenDidAppearListener = () =>
  Navigation.events().registerComponentDidAppearListener((appearance) => {
    // What lies over a screen is not one: a card that is tapped must know what is already open below it.
    if (!overlayScreens.includes(appearance.componentName)) CurrentScreenHolder.set(appearance);
    new AnalyticsHelper({ debug: false, sandbox: false }).logEvent(
      appearance.componentName,
      appearance.passProps,
    );
    void serveOutsideSdks();
  });
