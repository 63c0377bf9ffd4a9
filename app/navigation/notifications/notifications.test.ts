/*
 * Runs notifications through the real store, holders and action table and checks what reaches the
 * navigation, the browser or the store. Only the outer edges are stubbed: showing modals and
 * overlays, and opening an external address. The first group presses notifications directly
 * through getOnPressHandler, the second sends whole messages through handleNotification and the
 * marketing listener. Navigation happens in later timer turns, so the checks either wait for a
 * result or let several turns pass before they claim that nothing happened.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { setAppConfig } from '#app/foundation/appConfig';
import { CurrentScreenHolder } from '#app/foundation/holders/CurrentScreenHolder';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { InitialNotificationHolder } from '#app/foundation/holders/InitialNotificationHolder';
import { TabsPropsHolder } from '#app/foundation/holders/TabsPropsHolder';
import { Screens } from '#app/foundation/screens';
import {
  aemActions,
  devicesActions,
  eventsActions,
  notificationsActions,
  type RootAction,
  thingsActions,
} from '#app/foundation/store/actions';
import { SUCCESS, thingsConstants } from '#app/foundation/store/actionTypes';
import { store } from '#app/foundation/store/store';
import { resetUser, setUser } from '#app/foundation/userSession';
import type { PushData } from '#app/services/notifications/pushPayload';
import { setThings } from '#app/services/things/thingsIndex';
import { Navigation } from '#platform/navigation';
import { sdkControl, sdkRecords } from '#platform/sdks';
import { buildSettings } from '#platform/settings';
import * as web from '#platform/web';
import { getOnPressHandler } from './getOnPressHandler';
import { handleNotification } from './handleNotification';
import {
  checkForStoredNotification,
  removeNotificationsListeners,
  setupNotificationsListener,
} from './marketingNotifications';

// Everything else in the module stays real; only the opening is replaced, so that the contact test
// can read the address that was passed.
vi.mock('#platform/web', async (original) => ({ ...(await original<typeof web>()), openExternal: vi.fn() }));
const showModal = vi.spyOn(Navigation, 'showModal').mockResolvedValue('');
vi.spyOn(Navigation, 'showOverlay').mockResolvedValue('');

// Well above the 10 seconds of eventually, so that a single failed wait reports its own assertion
// and not a bare timeout.
vi.setConfig({ testTimeout: 30_000 });

/** Time for what must not happen; what must is waited for. */
async function nextTurns() {
  // A message that opens a screen needs two timers in a row, one in handleNotification and one in
  // onNextTurn, with promises in between. Five turns leave room for both.
  for (let turn = 0; turn < 5; turn += 1) await new Promise((resolve) => setTimeout(resolve, 0));
}
const eventually = (check: () => void) => vi.waitFor(check, 10_000);
const standOn = (screen: string) => CurrentScreenHolder.set({ componentId: 'c', componentName: screen });

/** The screens of the modal, bottom first, without the part of the id that all share. */
const opened = () => {
  // Reads the last call only. Without a call it gives an empty list, which lets a row expect []
  // for "nothing opened".
  const layout = showModal.mock.lastCall?.[0];
  const children = layout && 'stack' in layout ? layout.stack.children : [];
  return children.map(({ component: { name, passProps } }) => [name.split('.').at(-1), passProps]);
};

/**
 * An expected [] holds at once, before any navigation could have run. It proves something only
 * because press lets the turns pass first.
 */
const opens = (screens: unknown[]) => eventually(() => expect(opened()).toEqual(screens));

async function press(source: PushData) {
  await getOnPressHandler({ data: source })();
  await nextTurns();
}

async function pair() {
  // Both the app config and the store know the two devices. A comes first and is the one used when
  // a notification names no device; only B has a cloudLevel.
  await setAppConfig({ devices: [{ deviceAddress: 'A' }, { deviceAddress: 'B' }] });
  store.dispatch(devicesActions.setDevices([{ deviceAddress: 'A' }, { deviceAddress: 'B', cloudLevel: 25 }]));
}

/**
 * Feeds the store as if the backend had just answered with this customer. The uuid 'c1' must match
 * the one that beforeEach passes to setThings and the element_id of thingChange below.
 */
function setCustomer(properties: Record<string, string>) {
  const customer = {
    uuid: 'c1',
    vendor: 'CUSTOMER',
    type: 'CUSTOMER',
    properties: Object.entries(properties).map(([type, data]) => ({ type, data })),
  };
  const type = SUCCESS(thingsConstants.GET_THING);
  store.dispatch({ type, payload: { data: [customer] } } as RootAction);
}

/**
 * A session with which isIn says yes. Tests take away one part, such as plainPin, to put the
 * person outside.
 */
const inside = {
  token: 'T',
  plainPin: '1234',
  tenantUserId: 'x',
  user: { id: '1', userExtra: [{ key: 'DOZIZU_EVER_LOGGED', value: 'true' }] },
};

beforeEach(async () => {
  // Clears the recorded calls but keeps the stubs in place, so opened and the call counts start
  // from nothing in each test.
  vi.clearAllMocks();
  sdkRecords.clear();
  standOn(Screens.Home);
  // No market and no tabs by default; tests that need market addresses or a place to jump to set
  // them themselves.
  CurrentTenantHolder.set(null);
  TabsPropsHolder.set(null);
  store.dispatch(devicesActions.clearDevices());
  store.dispatch(thingsActions.clearThings());
  store.dispatch(notificationsActions.clear());
  store.dispatch(eventsActions.setHasNewEvents(false));
  store.dispatch(aemActions.setLocale('de_DE'));
  InitialNotificationHolder.set(null);
  // From here on the person is put back in, with a market, a session and no devices, because the
  // 'signed out' rows of an earlier test may have undone that.
  await setAppConfig({ tenant: { tenantId: 'de' }, devices: [] });
  await setUser(inside);
  await setThings({ uuids: [{ vendor: 'CUSTOMER', uuids: ['c1'] }] });
});

describe('the action of a notification', () => {
  it('puts what the user has not seen yet before the feature', async () => {
    await pair();
    // 'unchecked' calls for the tutorial, and 'refused' is not 'accepted', so the opt-in comes on
    // top. The feature stays at the bottom.
    setCustomer({ ROZADEVAZA: 'unchecked', OPT_IN_ROZADEVAZA: 'refused' });
    await press({ cta: 'CTA:GO_TO_ROZA_DE_VAZA', deviceAddress: 'B' });
    await opens([
      ['RozaDeVaza', { deviceAddress: 'B' }],
      ['RozaDeVaza_Tutorial', {}],
      ['RozaDeVaza_OptIn', {}],
    ]);
    setCustomer({ ROZADEVAZA: 'accepted', OPT_IN_ROZADEVAZA: 'accepted' });
    // This code shares its entry with the one above. It names no device, so the first one, A, is
    // taken.
    await press({ cta: 'SUGGESTIONS:ENABLE_ROZA_DE_VAZA' });
    await opens([['RozaDeVaza', { deviceAddress: 'A' }]]);
  });

  it('tells battery control the power of its device', async () => {
    await pair();
    // deviceIndex is text and counts from zero, so '1' means B, whose cloudLevel 25 arrives as
    // deviceWattage.
    await press({ cta: 'CTA:GO_TO_BATTERY_CONTROL', deviceIndex: '1' });
    await opens([['BatteryControl', { deviceAddress: 'B', deviceWattage: 25 }]]);
  });

  // Each row gives the code, the current screen, whether devices are paired, and the modal
  // expected. Rows with [] cover a missing device, a target already on screen, pairing with
  // devices present, and a code that exists only as an inherited object key.
  it.each([
    ['CTA:GO_TO_CLOUD_CONTROL', Screens.Home, false, []],
    ['CTA:GO_TO_CLOUD_CONTROL', Screens.CloudControl, true, []],
    ['CTA:GO_TO_PAIR_DEVICE', Screens.Home, true, []],
    ['CTA:GO_TO_PAIR_DEVICE', Screens.Home, false, [['Pairing_SelectDeviceType', { isModal: true }]]],
    ['FIRMWARE:NEW_FW_AVAILABLE', Screens.DeviceAdvancedSettings, true, []],
    [
      'FIRMWARE:NEW_FW_AVAILABLE',
      Screens.Home,
      true,
      [['DeviceSettings', { isModal: true, deviceAddress: 'A' }]],
    ],
    ['CTA:GO_TO_MY_PREFERENCES', Screens.Home, false, [['Preferences', { isModal: true }]]],
    ['constructor', Screens.Home, true, []],
  ])('%s on %s (paired: %s)', async (cta, screen, isPaired, expected) => {
    if (isPaired) await pair();
    standOn(screen);
    await press({ cta });
    await opens(expected);
  });

  // Each row breaks just one condition for being in, to show that every one of them alone is
  // enough to hold private actions back.
  it.each([
    ['before the market', () => setAppConfig({ tenant: null })],
    ['before the age is told', () => setAppConfig({ tenant: {}, acceptedSAV: false })],
    ['signed out', resetUser],
    ['before the PIN', () => setUser({ plainPin: null })],
  ])('opens nothing but public pages %s; the rest waits for Home', async (_, leave) => {
    await leave();
    await press({ cta: 'CTA:GO_TO_MY_ACCOUNT' });
    // The web view is public as a rule, but the restricted flag makes this one wait like the
    // account page.
    await press({ cta: 'CTA:GO_TO_WEBVIEW', link: 'https://b.test/y', webview_restricted: 'true' });
    // The last private request replaces the earlier ones in the holder, so the device settings are
    // what opens at the end of the test.
    await handleNotification({ data: { cta: 'CTA:GO_TO_DEVICE_SETTINGS' } });
    await nextTurns();
    expect(showModal).not.toHaveBeenCalled();
    expect(store.getState().events.hasNewEvents).toBe(false);
    // The same link without the flag opens even though the person is still outside.
    await press({ cta: 'CTA:GO_TO_WEBVIEW', link: 'https://b.test/y' });
    await opens([['WebView', { title: undefined, url: 'https://b.test/y' }]]);

    await setAppConfig({ tenant: {}, acceptedSAV: true });
    await setUser(inside);
    await pair();
    // Plays the part of Home by handing over what was kept. It has no foreground flag, so the
    // action runs at once and shows no notice.
    await handleNotification(InitialNotificationHolder.get());
    await opens([['DeviceSettings', { isModal: true, deviceAddress: 'A' }]]);
  });

  it('judges by the screen that was shown when the notification came', async () => {
    standOn(Screens.Preferences);
    // Made while Preferences is on screen, then run after the user has gone Home. The action still
    // counts Preferences as shown and opens nothing.
    const action = getOnPressHandler({ data: { cta: 'CTA:GO_TO_MY_PREFERENCES' } });
    standOn(Screens.Home);
    await action();
    await nextTurns();
    expect(showModal).not.toHaveBeenCalled();
  });

  it('moves to the tab', async () => {
    const jumpTo = vi.fn();
    // The tabs are not there yet, so this jump is lost without an error, and only the two later
    // ones are expected.
    await press({ cta: 'CTA:GO_TO_QELO_WORLD' });
    TabsPropsHolder.set({ homeTabs: { jumpTo } });
    await press({ cta: 'SUGGESTIONS:GO_TO_FLAVORS' });
    await press({ cta: 'CTA:GO_TO_POD_TRACKER' });
    await eventually(() => expect(jumpTo.mock.calls).toEqual([['tab-device'], ['tab-pod-tracker']]));
  });

  // Three different actions that lack what they need: an address, a page in the market's urls, and
  // a device in the store. Each must end with one jump and no modal.
  it.each([
    ['a page without an address', { cta: 'CTA:GO_TO_WEBVIEW' }],
    ['a page that the market lacks', { cta: 'CTA:GO_TO_FAQ_DOZIZU' }],
    ['settings without a device', { cta: 'CTA:GO_TO_DEVICE_SETTINGS' }],
  ])('leads from %s to the device tab', async (_, source) => {
    const jumpTo = vi.fn();
    TabsPropsHolder.set({ homeTabs: { jumpTo } });
    await press(source);
    await eventually(() => expect(jumpTo.mock.calls).toEqual([['tab-device']]));
    expect(showModal).not.toHaveBeenCalled();
  });

  it('shows the shops of a market without a tab for them', async () => {
    // There is no navbar_android, so the market has no tab for shops, and the address under the
    // current locale de_DE decides for the web page.
    CurrentTenantHolder.set({ urls: { de_DE: { WEBVIEW_STORE_LOCATOR: 'https://m.test/shops' } } });
    await press({ cta: 'CTA:GO_TO_STORE_LOCATOR' });
    await opens([['StoreWebview', { isModal: true }]]);
  });

  // webview_url wins over link. The token is added only when the flag is exactly 'true', the
  // address uses https and the host is the market's own; 'b.test.evil' merely begins with that
  // host and gets none.
  it.each([
    [{ webview_url: 'https://a.test/x', link: 'https://b.test' }, 'https://a.test/x'],
    [{ link: 'https://b.test/y', webview_restricted: 'true' }, 'https://b.test/y?token=T'],
    [{ link: 'https://b.test/y', webview_restricted: 'TRUE' }, 'https://b.test/y'],
    [{ link: 'http://b.test/y', webview_restricted: 'true' }, 'http://b.test/y'],
    [{ link: 'https://b.test.evil/y', webview_restricted: 'true' }, 'https://b.test.evil/y'],
  ])('opens the page of %o', async (source, url) => {
    // The market's host is known only through its fr_CA address while the locale is de_DE, so the
    // addresses of other locales count as the market's own too.
    CurrentTenantHolder.set({ urls: { fr_CA: { WEBVIEW_FAQ: 'https://b.test/faq' } } });
    await setUser({ token: 'T' });
    await press({ cta: 'CTA:GO_TO_WEBVIEW', webview_title: 'News', ...source });
    await opens([['WebView', { title: 'News', url }]]);
  });

  // These are diverted to the device tab. No tabs are set here, so the only thing to check is that
  // no modal appears.
  it.each(['javascript:alert(1)', 'file:///etc/hosts', 'data:text/html,x', 'no address'])(
    'never opens %s',
    async (webview_url) => {
      await press({ cta: 'CTA:GO_TO_WEBVIEW', webview_url });
      expect(showModal).not.toHaveBeenCalled();
    },
  );

  it('opens the help page of the market and language', async () => {
    // The address ends with a slash and 'android' is simply joined on, so a market must supply it
    // in that form.
    CurrentTenantHolder.set({ urls: { de_DE: { WEBVIEW_DEVICE_FAQ: 'https://m.test/faq/' } } });
    await press({ cta: 'CTA:GO_TO_DEVICE_HELP' });
    await opens([['WebView', { title: '', url: 'https://m.test/faq/android' }]]);
  });

  const missing = buildSettings.MISSING_PHONE_NUMBER;
  // The last column is what must be added to the address. GB gets the encoded contact details,
  // without the phone if it is the placeholder; FR gets the token, but only over https; DE gets
  // nothing. A market that is not light gets '/android' instead.
  it.each([
    ['GB', true, 'https', '0123', '&email=a%40b.c&name=Ann%20Lee&phone=0123'],
    ['GB', true, 'https', missing, '&email=a%40b.c&name=Ann%20Lee'],
    ['FR', true, 'https', '0123', '&X-QOR-Customer-Token=T'],
    ['FR', true, 'http', '0123', ''],
    ['DE', true, 'https', '0123', ''],
    ['GB', false, 'https', '0123', '/android'],
  ])('writes the contact address for %s (light: %s, %s, phone %s)', async (...row) => {
    const [country_iso, light, scheme, phoneNumber, added] = row;
    const address = `${scheme}://m.test/contact?a=1`;
    const user = { ...inside.user, email: 'a@b.c', firstName: 'Ann', lastName: 'Lee', phoneNumber };
    await setUser({ user });
    CurrentTenantHolder.set({ country_iso, light, urls: { de_DE: { WEBVIEW_CONTACT_US: address } } });
    await press({ cta: 'CTA:GO_TO_CONTACT_US' });
    // Compares the whole list of calls, so a second opening would fail as well.
    expect(vi.mocked(web.openExternal).mock.calls).toEqual([[address + added]]);
  });
});

describe('a message', () => {
  const cta = 'CTA:GO_TO_MY_PREFERENCES';
  // Carries a cta on purpose, to show that a property change takes precedence over the action.
  const thingChange = {
    cta,
    event_action: 'ELEMENT_UPDATED',
    event_category: 'THING',
    element_id: 'c1',
    property_type: 'SUGGESTIONS',
    property_data: 'accepted',
  };

  // After the payload come markNew, what must appear, and whether the mark is set. The phone's own
  // categories show a notice but leave no mark, a replay opens its screen without one, and the
  // text 'true' as foreground shows nothing yet still marks.
  it.each([
    ['in use', { foreground: true, data: { cta, category: 'SUGGESTIONS' } }, true, 'overlay', true],
    ['about the phone', { foreground: true, data: { cta, category: 'BATTERY' } }, true, 'overlay', false],
    ['opened by the user', { foreground: false, data: { cta } }, true, 'screen', true],
    ['replayed', { data: { cta, category: 'SUGGESTIONS' } }, false, 'screen', false],
    ['of an odd kind', { foreground: 'true' as unknown as boolean, data: { cta } }, true, 'nothing', true],
    [
      'without an action',
      { foreground: true, data: { cta: '', category: 'SUGGESTIONS' } },
      true,
      'nothing',
      false,
    ],
    ['about a property', { foreground: true, data: thingChange }, true, 'nothing', false],
    ['of nothing', null, true, 'nothing', false],
  ])('%s', async (_kind, payload, markNew, shown, marked) => {
    await handleNotification(payload, markNew);
    // Lets the turns pass first, because the rows that expect nothing would otherwise succeed
    // before anything could have gone wrong.
    await nextTurns();
    await eventually(() => {
      expect(store.getState().notifications.notifications).toHaveLength(shown === 'overlay' ? 1 : 0);
      expect(showModal).toHaveBeenCalledTimes(shown === 'screen' ? 1 : 0);
    });
    expect(store.getState().events.hasNewEvents).toBe(marked);
  });

  it('changes the property that the backend changed', async () => {
    setCustomer({ SUGGESTIONS: 'refused' });
    await handleNotification({ data: thingChange });
    // 'refused' has become 'accepted' through the message alone, without a new answer for the
    // whole customer.
    expect(store.getState().things.things[0]?.properties).toEqual([
      { type: 'SUGGESTIONS', data: 'accepted' },
    ]);
  });

  it('does nothing before a screen has appeared', async () => {
    // The message has no foreground flag, so it would open a screen, but handleNotification
    // returns before both the action and the mark.
    CurrentScreenHolder.set(null);
    await handleNotification({ data: { cta } });
    await nextTurns();
    expect(showModal).not.toHaveBeenCalled();
    expect(store.getState().events.hasNewEvents).toBe(false);
  });

  it('of the marketing service is heard once, however often the app starts', async () => {
    setupNotificationsListener();
    // The second setup must replace the first listener; if both stayed, the one message below
    // would open two modals.
    setupNotificationsListener();
    sdkControl.sendMarketingMessage(JSON.stringify({ cta }));
    await eventually(() => expect(showModal).toHaveBeenCalledOnce());
    removeNotificationsListeners();
    sdkControl.sendMarketingMessage(JSON.stringify({ cta }));
    await nextTurns();
    // The count is still the one from before the removal, so the second message found no listener.
    expect(showModal).toHaveBeenCalledOnce();
  });

  // The numbers are the screens opened and the errors reported. 'null' is valid JSON but not an
  // object, so it is reported like the broken text.
  it.each([
    [JSON.stringify({ cta }), 1, 0],
    ['{"cta"', 0, 1],
    ['null', 0, 1],
  ])('kept while the app was closed is used up: %s', async (text, screens, reports) => {
    sdkControl.storeMarketingMessage(text);
    await checkForStoredNotification();
    // A second check must find nothing, neither opening the screen again nor reporting the same
    // text twice.
    await checkForStoredNotification();
    await nextTurns();
    await eventually(() => expect(showModal).toHaveBeenCalledTimes(screens));
    expect(sdkRecords.entries('monitoring')).toHaveLength(reports);
  });
});
