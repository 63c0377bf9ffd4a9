// @vitest-environment node
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { showAlert } from '#app/design/feedback/alerts';
import { setAppConfig } from '#app/foundation/appConfig';
import { pushRootScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { getUser, resetUser, setUser } from '#app/foundation/userSession';
import { createUser, getUserInfo, login } from '#app/services/backend/account';
import { reverseGeocode } from '#app/services/backend/addresses';
import { getGroups } from '#app/services/backend/iot';
import { abortRequest, apiUrl, httpRequest } from '#app/services/backend/requests';
import { getTenants } from '#app/services/backend/tenants';
import { forceRetryConfig } from '#app/services/queue/retryPolicies';
import { sessionHooks } from '#app/services/session/sessionHooks';
import { alertsControl } from '#platform/alerts';
import { Navigation } from '#platform/navigation';
import { buildSettings } from '#platform/settings';
import { storeControl } from '#platform/storeControl';
import { configureNetworkInterceptors } from './configureNetworkInterceptors';
import { HttpCancelHandlesHolder } from './HttpCancelHandlesHolder';
import { coverForMaintenance, maintenance, uncoverAfterMaintenance } from './maintenance';
import { answer, offline, silence, startScriptedServer } from './scriptedServer';
import { ATTEMPT_LIMIT_MS } from './sendWithRetries';

// A single wait below may last 20 seconds, longer than Vitest's default limit of five for a whole
// test.
vi.setConfig({ testTimeout: 30_000 });
const until = <T>(check: () => T | Promise<T>) => vi.waitFor(check, 20_000);

// Vitest hoists this above the imports, so endSession receives the mock as well and the tests can
// count the screens it would show.
vi.mock('#app/foundation/navigationOperations', () => ({ pushRootScreen: vi.fn() }));

const showOverlay = vi.spyOn(Navigation, 'showOverlay').mockResolvedValue('');

const tenant = { tenantId: 'DE-1', country_iso: 'DE' };
const refused = answer(401, { result: { code: 401 } });
let server: Awaited<ReturnType<typeof startScriptedServer>>;

beforeAll(async () => {
  server = await startScriptedServer();
  configureNetworkInterceptors();
});
afterAll(() => server.close());

// Gives each test a known market, user 7 signed in with token-1, and a server that answers with
// success. A test replaces server.play when it needs another answer.
beforeEach(async () => {
  vi.useRealTimers();
  vi.mocked(pushRootScreen).mockClear();
  showOverlay.mockClear();
  await storeControl.clearAll();
  await setAppConfig({ tenant, locale: 'de_DE' });
  await setUser({ token: 'token-1', user: { id: '7' } });
  // Emptied in place, so that the array itself stays the same one.
  server.received.length = 0;
  server.play = answer(200, { result: { code: 0 }, data: [] });
});

/**
 * Only these two functions are faked. The requests go over real sockets, whose other scheduling
 * has to go on while the timers are held.
 */
const holdTimers = () => vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
/** Lets held timers run on while it waits. */
const untilReceived = (count: number) => until(() => expect(server.received).toHaveLength(count));

test('the common headers replace those of the caller, and empty ones stay at home', async () => {
  await httpRequest({
    url: apiUrl('/anything'),
    method: 'GET',
    headers: { Accept: 'application/json', 'X-tenant-id': 'other', 'X-pin': null },
  });
  const headers = server.received[0]?.headers;
  expect(headers).toMatchObject({
    accept: 'application/json; charset=utf-8',
    'x-tenant-id': 'DE-1',
    'x-user-os': 'ANDROID',
  });
  // Null marks a header to be left out. prepare sets Content-Type to null as well, because this
  // GET has no data.
  expect(headers).not.toHaveProperty('x-pin');
  expect(headers).not.toHaveProperty('content-type');
});

test.each([
  ['an internal error under status 200', answer(200, { result: { code: 5099 } }), 'Internal Server Error'],
  ['a refusal under status 200', answer(200, { result: { code: 403 } }), 'The backend refuses with 403.'],
  ['the JSON of somebody else', answer(200, {}), 'Malformed answer'],
  ['malformed JSON', answer(200, '{"result":{"code":0},"da'), 'Malformed answer'],
  ['a lost connection', offline, 'Network Error'],
  ['a server error', answer(500, 'broken'), 'Request failed with status code 500'],
])('%s is a failure', async (_name, script, message) => {
  server.play = script;
  // The backend functions report a failure as the second item of a pair instead of throwing, so
  // the outcome can be compared directly.
  expect(await getTenants()).toEqual([null, expect.objectContaining({ message })]);
  expect(server.received).toHaveLength(1);
  expect(pushRootScreen).not.toHaveBeenCalled();
});

test('a failure that is written down names no secret', async () => {
  server.play = answer(500, 'broken');
  const headers = { Authorization: 'secret-token', 'X-pin': 'secret-pin' };
  const data = { password: 'secret-word' };
  const failure = await httpRequest({ url: apiUrl('/x'), method: 'POST', headers, data }).catch(
    (error) => error,
  );
  // The address has to remain so that a logged failure can be traced; the secrets were in the
  // headers and the body.
  expect(JSON.stringify(failure)).toContain(apiUrl('/x'));
  expect(JSON.stringify(failure)).not.toContain('secret');
});

test('an empty body is an answer without data', async () => {
  server.play = answer(200, '');
  expect(await getTenants()).toEqual([null, null]);
});

test('silence ends after 25 seconds', async () => {
  server.play = silence;
  // Held before the request is made, so that its time limit is set on the fake clock.
  holdTimers();
  const outcome = getTenants();
  await untilReceived(1);
  // The handle is there while the request is pending and must be gone after the timeout, or the
  // list would keep growing.
  expect(HttpCancelHandlesHolder.get()).toHaveLength(1);
  await vi.advanceTimersByTimeAsync(ATTEMPT_LIMIT_MS);
  expect(await outcome).toEqual([null, expect.objectContaining({ message: 'timeout' })]);
  expect(HttpCancelHandlesHolder.get()).toHaveLength(0);
});

test('maintenance shows its page in the language of the market, once for all attempts', async () => {
  server.play = answer(503, 'down');
  holdTimers();
  // Two retries after the first attempt make the three requests awaited below.
  const retryPolicy = { ...forceRetryConfig, retries: 2 };
  const outcome = httpRequest({ url: apiUrl('/rules?groupId=1'), method: 'GET', retryPolicy });
  // Attached before the waiting starts; otherwise the rejection could come while nobody handles it
  // and fail the run.
  const refusal = expect(outcome).rejects.toMatchObject({ response: { status: 503 } });
  await untilReceived(3);
  await refusal;
  const covers = showOverlay.mock.calls.map(([layout]) => 'component' in layout && layout.component);
  // One entry for three 503 answers. The page keeps the path, drops groupId=1 and takes de from
  // the locale de_DE.
  expect(covers).toMatchObject([
    { name: Screens.Maintenance, passProps: { url: apiUrl('/rules?dozizulocale=de') } },
  ]);
  // The page says it all: a screen's own alert below it is answered by itself.
  const onPress = vi.fn();
  showAlert('An error occurred', '', [{ text: 'OK', onPress }]);
  // Lets pending callbacks run without moving the clock.
  await vi.advanceTimersByTimeAsync(0);
  expect([onPress.mock.calls.length, alertsControl.current()]).toEqual([1, null]);
  // Once the page is gone, alerts are shown again, which proves that the silence was tied to the
  // maintenance.
  await uncoverAfterMaintenance();
  showAlert('An error occurred');
  expect(alertsControl.current()).not.toBeNull();
});

test('a refusal that comes just before the end of the maintenance does not outlast it', async () => {
  // Holds the function that completes the overlay, so the test decides when the page has been
  // drawn.
  let draw = (_id: string) => {};
  showOverlay.mockReturnValueOnce(
    new Promise((resolve) => {
      draw = resolve;
    }),
  );
  const cover = coverForMaintenance(apiUrl('/rules'));
  // The cover must be under way before the end is asked for; otherwise the two would not overlap.
  await until(() => expect(showOverlay).toHaveBeenCalled());
  // Not awaited yet: it starts while the overlay is still being drawn, and only the next line lets
  // the drawing finish.
  const end = uncoverAfterMaintenance();
  draw('');
  await Promise.all([cover, end]);
  expect(maintenance.isShown()).toBe(false);
});

test.each([401, 503])('another host that answers %i is a failure of its own', async (status) => {
  server.play = answer(status, {});
  buildSettings.GEOCODING_URL = buildSettings.BASE_URL;
  // From the own backend a 401 would end the session and a 503 would bring up the maintenance
  // page. handleFailure leaves before both for a foreign address.
  const [, error] = await reverseGeocode(48, 11);
  expect(error).toMatchObject({ response: { status } });
  expect((await getUser())[0]?.token).toBe('token-1');
  expect(pushRootScreen).not.toHaveBeenCalled();
  expect(showOverlay).not.toHaveBeenCalled();
});

test.each(['APP_INIT', 'canceled'])('"%s" also ends a wait between two attempts', async (reason) => {
  server.play = offline;
  holdTimers();
  const outcome = getUserInfo(undefined, undefined, true);
  await untilReceived(1);
  // The first attempt has failed by now, and the one timer left is the wait for the next.
  await until(() => expect(vi.getTimerCount()).toBe(1));
  // Two ways lead to the same end: abortRequest gives the message "canceled", while a handle
  // passes on the reason it is called with.
  if (reason === 'canceled') abortRequest();
  else for (const { cancel } of HttpCancelHandlesHolder.get()) cancel(reason);
  expect(await outcome).toEqual([null, expect.objectContaining({ message: reason })]);
  // A timer left over would send the request again after it had been cancelled.
  expect(vi.getTimerCount()).toBe(0);
});

test('what is aborted while it is being prepared is never sent', async () => {
  const outcome = getTenants();
  // Runs before the request can leave, because prepare first has to await the config and the
  // session.
  abortRequest();
  expect(await outcome).toEqual([null, expect.objectContaining({ message: 'canceled' })]);
  expect(server.received).toEqual([]);
});

test('twenty refusals at once end the session once, and close the usage data', async () => {
  server.play = refused;
  const closeUsageData = vi.spyOn(sessionHooks, 'closeUsageData');
  // The export needs the backend too, and is refused like everyone else.
  const exportUsageData = vi
    .spyOn(sessionHooks, 'exportUsageData')
    .mockImplementation(async () => (await getGroups())[1] === null);

  const outcomes = await Promise.all(Array.from({ length: 20 }, getGroups));

  expect(outcomes.every(([, error]) => error)).toBe(true);
  expect(await getUser()).toEqual([null, null]);
  // The first refusal logs out under the lock. Those queued behind it then find a changed count of
  // ended sessions and return.
  expect(exportUsageData).toHaveBeenCalledTimes(1);
  expect(closeUsageData).toHaveBeenCalledTimes(1);
  // The market is still stored after the logout, hence the landing screen and not the choice of
  // country.
  expect(vi.mocked(pushRootScreen).mock.calls).toEqual([[Screens.Landing, undefined, { fromLogout: true }]]);
});

test('a refusal meant for an earlier session leaves the present one alone', async () => {
  server.play = (_request, response) => {
    // The new session is stored before the 401 leaves, so a refusal of token-1 meets token-2 and
    // endSession finds that they differ.
    void setUser({ token: 'token-2' }).then(() => response.writeHead(401).end());
  };
  await getGroups();
  expect((await getUser())[0]?.token).toBe('token-2');
  expect(pushRootScreen).not.toHaveBeenCalled();
});

test('an answer that comes after the logout reaches nobody', async () => {
  server.play = (request, response) =>
    void resetUser().then(() =>
      answer(200, { result: { code: 0 }, data: [{ id: 'group' }] })(request, response),
    );
  expect(await getGroups()).toEqual([null, expect.objectContaining({ message: 'The session has ended' })]);
});

test('a refusal of what was asked before the login leaves the new session alone', async () => {
  // The request is made signed out and carries no token to compare. The startedSignedOut mark
  // alone shows that it does not belong to the session stored before the refusal.
  await resetUser();
  server.play = (_request, response) => {
    void setUser({ token: 'token-2' }).then(() => response.writeHead(401).end());
  };
  await getGroups();
  expect((await getUser())[0]?.token).toBe('token-2');
  expect(pushRootScreen).not.toHaveBeenCalled();
});

test('a refusal while nobody is signed in leaves the screen alone', async () => {
  await resetUser();
  server.play = refused;
  // With no session there is nothing to end, and a change of screen would throw away the sign-up
  // in progress.
  const [, error] = await createUser({ email: 'a@b.c' });
  expect(error).toMatchObject({ response: { status: 401 } });
  expect(pushRootScreen).not.toHaveBeenCalled();
});

// The last column says whether the session ends. The login is exempt by its address; for a 404
// both the result code and the address of the user's own record must fit, so the last two rows
// each miss one condition.
test.each([
  ['a refused login', 401, 0, () => login({ email: 'a@b.c', password: 'x' }), false],
  ['the own record that is gone', 404, 5095, () => getUserInfo(), true],
  ['the own record with another code', 404, 0, () => getUserInfo(), false],
  ['another unknown record', 404, 5095, () => getGroups(), false],
])('%s', async (_name, status, code, call, endsSession) => {
  server.play = answer(status, { result: { code } });
  const [, error] = await call();
  expect(error).toMatchObject({ response: { status } });
  // The session is gone exactly when the row expects it, which also checks that the other refusals
  // keep the user signed in.
  expect((await getUser())[0] === null).toBe(endsSession);
});
