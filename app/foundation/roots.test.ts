/*
 * Runs chooseRoot through a table of states and compares the root it returns. Each case names only
 * the fields in which it differs from a visitor who has a market, no session and no verification
 * to do. The cases also pin down which obstacle wins when several apply, such as a missing market
 * over a complete session.
 */
import { describe, expect, it } from 'vitest';
import { chooseRoot, type RootState } from './roots';
import { Screens } from './screens';

const tenant = { tenantId: 'de' };
const confirming = { supported_services: ['ONBOARDING_EMAIL_REG_VERIFICATION'] };
/**
 * The intro screen is filled in although no verification is asked for, because the state's type
 * requires it.
 */
const noVerification: RootState['verification'] = {
  shouldUserPerformVerification: false,
  shouldUserPerformVerificationDuringSignUp: false,
  verificationIntroScreen: Screens.AgeVerificationIntro,
};
const afterLogin = { ...noVerification, shouldUserPerformVerification: true };
/**
 * Differs from afterLogin in when the proof is due: with this, a logged-in user is expected at
 * Home, while a visitor with a started registration is held back.
 */
const atSignUp = {
  ...afterLogin,
  shouldUserPerformVerificationDuringSignUp: true,
  verificationIntroScreen: Screens.AgeVerificationIntroCA,
};

/**
 * The mark is a text, not a boolean. A case below gives it 'false' and expects the user to be
 * treated as new.
 */
const everLogged = (value: string) => [{ key: 'DOZIZU_EVER_LOGGED', value }];
const returning = { token: 't', user: { id: '1', userExtra: everLogged('true') } };
/**
 * Holds everything that Home requires. The cases further down take away the PIN, the tenant user
 * id or the user id, one at a time, and each expects the vault to be restored rather than created.
 */
const withVault = { ...returning, plainPin: '1234', tenantUserId: 'x' };
/**
 * Without the mark there is no vault to restore, so the market's `light` flag and the presence of
 * `start` decide between Vault_Create and the terms.
 */
const newcomer = { token: 't', user: { id: '1' } };
/**
 * E-mail and date of birth must both be there for a sign-up to count as waiting; the case that has
 * only the e-mail ends at Landing.
 */
const started = { email: 'a@b.example', dob: '1990/01/01' };

/**
 * Each row holds a title, the fields to override, the expected screen without its prefix and, if
 * there are any, the expected props. Overrides replace a top-level field whole, so a row that
 * gives `config` has to repeat the tenant if it needs one. An explicit `start: undefined` also
 * overrides the default: it turns the dark market's Vault_Create into the terms.
 */
const cases: [string, Partial<RootState>, string, object?][] = [
  ['nothing stored', { config: null }, 'Onboarding_SelectCountry'],
  [
    'no market, whoever is logged in',
    { config: { tenant: null }, session: withVault },
    'Onboarding_SelectCountry',
  ],
  [
    'age not confirmed, although logged in',
    { config: { tenant, acceptedSAV: false }, session: withVault },
    'Onboarding_SoftAV',
  ],
  ['age confirmed', { config: { tenant, acceptedSAV: true } }, 'Landing'],
  [
    'a new account whose e-mail is still to be confirmed',
    { config: { tenant: confirming, unconfirmedEmail: started.email } },
    'Landing',
    { showDrawerAccountActivation: true, email: started.email },
  ],
  ['the same in another market', { config: { tenant, unconfirmedEmail: started.email } }, 'Landing'],
  ['unverified user', { session: withVault, verification: afterLogin }, 'AgeVerificationIntro'],
  [
    'unverified user with an open document scan',
    { config: { tenant, sessionId: 's' }, session: withVault, verification: afterLogin },
    'ScanDocumentProgress',
  ],
  [
    'verified user',
    {
      session: { ...withVault, user: { ...withVault.user, userisAgeVerified: true } },
      verification: afterLogin,
    },
    'Home',
  ],
  ['user of a market that verifies at sign-up', { session: withVault, verification: atSignUp }, 'Home'],
  ['returning user', { session: withVault }, 'Home'],
  [
    'returning user with a link',
    { session: withVault, start: { launchUrl: 'dozizu://a' } },
    'Home',
    { deepLinkUrl: 'dozizu://a' },
  ],
  [
    'returning user without a PIN',
    { session: { ...withVault, plainPin: null } },
    'Vault_Restore_ValidatePIN',
  ],
  [
    'returning user without a tenant user id',
    { session: { ...withVault, tenantUserId: '' } },
    'Vault_Restore_ValidatePIN',
  ],
  [
    'returning user without an id',
    { session: { ...withVault, user: { userExtra: everLogged('true') } } },
    'Vault_Restore_ValidatePIN',
  ],
  ['new user of a dark market', { config: { tenant: { light: false } }, session: newcomer }, 'Vault_Create'],
  [
    'the same right after the sign-in',
    { config: { tenant: { light: false } }, session: newcomer, start: undefined },
    'Onboarding_TermsAndConditions',
  ],
  [
    'new user of a light market',
    { config: { tenant: { light: true } }, session: newcomer },
    'Onboarding_TermsAndConditions',
  ],
  ['new user of a market without the flag', { session: newcomer }, 'Onboarding_TermsAndConditions'],
  [
    'user whose mark does not read "true"',
    { session: { ...withVault, user: { id: '1', userExtra: everLogged('false') } } },
    'Onboarding_TermsAndConditions',
  ],
  [
    'sign-up with an open document scan',
    { config: { tenant, sessionId: 's' }, verification: atSignUp, registration: started },
    'ScanDocumentProgress',
  ],
  [
    'sign-up that waits for its verification',
    { verification: atSignUp, registration: started },
    'AgeVerificationSignupInstructions',
  ],
  [
    'verified sign-up',
    { verification: atSignUp, registration: { ...started, userisAgeVerified: true } },
    'Landing',
  ],
  [
    'sign-up without a date of birth',
    { verification: atSignUp, registration: { email: 'a@b.example' } },
    'Landing',
  ],
  ['sign-up in a market that does not verify', { registration: started }, 'Landing'],
  ['a session without a token', { session: { user: withVault.user } }, 'Landing'],
  ['an unreadable session', { session: null }, 'Landing'],
];

describe('the root', () => {
  it.each(cases)('%s', (_, state, screen, props) => {
    // The default `start` stands for the start of the app without a link. The row's state is
    // spread last so that it wins.
    const root = chooseRoot({
      config: { tenant },
      session: null,
      verification: noVerification,
      registration: {},
      start: { launchUrl: null },
      ...state,
    });
    // 'Home' in the table stands for 'com.qor.dozizu.mobile.Home'. Rows without props expect none,
    // so a root that brings some unexpectedly fails here.
    expect(root).toEqual({ screen: `com.qor.dozizu.mobile.${screen}`, ...(props && { props }) });
  });
});
