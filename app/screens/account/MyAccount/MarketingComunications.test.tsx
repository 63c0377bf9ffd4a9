/*
 * Runs the marketing switches against the real store and the real session, with the account
 * request and the saving of a choice mocked. `openAccount` sets up a market and a user and renders
 * the component, `goTo` changes the active tab, and `switches` reads the result from the page. The
 * tests cover which switches a market gets, how a failed save is taken back, what is sent for an
 * SMS consent, and when the account is read at all.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { beforeEach, expect, test, vi } from 'vitest';
import { AEMComponent } from '#app/content/aem/AEMComponent';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { tabsActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import type { TenantConfig } from '#app/foundation/tenant';
import { setUser, type UserRecord } from '#app/foundation/userSession';
import { tabIds } from '#app/navigation/tabIds';
import { getUserInfo } from '#app/services/backend/account';
import { saveMarketingPreference } from '#app/services/notifications/saveMarketingPreference';
import type { RunCovered } from '../useCoveredWork';
import { MarketingComunications } from './MarketingComunications';

vi.mock('#app/services/backend/account');
vi.mock('#app/services/notifications/saveMarketingPreference');

/**
 * Resolves to false on failure instead of rejecting, so the component carries on after a failed
 * save and can drop its pending choice.
 */
const runCovered: RunCovered = (work) =>
  work().then(
    () => true,
    () => false,
  );
const text = (words: string) => new AEMComponent({ text: words });
/**
 * The labels for the two switches of the SMS markets are left out on purpose of the lookup, so
 * these appear under their fallback names, email and sms.
 */
const aemData = { MY_ACCOUNT_MKT_EMAILS_TITLE: text('News'), MY_ACCOUNT_MARKETING: text('Canadian news') };

async function openAccount(market: TenantConfig, record: UserRecord = {}) {
  // The component asks for the country partly without a tenant, so the market has to be set here
  // as well as passed as a prop.
  CurrentTenantHolder.set(market);
  const user = { id: '7', ...record };
  // The stored session and the mocked answer hold the same record, so the switches read alike
  // before and after the refresh.
  await setUser({ token: 'token', user });
  vi.mocked(getUserInfo).mockResolvedValue([{ user }, null]);
  render(
    <Provider store={store}>
      <MarketingComunications
        aemData={aemData}
        tenant={{ ...market, urls: {} }}
        runCovered={runCovered}
        openContactUs={() => undefined}
      />
    </Provider>,
  );
}
/** Timers that were set before this one have run. */
const settle = () => act(() => new Promise<void>((resolve) => setTimeout(resolve, 20)));
const goTo = (tab: string) => act(async () => void store.dispatch(tabsActions.setHomeTabsIndex(tab)));
/**
 * Gives strings such as "email true", which check label and state in one comparison.
 */
const switches = () =>
  screen
    .queryAllByRole('switch')
    .map((each) => `${each.getAttribute('aria-label')} ${each.getAttribute('aria-checked')}`);

// Store and mocks outlive a test. Without this, calls counted earlier and the tab left behind
// would leak into the next one.
beforeEach(async () => {
  vi.mocked(getUserInfo).mockReset();
  await goTo(tabIds.TAB_MY_ACCOUNT);
});

test.each([
  ['one choice', { country_iso: 'DE', light: true }, { userOptedInForEmails: true }, ['News true']],
  [
    'two choices, an old subscription counting as the first',
    { country_iso: 'ZA', light: true, supported_services: ['MARKETING_OPTIN_SMS'] },
    { emailSubscriptionXolt: true },
    ['email true', 'sms false'],
  ],
  ['none in a dark market of Canada', { country_iso: 'CA', light: false }, {}, []],
  [
    'none where there is no news',
    { country_iso: 'DE', supported_services: ['MARKETING_NO_NOTIFICATIONS'] },
    {},
    [],
  ],
])('the market offers %s', async (_, market, record, expected) => {
  // Where no switch is expected, the empty list would match before the component had shown
  // anything, hence the pause ahead of the comparison.
  await openAccount(market, record);
  await settle();
  await vi.waitFor(() => expect(switches()).toEqual(expected));
});

test('a choice that could not be saved is taken back, whatever else keeps the switch on', async () => {
  const market = { country_iso: 'ZA', light: true, supported_services: ['MARKETING_OPTIN_SMS'] };
  await openAccount(market, { emailSubscriptionXolt: true });
  await vi.waitFor(() => expect(switches()[0]).toBe('email true'));
  await settle();
  // The promise's executor runs at once, so this already holds the real `reject` by the time the
  // switch is clicked, and the test decides when the save fails.
  let refuse = (_: Error) => {};
  vi.mocked(saveMarketingPreference).mockReturnValue(
    new Promise((_, reject) => {
      refuse = reject;
    }),
  );
  await act(async () => fireEvent.click(screen.getAllByRole('switch')[0] as HTMLElement));
  // The pending false has to win over the old subscription, which alone would keep the switch on.
  expect(switches()[0]).toBe('email false');
  await act(async () => refuse(new Error('offline')));
  await vi.waitFor(() => expect(switches()[0]).toBe('email true'));
});

test('South Africa’s CRM hears of the SMS consent from the saved choice', async () => {
  const market = { country_iso: 'ZA', light: true, supported_services: ['MARKETING_OPTIN_SMS'] };
  await openAccount(market, {});
  await vi.waitFor(() => expect(switches()[1]).toBe('sms false'));
  // Lets the opening refresh finish, so that it cannot interfere with the click.
  await settle();
  vi.mocked(saveMarketingPreference).mockResolvedValue();
  await act(async () => fireEvent.click(screen.getAllByRole('switch')[1] as HTMLElement));
  expect(vi.mocked(saveMarketingPreference).mock.lastCall).toEqual([
    'userOptedInForSMS',
    true,
    'marketing_sms_opt_in',
  ]);
});

test('a hidden account tab reads nothing, also when the last run of the app ended there', async () => {
  await openAccount({ country_iso: 'DE', light: true });
  // Leaving the tab cancels the visit that rendering had scheduled. The menu tab then counts for
  // nothing, as it is no longer the first tab the component has seen.
  await goTo(tabIds.TAB_DEVICE);
  await goTo(tabIds.TAB_MORE_MENU);
  await settle();
  expect(getUserInfo).not.toHaveBeenCalled();
  await goTo(tabIds.TAB_MY_ACCOUNT);
  await vi.waitFor(() => expect(getUserInfo).toHaveBeenCalledOnce());
});
