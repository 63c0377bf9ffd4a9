/*
 * Sorts an incoming message into one of three outcomes: a property change for the store, an in-app
 * notice, or an action that runs at once. A property change ends the work early; the others may
 * also set the new-events mark afterwards. The foreground flag chooses between notice and action,
 * and getOnPressHandler supplies the action for both.
 */
import { isIn } from '#app/foundation/access';
import { CurrentScreenHolder } from '#app/foundation/holders/CurrentScreenHolder';
import { eventsActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { NotificationHelper } from '#app/services/notifications/NotificationHelper';
import { NotificationCategories } from '#app/services/notifications/notificationVocabulary';
import type { PushData, PushPayload } from '#app/services/notifications/pushPayload';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { runAfterInteractions } from '#platform/interactions';
import { getOnPressHandler } from './getOnPressHandler';

/** What the phone itself has to say is not kept in the notification centre. */
const unmarkedCategories: readonly unknown[] = [
  NotificationCategories.BATTERY,
  NotificationCategories.DEVICE_ERROR,
  NotificationCategories.DEVICE_STATUS,
  NotificationCategories.FIRMWARE_UPDATE,
];

/** Where every message from outside ends up. Replays leave the new-events mark alone. */
export async function handleNotification(payload?: PushPayload | null, markNew = true): Promise<void> {
  const data = payload?.data;
  if (!data) return;
  // Checked before the cta, so a property change that also carries a cta opens nothing and leaves
  // no mark.
  if (data.event_action === 'ELEMENT_UPDATED' && data.event_category === 'THING') {
    new ThingsHelper().onPropertyChange({ data });
    return;
  }
  if (!data.cta) return;
  // Only a real true shows the notice, and only a falsy value runs the action. Another value, such
  // as the text 'true', does neither but can still set the mark.
  if (payload.foreground === true) {
    showInApp(payload, data);
  } else if (!payload.foreground) {
    // Before the first screen there is nothing to navigate from, and returning here skips the mark
    // too.
    if (!CurrentScreenHolder.get()) return;
    setTimeout(() => getOnPressHandler(payload)(), 0);
  }
  if (!markNew || unmarkedCategories.includes(data.category)) return;
  // The mark is for the person who is in.
  if (!store.getState().events.hasNewEvents && (await isIn()))
    store.dispatch(eventsActions.setHasNewEvents(true));
}

function showInApp(payload: PushPayload, data: PushData): void {
  const notification = {
    title: payload.title ?? '',
    message: payload.message ?? '',
    userInfo: {
      ...data,
      generatedAt: new Date(),
      duration: 5000,
      // The handler is made at the press, so the current screen is the one under the notice at
      // that moment.
      onPress: () => getOnPressHandler(payload)(),
    },
  };
  runAfterInteractions(() => new NotificationHelper().show(notification));
}
