// @vitest-environment node
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { keyedHash } from '#app/foundation/keyedHash';
import { encryptWithPassphrase } from '#app/foundation/passphraseCipher';
import { seededAccounts } from './seed';
import { type Backend, startBackend } from './server';

// Vitest allows 5 seconds for a test and 10 for a hook by default; here tests send many requests
// in turn, and hooks start and seed whole servers.
vi.setConfig({ testTimeout: 30_000, hookTimeout: 30_000 });

type Reply = {
  status: number;
  // biome-ignore lint/suspicious/noExplicitAny: each test reads another answer
  body: any;
};
/**
 * The body stands apart; whatever else is given here goes out as a header.
 */
type Options = { body?: unknown; [header: string]: unknown };
type Session = { token: string; userId: string };

/**
 * Holds the backends that still have to be closed. One that is started without being pushed here
 * would outlive its tests.
 */
const running: Backend[] = [];

/**
 * Port 0 lets several backends run side by side. Without a data file the state lives in memory and
 * begins with the seeded accounts.
 */
async function start(dataFile: string | null = null) {
  const started = await startBackend({ port: 0, dataFile });
  running.push(started);
  return started;
}

/**
 * The splice empties the list while handing over its items, so a later call does not close the
 * same backend again.
 */
const stopAll = () => Promise.all(running.splice(0).map((each) => each.close()));

/**
 * Takes "METHOD /path" in one text, so the path must hold no bare space. Texts and bytes go out as
 * they are, anything else as JSON; without a body, stringify gives undefined and nothing is sent.
 * An answer that begins like JSON but is cut short makes this throw, which the tests of faults
 * rely on.
 */
async function ask({ url }: Backend, request: string, { body, ...headers }: Options = {}): Promise<Reply> {
  const [method, path] = request.split(' ');
  const response = await fetch(url + path, {
    method,
    headers: headers as Record<string, string>,
    body: body instanceof Uint8Array || typeof body === 'string' ? (body as BodyInit) : JSON.stringify(body),
  });
  const text = await response.text();
  return {
    status: response.status,
    body: text.startsWith('{') || text.startsWith('[') ? JSON.parse(text) : text,
  };
}

/**
 * Returns the data of the answer without looking at the status; a refused login carries no data
 * and gives undefined.
 */
async function login(backend: Backend, name: keyof typeof seededAccounts): Promise<Session> {
  const { email, password } = seededAccounts[name];
  return (await ask(backend, 'POST /v1.0/endmarket/login', { body: { email, password } })).body.data;
}

/**
 * The token stands in Authorization without a scheme before it. The id must belong to the same
 * account, or the backend answers 403.
 */
const as = ({ token, userId }: Session) => ({ Authorization: token, 'X-customer-id': userId });

/**
 * Finds the thing by the same two steps as a client: the list of groups gives the id, the details
 * of the group give the uuids. Both times the first entry is taken.
 */
async function customerThing(backend: Backend, session: Session) {
  const groups = await ask(backend, 'GET /v1.0/groups', as(session));
  const groupId = groups.body.data[0].id;
  const details = await ask(backend, `GET /v1.0/groups/${groupId}`, as(session));
  return { groupId, uuid: details.body.data[0].uuids[0] as string };
}

/**
 * The vendor is fixed, so the uuid has to be that of a customer thing, as customerThing returns
 * it.
 */
const command = (uuid: string, property_type: string, property_data: unknown) => ({
  vendor: 'CUSTOMER',
  uuid,
  property_type,
  property_data,
});

/**
 * A valid sign-up that the tests vary. Within one backend each further account needs its own
 * email, since a second sign-up with the same address gets 409. The birthday is a real leap day.
 */
const newcomer = {
  email: 'clara@dozizu.example',
  password: 'Clara-2024!',
  firstName: 'Clara',
  lastName: 'Herbst',
  dateOfBirth: '1992/02/29',
};

// These tests share one backend and its state, so what one changes stays for those after it. Tests
// that delete or confirm an account therefore sign up one of their own.
describe('one backend', () => {
  let backend: Backend;
  let anna: Session;
  let ben: Session;

  beforeAll(async () => {
    backend = await start();
    [anna, ben] = await Promise.all([login(backend, 'anna'), login(backend, 'ben')]);
  });
  afterAll(stopAll);

  test('refuses what is wrong, each with its own answer', async () => {
    // Anna's ids are real ones, so the 404 that Ben gets for them comes from whose they are and
    // not from a wrong id.
    const { uuid, groupId } = await customerThing(backend, anna);
    const annas = as(anna);
    // No token or a made-up one gives 401, a token with the id of another customer 403, and things
    // of another account 404, as if they did not exist. The body of 1,000,001 spaces is one byte
    // over the default limit. In the last row %zz is no valid escape, so decoding the path fails
    // with 400.
    const wrong: [request: string, options: Options, status: number][] = [
      ['GET /v1.0/groups', {}, 401],
      ['GET /v1.0/groups', { Authorization: 'made-up' }, 401],
      ['GET /v1.0/groups', { ...annas, 'X-customer-id': ben.userId }, 403],
      [`GET /v1.0/endmarket/users/${ben.userId}`, annas, 404],
      [`GET /v1.0/groups/${groupId}`, as(ben), 404],
      [`GET /v1.0/things?vendor=CUSTOMER&uuids=${uuid}`, as(ben), 404],
      [`GET /v1.0/things?vendor=QELO_DEVICE&uuids=${uuid}`, annas, 404],
      ['POST /v1.0/commands', { ...annas, body: command('unknown', 'TC', 'accepted') }, 404],
      ['POST /v1.0/commands', { ...annas, body: command(uuid, 'TC', null) }, 400],
      ['POST /v1.0/commands', { ...annas, body: '{"vendor":' }, 400],
      ['POST /v1.0/commands', { ...annas, body: ' '.repeat(1_000_001) }, 413],
      ['PUT /v1.0/usage-tracker/calculated-data/..%2Fstate.zip', { ...annas, body: 'x' }, 400],
      ['GET /v1.0/tenants/configurations/XX', {}, 404],
      ['DELETE /v1.0/groups', annas, 405],
      ['POST /v1.0/endmarket/login', { body: { email: seededAccounts.anna.email, password: 'wrong' } }, 401],
      ['POST /v1.0/endmarket/users', { 'X-tenant-id': 'DE', body: { ...newcomer, password: 'weak' } }, 400],
      [
        'POST /v1.0/endmarket/users',
        { 'X-tenant-id': 'DE', body: { ...newcomer, dateOfBirth: '2020/01/01' } },
        400,
      ],
      ['GET /content/assets/..%2f..%2fbackend%2fseed.ts', {}, 404],
      ['GET /%2e%2e/package.json', {}, 404],
      ['GET /%zz', {}, 400],
    ];
    for (const [request, options, status] of wrong) {
      // The request is compared along with its status, so that a failure names the row it comes
      // from.
      expect([request, (await ask(backend, request, options)).status]).toEqual([request, status]);
    }
  });

  test('keeps properties as texts and dates each change', async () => {
    const { uuid } = await customerThing(backend, ben);
    for (const [value, kept] of [
      [true, 'true'],
      [1999, '1999'],
      ['accepted', 'accepted'],
    ]) {
      // The same type is written three times over, each time with another kind of value; the
      // numbers and booleans must come back as texts.
      await ask(backend, 'POST /v1.0/commands', { ...as(ben), body: command(uuid, 'OPT_IN_STATS', value) });
      const { body } = await ask(backend, `GET /v1.0/things?vendor=CUSTOMER&uuids=${uuid}`, as(ben));
      const stored = body.data[0].properties.filter(({ type }: { type: string }) => type === 'OPT_IN_STATS');
      // Exactly one entry may remain: a new value replaces the old one instead of standing beside
      // it.
      expect(stored).toEqual([{ type: 'OPT_IN_STATS', data: kept, last_update: expect.any(String) }]);
      // The stored date has no zone. With Z added it is read as UTC; without it, the parser would
      // take local time and be hours off in most zones.
      expect(Math.abs(Date.parse(`${stored[0].last_update}Z`) - Date.now())).toBeLessThan(60_000);
    }
  });

  test('merges the extra entries of a user by their keys', async () => {
    const update = (userExtra: object[]) =>
      ask(backend, `PUT /v1.0/endmarket/users/${ben.userId}`, { ...as(ben), body: { userExtra } });
    const first = await update([
      { key: 'DOZIZU_EVER_LOGGED', value: true },
      { key: 'COLOUR', value: 'red' },
    ]);
    // Sends COLOUR alone; the other key must survive although this update does not name it.
    const second = await update([{ key: 'COLOUR', value: 'blue' }]);
    const [logged, colour] = second.body.data.user.userExtra;
    // Comparing the whole entry shows that its dates are untouched as well as its value.
    expect(logged).toEqual(first.body.data.user.userExtra[0]);
    expect(logged).toMatchObject({ value: 'true', createdAt: expect.any(String) });
    expect(colour).toMatchObject({ key: 'COLOUR', value: 'blue' });
  });

  test('opens a vault to its PIN and to its security answer only', async () => {
    const account = await ask(backend, 'POST /v1.0/endmarket/users', { 'X-tenant-id': 'GB', body: newcomer });
    const clara: Session = account.body.data;
    // The same derivation as in the seed: the account id is the key, and id and PIN together are
    // the text.
    const vaultId = (pin: string) => keyedHash(clara.userId, clara.userId + pin);
    // PIN and id are sent together and always fit each other, so a wrong PIN also brings a wrong
    // id. The body is spread in only when there is one, as GET requests may not carry any.
    const call = (request: string, pin: string, body?: object) =>
      ask(backend, request, {
        ...as(clara),
        'X-tenant-id': 'GB',
        'X-pin': pin,
        'X-tenant-user-id': vaultId(pin),
        ...(body && { body }),
      });
    // Reads the code inside the body, since a wrong PIN is answered with status 200 too; 0 means
    // that it fits.
    const validate = async (pin: string) =>
      (await call('GET /v1.0/vault/pin/validate', pin)).body.result.code;
    // Sent with the PIN 0000, which is not the right one: the answer has to be enough by itself.
    const answer = async (securityAnswer: string) =>
      (
        await call('POST /v1.0/vault/security-answer/validate', '0000', {
          customerId: clara.userId,
          securityAnswer,
        })
      ).body.data;

    // Before anything is stored, even the later PIN must fail.
    expect(await validate('2468')).not.toBe(0);
    await call('POST /v1.0/vault/tenant/user-id/store', '2468');
    // The answer together with the name of its question is the passphrase. That is why the same
    // "rex" with QUESTION_2 is not valid below.
    const encryptedPin = await encryptWithPassphrase('2468', 'rexQUESTION_1');
    await call('POST /v1.0/vault/pin/store', '2468', { encryptedPin });
    expect(await validate('2468')).toBe(0);
    expect(await call('GET /v1.0/vault/pin/validate', '1357')).toMatchObject({ status: 200 });
    expect(await validate('1357')).not.toBe(0);
    expect(await answer('rexQUESTION_2')).toEqual({ valid: false });
    // A right answer hands back the id of the vault, although the request came with the id for
    // 0000.
    expect(await answer('rexQUESTION_1')).toEqual({ valid: true, tenant_user_id: vaultId('2468') });

    // Moves the vault from the id of 2468 to that of 1357. The second call still names the old id,
    // under which there is no vault any more, hence 404.
    const renew = () =>
      call('POST /v1.0/vault/tenant/user-id/update', '2468', { newTenantUserID: vaultId('1357') });
    expect((await renew()).status).toBe(200);
    expect((await renew()).status).toBe(404);
    expect(await validate('1357')).toBe(0);
    expect(await validate('2468')).not.toBe(0);
  });

  test('the seeded vault opens with the documented PIN and answer', async () => {
    const { pin } = seededAccounts.anna;
    // Worked out from the documented PIN alone, so the test fails if the seed derives its id in
    // another way.
    const tenantUserId = keyedHash(anna.userId, anna.userId + pin);
    const headers = { ...as(anna), 'X-pin': pin, 'X-tenant-user-id': tenantUserId };
    expect((await ask(backend, 'GET /v1.0/vault/pin/validate', headers)).body.result.code).toBe(0);
    const body = { customerId: anna.userId, securityAnswer: 'rexVAULT_STEP_QUESTION_1' };
    const reply = await ask(backend, 'POST /v1.0/vault/security-answer/validate', { ...headers, body });
    expect(reply.body.data).toEqual({ valid: true, tenant_user_id: tenantUserId });
  });

  test('pages through the events, newest first, without the hidden ones', async () => {
    const { groupId } = await customerThing(backend, anna);
    const page = async (query: string) =>
      (await ask(backend, `GET /v1.0/events/history/${groupId}?${query}`, as(anna))).body.data;
    // This full list is the measure for the rest: the smaller pages must be slices of it.
    const { events } = await page('limit=100');
    const first = await page('limit=1');
    expect(first.events).toEqual(events.slice(0, 1));
    // next_page continues right behind the last event given: after a page of 1, a page of 2 brings
    // the events at index 1 and 2.
    expect((await page(`limit=2&nextPage=${first.next_page}`)).events).toEqual(events.slice(1, 3));

    const ids = [events[0].event_id];
    await ask(backend, 'POST /v1.0/events/history/read', { ...as(anna), body: { ids } });
    expect((await page('limit=1')).events[0].read).toBe(true);
    // Hiding comes last, because the event is then missing from the history on this shared
    // backend. The others must keep their order.
    await ask(backend, 'POST /v1.0/events/history/hide', { ...as(anna), body: { ids } });
    expect((await page('limit=100')).events).toEqual(events.slice(1));
  });

  test('a rule whose hour has come leaves its tip in the history once', async () => {
    const { groupId, uuid } = await customerThing(backend, ben);
    // Due on 2 January of the given year at 10:05. The year is also part of the name, so two rules
    // for one year share a name.
    const rule = (year: string) => ({
      name: `Rule_${year}`,
      description: '{"type":"SUGGESTIONS_PAIR"}',
      calendars: [{ minute: '05', hour: '10', day: '02', month: '01', year, week_days: ['*'] }],
      commands: [command(uuid, 'SEND_TIP', 'SUGGESTIONS_PAIR')],
    });
    // Three posts leave two rules: both from 2024 have the same name and count once. The one for
    // 2999 is not due yet.
    for (const year of ['2024', '2024', '2999']) {
      await ask(backend, `POST /v1.0/rules?groupId=${groupId}`, { ...as(ben), body: rule(year) });
    }
    expect((await ask(backend, `GET /v1.0/rules?groupId=${groupId}`, as(ben))).body.data).toHaveLength(2);
    const history = async () =>
      (await ask(backend, `GET /v1.0/events/history/${groupId}`, as(ben))).body.data.events;
    // Reads the history once before the reading that counts. Were the tip left at each reading,
    // the second would show it twice.
    await history();
    const tips = (await history()).filter(({ timestamp }: { timestamp: string }) =>
      timestamp.startsWith('2024'),
    );
    // The tip bears the time at which the rule was due, not the time of the reading.
    expect(tips.map(({ timestamp }: { timestamp: string }) => timestamp)).toEqual([
      '2024-01-02T10:05:00.0000Z',
    ]);
  });

  test('two sign-ups with one address at once make one account', async () => {
    const body = { ...newcomer, email: 'twice@dozizu.example' };
    // Both requests are under way before either is answered, so a check for the address that is
    // not joined to its taking would let both through.
    const replies = await Promise.all(
      [1, 2].map(() => ask(backend, 'POST /v1.0/endmarket/users', { 'X-tenant-id': 'DE', body })),
    );
    // Which of the two wins is open, so the statuses are sorted before they are compared.
    expect(replies.map(({ status }) => status).sort()).toEqual([200, 409]);
  });

  test('an account that is confirmed by e-mail has no session before', async () => {
    const body = { ...newcomer, email: 'sean@dozizu.example' };
    const created = await ask(backend, 'POST /v1.0/endmarket/users', { 'X-tenant-id': 'IE', body });
    // The sign-up itself succeeds, but its empty token means that there is no session yet.
    expect(created.body.data.token).toBe('');
    expect((await ask(backend, 'POST /v1.0/endmarket/login', { body })).status).toBe(403);
    const mailbox = (await ask(backend, 'GET /simulator/mail')).body as string;
    // Opens the first confirmation link in the simulated mailbox, as a reader of the mail would.
    // Only then does the same login give a token.
    await ask(backend, `GET ${/\/confirm\/[\w-]+/.exec(mailbox)?.[0]}`);
    expect((await ask(backend, 'POST /v1.0/endmarket/login', { body })).body.data.token).not.toBe('');
  });

  test('a new password set by e-mail confirms the account too', async () => {
    const body = { ...newcomer, email: 'una@dozizu.example' };
    await ask(backend, 'POST /v1.0/endmarket/users', { 'X-tenant-id': 'IE', body });
    // No confirmation link is opened in this test; the login at the end can succeed only through
    // the new password.
    await ask(backend, 'POST /v1.0/endmarket/reset-password', { body });
    const mailbox = (await ask(backend, 'GET /simulator/mail')).body as string;
    // The page takes a form. As a text it passes through ask unchanged, whereas an object would
    // become JSON.
    const newPassword = new URLSearchParams({ newPassword: body.password }).toString();
    await ask(backend, `POST ${/\/new-password\/[\w-]+/.exec(mailbox)?.[0]}`, { body: newPassword });
    expect((await ask(backend, 'POST /v1.0/endmarket/login', { body })).status).toBe(200);
  });

  test('the web login hands its session to the app', async () => {
    const { email, password } = seededAccounts.ben;
    const submit = (given: Record<string, string>) =>
      ask(backend, 'POST /pages/fr_FR/login', { body: new URLSearchParams(given).toString() });
    expect((await submit({ email, password: '<b>' })).status).toBe(401);
    // The link stands in an HTML attribute, so the match ends at the quote, and the & written as
    // &#38; is turned back before the address is parsed.
    const link = /dozizu:[^"]+/.exec((await submit({ email, password })).body)?.[0].replace('&#38;', '&');
    const { token, userId } = Object.fromEntries(new URL(link ?? '').searchParams) as Session;
    const path = `GET /v1.0/endmarket/users/${userId}`;
    // Using the token on the account shows that the link carries a working session and not just
    // something of the right shape.
    expect((await ask(backend, path, as({ token, userId }))).body.data.user.email).toBe(email);
  });

  test('a deleted account is gone for the session that outlives it', async () => {
    const body = { ...newcomer, email: 'dora@dozizu.example' };
    const created = await ask(backend, 'POST /v1.0/endmarket/users', { 'X-tenant-id': 'DE', body });
    const dora: Session = created.body.data;
    const { email, password } = body;
    // Deletes by form with email and password, not with the session, so the token of dora is still
    // in her hands afterwards.
    await ask(backend, 'POST /pages/de_DE/delete-account', {
      body: new URLSearchParams({ email, password }).toString(),
    });
    const own = await ask(backend, `GET /v1.0/endmarket/users/${dora.userId}`, as(dora));
    // The account's own address answers 404 with a particular code, while other calls with the
    // same token get a plain 401.
    expect([own.status, own.body.result.code]).toEqual([404, 5095]);
    expect((await ask(backend, 'GET /v1.0/groups', as(dora))).status).toBe(401);
  });

  test('every address of every market leads somewhere', async () => {
    const { body } = await ask(backend, 'GET /v1.0/tenants/configurations');
    // Markets share addresses; the set has each fetched once.
    const addresses = new Set<string>();
    for (const { tenantId } of body.data) {
      const { data } = (await ask(backend, `GET /v1.0/tenants/configurations/${tenantId}`)).body;
      // Each entry of supported_locales is an object with the locale as its key. The urls must
      // have the same locales in the same order.
      expect(Object.keys(data.urls)).toEqual(data.supported_locales.flatMap(Object.keys));
      for (const urls of Object.values<Record<string, string>>(data.urls)) {
        for (const [name, address] of Object.entries(urls)) {
          // These three names are left out and not fetched.
          if (!/^(AEM_ASSETS|MARKET_ENABLE_URL|ZEZE_URL)$/.test(name)) addresses.add(address);
        }
      }
    }
    // Failures are gathered rather than thrown, so one run lists every address that leads nowhere.
    const failures: string[] = [];
    for (const address of addresses) {
      // Stands before the fetch, so an address outside this backend ends the test before a request
      // goes there.
      expect(address.startsWith(backend.url)).toBe(true);
      const query = `Key=SIMULATED-ADDRESS-KEY`;
      // Some addresses have a query already; the key then joins it with & instead of starting a
      // second one with ?.
      const response = await fetch(`${address}${address.includes('?') ? '&' : '?'}${query}`, {
        headers: { 'X-Api-Key': 'key' },
      });
      if (!response.ok) failures.push(`${response.status} ${address}`);
    }
    expect(failures).toEqual([]);
  });

  test('an address is found by its street, its houses and its details', async () => {
    const look = async (query: string) =>
      (await ask(backend, `GET /address/${query}&Key=SIMULATED-ADDRESS-KEY`)).body.Items;
    const [street] = await look('search?Text=invaliden%20berlin&Countries=DE');
    expect(street).toMatchObject({ Text: 'Invalidenstraße', Type: 'Street' });
    // Container names the street that was found before, and the search then gives its houses; the
    // text is a mere x here.
    const [house] = await look(`search?Text=x&Countries=DE&Container=${street.Id}`);
    expect(await look(`details?Id=${house.Id}`)).toMatchObject([
      { Line1: 'Invalidenstraße 1', City: 'Berlin', CountryIso2: 'DE' },
    ]);
    // With a house number in the text, the first hit can be looked up at once, without the step
    // through the street. The text reads "gartenstr. 7a, 10115", so a shortened street has to be
    // found too.
    const [flat] = await look('search?Text=gartenstr.%207a%2C%2010115&Countries=DE');
    expect(await look(`details?Id=${flat.Id}`)).toMatchObject([{ Line1: 'Gartenstraße 7a' }]);
  });

  test('the log and the switches give no secret away', async () => {
    const body = { email: seededAccounts.ben.email, password: seededAccounts.ben.password };
    await ask(backend, 'POST /v1.0/endmarket/login?token=hidden-in-the-query', { body });
    // With .zip this piece of the path has 68 characters, above the 40 from which the log replaces
    // a piece. The whole piece goes, ending included, and the logged path ends in "…".
    const secret = 'a'.repeat(64);
    await ask(backend, `DELETE /v1.0/usage-tracker/calculated-data/${secret}.zip`, as(ben));
    const logged = () => backend.requests().map(({ path }) => path);
    // An entry is added when the response closes, which can be after the client has read its
    // answer, so the test waits for it.
    await vi.waitFor(() => expect(logged()).toContain('/v1.0/usage-tracker/calculated-data/…'));
    const log = JSON.stringify((await ask(backend, 'GET /simulator/requests')).body);
    for (const hidden of [body.password, body.email, ben.token, 'hidden-in-the-query', secret]) {
      expect(log).not.toContain(hidden);
    }
    // Browsers set this header by themselves; a request that comes from a page of another site is
    // refused here.
    const elsewhere = await ask(backend, 'GET /simulator/mail', { 'Sec-Fetch-Site': 'cross-site' });
    expect(elsewhere.status).toBe(403);
  });
});

describe('faults on demand', () => {
  let backend: Backend;
  beforeAll(async () => {
    backend = await start();
  });
  // The backend is shared, and a fault without times would go on into the next test.
  afterEach(() => backend.faults.clear());
  afterAll(stopAll);

  // Needs no login and answers 200 when no fault is set, so any other outcome comes from the
  // fault.
  const probe = () => ask(backend, 'GET /query').then(({ status, body }) => ({ status, body }));

  test('a status, a body, and only as often as asked', async () => {
    backend.faults.add({ path: '/query', status: 503, times: 2 });
    expect([(await probe()).status, (await probe()).status, (await probe()).status]).toEqual([503, 503, 200]);
    // The cut JSON is sent exactly as given with status 200. It begins with a brace, so ask tries
    // to parse it and throws.
    backend.faults.add({ path: '/que*', body: '{"result":', times: 1 });
    await expect(probe()).rejects.toThrow();
    // The misspelt key is on purpose: an unknown key is refused rather than passed over, which
    // would leave a fault that does nothing.
    expect(
      (await ask(backend, 'POST /simulator/faults', { body: { path: '/query', stauts: 1 } })).status,
    ).toBe(400);
  });

  test('the change of a single property', async () => {
    const anna = await login(backend, 'anna');
    const { uuid } = await customerThing(backend, anna);
    // The path is the same for every command; the fault looks at the property_type in the body to
    // tell them apart.
    backend.faults.add({ path: '/v1.0/commands', property: 'OPT_IN_STATS', status: 500 });
    const change = async (type: string) =>
      (await ask(backend, 'POST /v1.0/commands', { ...as(anna), body: command(uuid, type, 'refused') }))
        .status;
    expect([await change('OPT_IN_STATS'), await change('MANAGENOTIFICATION')]).toEqual([500, 200]);
  });

  test('no network and no answer', async () => {
    backend.faults.add({ path: '*', offline: true, times: 1 });
    // This is the message of Node's fetch when the connection breaks, as opposed to an answer with
    // an error status.
    await expect(probe()).rejects.toThrow('fetch failed');
    backend.faults.add({ path: '*', silent: true, times: 1 });
    const given = new AbortController();
    const waiting = fetch(`${backend.url}/query`, { signal: given.signal });
    // The list is empty once the silent fault has been used up, so the waiting request has met it.
    // A probe sent earlier could take the fault itself and hang.
    await vi.waitFor(() => expect(backend.faults.list()).toEqual([]));
    expect((await probe()).status).toBe(200);
    // No answer will come for the silent request; only giving it up ends the wait.
    given.abort();
    await expect(waiting).rejects.toThrow();
  });

  test('a lost answer leaves the work done', async () => {
    const ben = await login(backend, 'ben');
    const { uuid } = await customerThing(backend, ben);
    backend.faults.add({ path: '/v1.0/commands', offline: true, afterwards: true, times: 1 });
    const body = command(uuid, 'TC', 'accepted');
    await expect(ask(backend, 'POST /v1.0/commands', { ...as(ben), body })).rejects.toThrow();
    // The client got no answer, so the state is read directly to see that the command was carried
    // out.
    const things = backend.state.accounts.flatMap((account) => account.things);
    expect(things.find((thing) => thing.uuid === uuid)?.properties).toContainEqual(
      expect.objectContaining({ type: 'TC', data: 'accepted' }),
    );
  });
});

describe('a restart', () => {
  let folder: string;
  let dataFile: string;
  beforeEach(() => {
    folder = mkdtempSync(join(tmpdir(), 'dozizu-backend-'));
    dataFile = join(folder, 'backend.json');
  });
  afterEach(async () => {
    // The backends are closed before the folder goes, as they write their data file into it.
    await stopAll();
    rmSync(folder, { recursive: true });
  });

  test('loses nothing that was answered, and keeps no secret in clear', async () => {
    const before = await start(dataFile);
    const ben = await login(before, 'ben');
    const { uuid } = await customerThing(before, ben);
    const types = Array.from({ length: 40 }, (_, index) => `MARK_${index}`);
    // The bytes 0 and 255 would not come through a detour over UTF-8 text unharmed.
    const archive = new Uint8Array([80, 75, 0, 255]);
    // All writes go out at once, so their saves overlap; a save that wrote an older state over a
    // newer one would show as a missing mark.
    await Promise.all([
      ...types.map((type) =>
        ask(before, 'POST /v1.0/commands', { ...as(ben), body: command(uuid, type, 'accepted') }),
      ),
      ask(before, 'PUT /v1.0/usage-tracker/calculated-data/mine.zip', { ...as(ben), body: archive }),
      ask(before, 'POST /v1.0/usage-tracker/raw-data', { ...as(ben), body: [{ puffID: 1 }, { puffID: 2 }] }),
    ]);

    // The first one is still running: nothing was written on its way out.
    const after = await start(dataFile);
    // Compares the complete state, so anything that is held in memory but not written to the file
    // is noticed.
    expect(after.state).toEqual(before.state);
    // Uses the token from before the restart: sessions last beyond it as well.
    const { body } = await ask(after, `GET /v1.0/things?vendor=CUSTOMER&uuids=${uuid}`, as(ben));
    const kept = body.data[0].properties.map(({ type }: { type: string }) => type);
    // The thing has other properties too, and the order in which the marks arrived is open.
    expect(kept).toEqual(expect.arrayContaining(types));
    const download = await fetch(`${after.url}/v1.0/usage-tracker/calculated-data/mine.zip`, {
      headers: as(ben),
    });
    expect(new Uint8Array(await download.arrayBuffer())).toEqual(archive);

    const written = readFileSync(dataFile, 'utf8');
    expect(written).not.toContain(ben.token);
    expect(written).not.toContain(seededAccounts.ben.password);
  });

  test('with an unreadable file keeps it aside and begins anew', async () => {
    // Keeps the expected complaint out of the test output and counts it.
    const complaint = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    writeFileSync(dataFile, '{"version":1,"accou');
    const backend = await start(dataFile);
    // A login as Anna works only if the seed has run again for the new state.
    expect((await login(backend, 'anna')).token).not.toBe('');
    // The old content must be found unchanged in a second file, whose name contains "unreadable".
    const aside = readdirSync(folder).find((name) => name.includes('unreadable')) ?? '';
    expect(readFileSync(join(folder, aside), 'utf8')).toBe('{"version":1,"accou');
    expect(complaint).toHaveBeenCalledOnce();
    complaint.mockRestore();
  });
});

describe('files', () => {
  let folder: string;
  let backend: Backend;
  beforeAll(async () => {
    folder = mkdtempSync(join(tmpdir(), 'dozizu-app-'));
    // Some 2,000 characters that repeat, so that gzip brings them well below the 200 bytes checked
    // later.
    writeFileSync(join(folder, 'index.html'), `<!doctype html>${'app '.repeat(500)}`);
    writeFileSync(join(folder, 'film.mp4'), '0123456789');
    backend = await startBackend({ port: 0, appFolder: folder });
    // Started without the helper, which takes no app folder, so it has to be entered by hand for
    // stopAll to close it.
    running.push(backend);
  });
  afterAll(async () => {
    await stopAll();
    rmSync(folder, { recursive: true });
  });

  test('the app is sent compressed, once, and for every page of its own', async () => {
    const headers = { Accept: 'text/html', 'Accept-Encoding': 'gzip' };
    // No such file exists; the index page answers because the request accepts HTML.
    const page = await fetch(`${backend.url}/some/page`, { headers });
    expect(page.headers.get('content-encoding')).toBe('gzip');
    expect(Number(page.headers.get('content-length'))).toBeLessThan(200);
    expect(await page.text()).toContain('app app');
    const tag = page.headers.get('etag') ?? '';
    // The tag came from /some/page and is sent for /. The 304 shows that both are the same file.
    const again = await fetch(`${backend.url}/`, { headers: { ...headers, 'If-None-Match': tag } });
    expect(again.status).toBe(304);
    // Without text/html in Accept, a missing file is a 404 and not the index page.
    expect((await fetch(`${backend.url}/missing.js`)).status).toBe(404);
  });

  // The film has ten bytes, 0 to 9, and both ends of a range count: 2-4 gives three bytes, -2 the
  // last two. Starting at 10 is past the end, hence 416 with the size alone. An unknown unit is
  // ignored and the whole file is sent.
  test.each([
    ['bytes=2-4', 206, '234', 'bytes 2-4/10'],
    ['bytes=7-', 206, '789', 'bytes 7-9/10'],
    ['bytes=-2', 206, '89', 'bytes 8-9/10'],
    ['bytes=10-', 416, '', 'bytes */10'],
    ['lines=1-2', 200, '0123456789', null],
  ])('a player that asks for "%s"', async (range, status, content, contentRange) => {
    const response = await fetch(`${backend.url}/film.mp4`, { headers: { Range: range } });
    expect(response.status).toBe(status);
    expect(await response.text()).toBe(content);
    expect(response.headers.get('content-range')).toBe(contentRange);
  });
});
