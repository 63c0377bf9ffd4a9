/*
 * Walks a newcomer through registration in two markets and checks what ends up at the simulated
 * backend. The first test meets a taken address and a birth date that is too recent, and goes back
 * a step. The second restarts the phone halfway and lets the creation of the account fail twice.
 * Both fill in the steps in their fixed order, compare the stored profile with what was typed, and
 * then make the vault on the way to the home screen.
 */
import { expect, it } from 'vitest';
import { seededAccounts } from '#simulator/backend/seed';
import { accountOf, openPhone, waitUntilStored } from './phone';
import { makeVault } from './signIn';
import { turnWheel } from './turnWheel';

/**
 * Both sign-ups use it, so it must not be among the seeded accounts, or the address step would
 * refuse it.
 */
const person = { email: 'otto@dozizu.example', password: 'Otto-2024!' };

it('leads from Landing to Home, but neither with a taken address nor before the legal age', async () => {
  const phone = await openPhone({ locale: 'de-DE' });
  const enter = () => phone.page.keyboard.press('Enter');
  await phone.tap('CONFIRM');
  await phone.tap('Ich bin 18 oder älter');
  await phone.tap('Konto erstellen');
  await phone.type('E-Mail-Adresse', seededAccounts.anna.email);
  await enter();
  await phone.sees(/schon ein Konto/);
  await phone.type('E-Mail-Adresse', person.email);
  await enter();

  await phone.waitForScreen('Wähle ein Passwort');
  await phone.type('Passwort', person.password);
  await phone.type('Passwort wiederholen', person.password);
  await enter();
  await phone.waitForScreen('Wie heißt du?');
  await phone.type('Vorname', 'otto');
  await phone.type('Nachname', 'meier');
  await enter();

  await phone.waitForScreen('Wann bist du geboren?');
  // With 1 January the birthday has passed on whatever day the test runs, so the year alone
  // decides the age.
  await turnWheel(phone, 'Tag', '1');
  await turnWheel(phone, 'Monat', 'JANUAR');
  await turnWheel(phone, 'Jahr', String(new Date().getFullYear() - 4), 'PageDown');
  await phone.sees(/noch zu jung/);
  await phone.page.getByRole('button', { name: 'Weiter', disabled: true }).waitFor();
  // The wheel stands at four years ago, and turnWheel ends only on an exact match, so the PageDown
  // steps must land on it: run in 2026, from 2022 to 1997.
  await turnWheel(phone, 'Jahr', String(new Date().getFullYear() - 29), 'PageDown');
  await phone.tap('Weiter');

  await phone.waitForScreen('Wie erreichen wir dich?');
  await phone.type('Telefonnummer', '15112345678');
  await phone.type('Adresse', 'garten');
  await phone.tap(/^Gartenstraße Berlin/);
  await phone.tap(/^Gartenstraße 7 Berlin/);
  await phone.page.getByRole('button', { name: 'Weiter', disabled: false }).waitFor();
  await phone.back();
  await phone.waitForScreen('Wann bist du geboren?');
  // Nothing is typed again here or on the next step, so both must have kept their values.
  await phone.tap('Weiter');
  await phone.waitForScreen('Wie erreichen wir dich?');
  await phone.tap('Weiter');
  await phone.tap(/^Ich stimme den Nutzungsbedingungen/);
  await phone.tap('Konto erstellen');

  await phone.tap('Zustimmen');
  // Read once, without polling, so the account has to exist by the time the consent above is
  // tapped. The postal code was never typed, and the number has gained its +49.
  expect(accountOf(phone, person).profile).toMatchObject({
    firstName: 'Otto',
    lastName: 'Meier',
    phoneNumber: '+4915112345678',
    postalCode: '10115',
    country: 'DE',
  });
  await makeVault(phone, 'de');
  await phone.tap('Nein, danke');
  await phone.waitForScreen('Shops');
});

it('keeps what was entered over a restart and over a refusal, after which it can be corrected', async () => {
  const phone = await openPhone();
  phone.expectProblem(/400|409|500/);
  const enter = () => phone.page.keyboard.press('Enter');
  await phone.tap('South Africa');
  await phone.tap('CONFIRM');
  await phone.tap('I’m 18 or older');
  await phone.tap('Create an account');
  await phone.type('E-mail address', person.email);
  await enter();
  await phone.waitForScreen('Choose a password');
  await phone.type('Password', person.password);
  await phone.type('Repeat your password', person.password);
  await enter();
  await phone.waitForScreen('What’s your name?');
  await phone.type('First name', 'otto');
  await phone.type('Last name', 'meier');
  await enter();
  await phone.waitForScreen('When were you born?');

  /** Goes through the steps as they were filled in before. */
  const continueTo = async (...titles: string[]) => {
    for (const title of titles) {
      await phone.tap('Next');
      await phone.waitForScreen(title);
    }
  };
  // A restart before the name has reached the storage could lose it.
  await waitUntilStored(phone, '"lastName":"Meier"');
  await phone.restart();
  await phone.tap('Create an account');
  // Three taps on Next cross the e-mail, password and name steps, which must have come back filled
  // in.
  await continueTo('Choose a password', 'What’s your name?', 'When were you born?');
  await turnWheel(phone, 'Day', '1');
  await turnWheel(phone, 'Month', 'JANUARY');
  await turnWheel(phone, 'Year', String(new Date().getFullYear() - 29), 'PageDown');
  await continueTo('How can we reach you?');
  await phone.type('Address', 'long street 7');
  await phone.tap(/^7 Long Street/);
  await phone.type('Suburb', 'Gardens');
  await continueTo('ID number');
  // By the Luhn rule the digits of 9103030000080 add up to 30, a multiple of ten; these give 31.
  await phone.type('ID number', '9103030000081');
  await enter();
  await phone.sees(/doesn’t look right/);
  await phone.type('ID number', '910303 0000 080');
  await phone.type('Phone number', '0821234567');
  await continueTo('Almost there');

  phone.backend.faults.add({ path: '/v1.0/endmarket/users', status: 400, times: 1 });
  // The click toggles the box, so it must be unticked whenever the last step is reached afresh.
  const accept = async () => {
    await phone.page.getByRole('checkbox', { name: /^I accept/ }).click();
    await phone.tap('Create account');
  };
  await accept();
  await phone.tap('Check my details');
  await continueTo('Choose a password', 'What’s your name?');
  await phone.type('Last name', 'maier');
  await continueTo('When were you born?', 'How can we reach you?', 'ID number', 'Almost there');
  // The account is made, but the phone never hears of it.
  phone.backend.faults.add({ path: '/v1.0/endmarket/users', status: 500, afterwards: true, times: 1 });
  await accept();
  await phone.tap('OK');
  // Not accept() here: the phone has stayed on this step with its box ticked, and another click
  // would untick it.
  await phone.tap('Create account');
  await phone.tap('Accept');
  expect(accountOf(phone, person).profile).toMatchObject({
    lastName: 'Maier',
    phoneNumber: '+27821234567',
    address: '7 Long Street',
    province: 'WC',
    suburb: 'Gardens',
    idNumber: '9103030000080',
  });
  await makeVault(phone);
  await phone.tap('No, thanks');
  await phone.waitForScreen('Stores');
});
