import { signedInUserId } from '#app/foundation/userSession';
import { loadDatabase } from './loadDump';
import { removeLocalArchives } from './usageArchive';
import { type UsageCollectionName, usageCollectionNames } from './usageCollections';
import {
  changeUsage,
  closeDump,
  dropDump,
  removeDumpFiles,
  removeOldDumps,
  saveAnew,
  type UsageDatabase,
} from './usageDump';

type Held = { userId: string; database: Promise<UsageDatabase | null> };

let held: Held | null = null;
// A file is read again only when its last database has done with it.
let leaving: Promise<unknown> = Promise.resolve();

/** Null when the file cannot be read: an empty database would in the end replace it. */
async function initialize(userId: string): Promise<UsageDatabase | null> {
  await leaving;
  try {
    await removeLocalArchives();
    return await loadDatabase(userId);
  } catch {
    return null;
  }
}

/** Takes the database out of the holder; the next one is opened only after all of this. */
function letGo(end: (database: UsageDatabase) => Promise<void>, then?: () => Promise<void>): Promise<void> {
  const { database: opening } = held ?? {};
  held = null;
  const gone = (async () => {
    const database = await opening;
    if (database) await end(database);
    await then?.();
  })();
  leaving = Promise.allSettled([leaving, gone]);
  return gone;
}

async function open(triesAgain: boolean): Promise<UsageDatabase | null> {
  const userId = await signedInUserId();
  if (held && held.userId !== userId) void letGo(closeDump);
  if (!userId) return null;
  held ??= { userId, database: initialize(userId) };
  const current = held;
  const database = await current.database;
  if (database || !triesAgain) return database;
  if (held === current) held = null;
  return open(false);
}

/**
 * The usage database of the signed-in user. It is opened once and belongs to that user only. Its file stays on the
 * phone for the same user's next login.
 */
export const CurrentDbHolder = {
  get: () => open(false),
  /** Tries once more when the last creation failed. */
  getSync: () => open(true),
  reset: () => letGo(closeDump),
};

/** Whether it still belongs to whoever is signed in: asked after every wait for the backend. */
export const isOpen = async (database: UsageDatabase) => (await CurrentDbHolder.get()) === database;

/** Also takes them out of the file. */
export async function clearCollections(
  database: UsageDatabase,
  names: readonly UsageCollectionName[],
): Promise<void> {
  let hadAny = false;
  await changeUsage(database, async () => {
    hadAny = names.some((name) => !database[name].isEmpty());
    for (const name of names) await database[name].clear();
  });
  if (hadAny) await saveAnew(database);
}

export async function clearDbCollectionData(name: UsageCollectionName): Promise<void> {
  const database = await CurrentDbHolder.get();
  if (database) await clearCollections(database, [name]).catch(() => undefined);
}

/** Everything goes, also from the file. The database stays open, since screens may follow it. */
export async function clearUsageData(): Promise<void> {
  const database = await CurrentDbHolder.getSync();
  if (!database) return removeUsageData();
  await changeUsage(database, async (counted) => {
    for (const name of usageCollectionNames) await database[name].clear();
    counted.forget();
  });
  await saveAnew(database);
  const userId = await signedInUserId();
  if (userId) await removeOldDumps(userId).catch(() => undefined);
}

/** The database leaves memory, and its file goes too. */
export async function removeUsageData(): Promise<void> {
  const userId = held?.userId ?? (await signedInUserId());
  await letGo(dropDump, async () => {
    if (userId) await removeDumpFiles(userId).catch(() => undefined);
  });
}

/** The database leaves memory; its file waits for the same user's next login. */
export const closeUsageData = CurrentDbHolder.reset;
