/*
 * Four journeys check what may hold the app back or interrupt it: the gates before the first
 * screen, maintenance at the backend, and a device that belongs to somebody else. Notifications
 * and device states are operated through the simulator's panel beside the phone, faults through
 * the backend object. Several checks prove that nothing happens, so they wait for a fixed time
 * before they look again.
 */
import { expect, test } from 'vitest';
import { seededAccounts } from '#simulator/backend/seed';
import { openPairedPhone, withPanel } from './pairedPhone';
import { accountOf, openPhone, type Phone } from './phone';
import { enterPin, logIn, logOut, makeVault } from './signIn';

const { anna, ben } = seededAccounts;

/** A message comes while the phone is put away, and its user taps it. */
async function tapNotification({ page }: Phone, opens: string) {
  const panel = page.locator('#panel');
  await panel.getByRole('button', { name: 'Leave the app' }).click();
  // A click on the summary opens the section, and the one after delivery closes it. Each call
  // relies on finding it closed; left open, the next call would shut it and miss its fields.
  await panel.locator('summary', { hasText: 'Notification' }).click();
  await panel.getByLabel('Opens').selectOption(opens);
  await panel.getByRole('button', { name: 'Deliver' }).click();
  await panel.locator('summary', { hasText: 'Notification' }).click();
  await page.getByRole('button', { name: /^News from DOZIZU/ }).click();
}

test('a tapped notification passes none of the gates, and opens once its user is in', async () => {
  const phone = await openPhone({ viewport: withPanel });
  // The profile is changed before the login, so that the age check becomes one more gate to stand
  // in front of.
  accountOf(phone, anna).profile.userisAgeVerified = false;
  const staysAt = async (gate: string | RegExp) => {
    await phone.waitForScreen(gate);
    await tapNotification(phone, 'My account');
    // A wrong jump would need a moment to show. Without the pause the gate would be found again
    // before anything could have happened.
    await phone.page.waitForTimeout(500);
    await phone.waitForScreen(gate);
  };

  await staysAt('United Kingdom');
  await phone.tap('Ireland');
  await phone.tap('CONFIRM');
  await staysAt('I’m 18 or older');
  await phone.tap('I’m 18 or older');
  await staysAt('Create an account');
  // Help needs no login, so unlike the account page it opens from Landing straight away.
  await tapNotification(phone, 'Help');
  await phone.waitForScreen('Account help');
  // The keys that follow go to the web page.
  await phone.page.locator('iframe').contentFrame().locator('h1').first().click();
  await phone.back();
  await phone.tap('Log in');
  await logIn(phone, anna);
  await staysAt('Scan my face');

  accountOf(phone, anna).profile.userisAgeVerified = true;
  // The first start hears of it, the next one goes by it.
  await phone.restart();
  await phone.waitForScreen('Scan my face');
  await phone.restart();
  await staysAt('Your PIN');
  await enterPin(phone, anna.pin);
  await phone.tap('Unlock');
  await phone.tap('Continue');
  // No further notification is tapped here. The one from the PIN page has waited through the
  // unlocking and now opens the account page.
  await phone.waitForScreen('Delete my account');
});

test('maintenance at the very first start says so alone, and leads on once it is over', async () => {
  const phone = await openPhone();
  // The first start has to finish before the fault is set. The restart then meets maintenance from
  // its first request.
  await phone.waitForScreen('United Kingdom');
  phone.expectProblem(/503/);
  // No number of times is given, so requests under this path fail until the faults are cleared.
  phone.backend.faults.add({ path: '/v1.0/*', status: 503 });
  await phone.restart();
  await phone.waitForScreen('Try again');
  // The list below it has failed, without a word of its own that would lie over the page.
  await phone.sees(/could not be loaded/);
  phone.backend.faults.clear();
  // Whoever refuses an answer is back, too.
  phone.backend.faults.add({ path: '/v1.0/app_version/*', body: { result: { code: 403 } } });
  await phone.tap('Try again');
  await phone.waitForScreen('United Kingdom');
});

test('maintenance below a screen that reads or saves is over with “Try again”, and the work done', async () => {
  const { phone } = await openPairedPhone();
  phone.expectProblem(/503/);
  // The switch is matched only while it can be used, so a click or a wait holds out until loading
  // or saving is over.
  const usageTracker = (isOn: boolean) =>
    phone.page.getByRole('switch', { name: 'Usage tracker', checked: isOn, disabled: false });
  const passMaintenance = async () => {
    await phone.waitForScreen('Try again');
    // The fault has to go before the button is tapped, or the second try would fail like the
    // first.
    phone.backend.faults.clear();
    await phone.tap('Try again');
  };
  await phone.tap('More');
  // More is already open, so the fault hits what Preferences reads. The second one is set between
  // the click on the switch and its confirmation, and so hits the saving.
  phone.backend.faults.add({ path: '/v1.0/*', status: 503 });
  await phone.tap('Preferences');
  await passMaintenance();
  await usageTracker(true).click();
  phone.backend.faults.add({ path: '/v1.0/*', status: 503 });
  await phone.tap('Turn off');
  await passMaintenance();
  await usageTracker(false).waitFor();
  // "Turn off" was tapped just once. That the backend holds the new value proves that the
  // interrupted saving was taken up again.
  await expect.poll(() => accountOf(phone, anna).settings.usage_tracker_feature_opt_in).toBe(false);
});

test('a device waits for its owner through a logout, a restart and another person', async () => {
  const { phone } = await openPairedPhone();
  // The device is looked up in the panel each time, as the page is loaded anew by the restart.
  const device = () => phone.page.locator('#panel details.device', { hasText: 'Zandor A3D0' });
  const state = () => device().locator('summary').textContent();
  await expect.poll(state).toContain('connected');
  await logOut(phone);
  await phone.restart();
  await phone.waitForScreen('Create an account');
  // Longer than a paired device takes to come back.
  await phone.page.waitForTimeout(4000);
  expect(await state()).toContain('paired');
  await device().locator('summary').click();
  // The device collects puffs while nobody is logged in, so the next person meets a device with
  // unread data.
  await device().getByRole('button', { name: '10 puffs' }).click();

  await phone.tap('Log in');
  await logIn(phone, ben);
  await phone.tap('Accept');
  await makeVault(phone);
  await phone.tap('No, thanks');
  await phone.waitForScreen('Pair your device');
  // The same wait with another person logged in: the device must stay paired with the phone
  // without being connected.
  await phone.page.waitForTimeout(4000);
  expect(await state()).toContain('paired');
});
