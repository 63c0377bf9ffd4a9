/*
 * Two journeys make sure that no puff gets lost between phone and backend. One lets the archive
 * fail to load while a new puff comes in, the other closes the app while a logout is still sending
 * its archive. Both start with 10 puffs on a paired device, and read the figure again through the
 * same helper.
 */
import { expect, it } from 'vitest';
import { seededAccounts } from '#simulator/backend/seed';
import { openPairedPhone } from './pairedPhone';
import { accountOf, type Phone } from './phone';
import { enterPin, logIn, logOut } from './signIn';

const { anna } = seededAccounts;
/**
 * The wildcard at the end makes a fault cover any archive under this path.
 */
const archives = '/v1.0/usage-tracker/calculated-data/*';

async function seesPuffsToday(phone: Phone, puffs: number) {
  await phone.tap('Usage');
  await phone.sees(new RegExp(`^${puffs}$`));
  await phone.back();
}

it('counts a puff that came before the archive on top of it', async () => {
  const { phone, device } = await openPairedPhone();
  phone.expectProblem(/503/);
  await device.getByRole('button', { name: '10 puffs' }).click();
  await seesPuffsToday(phone, 10);
  await logOut(phone);
  // A deep copy is needed: the backend's object may change later, and comparing it with itself
  // would prove nothing.
  const saved = structuredClone(accountOf(phone, anna).archives);
  expect(Object.keys(saved)).toHaveLength(1);

  // Only reading fails, while writing would succeed. A phone that stored its own count without
  // knowing the old one would overwrite the archive, and the comparison below would notice.
  const fault = phone.backend.faults.add({ path: archives, method: 'GET', status: 503 });
  await phone.tap('Log in');
  await logIn(phone, anna);
  await enterPin(phone, anna.pin);
  await phone.tap('Unlock');
  await phone.tap('Continue');
  await device.getByText('connected', { exact: false }).first().waitFor();
  await device.getByRole('button', { name: 'Puff', exact: true }).click();
  await phone.restart();
  expect(accountOf(phone, anna).archives).toEqual(saved);
  phone.backend.faults.remove(fault);
  // The 10 archived puffs and the one made meanwhile give 11. Showing 1 or 10 would mean that one
  // side had replaced the other.
  await seesPuffsToday(phone, 11);
});

it('has lost nothing when the app is closed in the middle of a logout', async () => {
  const { phone, device } = await openPairedPhone();
  await device.getByRole('button', { name: '10 puffs' }).click();
  await seesPuffsToday(phone, 10);
  phone.backend.faults.add({ path: archives, method: 'PUT', silent: true, times: 1 });
  await phone.tap('More');
  await phone.tap('My account');
  await phone.tap('Log out');
  // The wait is set up before the click, so that the PUT cannot slip by. The restart then follows
  // as soon as the request is on its way.
  const sending = phone.page.waitForRequest((request) => request.method() === 'PUT');
  // The page and the dialog both have a button of this name, so the search is limited to the
  // dialog.
  await phone.page.getByRole('dialog').getByRole('button', { name: 'Log out' }).click();
  await sending;
  await phone.restart();
  // There is no login in between: the broken-off logout leaves the person logged in, with the
  // count intact.
  await seesPuffsToday(phone, 10);
});
