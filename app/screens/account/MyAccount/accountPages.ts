import { isSupportedService, type Market } from '#app/foundation/tenant';
import { getOneTimeToken } from '#app/services/backend/account';
import { addCustomerToken, buildRestrictedUrl } from '#app/services/urls';

/** A page of the market's account site; some markets let the user in without a login of its own. */
export async function signedInAddress(address: string, tenant: Market): Promise<string> {
  if (tenant.country_iso === 'FR') return addCustomerToken(address);
  if (!isSupportedService('SHOP_OTP', tenant)) return address;
  // Without a token the page asks for the login.
  const [token] = await getOneTimeToken();
  return buildRestrictedUrl(address, { token });
}

/** The download page takes no partner's token. */
export const downloadAddress = async (address: string, tenant: Market): Promise<string> =>
  tenant.country_iso === 'FR' ? addCustomerToken(address) : address;
