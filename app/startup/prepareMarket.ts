import { AEMHelper } from '#app/content/aem/AEMHelper';
import { AEMAssetsDownloader } from '#app/content/downloads/AEMAssetsDownloader';
import { HypenHolder } from '#app/content/hyphenation';
import { loadThemes } from '#app/content/skins/loadThemes';
import { getAppConfig, setAppConfig } from '#app/foundation/appConfig';
import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import type { TenantConfig } from '#app/foundation/tenant';
import { getTenantDetails } from '#app/services/backend/tenants';

async function refreshMarket({ tenantId }: TenantConfig) {
  if (!tenantId) return;
  const [answer, error] = await getTenantDetails(tenantId);
  if (error || !answer) return;
  const [config] = await getAppConfig();
  // A late answer must not undo the choice of another market.
  if (config?.tenant?.tenantId !== tenantId) return;
  // An answer without data says that the market is gone.
  const tenant = answer.data ?? null;
  await setAppConfig({ tenant });
  CurrentTenantHolder.set(tenant);
  AgeVerificationHolder.set(tenant);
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
  void HypenHolder.set(locale);
  const content = new AEMHelper(locale);
  const hasTexts = content.getPages() !== null;
  const loading = loadContent(content, tenant.urls?.[locale]?.AEM);
  // Screens start with their texts of last time. One drawn without any would keep its gaps.
  await Promise.all([refreshMarket(tenant), loadThemes(), hasTexts || loading]);
}
