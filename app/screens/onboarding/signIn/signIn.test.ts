/*
 * Runs the sign-in by password and by web link against mocked services and checks its result, the
 * order of its calls and the session it stores. Mocks and analytics write into the shared `calls`,
 * and their answers come from the shared `state` at the moment of the call, so a test may still
 * change `state` after the services were created. `screen` plays the part of the sign-in's screen:
 * aborting it means that the user has left. All of these are made anew before each test.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import type { AppConfig } from '#app/foundation/appConfig';
import type { LoginVerification } from '#app/foundation/holders/AgeVerificationHolder';
import { chooseRoot } from '#app/foundation/roots';
import { Screens } from '#app/foundation/screens';
import type { UserRecord, UserSession } from '#app/foundation/userSession';
import { HttpFailure } from '#app/services/http/sendRequest';
import { isRefused, signInWithLink, signInWithPassword } from './signIn';
import type { SignInServices } from './signInServices';

const { Vault_Restore_ValidatePIN, Onboarding_TermsAndConditions, AgeVerificationIntro } = Screens;

/**
 * The two variants below each change one flag of this one, so a different screen in the table of
 * users comes from that flag or from the user.
 */
const verifiedAtLogin = {
  shouldUserPerformVerification: true,
  shouldUserPerformVerificationDuringSignUp: false,
  verificationIntroScreen: AgeVerificationIntro,
};
const notVerified = { ...verifiedAtLogin, shouldUserPerformVerification: false };
const verifiedAtSignUp = { ...verifiedAtLogin, shouldUserPerformVerificationDuringSignUp: true };

const everLogged = { userExtra: [{ key: 'DOZIZU_EVER_LOGGED', value: 'true' }] };
const verified = { userisAgeVerified: true };

let calls: string[];
let state: {
  config: AppConfig;
  user?: UserRecord;
  stored?: UserSession;
};
let services: SignInServices;
let screen: AbortController;

/** Every service works and writes down that it was called, unless the test says otherwise. */
function createServices(): SignInServices {
  // The answer is a function, so that `getUserInfo` gives the user whom the test has put into
  // `state` by then. The null beside it is the error half of the pair.
  const tell = (name: string, answer: () => unknown = () => true) =>
    vi.fn(async () => {
      calls.push(name);
      return [answer(), null];
    });
  const analytics = {
    // Clicks get a prefix and events do not, so both can be told apart from service names in the
    // one ordered list.
    logFirebaseEventClick: (target: string) => calls.push(`click ${target}`),
    logCustomEvent: (event: string) => calls.push(event),
  };
  // `getAppConfig` and `getUser` write nothing into `calls`, which is why the expected lists don't
  // name them.
  return {
    analytics,
    clearQueue: tell('clearQueue'),
    forgetSignUp: tell('forgetSignUp'),
    getAppConfig: vi.fn(async () => [state.config, null]),
    getUser: vi.fn(async () => [state.stored ?? null, null]),
    getUserInfo: tell('getUserInfo', () => ({ user: state.user })),
    login: tell('login', () => ({ token: 'new', userId: '7' })),
    registerForMarketing: tell('registerForMarketing'),
    resetThings: tell('resetThings'),
    resetUser: tell('resetUser'),
    setAppConfig: tell('setAppConfig'),
    setCRMEnrichments: tell('setCRMEnrichments'),
    setUser: tell('setUser'),
    setUserSettings: tell('setUserSettings'),
    updateUser: tell('updateUser'),
  } as unknown as SignInServices;
}

beforeEach(() => {
  calls = [];
  state = { config: {}, user: { id: '7' } };
  services = createServices();
  screen = new AbortController();
});

/**
 * The blanks at the edges have to reach the login as typed; the first test compares them.
 */
const credentials = { email: ' a@b.de', password: 'p w ' };
/**
 * Takes the answer half of the pair: true after a success, null after a failure.
 */
const withPassword = async () => (await signInWithPassword(credentials, services, screen.signal))[0];
const withLink = async (link = 'app://in?token=new&userId=7') =>
  (await signInWithLink(link, 'app://', services, screen.signal))[0];

/**
 * The sign-in doesn't wait for `clearQueue`, yet its place in the list is fixed: a mock writes its
 * name as soon as it is called.
 */
const forgetting = ['resetUser', 'resetThings', 'clearQueue'];
const entering = ['setAppConfig', 'forgetSignUp', 'log_in_success', 'registerForMarketing'];

describe('a sign-in', () => {
  it('with a password forgets the last user, then opens the session', async () => {
    expect(await withPassword()).toBe(true);
    expect(calls).toEqual([
      ...forgetting,
      'click log_in',
      'login',
      'getUserInfo',
      'setUser',
      'setCRMEnrichments',
      ...entering,
    ]);
    expect(services.login).toHaveBeenCalledWith(credentials);
    expect(services.getUserInfo).toHaveBeenCalledWith('7', 'new', true);
    expect(services.setUser).toHaveBeenCalledWith({ token: 'new', user: { id: '7' } });
  });

  it('through the web forgets the last user, too', async () => {
    expect(await withLink()).toBe(true);
    expect(calls).toEqual([...forgetting, 'getUserInfo', 'setUser', 'setUserSettings', ...entering]);
    expect(services.getUserInfo).toHaveBeenCalledWith('7', 'new', true);
    expect(services.setUser).toHaveBeenCalledWith({ token: 'new', user: { id: '7' } });
  });

  const newcomer = Onboarding_TermsAndConditions;
  const returning = Vault_Restore_ValidatePIN;

  // The last column is needed where the web leads elsewhere than the password. A verified user who
  // has never logged in may have signed up on the page just now, so the link sign-in clears
  // `userisAgeVerified` and the age check comes first.
  it.each<[string, LoginVerification, UserRecord, string, string?]>([
    ['new user', notVerified, {}, newcomer],
    ['user with a vault', notVerified, everLogged, returning],
    ['user with a vault where ages are verified at sign-up', verifiedAtSignUp, everLogged, returning],
    ['unverified user', verifiedAtLogin, everLogged, AgeVerificationIntro],
    ['verified user with a vault', verifiedAtLogin, { ...verified, ...everLogged }, returning],
    ['verified new user', verifiedAtLogin, verified, newcomer, AgeVerificationIntro],
  ])('leads a %s on', async (_, verification, user, afterPassword, afterWeb = afterPassword) => {
    state = { ...state, user };
    // Two sign-ins run in one test on the same mocks, so the last `setUser` call is the one that
    // belongs to the sign-in just made.
    const rootAfter = async (signIn: () => Promise<unknown>) => {
      await signIn();
      const [session = null] = vi.mocked(services.setUser).mock.lastCall ?? [];
      return chooseRoot({ config: { tenant: {} }, session, verification, registration: {} }).screen;
    };
    expect(await rootAfter(withPassword)).toBe(afterPassword);
    expect(await rootAfter(withLink)).toBe(afterWeb);
  });

  // Just -1 is kept; a missing date is replaced like an ordinary one.
  it.each([
    [undefined, true],
    [1, true],
    [-1, false],
  ])('with %s as the last login date notes the new one: %s', async (lastLoginDate, isNoted) => {
    state.config = { lastLoginDate };
    await withPassword();
    expect(calls.includes('setAppConfig')).toBe(isNoted);
  });

  // The mark is compared strictly with false, so an account without one is left alone.
  it.each([
    [undefined, 0],
    [true, 0],
    [false, 1],
  ])('of an account whose connected mark is %s sets it %i times', async (dozizuConnected, times) => {
    state.user = { id: '7', dozizuConnected };
    expect(await withLink()).not.toBeNull();
    expect(services.updateUser).toHaveBeenCalledTimes(times);
  });
});

describe('a sign-in fails', () => {
  // The last column tells whether the failure is logged. By the time `updateUser` is called the
  // session is already stored, and its error is returned without the event.
  it.each<[keyof SignInServices, unknown, boolean]>([
    ['resetUser', [null, 'full'], true],
    ['login', [null, 'refused'], true],
    ['login', [null, null], true],
    ['login', [{ token: '', userId: '7' }, null], true],
    ['getUserInfo', [null, 'refused'], true],
    ['getUserInfo', [null, null], true],
    ['setUser', [null, 'full'], true],
    ['updateUser', [null, 'refused'], false],
  ])('when %s answers %j', async (name, answer, isReported) => {
    // Without this mark `updateUser` would not be called, and its row would end in a success.
    state.user = { id: '7', dozizuConnected: false };
    vi.mocked(services[name] as () => Promise<unknown>).mockResolvedValue(answer);
    expect(await withPassword()).toBeNull();
    expect(calls.includes('log_in_failure')).toBe(isReported);
    expect(calls).not.toContain('log_in_success');
  });

  // Names must match whole, so `refresh_token` is no token. The broken escape makes the decoding
  // throw, which also gives null. In the last link the text between the two question marks is all
  // that is read, so just `x` is found.
  it.each([
    'other://in?token=new&userId=7',
    'app://in',
    'app://in?',
    'app://in?token=new',
    'app://in?refresh_token=new&userId=7',
    'app://in?token=&userId=7',
    'app://in?token=%E0%A4%A&userId=7',
    'app://in?x=1?token=new&userId=7',
  ])('at once when the page returns with %s', async (link) => {
    expect(await withLink(link)).toBeNull();
    // Whoever was signed in still is.
    expect(calls).toEqual(['log_in_failure']);
  });

  it('quietly once its screen is gone, and leaves no session behind', async () => {
    // The screen goes while the user is loading, so the check right after the loading ends the
    // sign-in before `setUser`. The link sign-in then starts with the signal already aborted and
    // ends at the same check.
    vi.mocked(services.getUserInfo).mockImplementation(async () => {
      screen.abort();
      return [{ user: { id: '7' } }, null];
    });
    expect(await withPassword()).toBeNull();
    expect(await withLink()).toBeNull();
    expect(services.setUser).not.toHaveBeenCalled();
    expect(calls).not.toContain('log_in_failure');
  });
});

// The mocked login gives the token `new`. A stored session with that token is the sign-in's own
// and is removed; one with another token stays.
it.each([
  [{ token: 'new' }, 1],
  [{ token: 'of somebody else' }, 0],
])('a sign-in that is left after its session was stored removes it: %j', async (stored, times) => {
  state = { ...state, stored, user: { id: '7', dozizuConnected: false } };
  vi.mocked(services.updateUser).mockImplementation(async () => {
    screen.abort();
    // Drops the reset that every sign-in begins with, so that the count below covers just the one
    // after leaving.
    vi.mocked(services.resetUser).mockClear();
    return [{}, null];
  });
  expect(await withPassword()).toBeNull();
  expect(services.resetUser).toHaveBeenCalledTimes(times);
});

it('a sign-in whose user never comes fails in the end', async () => {
  vi.useFakeTimers();
  vi.mocked(services.getUserInfo).mockReturnValue(new Promise(() => {}));
  const outcome = signInWithPassword(credentials, services, screen.signal);
  // Twice the 30 seconds that the sign-in allows for loading. The async variant also lets pending
  // promises go on, without which the sign-in would not get as far as starting its timer.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(isRefused((await outcome)[1])).toBe(false);
  expect(calls).toContain('log_in_failure');
  vi.useRealTimers();
});

it.each([
  ['a refusal', 401, true],
  ['a broken service', 500, false],
  ['no connection', 0, false],
])('tells %s from the rest', async (_, status, refused) => {
  // Status 0 stands for a failure without a response. Of the three, 401 alone lies in the range
  // from 400 to 499 that counts as a refusal.
  const response = status ? { status, data: null } : undefined;
  vi.mocked(services.login).mockResolvedValue([null, new HttpFailure('', '', response)]);
  const [, failure] = await signInWithPassword(credentials, services, screen.signal);
  expect(isRefused(failure)).toBe(refused);
});

// Values are cut at the first equals sign and decoded afterwards: `c%3Dd=` keeps its last sign and
// becomes `c=d=`, while `a%2Fb` becomes `a/b`.
it('takes exactly the token and the user id out of the link', async () => {
  await withLink('app://in?refresh_token=x&userId=a%2Fb&token=c%3Dd=&last=1');
  expect(services.getUserInfo).toHaveBeenCalledWith('a/b', 'c=d=', true);
});
