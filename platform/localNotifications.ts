/*
 * Keeps the list of notifications on show and tells subscribers of each change. The app's side
 * adds to it or empties it; the control side reads it, dismisses from it, and turns a tap into a
 * push message for the app.
 */
import { appStateControl } from './appState';
import { createEmitter } from './emitter';
import { pushControl } from './push';

export type LocalNotification = {
  id?: string;
  channelId: string;
  title: string;
  message: string;
  userInfo?: Record<string, unknown>;
  [option: string]: unknown;
};

const changes = createEmitter<[]>();
let shown: LocalNotification[] = [];
const channels = new Map<string, string>();

function set(next: LocalNotification[]): void {
  // The new list is in place before the listeners hear of it, so that they read the present state.
  shown = next;
  changes.emit();
}

export const localNotifications = {
  createChannel({ id, name }: { id: string; name: string }): void {
    channels.set(id, name);
  },
  show(notification: LocalNotification): void {
    // The same id replaces the earlier one and moves to the end: showing 1, 2, 1 leaves 2, 1.
    // Those without an id pile up.
    set([...shown.filter(({ id }) => id === undefined || id !== notification.id), notification]);
  },
  cancelAll: (): void => set([]),
};

export const localNotificationsControl = {
  shown: (): readonly LocalNotification[] => shown,
  subscribe: changes.subscribe,
  // Compares by identity, so an equal copy removes nothing.
  dismiss: (notification: LocalNotification): void => set(shown.filter((other) => other !== notification)),
  tap(notification: LocalNotification): void {
    localNotificationsControl.dismiss(notification);
    appStateControl.set('active');
    pushControl.deliver({
      // It was opened from outside the app, whose action then runs at once.
      foreground: false,
      userInteraction: true,
      data: notification.userInfo ?? {},
      userInfo: notification.userInfo,
      title: notification.title,
      message: notification.message,
    });
  },
};
