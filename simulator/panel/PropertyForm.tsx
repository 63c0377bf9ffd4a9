/*
 * Posts a property change for the customer found in the store and, once it is accepted, delivers
 * the backend's answer to the app as push data. A failure is told below the form, and the next
 * success clears it.
 */
import { type FormEvent, useState } from 'react';
import { store } from '#app/foundation/store/store';
import { pushControl } from '#platform/push';

/** Changes a property of the signed-in customer at the backend, which tells this phone by a push. */
export function PropertyForm() {
  const [refusal, setRefusal] = useState('');

  async function change(event: FormEvent<HTMLFormElement>) {
    event.preventDefault();
    const fields = new FormData(event.currentTarget);
    // Without a customer this is undefined, and JSON.stringify then leaves uuid out of the body.
    const customer = store.getState().things.things.find(({ vendor }) => vendor === 'CUSTOMER');
    const body = JSON.stringify({ uuid: customer?.uuid, type: fields.get('type'), data: fields.get('data') });
    // A broken connection becomes null and so ends in the same message as a refusing status.
    const answer = await fetch('/simulator/properties', { method: 'POST', body }).catch(() => null);
    setRefusal(answer?.ok ? '' : 'That did not work. Is somebody signed in?');
    if (answer?.ok) pushControl.deliver({ data: await answer.json() });
  }

  return (
    <form className="panel-form" onSubmit={change}>
      <label>
        Property
        <input name="type" defaultValue="OPT_IN_STATS" required />
      </label>
      <label>
        Value
        <input name="data" defaultValue="refused" required />
      </label>
      <button type="submit">Change</button>
      <output>{refusal}</output>
    </form>
  );
}
