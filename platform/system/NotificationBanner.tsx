/*
 * Shows one notification as a banner and reports a tap or a dismissal to
 * localNotificationsControl.
 */
import { type LocalNotification, localNotificationsControl } from '../localNotifications';

/**
 * Has no timer or state of its own: it stays as long as SystemLayer passes a notification, and
 * without a Cover around it.
 */
export function NotificationBanner({ notification }: { notification: LocalNotification }) {
  return (
    <div className="phone-banner" role="status">
      <button
        type="button"
        className="phone-banner-open"
        onClick={() => localNotificationsControl.tap(notification)}
      >
        <strong>{notification.title}</strong>
        <span>{notification.message}</span>
      </button>
      <button
        type="button"
        className="phone-banner-close"
        aria-label="Dismiss notification"
        onClick={() => localNotificationsControl.dismiss(notification)}
      >
        ×
      </button>
    </div>
  );
}
