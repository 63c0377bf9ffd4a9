/*
 * Handles customer accounts over HTTP: sign-up, login, password changes, mails, and the profile
 * with the settings kept beside it. A handler reads the body into plain fields, has the helpers
 * above the routes check them, and then changes the Account object held in store.state in place;
 * faulty input ends in a thrown Refusal. Sign-up and login finish in the same session answer, and
 * user records leave through one function that picks what the phone sees. Secrets for confirmation
 * and reset are not part of an answer but go into the list of mails in the state.
 */
import { randomUUID } from 'node:crypto';
import type { UserExtra, UserRecord } from '#app/foundation/userSession';
import {
  asText,
  type Fields,
  headerOf,
  isFields,
  jsonFields,
  now,
  ok,
  Refusal,
  type Route,
  signedIn,
  signedInAs,
  textOf,
} from './call';
import { newEvent } from './events';
import { findMarket } from './markets/markets';
import { hashPassword, isPassword, requireStrongPassword } from './passwords';
import type { Account } from './state';
import { newSecret, type Store } from './store';
import { newCustomerThing } from './things';

const EMAIL = /^[^\s@]+@[^\s@.]+(\.[^\s@.]+)+$/;

/** The fields of a user record that a phone may write, with their kind. */
const profileFields: Record<string, 'string' | 'boolean'> = {
  firstName: 'string',
  lastName: 'string',
  phoneNumber: 'string',
  address: 'string',
  suburb: 'string',
  city: 'string',
  province: 'string',
  country: 'string',
  postalCode: 'string',
  dateOfBirth: 'string',
  gender: 'string',
  idNumber: 'string',
  source: 'string',
  creationSource: 'string',
  storeName: 'string',
  verificationMethod: 'string',
  utmData: 'string',
  darkMarket: 'boolean',
  geocodedAddress: 'boolean',
  userisAgeVerified: 'boolean',
  dozizuConnected: 'boolean',
  doZizuEverLogged: 'boolean',
  consentXolt: 'boolean',
  emailSubscriptionXolt: 'boolean',
  qeloPlusOptIn: 'boolean',
  userOptedInForEmails: 'boolean',
  userOptedInForSMS: 'boolean',
  userOptedInForPushNotifications: 'boolean',
};

/**
 * Walks the list of known fields rather than the input, so a name outside the list is dropped
 * without an error. Sign-up and the profile update share it.
 */
function readProfile(fields: Fields): UserRecord {
  const profile: UserRecord & Fields = {};
  for (const [name, kind] of Object.entries(profileFields)) {
    const value = fields[name];
    // An absent field stays absent in the result; the update spreads this result over the stored
    // profile and would otherwise wipe what the phone did not send.
    if (value === undefined) continue;
    // null passes for either kind and is kept, which lets a phone empty a field.
    if (value !== null && typeof value !== kind) throw new Refusal(400, `"${name}" must be a ${kind}.`);
    if (typeof value === 'string' && value.length > 2000) throw new Refusal(400, `"${name}" is too long.`);
    profile[name] = value;
  }
  return profile;
}

/** Entries keep their place by key, their values become texts, and each knows when it came and changed. */
function mergeExtra(stored: UserExtra[], given: unknown): UserExtra[] {
  if (!Array.isArray(given) || !given.every(isFields)) throw new Refusal(400, '"userExtra" must be a list.');
  // A Map keeps the first position of a key when its value is set again, so a changed entry stays
  // where it was and a new one goes to the end. If a key comes twice in one request, the later
  // entry wins.
  const merged = new Map(stored.map((entry) => [entry.key, entry]));
  for (const entry of given) {
    const key = textOf(entry, 'key');
    // The stored date of creation goes before the one sent; the phone's own date counts only for a
    // key that is new here, and only if it is a text.
    const createdAt =
      merged.get(key)?.createdAt ?? (typeof entry.createdAt === 'string' ? entry.createdAt : now());
    // A missing or null value becomes an empty text, and an object becomes its JSON, so {a: 1} is
    // kept as '{"a":1}'.
    merged.set(key, { key, value: asText(entry.value ?? ''), createdAt, updatedAt: now() });
  }
  return [...merged.values()];
}

/**
 * The id and the e-mail stand after the spread, so nothing in the profile can replace them.
 * Password hash, vault and the other parts of the account stay out because they are not named
 * here; keep it so when Account grows.
 */
export const userRecordOf = (account: Account): UserRecord => ({
  ...account.profile,
  id: account.id,
  email: account.email,
});

function requireLegalAge(dateOfBirth: unknown, legalAge: number) {
  const [year, month, day] = String(dateOfBirth ?? '')
    .split(/[/-]/)
    .map(Number);
  // This is the day on which the person reaches the legal age: 2000-05-17 with an age of 18 gives
  // 17 May 2018. Months count from 0 in Date, hence the minus 1.
  const birthday = new Date((year ?? Number.NaN) + legalAge, (month ?? 0) - 1, day ?? 0);
  // The comparison is negated on purpose: a year such as "abc" makes the time NaN, every
  // comparison with NaN is false, and the date is refused. Written as "later than now" the test
  // would let it through.
  if (!(birthday.getTime() <= Date.now()))
    throw new Refusal(400, 'The date of birth is missing or too late.');
}

export async function createAccount(store: Store, tenantId: string, fields: Fields): Promise<Account> {
  const market = findMarket(tenantId);
  if (!market) throw new Refusal(400, 'Unknown market.');
  // The address is stored trimmed and in lower case, so that two spellings of it meet in the test
  // for duplicates. The limit of 254 counts the characters before trimming.
  const email = textOf(fields, 'email', 254).trim().toLowerCase();
  if (!EMAIL.test(email)) throw new Refusal(400, 'That is no e-mail address.');
  const password = textOf(fields, 'password');
  requireStrongPassword(password);
  const profile = readProfile(fields);
  if (!profile.firstName?.trim() || !profile.lastName?.trim()) throw new Refusal(400, 'A name is missing.');
  requireLegalAge(profile.dateOfBirth, Number(market.legal_age));
  // Hashing comes after the checks of the input, so a request that fails them does not pay for it.
  const passwordHash = await hashPassword(password);
  // Tested after the last wait, so that two requests at once make one account.
  if (store.accountOfEmail(email)) throw new Refusal(409, 'The address is registered already.');

  // The number is raised before use, so a last number of 7 gives the id "8". A counter of its own,
  // unlike the length of the list, would not hand out an id again if an account were removed.
  store.state.lastAccountNumber += 1;
  // The account starts activated unless its market lists the e-mail verification among its
  // services; a market without such a list counts as one that does not ask for it. The market's
  // country is only a default, since the spread profile follows it.
  const account: Account = {
    id: String(store.state.lastAccountNumber),
    email,
    password: passwordHash,
    tenantId,
    activated: !market.supported_services?.includes('ONBOARDING_EMAIL_REG_VERIFICATION'),
    createdAt: now(),
    profile: { country: market.country_iso, ...profile, userExtra: [] },
    vault: null,
    groupId: randomUUID(),
    things: [newCustomerThing()],
    rules: [],
    events: [newEvent('WELCOME')],
    phones: [],
    settings: {},
    enrichments: {},
    archives: {},
    rawPuffs: [],
    deviceLogs: [],
  };
  store.state.accounts.push(account);
  if (!account.activated) sendMail(store, account, 'activation');
  return account;
}

export function sendMail(store: Store, account: Account, kind: 'activation' | 'password') {
  const { mails } = store.state;
  // There is at most one mail for an address and kind: the new one, with a fresh secret, takes the
  // place of the older. It is added at the end and the last 100 are kept, so the oldest drop out
  // first.
  store.state.mails = [
    ...mails.filter((mail) => mail.to !== account.email || mail.kind !== kind),
    { to: account.email, kind, secret: newSecret(), at: now() },
  ].slice(-100);
}

/** The account behind e-mail and password, whoever asks for it. */
export async function accountOfLogin(store: Store, email: string, password: string) {
  const account = store.accountOfEmail(email);
  // The check also runs when no account was found, then with undefined as the hash, and both cases
  // end in the same refusal below.
  const right = await isPassword(password, account?.password);
  if (!account || !right) throw new Refusal(401, 'E-mail or password is wrong.');
  // This answer comes only after the password has proved right, so someone who merely knows the
  // address does not learn that the account is waiting.
  if (!account.activated) throw new Refusal(403, 'The account waits for its confirmation by e-mail.');
  return account;
}

export async function changePassword(store: Store, account: Account, password: string, token = '') {
  requireStrongPassword(password);
  // The old hash stays until the new one is ready; a refused password or a failed hashing changes
  // nothing and ends no session.
  account.password = await hashPassword(password);
  store.endOtherSessions(account, token);
}

/**
 * An account that still waits for its confirmation gets an empty token and no session is started.
 * That happens after sign-up only, because the login refuses such accounts earlier.
 */
const newSession = (store: Store, account: Account) => ({
  token: account.activated ? store.startSession(account.id) : '',
  userId: account.id,
  user: userRecordOf(account),
});

/** The look-up of this address always fails. */
export const FAILING_EMAIL = 'fails@dozizu.example';

export const accountRoutes: Route[] = [
  {
    method: 'GET',
    path: '/v1.0/endmarket/email-exists',
    handle: ({ query, store }) => {
      const email = query.get('email') ?? '';
      // A missing query reads as an empty text, which the pattern refuses as well.
      if (!EMAIL.test(email.trim())) throw new Refusal(400, 'That is no e-mail address.');
      if (email.trim().toLowerCase() === FAILING_EMAIL) throw new Refusal(500, 'The look-up failed.');
      return ok({ exists: store.accountOfEmail(email) !== undefined });
    },
  },
  {
    method: 'POST',
    path: '/v1.0/endmarket/users',
    handle: async (call) => {
      const account = await createAccount(call.store, headerOf(call, 'x-tenant-id'), jsonFields(call));
      return ok(newSession(call.store, account));
    },
  },
  {
    method: 'POST',
    path: '/v1.0/endmarket/login',
    handle: async (call) => {
      // Missing fields become empty texts and go through the same check as wrong ones, instead of
      // a complaint about the form of the request.
      const { email, password } = jsonFields(call);
      const account = await accountOfLogin(call.store, String(email ?? ''), String(password ?? ''));
      return ok(newSession(call.store, account));
    },
  },
  {
    method: 'POST',
    path: '/v1.0/endmarket/sign-out',
    handle: (call) => {
      signedIn(call);
      call.store.endSession(headerOf(call, 'authorization'));
      return ok();
    },
  },
  {
    method: 'POST',
    path: '/v1.0/endmarket/reset-password',
    handle: (call) => {
      const account = call.store.accountOfEmail(textOf(jsonFields(call), 'email'));
      // The answer is the same for an unknown address, so that nobody learns which are registered.
      if (account) sendMail(call.store, account, 'password');
      return ok();
    },
  },
  {
    method: 'POST',
    path: '/v1.0/endmarket/resend-activation-link',
    handle: (call) => {
      const account = call.store.accountOfEmail(textOf(jsonFields(call), 'email'));
      // An unknown address and an account already activated get the same empty answer as a mail
      // that was sent.
      if (account && !account.activated) sendMail(call.store, account, 'activation');
      return ok();
    },
  },
  {
    method: 'GET',
    path: '/v1.0/endmarket/users/:userId',
    handle: (call) => ok({ user: userRecordOf(signedInAs(call)) }),
  },
  {
    method: 'PUT',
    path: '/v1.0/endmarket/users/:userId',
    handle: async (call) => {
      const account = signedInAs(call);
      const fields = jsonFields(call);
      // The profile and the extras are checked before the password is touched, so a bad field
      // cannot leave a changed password behind.
      const profile = readProfile(fields);
      const userExtra =
        fields.userExtra === undefined
          ? account.profile.userExtra
          : mergeExtra(account.profile.userExtra ?? [], fields.userExtra);
      if (fields.password !== undefined) {
        // Not 401: that would end the session for a slip of the finger.
        if (!(await isPassword(String(fields.oldPassword ?? ''), account.password))) {
          throw new Refusal(400, 'The old password is wrong.');
        }
        await changePassword(
          call.store,
          account,
          textOf(fields, 'password'),
          headerOf(call, 'authorization'),
        );
      }
      // Stored values come first and sent ones over them: with city and suburb stored, sending
      // only city as null empties the city and keeps the suburb. Nothing of the profile is written
      // before this line, so a refused password leaves it as it was.
      account.profile = { ...account.profile, ...profile, userExtra };
      return ok({ user: userRecordOf(account) });
    },
  },
  {
    method: 'POST',
    path: '/v1.0/endmarket/users/:userId/settings',
    handle: (call) => {
      const account = signedInAs(call);
      const setting = jsonFields(call);
      account.settings[textOf(setting, 'settingName')] = setting.value ?? null;
      return ok();
    },
  },
  {
    method: 'POST',
    path: '/v1.0/endmarket/users/:userId/crm-enrichments',
    handle: (call) => {
      const account = signedInAs(call);
      const { enrichments } = jsonFields(call);
      if (!Array.isArray(enrichments) || !enrichments.every(isFields)) {
        throw new Refusal(400, '"enrichments" must be a list.');
      }
      for (const entry of enrichments) {
        // The name is the key, so a later entry replaces an earlier one of the same name. A
        // missing value is kept as null.
        account.enrichments[textOf(entry, 'crmEnrichmentName')] = entry.value ?? null;
      }
      return ok();
    },
  },
  {
    method: 'GET',
    path: '/v1.0/users/salesforceId',
    handle: (call) => ok({ contactId: `contact-${signedIn(call).id}` }),
  },
];
