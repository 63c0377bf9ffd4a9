/*
 * Routes a notification by app state: active leads to NotificationHelper and its overlay,
 * background to the phone's notifications, and in any other state nothing is shown.
 */
import { appState } from '#platform/appState';
import { runAfterInteractions } from '#platform/interactions';
import { localNotifications } from '#platform/localNotifications';
import { nextNavigationNumber } from '#platform/navigation';
import { captureActionContext } from './actionContext';
import { type NewNotification, NotificationHelper } from './NotificationHelper';
import { notificationHooks } from './notificationHooks';

const localNotificationDefaultConfig = {
  channelId: 'default_notification_channel_id',
  channelName: 'DOZIZU Channel local notification',
  vibrate: true,
  vibration: 300,
  priority: 'high',
  visibility: 'public',
  importance: 'high',
  playSound: true,
  soundName: 'default',
  ignoreInForeground: false,
} as const;

/** Shows the notification inside the app while it is in use, else through the phone. */
export function showLocalNotification(notification: NewNotification & { id?: string }): void {
  const state = appState.current();
  const id = notification.id ?? String(nextNavigationNumber());
  // Later spreads win: the caller's fields override the defaults, and `id` comes last so that an
  // undefined one cannot replace the number.
  const systemNotification = { ...localNotificationDefaultConfig, ...notification, id };
  if (state === 'active') {
    // Captured now, because the overlay waits for interactions to end and may be pressed much
    // later, when the screen or tenant has changed.
    const context = captureActionContext(systemNotification);
    const onPress = () => notificationHooks.runAction(context);
    const shown = { ...notification, userInfo: { ...notification.userInfo, onPress } };
    runAfterInteractions(() => new NotificationHelper().show(shown));
  } else if (state === 'background') {
    localNotifications.show(systemNotification);
  }
}
