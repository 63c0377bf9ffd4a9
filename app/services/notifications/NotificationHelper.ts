import { NotificationOverlayHolder } from '#app/foundation/holders/NotificationOverlayHolder';
import { fail, ok, type ResultPair } from '#app/foundation/resultPair';
import { Screens } from '#app/foundation/screens';
import { notificationsActions } from '#app/foundation/store/actions';
import type { InAppNotification } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';
import { Navigation, nextNavigationNumber } from '#platform/navigation';
import { NotificationCategories } from './notificationVocabulary';

export type NewNotification = Omit<InAppNotification, 'id'>;

const REPEAT_WINDOW_MS = 5000;

export class NotificationHelper {
  /** Answers with the id of the new overlay, or with nothing when the notification got none of its own. */
  async show(notification: NewNotification): Promise<ResultPair<string>> {
    dropUnseen();
    const earlier = held();
    if (repeats(notification, earlier)) return ok(null);
    const id = `notification-${nextNavigationNumber()}`;
    // Taken right after the entry's number: later the overlay is found by this rule alone.
    const overlayId = `Component${nextNavigationNumber()}`;
    store.dispatch(notificationsActions.add({ ...notification, id }));

    const heldIds = new Set(held().map((entry) => entry.id));
    for (const entry of earlier) {
      if (!heldIds.has(entry.id)) dismissOverlayOf(entry);
    }
    if (!heldIds.has(id)) return ok(null);
    return showOverlay(overlayId, id);
  }
}

/** Takes back what has been answered elsewhere. */
export function withdrawNotifications(category: string): void {
  for (const { id, userInfo } of held()) {
    if (userInfo?.category === category) store.dispatch(notificationsActions.deleteById(id));
  }
}

function held(): readonly InAppNotification[] {
  return store.getState().notifications.notifications;
}

/** An entry whose overlay is gone must neither pass for seen nor take the place of one that is. */
function dropUnseen(): void {
  const onScreen = NotificationOverlayHolder.getOverlaysId();
  for (const { id } of held()) {
    if (!onScreen.includes(overlayIdOf(id))) store.dispatch(notificationsActions.deleteById(id));
  }
}

function overlayIdOf(notificationId: string): string {
  return `Component${Number(notificationId.split('-')[1]) + 1}`;
}

function repeats(notification: NewNotification, earlier: readonly InAppNotification[]): boolean {
  const { title, message, userInfo } = notification;
  const twin = earlier.findLast((entry) => entry.title === title && entry.message === message);
  if (!twin) return false;
  if ((userInfo?.category ?? userInfo?.type) === NotificationCategories.FIRMWARE_UPDATE) return true;
  const generatedAt = timeOf(userInfo?.generatedAt ?? new Date());
  return timeOf(twin.userInfo?.generatedAt) > generatedAt - REPEAT_WINDOW_MS;
}

/** Entries that went through the stored state carry their time as text. */
function timeOf(date: Date | string | number | null | undefined): number {
  return date ? new Date(date).getTime() : Number.NaN;
}

async function showOverlay(overlayId: string, notificationId: string): Promise<ResultPair<string>> {
  NotificationOverlayHolder.pushOverlayId(overlayId);
  try {
    await Navigation.showOverlay({
      component: {
        id: overlayId,
        name: Screens.NotificationOverlay,
        passProps: { notificationId },
        options: {
          layout: { componentBackgroundColor: 'transparent', topMargin: 0 },
          overlay: { interceptTouchOutside: false },
        },
      },
    });
    return ok(overlayId);
  } catch (error) {
    NotificationOverlayHolder.removeOverlayId(overlayId);
    return fail(error);
  }
}

function dismissOverlayOf({ id }: InAppNotification): void {
  const overlayId = overlayIdOf(id);
  NotificationOverlayHolder.removeOverlayId(overlayId);
  void Navigation.dismissOverlay(overlayId);
}
