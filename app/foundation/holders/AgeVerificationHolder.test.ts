/*
 * Tests the age-verification holder through its public methods, over storage that outlives a
 * simulated restart. Each call of startProcess loads fresh modules, so whatever a second process
 * knows must have come from storage. Storage is cleared before each test, and pending store writes
 * are flushed after it.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { plainStore } from '#platform/plainStore';
import { secureStore } from '#platform/secureStore';
import { storeControl } from '#platform/storeControl';
import { SECURE_STORE_OPTIONS } from '../secureRecord';

/**
 * Emptied after each test, so that a late write of one process cannot land in the storage of the
 * next test.
 */
const endProcesses: (() => Promise<void>)[] = [];

/** The modules as a new process loads them, over the same storage. */
async function startProcess() {
  // Without this the imports below would return the loaded modules, with their config and marketId
  // still set.
  vi.resetModules();
  const { AgeVerificationHolder } = await import('./AgeVerificationHolder');
  const { CurrentTenantHolder } = await import('./CurrentTenantHolder');
  const { signupPassword } = await import('../signupPassword');
  const { persistor, store } = await import('../store/store');
  endProcesses.push(persistor.flush);
  // The holder reads the store and the password synchronously, so both have to be restored before
  // a test uses it.
  await Promise.all([persistor.whenRestored(), signupPassword.restore()]);
  return { holder: AgeVerificationHolder, currentTenant: CurrentTenantHolder, persistor, store };
}

/**
 * The three markets take the three paths of settingsOf: ontario verifies at sign-up, germany after
 * login, and britain, without the service, not at all.
 */
const verifying = { supported_services: ['ONBOARDING_AV_YOTI'] };
const ontario = { ...verifying, tenantId: 'on', country_iso: 'CA', province_iso: 'CA-ON' };
const germany = { ...verifying, tenantId: 'de', country_iso: 'DE' };
const britain = { tenantId: 'gb', country_iso: 'GB' };

const person = { email: 'a@b.example', password: 'Secret-1', dob: '1990/01/01', userisAgeVerified: true };

beforeEach(() => storeControl.clearAll());
afterEach(() => Promise.all(endProcesses.splice(0).map((end) => end())));

describe('age verification of the market', () => {
  // Markets are set in order and the last one decides. The final row shows that Ontario's limit of
  // 3 does not linger after britain.
  it.each([
    ['no market', [null], false, false, 1_000_000, 'AgeVerificationIntro'],
    ['one that does not verify', [britain], false, false, 1_000_000, 'AgeVerificationIntro'],
    ['one that verifies after login', [germany], true, false, 1_000_000, 'AgeVerificationIntro'],
    ['one that verifies at sign-up', [ontario], true, true, 3, 'AgeVerificationIntroCA'],
    ['another one after that', [ontario, britain], false, false, 1_000_000, 'AgeVerificationIntro'],
  ])('%s', async (_, markets, isAsked, isAskedAtSignUp, retries, intro) => {
    const { holder } = await startProcess();
    for (const market of markets) holder.set(market);
    expect(holder.get()).toMatchObject({
      shouldUserPerformVerification: isAsked,
      shouldUserPerformVerificationDuringSignUp: isAskedAtSignUp,
      numberOfAcceptedRetriesForIDVerification: retries,
      verificationIntroScreen: `com.qor.dozizu.mobile.${intro}`,
    });
  });

  it('puts province, country and postal code into the sign-up', async () => {
    const { holder, store } = await startProcess();
    holder.set({ ...ontario, postalCode: 'K1A' });
    expect(store.getState().user.signupData).toMatchObject({
      province: 'ON',
      country: 'CA',
      postalCode: 'K1A',
    });
    // An empty province_iso has no part after a hyphen and gives ''. The tenant is the same, so
    // the postal code typed before stays.
    holder.set({ ...ontario, province_iso: '' });
    expect(holder.getRegistrationData()).toMatchObject({ province: '', postalCode: 'K1A' });
  });
});

describe('the sign-up in progress', () => {
  it('survives a restart, its password outside the stored state', async () => {
    const first = await startProcess();
    first.holder.set(ontario);
    first.holder.setRegistrationData(person);
    first.holder.increaseNumberOfAttemptsForIDVerification();
    await first.persistor.flush();
    expect(await plainStore.getItem('root')).not.toContain(person.password);
    expect(first.store.getState().user.signupData).not.toHaveProperty('password');

    // The holder does not wait for the password to be written, so the test polls until it is there
    // before it restarts.
    await vi.waitFor(async () => expect(await storedPassword()).toContain(person.password));
    const { holder, currentTenant } = await startProcess();
    // A new process has no marketId and compares with the current tenant instead. 'on' equals
    // 'on', so the sign-up is kept.
    currentTenant.set(ontario);
    holder.set(ontario);
    expect(holder.getRegistrationData()).toMatchObject(person);
    expect(holder.getNumberOfAttemptsForIDVerification()).toBe(1);
  });

  // The britain row matters because apply returns early there, so the clearing has to be done by
  // startAfresh alone.
  it.each([
    ['another market is chosen', ontario, (holder: Holder) => holder.set({ ...ontario, tenantId: 'qc' })],
    [
      'another e-mail is given, or the account exists',
      ontario,
      (holder: Holder) => holder.resetConfig(ontario),
    ],
    ['the same in a market that does not verify', britain, (holder: Holder) => holder.resetConfig(britain)],
  ])('goes, with the proof of age and the password, when %s', async (_, market, change) => {
    const first = await startProcess();
    first.holder.set(market);
    first.holder.setRegistrationData(person);
    // Makes sure the password was stored first; otherwise the later check for its absence could
    // pass before it was ever written.
    await vi.waitFor(async () => expect(await storedPassword()).toContain(person.password));
    change(first.holder);
    await first.persistor.flush();
    await vi.waitFor(async () => expect(await storedPassword()).not.toContain(person.password));

    // Looks at the running process and at a restarted one, so neither memory nor storage may still
    // hold the person.
    for (const { holder } of [first, await startProcess()]) {
      const data = holder.getRegistrationData();
      for (const field of Object.keys(person)) expect(data).not.toHaveProperty(field);
    }
  });
});

/**
 * A missing entry reads as '', so the text checks work before the first write and after the
 * clearing.
 */
const storedPassword = async () => (await secureStore.getItem('@SignupPassword', SECURE_STORE_OPTIONS)) ?? '';

type Holder = Awaited<ReturnType<typeof startProcess>>['holder'];
