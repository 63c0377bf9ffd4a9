/*
 * Describes the South African market as the shared defaults plus what differs there.
 */
import { addressesFor, lightServices, type Market, marketDefaults } from './marketParts';

/**
 * The defaults are spread first so that the fields below win. A list given here replaces the
 * default list, which is why crm_enrichments spreads the default entries in again before adding
 * its own.
 */
export const southAfrica: Market = {
  ...marketDefaults,
  tenantId: 'ZA',
  country_iso: 'ZA',
  country_label: 'South Africa',
  supported_locales: [{ en_ZA: 'English' }],
  urls: { en_ZA: addressesFor('ZA', 'en_ZA') },
  supported_services: [
    ...lightServices,
    'ONBOARDING_ADDRESS_LOQATE',
    'ONBOARDING_AGE_WARNING',
    'MARKETING_OPTIN_SMS',
  ],
  crm_enrichments: [...marketDefaults.crm_enrichments, 'marketing_sms_opt_in'],
  navbar_android: ['POD_TRACKER', 'STORE_LOCATOR', 'ACCOUNT'],
  mobile_prefix: '+27',
  mrk_payload_code: 27,
  mrk_country_code: 'ZA',
  country_currency_iso: 'ZAR',
};
