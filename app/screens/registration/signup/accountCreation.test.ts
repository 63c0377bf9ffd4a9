/*
 * Runs the creation of an account in light and dark markets against scripted backend answers, and
 * checks which screen follows and what is still stored of the sign-up. `enter` sets the market and
 * keeps a person's details; a test then sets the answers, calls the creation and reads the store
 * back. The last two tests create nothing: they check which details and which proof of age survive
 * a change of e-mail, name or birth date.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { getAppConfig, setAppConfig } from '#app/foundation/appConfig';
import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { Screens } from '#app/foundation/screens';
import type { TenantConfig } from '#app/foundation/tenant';
import { getUser } from '#app/foundation/userSession';
import { checkEmail, createUser, login } from '#app/services/backend/account';
import { HttpFailure } from '#app/services/http/sendRequest';
import { storeControl } from '#platform/storeControl';
import { createAccount, createDarkAccount } from './accountCreation';
import { createDarkUserPayload } from './createUserPayload';
import { beginSignUp, keepSignUp, readSignUp } from './signUpData';

// The mocks have no answers of their own, so a test must set one for each call that its path
// reaches.
vi.mock('#app/services/backend/account', () => ({
  checkEmail: vi.fn(),
  createUser: vi.fn(),
  login: vi.fn(),
}));
vi.mock('#app/services/backend/iot', () => ({ setCRMEnrichments: vi.fn() }));

/**
 * No supported services: an empty token here counts as a failed creation, not as one that waits
 * for an e-mail.
 */
const germany = { tenantId: 'DE', country_iso: 'DE', light: true, mobile_prefix: '+49' };
const ireland = {
  tenantId: 'IE',
  country_iso: 'IE',
  light: true,
  supported_services: ['ONBOARDING_AV_YOTI', 'ONBOARDING_EMAIL_REG_VERIFICATION'],
};
const ontario = {
  tenantId: 'CA-ON',
  country_iso: 'CA',
  province_iso: 'CA-ON',
  light: true,
  supported_services: ['ONBOARDING_AV_YOTI'],
};
/**
 * Inherits Ontario's services; `light: false` is what sends the tests through `createDarkAccount`.
 */
const quebec = { ...ontario, tenantId: 'CA-QC', province_iso: 'CA-QC', light: false };
/**
 * Replaces the inherited list instead of adding to it.
 */
const darkWithEmail = { ...quebec, supported_services: ['ONBOARDING_EMAIL_REG_VERIFICATION'] };

const person = {
  email: 'new@dozizu.example',
  password: 'New-2024!',
  firstName: 'Otto',
  dob: '1990/01/31',
  phoneNumber: '+27821234567',
};

/**
 * Puts the app where it stands just before the account is created: market chosen, details kept.
 */
function enter(market: TenantConfig) {
  CurrentTenantHolder.set(market);
  AgeVerificationHolder.set(market);
  AgeVerificationHolder.resetConfig(market);
  keepSignUp(person);
  void setAppConfig({ tenant: market });
}

// Empties the storage but leaves the mocks' answers in place, which is why the creation tests set
// their own.
beforeEach(() => storeControl.clearAll());

/**
 * Without a status there is no response at all, which stands for a backend that never answered.
 */
const failure = (status?: number) =>
  new HttpFailure('no answer', '', status ? { status, data: null } : undefined);

const { Onboarding_TermsAndConditions, AgeVerificationIntro, Landing, CreateAccount_AgeVerificationHelp } =
  Screens;

// Columns: case, market, what the backend answers, the screen that follows. The last row has an
// account but neither a token nor an e-mail to wait for, so it ends on the help screen, yet its
// details are gone too.
it.each<[string, TenantConfig, { token?: string }, string]>([
  ['a session', germany, { token: 't' }, Onboarding_TermsAndConditions],
  ['a session, age verified before', ontario, { token: 't' }, Onboarding_TermsAndConditions],
  ['a session, age still to be verified', ireland, { token: 't' }, AgeVerificationIntro],
  ['an account to be activated', ireland, { token: '' }, Landing],
  ['a session in a dark market', quebec, { token: 't' }, Onboarding_TermsAndConditions],
  ['an account to be activated in a dark market', darkWithEmail, {}, Landing],
  ['an account of no use', quebec, { token: '' }, CreateAccount_AgeVerificationHelp],
])('%s leaves nothing of the sign-up behind', async (_, market, { token }, screen) => {
  enter(market);
  vi.mocked(createUser).mockResolvedValue([{ token, user: { id: '7', email: person.email } }, null]);
  const data = readSignUp();
  // Both functions get the same payload, so a difference in outcome comes from the market and the
  // answer.
  const next = market.light
    ? await createAccount(data, await createDarkUserPayload(data))
    : await createDarkAccount(data, await createDarkUserPayload(data));
  expect(next?.screen).toBe(screen);
  for (const field of Object.keys(person)) expect(readSignUp()).not.toHaveProperty(field);
  // An empty token must not be stored as a session, hence the turn to undefined.
  expect((await getUser())[0]?.token).toBe(token || undefined);

  const unconfirmed = async () => (await getAppConfig())[0]?.unconfirmedEmail;
  expect(await unconfirmed()).toBe(screen === Landing ? person.email : null);
  // Nobody else is reminded of it.
  beginSignUp('other@dozizu.example');
  expect(await unconfirmed()).toBeNull();
});

// `null` stands for a refusal with status 400. As `checkEmail` then finds no account, no sign-in
// is tried, and the person gets the help screen with their details.
it.each([
  ['fails', germany, null],
  ['opens no session where none waits for an e-mail', germany, { token: '' }],
  ['fails in a dark market', quebec, null],
  ['is empty in a dark market', quebec, {}],
])('a creation that %s can be corrected', async (_, market, answer) => {
  enter(market);
  vi.mocked(createUser).mockResolvedValue(answer ? [answer, null] : [null, failure(400)]);
  vi.mocked(checkEmail).mockResolvedValue([{ exists: false }, null]);
  const data = readSignUp();
  const payload = await createDarkUserPayload(data);
  const next = await (market.light ? createAccount : createDarkAccount)(data, payload);
  expect(next?.screen).toBe(CreateAccount_AgeVerificationHelp);
  // A partial match, because `createAccount` adds the consents to the details it hands on.
  expect(next?.props?.accountData).toMatchObject(person);
  expect(readSignUp()).toMatchObject(person);
});

// The third column is the answer to the sign-in; null there means it is refused with 403 because
// the e-mail is still unconfirmed.
it.each([
  ['light', germany, { token: 't' }, Onboarding_TermsAndConditions],
  ['dark', quebec, { token: 't' }, Onboarding_TermsAndConditions],
  ['waiting for its e-mail', ireland, null, Landing],
])(
  'a silent backend blames nobody, and an account made without a word is found again: %s',
  async (...row) => {
    const [, market, session, screen] = row;
    enter(market);
    const data = readSignUp();
    const payload = await createDarkUserPayload(data);
    const create = () => (market.light ? createAccount : createDarkAccount)(data, payload);
    // The first two attempts use up these answers: none at all, then a 503. Both count as silence,
    // so the creation returns null and keeps the details for another try.
    vi.mocked(createUser)
      .mockResolvedValueOnce([null, failure()])
      .mockResolvedValueOnce([null, failure(503)]);
    expect([await create(), await create()]).toEqual([null, null]);
    expect(readSignUp()).toMatchObject(person);

    // The third attempt is refused with 409 and the address turns out to exist, so
    // `requestAccount` signs in with the same e-mail and password. In Ireland the 403 becomes an
    // empty token, which leads to Landing.
    vi.mocked(createUser).mockResolvedValue([null, failure(409)]);
    vi.mocked(checkEmail).mockResolvedValue([{ exists: true }, null]);
    vi.mocked(login).mockResolvedValue(session ? [session, null] : [null, failure(403)]);
    expect((await create())?.screen).toBe(screen);
  },
);

it('another address inherits neither details nor proof of age, but the postal code of the market', () => {
  enter(ontario);
  AgeVerificationHolder.setRegistrationData({ postalCode: 'K1A 0B1', userisAgeVerified: true });
  // Capitals and a trailing space do not make it another address, so details and proof stay.
  expect(beginSignUp('NEW@dozizu.example ', person)).toMatchObject({ firstName: 'Otto' });
  expect(readSignUp()).toMatchObject({ userisAgeVerified: true });

  // `person` belongs to the first address, so nothing but the new e-mail comes back.
  expect(beginSignUp('other@dozizu.example', person)).toEqual({ email: 'other@dozizu.example' });
  const data = readSignUp();
  expect(data).toMatchObject({ email: 'other@dozizu.example', postalCode: 'K1A 0B1', province: 'ON' });
  for (const field of ['password', 'firstName', 'dob', 'userisAgeVerified']) {
    expect(data).not.toHaveProperty(field);
  }

  // Who comes back to the first step is still the same person.
  keepSignUp({ firstName: 'Ida' });
  // The details passed in are still those of the first address and are dropped again, while the
  // stored "Ida" stays.
  expect(beginSignUp('other@dozizu.example', person)).toEqual({ email: 'other@dozizu.example' });
  expect(readSignUp()).toMatchObject({ firstName: 'Ida' });
});

it('a proof of age goes with the last name or birth date that it was for, also when a step hands it on', () => {
  const prove = () => AgeVerificationHolder.setRegistrationData({ userisAgeVerified: true });
  enter(ontario);
  for (const change of [{ lastName: 'Roy' }, { dob: '2001/02/03' }]) {
    prove();
    // A copy taken while the proof is still valid, like the one a step passes to the next.
    const handedOn = readSignUp();
    keepSignUp({ firstName: 'Ida', ...change });
    // By now the change is already stored, so this call brings the old proof along with values
    // that look unchanged. The proof must not come back.
    keepSignUp({ ...handedOn, ...change });
    expect(readSignUp({ ...handedOn, ...change }).userisAgeVerified).toBeUndefined();
  }
  prove();
  // "Roy" is already stored from the loop, so only the first name differs, and that does not void
  // the proof.
  keepSignUp({ firstName: 'Eva', lastName: 'Roy' });
  expect(readSignUp().userisAgeVerified).toBe(true);
});
