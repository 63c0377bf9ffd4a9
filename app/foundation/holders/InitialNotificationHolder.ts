/**
 * Keeps one notification in memory until a later set replaces or clears it.
 */
type InitialNotification = { data: Record<string, unknown> };

let held: InitialNotification | null = null;

export const InitialNotificationHolder = {
  set(notification: InitialNotification | null) {
    held = notification;
  },
  get: () => held,
};
