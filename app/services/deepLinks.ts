import { getAppConfig, setAppConfig } from '#app/foundation/appConfig';
import { setUserSettings } from '#app/services/backend/iot';
import { CRMEnrichmentKeys } from '#app/services/crm/crmEnrichmentKeys';
import { type DeepLinkEvent, deepLinkSdk } from '#platform/sdks';

/** Remembers which campaign link brought the user here. */
export function setupBranchIoListener(): void {
  deepLinkSdk.subscribe(({ error, params }: DeepLinkEvent) => {
    if (error || !params?.['+clicked_branch_link'] || !('+match_guaranteed' in params)) return;
    void setAppConfig({ branchIoParams: params });
  });
}

/** Reports the campaign to the CRM, once. */
export async function exportBranchIoData(): Promise<void> {
  const [config] = await getAppConfig();
  if (!config?.branchIoParams) return;
  // Forgotten only once the report is stored.
  await setUserSettings({ settingName: CRMEnrichmentKeys.UTM_DATA, value: config.branchIoParams }, true);
  await setAppConfig({ branchIoParams: null });
}

export async function getBranchIoDataForRegistration(): Promise<string> {
  const [config] = await getAppConfig();
  return config?.branchIoParams ? JSON.stringify(config.branchIoParams) : '';
}
