import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import type { ScreenTenant } from '#app/navigation/TenantProvider';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { addUrlPath } from '#app/services/urls';

type Asking = { componentId: string; aemData: AemData; tenant: ScreenTenant };

export function openPrivacyNotice({ componentId, aemData, tenant: { urls, tenantId } }: Asking): void {
  new AnalyticsHelper().logFirebaseEventClick('privacy_notice');
  if (!urls.WEBVIEW_ANDROID_PP) return;
  new AnalyticsHelper().logFirebaseEventScreenView('privacy_notice');
  pushStackScreen(componentId, Screens.WebView, undefined, {
    fromStack: true,
    title: getAemRawTextLabel(aemData.TAC_AND_PP_PP),
    url: addUrlPath(urls.WEBVIEW_ANDROID_PP, tenantId, 'WEBVIEW_ANDROID_PP'),
  });
}
