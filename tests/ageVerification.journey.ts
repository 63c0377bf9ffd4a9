/*
 * Two journeys lead through the age check, one by the camera and one by a photo ID. Both steer the
 * outcome from outside: they write to localStorage what the simulated camera or document check
 * will yield, restart the app, and then compare the screens with the profile at the backend. Since
 * the prepared value counts from the next start, a restart has to follow each prepareNext. The
 * restarts also show at which step an unfinished sign-up is resumed.
 */
import { expect, it } from 'vitest';
import { seededAccounts } from '#simulator/backend/seed';
import { accountOf, openPhone, type Phone, waitUntilStored } from './phone';
import { chooseMarket, enterPin, logIn, makeVault } from './signIn';
import { turnWheel } from './turnWheel';

/** The service takes its time with a document. */
const longWait = { timeout: 60_000 };

/**
 * This waits up to a minute, for texts that depend on the verdict about a document.
 */
const seesAfterAll = (phone: Phone, text: string) => phone.page.getByText(text).waitFor(longWait);

/** Who looks into the camera, or what comes of a document, when the app is started next. */
const prepareNext = (phone: Phone, name: 'cameraScene' | 'documentOutcome', value: string) =>
  phone.page.evaluate((entry) => localStorage.setItem(...entry), [
    `phone.${name}`,
    JSON.stringify(value),
  ] as const);

it('lets nobody past the camera who looks too young, and leads a returning adult to the own vault', async () => {
  const { anna } = seededAccounts;
  const phone = await openPhone({ storage: { cameraScene: 'minor' } });
  // The journey provokes refused requests further down, so these two statuses are announced before
  // the first of them.
  phone.expectProblem(/401|403/);
  const account = accountOf(phone, anna);
  // Both flags are changed directly at the backend before the login. The seeded account thus comes
  // in as one that has neither confirmed its address nor proved its age.
  account.profile.userisAgeVerified = false;
  account.activated = false;
  await chooseMarket(phone, 'Ireland');
  await phone.tap('Log in');
  // Only who knows the password hears that the address is still to be confirmed.
  await logIn(phone, { ...anna, password: 'Wrong-2024!' });
  // With the wrong password the message speaks of address and password alone. The same login with
  // the right one leads to the offer to send the e-mail again.
  await phone.sees(/check your e-mail address and password/);
  await logIn(phone, anna);
  await phone.tap('I haven’t received an e-mail');
  await phone.tap('Send it again');
  // Arrays must agree in length here, so this also proves that exactly one mail went out.
  await expect.poll(() => phone.backend.state.mails).toMatchObject([{ to: anna.email, kind: 'activation' }]);
  // Setting the flag stands for opening the link in the mail, which the journey does not do.
  account.activated = true;
  await phone.tap('Continue to login');
  await phone.tap('Log in');

  await phone.tap('Scan my face');
  // Refusing the camera is no dead end: the page about the age appears, and Back leads to a second
  // try where access is granted.
  await phone.tap("Don't allow");
  await phone.waitForScreen('We have to know your age');
  await phone.tap('Back');
  await phone.tap('Scan my face');
  await phone.tap('While using the app');
  await phone.waitForScreen('Sorry, you’re too young');
  // Going back must not get around the refusal, so the same screen is expected again.
  await phone.back();
  await phone.waitForScreen('Sorry, you’re too young');
  expect(accountOf(phone, anna).profile.userisAgeVerified).toBe(false);

  // The running app still works with the young face. The adult one takes effect with the restart
  // below.
  await prepareNext(phone, 'cameraScene', 'adult');
  await phone.restart();
  await phone.tap('Scan my face');
  await phone.waitForScreen('Your PIN');
  expect(accountOf(phone, anna).profile.userisAgeVerified).toBe(true);
  // The proof of age has to outlast a restart: the app asks for the PIN at once and not for
  // another scan.
  await phone.restart();
  await phone.waitForScreen('Your PIN');
  await enterPin(phone, anna.pin);
  await phone.tap('Unlock');
  await phone.tap('Continue');
  await phone.waitForScreen('Stores');
});

// The camera sees somebody too young and the first document check is given up, so neither way
// succeeds at first. Permissions are granted beforehand, which keeps their dialogs out of this
// journey.
it('proves the age of a Canadian by photo ID when the face leaves doubts', async () => {
  const phone = await openPhone({
    locale: 'fr-CA',
    storage: {
      cameraScene: 'minor',
      documentOutcome: 'givenUp',
      permissions: { notifications: 'granted', camera: 'granted' },
    },
  });
  const email = 'odile@dozizu.example';
  const enter = () => phone.page.keyboard.press('Enter');
  await phone.tap('Canada');
  // The postal code decides more than the language: the age gate below asks for 19 years, and the
  // profile ends up with the province ON, which is never typed in.
  await phone.type('POSTAL CODE', 'K1A 0B1');
  await phone.tap('CONFIRM');
  await phone.tap('J’ai 19 ans ou plus');
  await phone.tap('Créer un compte');
  await phone.type('Adresse courriel', email);
  await enter();
  await phone.waitForScreen('Choisissez un mot de passe');
  await phone.type('Mot de passe', 'Odile-2024!');
  await phone.type('Répétez votre mot de passe', 'Odile-2024!');
  await enter();
  await phone.waitForScreen('Comment vous appelez-vous?');
  await phone.type('Prénom', 'odile');
  // The name is misspelt on purpose, so that there is something to correct after the failed check.
  await phone.type(/^Nom/, 'rox');
  await enter();
  await phone.waitForScreen('Quelle est votre date de naissance?');
  await turnWheel(phone, 'Jour', '1');
  await turnWheel(phone, 'Mois', 'JANVIER');
  // With 1 January as the birthday, the person has turned 29 on whatever day the test runs. In
  // 2030, for example, the year would be 2001.
  await turnWheel(phone, 'Année', String(new Date().getFullYear() - 29), 'PageDown');
  await phone.tap('Suivant');

  // Whoever stops here goes on here, or back to where a name can be corrected.
  await phone.waitForScreen('Maintenant, votre âge');
  // Restarting before the date of birth is stored would lose it, and the app could not resume at
  // the age page.
  await waitUntilStored(phone, '"dob":');
  await phone.restart();
  await phone.waitForScreen('Maintenant, votre âge');
  await phone.back();
  await phone.waitForScreen('Créer un compte');
  await phone.restart();
  await phone.waitForScreen('Maintenant, votre âge');
  // First attempt: the document is chosen directly, and its prepared outcome leads to the page
  // saying that the age could not be confirmed.
  await phone.tap('Suivant');
  await phone.tap('Utiliser une pièce d’identité');
  await phone.tap('Prendre la photo');
  await phone.waitForScreen('Nous n’avons pas pu confirmer votre âge');
  await phone.back();
  await phone.tap('Créer un compte');
  await phone.tap('Suivant');
  await phone.waitForScreen('Choisissez un mot de passe');
  // The password page is passed without typing anything, so what was entered before must still be
  // there.
  await phone.tap('Suivant');
  await phone.type(/^Nom/, 'roy');
  await enter();
  await phone.waitForScreen('Quelle est votre date de naissance?');
  await phone.tap('Suivant');
  await phone.waitForScreen('Maintenant, votre âge');
  // Typed as "roy", the name is stored as "Roy". Waiting for that form makes sure that the
  // correction survives the restart.
  await waitUntilStored(phone, '"lastName":"Roy"');
  await prepareNext(phone, 'documentOutcome', 'approved');
  await phone.restart();
  await phone.tap('Suivant');
  // The camera scene is still the young one, so the scan fails again and the app offers the
  // document instead.
  await phone.tap('Numériser mon visage');
  await phone.tap('Numériser ma pièce d’identité');
  await phone.tap('Prendre la photo');
  await phone.waitForScreen('Vérification de votre âge');
  // The app is closed while the document is being checked. The verdict must still arrive after the
  // restart.
  await phone.restart();
  await seesAfterAll(phone, 'Votre âge est confirmé');

  await phone.waitForScreen('Presque fini');
  await phone.tap('Suivant');
  await phone.tap('Créer mon compte');
  await phone.tap('Accepter');
  // The account exists at the backend from here on. The corrected name, the derived province and
  // the method of proof must all have reached it.
  expect(accountOf(phone, { email }).profile).toMatchObject({
    lastName: 'Roy',
    province: 'ON',
    postalCode: 'K1A 0B1',
    userisAgeVerified: true,
    verificationMethod: 'ID_VERIFICATION',
  });
  await makeVault(phone, 'fr');
  await phone.tap('Suivant');
  await phone.waitForScreen('Jumeler mon appareil');
});
