/*
 * Reports a press on the privacy notice and opens its page if the tenant has one configured.
 */
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import type { ScreenTenant } from '#app/navigation/TenantProvider';
import { openPrivacyPage } from '#app/screens/shell/WebView/openPrivacyPage';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';

type Asking = { componentId: string; aemData: AemData; tenant: ScreenTenant };

export function openPrivacyNotice({ componentId, aemData, tenant }: Asking): void {
  new AnalyticsHelper().logFirebaseEventClick('privacy_notice');
  // Without a configured page the click is still reported, but no screen view is, since nothing
  // opens.
  if (!tenant.urls.WEBVIEW_ANDROID_PP) return;
  new AnalyticsHelper().logFirebaseEventScreenView('privacy_notice');
  openPrivacyPage({ componentId, tenant }, getAemRawTextLabel(aemData.TAC_AND_PP_PP));
}
