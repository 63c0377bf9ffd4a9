// @vitest-environment node
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { Rule } from '#app/foundation/store/records';
import type { ThingCommand } from '#app/foundation/thing';
import { answer, offline, silence, startScriptedServer } from '#app/services/http/scriptedServer';

// Waits end after 20 seconds, before the 30 seconds of a test, so a condition that never comes
// true fails with its own expectation and not as a bare timeout.
vi.setConfig({ testTimeout: 30_000, hookTimeout: 30_000 });
const until = <T>(check: () => T | Promise<T>) => vi.waitFor(check, 20_000);

vi.mock('#app/foundation/navigationOperations', () => ({ pushRootScreen: vi.fn() }));

type Phone = Awaited<ReturnType<typeof startPhone>>;

let server: Awaited<ReturnType<typeof startScriptedServer>>;
let phone: Phone;

/** The app as a fresh process has it; only what was stored is left of an earlier one. */
async function startPhone() {
  // Read before the reset and written back after it, because the fresh settings module starts
  // again from its own initial address.
  const { BASE_URL } = (await import('#platform/settings')).buildSettings;
  // From here on imports give new instances, so the queue's module state (its set of sendings, the
  // last one by target, the waiting starts) begins empty. Modules imported before this line belong
  // to the earlier process.
  vi.resetModules();
  const { buildSettings } = await import('#platform/settings');
  buildSettings.BASE_URL = BASE_URL;
  const { configureNetworkInterceptors } = await import('#app/services/http/configureNetworkInterceptors');
  configureNetworkInterceptors();
  const { HttpCancelHandlesHolder } = await import('#app/services/http/HttpCancelHandlesHolder');
  const { HttpClientHolder } = await import('#app/services/http/HttpClientHolder');
  const client = HttpClientHolder.get();
  const { send } = client;
  let isDead = false;
  // Asked at the last moment, so that a request still being prepared dies with the phone.
  client.send = (request) => (isDead ? new Promise(() => {}) : send(request));
  return {
    ...(await import('#app/foundation/userSession')),
    ...(await import('#app/services/backend/iot')),
    ...(await import('#app/foundation/holders/CurrentTenantHolder')),
    ...(await import('./queueStorage')),
    ...(await import('./requestQueue')),
    ...(await import('#platform/storeControl')),
    cancelRequests() {
      for (const { cancel } of HttpCancelHandlesHolder.get()) cancel('APP_INIT');
    },
    // The flag goes up before the cancelling, so whatever the cancelled code tries to send next
    // already gets a promise that never settles. Call it on the phone object, since it reaches
    // cancelRequests through this.
    kill() {
      isDead = true;
      this.cancelRequests();
    },
  };
}

/**
 * The uuid and the property type together form the target in targetOf: two LED commands are values
 * of one thing, while LED and HAPTIC are independent.
 */
const command = (property_type: string, property_data: string): ThingCommand => ({
  vendor: 'CUSTOMER',
  uuid: 'thing',
  property_type,
  property_data,
});
/**
 * Values in order of arrival, repetitions included: a value that was tried three times is listed
 * three times. A received body that is not JSON makes this throw.
 */
const arrived = (type: string) =>
  server.received
    .map(({ body }) => JSON.parse(body))
    .filter(({ property_type }) => property_type === type)
    .map(({ property_data }) => property_data);
/**
 * Counts stored entries and not requests under way, so 1 can also mean an entry that waits for its
 * next attempt.
 */
const untilStored = (count: number) => until(async () => expect(await phone.loadQueue()).toHaveLength(count));

beforeAll(async () => {
  server = await startScriptedServer();
});
afterAll(() => server.close());

beforeEach(async () => {
  // Silences the phone of the previous test, whose repetitions would otherwise reach the server
  // during this one. The first test has no such phone.
  phone?.kill();
  phone = await startPhone();
  // Starting a phone does not call initializeQueue, so entries left by an earlier test are removed
  // here before anything sends them.
  await phone.storeControl.clearAll();
  await phone.setUser({ token: 'token-1', plainPin: '1234', tenantUserId: 'tu', user: { id: '7' } });
  server.received.length = 0;
  server.play = answer(200, { result: { code: 0 } });
});

test('what was queued offline arrives after a restart, each newest value once, with the present credentials', async () => {
  server.play = offline;
  // All four share one target, so 4 is the only value that may still arrive after the restart.
  for (const value of ['1', '2', '3', '4']) await phone.doCommandEnqueued(command('LED', value));
  await phone.doCommandEnqueued(command('HAPTIC', 'soft'));
  // Credentials are stripped before storing and read from the session again at the next start,
  // which is why the token set below can differ from the one used when queuing.
  expect(JSON.stringify(await phone.loadQueue())).not.toMatch(/token-1|1234|"tu"/);

  phone.kill();
  phone = await startPhone();
  await phone.setUser({ token: 'token-2' });
  await phone.initializeQueue();
  // A second start-up in the same process, before the first has reached anybody.
  phone.cancelRequests();
  await phone.initializeQueue();
  // Emptied together with the switch to a working server, so the single 4 expected below does not
  // include attempts made while offline.
  server.received.length = 0;
  server.play = answer(200, { result: { code: 0 } });

  await untilStored(0);
  expect(arrived('LED')).toEqual(['4']);
  expect(arrived('HAPTIC')).toEqual(['soft']);
  expect(server.received[0]?.headers).toMatchObject({
    authorization: 'token-2',
    'x-pin': '1234',
    'x-tenant-user-id': 'tu',
  });
});

// Only a missing response or a status from 500 up is repeated by the retry policy. The 4xx rows
// therefore take one attempt each, and of them 403 alone keeps its entry. The last row takes three
// attempts, which with the closing request makes four received.
test.each([
  { name: 'accepted', statuses: [200], stored: 0 },
  { name: 'an internal error', statuses: [200], code: 5099, stored: 0 },
  { name: 'refused for good', statuses: [400], stored: 0 },
  { name: 'unknown to the backend', statuses: [404], stored: 0 },
  { name: 'refused for now', statuses: [403], stored: 1 },
  { name: 'answered after an outage', statuses: [500, 503, 200], stored: 0 },
])('a request that is $name: $statuses', async ({ statuses, code = 0, stored }) => {
  const left = [...statuses];
  // Each request uses up one status. An attempt beyond the row gets 418, which is not repeated,
  // and shows up in the final count.
  server.play = (...call) => answer(left.shift() ?? 418, { result: { code } })(...call);
  await phone.createRule({ name: 'first' } as Rule);
  await until(() => expect(left).toEqual([]));
  // Goes out after the first one's outcome, so that outcome is settled when this one is answered.
  server.play = answer(200, { result: { code: 0 } });
  await phone.createRule({ name: 'last' } as Rule);
  await untilStored(stored);
  expect(server.received).toHaveLength(statuses.length + 1);
});

// A status of 200 is not enough: a login page or an object without a result code did not come from
// the backend, so the entry has to stay and be tried again.
test.each(['<html>Log in to the hotel</html>', {}])('what %o has answered is sent again', async (body) => {
  server.play = answer(200, body);
  await phone.doCommandEnqueued(command('LED', 'on'));
  await until(() => expect(server.received.length).toBeGreaterThan(1));
  expect(await phone.loadQueue()).toHaveLength(1);
  server.play = answer(200, { result: { code: 0 } });
  await untilStored(0);
});

test('a value that was refused does not come back once a newer one was sent', async () => {
  server.play = answer(403, { result: { code: 403 } });
  await phone.doCommandEnqueued(command('HAPTIC', 'soft'));
  await phone.doCommandEnqueued(command('LED', 'old'));
  // Without this wait the newer value could replace the old one before it starts, and then the old
  // one would be skipped and never refused.
  await until(() => expect(arrived('LED')).toEqual(['old']));
  server.play = answer(200, { result: { code: 0 } });
  await phone.doCommandEnqueued(command('LED', 'new'));
  await untilStored(1);
  expect((await phone.loadQueue())[0]?.data).toContain('HAPTIC');
});

test('what the backend always refuses holds up neither the newest value nor other requests', async () => {
  server.play = (request, response) => {
    // The quotes make the pattern match whole JSON strings, so it applies to the rule named broken
    // and the value old, but not to longer words containing them.
    const isRefused = /"(old|broken)"/.test(request.body);
    answer(isRefused ? 500 : 200, { result: { code: 0 } })(request, response);
  };
  await phone.createRule({ name: 'broken' } as Rule);
  await phone.createRule({ name: 'other' } as Rule);
  await phone.doCommandEnqueued(command('LED', 'old'));
  // A second arrival shows that the old value is in its repetitions. The new value has to end
  // these, as it waits for the old one's outcome before it is sent.
  await until(() => expect(arrived('LED').length).toBeGreaterThan(1));
  await phone.doCommandEnqueued(command('LED', 'new'));
  await untilStored(1);
  expect((await phone.loadQueue())[0]?.data).toContain('broken');
  expect(arrived('LED').at(-1)).toBe('new');
});

test('of two consents the newest wins at the CRM, whichever way they take, and others stay', async () => {
  phone.CurrentTenantHolder.set({ crm_enrichments: ['news', 'terms'] });
  server.play = answer(500, {});
  await phone.setCRMEnrichments([
    { crmEnrichmentName: 'news', value: true },
    { crmEnrichmentName: 'terms', value: true },
  ]);
  await until(() => expect(server.received.length).toBeGreaterThan(2));
  // The same fact now goes out as a setting and not as an enrichment. The target is built from the
  // name in either form, so the two are ordered as values of one thing.
  await phone.setUserSettings({ settingName: 'news', value: false });
  server.play = answer(200, { result: { code: 0 } });
  await untilStored(0);
  // Bodies with a property type are commands to a thing and not facts for the CRM.
  const facts = server.received.map(({ body }) => JSON.parse(body)).filter((body) => !body.property_type);
  const nameOf = (body: { enrichments?: { crmEnrichmentName: string }[]; settingName?: string }) =>
    body.settingName ?? body.enrichments?.[0]?.crmEnrichmentName;
  expect(facts.findLast((body) => nameOf(body) === 'news')).toMatchObject({ value: false });
  expect(facts.some((body) => nameOf(body) === 'terms')).toBe(true);
});

test('a silent answer holds up nothing but later changes of the same property', async () => {
  server.play = (request, response) => {
    const isFirst = JSON.parse(request.body).property_data === 'first';
    (isFirst ? silence : answer(200, { result: { code: 0 } }))(request, response);
  };
  await phone.doCommandEnqueued(command('LED', 'first'));
  await phone.doCommandEnqueued(command('LED', 'second'));
  await phone.doCommandEnqueued(command('HAPTIC', 'soft'));
  await untilStored(2);
  expect(arrived('LED')).toEqual(['first']);

  // Clearing comes first: it stops the second value, which has not started, while the first one
  // runs on. Cancelling then ends the first, which frees the target for the third. In the opposite
  // order the second could start before it is dropped.
  await phone.clearQueue();
  phone.cancelRequests();
  await phone.doCommandEnqueued(command('LED', 'third'));
  await untilStored(0);
  expect(arrived('LED')).toEqual(['first', 'third']);
});

test('what was changed on a thing does not outlive its deletion', async () => {
  server.play = offline;
  await phone.doCommandEnqueued({ ...command('LED', 'late'), uuid: 'deleted' });
  await phone.doCommandEnqueued(command('HAPTIC', 'soft'));
  await phone.deleteThing('deleted');
  await untilStored(2);
  server.received.length = 0;
  // Refusing the deletion keeps it stored and repeating, so the one entry left is the deletion and
  // the HAPTIC command has gone through.
  server.play = (request, response) =>
    answer(request.method === 'DELETE' ? 500 : 200, { result: { code: 0 } })(request, response);
  await untilStored(1);
  await until(() => expect(server.received.map(({ method }) => method)).toContain('DELETE'));
  expect(server.received.filter(({ body }) => body.includes('late'))).toEqual([]);
});

test('requests are stored and sent while the performance service says nothing', async () => {
  // Imported after the phone has started, so that the spy sits on the instance this phone uses.
  const { performanceSdk } = await import('#platform/sdks');
  vi.spyOn(performanceSdk, 'startTrace').mockReturnValue(new Promise(() => {}));
  server.play = silence;
  // Not awaited, so a call held up by the trace would fail the checks below and not hang here.
  void phone.doCommandEnqueued(command('LED', '1'));
  await untilStored(1);
  await until(() => expect(arrived('LED')).toEqual(['1']));
});

test('a store that cannot be read for a moment loses nothing', async () => {
  server.play = silence;
  await phone.doCommandEnqueued(command('LED', '1'));
  // Reads fail just while the second command is queued, and its value still has to reach the
  // server.
  phone.storeControl.failReads(true);
  await phone.doCommandEnqueued(command('HAPTIC', 'soft'));
  phone.storeControl.failReads(false);
  await until(() => expect(arrived('HAPTIC')).toEqual(['soft']));
  expect(await phone.loadQueue()).toHaveLength(1);
});

test('the list of an earlier version is taken over, and none stands in the open', async () => {
  const { plainStore } = await import('#platform/plainStore');
  const older = { requestId: 'older', url: '/older', method: 'POST', headers: {} };
  await plainStore.setItem('API_REQUEST_QUEUE', JSON.stringify([older]));
  server.play = silence;
  await phone.doCommandEnqueued(command('LED', '1'));
  // The older entry comes first, and matching against an array also checks that there are exactly
  // two.
  expect(await phone.loadQueue()).toMatchObject([older, { method: 'POST' }]);
  expect(await plainStore.getItem('API_REQUEST_QUEUE')).toBeNull();
});
