/*
 * Fetches a zip named after the tenant user id, unpacks the wanted members into a temporary
 * directory, imports them one after another and then saves the database. It ends quietly without a
 * supported tracker, a database or a complete session, and also when the download fails. An error
 * while unpacking, importing or saving reaches the caller, after the temporary files were removed.
 */
import { unzipSync } from 'fflate';
import { importCollectionFromFile } from '#app/device/usage/encryptedExport';
import type { UsageCollectionName, UsageDatabase } from '#app/device/usage/usageCollections';
import { CurrentDbHolder } from '#app/device/usage/usageDatabase';
import { saveDatabase } from '#app/device/usage/usageDump';
import { isSupportedService } from '#app/foundation/tenant';
import { getUser } from '#app/foundation/userSession';
import { getCalculatedData } from '#app/services/backend/iot';
import { getCustomerPropertyThingInfo } from '#app/services/things/getCustomerPropertyThingInfo';
import { directories, files } from '#platform/files';

const DOWNLOADED = `${directories.temporary}/downloaded`;
const EXTRACTED = `${directories.temporary}/extracted`;

type Member = { name: string; collection: UsageCollectionName };

/**
 * The market comes first: where it lacks the service, the user's opt-in is not looked up.
 */
const isOptedIn = async (service: string, property: string) =>
  isSupportedService(service) && (await getCustomerPropertyThingInfo(property)).isAccepted;

/**
 * A single document in either collection counts as a history.
 */
async function isEmpty(database: UsageDatabase): Promise<boolean> {
  const first = await Promise.all([database.daily.findOne().exec(), database.podstracker.findOne().exec()]);
  return first.every((document) => document === null);
}

/** What the user has agreed to have, by the names that the export gives. */
function wantedMembers(userId: string | number, hasUsage: boolean, hasPods: boolean): Member[] {
  const usage = (['daily', 'stats', 'hourly'] as const).map((collection) => ({
    name: `${userId}_${collection}.json`,
    collection,
  }));
  // The export writes `podtracker` where the collection is called `podstracker`, so file name and
  // collection are kept side by side.
  const pods = { name: `${userId}_podtracker.json`, collection: 'podstracker' } as const;
  return [...(hasUsage ? usage : []), ...(hasPods ? [pods] : [])];
}

/** Only known members are written, whatever else an archive may hold. */
async function extract(archive: string, members: readonly Member[]): Promise<Member[]> {
  const names = members.map(({ name }) => name);
  // The filter compares whole names, so other entries are not even unpacked.
  const contents = unzipSync(await files.readBytes(archive), { filter: ({ name }) => names.includes(name) });
  for (const [name, bytes] of Object.entries(contents)) await files.writeBytes(`${EXTRACTED}/${name}`, bytes);
  // Members that the archive lacks drop out here, so the import doesn't look for files that were
  // not written.
  return members.filter(({ name }) => name in contents);
}

/** Brings the usage history back from the backend, unless the phone has one already. */
export async function importUsageArchive(): Promise<void> {
  if (!isSupportedService('USAGE_TRACKER') && !isSupportedService('POD_TRACKER')) return;
  const hasUsage = await isOptedIn('USAGE_TRACKER', 'OPT_IN_STATS');
  const hasPods = await isOptedIn('POD_TRACKER', 'OPT_IN_POD_TRACKER');
  const database = await CurrentDbHolder.getSync();
  const [session] = await getUser();
  const { user, tenantUserId } = session ?? {};
  if (!database || !user?.id || !tenantUserId || !(await isEmpty(database))) return;

  await Promise.all([files.makeDirectory(DOWNLOADED), files.makeDirectory(EXTRACTED)]);
  const archive = `${DOWNLOADED}/${tenantUserId}.zip`;
  try {
    const [answer, error] = await getCalculatedData(DOWNLOADED, `${tenantUserId}.zip`);
    if (error || answer?.status !== 200) return;
    const members = await extract(archive, wantedMembers(user.id, hasUsage, hasPods));
    // A device may have delivered newer records meanwhile.
    if (!(await isEmpty(database))) return;
    for (const { name, collection } of members) {
      await importCollectionFromFile(database, `${EXTRACTED}/${name}`, collection);
    }
    await saveDatabase(database);
  } finally {
    // Neither removal can throw here, so a failed one hides no earlier error and doesn't turn a
    // finished import into a failure.
    await Promise.allSettled([files.remove(archive), files.remove(EXTRACTED)]);
  }
}
