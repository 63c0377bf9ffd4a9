import type { DeviceProfile, DeviceSkinColor, VapingService } from './devices';
import { CurrentTenantHolder } from './holders/CurrentTenantHolder';
import type { SupportedService } from './supportedServices';
import type { ThemeRecord } from './theme';

export type TenantUrlName =
  | 'ADDR_AUTO_COMPLETE_DETAIL'
  | 'ADDR_AUTO_COMPLETE_SEARCH'
  | 'AEM'
  | 'AEM_ASSETS'
  | 'AEM_FLAVOR_NAME_RESOLUTION'
  | 'SKINS'
  | 'AEM_QELO_WORLD'
  | 'ZEZE_URL'
  | 'MARKET_ENABLE_URL'
  | 'EXT_QELO_TAC'
  | 'LOYALTY_TAC'
  | 'WEBVIEW_CONDITIONS_OF_SALE'
  | 'LOYALTY_OPTIN'
  | 'WEBVIEW_LOYALTY_ANDROID'
  | 'WEBVIEW_ANDROID_PP'
  | 'WEBVIEW_ANDROID_TAC'
  | 'WEBVIEW_DOZIZU_PRIVACY_POLICY'
  | 'WEBVIEW_SUB_TAC'
  | 'WEBVIEW_CONTACT_US'
  | 'WEBVIEW_DATA_DOWNLOAD'
  | 'WEBVIEW_DELETE_ACCOUNT'
  | 'WEBVIEW_DEVICE_FAQ'
  | 'WEBVIEW_FAQ'
  | 'WEBVIEW_FEEDBACK'
  | 'WEBVIEW_MY_ACCOUNT'
  | 'WEBVIEW_LOGIN'
  | 'WEBVIEW_SIGNUP'
  | 'WEBVIEW_STORE_LOCATOR';

export type TenantUrls = Partial<Record<TenantUrlName, string>>;

type TenantCloudPreset = {
  type: string;
  value: number | string;
  labelcs?: string;
  labelfe?: string;
  labelbu?: string;
};

export type SupportedDeviceConfig = {
  profile?: DeviceProfile;
  label?: string;
  vaping_services?: VapingService[];
  cloudControl?: {
    cloudSize?: TenantCloudPreset[];
    lowPower?: TenantCloudPreset;
    /** The least power that the slider offers, in tenths of a watt. */
    min?: number;
  };
  device_colors?: DeviceSkinColor[];
  device_color_map?: { key: DeviceSkinColor; value: number }[];
  mrk_payload_code?: number | string;
  mrk_country_code?: string;
};

export type NotificationPreference = {
  type: string;
  label: string;
  description: string;
  command: string;
  os: string[] | string;
};

export type TenantConfig = {
  tenantId?: string;
  country_iso?: string;
  country_label?: string;
  province_iso?: string;
  province_label?: string;
  postal_codes?: string[];
  supported_locales?: Record<string, string | undefined>[];
  to_show_in_global_country_selection?: boolean;
  light?: boolean;
  global?: boolean;
  supported_services?: string[];
  supported_devices?: SupportedDeviceConfig[];
  urls?: Record<string, TenantUrls>;
  legal_age?: number | string;
  age_legal_threshold?: number;
  gender?: Record<string, string | undefined>[];
  mobile_prefix?: string;
  crm_enrichments?: string[];
  available_notification_preferences?: NotificationPreference[];
  days_until_notifications_permissions_check?: number | string;
  num_max_devices?: number;
  mrk_payload_code?: number | string;
  mrk_country_code?: string;
  navbar_android?: string[];
  side_menu?: { label: string; features: string[] }[];
  homepage_drawer?: string[][];
  vault_questions?: string[];
  skins?: Partial<ThemeRecord>[];
  triggers?: Record<string, number>;
  addr_auto_complete_key?: string;
  maps_key?: string;
  onetrust_android_key?: string;
  brand_id?: string;
  project_id?: string;
  ext_ref_id?: string;
  application_id?: string;
  access_token?: string;
  marketing_cloud_server_url?: string;
  country_currency_iso?: string;
};

/** A market whose addresses don't matter: the stored one, and the one that screens are given. */
export type Market = Omit<TenantConfig, 'urls'>;

type Place = Pick<TenantConfig, 'country_iso' | 'light'> | null;

/** What a market's country asks of the app; without a market, the current one is meant. */
export const isCountry = (
  country: 'CA' | 'DE' | 'FR' | 'GB' | 'ZA' | 'DM',
  tenant: Place = CurrentTenantHolder.get(),
) => tenant?.country_iso === country;

export const isCanadianLight = (tenant: Place = CurrentTenantHolder.get()) =>
  isCountry('CA', tenant) && tenant?.light === true;
export const isCanadianDark = () => isCountry('CA') && CurrentTenantHolder.get()?.light === false;
export const isDemo = () => isCountry('DM') && CurrentTenantHolder.get()?.light === true;
export const isGlobal = () => !isCountry('CA') && CurrentTenantHolder.get()?.light === true;

export function isSupportedService(service: SupportedService, tenant?: Market | null) {
  return (tenant ?? CurrentTenantHolder.get())?.supported_services?.includes(service) ?? false;
}

/** How the market has a model; undefined where it does not sell it. */
export const supportedDevice = (
  profile: string | undefined,
  tenant: Market | null = CurrentTenantHolder.get(),
) => tenant?.supported_devices?.find((device) => device.profile === profile);

export function isSupportedVapingService(service: VapingService, profile: string) {
  return supportedDevice(profile)?.vaping_services?.includes(service) ?? false;
}

export const isDeviceProfileSupported = (profile: string) => supportedDevice(profile) !== undefined;

export function isSupportedCRMEnrichment(name: string) {
  return CurrentTenantHolder.get()?.crm_enrichments?.includes(name) ?? false;
}

export function isNotificationPreferenceAvailable(entry: NotificationPreference) {
  const offered = CurrentTenantHolder.get()?.available_notification_preferences ?? [];
  return offered.some(({ type, command }) => type === entry.type && command === entry.command);
}
