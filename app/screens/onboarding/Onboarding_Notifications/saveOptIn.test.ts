// @vitest-environment node
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { getUser, setUser, type UserRecord } from '#app/foundation/userSession';
import { answer, startScriptedServer } from '#app/services/http/scriptedServer';
import { setThings } from '#app/services/things/thingsIndex';
import { saveOptIn } from './saveOptIn';

let server: Awaited<ReturnType<typeof startScriptedServer>>;

beforeAll(async () => {
  server = await startScriptedServer();
});
afterAll(() => server.close());

// Every test starts with no recorded requests, one thing and the same signed-in user, so nothing a
// former test sent or saved counts.
beforeEach(async () => {
  server.received.length = 0;
  await setThings({ uuids: [{ vendor: 'CUSTOMER', uuids: ['thing-1'] }] });
  await setUser({ token: 'token-1', plainPin: '1234', user: { id: '7', email: 'a@b.de' } });
});

const bodies = (path: string) =>
  server.received.filter(({ url }) => url?.endsWith(path)).map(({ body }) => JSON.parse(body));

/**
 * The order matters: the booleans of a row are matched to these names by index. A row with two
 * booleans expects no SMS report at all; [false, false, true] expects only SMS to be true.
 */
const crmNames = ['marketing_notifications_opt_in', 'marketing_email_opt_in', 'marketing_sms_opt_in'];

// A row holds the country, the choice, the set-up flag, the user fields the account returns, the
// expected enrichments and the expected command properties. MANAGENOTIFICATION is expected only
// where the set-up flag is true.
it.each<[string, boolean, boolean, UserRecord, boolean[], Record<string, string>]>([
  [
    'DE',
    true,
    true,
    { userOptedInForPushNotifications: true, userOptedInForEmails: true },
    [true, true],
    {
      COMMUNICATION_EMAIL: 'accepted',
      COMMUNICATION_NOTIFICATIONS: 'accepted',
      MANAGENOTIFICATION: 'accepted',
    },
  ],
  [
    'DE',
    false,
    false,
    { userOptedInForPushNotifications: false },
    [false, false],
    { COMMUNICATION_EMAIL: 'refused', COMMUNICATION_NOTIFICATIONS: 'refused' },
  ],
  [
    'ZA',
    true,
    true,
    // The account has the last word, whatever was asked for.
    { userOptedInForPushNotifications: false, userOptedInForSMS: true },
    [false, false, true],
    {
      COMMUNICATION_EMAIL: 'refused',
      COMMUNICATION_NOTIFICATIONS: 'refused',
      MANAGENOTIFICATION: 'accepted',
    },
  ],
])('in %s a choice of %s (set up: %s) is reported as the account has it', async (...row) => {
  const [country_iso, optsIn, isSetUp, saved, enrichments, properties] = row;
  CurrentTenantHolder.set({ country_iso, crm_enrichments: crmNames });
  // The saved fields may differ from the choice: in the ZA row true is sent and false comes back.
  server.play = answer(200, { result: { code: 0 }, data: { user: { id: '7', ...saved } } });

  await saveOptIn(optsIn, { isSetUp });

  expect(bodies('/users/7')).toEqual([{ userOptedInForPushNotifications: optsIn }]);
  // The stored user is replaced by the returned one and not merged with it: the email from
  // beforeEach is gone, while token and plainPin stay.
  expect((await getUser())[0]).toEqual({ token: 'token-1', plainPin: '1234', user: { id: '7', ...saved } });
  // Repeated until the checks pass, as the reports may still be under way when saveOptIn resolves.
  await vi.waitFor(() => {
    const commands = bodies('/commands').map((command) => [command.property_type, command.property_data]);
    expect(Object.fromEntries(commands)).toEqual(properties);
    const reported = bodies('/crm-enrichments').flatMap((body) => body.enrichments);
    expect(Object.fromEntries(reported.map((each) => [each.crmEnrichmentName, each.value]))).toEqual(
      Object.fromEntries(enrichments.map((value, index) => [crmNames[index], value])),
    );
  });
});

it.each([
  ['is refused', answer(500, {})],
  ['brings no user', answer(200, { result: { code: 0 }, data: {} })],
])('fails and reports nothing when the account update %s', async (_, script) => {
  server.play = script;
  await expect(saveOptIn(true, { isSetUp: true })).rejects.toThrow();
  // A single request means that only the account update went out; the email from beforeEach shows
  // that the stored user was left as it was.
  expect(server.received).toHaveLength(1);
  expect((await getUser())[0]?.user).toEqual({ id: '7', email: 'a@b.de' });
});
