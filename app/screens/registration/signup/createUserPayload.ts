/*
 * Builds the request body for a new account from the collected details, the consents and the data
 * of the deep link. `buildPayload` holds the common fields, and two exported functions wrap it:
 * one for a given tenant with real consents, the other for dark markets with none. Both wait for
 * the link data first.
 */
import type { ScreenTenant } from '#app/navigation/TenantProvider';
import { getBranchIoDataForRegistration } from '#app/services/deepLinks';
import type { AccountData } from './signUpData';

type Consents = {
  marketingEmail: boolean;
  marketingSms: boolean;
  marketingNotifications: boolean;
  isLoyaltyOptedIn: boolean;
};

/** Dark markets ask for no consent, so there is none. */
export const noConsents: Consents = {
  marketingEmail: false,
  marketingSms: false,
  marketingNotifications: false,
  isLoyaltyOptedIn: false,
};

/** The body of the request that creates an account. What is unknown is left out. */
const buildPayload = (data: AccountData, consents: Consents, utmData: string) => ({
  storeName: 'xolt',
  email: data.email,
  password: data.password,
  firstName: data.firstName,
  lastName: data.lastName,
  address: data.address,
  city: data.city,
  province: data.province,
  country: data.country,
  postalCode: data.postalCode,
  dateOfBirth: data.dob,
  phoneNumber: data.phoneNumber,
  dozizuConnected: true,
  consentXolt: true,
  source: 'dozizu',
  darkMarket: true,
  gender: data.gender,
  emailSubscriptionXolt: false,
  userOptedInForEmails: consents.marketingEmail,
  userOptedInForSMS: consents.marketingSms,
  userOptedInForPushNotifications: consents.marketingNotifications,
  doZizuEverLogged: false,
  userisAgeVerified: data.userisAgeVerified ?? false,
  geocodedAddress: data.geocodedAddress,
  creationSource: 'prospect',
  qeloPlusOptIn: consents.isLoyaltyOptedIn,
  verificationMethod: data.verificationMethod ?? null,
  utmData,
});

/**
 * The two extra fields are optional because `createDarkUserPayload` does not send them.
 */
export type CreateUserPayload = ReturnType<typeof buildPayload> & { idNumber?: unknown; suburb?: unknown };

export async function createUserPayload(
  tenant: ScreenTenant,
  data: AccountData,
  consents: Consents,
): Promise<CreateUserPayload> {
  // The spread must come first: it carries `darkMarket: true`, which the next line replaces. A
  // tenant whose `light` is undefined counts as not dark, since the comparison is strict.
  return {
    ...buildPayload(data, consents, await getBranchIoDataForRegistration()),
    darkMarket: tenant.light === false,
    idNumber: data.idNumber,
    suburb: data.suburb,
  };
}

/**
 * Keeps `darkMarket: true` from the common body, whatever the current market is.
 */
export const createDarkUserPayload = async (data: AccountData): Promise<CreateUserPayload> =>
  buildPayload(data, noConsents, await getBranchIoDataForRegistration());
