/*
 * Extends a contact address by market: France gets the customer token, Great Britain the user's
 * details, and others the address unchanged.
 */
import { isCountry, type TenantConfig } from '#app/foundation/tenant';
import { getUser, type UserSession } from '#app/foundation/userSession';
import { addCustomerToken } from '#app/services/urls';
import { buildSettings } from '#platform/settings';

/** The market's contact page, which some markets want filled in with who is asking. */
export async function buildContactAddress(
  address: string,
  tenant: Pick<TenantConfig, 'country_iso'> | null,
): Promise<string> {
  // A failed read of the session rejects for each market, even one that adds nothing.
  const [session, error] = await getUser();
  if (error) throw error;
  if (isCountry('FR', tenant)) return addCustomerToken(address);
  return isCountry('GB', tenant) ? address + personalDetails(session?.user) : address;
}

function personalDetails(user: UserSession['user']): string {
  const phoneNumber = user?.phoneNumber;
  const name = `${user?.firstName ?? ''} ${user?.lastName ?? ''}`;
  // Begins with an ampersand, so the address must already carry a query. Absent names still leave
  // the blank between them, sent as %20.
  const details = `&email=${encodeURIComponent(user?.email ?? '')}&name=${encodeURIComponent(name)}`;
  // The build's marker for an absent number is treated like no number.
  const hasPhone = phoneNumber && phoneNumber !== buildSettings.MISSING_PHONE_NUMBER;
  return hasPhone ? `${details}&phone=${encodeURIComponent(phoneNumber)}` : details;
}
