/*
 * Keeps a customer's message history and the rules that add to it, and registers phones for
 * messages. An event stores only the name of its tip; the words are put together when the history
 * is read, in the language known at that moment. No timer runs here: reading the history first
 * lets the due rules send their tips and then lists the events. All of it lives in the account of
 * the session, and the routes for history and rules also demand that account's group id.
 */
import { randomUUID } from 'node:crypto';
import { languageOf } from '#platform/language';
import { forFrance } from '#simulator/content/texts/fr/forFrance';
import {
  type Call,
  type Fields,
  headerOf,
  isFields,
  jsonFields,
  now,
  ok,
  Refusal,
  type Route,
  signedIn,
} from './call';
import type { Account, StoredEvent, StoredRule } from './state';
import { tips } from './tips';

const LONGEST_PAGE = 100;

/**
 * The time gets a fourth decimal, "08:30:00.1230Z" for "08:30:00.123Z". All events share this form
 * and length, which is why the list can be sorted by comparing texts.
 */
export const newEvent = (tip: string, at = new Date()): StoredEvent => ({
  event_id: randomUUID(),
  read: false,
  hidden: false,
  timestamp: at.toISOString().replace('Z', '0Z'),
  tip,
});

/** The language that the app has reported; until then that of the phone. */
export function localeOf(account: Account, call: Call): string {
  // The first thing is the customer's own, put there at sign-up. Without a reported language the
  // header counts: "fr-FR,fr;q=0.9" gives "fr_FR".
  const reported = account.things[0]?.properties.find(({ type }) => type === 'LOCALE')?.data;
  return reported || (headerOf(call, 'accept-language').split(/[,;]/)[0] ?? '').replace('-', '_');
}

function messageOf(type: string, locale: string, origin: string): string {
  // A tip that is not known shows the words of WELCOME, so a rule with an odd name still gives a
  // readable message.
  const tip = tips[type] ?? tips.WELCOME;
  const words = tip?.[languageOf(locale)];
  const page = tip?.page && {
    webview_url: `${origin}/pages/${locale}/${tip.page}`,
    webview_title: words?.heading,
  };
  const category = tip?.category ?? 'SUGGESTIONS';
  // The message is itself a JSON text. Fields that are undefined, such as the icon of a tip
  // without one, vanish from it.
  const text = JSON.stringify({ ...words, category, icon: tip?.icon, cta_action: tip?.cta, ...page });
  return locale === 'fr_FR' ? forFrance(text) : text;
}

function dueDate(calendar: unknown): Date | null {
  if (!isFields(calendar)) return null;
  const { year, month, day, hour, minute } = calendar;
  // The parts are read as UTC: 2030, 01, 05, 08, 30 become 2030-01-05T08:30:00Z.
  const date = new Date(`${year}-${month}-${day}T${hour}:${minute}:00Z`);
  return Number.isNaN(date.getTime()) ? null : date;
}

/** Rules whose hour has come since the last look send their tips now, dated as if nobody had waited. */
export function runDueRules(account: Account) {
  let sent = false;
  for (const rule of account.rules) {
    // Only the first calendar counts; a rule without a valid date is never due.
    const due = Array.isArray(rule.calendars) ? dueDate(rule.calendars[0]) : null;
    // Just an exact false switches a rule off; one without is_enabled runs.
    if (rule.done || rule.is_enabled === false || !due || due.getTime() > Date.now()) continue;
    const commands = Array.isArray(rule.commands) ? rule.commands.filter(isFields) : [];
    for (const { property_type, property_data } of commands) {
      if (property_type === 'SEND_TIP') {
        account.events.push(newEvent(String(property_data), due));
      }
    }
    // A rule runs once, even if none of its commands sends a tip. Storing a changed rule sets this
    // back.
    rule.done = true;
    sent = true;
  }
  // Tells the caller whether something changed and has to be saved.
  return sent;
}

/**
 * The filter returns a new array, so sorting it newest first leaves the stored order alone.
 */
const listedEvents = (account: Account) =>
  account.events
    .filter((event) => !event.hidden)
    .sort((one, other) => other.timestamp.localeCompare(one.timestamp));

function markEvents(account: Account, { ids }: Fields, mark: Partial<StoredEvent>) {
  const events = Array.isArray(ids)
    ? ids.map((id) => account.events.find(({ event_id }) => event_id === id))
    : [];
  if (events.length === 0) throw new Refusal(400, '"ids" must list the events.');
  // All ids are checked before the first event is marked, so one unknown id leaves the others
  // unchanged.
  if (events.includes(undefined)) throw new Refusal(404, 'Unknown event.');
  for (const event of events) if (event) Object.assign(event, mark);
  return ok();
}

function requireGroup(account: Account, groupId: string | null | undefined) {
  if (groupId !== account.groupId) throw new Refusal(404, 'Unknown group.');
}

function readRule(rule: Fields, id: string): StoredRule {
  if (!Array.isArray(rule.calendars) || !Array.isArray(rule.commands)) {
    throw new Refusal(400, 'A rule needs its "calendars" and "commands".');
  }
  // Id and done follow the spread, so values sent by the phone cannot replace them.
  return { ...rule, id, done: false };
}

const shownRule = ({ done: _, ...rule }: StoredRule) => rule;

export const eventRoutes: Route[] = [
  {
    method: 'GET',
    path: '/v1.0/events/history/:groupId',
    handle: async (call) => {
      const account = signedIn(call);
      requireGroup(account, call.params.groupId);
      if (runDueRules(account)) await call.store.save();
      const events = listedEvents(account);
      const cursor = call.query.get('nextPage');
      // The cursor is the id of the page's first event, not a number, so events that arrive
      // meanwhile do not shift the pages. An id that is no longer listed gives -1 and a 404.
      const start = cursor ? events.findIndex(({ event_id }) => event_id === cursor) : 0;
      if (start < 0) throw new Refusal(404, 'Unknown page.');
      // Missing, 0 or no number means 30; -5 becomes 1 and 500 becomes 100.
      const limit = Math.min(Math.max(Number(call.query.get('limit')) || 30, 1), LONGEST_PAGE);
      // With 45 events and a limit of 30 the first page names the 31st event as next; the second
      // holds 15, and its next_page is undefined and drops out of the JSON.
      return ok({
        events: events.slice(start, start + limit).map(({ hidden: _, tip, ...event }) => ({
          ...event,
          message_args: [messageOf(tip, localeOf(account, call), call.origin)],
        })),
        next_page: events[start + limit]?.event_id,
      });
    },
  },
  {
    method: 'POST',
    path: '/v1.0/events/history/read',
    handle: (call) => markEvents(signedIn(call), jsonFields(call), { read: true }),
  },
  {
    method: 'POST',
    path: '/v1.0/events/history/hide',
    handle: (call) => markEvents(signedIn(call), jsonFields(call), { hidden: true }),
  },
  {
    method: 'GET',
    path: '/v1.0/rules',
    handle: (call) => {
      const account = signedIn(call);
      requireGroup(account, call.query.get('groupId'));
      return ok(account.rules.map(shownRule));
    },
  },
  {
    method: 'POST',
    path: '/v1.0/rules',
    handle: (call) => {
      const account = signedIn(call);
      requireGroup(account, call.query.get('groupId'));
      const given = jsonFields(call);
      // A rule that comes twice, since its first answer was lost, is one rule.
      const twin = account.rules.find(
        ({ name, description }) => name === given.name && description === given.description,
      );
      // For a twin the stored rule is answered as it is.
      const rule = twin ?? readRule(given, randomUUID());
      if (!twin) account.rules.push(rule);
      return ok(shownRule(rule));
    },
  },
  {
    method: 'PUT',
    path: '/v1.0/rules',
    handle: (call) => {
      const account = signedIn(call);
      requireGroup(account, call.query.get('groupId'));
      const given = jsonFields(call);
      const position = account.rules.findIndex(({ id }) => id === given.id);
      const stored = account.rules[position];
      if (!stored) throw new Refusal(404, 'Unknown rule.');
      // The new rule replaces the old one entirely, except for its id, and may run again since
      // done is false.
      const rule = readRule(given, stored.id);
      account.rules[position] = rule;
      return ok(shownRule(rule));
    },
  },
  {
    method: 'DELETE',
    path: '/v1.0/rules/:ruleId',
    handle: (call) => {
      const account = signedIn(call);
      requireGroup(account, call.query.get('groupId'));
      const rule = account.rules.find(({ id }) => id === call.params.ruleId);
      if (!rule) throw new Refusal(404, 'Unknown rule.');
      account.rules = account.rules.filter((each) => each !== rule);
      return ok();
    },
  },
  {
    method: 'POST',
    path: '/v1.0/devices',
    handle: (call) => {
      const account = signedIn(call);
      const phone = jsonFields(call);
      if (typeof phone.device_id !== 'string' || phone.device_id === '') {
        throw new Refusal(400, '"device_id" is missing.');
      }
      // The old entry goes first, so a phone that registers again is listed once, with its latest
      // data.
      account.phones = account.phones.filter(({ device_id }) => device_id !== phone.device_id);
      // Without a token the phone takes no more messages.
      if (phone.push_token) account.phones.push({ ...phone, registeredAt: now() });
      return ok();
    },
  },
];
