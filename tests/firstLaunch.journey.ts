/*
 * Four journeys cover the way from the first launch over market and age gate to Landing. They
 * interrupt it with restarts, a failing request, a double press and a lost connection, and check
 * where the app goes on. What counts is which answers are kept: a confirmed market and a passed
 * age gate are, a merely selected country and a refusal are not.
 */
import { expect, it } from 'vitest';
import { openPhone } from './phone';
import { chooseMarket } from './signIn';

it('leads from the first launch to Landing, and a restart on the way resumes there', async () => {
  const phone = await openPhone();
  await phone.tap('United Kingdom');
  await phone.restart();
  // The country was selected but not confirmed before the restart, so it has to be chosen again.
  await phone.tap('United Kingdom');
  phone.expectProblem(/503/);
  // The fault hits a single request. CONFIRM runs into it, and RETRY gets through without anything
  // being cleared.
  phone.backend.faults.add({ path: '/content/GB/en_GB.json', status: 503, times: 1 });
  await phone.tap('CONFIRM');
  await phone.sees('This country could not be loaded');
  await phone.tap('RETRY');

  await phone.waitForScreen('How old are you?');
  await phone.restart();
  await phone.tap('I’m under 18');
  await phone.waitForScreen('you have to be 18 or older');
  await phone.restart();
  // The answer "under 18" is not kept over a restart: the question comes again. Going back from
  // the refusal allows another answer as well.
  await phone.tap('I’m under 18');
  await phone.waitForScreen('you have to be 18 or older');
  await phone.back();
  await phone.tap('I’m 18 or older');

  await phone.waitForScreen('Create an account');
  await phone.restart();
  await phone.waitForScreen('Create an account');
  await phone.tap('Privacy Notice');
  await phone.page.getByRole('heading', { name: 'Privacy Notice' }).waitFor();
  await phone.back();
  await phone.waitForScreen('Create an account');
});

it('finds the Canadian province by the postal code and speaks its language', async () => {
  const phone = await openPhone({ locale: 'fr-CA' });
  await phone.tap('Canada');
  // This code alternates letters and digits as it should and is refused all the same. The next one
  // is accepted in small letters and without a space.
  await phone.type('POSTAL CODE', 'x9x9x9');
  await phone.sees('Please enter a valid postal code');
  await phone.type('POSTAL CODE', 'h2y1c6');
  await phone.doesNotSee('Please enter a valid postal code');
  await phone.sees('Français (CA)');
  await phone.tap('CONFIRM');
  // This postal code leads to an age of 18, whereas others in Canada lead to 19.
  await phone.tap('J’ai 18 ans ou plus');
  await phone.waitForScreen('Se connecter');
});

it('lets somebody change the market from the age gate, and takes a double press as one', async () => {
  const phone = await openPhone({ locale: 'de-DE' });
  // The phone's own country is proposed.
  await phone.sees('Deutsch (DE)');
  await phone.page.getByRole('button', { name: 'CONFIRM' }).dblclick();
  await phone.waitForScreen('Wie alt bist du?');
  const fetched = phone.backend.requests().filter(({ path }) => path.endsWith('/configurations/DE'));
  // A second press that got through would have fetched the configuration twice.
  expect(fetched).toHaveLength(1);

  await phone.back();
  await phone.tap('Deutschland');
  await phone.tap('South Africa');
  await phone.tap('CONFIRM');
  await phone.waitForScreen('How old are you?');
});

it('starts offline, says so, and goes on once the phone is back online', async () => {
  const phone = await openPhone();
  await phone.sees('United Kingdom');
  await phone.offline();
  await phone.restart();
  await phone.sees('An error occurred');
  // The error has to be dismissed and the connection restored before RETRY can succeed.
  await phone.tap('OK');
  await phone.online();
  await phone.tap('RETRY');
  await chooseMarket(phone);
  await phone.waitForScreen('Create an account');

  // With the market confirmed and the age stated, the same start without a connection reaches
  // Landing from what the phone has kept.
  await phone.offline();
  await phone.restart();
  await phone.waitForScreen('Create an account');
});
