import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import type { ScreenTenant } from '#app/navigation/TenantProvider';
import { addUrlPath } from '#app/services/urls';

type Host = { componentId: string; tenant: ScreenTenant };

/** Opens the market's privacy notice above the host; a market without one has nothing to open. */
export function openPrivacyPage({ componentId, tenant: { urls, tenantId } }: Host, title: string): void {
  if (!urls.WEBVIEW_ANDROID_PP) return;
  pushStackScreen(componentId, Screens.WebView, undefined, {
    fromStack: true,
    title,
    url: addUrlPath(urls.WEBVIEW_ANDROID_PP, tenantId, 'WEBVIEW_ANDROID_PP'),
  });
}
