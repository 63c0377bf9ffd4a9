import { isCountry, isSupportedService, type Market } from '#app/foundation/tenant';
import { addCustomerToken } from '#app/services/urls';
import { signInVisitor } from '../loyalty/signInVisitor';

/** A page of the market's account site; some markets let the user in without a login of its own. */
export async function signedInAddress(address: string, tenant: Market): Promise<string> {
  if (isCountry('FR', tenant)) return addCustomerToken(address);
  return isSupportedService('SHOP_OTP', tenant) ? signInVisitor(address, tenant) : address;
}

/** The download page takes no partner's token. */
export const downloadAddress = async (address: string, tenant: Market): Promise<string> =>
  isCountry('FR', tenant) ? addCustomerToken(address) : address;
