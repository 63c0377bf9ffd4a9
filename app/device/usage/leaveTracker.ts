import { leavingMarkers } from '#app/foundation/markers';
import { ThingValues } from '#app/foundation/thingValues';
import { signedInUserId } from '#app/foundation/userSession';
import { choiceOf, clearTracker, type Tracker, trackerNames } from './trackers';
import { clearCalculatedData, replaceArchive, shouldExportDbToIotPlatform } from './uploads';
import { CurrentDbHolder } from './usageDatabase';

/** Told before the opt-out itself, so that its data goes even when the app is closed in between. */
export async function expectLeaving(tracker: Tracker): Promise<void> {
  await leavingMarkers[tracker].set(String(await signedInUserId()));
}

/** After the opt-out: removes what the tracker has counted, here and at the backend. */
export async function removeTrackerData(tracker: Tracker): Promise<void> {
  if (await shouldExportDbToIotPlatform()) await removeOnly(tracker);
  else await clearCalculatedData();
  await leavingMarkers[tracker].reset();
}

async function removeOnly(tracker: Tracker): Promise<void> {
  const database = await CurrentDbHolder.getSync();
  if (!database) throw new Error('The usage database cannot be opened');
  await clearTracker(database, tracker);
  await replaceArchive(database);
}

/** Takes up opt-outs that were cut off, that the backend did not hear of, or that came from another phone. */
export async function finishLeaving(): Promise<void> {
  const userId = String(await signedInUserId());
  const unfinished: Tracker[] = [];
  for (const tracker of trackerNames) {
    const [leaving] = await leavingMarkers[tracker].get();
    const choice = await choiceOf(tracker);
    // An opt-out that never arrived, or that was taken back, leaves the data alone.
    if (choice === ThingValues.Accepted && leaving === userId) await leavingMarkers[tracker].reset();
    if (choice !== ThingValues.Refused) continue;
    if (leaving === userId) unfinished.push(tracker);
    const database = await CurrentDbHolder.getSync();
    if (database) await clearTracker(database, tracker);
  }
  // Last, since the backend may not answer.
  for (const tracker of unfinished) await removeTrackerData(tracker);
}
