/*
 * Opens the market's privacy notice as a modal web page and reports the click first. It passes no
 * fromStack, so the WebView screen closes itself as a modal, and onClose runs when that screen
 * unmounts.
 */
import { AEMHelper } from '#app/content/aem/AEMHelper';
import { AEM_PAGES } from '#app/content/aem/aemPages';
import { getAemRawHeaderLabel } from '#app/content/labels';
import { pushModalScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import type { ScreenTenant } from '#app/navigation/TenantProvider';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { addUrlPath } from '#app/services/urls';

/**
 * Reads the title from the content at each call, so it is current when the notice opens.
 */
export const readPrivacyTitle = () =>
  getAemRawHeaderLabel(
    new AEMHelper()
      .getPage(AEM_PAGES.PRIVACY_POLICY)
      .getComponent(AEM_PAGES.PRIVACY_POLICY, 'PRIVACY_POLICY_HEADER_TITLE'),
    null,
  );

export function openPrivacyNotice({ urls, tenantId }: ScreenTenant, onClose?: () => void): void {
  new AnalyticsHelper().logFirebaseEventClick('privacy_policy');
  void pushModalScreen(Screens.WebView, undefined, {
    title: readPrivacyTitle(),
    url: addUrlPath(urls.WEBVIEW_ANDROID_PP, tenantId, 'WEBVIEW_ANDROID_PP'),
    onClose,
  });
}
