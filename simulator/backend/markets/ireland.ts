import { addressesFor, lightServices, type Market, marketDefaults } from './marketParts';

/** Accounts are confirmed by e-mail, and the age is verified after the login. */
export const ireland: Market = {
  ...marketDefaults,
  tenantId: 'IE',
  country_iso: 'IE',
  country_label: 'Ireland',
  supported_locales: [{ en_IE: 'English' }],
  urls: { en_IE: addressesFor('IE', 'en_IE') },
  supported_services: [
    ...lightServices,
    'ONBOARDING_ADDRESS_MANUAL',
    'ONBOARDING_AV_YOTI',
    'ONBOARDING_EMAIL_REG_VERIFICATION',
    'EU_DATA_ENABLED',
  ],
  mobile_prefix: '+353',
  mrk_payload_code: 353,
  mrk_country_code: 'IE',
  country_currency_iso: 'EUR',
};
