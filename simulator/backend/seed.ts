/*
 * Fills a new store with two accounts for trying things out. Each goes through createAccount
 * first, as the vault, the properties and the events are then laid onto the account that it
 * returns. The store is saved once more at the end, so that these later additions are kept too.
 */
import { keyedHash } from '#app/foundation/keyedHash';
import { encryptWithPassphrase } from '#app/foundation/passphraseCipher';
import { createAccount } from './accounts';
import { newEvent } from './events';
import type { Account } from './state';
import type { Store } from './store';
import { setProperty } from './things';
import { tips } from './tips';

/**
 * The accounts that every new data file begins with, both in the German market.
 * Anna has a vault with the PIN 1234; her answer to the first security question is "Rex". Ben has never made one.
 */
export const seededAccounts = {
  anna: { email: 'anna@dozizu.example', password: 'Anna-2024!', pin: '1234', answer: 'Rex' },
  ben: { email: 'ben@dozizu.example', password: 'Ben-2024!' },
} as const;

const DAY = 86_400_000;

const person = { country: 'DE', phoneNumber: '+4915112345678', city: 'Berlin', postalCode: '10115' };

const daysAgo = (days: number) => new Date(Date.now() - days * DAY);

/** Half a year of messages, so that they fill more than one page. */
const pastEvents = () =>
  Array.from({ length: 36 }, (_, index) => {
    const types = Object.keys(tips).filter((type) => type !== 'WELCOME');
    // Runs from 5 days ago at index 0 to 180 days ago at index 35. The types repeat in turn, and
    // the newest event comes first.
    return { ...newEvent(types[index % types.length] ?? '', daysAgo(5 * (index + 1))), read: true };
  });

async function giveVault(account: Account, pin: string, passphrase: string) {
  // The id is a hash over account id and PIN, so a client that knows both can work it out again.
  // The PIN itself is kept only encrypted.
  account.vault = {
    tenantUserId: keyedHash(account.id, `${account.id}${pin}`),
    encryptedPin: await encryptWithPassphrase(pin, passphrase),
  };
  const createdAt = new Date(Date.now() - 30 * DAY).toISOString();
  account.profile.userExtra = [{ key: 'DOZIZU_EVER_LOGGED', value: 'true', createdAt, updatedAt: createdAt }];
}

export async function seed(store: Store) {
  const { anna, ben } = seededAccounts;
  const withVault = await createAccount(store, 'DE', {
    ...person,
    ...anna,
    firstName: 'Anna',
    lastName: 'Winter',
    gender: 'F',
    dateOfBirth: '1990/04/12',
    address: 'Invalidenstraße 12',
    userisAgeVerified: true,
    userOptedInForEmails: true,
    dozizuConnected: true,
  });
  // The passphrase is the answer in lower case followed by the key of its question; a client must
  // send exactly this text as its security answer.
  await giveVault(withVault, anna.pin, 'rexVAULT_STEP_QUESTION_1');
  const [customer] = withVault.things;
  if (customer) {
    const accepted = ['OPT_IN_STATS', 'USAGE_TRACKER', 'CLOUDCONTROL', 'MANAGENOTIFICATION'];
    for (const type of [...accepted, 'PRIVACY_POLICY_OVERLAY']) setProperty(customer, type, 'accepted');
    setProperty(customer, 'APP_SKINS_ANNOUNCED', '["aurora"]');
  }
  // The event from 2 days ago goes before the past ones, which begin 5 days ago, so the order
  // stays newest first.
  withVault.events.push(newEvent('SUGGESTIONS_BATTERYSAVE', daysAgo(2)), ...pastEvents());

  await createAccount(store, 'DE', {
    ...person,
    ...ben,
    firstName: 'Ben',
    lastName: 'Sommer',
    gender: 'M',
    dateOfBirth: '1986/11/03',
    address: 'Gartenstraße 7',
    dozizuConnected: false,
  });
  await store.save();
}
