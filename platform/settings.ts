const given: Record<string, string | undefined> = import.meta.env ?? {};
const origin = globalThis.location?.origin ?? 'http://localhost';

/** Every address and key that a build gives; the defaults serve the simulated backend. */
export const buildSettings = {
  BASE_URL: given.VITE_BASE_URL ?? origin,
  PROBE_URL: given.VITE_PROBE_URL ?? `${origin}/query`,
  PARTNER_AUTH_URL: given.VITE_PARTNER_AUTH_URL ?? origin,
  GEOCODING_URL: given.VITE_GEOCODING_URL ?? origin,
  COUNTRY_CODE: given.VITE_COUNTRY_CODE ?? '',
  PROVINCE_CODE: given.VITE_PROVINCE_CODE ?? '',
  WEB_DOMAIN: given.VITE_WEB_DOMAIN ?? 'dozizu.example',
  AUTH_KEY: given.VITE_AUTH_KEY ?? 'simulated-auth-key',
  PARTNER_AUTH_KEY: given.VITE_PARTNER_AUTH_KEY ?? 'simulated-partner-key',
  SIGN_IN_REDIRECT_PREFIX: given.VITE_SIGN_IN_REDIRECT_PREFIX ?? 'dozizu://',
  STORE_URL: given.VITE_STORE_URL ?? 'market://details?id=com.qor.dozizu.mobile',
  /** The terms of a market that names none. */
  TERMS_URL: given.VITE_TERMS_URL ?? `${origin}/pages/en_CA/terms`,
  /** Where the age verification service presents itself. */
  VERIFICATION_SITE_URL: given.VITE_VERIFICATION_SITE_URL ?? `${origin}/pages/en_CA/faq`,
  SKINS_API_KEY: given.VITE_SKINS_API_KEY ?? 'simulated-skins-key',
  CONSENT_HOST: given.VITE_CONSENT_HOST ?? 'consent.dozizu.example',
  MONITORING_TOKEN: given.VITE_MONITORING_TOKEN ?? '',
  /** Street pictures under the map, as "https://.../{z}/{x}/{y}.png"; without them the map draws its own ground. */
  MAP_TILES_URL: given.VITE_MAP_TILES_URL ?? '',
  /** Whom the makers of the pictures want to be named. */
  MAP_TILES_CREDIT: given.VITE_MAP_TILES_CREDIT ?? '',
  GEOCODING_KEY: given.VITE_GEOCODING_KEY ?? 'simulated-geocoding-key',
  ADDRESS_LOOKUP_KEY: given.VITE_ADDRESS_LOOKUP_KEY ?? 'simulated-address-key',
  /** Stands in the accounts of people who gave no phone number. */
  MISSING_PHONE_NUMBER: given.VITE_MISSING_PHONE_NUMBER ?? '00000000000',
};
