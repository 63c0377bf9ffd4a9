import { addressesFor, lightServices, type Market, marketDefaults } from './marketParts';

/** For shows: opting in to a tracker fills it with made-up data. */
export const demonstration: Market = {
  ...marketDefaults,
  tenantId: 'DM',
  country_iso: 'DM',
  country_label: 'Demonstration',
  supported_locales: [{ en_DM: 'English' }, { de_DM: 'Deutsch' }],
  urls: { en_DM: addressesFor('DM', 'en_DM'), de_DM: addressesFor('DM', 'de_DM') },
  supported_services: [
    ...lightServices,
    'ONBOARDING_ADDRESS_MANUAL',
    'ANALYTICS_GOOGLE_DISABLED',
    'DEMO_DISCLAIMER',
    'DEVICE_DATA_SIMULATION',
    'ACCOUNT_PAGE_DISABLED',
  ],
  triggers: {
    suggestions_pair: 1,
    suggestions_usage_tracker: 2,
    suggestions_enable_roza_de_vaza: 3,
    suggestions_enable_cloud_control: 4,
    suggestions_batterysave: 5,
  },
  mobile_prefix: '+49',
  mrk_payload_code: 99,
  mrk_country_code: 'DM',
  country_currency_iso: 'EUR',
};
