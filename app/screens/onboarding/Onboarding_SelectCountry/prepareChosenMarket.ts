import { AEMHelper } from '#app/content/aem/AEMHelper';
import { AEMAssetsDownloader } from '#app/content/downloads/AEMAssetsDownloader';
import { HypenHolder } from '#app/content/hyphenation';
import { loadThemes } from '#app/content/skins/loadThemes';
import { setAppConfig } from '#app/foundation/appConfig';
import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { fail, ok, type ResultPair } from '#app/foundation/resultPair';
import { SupportedServices } from '#app/foundation/supportedServices';
import { isSupportedService } from '#app/foundation/tenant';
import { getTenantDetails } from '#app/services/backend/tenants';
import type { MarketChoice } from './MarketSelector';

async function loadContent(address?: string) {
  try {
    await new AEMHelper().loadJSON(address);
  } catch {
    // The next start loads it; nobody is held up here.
    return;
  }
  void AEMAssetsDownloader();
}

/** Makes the chosen market the app's own. Nothing is stored before its configuration is there. */
export async function prepareChosenMarket({
  tenant: { tenantId = '' },
  locale,
  postalCode,
}: MarketChoice): Promise<ResultPair<true>> {
  const [answer, error] = await getTenantDetails(tenantId);
  const tenant = answer?.data;
  if (!tenant) return fail(error ?? new Error('The market has no configuration.'));

  // The order matters: skins read the stored market, and the next screen reads the holder and the locale.
  // Stored with the market: an app closed before the age gate is up begins there.
  const acceptedSAV = !isSupportedService(SupportedServices.ONBOARDING_SOFT_AGE_VERIFICATION, tenant);
  await setAppConfig({ tenant, locale, acceptedSAV });
  await loadThemes(true);
  await HypenHolder.set(locale);
  AgeVerificationHolder.set({ ...tenant, postalCode });
  CurrentTenantHolder.set(tenant);
  new AEMHelper(locale);
  await loadContent(tenant.urls?.[locale]?.AEM);
  return ok(true);
}
