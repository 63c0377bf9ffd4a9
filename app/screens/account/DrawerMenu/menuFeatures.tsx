/*
 * Builds the menu's rows as a map from configuration key to label, icon and action. DrawerMenu
 * supplies the state of user and market, and MoreMenuSubmenu picks rows from the result. A row
 * that lacks its address or a device keeps its key with the value undefined, so a reader has to
 * check the value and not just the key. Most actions log a click and then push a screen or pass an
 * address to openOutside.
 */
import type { ReactNode } from 'react';
import { AEMHelper } from '#app/content/aem/AEMHelper';
import { AEM_PAGES } from '#app/content/aem/aemPages';
import type { AemData } from '#app/content/aemData';
import { hyphenateText } from '#app/content/hyphenation';
import { getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { QORIconNew, type QORIconNewName } from '#app/design/icons/QORIconNew';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { openOutside } from '#app/foundation/openOutside';
import { type ScreenKey, Screens } from '#app/foundation/screens';
import { isCountry } from '#app/foundation/tenant';
import { getUser } from '#app/foundation/userSession';
import { buildContactAddress } from '#app/navigation/notifications/buildContactAddress';
import type { ScreenTenant } from '#app/navigation/TenantProvider';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { addUrlPath } from '#app/services/urls';
import { LoyaltyLogo } from '../loyalty/LoyaltyLogo';

/**
 * An empty label stands for a row with an icon alone, as the loyalty row has.
 */
export type MenuFeature = { label: string; icon?: ReactNode; onPress: () => void };

type MenuHost = {
  componentId: string;
  tenant: ScreenTenant;
  aemData: AemData;
  hasDevices: boolean;
  /** Stands before the account's row once the user's name is known. */
  initials?: ReactNode;
  /**
   * Receives the address of the feedback page; showing it and closing it again is up to the host.
   */
  openFeedback: (address: string) => void;
};

/**
 * Missing and empty parts are dropped before the join, so no stray space remains: a first name
 * 'Ana' without a last name gives 'Ana', and no user gives an empty string.
 */
export const fullNameOf = (user?: { firstName?: string; lastName?: string } | null) =>
  [user?.firstName, user?.lastName].filter(Boolean).join(' ');

/** The screens' own content leaves this one out. */
const feedbackLabel = () =>
  getAemRawTextLabel(
    new AEMHelper().getPage(AEM_PAGES.MENU).getComponent(AEM_PAGES.MENU, 'MENU_FEEDBACK'),
    'FEEDBACK',
  );

/** All rows that a market may put into its menu, by their keys; one that has nothing to open is missing. */
export function buildMenuFeatures(host: MenuHost): Partial<Record<string, MenuFeature>> {
  const { componentId, tenant, aemData, hasDevices, initials, openFeedback } = host;
  const { urls, tenantId } = tenant;
  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);
  const log = (target: string) => new AnalyticsHelper().logFirebaseEventClick(target);
  const drawing = (name: QORIconNewName) => <QORIconNew icon={name} size={28} />;

  // This and opensPage return handlers, so calling them while the map is built neither logs nor
  // opens anything; both happen at the press.
  const opensScreen = (target: string, screen: ScreenKey) => () => {
    log(target);
    pushStackScreen(componentId, Screens[screen]);
  };
  const opensPage = (target: string, title: string, url: string) => () => {
    log(target);
    // The device FAQ reports a screen view besides the click; the other pages opened this way
    // report the click alone.
    if (target === 'device_faq') new AnalyticsHelper().logFirebaseEventScreenView('faq');
    pushStackScreen(componentId, Screens.WebView, undefined, { fromStack: true, title, url });
  };
  // Undefined and an empty string both count as no address. The callback receives a plain string,
  // so the features need no check of their own.
  const withAddress = (address: string | undefined, feature: (address: string) => MenuFeature) =>
    address ? feature(address) : undefined;

  // The session is read at the press and not when the menu is built, so the screen gets the name
  // and email of that moment. If there is no session the screen still opens, with an empty name
  // and no email.
  const openAccount = async () => {
    const [session] = await getUser();
    log('account');
    const { user } = session ?? {};
    pushStackScreen(componentId, Screens.MyAccount, undefined, {
      fullName: fullNameOf(user),
      email: user?.email,
    });
  };
  // The catch covers only the building of the address: when that fails, the market's plain address
  // is opened, so the press still leads to the page.
  const openContactPage = async (address: string) => {
    log('contact_us');
    // The page can also ask by itself who is writing.
    openOutside(await buildContactAddress(address, tenant).catch(() => address));
  };

  // The keys must match the strings in the `features` lists of side_menu; their order here has no
  // effect on the screen. Titles for the web view pass through hyphenateText, while the row labels
  // do not. For FR the terms page is titled with the row's own text, elsewhere with
  // TAC_AND_PP_TAC.
  return {
    MENU_MYACCOUNT: { label: textOf('MENU_ACCOUNT'), icon: initials, onPress: () => void openAccount() },
    MENU_LOYALTY: {
      label: '',
      icon: <LoyaltyLogo tenant={tenant} size={90} />,
      onPress: opensScreen('loyalty', 'LoyaltyWebview'),
    },
    MENU_STORE_LOCATOR: {
      label: textOf('MENU_STORE_LOCATOR'),
      icon: drawing('store-locator'),
      onPress: opensScreen('store', 'StoreWebview'),
    },
    MENU_MANAGE_DEVICES: hasDevices
      ? {
          label: textOf('MENU_MANAGE_DEVICES'),
          icon: drawing('manage-devices'),
          onPress: opensScreen('devices', 'ManageDevices'),
        }
      : undefined,
    MENU_MANAGE_NOTIFICATIONS: {
      label: textOf('MENU_MANAGE_NOTIFICATIONS'),
      icon: drawing('notification-preferences'),
      onPress: opensScreen('notifications', 'NotificationPreferences'),
    },
    MENU_YOUR_PREFERENCES: {
      label: textOf('MENU_YOUR_PREFERENCES'),
      icon: drawing('app-preferences'),
      onPress: opensScreen('preferences', 'Preferences'),
    },
    MENU_DEVICE_FAQ: withAddress(urls.WEBVIEW_DEVICE_FAQ, (url) => ({
      label: textOf('MENU_DEVICE_APP_FAQ'),
      icon: drawing('device-help'),
      onPress: opensPage('device_faq', hyphenateText(textOf('MENU_DEVICE_APP_FAQ')), url),
    })),
    MENU_FAQS: withAddress(urls.WEBVIEW_FAQ, (url) => ({
      label: textOf('MENU_FAQS_ANDROID'),
      icon: drawing('account-help'),
      // Goes to openOutside, unlike the device FAQ, which opens in the app's WebView screen.
      onPress: () => {
        log('account_faq');
        openOutside(url);
      },
    })),
    MENU_CONTACT_US: withAddress(urls.WEBVIEW_CONTACT_US, (url) => ({
      label: textOf('MENU_CONTACT_US'),
      icon: drawing('contact-us'),
      // onPress returns nothing, so the promise is dropped on purpose with void.
      onPress: () => void openContactPage(url),
    })),
    MENU_TAC: withAddress(urls.WEBVIEW_ANDROID_TAC, (url) => ({
      label: textOf('MENU_TAC'),
      icon: drawing('terms-conditions'),
      onPress: opensPage(
        'terms_and_conditions',
        hyphenateText(textOf(isCountry('FR', tenant) ? 'MENU_TAC' : 'TAC_AND_PP_TAC')),
        addUrlPath(url, tenantId, 'WEBVIEW_ANDROID_TAC'),
      ),
    })),
    MENU_PP: withAddress(urls.WEBVIEW_ANDROID_PP, (url) => ({
      label: textOf('MENU_PP'),
      icon: drawing('privacy-policy'),
      onPress: opensPage(
        'privacy_policy',
        hyphenateText(getAemRawHeaderLabel(aemData.PRIVACY_POLICY_HEADER_TITLE)),
        addUrlPath(url, tenantId, 'WEBVIEW_ANDROID_PP'),
      ),
    })),
    MENU_FEEDBACK: withAddress(urls.WEBVIEW_FEEDBACK, (url) => ({
      label: feedbackLabel(),
      icon: drawing('feedback'),
      // Logs no click; the address alone goes back to the host.
      onPress: () => openFeedback(url),
    })),
  };
}
