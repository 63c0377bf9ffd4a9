/*
 * Describes two Canadian provinces as separate markets. Both spread the same national values first
 * and then set their own tenant, addresses, services and menus, so a later field wins over a
 * national one.
 */
import {
  addressesFor,
  commonServices,
  lightServices,
  type Market,
  marketDefaults,
  withoutNotifications,
} from './marketParts';

/**
 * Not a whole Market yet: tenantId and urls are missing until a province adds them.
 */
const canada = {
  ...marketDefaults,
  country_iso: 'CA',
  country_label: 'Canada',
  supported_locales: [{ en_CA: 'English', fr_CA: 'Français' }],
  mobile_prefix: '+1',
  mrk_payload_code: 1,
  mrk_country_code: 'CA',
  country_currency_iso: 'CAD',
};

/**
 * The keys have to match the locales in supported_locales.
 */
const urlsOf = (tenantId: string) => ({
  en_CA: addressesFor(tenantId, 'en_CA'),
  fr_CA: addressesFor(tenantId, 'fr_CA'),
});

/**
 * The slice drops the default MYACCOUNT group, which the entry with MENU_LOYALTY replaces.
 */
export const ontario: Market = {
  ...canada,
  tenantId: 'CA-ON',
  province_iso: 'CA-ON',
  province_label: 'Ontario',
  postal_codes: ['K', 'L', 'M', 'N', 'P'],
  urls: urlsOf('CA-ON'),
  supported_services: [
    ...lightServices,
    'ONBOARDING_ADDRESS_POSTES',
    'ONBOARDING_AV_YOTI',
    'MENU_LOYALTY',
    'SHOP_OTP',
    'TAC_ONLINE_COS',
  ],
  legal_age: 19,
  navbar_android: ['LOYALTY', 'QELO_WORLD', 'STORE_LOCATOR'],
  side_menu: [
    { label: 'MYACCOUNT', features: ['MENU_MYACCOUNT', 'MENU_LOYALTY', 'MENU_STORE_LOCATOR'] },
    ...marketDefaults.side_menu.slice(1),
  ],
};

/**
 * Builds on commonServices, as this market is not light.
 */
export const quebec: Market = {
  ...canada,
  tenantId: 'CA-QC',
  province_iso: 'CA-QC',
  province_label: 'Québec',
  postal_codes: ['G', 'H', 'J'],
  urls: urlsOf('CA-QC'),
  supported_services: [
    ...commonServices,
    'ONBOARDING_ADDRESS_POSTES',
    'ONBOARDING_AV_YOTI',
    'MARKETING_NO_NOTIFICATIONS',
  ],
  light: false,
  global: false,
  legal_age: 18,
  navbar_android: ['POD_TRACKER', 'STORE_LOCATOR', 'ACCOUNT'],
  side_menu: withoutNotifications,
};
