/*
 * Holds fixed content in two shapes. One is a record of AEMComponents by key, which the gallery
 * hands to widgets as aemData; the other is a page of plain objects that seedStore puts into the
 * store. Three small builders make the components, and the keys of the months are derived from
 * their names.
 */
import { AEMComponent } from '#app/content/aem/AEMComponent';
import { AEM_PAGES } from '#app/content/aem/aemPages';
import type { ContentPage } from '#app/foundation/contentTypes';

const text = (value: string) => new AEMComponent({ text: value });
const heading = (value: string) => new AEMComponent({ heading: value });
/**
 * The label sits in a list of one item, so such a component is given neither a text nor a heading.
 */
const button = (ctaLabel: string) => new AEMComponent({ ctaItems: [{ ctaLabel }] });

/**
 * Split at each single space: a double one would add an entry with the bare key REGISTRATION_.
 */
const months = 'January February March April May June July August September October November December';

/**
 * A component made by heading is given no text, and the other way round, so a key has to keep its
 * builder when its words change. The spread at the end adds twelve keys, such as
 * REGISTRATION_MARCH with the text "March".
 */
export const galleryTexts: Record<string, AEMComponent> = {
  NOTIF_PREF_CUS_HEADER: heading('We are here to help'),
  NOTIF_PREF_CUS_BODY: text(
    'Our customer care team answers every day from 8 am to 8 pm.<br>Calls are free of charge.',
  ),
  NOTIF_PREF_CUS_PHONE: text('0800 123 4567'),
  NOTIF_PREF_CUS_EMAIL: text('care@example.com'),
  NOTIF_PREF_MKT_INFO_HEADER: heading('News and offers'),
  NOTIF_PREF_MKT_INFO_CONTENT: text('New flavours and offers. Any questions? <b>Contact us</b>'),
  NOTIF_PREF_MKT_INFO_CHECKBOX: text('Yes, send me news and offers'),
  NOTIF_PREF_MKT_INFO_BTN_CHOOSE: button('Save'),
  PWD_RST_HEADER: heading('Check your inbox'),
  PWD_RST_CONTENT: text('We have sent you a link to <b>choose a new password</b>. It is valid for one hour.'),
  PWD_RST_BTN_DISMISS: button('Got it'),
  REGISTRATION_VERIFY_ACCOUNT_HEADER: heading('Confirm your e-mail'),
  REGISTRATION_EMAIL_CONFIRMATION_CONTENT: text(
    'Please open the link that we have sent to <b>this address</b>:',
  ),
  REGISTRATION_VERIFY_ACCOUNT_CONTENT: text('No mail yet? We can send it once more to:'),
  REGISTRATION_BTN_CONTINUE_LOGIN: button('Log in'),
  REGISTRATION_BTN_RESEND_EMAIL: button('Send again'),
  REGISTRATION_BTN_EMAIL_NOT_RECEIVED: text('I have not received an e-mail'),
  UT_ALL_DEVICES_LABEL: text('All devices'),
  REGISTRATION_FIELD_OPTIONAL: text('Optional'),
  REGISTRATION_F_LABEL: text('Female'),
  REGISTRATION_M_LABEL: text('Male'),
  REGISTRATION_X_LABEL: text('Rather not say'),
  ...Object.fromEntries(
    months.split(' ').map((month) => [`REGISTRATION_${month.toUpperCase()}`, text(month)]),
  ),
};

/**
 * These stay plain objects, without an AEMComponent around them, because they enter the store as
 * page data.
 */
const loaderTexts = {
  MNG_SECTION_TAKING_LONGER: { text: 'This takes a little longer than usual.' },
  MNG_SECTION_SOME_WRONG: { text: 'Something went wrong. Please try again.' },
};

export const galleryPages: ContentPage[] = [
  {
    pageName: AEM_PAGES.YOUR_PREFERENCES,
    globalDataWrapperList: [{ globalDataMap: { 'global-data': [loaderTexts] } }],
  },
];
