import { isSupportedService, type Market } from '#app/foundation/tenant';
import { getOneTimeToken } from '#app/services/backend/account';
import { buildRestrictedUrl } from '#app/services/urls';

/** The page with a token that tells it who comes; without one it asks for the login. */
export async function signInVisitor(address: string, tenant: Market): Promise<string> {
  if (!isSupportedService('SHOP_OTP', tenant)) return buildRestrictedUrl(address);
  const [token] = await getOneTimeToken();
  return buildRestrictedUrl(address, { token });
}
