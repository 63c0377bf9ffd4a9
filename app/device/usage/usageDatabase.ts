import { addRxPlugin, createRxDatabase } from 'rxdb';
import { getRxStorageMemory } from 'rxdb/plugins/storage-memory';
import { RxDBUpdatePlugin } from 'rxdb/plugins/update';
import { missingHistory } from '#app/foundation/markers';
import { signedInUserId } from '#app/foundation/userSession';
import { slicesOf } from './lists';
import { loadDatabase } from './loadDump';
import { takeTurns } from './turns';
import { removeLocalArchives } from './usageArchive';
import {
  type UsageCollectionName,
  type UsageDatabase,
  usageCollectionNames,
  usageSchemas,
} from './usageCollections';
import {
  changeUsage,
  closeDump,
  documentsOf,
  dropDump,
  removeDumpFiles,
  removeOldDumps,
  saveAnew,
} from './usageDump';
import { dbBaseFileName } from './usageFile';

addRxPlugin(RxDBUpdatePlugin);

type Held = { userId: string; database: Promise<UsageDatabase | null> };

let held: Held | null = null;
// A name can be opened again only when its last database is gone from memory.
let leaving: Promise<unknown> = Promise.resolve();

/** Creates the user's database in memory and fills it from the file; null when that fails. */
async function initialize(userId: string): Promise<UsageDatabase | null> {
  await leaving;
  let database: UsageDatabase | null = null;
  try {
    database = await createRxDatabase({
      name: dbBaseFileName + userId,
      storage: getRxStorageMemory(),
      multiInstance: false,
      eventReduce: true,
    });
    await addCollections(database);
    await removeLocalArchives();
    // The backend may still have what was lost with a damaged file.
    if (!(await loadDatabase(database, userId))) await missingHistory.set(userId);
    return database;
  } catch {
    // Without a file that can be read, an empty database would in the end replace it.
    await database?.remove();
    return null;
  }
}

export async function addCollections(database: UsageDatabase): Promise<void> {
  const missing = usageCollectionNames.filter((name) => !database.collections[name]);
  // In memory there are never documents of an earlier version, so nothing migrates.
  const creators = missing.map((name) => [name, { schema: usageSchemas[name], autoMigrate: false }]);
  await database.addCollections(Object.fromEntries(creators));
}

/** Takes the database out of the holder; the next one is opened only after all of this. */
function letGo(end: (database: UsageDatabase) => Promise<void>, then?: () => Promise<void>): Promise<void> {
  const { database: opening } = held ?? {};
  held = null;
  const gone = (async () => {
    const database = await opening;
    if (database) {
      await end(database);
      if (!database.closed) await database.remove();
    }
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

/** Empties collections where they are, so that live queries on them go on, and takes them out of the file. */
export async function clearCollections(
  database: UsageDatabase,
  names: readonly UsageCollectionName[],
): Promise<void> {
  await changeUsage(database, async () => {
    for (const name of names) await emptyCollection(database, name);
  });
  await saveAnew(database);
}

export async function clearDbCollectionData(name: UsageCollectionName): Promise<void> {
  const database = await CurrentDbHolder.get();
  if (database) await clearCollections(database, [name]).catch(() => undefined);
}

/** Part of a change: see `changeUsage`. */
async function emptyCollection(database: UsageDatabase, name: UsageCollectionName): Promise<void> {
  const { primaryPath } = database[name].schema;
  const documents: readonly object[] = await documentsOf(database, name);
  const keys = documents.map((document) => Reflect.get(document, primaryPath) as string);
  await removeDocuments(database, name, keys);
}

/** Part of a change: see `changeUsage`. */
export async function removeDocuments(
  database: UsageDatabase,
  name: UsageCollectionName,
  keys: readonly string[],
): Promise<void> {
  const pause = takeTurns();
  for (const slice of slicesOf(keys, 250)) {
    await database[name].bulkRemove(slice);
    await forgetRemoved(database, name);
    await pause();
  }
}

/** Removed documents would otherwise stay in memory. */
export const forgetRemoved = (database: UsageDatabase, name: UsageCollectionName) =>
  database[name].storageInstance.cleanup(0);

/** Everything goes, also from the file. The database stays open, since screens may follow it. */
export async function clearUsageData(): Promise<void> {
  const database = await CurrentDbHolder.getSync();
  if (!database) return removeUsageData();
  await changeUsage(database, async (counted) => {
    for (const name of usageCollectionNames) await emptyCollection(database, name);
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
