/*
 * Keeps the session of the signed-in user in one secure record. Reads go straight to that record
 * and answer with a pair, the session first; writes pass through setUser, which trims and aligns
 * the user before the record takes it. The other functions only derive answers from a session or
 * user.
 */
import { secureRecord } from './secureRecord';

const MAX_ORDERS = 5;

export type UserExtra = { key: string; value: string; createdAt?: string; updatedAt?: string };

export type UserRecord = {
  id?: string;
  userId?: string;
  email?: string;
  firstName?: string;
  lastName?: string;
  phoneNumber?: string;
  country?: string;
  dateOfBirth?: string;
  dob?: string;
  gender?: string;
  userisAgeVerified?: boolean;
  userExtra?: UserExtra[];
  orders?: unknown[];
  userOptedInForEmails?: boolean;
  userOptedInForPushNotifications?: boolean;
  userOptedInForSMS?: boolean;
  emailSubscriptionXolt?: boolean;
  dozizuConnected?: boolean;
  qeloPlusOptIn?: boolean;
};

export type UserSession = {
  token?: string | null;
  user?: UserRecord | null;
  plainPin?: string | null;
  tenantUserId?: string | null;
  groupId?: string | null;
};

/** Whether the user has a PIN vault: its creation leaves this mark in the account. */
export const hasEverLogged = (user: UserRecord | null | undefined) =>
  user?.userExtra?.find(({ key }) => key === 'DOZIZU_EVER_LOGGED')?.value === 'true';

/** Whether the session already holds everything that Home needs. */
export const hasOpenedVault = ({ user, plainPin, tenantUserId }: UserSession) =>
  Boolean(user?.id && plainPin && tenantUserId);

const record = secureRecord<UserSession>('@User');

export const getUser = record.get;
export const resetUser = record.reset;

export async function signedInUserId(): Promise<string | null> {
  const [session] = await getUser();
  const id = session?.user?.id;
  // Only undefined, null and empty text count as nobody; a plain truth test would also turn away a
  // numeric 0, which comes out here as '0'.
  return id === undefined || id === null || id === '' ? null : String(id);
}

export function setUser(partial: Partial<UserSession>) {
  const { user } = partial;
  if (!user) return record.set(partial);
  // The order of the spreads matters: userId comes after the user's own fields, so { id: '1',
  // userId: '7' } is stored with id '7'. Of seven orders the first five are kept.
  return record.set({
    ...partial,
    user: {
      ...user,
      ...(user.orders && { orders: user.orders.slice(0, MAX_ORDERS) }),
      ...(user.userId && { id: user.userId }),
    },
  });
}
