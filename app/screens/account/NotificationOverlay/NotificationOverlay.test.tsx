/*
 * Runs the overlay against the real store and the web navigation, with fake timers in place of
 * waiting. Notifications enter through NotificationHelper as they do in the app, and the checks
 * look at the roles and names on the page, so a card that is aside counts as absent. Several tests
 * also look at the store, the holder or the navigation tree, because a card that is out of sight
 * may still have left its overlay behind. Each test starts with an empty store and a freshly
 * mounted navigation.
 */
import { act, fireEvent, renderHook, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { useOpenSheet } from '#app/design/sheets/useOpenSheet';
import { CurrentScreenHolder } from '#app/foundation/holders/CurrentScreenHolder';
import { NotificationOverlayHolder } from '#app/foundation/holders/NotificationOverlayHolder';
import { Screens } from '#app/foundation/screens';
import { devicesActions, notificationsActions, tabsActions } from '#app/foundation/store/actions';
import type { NotificationUserInfo } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';
import type { ScreenProps } from '#app/navigation/screenProps';
import { tabIds } from '#app/navigation/tabIds';
import { NotificationHelper, withdrawNotifications } from '#app/services/notifications/NotificationHelper';
import { mountNavigation, Navigation, navigationControl } from '#platform/navigation';
import { NotificationOverlay } from './NotificationOverlay.screen';

let stop: () => void;

/** In short steps, since a screen starts its next timer only once it is drawn anew. */
async function pass(ms: number) {
  // One jump of 10,300 ms would fire the countdown, but the timer for the slide out is only set by
  // the render that follows, so the card would still be there at the end.
  for (let passed = 0; passed < ms; passed += 100) await act(() => vi.advanceTimersByTimeAsync(100));
}

/**
 * The 400 ms cover the default delay of 1 ms and the slide of 300 ms, so the card has fully
 * entered on return.
 */
async function show(title: string, userInfo: NotificationUserInfo = {}) {
  await act(() => new NotificationHelper().show({ title, message: 'text', userInfo }));
  await pass(400);
}

/** The cards by their titles, the topmost first; the keyboard reaches only that one. */
const cards = () =>
  screen
    .queryAllByRole('button', { name: /text$/ })
    .map((card) => card.firstChild?.textContent)
    .reverse();

/**
 * The accessible name is title and message joined, such as "onetext", hence a match on its
 * beginning. Cards underneath are found as well.
 */
const card = (title: string) => screen.getByRole('button', { name: new RegExp(`^${title}`) });

/**
 * Overlays stand in the page in the order they came, so the last close button belongs to the
 * newest card.
 */
const closeTop = () =>
  fireEvent.click(screen.getAllByRole('button', { name: 'Close' }).at(-1) as HTMLElement);

beforeEach(() => {
  vi.useFakeTimers();
  store.dispatch(notificationsActions.clear());
  NotificationOverlayHolder.resetOverlaysId();
  // Each overlay is drawn as a component of its own, so it brings its own store provider.
  Navigation.registerComponent(Screens.NotificationOverlay, () => (props) => (
    <Provider store={store}>
      <NotificationOverlay {...(props as ScreenProps & { notificationId: string })} aemData={{}} />
    </Provider>
  ));
  const page = document.body.appendChild(document.createElement('div'));
  act(() => {
    stop = mountNavigation(page);
  });
});

afterEach(async () => {
  // Overlays go while the navigation is still mounted, and real timers come back last, when
  // nothing is left that waits on the fake ones.
  await act(() => Navigation.dismissAllOverlays());
  act(() => stop());
  document.body.replaceChildren();
  vi.useRealTimers();
});

// "two" arrives about 3.4 s in and is gone by 13.8 s. Only then does "one" get its ten seconds,
// anew and in full: it is still there 9 s later and gone after another 1.5 s.
it('gives each notification its ten seconds on top, and leaves nothing behind', async () => {
  await show('one');
  await pass(3000);
  await show('two');
  await pass(9000);
  expect(cards()).toEqual(['two', 'one']);
  await pass(1000);
  expect(cards()).toEqual(['one']);
  await pass(9000);
  expect(cards()).toEqual(['one']);
  await pass(1500);
  expect(cards()).toEqual([]);
  expect(store.getState().notifications.notifications).toEqual([]);
  expect(NotificationOverlayHolder.getOverlaysId()).toEqual([]);
  expect(navigationControl.tree().overlays).toEqual([]);
});

// Two clicks in a row run the action once, and 20 s is twice the countdown that a card which is
// not sticky would have.
it('keeps a sticky notice until it is closed, though a tap runs its action', async () => {
  const onPress = vi.fn();
  await show('broken', { isSticky: true, onPress });
  expect(screen.getByRole('alert').textContent).toBe('brokentext');
  fireEvent.click(card('broken'));
  fireEvent.click(card('broken'));
  await pass(20_000);
  expect(onPress).toHaveBeenCalledOnce();
  expect(cards()).toEqual(['broken']);
  closeTop();
  await pass(400);
  expect(cards()).toEqual([]);
});

it('keeps a sticky notice out of the way of the screens that are opened after it', async () => {
  for (const name of [Screens.Home, Screens.Login]) Navigation.registerComponent(name, () => () => null);
  // The overlay takes the screen it came over from this holder, so its own appearance must not be
  // recorded there.
  const watch = Navigation.events().registerComponentDidAppearListener((appearance) => {
    if (appearance.componentName !== Screens.NotificationOverlay) CurrentScreenHolder.set(appearance);
  });
  const root = await act(() => Navigation.setRoot({ root: { component: { name: Screens.Home } } }));
  await show('broken', { isSticky: true });
  // Login has another componentId than the screen "broken" came over, which puts that card aside.
  const opened = await act(() => Navigation.push(root, { component: { name: Screens.Login } }));
  await show('passing');
  expect(screen.queryByRole('alert')).toBeNull();
  expect(screen.getByRole('status').textContent).toBe('passingtext');
  // One that comes here is news, whichever card it gets.
  await show('hot', { isSticky: true });
  // "hot" came while Login was in front, so Login is its origin and it stays in view.
  expect(screen.getByRole('alert').textContent).toBe('hottext');
  // Back at Home nothing sticky is held aside, so both cards show.
  await act(() => Navigation.pop(opened));
  expect(screen.getAllByRole('alert')).toHaveLength(2);
  watch.remove();
});

// Goes through both reasons for an update to wait, first another tab and then an open sheet. Each
// wait lasts 12 s, longer than the countdown, to show that the countdown does not run meanwhile.
it('lets an update wait at the device until it was seen, and errors stand before everything', async () => {
  const atTab = (tab: string) => act(() => store.dispatch(tabsActions.setHomeTabsIndex(tab)));
  atTab(tabIds.TAB_QELO_WORLD);
  await show('update', { category: 'FIRMWARE_UPDATE' });
  await pass(12_000);
  expect(screen.queryByRole('status')).toBeNull();
  atTab(tabIds.TAB_DEVICE);
  const sheet = renderHook(() =>
    useOpenSheet({ current: null }, { isOpen: true, isAtRest: false, onBackKey: null }),
  );
  await pass(12_000);
  expect(screen.queryByRole('status')).toBeNull();
  sheet.unmount();
  await show('old', { isSticky: true });
  await show('hot', { isSticky: true, category: 'DEVICE_ERROR' });
  expect(cards()).toEqual(['hot', 'old', 'update']);
  // Updates form a pile of their own, so this one counts as newest there even below two errors.
  // Its countdown has run since the sheet closed: 800 ms for the two shows and these 10,500 make
  // 11,300, more than the 10,300 it needs.
  await pass(10_500);
  expect(cards()).toEqual(['hot', 'old']);
});

it('takes back a sticky notice that was answered elsewhere, and leaves the others', async () => {
  await show('broken', { isSticky: true, category: 'DEVICE_ERROR' });
  await show('update', { isSticky: true, category: 'FIRMWARE_UPDATE' });
  act(() => withdrawNotifications('FIRMWARE_UPDATE'));
  await pass(400);
  expect(cards()).toEqual(['broken']);
  // The overlay itself must go too, not just the card in it.
  expect(navigationControl.tree().overlays).toHaveLength(1);
});

it.each([
  ['is removed', devicesActions.clearDevices()],
  ['takes new firmware', devicesActions.updateDevice('A', { isInUpdateMode: true })],
])('takes back what it says of a device that %s', async (_, change) => {
  // "A" is second on purpose: looking at the first device instead of the one with the address
  // would miss the update mode.
  store.dispatch(devicesActions.setDevices([{ deviceAddress: 'B' }, { deviceAddress: 'A' }]));
  await show('update', { isSticky: true, deviceAddress: 'A' });
  await show('news');
  expect(cards()).toEqual(['news', 'update']);
  act(() => void store.dispatch(change));
  await pass(400);
  expect(cards()).toEqual(['news']);
});

// At 100 ms "one" is still within its slide of 300 ms, so its removal falls into the time when
// "broken" enters.
it('does not lose a sticky notice that comes while another card is leaving', async () => {
  await show('one');
  closeTop();
  await pass(100);
  await show('broken', { isSticky: true });
  await pass(20_000);
  expect(cards()).toEqual(['broken']);
});

// The texts of a covered card are transparent and out of the tab order, yet its edge still takes a
// tap, and only that card leaves.
it('takes away the card that was tapped, also below another', async () => {
  await show('one');
  await show('two');
  fireEvent.click(card('one'));
  await pass(400);
  expect(cards()).toEqual(['two']);
  expect(navigationControl.tree().overlays).toHaveLength(1);
});
