/*
 * Turns an incoming link into a push of the account screen, after a chain of checks that each end
 * the work silently: the route, the screen on display, the access check and the user lookup.
 */
import { isIn } from '#app/foundation/access';
import { CurrentScreenHolder } from '#app/foundation/holders/CurrentScreenHolder';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { getDeepLinkRoute } from '#app/foundation/text';
import { getUser } from '#app/foundation/userSession';

const ACCOUNT = 'account';

/** Opens what a link from outside names; the account is all that there is. */
export async function followDeepLink(url: string, componentId: string): Promise<void> {
  if (getDeepLinkRoute(url) !== ACCOUNT) return;
  // Without this check a second account screen would be stacked on the one already open.
  if (CurrentScreenHolder.get()?.componentName === Screens.MyAccount) return;
  if (!(await isIn())) return;
  const [session, error] = await getUser();
  if (error) return;
  const { firstName, lastName, email } = session?.user ?? {};
  // Missing parts drop out before joining, so a last name alone gets no leading space and no names
  // at all give ''.
  const fullName = [firstName, lastName].filter(Boolean).join(' ');
  pushStackScreen(componentId, Screens.MyAccount, undefined, { fullName, email: email ?? null });
}
