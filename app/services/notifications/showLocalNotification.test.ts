/*
 * Checks which way a notification takes: into the app's own list while the app is active, to the
 * phone while it is in the background.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { CurrentScreenHolder } from '#app/foundation/holders/CurrentScreenHolder';
import { Screens } from '#app/foundation/screens';
import { store } from '#app/foundation/store/store';
import { appStateControl } from '#platform/appState';
import { localNotifications, localNotificationsControl } from '#platform/localNotifications';
import { Navigation } from '#platform/navigation';
import { notificationHooks } from './notificationHooks';
import { showLocalNotification } from './showLocalNotification';

vi.setConfig({ testTimeout: 30_000 });

const notification = { title: 'Battery', message: 'Low', userInfo: { cta: 'CTA:GO_TO_BATTERY_CONTROL' } };
const held = () => store.getState().notifications.notifications;

Navigation.registerComponent(Screens.NotificationOverlay, () => () => null);

// The app state and the phone's notifications are shared by the tests, so both are put back after
// each one.
afterEach(() => {
  appStateControl.set('active');
  localNotifications.cancelAll();
});

it('shows it inside the app while that is in use, with the action of this moment', async () => {
  const runAction = vi.spyOn(notificationHooks, 'runAction');
  CurrentScreenHolder.set({ componentId: 'c', componentName: 'then' });
  showLocalNotification(notification);
  CurrentScreenHolder.set({ componentId: 'c', componentName: 'now' });
  // The overlay is requested only after running interactions, so the entry may arrive some time
  // after the call.
  await vi.waitFor(() => expect(held()).toHaveLength(1), 10_000);
  expect(held()[0]).toMatchObject(notification);
  // Pressed after the move to `now`, yet the action must receive `then`, the screen at the time of
  // the call.
  held()[0]?.userInfo?.onPress?.();
  expect(runAction.mock.lastCall?.[0]).toMatchObject({
    source: notification.userInfo,
    currentScreen: 'then',
  });
  expect(localNotificationsControl.shown()).toEqual([]);
});

it('leaves it to the phone while the app is in the background', () => {
  appStateControl.set('background');
  showLocalNotification(notification);
  showLocalNotification({ ...notification, id: 'mine' });
  // Without an id of its own a notification gets the next navigation number as text; a given one
  // is kept.
  expect(localNotificationsControl.shown()).toEqual([
    expect.objectContaining({
      ...notification,
      id: expect.stringMatching(/^\d+$/),
      channelId: 'default_notification_channel_id',
    }),
    expect.objectContaining({ id: 'mine' }),
  ]);
});
