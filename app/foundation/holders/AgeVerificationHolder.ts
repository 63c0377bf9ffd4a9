/*
 * Decides whether, when and with how many retries a market asks for proof of age, and keeps the
 * sign-up in progress. A market passes through set, which starts afresh if the tenant changed, and
 * then through apply, which takes over its settings. Sign-up data lives both in config and in the
 * store, which brings it back after a restart; the password goes to signupPassword alone. Changes
 * to the data go through keepRegistrationData, so that the copies agree.
 */
import { isCountry } from '#app/foundation/tenant';
import { type ScreenId, Screens } from '../screens';
import { signupPassword } from '../signupPassword';
import { userActions } from '../store/actions';
import type { RegistrationData } from '../store/records';
import { store } from '../store/store';
import { SupportedServices } from '../supportedServices';
import { isSupportedService, type Market } from '../tenant';
import { CurrentTenantHolder } from './CurrentTenantHolder';

export type AgeVerificationConfig = {
  shouldUserPerformVerification: boolean;
  shouldUserPerformVerificationDuringSignUp: boolean;
  numberOfAcceptedRetriesForIDVerification: number;
  numberOfAcceptedRetriesForFaceCapture: number;
  verificationIntroScreen: ScreenId;
  verificationTooCloseScreen: ScreenId;
  verificationProgressLoader: 'AgeVerificationLoader' | 'AgeVerificationLoaderCA';
  registrationProps: RegistrationData;
  rootComponentId: string | null;
};

/** What decides whether a user who is signing in has to prove the age first, and where. */
export type LoginVerification = Pick<
  AgeVerificationConfig,
  'shouldUserPerformVerification' | 'shouldUserPerformVerificationDuringSignUp' | 'verificationIntroScreen'
>;

/**
 * Germany's settings give true; those of CA give false, because the proof is already part of the
 * sign-up there.
 */
export const isVerifiedAfterLogin = (verification: LoginVerification) =>
  verification.shouldUserPerformVerification && !verification.shouldUserPerformVerificationDuringSignUp;

/**
 * A change of market replaces all of these fields at once; the two left out belong to the running
 * sign-up and survive it.
 */
type MarketSettings = Omit<AgeVerificationConfig, 'registrationProps' | 'rootComponentId'>;

/** The market to verify for; market selection adds the postal code that was typed. */
export type VerifiedMarket = Market & { postalCode?: string };

/**
 * Also the base for markets that verify after login, which differ only in the first flag.
 */
const defaultSettings: MarketSettings = {
  shouldUserPerformVerification: false,
  shouldUserPerformVerificationDuringSignUp: false,
  numberOfAcceptedRetriesForIDVerification: 1_000_000,
  numberOfAcceptedRetriesForFaceCapture: 1_000_000,
  verificationIntroScreen: Screens.AgeVerificationIntro,
  verificationTooCloseScreen: Screens.AgeVerificationTooClose,
  verificationProgressLoader: 'AgeVerificationLoader',
};

const settingsOfCA: MarketSettings = {
  shouldUserPerformVerification: true,
  shouldUserPerformVerificationDuringSignUp: true,
  numberOfAcceptedRetriesForIDVerification: 3,
  numberOfAcceptedRetriesForFaceCapture: 1,
  verificationIntroScreen: Screens.AgeVerificationIntroCA,
  verificationTooCloseScreen: Screens.AgeVerificationTooCloseCA,
  verificationProgressLoader: 'AgeVerificationLoaderCA',
};

const noAttempts: RegistrationData = {
  numberOfAttemptsForIDVerification: 0,
  numberOfAttemptsForFaceCapture: 0,
  lastAttemptTimestamp: null,
};

let config: AgeVerificationConfig = {
  ...defaultSettings,
  registrationProps: noAttempts,
  rootComponentId: null,
};
/**
 * Undefined until the first set in this process; until then the current tenant stands in for it.
 */
let marketId: string | undefined;
/**
 * Kept apart from config because apply writes the market's own flag over it each time.
 */
let isVerificationOver = false;

const mirroredData = () => store.getState().user.signupData;

/**
 * Takes the complete data, since registrationProps is replaced and not merged. The password is
 * split off before anything reaches the store, and a missing or empty one leaves the kept password
 * alone.
 */
function keepRegistrationData({ password, ...data }: RegistrationData) {
  if (password) signupPassword.set(password);
  config = { ...config, registrationProps: data };
  store.dispatch(userActions.setSignupData(data));
}

/**
 * The store wins over config: after a restart config starts with 0 attempts, and a stored 1 gives
 * 1.
 */
const readRegistrationData = (): RegistrationData => ({ ...config.registrationProps, ...mirroredData() });

/** One person's sign-up fields and proof of age never go out with another's account or market. */
function startAfresh() {
  // Read before the data is replaced below. With a timestamp, 2 document attempts stay 2; with
  // null, nothing is carried over and the count is 0. The face-capture count returns to 0 either
  // way.
  const { numberOfAttemptsForIDVerification, lastAttemptTimestamp } = readRegistrationData();
  signupPassword.clear();
  isVerificationOver = false;
  // Another e-mail address or market does not shorten the pause after too many documents.
  keepRegistrationData({
    ...noAttempts,
    ...(lastAttemptTimestamp && { numberOfAttemptsForIDVerification, lastAttemptTimestamp }),
  });
}

function settingsOf(market: VerifiedMarket): MarketSettings {
  // The service is checked before the country, so a CA market without it gets the defaults.
  if (!isSupportedService(SupportedServices.ONBOARDING_AV_YOTI, market)) return defaultSettings;
  return isCountry('CA', market) ? settingsOfCA : { ...defaultSettings, shouldUserPerformVerification: true };
}

function apply(market: VerifiedMarket) {
  config = { ...config, ...settingsOf(market) };
  // Changes the copy made on the line above, so the shared settings objects stay as they are. The
  // sign-up flag is untouched, so a CA market still fills in the address below.
  if (isVerificationOver) config.shouldUserPerformVerification = false;
  if (!config.shouldUserPerformVerificationDuringSignUp) return;
  // 'CA-ON' gives the province 'ON', and a missing code gives ''. The postal code is added only if
  // the market carries one, so an earlier one is not erased.
  keepRegistrationData({
    ...readRegistrationData(),
    province: market.province_iso?.split('-')[1] ?? '',
    country: market.country_iso,
    ...(market.postalCode && { postalCode: market.postalCode }),
    geocodedAddress: false,
  });
}

/** The age was proved for one last name and birth date, and counts for no other. */
function setRegistrationData(data: RegistrationData) {
  // Compares the merged data, so a caller that passes only a counter keeps the proof. A dob going
  // from '1990/01/01' to '1991/01/01' drops userisAgeVerified and verificationMethod, unless the
  // new data brings them itself, as it is spread last.
  const before = readRegistrationData();
  const { userisAgeVerified: _, verificationMethod: __, ...unproved } = before;
  const { lastName, dob } = { ...before, ...data };
  const isSamePerson = lastName === before.lastName && dob === before.dob;
  keepRegistrationData({ ...(isSamePerson ? before : unproved), ...data });
}

export const AgeVerificationHolder = {
  get: () => config,

  set(market?: VerifiedMarket | null) {
    if (!market) return;
    // Has to be read before marketId is overwritten, or a change of market would go unnoticed.
    // With no known tenant at all, the data starts afresh.
    const knownId = marketId ?? CurrentTenantHolder.get()?.tenantId;
    marketId = market.tenantId;
    if (knownId !== market.tenantId) startAfresh();
    apply(market);
  },

  // Unlike set, clears even when the market is the same. Without a market the current settings
  // stay.
  resetConfig(market?: VerifiedMarket | null) {
    startAfresh();
    if (market) apply(market);
  },

  setRegistrationData,

  /** Until the next start or sign-in, whether or not the backend could take the proof. */
  endVerification() {
    isVerificationOver = true;
    config = { ...config, shouldUserPerformVerification: false };
  },

  // Writes the merged data back to config, because the attempt getters read config alone. The
  // password is added to the result only, never to config or the store.
  getRegistrationData(): RegistrationData {
    config = { ...config, registrationProps: readRegistrationData() };
    const password = signupPassword.get();
    return { ...config.registrationProps, ...(password && { password }) };
  },

  // Count and time are set together, since startAfresh carries the count over only when there is a
  // timestamp.
  increaseNumberOfAttemptsForIDVerification() {
    setRegistrationData({
      numberOfAttemptsForIDVerification:
        (config.registrationProps.numberOfAttemptsForIDVerification ?? 0) + 1,
      lastAttemptTimestamp: Date.now(),
    });
  },

  increaseNumberOfAttemptsForFaceCapture() {
    setRegistrationData({
      numberOfAttemptsForFaceCapture: (config.registrationProps.numberOfAttemptsForFaceCapture ?? 0) + 1,
    });
  },

  getLastAttemptTimestamp: () => config.registrationProps.lastAttemptTimestamp ?? null,

  getNumberOfAttemptsForIDVerification: () => config.registrationProps.numberOfAttemptsForIDVerification ?? 0,

  // With the timestamp at null a later startAfresh has no attempts to carry over. The face-capture
  // count is left as it is.
  resetNumberOfAttempts() {
    setRegistrationData({ numberOfAttemptsForIDVerification: 0, lastAttemptTimestamp: null });
  },

  setRootComponentId(componentId: string) {
    config = { ...config, rootComponentId: componentId };
  },
};
