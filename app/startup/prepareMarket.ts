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

async function loadContent(content: AEMHelper, address?: string) {
  try {
    await content.loadJSON(address);
  } catch {
    return;
  }
  void AEMAssetsDownloader();
}

/** Brings the stored market, its skins and its texts up to date as far as the network allows. */
export async function prepareMarket(tenant: TenantConfig, locale = '') {
  CurrentTenantHolder.set(tenant);
  await refreshMarket(tenant);
  await loadThemes();
  void HypenHolder.set(locale);
  const content = new AEMHelper(locale);
  const hasTexts = content.getPages() !== null;
  const loading = loadContent(content, tenant.urls?.[locale]?.AEM);
  // Screens start with their texts of last time. One drawn without any would keep its gaps.
  if (!hasTexts) await loading;
}
