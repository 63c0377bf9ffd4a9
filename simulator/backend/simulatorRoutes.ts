/*
 * Lists the routes by which the simulator is watched and steered: they read the request log, keep
 * the faults, alter stored things and show the mailbox. Faults and log are passed in once and
 * shared by the handlers, while the stored state arrives with each call. The two handlers that
 * change that state await `save` before they answer. No handler calls `requireLocal`, which throws
 * instead of returning a result and so has to run ahead of them.
 */
import type { IncomingMessage } from 'node:http';
import { type Answer, html, json, jsonBody, jsonFields, Refusal, type Route, textOf } from './call';
import { type Faults, readFault } from './faults';
import { escapeHtml, layout } from './pages/layout';
import type { RequestLog } from './requestLog';
import { setProperty } from './things';

const isLoopback = (address = '') => /^(::ffff:)?127\.|^::1$/.test(address);
const isLocalName = (host = '') => /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(host);

/** The switches of the simulator answer to this machine only, and not to pages of other sites. */
export function requireLocal({ socket, headers }: IncomingMessage) {
  // Browsers send this header, and "none" means that the user opened the address directly. Other
  // clients, such as command line tools, usually leave it out, hence undefined is accepted.
  const site = headers['sec-fetch-site'];
  const isOwnPage = site === undefined || site === 'same-origin' || site === 'none';
  if (!isLoopback(socket.remoteAddress) || !isLocalName(headers.host) || !isOwnPage) {
    throw new Refusal(403, 'Only for this machine.');
  }
}

const done: Answer = { status: 204, body: '' };

export const simulatorRoutes = (faults: Faults, log: RequestLog): Route[] => [
  { method: 'GET', path: '/simulator/requests', handle: () => json(log.entries()) },
  { method: 'GET', path: '/simulator/faults', handle: () => json(faults.list()) },
  {
    method: 'POST',
    path: '/simulator/faults',
    handle: (call) => json({ id: faults.add(readFault(jsonBody(call))) }, 201),
  },
  {
    method: 'DELETE',
    path: '/simulator/faults',
    handle: () => {
      faults.clear();
      return done;
    },
  },
  {
    method: 'DELETE',
    path: '/simulator/faults/:id',
    handle: ({ params }) => {
      faults.remove(params.id ?? '');
      return done;
    },
  },
  {
    // As if the trackers had been allowed earlier, so that use made up for those days counts.
    method: 'POST',
    path: '/simulator/opt-ins',
    handle: async (call) => {
      const since = textOf(jsonFields(call), 'since').replace('Z', '');
      const { state, save } = call.store;
      for (const property of state.accounts
        .flatMap(({ things }) => things)
        .flatMap((thing) => thing.properties)) {
        // Both sides are compared as text, which is why the "Z" was cut off. With since
        // 2024-05-01T00:00:00.000, an opt-in of 2024-05-10T08:00:00.000 moves back; one of April
        // stays.
        if (property.type.startsWith('OPT_IN_') && property.last_update > since) property.last_update = since;
      }
      await save();
      return done;
    },
  },
  {
    // As if another phone of the same user had changed it; the answer is what the push tells this one.
    method: 'POST',
    path: '/simulator/properties',
    handle: async (call) => {
      const { uuid, type, data } = jsonFields(call);
      const { state, save } = call.store;
      const thing = state.accounts.flatMap(({ things }) => things).find((each) => each.uuid === uuid);
      if (!thing) throw new Refusal(404, 'Unknown thing.');
      const { property_type, property_data } = setProperty(thing, String(type), data);
      await save();
      return json({
        event_action: 'ELEMENT_UPDATED',
        event_category: 'THING',
        element_id: uuid,
        property_type,
        property_data,
      });
    },
  },
  {
    // Where the e-mails of this backend arrive.
    method: 'GET',
    path: '/simulator/mail',
    handle: ({ store }) => {
      // `toReversed` makes a copy; `reverse` would turn round the stored list itself.
      const mails = store.state.mails.toReversed().map(({ to, kind, secret, at }) => {
        const [path, label] =
          kind === 'activation' ? ['confirm', 'Confirm the account'] : ['new-password', 'Set a new password'];
        return `<article><p>${escapeHtml(to)}, ${escapeHtml(at)}</p><a href="/${path}/${secret}">${label}</a></article>`;
      });
      return html(layout('en', 'Mailbox', mails.join('') || '<p>No mail yet.</p>'));
    },
  },
];
