import { leavingMarkers } from '#app/foundation/markers';
import { ThingValues } from '#app/foundation/thingValues';
import { signedInUserId } from '#app/foundation/userSession';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { clearCalculatedData, replaceArchive, shouldExportDbToIotPlatform } from './uploads';
import type { RawPuffRecord, UsageCollectionName, UsageDatabase } from './usageCollections';
import { CurrentDbHolder, clearCollections, removeDocuments } from './usageDatabase';
import { changeUsage, documentsOf } from './usageDump';

export type Tracker = keyof typeof leavingMarkers;

export const trackerProperties = { usage: 'OPT_IN_STATS', pods: 'OPT_IN_POD_TRACKER' } as const;

const collections: Record<Tracker, UsageCollectionName[]> = {
  usage: ['daily', 'hourly', 'stats'],
  pods: ['podstracker'],
};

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
  await clearCollections(database, collections[tracker]);
  // They are never shown, and the next upload takes them away.
  if (tracker === 'usage') await removeUsageOnlyPuffs(database).catch(() => undefined);
  await replaceArchive(database);
}

/** Raw puffs that usage alerts want too stay. */
async function removeUsageOnlyPuffs(database: UsageDatabase): Promise<void> {
  const isUsageOnly = ({ UAenabled, UTenabled }: RawPuffRecord) =>
    UTenabled === undefined ? UAenabled === undefined : UTenabled === 1 && UAenabled === 0;
  const puffs = (await documentsOf(database, 'rawpuffs')).filter(isUsageOnly);
  if (puffs.length === 0) return;
  const keys = puffs.map(({ puffId }) => puffId);
  await changeUsage(database, () => removeDocuments(database, 'rawpuffs', keys));
}

/** Takes up opt-outs that were cut off or that the backend did not hear of. */
export async function finishLeaving(): Promise<void> {
  const userId = String(await signedInUserId());
  for (const tracker of ['usage', 'pods'] as const) {
    const [leaving] = await leavingMarkers[tracker].get();
    if (leaving !== userId) continue;
    const [choice] = await new ThingsHelper('CUSTOMER').getProperty(trackerProperties[tracker]);
    // An opt-out that never arrived, or that was taken back, leaves the data alone.
    if (choice?.valueOf() === ThingValues.Accepted) await leavingMarkers[tracker].reset();
    if (choice?.valueOf() === ThingValues.Refused) await removeTrackerData(tracker);
  }
}
