/*
 * English wording for asking people whether they want news and offers on their phone, for choosing
 * between them, and for contacting customer care.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * Several keys also appear under notification-preferences in notifications.ts, mostly with the
 * same wording, so a change here usually belongs there too. NOTIF_PREF_CUS_BODY differs: here it
 * asks about "your notifications". The two link keys for the Privacy Notice share one label.
 */
export const notificationPreferences: PageTexts = {
  NOTIF_PREF_HEADER: 'Stay in the know',
  NOTIF_PREF_ICON: 'Notifications',
  NOTIF_PREF_CONTENT: 'Would you like to hear about new flavours, offers and features first?',
  NOTIF_PREF_CONTENT_TWO:
    'We’ll send our news to your phone. You can change your mind at any time in your preferences. How we handle your data is explained in our <b>Privacy Notice</b>.',
  NOTIF_PREF_BTN_ENABLE: 'Yes, keep me posted',
  NOTIF_PREF_BTN_NO_THANKS: 'No, thanks',
  NOTIF_PREF_BTN_EN_ALL: 'Turn on all',
  NOTIF_PREF_BTN_CHOOSE: 'Choose for myself',
  NOTIF_PREF_SKIP_LINK: 'Skip',
  NOTIF_PREF_PP_LINK: 'Privacy Notice',
  NOTIF_PREF_PRIVACY_LINK: 'Privacy Notice',
  NOTIF_HOW_USE_DATA_PRIVACY: 'How we handle your data is explained in our <b>Privacy Notice</b>.',
  NOTIF_PREF_MKT_NOTIFICATIONS_TITLE: 'News and offers',
  NOTIF_PREF_MKT_INFO_HEADER: 'News and offers',
  NOTIF_PREF_MKT_INFO_CONTENT: 'New flavours, offers and features, straight to your phone.',
  NOTIF_PREF_MKT_INFO_CHECKBOX: 'Yes, send me news and offers',
  NOTIF_PREF_MKT_INFO_BTN_CHOOSE: 'Choose',
  NOTIF_PREF_CUS_HEADER: 'We’re here to help',
  NOTIF_PREF_CUS_BODY: 'Do you have a question about your notifications? Call us or write to us.',
  NOTIF_PREF_CUS_PHONE: '+00 000 0000',
  NOTIF_PREF_CUS_EMAIL: 'care@dozizu.example',
};
