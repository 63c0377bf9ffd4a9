/*
 * Reconciles the seen story ids in the store with the list on the customer's account. The
 * account's list goes into the store first, and the store's list goes back only if it then holds
 * an id the account lacks.
 */
import { CustomerProperties } from '#app/foundation/customerProperties';
import { qeloWorldActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { getUser } from '#app/foundation/userSession';
import { ThingsHelper } from '#app/services/things/ThingsHelper';

/** Brings together what this phone and the user's account know of the stories that were seen. */
export async function syncSeenStories(): Promise<void> {
  const [session] = await getUser();
  const userId = session?.user?.id;
  if (!userId) return;
  store.dispatch(qeloWorldActions.setStoryViewer(String(userId)));

  const customer = new ThingsHelper('CUSTOMER');
  const [value] = await customer.getOwnProperties([
    { name: CustomerProperties.QELO_WORLD_STORIES, cast: ThingsHelper.CAST_ARRAY },
  ]);
  // A value that is no array counts as an empty list. Ids become strings, since includes would not
  // match 7 with "7".
  const stored = Array.isArray(value) ? value.map(String) : [];
  store.dispatch(qeloWorldActions.setSeenStories(stored));
  const { seenStories } = store.getState().qeloWorld;
  // With ["1", "2"] stored and "3" also seen, the whole list is written; with nothing seen,
  // nothing is.
  if (seenStories.every((id) => stored.includes(id))) return;
  await customer.updateProperty(CustomerProperties.QELO_WORLD_STORIES, JSON.stringify(seenStories));
}
