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

/** Told before the opt-out itself, so that its data goes even when the app is closed in between. */
export async function expectLeaving(tracker: Tracker): Promise<void> {
  await leavingMarkers[tracker].set(String(await signedInUserId()));
}

/** After the opt-out: removes what the tracker has counted, here and at the backend. */
export const removeTrackerData = async (tracker: Tracker) => removeFrom(await openDatabase(), tracker);

async function removeFrom(database: UsageDatabase, tracker: Tracker): Promise<void> {
  // At once: what is counted after a new opt-in stays, however late the backend answers.
  await clearTracker(database, tracker);
  const hasOther = (await acceptedCollections()).length > 0;
  await (hasOther ? replaceArchive(database) : clearCalculatedData(database));
  if (await isOpen(database)) await leavingMarkers[tracker].reset();
}

/** Takes up opt-outs that were cut off, that the backend did not hear of, or that came from another phone. */
export async function finishLeaving(): Promise<void> {
  const userId = await signedInUserId();
  const database = await openDatabase();
  /** Asked anew after every wait: somebody else may be in by then, or the choice another one. */
  const chooses = async (tracker: Tracker, choice: string) =>
    (await choiceOf(tracker)) === choice && (await isOpen(database));
  const unfinished: Tracker[] = [];
  for (const tracker of trackerNames) {
    const isLeaving = (await leavingMarkers[tracker].get())[0] === userId;
    // An opt-out that never arrived, or that was taken back, leaves the data alone.
    if (isLeaving && (await chooses(tracker, ThingValues.Accepted))) await leavingMarkers[tracker].reset();
    if (!(await chooses(tracker, ThingValues.Refused))) continue;
    if (isLeaving) unfinished.push(tracker);
    await clearTracker(database, tracker);
  }
  // Last, since the backend may not answer.
  for (const tracker of unfinished) {
    if (await chooses(tracker, ThingValues.Refused)) await removeFrom(database, tracker);
  }
}
