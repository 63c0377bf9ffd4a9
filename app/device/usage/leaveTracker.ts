import { leavingMarkers } from '#app/foundation/markers';
import { ThingValues } from '#app/foundation/thingValues';
import { signedInUserId } from '#app/foundation/userSession';
import { acceptedCollections, choiceOf, clearTracker, type Tracker, trackerNames } from './trackers';
import { clearCalculatedData, replaceArchive } from './uploads';
import { CurrentDbHolder, isOpen } from './usageDatabase';
import type { UsageDatabase } from './usageDump';

async function openDatabase(): Promise<UsageDatabase> {
  const database = await CurrentDbHolder.getSync();
  if (!database) throw new Error('The usage database cannot be opened');
  return database;
}

/** Each person's mark stays until their own opt-out is done, whoever signs in meanwhile. */
async function markLeaving(tracker: Tracker, isLeaving: boolean): Promise<void> {
  const userId = String(await signedInUserId());
  const others = (await leavingUsers(tracker)).filter((id) => id !== userId);
  await leavingMarkers[tracker].set((isLeaving ? [...others, userId] : others).join());
}

const leavingUsers = async (tracker: Tracker) => ((await leavingMarkers[tracker].get())[0] ?? '').split(',');

/** Told before the opt-out itself, so that its data goes even when the app is closed in between. */
export const expectLeaving = (tracker: Tracker) => markLeaving(tracker, true);

/** Asked anew after every wait: somebody else may be in by then, or the choice another one. */
const chooses = async (database: UsageDatabase, tracker: Tracker, choice: string) =>
  (await choiceOf(tracker)) === choice && (await isOpen(database));

/** After the opt-out: removes what the tracker has counted, here and at the backend. */
export const removeTrackerData = async (tracker: Tracker) => removeFrom(await openDatabase(), tracker);

async function removeFrom(database: UsageDatabase, tracker: Tracker): Promise<void> {
  if (!(await chooses(database, tracker, ThingValues.Refused))) return;
  // At once: what is counted after a new opt-in stays, however late the backend answers.
  await clearTracker(database, tracker);
  const hasOther = (await acceptedCollections()).length > 0;
  await (hasOther ? replaceArchive(database) : clearCalculatedData(database));
  if (await isOpen(database)) await markLeaving(tracker, false);
}

/** Takes up opt-outs that were cut off, that the backend did not hear of, or that came from another phone. */
export async function finishLeaving(): Promise<void> {
  const userId = String(await signedInUserId());
  const database = await openDatabase();
  const unfinished: Tracker[] = [];
  for (const tracker of trackerNames) {
    const isLeaving = (await leavingUsers(tracker)).includes(userId);
    // An opt-out that never arrived, or that was taken back, leaves the data alone.
    if (isLeaving && (await chooses(database, tracker, ThingValues.Accepted)))
      await markLeaving(tracker, false);
    if (!(await chooses(database, tracker, ThingValues.Refused))) continue;
    if (isLeaving) unfinished.push(tracker);
    await clearTracker(database, tracker);
  }
  // Last, since the backend may not answer.
  for (const tracker of unfinished) await removeFrom(database, tracker);
}
