// @vitest-environment node
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { setAppConfig } from '#app/foundation/appConfig';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { rulesActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { getUser, setUser } from '#app/foundation/userSession';
import { login } from '#app/services/backend/account';
import { getTenantDetails } from '#app/services/backend/tenants';
import { configureNetworkInterceptors } from '#app/services/http/configureNetworkInterceptors';
import { saveMarketingPreference } from '#app/services/notifications/saveMarketingPreference';
import {
  disableSuggestionNotifications,
  enableSuggestionNotifications,
} from '#app/services/notifications/suggestionNotifications';
import { clearQueue } from '#app/services/queue/requestQueue';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { setThings } from '#app/services/things/thingsIndex';
import { buildSettings } from '#platform/settings';
import { seededAccounts } from '#simulator/backend/seed';
import { type Backend, startBackend } from '#simulator/backend/server';
import { RulesHelper } from './RulesHelper';

// A single wait below may take 10 seconds, more than the default limit of a whole test.
vi.setConfig({ testTimeout: 30_000 });

vi.mock('#app/foundation/navigationOperations', () => ({ pushRootScreen: vi.fn() }));

let backend: Backend;

/**
 * Looked up at each call, so tests see the backend's present state, and assigning to its rules
 * changes that state directly.
 */
const account = () => {
  const found = backend.state.accounts.find(({ email }) => email === seededAccounts.anna.email);
  if (!found) throw new Error('The seeded account is gone');
  return found;
};
const tipsAtBackend = () => account().rules.map(({ description }) => JSON.parse(String(description)).type);

/** Dates the user's first vault, from which the tips are counted. */
async function startedAt(createdAt: string) {
  // The rest of the user is kept, but userExtra is replaced as a whole by the one entry that
  // RulesHelper looks for.
  const [session] = await getUser();
  const everLogged = { key: 'DOZIZU_EVER_LOGGED', value: 'true', createdAt };
  await setUser({ user: { ...session?.user, userExtra: [everLogged] } });
}

/**
 * A refusal rejects at once, before the wait. Otherwise the number of rules has to grow by one, so
 * this cannot be used where an existing rule is only moved.
 */
async function scheduled(feature: string) {
  const before = account().rules.length;
  await new RulesHelper().onReady((rules) => rules.createFeatureNotification(feature));
  await vi.waitFor(() => expect(account().rules).toHaveLength(before + 1), 10_000);
  return account().rules.at(-1);
}

beforeAll(async () => {
  // Port 0 lets the system choose a free one, so the address is known only after the start.
  backend = await startBackend({ port: 0 });
  buildSettings.BASE_URL = backend.url;
  configureNetworkInterceptors();
});
afterAll(() => backend.close());

beforeEach(async () => {
  const [details] = await getTenantDetails('DE');
  CurrentTenantHolder.set(details?.data);
  await setAppConfig({ tenant: details?.data });
  const [answer] = await login(seededAccounts.anna);
  const { groupId, things, vault } = account();
  await setUser({ ...answer, groupId, plainPin: seededAccounts.anna.pin, tenantUserId: vault?.tenantUserId });
  // RulesHelper takes the first uuid filed under CUSTOMER as the target of its commands, so the
  // seeded account's first thing is filed there.
  await setThings({ uuids: [{ vendor: 'CUSTOMER', uuids: [things[0]?.uuid ?? ''] }] });
  await new ThingsHelper('CUSTOMER').get();
  // Emptied on both sides: a rule left in the store would lend its id to the next tip of the same
  // type.
  account().rules = [];
  store.dispatch(rulesActions.setRules([]));
});
afterEach(async () => {
  vi.useRealTimers();
  // Drops requests a test left waiting, which could otherwise be repeated during the next one.
  await clearQueue();
});

// The tip is due 24 hours after the vault, moved up to a step of five minutes. In the first row
// 23:58 on 1 February becomes midnight of the 2nd. The second shows that 40 seconds do not push
// 10:00 on to 10:05, the third that 10:01 does move there, and the fourth crosses into a new year.
it.each([
  ['2024-01-31T23:58:00Z', ['2024', '02', '02', '00', '00']],
  ['2024-01-31T10:00:40Z', ['2024', '02', '01', '10', '00']],
  ['2024-01-31T10:01:00Z', ['2024', '02', '01', '10', '05']],
  ['2024-12-30T23:56:00Z', ['2025', '01', '01', '00', '00']],
])('schedules a tip for a vault of %s', async (createdAt, expected) => {
  // The clock stands at the vault's own date, since a trigger in 2024 would otherwise be refused
  // as past. Only Date is faked, so the timers behind requests and waits keep running.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(createdAt) });
  await startedAt(createdAt);
  const rule = await scheduled('DEVICEPAIR');
  const [year, month, day, hour, minute] = expected;
  expect(rule).toMatchObject({
    group_id: account().groupId,
    calendars: [{ year, month, day, hour, minute, week_days: ['*'] }],
    commands: [
      {
        vendor: 'CUSTOMER',
        uuid: account().things[0]?.uuid,
        property_type: 'SEND_TIP',
        property_data: 'SUGGESTIONS_PAIR',
      },
    ],
  });
});

// The rows follow the order of the checks: use of the feature comes before the hours, and the
// hours before the date. The market's 0 overrides the tip's own 24, and USAGE_ALERTS has no tip
// and so no hours.
it.each([
  ['CLOUDCONTROL', {}, 'skipping since feature CLOUDCONTROL has already been used'],
  ['DEVICEPAIR', { suggestions_pair: 0 }, 'invalid triggerDays!'],
  ['DEVICEPAIR', { suggestions_pair: 1 }, 'triggerDate is in the past'],
  ['USAGE_ALERTS', {}, 'invalid triggerDays!'],
])('schedules no tip for %s with %o', async (feature, triggers, reason) => {
  CurrentTenantHolder.set({ triggers });
  // The vault is two hours old, so a tip due after one hour lies an hour in the past.
  await startedAt(new Date(Date.now() - 2 * 3_600_000).toISOString());
  await expect(scheduled(feature)).rejects.toThrow(reason);
});

it('moves a tip that is already scheduled instead of adding a second', async () => {
  await startedAt(new Date().toISOString());
  const first = await scheduled('DEVICEPAIR');
  await new RulesHelper().onReady(async (rules) => {
    // Brings the scheduled rule and its id into the store, where createFeatureNotification looks
    // for a rule to move.
    await rules.getAll();
    // 9600 hours, or 400 days, so the new calendar is bound to differ from the first.
    CurrentTenantHolder.set({ triggers: { suggestions_pair: 24 * 400 } });
    await rules.createFeatureNotification('DEVICEPAIR');
  });
  // The number of rules stays at one, so the change shows in the calendar alone.
  await vi.waitFor(() => expect(account().rules[0]?.calendars).not.toEqual(first?.calendars), 10_000);
  expect(account().rules.map(({ id }) => id)).toEqual([first?.id]);
});

it('ends the round of tips at the first feature in use, and removes them all', async () => {
  await startedAt(new Date().toISOString());
  await enableSuggestionNotifications();
  await vi.waitFor(() => expect(tipsAtBackend()).toEqual(['SUGGESTIONS_ENABLE_ROZA_DE_VAZA']), 10_000);
  // Two more tips are added by hand, so the removal has to deal with several types at once.
  await scheduled('BATTERYSAVE');
  await scheduled('FLAVOR4YOU');
  await disableSuggestionNotifications();
  expect(store.getState().rules.rules).toEqual([]);
  // The store is checked at once, but the backend may follow a little later and is polled.
  await vi.waitFor(() => expect(tipsAtBackend()).toEqual([]), 10_000);
});

it('removes nothing for a feature without a tip', async () => {
  await new RulesHelper().onReady(async (rules) => {
    // An unknown feature is refused even though the store is empty, because the tip is checked
    // before the number of rules.
    await expect(rules.deleteRulesByType('USAGE_ALERTS')).rejects.toThrow('invalid commandData!');
    expect(await rules.deleteRulesByType('DEVICEPAIR')).toBeNull();
  });
  // The method is async, so the missing onReady shows as a rejection and not as a direct throw.
  await expect(new RulesHelper().deleteRulesByType('DEVICEPAIR')).rejects.toThrow('forget to call onReady');
});

it('writes the order reminder in the time of the backend', async () => {
  await new RulesHelper().onReady((rules) =>
    rules.setOrderReminderRule({ frequency: { value: '1D' }, time: '2024-05-01T17:30:00Z' }),
  );
  await vi.waitFor(() => expect(account().rules).toHaveLength(1), 10_000);
  const [rule] = account().rules;
  expect(rule?.calendars).toEqual([
    { minute: '30', hour: '17', day: '*', month: '*', year: '*', frequency: 'none' },
  ]);
  // This time is in the zone of the machine that runs the test, so the pattern leaves the hour and
  // the half of the day open.
  expect(JSON.parse(String(rule?.description))).toMatchObject({
    type: 'ORDER_REMINDER_TIME_TO_RESTOCK_DATETIME',
    frequency: '1D',
    time: expect.stringMatching(/^\d\d:30 [ap]m$/),
  });
});

it('saves a marketing choice at every place that keeps it', async () => {
  const tenant = { ...CurrentTenantHolder.get(), supported_services: ['MARKETING_SUBSCRIPTION_XOLT'] };
  CurrentTenantHolder.set({ ...tenant, crm_enrichments: ['marketing_email_opt_in'] });
  await saveMarketingPreference(
    'userOptedInForEmails',
    false,
    'marketing_email_opt_in',
    'COMMUNICATION_EMAIL',
  );
  // The profile and the session have to be right as soon as the call returns, while the setting
  // and the thing's property may arrive later and are polled. The pin is checked because saving
  // the choice must not drop other fields of the session.
  expect(account().profile).toMatchObject({ userOptedInForEmails: false, emailSubscriptionXolt: false });
  expect((await getUser())[0]).toMatchObject({
    plainPin: seededAccounts.anna.pin,
    user: { userOptedInForEmails: false },
  });
  await vi.waitFor(() => {
    expect(account().settings).toMatchObject({ marketing_email_opt_in: false });
    expect(account().things[0]?.properties).toContainEqual(
      expect.objectContaining({ type: 'COMMUNICATION_EMAIL', data: 'refused' }),
    );
  }, 10_000);
});

it('fails when the choice was not saved', async () => {
  // The fault applies once, so it is used up by this request and does not reach another test.
  backend.faults.add({ path: '/v1.0/endmarket/users/*', method: 'PUT', status: 400, times: 1 });
  await expect(saveMarketingPreference('userOptedInForSMS', true)).rejects.toThrow();
  // The choice may be false or absent here; what counts is that a failed save leaves no true
  // behind in the session.
  expect((await getUser())[0]?.user?.userOptedInForSMS).not.toBe(true);
});
