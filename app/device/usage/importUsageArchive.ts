import { unzipSync } from 'fflate';
import { missingHistory } from '#app/foundation/markers';
import type { SupportedService } from '#app/foundation/supportedServices';
import { isSupportedService } from '#app/foundation/tenant';
import { getUser } from '#app/foundation/userSession';
import { getCalculatedData } from '#app/services/backend/iot';
import { getCustomerPropertyThingInfo } from '#app/services/things/getCustomerPropertyThingInfo';
import { directories, files } from '#platform/files';
import { importCollectionFromFile } from './encryptedExport';
import type { UsageCollectionName } from './usageCollections';
import { CurrentDbHolder, isArchiveGone } from './usageDatabase';

const DOWNLOADED = `${directories.temporary}/downloaded`;
const EXTRACTED = `${directories.temporary}/extracted`;

type Member = { name: string; collection: UsageCollectionName };

const isOptedIn = async (service: SupportedService, property: string) =>
  isSupportedService(service) && (await getCustomerPropertyThingInfo(property)).isAccepted;

/** What the user has agreed to have, by the names that the export gives. */
function wantedMembers(userId: string | number, hasUsage: boolean, hasPods: boolean): Member[] {
  const usage = (['daily', 'stats', 'hourly'] as const).map((collection) => ({
    name: `${userId}_${collection}.json`,
    collection,
  }));
  const pods = { name: `${userId}_podtracker.json`, collection: 'podstracker' } as const;
  return [...(hasUsage ? usage : []), ...(hasPods ? [pods] : [])];
}

/** Only known members are written, whatever else an archive may hold. */
async function extract(archive: string, members: readonly Member[]): Promise<Member[]> {
  const names = members.map(({ name }) => name);
  const contents = unzipSync(await files.readBytes(archive), { filter: ({ name }) => names.includes(name) });
  for (const [name, bytes] of Object.entries(contents)) await files.writeBytes(`${EXTRACTED}/${name}`, bytes);
  return members.filter(({ name }) => name in contents);
}

async function addArchive(): Promise<void> {
  const hasUsage = await isOptedIn('USAGE_TRACKER', 'OPT_IN_STATS');
  const hasPods = await isOptedIn('POD_TRACKER', 'OPT_IN_POD_TRACKER');
  const database = await CurrentDbHolder.getSync();
  const [session] = await getUser();
  const { user, tenantUserId } = session ?? {};
  if (!database || !user?.id || !tenantUserId || !(hasUsage || hasPods)) return;

  await Promise.all([files.makeDirectory(DOWNLOADED), files.makeDirectory(EXTRACTED)]);
  const archive = `${DOWNLOADED}/${tenantUserId}.zip`;
  try {
    const [answer] = await getCalculatedData(DOWNLOADED, `${tenantUserId}.zip`);
    if (answer?.status === 200) {
      // One that does not open holds nothing that could be lost.
      const members = await extract(archive, wantedMembers(user.id, hasUsage, hasPods)).catch(() => []);
      for (const { name, collection } of members) {
        await importCollectionFromFile(database, `${EXTRACTED}/${name}`, collection, 'add');
      }
    } else if (!isArchiveGone(answer?.status)) return;
    // Somebody else may have signed in meanwhile.
    if ((await CurrentDbHolder.get()) === database) await missingHistory.reset();
  } finally {
    await Promise.allSettled([files.remove(archive), files.remove(EXTRACTED)]);
  }
}

let running: Promise<void> | null = null;

/**
 * Brings the usage history back from the backend and adds it to what the phone has counted since. Until that has
 * worked once, the phone's own few records must not replace the archive. True when nothing is missing.
 */
export async function importUsageArchive(): Promise<boolean> {
  if (!(await isHistoryMissing())) return true;
  running ??= addArchive().finally(() => {
    running = null;
  });
  await running;
  return !(await isHistoryMissing());
}

async function isHistoryMissing(): Promise<boolean> {
  const [[userId], [session]] = await Promise.all([missingHistory.get(), getUser()]);
  return Boolean(userId) && userId === String(session?.user?.id);
}
