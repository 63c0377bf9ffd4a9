/*
 * Describes the British market on top of the shared defaults, with loyalty added to its services,
 * navigation bar and side menu.
 */
import { addressesFor, lightServices, type Market, marketDefaults } from './marketParts';

/**
 * The own MYACCOUNT group takes the place of the default one, which slice(1) leaves out; the other
 * groups stay as they are.
 */
export const greatBritain: Market = {
  ...marketDefaults,
  tenantId: 'GB',
  country_iso: 'GB',
  country_label: 'United Kingdom',
  supported_locales: [{ en_GB: 'English' }],
  urls: { en_GB: addressesFor('GB', 'en_GB') },
  supported_services: [
    ...lightServices,
    'ONBOARDING_ADDRESS_LOQATE',
    'ONBOARDING_AV_MODAL',
    'MENU_LOYALTY',
    'LOYALTY_BADGE_TITLE',
    'LOYALTY_BADGE_DESCRIPTION',
    'WORKAROUND_DEVICE_COLOUR_CHANGED',
  ],
  navbar_android: ['POD_TRACKER', 'LOYALTY', 'QELO_WORLD'],
  side_menu: [
    { label: 'MYACCOUNT', features: ['MENU_MYACCOUNT', 'MENU_LOYALTY', 'MENU_STORE_LOCATOR'] },
    ...marketDefaults.side_menu.slice(1),
  ],
  mobile_prefix: '+44',
  mrk_payload_code: 44,
  mrk_country_code: 'GB',
  country_currency_iso: 'GBP',
};
