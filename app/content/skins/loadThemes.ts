import { getAppConfig } from '#app/foundation/appConfig';
import { CustomerProperties } from '#app/foundation/customerProperties';
import { themeActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { DEFAULT_THEME, formatTheme, type ThemeDocument, type ThemeRecord } from '#app/foundation/theme';
import { getIoTPlatformHeaders } from '#app/services/backend/headers';
import { httpRequest } from '#app/services/backend/requests';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { buildSettings } from '#platform/settings';
import { isThemeAvailable, isThemeOver } from './availability';
import { keepThemeAssets, themeAssetsDownloader } from './themeAssets';

type Fields = Record<string, unknown>;

const isMergeable = (value: unknown): value is Fields => typeof value === 'object' && value !== null;

/** The upper layer wins wherever it says something; lists merge position by position. */
function mergeLayers(lower: unknown, upper: unknown): unknown {
  if (!isMergeable(upper)) return upper;
  if (!isMergeable(lower) || Array.isArray(lower) !== Array.isArray(upper)) return structuredClone(upper);
  const merged: Fields = Array.isArray(lower) ? ([...lower] as unknown as Fields) : { ...lower };
  for (const [key, value] of Object.entries(upper)) {
    if (key !== '__proto__' && value !== undefined) merged[key] = mergeLayers(merged[key], value);
  }
  return merged;
}

/** Fetches the skins list; null when there is none to be had. */
export async function loadRemoteJSONThemes(address?: string | null, tenantId?: string): Promise<unknown> {
  if (!address) return null;
  try {
    const [headers] = await getIoTPlatformHeaders();
    const { status, data } = await httpRequest({
      url: address,
      method: 'GET',
      headers: {
        ...headers,
        ...(tenantId && { 'X-tenant-id': tenantId }),
        'X-Api-Key': buildSettings.SKINS_API_KEY,
        'Cache-Control': 'no-cache',
      },
    });
    return status === 200 ? data : null;
  } catch {
    return null;
  }
}

/** The skins that both the market and the remote list name, the market's wishes laid over the list's. */
export function transformThemes(
  marketSkins: readonly Partial<ThemeDocument>[] | null | undefined,
  remoteSkins: readonly ThemeDocument[],
): ThemeRecord[] {
  const fallback = formatTheme(DEFAULT_THEME);
  try {
    const ofMarket = (id: string) => marketSkins?.find((skin) => skin.id === id);
    const common = remoteSkins.filter(({ id }) => ofMarket(id));
    if (common.length === 0) return [fallback];
    const defaultSkin = common.find((skin) => skin.default === 'true');
    const base = defaultSkin ? mergeLayers(fallback, formatTheme(defaultSkin)) : fallback;
    return common.map((skin) => {
      const merged = formatTheme(mergeLayers(skin, ofMarket(skin.id)) as ThemeDocument);
      return mergeLayers(merged.default ? fallback : base, merged) as ThemeRecord;
    });
  } catch {
    return [fallback];
  }
}

/**
 * Refreshes the skins and chooses the one in use; with `useDefault` the market's own, whatever was used before.
 * A list that is already on its way is taken instead of another one.
 */
export async function loadThemes(useDefault = false, underWay?: Promise<unknown>): Promise<void> {
  try {
    const [config] = await getAppConfig();
    const urls = config?.tenant?.urls;
    if (!config?.tenant || (urls && !urls[config.locale ?? ''])) return;
    const remoteSkins = await (underWay ?? loadRemoteJSONThemes(urls?.[config.locale ?? '']?.SKINS));
    if (!Array.isArray(remoteSkins) || remoteSkins.length === 0) return;
    const themes = transformThemes(config.tenant.skins as Partial<ThemeDocument>[], remoteSkins);
    store.dispatch(themeActions.setThemeList(themes));
    const defaultTheme = themes.find((theme) => theme.default === true);
    const chosen = useDefault ? defaultTheme : await themeOfUser(themes, defaultTheme);
    const current = themes.find((theme) => theme.id === chosen?.id);
    if (current) store.dispatch(themeActions.setCurrentTheme(current));
    const inUse = store.getState().theme.currentTheme.id;
    const offered = themes.filter((theme) => theme.id === inUse || !isThemeOver(theme));
    await keepThemeAssets([inUse, ...offered.map(({ id }) => id)]);
    if (!current) return;
    void themeAssetsDownloader(current);
    for (const theme of offered) {
      if (theme !== current) void themeAssetsDownloader(theme, true);
    }
  } catch {
    // A market whose skins cannot be read keeps the look that it had.
  }
}

/** The skin that the user applied last, or the default one once that is no longer available. */
async function themeOfUser(
  themes: ThemeRecord[],
  defaultTheme?: ThemeRecord,
): Promise<ThemeRecord | undefined> {
  const customer = new ThingsHelper('CUSTOMER');
  const [used] = await customer.getOwnProperties([{ name: CustomerProperties.APP_SKIN_USED }]);
  if (typeof used !== 'string') return undefined;
  const { currentTheme } = store.getState().theme;
  const candidate = themes.find(({ id }) => id === used && id !== currentTheme.id) ?? currentTheme;
  if (isThemeAvailable(candidate)) return candidate;
  await customer.updateProperty(CustomerProperties.APP_SKIN_USED, defaultTheme?.id ?? DEFAULT_THEME.id);
  return defaultTheme;
}
