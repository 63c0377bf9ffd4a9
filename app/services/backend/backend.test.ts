// @vitest-environment node
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type AppConfig, getAppConfig, setAppConfig } from '#app/foundation/appConfig';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import type { Rule } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';
import { getUser, setUser } from '#app/foundation/userSession';
import {
  exportBranchIoData,
  getBranchIoDataForRegistration,
  setupBranchIoListener,
} from '#app/services/deepLinks';
import { answer, offline, startScriptedServer } from '#app/services/http/scriptedServer';
import { clearQueue } from '#app/services/queue/requestQueue';
import { qeloWorldThunks } from '#app/services/thunks';
import { setUserConfig } from '#app/services/userConfig';
import { files } from '#platform/files';
import { sdkControl } from '#platform/sdks';
import { buildSettings } from '#platform/settings';
import { storeControl } from '#platform/storeControl';
import { checkEmail, getOneTimeToken, getUserInfo } from './account';
import { doSearchAddress, getAddressDetails } from './addresses';
import {
  createRule,
  getCalculatedData,
  getEventsHistory,
  readEventById,
  resetCalculatedData,
  sendCalculatedData,
  setCRMEnrichments,
  setUserSettings,
} from './iot';
import { getTenantConfigFromEnv } from './tenants';
import { pinValidate } from './vault';

vi.setConfig({ testTimeout: 30_000 });
/**
 * Polls for up to 20 seconds, which stays below the test timeout, so a failed check reports its
 * own message.
 */
const until = <T>(check: () => T | Promise<T>) => vi.waitFor(check, 20_000);

// Replaces the change of the root screen with a stub, so that no real navigation takes place in
// these tests.
vi.mock('#app/foundation/navigationOperations', () => ({ pushRootScreen: vi.fn() }));

let server: Awaited<ReturnType<typeof startScriptedServer>>;

// One server serves the whole file; tests change what it answers through `play` and read what
// arrived from `received`.
beforeAll(async () => {
  server = await startScriptedServer();
});
afterAll(() => server.close());

// The queue is emptied first, so that requests left over from an earlier test do not turn up in
// the next one.
beforeEach(async () => {
  await clearQueue();
  await storeControl.clearAll();
  // Emptied in place, because the server keeps adding to this same array.
  server.received.length = 0;
  // The default is an accepted answer with empty data; a test that needs something else sets its
  // own.
  server.play = answer(200, { result: { code: 0 }, data: {} });
});

/**
 * The slash in the group id is deliberate: the request table below shows where it is kept and
 * where it is encoded.
 */
const signIn = () =>
  setUser({
    token: 'T',
    plainPin: '1234',
    tenantUserId: 'TU',
    groupId: 'G/1',
    user: { id: '7', email: 'a@b.c' },
  });
/**
 * For calls whose request may go out after they have returned. It gives the first request since
 * the list was last emptied.
 */
const untilReceived = async () => {
  await until(() => expect(server.received).not.toHaveLength(0));
  return server.received[0];
};

// Each title is the exact request expected. The group id keeps its slash in the history path but
// becomes G%2F1 in the rules query, a single event id is wrapped in a list, and a rule that has an
// id is sent with PUT instead of POST.
test.each([
  ['GET /v1.0/endmarket/email-exists?email=a%2B1%40b.c', () => checkEmail('a+1@b.c')],
  ['GET /v1.0/events/history/G/1', () => getEventsHistory()],
  ['GET /v1.0/events/history/G/1?limit=30&nextPage=a%26b', () => getEventsHistory(30, 'a&b')],
  ['POST /v1.0/events/history/read {"ids":["e"]}', () => readEventById('e')],
  ['POST /v1.0/events/history/read {"ids":["e","f"]}', () => readEventById(['e', 'f'])],
  ['POST /v1.0/rules?groupId=G%2F1 {"name":"new"}', () => createRule({ name: 'new' } as Rule)],
  ['PUT /v1.0/rules?groupId=G%2F1 {"id":"r"}', () => createRule({ id: 'r' } as Rule)],
])('%s', async (expected, call) => {
  await signIn();
  expect((await call())[1]).toBeNull();
  const request = await untilReceived();
  // The trim removes the space that an empty body leaves at the end.
  expect(`${request?.method} ${request?.url} ${request?.body}`.trim()).toBe(expected);
});

test('the PIN to be tested goes out, not the stored one', async () => {
  await signIn();
  // The stored session has the PIN 1234 and the tenant user TU; both arguments must replace those
  // values, while customer id and token still come from the session.
  await pinValidate('9999', 'other');
  expect(server.received[0]?.headers).toMatchObject({
    'x-pin': '9999',
    'x-tenant-user-id': 'other',
    'x-customer-id': '7',
    authorization: 'T',
  });
});

test('the arguments of a first user request stand in for the missing session', async () => {
  // Nobody has signed in since storage was cleared, so id and token can come from the arguments
  // alone.
  await getUserInfo('U', 'fresh');
  expect(server.received[0]).toMatchObject({
    url: '/v1.0/endmarket/users/U',
    headers: { authorization: 'fresh', 'x-customer-id': 'U' },
  });
});

// Both bodies arrive with status 200, so the status cannot be what marks the feed as failed.
test.each(['', {}])('a feed that says %o is a failed one', async (body) => {
  server.play = answer(200, body);
  const onError = vi.fn();
  await store.dispatch(qeloWorldThunks.getData(`${buildSettings.BASE_URL}/feed.json`, undefined, onError));
  // The failure has to show in two places, the callback and the store, and loading must have
  // ended.
  expect(onError).toHaveBeenCalledWith(expect.any(Error));
  expect(store.getState().qeloWorld).toMatchObject({ loading: false, error: expect.any(Error) });
});

test('an answer without a one-time token is none', async () => {
  // Points the partner address at the scripted server, whose default answer has no
  // `oneTimeAuthToken`.
  buildSettings.PARTNER_AUTH_URL = buildSettings.BASE_URL;
  expect(await getOneTimeToken()).toEqual([null, null]);
});

test('the usage archive keeps its bytes; a lost connection is an error, and so is a page or a refusal under status 200', async () => {
  await signIn();
  await files.writeText('/data/a.zip', 'archive');
  server.play = answer(500, 'full');
  // A status of 500 comes back as a response in the first place of the pair, not as an error in
  // the second.
  expect(await sendCalculatedData('a.zip', '/data/a.zip')).toEqual([
    expect.objectContaining({ status: 500 }),
    null,
  ]);
  expect(server.received[0]).toMatchObject({ method: 'PUT', body: 'archive' });
  server.play = answer(200, 'stored archive');
  // The body goes into the file, so the pair holds no more than the status.
  expect(await getCalculatedData('b.zip', '/data/b.zip')).toEqual([{ status: 200 }, null]);
  expect(await files.readText('/data/b.zip')).toBe('stored archive');
  const refusal = answer(200, { result: { code: 403 } });
  // Three ways to fail without an error status: no connection, a web page from some network in
  // between, and a refusal written in the body. Upload and reset must report each of them as an
  // error.
  for (const play of [offline, answer(200, '<html>Welcome to our hotel</html>'), refusal]) {
    server.play = play;
    expect((await sendCalculatedData('a.zip', '/data/a.zip'))[1]).toBeTruthy();
    expect((await resetCalculatedData('a.zip'))[1]).toBeTruthy();
  }
});

test('the CRM gets what the market lists, objects as text, and nothing else', async () => {
  await signIn();
  CurrentTenantHolder.set({ crm_enrichments: ['known'] });
  // Neither of these two calls may send anything. If one did, its request would be the first
  // received and the comparison below would fail.
  await setUserSettings({ settingName: 'unknown', value: 1 });
  await setCRMEnrichments([{ crmEnrichmentName: 'unknown', value: true }]);
  // Two entries share the listed name, but just the first is expected to arrive, with its object
  // value as the text {"a":1}.
  await setCRMEnrichments([
    { crmEnrichmentName: 'known', value: { a: 1 } },
    Object.assign({ crmEnrichmentName: 'known', value: true }, { extra: 1 }),
  ]);
  const enrichments = JSON.parse((await untilReceived())?.body ?? '');
  expect(enrichments).toEqual({
    emailAddress: 'a@b.c',
    enrichments: [{ crmEnrichmentName: 'known', value: '{"a":1}' }],
    updatedAt: expect.any(String),
  });
  // Emptied again, because `untilReceived` returns the first request and would otherwise find the
  // enrichments.
  server.received.length = 0;
  await setUserSettings({ settingName: 'known', value: { optin: true } }, true);
  const setting = JSON.parse((await untilReceived())?.body ?? '');
  // The value is itself JSON inside a JSON body, hence the second parse. A timestamp is expected
  // next to the value that was passed in.
  expect(JSON.parse(setting.value)).toEqual({ optin: true, timestamp: expect.any(String) });
});

/**
 * Builds a market with one service and both lookup addresses on the scripted server. The ampersand
 * in the key would split the query if it were not encoded, and the locale fr_CA is expected to go
 * out as fr-ca.
 */
const lookup = (service: string): AppConfig => ({
  locale: 'fr_CA',
  tenant: {
    supported_services: [service],
    addr_auto_complete_key: 'K&Y',
    urls: {
      fr_CA: {
        ADDR_AUTO_COMPLETE_SEARCH: `${buildSettings.BASE_URL}/search`,
        ADDR_AUTO_COMPLETE_DETAIL: `${buildSettings.BASE_URL}/detail`,
      },
    },
  },
});

// Same search and same id for both services. The last part of each search is the container, named
// `LastId` or `Container`, and the pipe in the id is encoded for the first service alone.
test.each([
  {
    service: 'ONBOARDING_ADDRESS_POSTES',
    search:
      'GET /search?Key=K%26Y&SearchTerm=1%20rue&Country=CA&MaxResults=5&LanguagePreference=fr-ca&LastId=c',
    details: 'GET /detail?Key=K%26Y&Id=CA%7C1&LanguagePreference=fr-ca',
  },
  {
    service: 'ONBOARDING_ADDRESS_LOQATE',
    search: 'POST /search?Key=K%26Y&Text=1%20rue&Countries=CA&Limit=5&Language=fr-ca&Container=c',
    details: 'GET /detail?Key=K%26Y&Language=fr-ca&Id=CA|1',
  },
])('addresses are looked up as $service wants it', async ({ service, search, details }) => {
  // The list may be empty but has to be there, since a lookup accepts no body without it.
  server.play = answer(200, { Items: [] });
  await setAppConfig(lookup(service));
  await doSearchAddress('1 rue', 'CA', 5, 'c');
  await getAddressDetails('CA|1');
  expect(server.received.map(({ method, url }) => `${method} ${url}`)).toEqual([search, details]);
});

test('a market without address search sends nothing', async () => {
  // The addresses are configured here; what is missing is a service that the lookup knows. The
  // call must fail before any request leaves.
  await setAppConfig(lookup('NONE'));
  await expect(doSearchAddress('1 rue', 'CA', 5)).rejects.toThrow();
  expect(server.received).toEqual([]);
});

// Two tenants share the country CA, so the country alone picks neither of them; with the province
// CA-QC the choice is clear. DE has one tenant and needs no province.
test.each([
  { country: '', province: '', picked: undefined },
  { country: 'DE', province: '', picked: 'de' },
  { country: 'CA', province: '', picked: undefined },
  { country: 'CA', province: 'CA-QC', picked: 'qc' },
])('a build for "$country" "$province" starts in $picked', async ({ country, province, picked }) => {
  // The settings object is shared between the cases, so each one sets both fields, even to empty
  // text.
  Object.assign(buildSettings, { COUNTRY_CODE: country, PROVINCE_CODE: province });
  const tenants = [
    { tenantId: 'de', country_iso: 'DE', province_iso: '', supported_locales: [{ de_DE: 'Deutsch' }] },
    { tenantId: 'qc', country_iso: 'CA', province_iso: 'CA-QC' },
    { tenantId: 'on', country_iso: 'CA', province_iso: 'CA-ON' },
  ];
  server.play = (request, response) => {
    // A request for one configuration has its id after this part of the path and gets that tenant;
    // any other request gets the list. For a path ending in /configurations/de the id is de.
    const id = request.url?.split('/configurations/')[1];
    answer(200, { data: id ? { tenantId: id } : tenants })(request, response);
  };
  const found = await getTenantConfigFromEnv();
  expect(found?.tenantDetails?.tenantId).toBe(picked);
  // The locale is the key of the tenant's one supported entry, de_DE. The tenant qc lists no
  // locales, so none is expected.
  expect(found?.locale).toBe(picked === 'de' ? 'de_DE' : undefined);
});

// A token counts as verified and received. An empty token counts as verified just where the market
// confirms registrations by email, and a token that is undefined fails even there.
test.each([
  { token: 'T', services: [], result: { ageVerified: true, gotToken: true } },
  { token: '', services: [], result: { ageVerified: false, gotToken: false } },
  {
    token: '',
    services: ['ONBOARDING_EMAIL_REG_VERIFICATION'],
    result: { ageVerified: true, gotToken: false },
  },
  {
    token: undefined,
    services: ['ONBOARDING_EMAIL_REG_VERIFICATION'],
    result: { ageVerified: false, gotToken: false },
  },
])('a registration with token $token under $services', async ({ token, services, result }) => {
  const registered = await setUserConfig({ supported_services: services }, {}, { token, user: { id: '1' } });
  expect(registered).toEqual(result);
  // The user is stored when the age counts as verified, with or without a token; otherwise nothing
  // is kept.
  expect((await getUser())[0]?.user?.id).toBe(result.ageVerified ? '1' : undefined);
});

test('the campaign of a followed link is kept until it was reported', async () => {
  // The campaign is sent as an enrichment, so the market has to list the name `utm_data` for the
  // report at the end to go out.
  CurrentTenantHolder.set({ crm_enrichments: ['utm_data'] });
  setupBranchIoListener();
  // Neither of the first two links may be kept: this one says nothing about a guaranteed match,
  // and the next one comes with an error.
  sdkControl.openDeepLink({ error: null, params: { '+clicked_branch_link': true } });
  sdkControl.openDeepLink({
    error: 'lost',
    params: { '+clicked_branch_link': true, '+match_guaranteed': true },
  });
  expect(await getBranchIoDataForRegistration()).toBe('');
  // Here `+match_guaranteed` is present but false, and the link is kept all the same.
  const params = { '+clicked_branch_link': true, '+match_guaranteed': false, campaign: 'spring' };
  sdkControl.openDeepLink({ error: null, params });
  expect(await getBranchIoDataForRegistration()).toBe(JSON.stringify(params));
  await exportBranchIoData();
  // Reporting clears the stored campaign, so a later export does not find it again.
  expect((await getAppConfig())[0]?.branchIoParams).toBeNull();
  expect((await untilReceived())?.body).toContain('spring');
});
