import {
  addressesFor,
  lightServices,
  type Market,
  marketDefaults,
  ORIGIN,
  withoutNotifications,
} from './marketParts';

/** Login and sign-up are web pages here, and one model is sold. */
export const france: Market = {
  ...marketDefaults,
  tenantId: 'FR',
  country_iso: 'FR',
  country_label: 'France',
  supported_locales: [{ fr_FR: 'Français' }],
  urls: {
    fr_FR: addressesFor('FR', 'fr_FR', {
      WEBVIEW_LOGIN: `${ORIGIN}/pages/fr_FR/login`,
      WEBVIEW_SIGNUP: `${ORIGIN}/pages/fr_FR/signup`,
    }),
  },
  supported_services: [...lightServices, 'WEBVIEW_LOGIN', 'WEBVIEW_SIGNUP', 'EU_DATA_ENABLED'],
  side_menu: withoutNotifications,
  supported_devices: marketDefaults.supported_devices.slice(0, 1),
  mobile_prefix: '+33',
  mrk_payload_code: 33,
  mrk_country_code: 'FR',
  country_currency_iso: 'EUR',
};
