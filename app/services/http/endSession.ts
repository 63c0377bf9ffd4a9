import { Mutex } from 'async-mutex';
import { getAppConfig } from '#app/foundation/appConfig';
import { pushRootScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { getUser } from '#app/foundation/userSession';
import { getRunningLogout, UserHelper } from '#app/services/session/UserHelper';
import type { ClientRequest } from './clientRequest';

const turn = new Mutex();
let endedSessions = 0;

/** Logs out and shows the landing screen, once for all requests that the backend refuses together. */
export async function endSession(refused: ClientRequest): Promise<void> {
  // The logout itself waits for this request.
  if (refused.startedByLogout) return;
  const endedBefore = endedSessions;
  await turn.runExclusive(async () => {
    const logout = getRunningLogout();
    // Whoever logs out chooses the next screen too.
    if (logout) return logout;
    if (endedSessions !== endedBefore || !(await belongsToSession(refused))) return;
    await new UserHelper().logout(true).catch(() => {});
    await showLoggedOutRoot();
    endedSessions += 1;
  });
}

/** While nobody is signed in there is no session to end, but perhaps a sign-up to lose. */
async function belongsToSession({ headers, startedSignedOut }: ClientRequest): Promise<boolean> {
  const [session] = await getUser();
  const token = headers?.Authorization;
  return Boolean(session?.token) && (token ? token === session?.token : !startedSignedOut);
}

async function showLoggedOutRoot(): Promise<void> {
  const [config] = await getAppConfig();
  if (config?.tenant === undefined) return;
  const root = config.tenant ? Screens.Landing : Screens.Onboarding_SelectCountry;
  pushRootScreen(root, undefined, { fromLogout: true });
}
