import { AEMHelper } from '#app/content/aem/AEMHelper';
import { originOf, requestContent } from '#app/content/contentRequest';
import { AEMAssetsDownloader } from '#app/content/downloads/AEMAssetsDownloader';
import { resetAssets } from '#app/content/downloads/assetDates';
import { HypenHolder } from '#app/content/hyphenation';
import { loadRemoteJSONThemes, loadThemes } from '#app/content/skins/loadThemes';
import { getAppConfig, setAppConfig } from '#app/foundation/appConfig';
import type { ContentDocument } from '#app/foundation/contentTypes';
import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { fail, ok, type ResultPair } from '#app/foundation/resultPair';
import { SupportedServices } from '#app/foundation/supportedServices';
import { isSupportedService } from '#app/foundation/tenant';
import { inTime } from '#app/foundation/waits';
import { getTenantDetails } from '#app/services/backend/tenants';
import type { MarketChoice } from './MarketSelector';

/** Nobody waits for a service that says nothing. The skins may also come with the next start. */
const TEXTS_SILENCE_MS = 10_000;
const SKINS_LIMIT_MS = 5_000;

function hasTexts(document: unknown, locale: string): boolean {
  const languages = (document as Partial<ContentDocument> | null)?.languages;
  if (!Array.isArray(languages)) return false;
  return Boolean(languages.find((one) => one?.language === locale.split('_')[0])?.pages?.length);
}

async function fetchTexts(address: string, locale: string): Promise<unknown> {
  const document = await requestContent(address, TEXTS_SILENCE_MS);
  if (!hasTexts(document, locale)) throw new Error('The market has no texts.');
  return document;
}

/** Makes the chosen market the app's own. Nothing is stored before its configuration and its texts are there. */
export async function prepareChosenMarket({
  tenant: { tenantId = '' },
  locale,
  postalCode,
}: MarketChoice): Promise<ResultPair<true>> {
  const [answer, error] = await getTenantDetails(tenantId);
  const tenant = answer?.data;
  if (!tenant) return fail(error ?? new Error('The market has no configuration.'));

  const { AEM = '', SKINS } = tenant.urls?.[locale] ?? {};
  const skins = inTime(loadRemoteJSONThemes(SKINS, tenantId), SKINS_LIMIT_MS).catch(() => null);
  const texts = await fetchTexts(AEM, locale);

  // The order matters: skins read the stored market, and the next screen reads the holder and the locale.
  // Stored with the market: an app closed before the age gate is up begins there.
  const acceptedSAV = !isSupportedService(SupportedServices.ONBOARDING_SOFT_AGE_VERIFICATION, tenant);
  const [before] = await getAppConfig();
  // Films carry words too, and not all of them tell by their date that the language is another one.
  if (before?.locale !== locale) await resetAssets();
  await setAppConfig({ tenant, locale, acceptedSAV });
  await loadThemes(true, skins);
  await HypenHolder.set(locale);
  AgeVerificationHolder.set({ ...tenant, postalCode });
  CurrentTenantHolder.set(tenant);
  await new AEMHelper(locale).loadLocalJSON(texts, originOf(AEM));
  void AEMAssetsDownloader();
  return ok(true);
}
