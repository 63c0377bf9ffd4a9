/*
 * Checks NotificationHelper against the app's store and overlay holder, with the two Navigation
 * calls replaced by mocks. An entry in the store and an overlay id in the holder belong together
 * by number alone, and several cases compare the two sides: `held` gives the entries, `seen` the
 * titles of those whose overlay id is still registered.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { NotificationOverlayHolder } from '#app/foundation/holders/NotificationOverlayHolder';
import { notificationsActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { Navigation } from '#platform/navigation';
import { type NewNotification, NotificationHelper } from './NotificationHelper';

const showOverlay = vi.spyOn(Navigation, 'showOverlay');
const dismissOverlay = vi.spyOn(Navigation, 'dismissOverlay').mockResolvedValue('');

const held = () => store.getState().notifications.notifications;
/**
 * Mirrors the helper's numbering: the entry `notification-7` owns `Component8`, because the
 * overlay takes the very next number.
 */
const overlayOf = (id = '') => `Component${Number(id.split('-')[1]) + 1}`;
const show = (title: string, userInfo: NewNotification['userInfo'] = {}) =>
  new NotificationHelper().show({
    title,
    message: 'text',
    userInfo: { generatedAt: new Date(), ...userInfo },
  });

/** What a user sees: the entries that have an overlay of their own on screen. */
const seen = () =>
  held()
    .filter(({ id }) => NotificationOverlayHolder.getOverlaysId().includes(overlayOf(id)))
    .map(({ title }) => title);

beforeEach(() => {
  store.dispatch(notificationsActions.clear());
  NotificationOverlayHolder.resetOverlaysId();
  vi.clearAllMocks();
  // Set again before each test, since clearing the mocks wipes their calls but keeps an
  // implementation such as the rejection in the last test.
  showOverlay.mockImplementation(async (layout) => ('component' in layout && layout.component.id) || '');
});

it('shows an overlay that is found by the number of its entry', async () => {
  const [overlayId, error] = await show('one');
  expect([overlayId, error]).toEqual([overlayOf(held()[0]?.id), null]);
  expect(showOverlay.mock.lastCall?.[0]).toMatchObject({
    component: {
      name: 'com.qor.dozizu.mobile.NotificationOverlay',
      passProps: { notificationId: held()[0]?.id },
      options: { overlay: { interceptTouchOutside: false } },
    },
  });
});

// The window is 5000 ms: a first one 4900 ms old swallows the repeat, one 5100 ms old does not.
// Unreadable text becomes NaN, for which the comparison is false, so both are shown. Firmware is
// decided before any time is compared, so an hour makes no difference.
it.each<[string, number | string, NewNotification['userInfo'], number]>([
  ['within five seconds', 4900, {}, 1],
  ['after five seconds', 5100, {}, 2],
  ['when the first has no readable time', 'some day', {}, 2],
  ['about firmware however late', 3_600_000, { category: 'FIRMWARE_UPDATE' }, 1],
])('takes a repeat %s for what it is', async (_when, first, userInfo, expected) => {
  const now = Date.now();
  await show('same', { ...userInfo, generatedAt: typeof first === 'string' ? first : now - first });
  await show('same', { ...userInfo, generatedAt: now });
  expect(showOverlay).toHaveBeenCalledTimes(expected);
});

it('dismisses only the overlay whose entry was pushed out', async () => {
  for (const title of ['one', 'two', 'three']) await show(title);
  // Read before the fourth arrives, since the entry is gone from the list afterwards.
  const pushedOut = overlayOf(held()[2]?.id);
  await show('four');
  expect(dismissOverlay.mock.calls).toEqual([[pushedOut]]);
  expect(seen()).toEqual(['one', 'two', 'four']);
  expect(NotificationOverlayHolder.getOverlaysId()).toHaveLength(3);
});

it.each([0, 1, 2, 3])('lets a sticky notification be seen beside %i others', async (others) => {
  for (let index = 0; index < others; index += 1) await show(`other ${index}`);
  await show('sticky', { isSticky: true });
  expect(seen()).toContain('sticky');
  expect(seen()).toHaveLength(held().length);
  expect(NotificationOverlayHolder.getOverlaysId()).toHaveLength(held().length);
});

it('shows anew what the user can no longer see, and lets nothing take its place', async () => {
  await show('firmware', { category: 'FIRMWARE_UPDATE', isSticky: true });
  await show('one');
  // Leaves the entries in the store without their overlays. Unless the next show drops them first,
  // the firmware entry would count as a repeat and nothing would appear.
  NotificationOverlayHolder.resetOverlaysId();
  await show('firmware', { category: 'FIRMWARE_UPDATE', isSticky: true });
  expect(held().map(({ title }) => title)).toEqual(['firmware']);
  expect(seen()).toEqual(['firmware']);
});

it('shows no overlay for an entry that found no place', async () => {
  for (const title of ['one', 'two', 'three']) await show(title, { isSticky: true });
  vi.clearAllMocks();
  // No overlay and no error: being left out is not a failure.
  expect(await show('four')).toEqual([null, null]);
  expect(showOverlay).not.toHaveBeenCalled();
});

it('reports an overlay that cannot be shown', async () => {
  const failure = new Error('no window');
  showOverlay.mockRejectedValue(failure);
  expect(await show('one')).toEqual([null, failure]);
  // The id is registered before the overlay is requested, so a rejection has to take it out again.
  expect(NotificationOverlayHolder.getOverlaysId()).toEqual([]);
});
