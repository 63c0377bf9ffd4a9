/*
 * Creates the channel for local notifications and connects the push events: a new token is stored
 * together with the phone's details, and a message goes to the notification handler.
 */
import { appActions } from '#app/foundation/store/actions';
import { persistor, store } from '#app/foundation/store/store';
import { phoneInfo } from '#platform/deviceInfo';
import { localNotifications } from '#platform/localNotifications';
import { type PushMessage, push } from '#platform/push';

async function keepRegistration(pushToken: string) {
  const uniqueId = await phoneInfo.uniqueId();
  // Before that the state of the last run would come over it.
  await persistor.whenRestored();
  // Of a preferred locale such as "de-AT" only "de" is kept; without a preferred locale the field
  // is an empty string.
  store.dispatch(
    appActions.setDeviceInfo({
      uniqueId,
      locale: phoneInfo.preferredLocales()[0]?.split('-')[0] ?? '',
      model: `${phoneInfo.brand} ${phoneInfo.deviceId} (${phoneInfo.systemVersion})`,
      platform: 0,
      pushService: 'FIREBASE',
      pushToken,
    }),
  );
}

async function passOn(message: PushMessage) {
  // Loaded with the first message, which keeps the handler out of the start; later messages get
  // the same module.
  const { handleNotification } = await import('#app/navigation/notifications/handleNotification');
  await handleNotification(message);
}

export function configureNotifications() {
  localNotifications.createChannel({
    id: 'default_notification_channel_id',
    name: 'DOZIZU Channel local notification',
  });
  push.configure({
    onRegister: (token) => void keepRegistration(token),
    onNotification(message) {
      void passOn(message);
      message.finish('noData');
    },
  });
}
