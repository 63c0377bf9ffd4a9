/*
 * Signs seeded users in by password, by a mailed link and through a market's web page, and checks
 * the wrong turns on the way. The screen after the login tells who is in: Anna is asked for her
 * PIN, Ben first has to accept. What the app saves is read from the backend's state.
 */
import { expect, it } from 'vitest';
import { seededAccounts } from '#simulator/backend/seed';
import { accountOf, openPhone } from './phone';
import { chooseMarket, logIn, makeVault } from './signIn';

const { anna, ben } = seededAccounts;

/**
 * Reads again until the expectation holds or 20 seconds are over. Without await the test would not
 * wait for the result.
 */
const eventually = <T>(read: () => T) => expect.poll(read, { timeout: 20_000 });

/**
 * Each call starts a backend of its own, so what one phone changes does not reach another.
 */
async function openLanding() {
  const phone = await openPhone();
  await chooseMarket(phone);
  return phone;
}

it('tells a wrong password from the right one, and a returning user from a new one', async () => {
  const phone = await openLanding();
  // The refused password leaves a 401 in the console, which would otherwise fail the test at its
  // end.
  phone.expectProblem(/401/);
  await phone.tap('Log in');
  await phone.waitForScreen('Welcome back');
  await logIn(phone, { ...anna, password: 'Anna-2025!' });
  await phone.sees('We couldn’t log you in');
  await phone.offline();
  // The same form is sent again, but without a network the message has to be about the connection
  // and not about the password.
  await phone.tap('Log in');
  await phone.sees('check your internet connection');
  await phone.online();
  await phone.restart();
  await phone.tap('Log in');
  await logIn(phone, anna);
  await phone.waitForScreen('Your PIN');

  const other = await openLanding();
  await other.tap('Log in');
  await logIn(other, ben);
  await other.waitForScreen('Accept');
  await eventually(() => accountOf(other, ben).profile.dozizuConnected).toBe(true);
});

it('lets somebody leave a login that hangs, which then does not get in the way of the next person', async () => {
  const phone = await openLanding();
  phone.expectProblem(/500/);
  // Ben's user record; the fault hits only this request, so Anna's login can pass.
  const path = `/v1.0/endmarket/users/${accountOf(phone, ben).id}`;
  // Lists the answers to this path in order, for example 500 and later 200.
  const statuses = () =>
    phone.backend.requests().flatMap((sent) => (sent.path === path ? [sent.status] : []));
  const fault = phone.backend.faults.add({ path, status: 500 });
  await phone.tap('Log in');
  await logIn(phone, ben);
  // The login has to be caught in the fault before it is left, or there would be nothing hanging.
  await eventually(statuses).toContain(500);
  await phone.back();

  await phone.waitForScreen('Create an account');
  await phone.tap('Log in');
  await logIn(phone, anna);
  await phone.waitForScreen('Your PIN');
  phone.backend.faults.remove(fault);
  // With the fault gone, the login that was left behind still gets its answer. After the restart
  // Anna's PIN must be asked for, which shows that Ben's late success has not taken her place.
  await eventually(statuses).toContain(200);
  await phone.restart();
  await phone.waitForScreen('Your PIN');
});

it('sends the link for a new password, with which the account opens again', async () => {
  const phone = await openLanding();
  await phone.tap('Log in');
  await phone.tap('Forgot your password?');
  await phone.waitForScreen('Reset your password');
  await phone.type('E-mail address', ben.email);
  await phone.tap('Send link');
  await phone.sees('Check your inbox');
  await phone.tap('Got it');
  await phone.waitForScreen('Welcome back');

  const [mail] = phone.backend.state.mails;
  const password = 'Quite-new-1!';
  // The test sends the form itself, with the secret from the mail, instead of opening the link in
  // the app.
  const saved = await fetch(`${phone.backend.url}/new-password/${mail?.secret}`, {
    method: 'POST',
    body: new URLSearchParams({ newPassword: password }),
  });
  expect(saved.status).toBe(200);
  await logIn(phone, { ...ben, password });
  await phone.waitForScreen('Accept');
});

it('signs in through the web page of the market, but not with a forged link', async () => {
  const phone = await openPhone();
  await phone.tap('France');
  await phone.tap('CONFIRM');
  await phone.tap('J’ai 18 ans ou plus');
  // Looked up anew at each use, so it also fits the page of every later opening.
  const page = phone.page.frameLocator('.phone-browser iframe');
  const email = page.getByLabel('Adresse e-mail');

  // The first link has another scheme; the second has the right one, but a refresh_token where the
  // token belongs.
  for (const link of ['other://sign-in?token=a&userId=1', 'dozizu://sign-in?refresh_token=a&userId=1']) {
    await phone.tap('Se connecter');
    // Sent from inside the real sign-in frame, so the link itself is the only thing left to
    // refuse.
    await email.evaluate((_, url) => parent.postMessage({ type: 'app-link', url }, '*'), link);
    await email.waitFor({ state: 'detached' });
    await phone.tap('Fermer');
  }
  await phone.tap('Se connecter');
  await email.waitFor();
  // Leaving by the back key must close the page and still allow another try.
  await phone.back();
  await email.waitFor({ state: 'detached' });

  await phone.tap('Se connecter');
  await email.fill(anna.email);
  await page.getByLabel('Mot de passe').fill(anna.password);
  await page.getByRole('button', { name: 'Se connecter' }).click();
  await phone.waitForScreen('Votre code PIN');
});

// Each row holds the button to press, the flag expected in two places, and the word expected in
// the property.
it.each([
  ['Yes, keep me posted', true, 'accepted'],
  ['No, thanks', false, 'refused'],
])('keeps the answer "%s" to the marketing question', async (answer, optsIn, choice) => {
  const phone = await openLanding();
  await phone.tap('Log in');
  await logIn(phone, ben);
  await phone.tap('Accept');
  await makeVault(phone);
  await phone.waitForScreen('Stay in the know');
  await phone.tap(answer);
  await phone.page.getByText('Stay in the know').waitFor({ state: 'detached' });
  // The answer is kept in three places. A property not yet there gives undefined, so the poll goes
  // on until all three agree, as in true, true and "accepted".
  const saved = () => {
    const account = accountOf(phone, ben);
    const property = account.things[0]?.properties.find(({ type }) => type === 'COMMUNICATION_NOTIFICATIONS');
    return [
      account.profile.userOptedInForPushNotifications,
      account.enrichments.marketing_notifications_opt_in,
      property?.data,
    ];
  };
  await eventually(saved).toEqual([optsIn, optsIn, choice]);
});
