/*
 * Turns the cta code of a notification into a navigation and decides whether it may happen now.
 * The context is captured first, then runAction looks the code up in one table and checks whether
 * the person is in, unless the page is public. What has to wait is put in
 * InitialNotificationHolder. The actions mostly check their own conditions, such as a known device
 * or an address for the market, and then navigate in a later timer turn. Many fall back to the
 * device tab when there is nothing to open.
 */
import { AEMHelper } from '#app/content/aem/AEMHelper';
import { AEM_PAGES } from '#app/content/aem/aemPages';
import { hyphenateText } from '#app/content/hyphenation';
import { getAemRawTextLabel } from '#app/content/labels';
import { isIn } from '#app/foundation/access';
import { InitialNotificationHolder } from '#app/foundation/holders/InitialNotificationHolder';
import { TabsPropsHolder } from '#app/foundation/holders/TabsPropsHolder';
import { NavBar } from '#app/foundation/navBar';
import { pushModalScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { getStoreDeviceByAddress } from '#app/foundation/store/devices';
import { store } from '#app/foundation/store/store';
import type { TenantUrls } from '#app/foundation/tenant';
import { ThingValues } from '#app/foundation/thingValues';
import { getUser } from '#app/foundation/userSession';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import { type ActionContext, captureActionContext } from '#app/services/notifications/actionContext';
import { NotificationActions as Actions } from '#app/services/notifications/notificationVocabulary';
import type { PushData, PushPayload } from '#app/services/notifications/pushPayload';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { buildRestrictedUrl, isOfMarket, isWebAddress } from '#app/services/urls';
import { openExternal } from '#platform/web';
import { tabIds } from '../tabIds';
import { buildContactAddress } from './buildContactAddress';
import { type FeatureStack, featureStacks } from './featureStacks';

type Action = (context: ActionContext) => void | Promise<void>;

/** The action that a notification stands for; one without a known code does nothing. */
export function getOnPressHandler(notification?: PushPayload | PushData | null): () => Promise<void> {
  // Captured now and not at the press, so the action is judged by the screen that was current when
  // this handler was made, even if the user has moved on since.
  const context = captureActionContext(notification);
  return () => runAction(context);
}

/** The one gate for everything that a message, a notification or a card may open. */
export async function runAction(context: ActionContext): Promise<void> {
  // A Map has no inherited keys, so a cta such as 'constructor' finds nothing here, which a plain
  // object would not guarantee.
  const action = actions.get(context.source.cta ?? '');
  if (!action) return;
  try {
    // Public pages skip the isIn check altogether. The action is awaited so that its rejection
    // lands in the catch below; navigation put off by onNextTurn runs outside this try and has its
    // own.
    if (isForEverybody(context.source) || (await isIn())) await action(context);
    // Home takes it up once the person is in.
    else InitialNotificationHolder.set({ data: context.source });
  } catch {
    // The user can still go there by hand.
  }
}

/**
 * Typed as unknown so that includes accepts whatever cta a message carries, even undefined.
 */
const publicActions: readonly unknown[] = [
  Actions.GO_TO_WEBVIEW,
  Actions.GO_TO_FAQ_DOZIZU,
  Actions.GO_TO_DEVICE_HELP,
  Actions.GO_TO_CONTACT_US,
];

/** Web pages and help, unless the page wants to know who opens it. */
const isForEverybody = ({ cta, webview_restricted }: PushData) =>
  publicActions.includes(cta) && webview_restricted !== 'true';

/**
 * Reads the tutorial and opt-in states first, then pushes all screens as one modal stack with the
 * feature at the bottom.
 */
const openFeature =
  (feature: FeatureStack): Action =>
  async ({ deviceAddress, currentScreen }) => {
    const device = getStoreDeviceByAddress(store.getState(), deviceAddress);
    // The device may be gone from the store by now, and props needs a real record.
    if (!device) return;
    const { screen, props, tutorial, optIn } = feature;
    // The results are taken in the order of the names. Without an opt-in the empty array vanishes
    // in flat, so cloud control asks for one property and optInState stays undefined.
    const [tutorialState, optInState] = await new ThingsHelper('CUSTOMER').getProperties(
      [tutorial.property, optIn?.property ?? []]
        .flat()
        .map((name) => ({ name, cast: ThingsHelper.CAST_NONE })),
    );
    // Someone already on the feature gets nothing new, not even its tutorial or opt-in.
    if (currentScreen === screen) return;
    const stack = [{ screenName: screen, screenProps: props(device) }];
    // The two tests differ on purpose for unknown states: a property without a value shows no
    // tutorial but does show the opt-in. With 'unchecked' and 'refused' the stack has three
    // screens, with 'accepted' twice it has one.
    if (tutorialState === ThingValues.Unchecked) {
      stack.push({ screenName: tutorial.screen, screenProps: tutorial.props?.(device) ?? {} });
    }
    if (optIn && optInState !== ThingValues.Accepted) {
      stack.push({ screenName: optIn.screen, screenProps: {} });
    }
    onNextTurn(() => pushModalScreen(stack));
  };

const openModal =
  (
    screen: string,
    props: (context: ActionContext) => object = () => ({}),
    shownBy: readonly string[] = [screen],
  ): Action =>
  (context) => {
    // An unknown current screen does not hold the modal back. shownBy lets several screens count
    // as already showing the target.
    if (context.currentScreen && shownBy.includes(context.currentScreen)) return;
    onNextTurn(() => pushModalScreen(screen, undefined, { isModal: true, ...props(context) }));
  };

/**
 * The tabs are looked up in the later turn, not when the action is built. If Home has not set
 * them, the jump silently does nothing.
 */
const jumpToTab =
  (tab: string): Action =>
  () =>
    onNextTurn(() => TabsPropsHolder.get()?.homeTabs?.jumpTo(tab));

/** Also where whatever has nothing to open leads. */
const openDeviceTab = jumpToTab(tabIds.TAB_DEVICE);

/** A market without the tab has the page in its menu. */
const openStores: Action = (context) => {
  // Only a market that lacks the tab and has an address gets the web page; in the other cases the
  // tab is used.
  const hasTab = context.tenant?.navbar_android?.includes(NavBar.STORE_LOCATOR);
  const open =
    hasTab || !context.urls.WEBVIEW_STORE_LOCATOR
      ? jumpToTab(tabIds.TAB_STORE_LOCATOR)
      : openModal(Screens.StoreWebview);
  return open(context);
};

const openWebView: Action = async (context) => {
  const { source, tenant } = context;
  let url = source.webview_url || source.link;
  // Anything that is not a web address, such as 'javascript:alert(1)', ends at the device tab and
  // never reaches the web view.
  if (!url || !isWebAddress(url)) return openDeviceTab(context);
  // Anybody may be behind a push, so the session token goes to the market's own pages only.
  const mayKnowUser = source.webview_restricted === 'true' && isOfMarket(url, tenant?.urls);
  if (mayKnowUser) url = await buildRestrictedUrl(url);
  onNextTurn(() => pushModalScreen(Screens.WebView, undefined, { title: source.webview_title, url }));
};

const openPairing: Action = async (context) => {
  const devices = await new DeviceHelper().getAll();
  // With a device already paired the action deliberately opens nothing.
  if (!devices?.length) await openModal(Screens.Pairing_SelectDeviceType)(context);
};

const openMyAccount: Action = async (context) => {
  const [session, error] = await getUser();
  if (error) return;
  const { firstName, lastName, email } = session?.user ?? {};
  // Missing names become empty text, so the word "undefined" cannot show up in the name.
  const fullName = `${firstName ?? ''} ${lastName ?? ''}`;
  await openModal(Screens.MyAccount, () => ({ fullName, email }))(context);
};

const openMenuPage =
  (titleKey: string, url: (urls: TenantUrls) => string | undefined): Action =>
  async (context) => {
    const address = url(context.urls);
    if (!address) return openDeviceTab(context);
    const title = new AEMHelper().getPage(AEM_PAGES.MENU).getComponent(AEM_PAGES.MENU, titleKey);
    const props = { title: hyphenateText(getAemRawTextLabel(title)), url: address };
    // Awaited directly and not put off to a later turn, so a failure here is caught by runAction.
    await pushModalScreen(Screens.WebView, undefined, props);
  };

const openContactPage: Action = async ({ tenant, urls }) => {
  const address = urls.WEBVIEW_CONTACT_US;
  if (!address) return;
  // Only an explicit false takes this branch; a market that says nothing about light goes on
  // below. This page is public, so the person may be signed out, and then the address is opened
  // without any personal details.
  if (tenant?.light === false) return openExternal(`${address}/android`);
  await openExternal((await isIn()) ? await buildContactAddress(address, tenant) : address);
};

const openDeviceSettings: Action = (context) => {
  const { deviceAddress } = context;
  if (!getStoreDeviceByAddress(store.getState(), deviceAddress)) return openDeviceTab(context);
  // The advanced settings count as well, so a firmware notice opens nothing over them.
  const shownBy = [Screens.DeviceSettings, Screens.DeviceAdvancedSettings];
  return openModal(Screens.DeviceSettings, () => ({ deviceAddress }), shownBy)(context);
};

/**
 * Built once while the module loads, so the action constants it uses must be defined above it.
 * Later entries win over earlier ones with the same code, which means that a code repeated below
 * would replace the feature action from featureStacks.
 */
const actions = new Map<string, Action>([
  ...Object.entries(featureStacks).map(([code, feature]): [string, Action] => [code, openFeature(feature)]),
  [Actions.GO_TO_WEBVIEW, openWebView],
  [Actions.GO_TO_PAIR_DEVICE, openPairing],
  ['SUGGESTIONS:GO_TO_PAIR_DEVICE', openPairing],
  [Actions.GO_TO_DEVICE_SETTINGS, openDeviceSettings],
  ['FIRMWARE:NEW_FW_AVAILABLE', openDeviceSettings],
  [Actions.GO_TO_HOME, openDeviceTab],
  [Actions.GO_TO_BUY_NOW, openDeviceTab],
  [Actions.GO_TO_SUBSCRIPTION, openDeviceTab],
  [Actions.GO_TO_FAVOURITES, openDeviceTab],
  ['ORDER_REMINDER:GO_TO_FAVOURITES', openDeviceTab],
  ['SUGGESTIONS:GO_TO_FLAVORS', openDeviceTab],
  [Actions.GO_TO_REORDER, openDeviceTab],
  [Actions.GO_TO_FLAVOUR_FOR_YOU, openDeviceTab],
  [Actions.GO_TO_QELO_WORLD, jumpToTab(tabIds.TAB_QELO_WORLD)],
  [Actions.GO_TO_STORE_LOCATOR, openStores],
  [Actions.GO_TO_POD_TRACKER, jumpToTab(tabIds.TAB_POD_TRACKER)],
  [Actions.GO_TO_MY_ACCOUNT, openMyAccount],
  [Actions.GO_TO_MANAGE_NOTIFICATIONS, openModal(Screens.NotificationPreferences)],
  [Actions.GO_TO_MY_PREFERENCES, openModal(Screens.Preferences)],
  [Actions.GO_TO_FAQ_DOZIZU, openMenuPage('MENU_FAQS_ANDROID', (urls) => urls.WEBVIEW_FAQ)],
  [
    Actions.GO_TO_DEVICE_HELP,
    openMenuPage('MENU_DEVICE_APP_FAQ', ({ WEBVIEW_DEVICE_FAQ: url }) => url && `${url}android`),
  ],
  [Actions.GO_TO_CONTACT_US, openContactPage],
]);

/** Lets whoever called finish first. */
function onNextTurn(navigate: () => unknown): void {
  // The timer callback runs after runAction's try has ended, so a rejected navigation has to be
  // caught here or it would go unhandled.
  setTimeout(async () => {
    try {
      await navigate();
    } catch {
      // As above: a navigation that fails leaves the user where they are.
    }
  }, 0);
}
