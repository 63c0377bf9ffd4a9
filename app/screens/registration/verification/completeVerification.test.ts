/*
 * Runs keepProof and leaveVerification with the app's own holders, configuration and session,
 * while the backend's updateUser and the two navigation calls are replaced. The market given to
 * enter decides the branch: with Ireland the user has an account that takes the proof, with Canada
 * the proof waits in the registration data. The navigation spies then show where the user was led.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { setAppConfig } from '#app/foundation/appConfig';
import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import * as navigation from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { getUser, setUser, type UserSession } from '#app/foundation/userSession';
import { updateUser } from '#app/services/backend/account';
import { storeControl } from '#platform/storeControl';
import { keepProof, leaveVerification } from './completeVerification';

// Vitest lifts this above the imports, so completeVerification already gets the stub when it
// loads. Unless a test sets an answer the stub returns undefined, which proveUser cannot take
// apart.
vi.mock('#app/services/backend/account', () => ({ updateUser: vi.fn() }));

const verifying = { supported_services: ['ONBOARDING_AV_YOTI'] };
const ireland = { ...verifying, tenantId: 'ie', country_iso: 'IE' };
const canada = { ...verifying, tenantId: 'ca', country_iso: 'CA' };

const root = vi.spyOn(navigation, 'pushRootScreen').mockReturnValue();
const push = vi.spyOn(navigation, 'pushStackScreen').mockReturnValue();

function enter(market: object) {
  CurrentTenantHolder.set(market);
  AgeVerificationHolder.set(market);
  void setAppConfig({ tenant: market });
}

beforeEach(async () => {
  await storeControl.clearAll();
  // This empties the recorded calls only; the navigation spies keep their replacements from test
  // to test.
  vi.clearAllMocks();
});

describe('after a login', () => {
  const everLogged = { id: '7', userExtra: [{ key: 'DOZIZU_EVER_LOGGED', value: 'true' }] };

  it.each<[string, UserSession, string]>([
    ['newcomer', { user: { id: '7' } }, Screens.Onboarding_TermsAndConditions],
    ['user with a vault', { user: everLogged }, Screens.Vault_Restore_ValidatePIN],
    ['user whose vault is open', { user: everLogged, plainPin: '1234', tenantUserId: 't' }, Screens.Home],
  ])('leads a %s on, although the backend could not take the proof', async (_, session, screen) => {
    enter(ireland);
    await setUser({ token: 't', ...session });
    // With this answer proveUser leaves the session as it is, yet keepProof still ends the
    // verification, so the user is not held up.
    vi.mocked(updateUser).mockResolvedValue([null, 'offline'] as never);
    await keepProof('AGE_ESTIMATION');
    // The market's configuration may come late.
    AgeVerificationHolder.set(ireland);
    await leaveVerification('c', 'AGE_ESTIMATION');
    // Comparing the whole list of names also rules out a second root.
    expect(root.mock.calls.map(([name]) => name)).toEqual([screen]);
  });

  it.each([
    [[{}, null], true],
    [[null, 'offline'], undefined],
  ])('believes the proof only once the backend has it: %j', async (answer, isProved) => {
    enter(ireland);
    await setUser({ token: 't', user: { id: '7', email: 'a@b.example' } });
    vi.mocked(updateUser).mockResolvedValue(answer as never);
    await keepProof('ID_VERIFICATION');
    const [session] = await getUser();
    // proveUser hands setUser nothing but the user, so the token shows that the rest of the
    // session is kept, and the e-mail that the stored user is extended rather than replaced.
    expect(session).toMatchObject({ token: 't', user: { email: 'a@b.example' } });
    expect(session?.user?.userisAgeVerified).toBe(isProved);
  });
});

describe('during the sign-up', () => {
  it('keeps the proof for the account to come', async () => {
    enter(canada);
    await keepProof('ID_VERIFICATION');
    expect(updateUser).not.toHaveBeenCalled();
    expect(AgeVerificationHolder.getRegistrationData()).toMatchObject({
      userisAgeVerified: true,
      verificationMethod: 'ID_VERIFICATION',
    });
  });

  it('goes on to the consents, in dark markets to the privacy step', async () => {
    enter(canada);
    await leaveVerification('c', 'AGE_ESTIMATION');
    expect(push).toHaveBeenCalledExactlyOnceWith('c', Screens.CreateAccount_TermsAndConditions);
    // A document replaces the root even for the consents, and the privacy step does so even after
    // an estimation; only estimation followed by consents is pushed.
    await leaveVerification('c', 'ID_VERIFICATION');
    enter({ ...canada, light: false });
    await leaveVerification('c', 'AGE_ESTIMATION');
    expect(root.mock.calls).toEqual([
      [Screens.CreateAccount_TermsAndConditions],
      [Screens.CreateAccount_PrivacyPolicy],
    ]);
  });
});
