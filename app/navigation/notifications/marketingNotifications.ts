/*
 * Feeds messages of the marketing SDK into handleNotification, both live ones and the one kept
 * while the app was closed. At most one live subscription exists at a time, held in a module
 * variable.
 */
import type { PushData, PushPayload } from '#app/services/notifications/pushPayload';
import { marketingSdk, monitoringSdk } from '#platform/sdks';

let unsubscribe: (() => void) | null = null;

async function passOn(payload: PushPayload): Promise<void> {
  // The handler and all it imports load with the first message, not with this module.
  const { handleNotification } = await import('./handleNotification');
  await handleNotification(payload);
}

export function setupNotificationsListener(): void {
  // Without this a second setup would leave two listeners, and each message would be handled
  // twice.
  removeNotificationsListeners();
  unsubscribe = marketingSdk.onNotificationReceived((text) => {
    const message = readMessage(text);
    // The SDK sends flat fields, so they serve as payload and data alike: { cta } becomes { cta,
    // data: { cta } }.
    if (message) void passOn({ ...message, data: { ...message } });
  });
}

export function removeNotificationsListeners(): void {
  unsubscribe?.();
  unsubscribe = null;
}

/** Acts on the message that came while the app was closed, once. */
export async function checkForStoredNotification(): Promise<void> {
  const text = await marketingSdk.getString('notification', '');
  if (!text) return;
  const data = readMessage(text);
  if (data) void passOn({ data });
  // Unreadable text is cleared as well, so it is reported once and not at each start.
  await marketingSdk.clearAll();
}

function readMessage(text: string): PushData | null {
  try {
    const message: unknown = JSON.parse(text);
    if (typeof message === 'object' && message !== null) return message as PushData;
  } catch {
    // Reported below, without the text: it is the user's.
  }
  monitoringSdk.noticeError(new Error('A marketing message could not be read'));
  return null;
}
