/*
 * Holds the parts from which the markets are put together: lists of services, device descriptions,
 * default settings and a builder for addresses. A market spreads marketDefaults, overrides what
 * differs, and fills urls by calling addressesFor once for each of its locales. The spread is
 * shallow, so nested lists and objects that a market does not override are the same ones in every
 * market; changing one in place would change it for all of them.
 */
import type { SupportedService } from '#app/foundation/supportedServices';
import type { SupportedDeviceConfig, TenantConfig, TenantUrls } from '#app/foundation/tenant';

/**
 * Tightens TenantConfig for the markets defined here: the tenant, the country and the addresses
 * must be given, so a market that forgets one does not compile.
 */
export type Market = Omit<TenantConfig, 'supported_services'> & {
  /**
   * Taken out of TenantConfig above and declared anew, so that only names known as
   * SupportedService are accepted and a misspelt one is a type error.
   */
  supported_services?: SupportedService[];
  tenantId: string;
  country_iso: string;
  /**
   * Keyed by locale, such as "de_DE", with one full set of addresses for each.
   */
  urls: Record<string, TenantUrls>;
};

/** Stands for the address under which the phone reached this server. */
export const ORIGIN = '{origin}';

/**
 * Reaches the markets through marketDefaults as addr_auto_complete_key. It is exported so that
 * other modules can refer to the same value instead of repeating the text.
 */
export const ADDRESS_KEY = 'SIMULATED-ADDRESS-KEY';
export const MAPS_KEY = 'SIMULATED-MAPS-KEY';

/** What every market offers; each adds its own. */
export const commonServices = [
  'ONBOARDING_SOFT_AGE_VERIFICATION',
  'ONBOARDING_VAULT',
  'ONBOARDING_MARKET_ENABLE',
  'HOME_DEVICE',
  'HOME_NOTIFICATION_HISTORY',
  'HOME_BATTERY_PREFERENCES',
  'HOME_CLOUD_CONTROL',
  'HOME_ROZA_DE_VAZA',
  'HOME_DEVICE_SETTINGS',
  'MENU_MANAGE_NOTIFICATIONS',
  'MENU_YOUR_PREFERENCES',
  'MENU_TAC_PP',
  'MENU_FAQS',
  'MENU_DEVICE_FAQ',
  'MENU_FEATURE_TUTORIALS',
  'MENU_CONTACT_US',
  'MENU_STORE_LOCATOR',
  'TAC_ONLINE_TAC',
  'TAC_DOZIZUPP',
  'BATTERY_SAVER',
  'ZARQ_ADVERTISING_NAME',
  'USAGE_TRACKER',
  'USAGE_TRACKER_HOURLY_GRAPH',
  'USAGE_TRACKER_RAW',
  'USAGE_ALERTS',
  'POD_TRACKER',
  'EVENT_DATA',
  'AUTOMATIC_LOCK_UNLOCK_WIDGET',
  'ANALYTICS_CUSTOMERID_HASHING',
  'ONE_TRUST_COOKIE',
  'QUALTRICS',
] as const;

/** What only light markets offer. */
export const lightServices = [
  ...commonServices,
  'ONBOARDING_NOTIFICATION_PREFERENCES',
  'HOME_QELO_WORLD',
  'PHONE_PREFIX_INCLUDE',
  'EM_ACCOUNT_DELETION',
  'EM_DATA_DOWNLOAD',
  'SFMC_PUSH_NOTIFICATION',
] as const;

/**
 * The size is only used to form the three label keys: 'MAX' gives CLOUD_CONTROL_SIZE_MAX_LABEL,
 * CLOUD_CONTROL_FLAV_EXP_MAX_LABEL and CLOUD_CONTROL_BATT_USAGE_MAX_LABEL. The type and the value
 * are passed on unchanged.
 */
const cloudPreset = (type: string, size: string, value: number) => ({
  type,
  value,
  labelcs: `CLOUD_CONTROL_SIZE_${size}_LABEL`,
  labelfe: `CLOUD_CONTROL_FLAV_EXP_${size}_LABEL`,
  labelbu: `CLOUD_CONTROL_BATT_USAGE_${size}_LABEL`,
});

/**
 * Takes four plain numbers of which the order alone tells the meaning, from the strongest to the
 * weakest. The lowest one is used twice, as the low-power preset and as the minimum:
 * cloudControl(65, 55, 35, 25) gives the presets 65, 55 and 35, a low-power value of 25 and a min
 * of 25. Changing the last argument therefore moves both.
 */
const cloudControl = (bold: number, balanced: number, smooth: number, lowPower: number) => ({
  cloudSize: [
    cloudPreset('BOLD', 'MAX', bold),
    cloudPreset('BALANCED', 'MID', balanced),
    cloudPreset('SMOOTH', 'MIN', smooth),
  ],
  lowPower: cloudPreset('LOWPOWER', 'LP', lowPower),
  min: lowPower,
});

/**
 * The order counts: France keeps only the first entry by slicing this list, so a model put in
 * front would become the one sold there. Colours come in two forms. The first model maps numeric
 * codes to colour names, and a name may appear under two codes, as SKIN_COLOR_BLACK does under 0
 * and 5. The other two just list their colour names.
 */
export const supportedDevices: SupportedDeviceConfig[] = [
  {
    profile: 'Cumbrel',
    label: 'Zandor',
    vaping_services: [
      'BATTERY_THRESHOLD',
      'HAPTIC_INTENSITY',
      'LOCK_SETTINGS',
      'SCREEN_BRIGHTNESS',
      'SOUND_VOLUME',
    ],
    cloudControl: cloudControl(65, 55, 35, 25),
    // Codes below 4 belong to the first build of the model, the others to the second.
    device_color_map: [
      { key: 'SKIN_COLOR_BLACK', value: 0 },
      { key: 'SKIN_COLOR_PINK', value: 1 },
      { key: 'SKIN_COLOR_BLUE', value: 2 },
      { key: 'SKIN_COLOR_RENNOX', value: 4 },
      { key: 'SKIN_COLOR_BLACK', value: 5 },
      { key: 'SKIN_COLOR_BLUE', value: 6 },
      { key: 'SKIN_COLOR_PINK', value: 7 },
    ],
  },
  {
    profile: 'Zarq3',
    label: 'Tovrel',
    vaping_services: ['BATTERY_THRESHOLD', 'LED_BRIGHTNESS'],
    cloudControl: cloudControl(65, 50, 35, 25),
    device_colors: [
      'SKIN_COLOR_BLACK',
      'SKIN_COLOR_BLUE',
      'SKIN_COLOR_RED',
      'SKIN_COLOR_CYAN',
      'SKIN_COLOR_PINK',
      'SKIN_COLOR_GOLD',
    ],
  },
  {
    profile: 'ZarqDornel2',
    label: 'Dornel',
    vaping_services: ['BATTERY_THRESHOLD', 'LED_BRIGHTNESS'],
    cloudControl: cloudControl(60, 45, 35, 25),
    device_colors: [
      'SKIN_COLOR_BLACK',
      'SKIN_COLOR_BLUE',
      'SKIN_COLOR_RED',
      'SKIN_COLOR_CYAN',
      'SKIN_COLOR_PINK',
      'SKIN_COLOR_GOLD',
    ],
  },
];

/**
 * The name is the stem of two text keys: NOTIF_DEVICE_ERROR becomes NOTIF_DEVICE_ERROR_TITLE and
 * NOTIF_DEVICE_ERROR_BODY. The command is given separately because it does not follow from the
 * name, as NOTIF_FW_UPDATE with FIRMWAREUPDATE shows.
 */
const notification = (type: string, name: string, command: string) => ({
  type,
  label: `${name}_TITLE`,
  description: `${name}_BODY`,
  command,
  os: ['android', 'ios'],
});

/** What a market has unless it says otherwise. */
export const marketDefaults = {
  light: true,
  global: true,
  province_iso: '',
  province_label: '',
  postal_codes: [],
  legal_age: 18,
  age_legal_threshold: 25,
  gender: [{ M: 'GENDER_MALE' }, { F: 'GENDER_FEMALE' }, { U: 'GENDER_UNSPECIFIED' }],
  supported_devices: supportedDevices,
  num_max_devices: 5,
  days_until_notifications_permissions_check: 30,
  vault_questions: [
    'VAULT_STEP_QUESTION_1',
    'VAULT_STEP_QUESTION_2',
    'VAULT_STEP_QUESTION_3',
    'VAULT_STEP_QUESTION_4',
  ],
  skins: [{ id: 'default' }, { id: 'ocean' }, { id: 'aurora' }],
  navbar_android: ['POD_TRACKER', 'QELO_WORLD', 'STORE_LOCATOR'],
  homepage_drawer: [
    ['CLOUD_CONTROL', 'USAGE_TRACKER', 'ROZA_DE_VAZA'],
    ['RECHARGE_REMINDERS', 'USAGE_ALERTS', 'USAGE_ALERTS'],
  ],
  side_menu: [
    { label: 'MYACCOUNT', features: ['MENU_MYACCOUNT', 'MENU_STORE_LOCATOR'] },
    {
      label: 'MANAGE',
      features: ['MENU_MANAGE_DEVICES', 'MENU_MANAGE_NOTIFICATIONS', 'MENU_YOUR_PREFERENCES'],
    },
    { label: 'SUPPORT', features: ['MENU_DEVICE_FAQ', 'MENU_FAQS', 'MENU_CONTACT_US', 'MENU_FEEDBACK'] },
    { label: 'LEGAL', features: ['MENU_TAC', 'MENU_PP'] },
  ],
  available_notification_preferences: [
    notification('DEVICE_NOTIFICATION', 'NOTIF_DEVICE_CONNECTION', 'DEVICECONNECTION'),
    notification('DEVICE_NOTIFICATION', 'NOTIF_DEVICE_ERROR', 'DEVICEERROR'),
    notification('DEVICE_NOTIFICATION', 'NOTIF_FW_UPDATE', 'FIRMWAREUPDATE'),
    notification('DISCOVER_NOTIFICATION', 'NOTIF_SUGGESTIONS', 'SUGGESTIONS'),
  ],
  crm_enrichments: [
    'app_os',
    'app_version',
    'autotune_feature_opt_in',
    'batter_saver_used',
    'battery_reminders_low_battery_alerts',
    'cloud_control_preset_used',
    'connected_device',
    'crm_enrichment_has_at_least_1_device_paired',
    'crm_enrichment_in_app_favourite_flavours',
    'crm_enrichment_last_session',
    'device_colour_changed',
    'dozizu_login',
    'dozizu_privacy_policy_accepted',
    'dozizu_terms_and_conditions_accepted',
    'favorite_feature_opt_in',
    'flavor_for_you_feature_opt_in',
    'general_cookie_notice',
    'last_openedtheapp',
    'marketing_email_opt_in',
    'marketing_notifications_opt_in',
    'notifications_preferences_device_errors_opt_in',
    'notifications_preferences_device_status_opt_in',
    'notifications_preferences_firmware_update_opt_in',
    'notifications_preferences_suggestions_opt_in',
    'paired_devices',
    'pod_tracker_feature_opt_in',
    'pod_tracker_feature_used',
    'roza_de_vaza_feature_opt_in',
    'roza_de_vaza_feature_ping',
    'usage_alerts_feature_opt_in',
    'usage_alerts_feature_used',
    'usage_tracker_feature_opt_in',
    'usage_tracker_feature_used',
    'utm_data',
  ],
  triggers: {
    suggestions_pair: 24,
    suggestions_usage_tracker: 48,
    suggestions_enable_roza_de_vaza: 48,
    suggestions_enable_cloud_control: 60,
    suggestions_batterysave: 96,
  },
  addr_auto_complete_key: ADDRESS_KEY,
  maps_key: MAPS_KEY,
  onetrust_android_key: 'simulated-consent-key',
  brand_id: 'dozizu',
  project_id: 'simulated-surveys',
  ext_ref_id: 'dozizu-app',
  application_id: 'simulated-marketing-app',
  access_token: 'simulated-marketing-token',
  marketing_cloud_server_url: `${ORIGIN}/marketing-cloud`,
} satisfies TenantConfig;

/** For markets that have nothing to choose on that page. */
export const withoutNotifications = marketDefaults.side_menu.map(({ label, features }) => ({
  label,
  features: features.filter((feature) => feature !== 'MENU_MANAGE_NOTIFICATIONS'),
}));

/** The addresses of one market in one language; `special` adds to them or replaces some. */
export function addressesFor(tenantId: string, locale: string, special: TenantUrls = {}): TenantUrls {
  // The part before the underscore, so "de_DE" gives "de". Flavour names and skins are addressed
  // by language alone, which lets de_DE and de_DM share the same files.
  const language = locale.split('_')[0];
  // For the locale de_DE, page('terms') gives "/pages/de_DE/terms?from=app" after the origin. The
  // tenant is not part of it, so a page can tell markets apart only by the locale.
  const page = (name: string) => `${ORIGIN}/pages/${locale}/${name}?from=app`;
  // Several keys may lead to the same page: EXT_QELO_TAC and WEBVIEW_ANDROID_TAC both open the
  // terms. The special addresses are spread last so that they win over an entry of the same name;
  // placed first, they could only add new ones. France uses this to add WEBVIEW_LOGIN and
  // WEBVIEW_SIGNUP, which are not in the common set.
  return {
    AEM: `${ORIGIN}/content/${tenantId}/${locale}.json`,
    AEM_ASSETS: `${ORIGIN}/content/assets`,
    AEM_FLAVOR_NAME_RESOLUTION: `${ORIGIN}/content/flavours/${language}.json`,
    AEM_QELO_WORLD: `${ORIGIN}/content/${tenantId}/${locale}/feed.json`,
    SKINS: `${ORIGIN}/content/skins/${language}.json`,
    ADDR_AUTO_COMPLETE_SEARCH: `${ORIGIN}/address/search`,
    ADDR_AUTO_COMPLETE_DETAIL: `${ORIGIN}/address/details`,
    MARKET_ENABLE_URL: `${ORIGIN}/device-services/market-payload`,
    ZEZE_URL: `${ORIGIN}/device-services/age-check`,
    EXT_QELO_TAC: page('terms'),
    LOYALTY_TAC: page('loyalty-terms'),
    LOYALTY_OPTIN: page('loyalty-join'),
    WEBVIEW_ANDROID_PP: page('privacy'),
    WEBVIEW_ANDROID_TAC: page('terms'),
    WEBVIEW_CONDITIONS_OF_SALE: page('sale'),
    WEBVIEW_CONTACT_US: page('contact'),
    WEBVIEW_DATA_DOWNLOAD: page('data-download'),
    WEBVIEW_DELETE_ACCOUNT: page('delete-account'),
    // The phone's system is appended to this address as it is.
    WEBVIEW_DEVICE_FAQ: `${ORIGIN}/pages/${locale}/device-faq?system=`,
    WEBVIEW_DOZIZU_PRIVACY_POLICY: page('privacy'),
    WEBVIEW_FAQ: page('faq'),
    WEBVIEW_FEEDBACK: page('feedback'),
    WEBVIEW_LOYALTY_ANDROID: page('loyalty'),
    WEBVIEW_MY_ACCOUNT: page('my-account'),
    WEBVIEW_STORE_LOCATOR: page('stores'),
    WEBVIEW_SUB_TAC: page('subscription-terms'),
    ...special,
  };
}
