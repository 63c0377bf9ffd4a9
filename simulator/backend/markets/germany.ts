/*
 * Describes the German market: the shared defaults, overridden by its own locales, addresses,
 * services and codes.
 */
import { addressesFor, lightServices, type Market, marketDefaults } from './marketParts';

/**
 * The defaults must be spread first, or they would replace the fields set below them.
 */
export const germany: Market = {
  ...marketDefaults,
  tenantId: 'DE',
  country_iso: 'DE',
  country_label: 'Deutschland',
  supported_locales: [{ de_DE: 'Deutsch' }, { en_DE: 'English' }],
  urls: { de_DE: addressesFor('DE', 'de_DE'), en_DE: addressesFor('DE', 'en_DE') },
  supported_services: [
    ...lightServices,
    'ONBOARDING_ADDRESS_LOQATE',
    'ONBOARDING_AGE_WARNING',
    'EU_DATA_ENABLED',
    'PRIVACY_POLICY_OVERLAY',
    'CRM_CUSTOMERID_HASHING',
  ],
  mobile_prefix: '+49',
  mrk_payload_code: 49,
  mrk_country_code: 'DE',
  country_currency_iso: 'EUR',
};
