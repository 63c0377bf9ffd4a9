/*
 * Opens the tenant's privacy page, with a title only when light is exactly false; an undefined
 * light gives null.
 */
import type { ScreenTenant } from '#app/navigation/TenantProvider';
import { readPrivacyTitle } from '#app/screens/shell/WebView/openPrivacyNotice';
import { openWebPage } from '../signup/privacyNotices';

export const openPrivacyPolicy = ({ urls, light }: ScreenTenant) =>
  openWebPage(urls.WEBVIEW_DOZIZU_PRIVACY_POLICY, light === false ? readPrivacyTitle() : null);
