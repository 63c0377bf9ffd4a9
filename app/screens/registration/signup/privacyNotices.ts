/*
 * Opens privacy notices as web pages on a modal WebView screen and logs the same click event
 * whichever notice was asked for. The address comes from the tenant's urls, and the tenant id goes
 * into addUrlPath where the address is built per tenant.
 */
import { pushModalScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import type { ScreenTenant } from '#app/navigation/TenantProvider';
import { readPrivacyTitle } from '#app/screens/shell/WebView/openPrivacyNotice';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { addUrlPath } from '#app/services/urls';

const logClick = () => new AnalyticsHelper().logFirebaseEventClick(Events.PRIVACY_NOTICE);

export const openWebPage = (url: string | undefined, title: string | null = null) =>
  void pushModalScreen(Screens.WebView, undefined, { title, url });

/** The notice that every step of the sign-up links to. */
export function openSignUpPrivacyNotice({ urls, light }: ScreenTenant, tenantId?: string) {
  logClick();
  const address = urls.WEBVIEW_DOZIZU_PRIVACY_POLICY;
  // The strict comparison matters: a tenant whose light is undefined takes the other branch and
  // gets the bare address, with null as the title.
  if (light === false) {
    openWebPage(addUrlPath(address, tenantId, 'WEBVIEW_DOZIZU_PRIVACY_POLICY'), readPrivacyTitle());
  } else {
    openWebPage(address);
  }
}

/** The notice on how the app itself handles data. */
export function openAppPrivacyNotice({ urls, tenantId }: ScreenTenant) {
  logClick();
  openWebPage(addUrlPath(urls.WEBVIEW_ANDROID_PP, tenantId, 'WEBVIEW_ANDROID_PP'), readPrivacyTitle());
}
