import type { Language } from '#platform/language';
import type { Phone } from './phone';

type Account = { email: string; password: string };

/** What leads through login and vault, by the phone's language. */
const words = {
  en: {
    email: 'E-mail address',
    password: 'Password',
    createPin: 'Create my PIN',
    confirmPin: 'Confirm PIN',
    question: 'What was your first pet called?',
    save: 'Secure my data',
    goOn: 'Continue',
  },
  de: {
    email: 'E-Mail-Adresse',
    password: 'Passwort',
    createPin: 'PIN erstellen',
    confirmPin: 'PIN bestätigen',
    question: 'Wie hieß dein erstes Haustier?',
    save: 'Daten sichern',
    goOn: 'Weiter',
  },
  fr: {
    email: 'Adresse courriel',
    password: 'Mot de passe',
    createPin: 'Créer mon NIP',
    confirmPin: 'Confirmer le NIP',
    question: 'Comment s’appelait votre premier animal?',
    save: 'Protéger mes données',
    goOn: 'Continuer',
  },
} satisfies Record<Language, unknown>;

/** From the first launch to Landing, for an English-speaking market. */
export async function chooseMarket(phone: Phone, market = 'United Kingdom') {
  await phone.tap(market);
  await phone.tap('CONFIRM');
  await phone.tap('I’m 18 or older');
}

/** Fills the login form in and sends it. */
export async function logIn(phone: Phone, { email, password }: Account, language: Language = 'en') {
  // The browser reports that there is no usage archive yet.
  phone.expectProblem(/404/);
  await phone.type(words[language].email, email);
  await phone.type(words[language].password, password);
  await phone.page.keyboard.press('Enter');
}

/** From the home of an English-speaking market back to Landing. */
export async function logOut(phone: Phone) {
  await phone.tap('More');
  await phone.tap('My account');
  await phone.tap('Log out');
  await phone.page.getByRole('dialog').getByRole('button', { name: 'Log out' }).click();
  await phone.waitForScreen('Create an account');
}

/** The boxes hand the focus on by themselves. */
export async function enterPin({ page }: Phone, pin: string) {
  await page.getByRole('textbox', { name: / 1$/ }).filter({ visible: true }).first().click();
  await page.keyboard.type(pin);
}

/** What leads a newcomer through the vault. */
export async function makeVault(phone: Phone, language: Language = 'en', pin = '1234') {
  const { createPin, confirmPin, question, save, goOn } = words[language];
  await phone.tap(createPin);
  await enterPin(phone, pin);
  await phone.tap(confirmPin);
  await phone.tap(question);
  await phone.type(question, 'Rex');
  await phone.tap(save);
  await phone.tap(goOn);
}
