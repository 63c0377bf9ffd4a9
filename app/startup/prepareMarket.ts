import { AEMHelper } from '#app/content/aem/AEMHelper';
import { AEMAssetsDownloader } from '#app/content/downloads/AEMAssetsDownloader';
import { HypenHolder } from '#app/content/hyphenation';
import { loadThemes } from '#app/content/skins/loadThemes';
import { setAppConfig } from '#app/foundation/appConfig';
import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import type { TenantConfig } from '#app/foundation/tenant';
import { getTenantDetails } from '#app/services/backend/tenants';

/** Undefined when the backend could not tell; null when it says that the market has no configuration. */
async function fetchMarket({ tenantId }: TenantConfig): Promise<TenantConfig | null | undefined> {
  if (!tenantId) return undefined;
  const [answer, error] = await getTenantDetails(tenantId);
  return error || !answer ? undefined : (answer.data ?? null);
}

async function refreshMarket(stored: TenantConfig) {
  const fetched = await fetchMarket(stored);
  if (fetched === undefined) {
    AgeVerificationHolder.set(stored);
    return;
  }
  await setAppConfig({ tenant: fetched });
  CurrentTenantHolder.set(fetched);
  AgeVerificationHolder.set(fetched);
}

/** Nobody waits for the content: screens have their texts of last time. */
async function loadContent(tenant: TenantConfig, locale = '') {
  try {
    await new AEMHelper(locale).loadJSON(tenant.urls?.[locale]?.AEM);
  } catch {
    return;
  }
  await AEMAssetsDownloader();
}

/** Brings the stored market, its skins and its texts up to date as far as the network allows. */
export async function prepareMarket(tenant: TenantConfig, locale?: string) {
  CurrentTenantHolder.set(tenant);
  await refreshMarket(tenant);
  await loadThemes();
  void HypenHolder.set(locale);
  void loadContent(tenant, locale);
}
