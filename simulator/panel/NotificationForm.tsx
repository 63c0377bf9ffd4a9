/*
 * Sends a notification to the app by one of two routes. The form keeps its own values, and deliver
 * reads them on submit; an active app gets a push at once, while in any other state a local
 * notification with the same data is shown.
 */
import type { FormEvent } from 'react';
import { appState } from '#platform/appState';
import { localNotifications } from '#platform/localNotifications';
import { pushControl } from '#platform/push';

/**
 * The first half of a pair is sent as cta, the second is only the label in the list.
 */
const actions = [
  ['CTA:GO_TO_HOME', 'Home'],
  ['CTA:GO_TO_PAIR_DEVICE', 'Pair a device'],
  ['CTA:GO_TO_USAGE_TRACKER', 'Usage tracker'],
  ['CTA:GO_TO_DEVICE_SETTINGS', 'Device settings'],
  ['CTA:GO_TO_MY_ACCOUNT', 'My account'],
  ['CTA:GO_TO_FAQ_DOZIZU', 'Help'],
];

function deliver(event: FormEvent<HTMLFormElement>) {
  // Otherwise the browser would submit the form itself and load the page anew, which would end the
  // running app.
  event.preventDefault();
  const fields = new FormData(event.currentTarget);
  // A field missing from the form would come out as the word "null" and not as an error.
  const title = String(fields.get('title'));
  const message = String(fields.get('message'));
  const data = { cta: String(fields.get('cta')), category: 'SUGGESTIONS' };
  if (appState.current() === 'active') pushControl.deliver({ title, message, data });
  // The phone shows it, and the app hears of it when it is tapped.
  else localNotifications.show({ channelId: 'push', title, message, userInfo: data });
}

export function NotificationForm() {
  return (
    <form className="panel-form" onSubmit={deliver}>
      <label>
        Title
        <input name="title" defaultValue="News from DOZIZU" required />
      </label>
      <label>
        Text
        <input name="message" defaultValue="Have a look at what is new." />
      </label>
      <label>
        Opens
        <select name="cta">
          {actions.map(([cta, label]) => (
            <option key={cta} value={cta}>
              {label}
            </option>
          ))}
        </select>
      </label>
      <button type="submit">Deliver</button>
    </form>
  );
}
