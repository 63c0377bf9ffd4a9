import type { ScreenTenant } from '#app/navigation/TenantProvider';
import { openWebPage, readTitle } from '../signup/privacyNotices';

export const openPrivacyPolicy = ({ urls, light }: ScreenTenant) =>
  openWebPage(urls.WEBVIEW_DOZIZU_PRIVACY_POLICY, light === false ? readTitle() : null);
