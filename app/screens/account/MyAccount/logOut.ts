import { getAppConfig } from '#app/foundation/appConfig';
import { pushRootScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { getUser } from '#app/foundation/userSession';
import { logout } from '#app/services/backend/account';
import { UserHelper } from '#app/services/session/UserHelper';

/** Markets whose backend wants to hear of it. */
const REPORTING_COUNTRIES = ['ZA', 'DE'];

/** The user's own logout: ends the session on the phone, then at the backend, and shows the way back in. */
export async function logOut(): Promise<void> {
  const [[session], [config]] = await Promise.all([getUser(), getAppConfig()]);
  // The session goes step by step; a step that fails holds nobody here.
  await new UserHelper().logout().catch(() => undefined);
  if (REPORTING_COUNTRIES.includes(session?.user?.country ?? '')) void logout(session, config);
  pushRootScreen(Screens.Landing);
}
