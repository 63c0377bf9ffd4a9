import { store } from '#app/foundation/store/store';
import { selectPropertyValueByType } from '#app/foundation/store/things';
import { isSupportedService } from '#app/foundation/tenant';
import { ThingValues } from '#app/foundation/thingValues';
import { waitForThings } from '#app/services/things/thingsArrival';
import type { ArchivedName } from './archiveTasks';
import type { RawPuffRecord } from './usageCollections';
import { clearCollections } from './usageDatabase';
import { changeUsage, type UsageDatabase } from './usageDump';

/** What each of them needs from market and person, and where it keeps what it counts. */
export const trackers = {
  usage: { service: 'USAGE_TRACKER', consent: 'OPT_IN_STATS', collections: ['daily', 'stats', 'hourly'] },
  pods: { service: 'POD_TRACKER', consent: 'OPT_IN_POD_TRACKER', collections: ['podstracker'] },
} as const;

export type Tracker = keyof typeof trackers;

export const trackerNames = Object.keys(trackers) as Tracker[];

/** What the person has said to it, one of `ThingValues`; null before the backend has told. */
export async function choiceOf(tracker: Tracker): Promise<string | null | undefined> {
  await waitForThings();
  return selectPropertyValueByType(store.getState().things, trackers[tracker].consent);
}

export const isAccepted = async (tracker: Tracker) => (await choiceOf(tracker)) === ThingValues.Accepted;

export const takesPart = async (tracker: Tracker) =>
  isSupportedService(trackers[tracker].service) && (await isAccepted(tracker));

/** What the archive has: also of trackers that the market does not offer at the moment. */
export async function acceptedCollections(): Promise<ArchivedName[]> {
  const names: ArchivedName[] = [];
  for (const tracker of trackerNames)
    if (await isAccepted(tracker)) names.push(...trackers[tracker].collections);
  return names;
}

/** Removes what it has counted on this phone. */
export async function clearTracker(database: UsageDatabase, tracker: Tracker): Promise<void> {
  await clearCollections(database, trackers[tracker].collections);
  if (tracker === 'pods') return;
  // Raw puffs that usage alerts want too stay.
  const isUsageOnly = ({ UAenabled, UTenabled }: Readonly<RawPuffRecord>) =>
    UTenabled === undefined ? UAenabled === undefined : UTenabled === 1 && UAenabled === 0;
  const puffs = database.rawpuffs.all().filter(isUsageOnly);
  if (puffs.length > 0) await changeUsage(database, () => database.rawpuffs.remove(puffs));
}
