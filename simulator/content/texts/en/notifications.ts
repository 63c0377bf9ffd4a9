/*
 * Builds the English texts for three notification pages, keyed by page name. The first page asks
 * for consent to news and offers and has its own complete set of texts. The other two let people
 * choose topics and ways to be reached, so both spread the shared choices table and add their own
 * entries. An edit to choices therefore shows up on both pages, while an entry written under one
 * page stays with that page. The export reads choices as the module loads, so the constant has to
 * be declared above it.
 */
import type { PagesTexts, PageTexts } from '../../build/textTables';

/** What a market may notify people about, and the ways to reach them. */
const choices: PageTexts = {
  DEVICE_NOTIFICATION: 'Your device',
  NOTIF_DEVICE_CONNECTION_TITLE: 'Connection',
  NOTIF_DEVICE_CONNECTION_BODY: 'When your device connects or loses its connection.',
  NOTIF_DEVICE_ERROR_TITLE: 'Problems',
  NOTIF_DEVICE_ERROR_BODY: 'When something is wrong with your device, and what to do about it.',
  NOTIF_FW_UPDATE_TITLE: 'Updates',
  NOTIF_FW_UPDATE_BODY: 'When there’s an update for your device.',
  DISCOVER_NOTIFICATION: 'Discover',
  NOTIF_SUGGESTIONS_TITLE: 'Tips',
  NOTIF_SUGGESTIONS_BODY: 'Ideas for getting more out of your device.',
  NOTIF_FLAVOUR_FOR_YOU_TITLE: 'Flavours for you',
  NOTIF_FLAVOUR_FOR_YOU_BODY: 'Flavours that could suit your taste.',
  SHOP_NOTIFICATION: 'Shop',
  NOTIF_ORDER_TRACKING_TITLE: 'Your orders',
  NOTIF_ORDER_TRACKING_BODY: 'When your parcel is on its way.',
  NOTIF_SUBSCR_ALERT_TITLE: 'Subscription',
  NOTIF_SUBSCR_ALERT_BODY: 'When your next delivery is due.',
  NOTIF_BACK_STOCK_TITLE: 'Back in stock',
  NOTIF_BACK_STOCK_BODY: 'When something that you were waiting for is available again.',
  DOZIZU_WORLD_NOTIFICATION: 'DOZIZU World',
  NOTIF_DOZIZU_WORLD_TITLE: 'Stories',
  NOTIF_DOZIZU_WORLD_BODY: 'When there’s something new to read or watch.',
  NOTIF_SAVE_BTN_CHOOSE: 'Save my choice',
  NOTIF_MARKETING_LABEL: 'News and offers',
  NOTIF_CHECK_EMAIL: 'E-mail',
  NOTIF_CHECK_SMS: 'Text message',
  NOTIF_MARKETING_DISCLAIMER: 'We only send you news that you asked for. You can unsubscribe at any time.',
  NOTIF_MARKETING_DISCLAIMER_2: 'You can unsubscribe at any time.',
};

/**
 * In both pages that use it, ...choices comes first, so an entry written below it would win over a
 * shared one with the same key. At present the added keys don't overlap with the shared ones.
 * NOTIF_PREF_HEADER shows why texts are kept per page: it reads "Stay in the know" on
 * notification-preferences and "Notifications" on notification-preferences-menu. The menu page
 * also has texts for a phone that blocks notifications, which send people to the phone's settings
 * before they choose topics.
 */
export const notifications: PagesTexts = {
  'notification-preferences': {
    NOTIF_PREF_HEADER: 'Stay in the know',
    NOTIF_PREF_CONTENT: 'Would you like to hear about new flavours, offers and features first?',
    NOTIF_PREF_CONTENT_TWO:
      'We’ll send our news to your phone. You can change your mind at any time in your preferences. How we handle your data is explained in our <b>Privacy Notice</b>.',
    NOTIF_PREF_BTN_ENABLE: 'Yes, keep me posted',
    NOTIF_PREF_BTN_NO_THANKS: 'No, thanks',
    NOTIF_PREF_PP_LINK: 'Privacy Notice',
    NOTIF_HOW_USE_DATA_PRIVACY: 'How we handle your data is explained in our <b>Privacy Notice</b>.',
    NOTIF_PREF_MKT_INFO_HEADER: 'News and offers',
    NOTIF_PREF_MKT_INFO_CONTENT: 'New flavours, offers and features, straight to your phone.',
    NOTIF_PREF_MKT_INFO_CHECKBOX: 'Yes, send me news and offers',
    NOTIF_PREF_MKT_INFO_BTN_CHOOSE: 'Choose',
    NOTIF_PREF_CUS_HEADER: 'We’re here to help',
    NOTIF_PREF_CUS_BODY: 'Do you have a question? Call us or write to us.',
    NOTIF_PREF_CUS_PHONE: '+00 000 0000',
    NOTIF_PREF_CUS_EMAIL: 'care@dozizu.example',
  },
  'notification-preferences-2': {
    ...choices,
    NOTIF_INFORMATION_PRODUCTS_BRANDS:
      'We’d like to tell you about our products and brands: new flavours, offers and features.',
    NOTIF_TAP_CONTACT_US: 'Any questions? Write to <b>care@dozizu.example</b>.',
    NOTIF_CLICK_CHECKBOX_CONSENT: 'Switch this on if you agree to get our news on this phone.',
    NOTIF_CHANGE_OPTIONS: 'You can change this at any time in your preferences.',
    NOTIF_BTN_NEXT: 'Next',
    NOTIF_MARKETING_PERSONAL_INFORMATION:
      'We use your contact details only to send you the news that you chose.',
    NOTIF_MARKETING_FIND_PRIVACY_NOTICE: 'Read more in our <b>Privacy Notice</b>.',
  },
  'notification-preferences-menu': {
    ...choices,
    NOTIF_PREF_HEADER: 'Notifications',
    NOTIF_UPDATE_SETTINGS_TITLE: 'Notifications are off',
    NOTIF_DISABLED_ANDROID:
      'Your phone doesn’t let DOZIZU notify you. Allow it first, then choose here what you’d like to hear about.',
    NOTIF_BTN_ANDROID_SETTINGS: 'Open settings',
    NOTIF_MKT_DISCLAIMER_OLD:
      'You already get e-mails about our other brands. You can unsubscribe at any time. Any questions? <b>Contact us</b>',
  },
};
