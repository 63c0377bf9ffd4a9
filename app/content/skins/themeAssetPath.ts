/*
 * Builds the file address of a skin's picture on the phone; without a path it is the skin's
 * folder.
 */
import { APP_PACKAGE_NAME } from '#app/foundation/appPackage';
import { AEM_PAGES } from '../aem/aemPages';

export function buildThemeAssetPath(themeId: string, path?: string | null): string {
  const relative = typeof path === 'string' ? path.replace(/^\/+/, '') : '';
  return `file:///data/user/0/${APP_PACKAGE_NAME}/files/${AEM_PAGES.APP_THEMES}/${themeId}/${relative}`;
}
