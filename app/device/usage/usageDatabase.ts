import { addRxPlugin, createRxDatabase, type RxCollection } from 'rxdb';
import { getRxStorageMemory } from 'rxdb/plugins/storage-memory';
import { RxDBUpdatePlugin } from 'rxdb/plugins/update';
import { getUser } from '#app/foundation/userSession';
import { resetCalculatedData } from '#app/services/backend/iot';
import { slicesOf } from './lists';
import { migrateOldDb } from './loadDump';
import { takeTurns } from './turns';
import {
  type UsageCollectionName,
  type UsageDatabase,
  usageCollectionNames,
  usageSchemas,
} from './usageCollections';
import {
  changeUsage,
  closeDump,
  dbBaseFileName,
  documentsOf,
  dropDump,
  removeDumpFiles,
  removeOldDumps,
  saveNow,
} from './usageDump';

addRxPlugin(RxDBUpdatePlugin);

type Held = { userId: string; database: Promise<UsageDatabase | null> };

let held: Held | null = null;
// A name can be opened again only when its last database is gone from memory.
let leaving: Promise<unknown> = Promise.resolve();

async function signedInUserId(): Promise<string | null> {
  const [session] = await getUser();
  const id = session?.user?.id;
  return id === undefined || id === null || id === '' ? null : String(id);
}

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
    await migrateOldDb(database, userId);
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

/** The usage database of the signed-in user. It is opened once and belongs to that user only. */
export const CurrentDbHolder = {
  get: () => open(false),
  /** Tries once more when the last creation failed. */
  getSync: () => open(true),
  reset: () => letGo(closeDump),
};

/** Empties collections where they are, so that live queries on them go on, and saves once. */
export async function clearCollections(
  database: UsageDatabase,
  names: readonly UsageCollectionName[],
): Promise<void> {
  await changeUsage(database, async () => {
    for (const name of names) await emptyCollection(database, name);
  });
}

export async function clearDbCollectionData(name: UsageCollectionName): Promise<void> {
  const database = await CurrentDbHolder.get();
  if (database) await clearCollections(database, [name]).catch(() => undefined);
}

/** Part of a change: see `changeUsage`. */
export async function emptyCollection(database: UsageDatabase, name: UsageCollectionName): Promise<void> {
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
  const collection = database[name] as unknown as RxCollection;
  const pause = takeTurns();
  for (const slice of slicesOf(keys, 250)) {
    await collection.bulkRemove(slice);
    // Removed documents would otherwise stay in memory.
    await collection.storageInstance.cleanup(0);
    await pause();
  }
}

const GONE = [404, 410];

export const isArchiveGone = (status = 0) => GONE.includes(status);

/** Fails unless the backend has no archive of this user any more. */
export async function deleteArchive(): Promise<void> {
  const [session, error] = await getUser();
  if (error) throw error;
  const [answer, failure] = await resetCalculatedData(`${session?.tenantUserId}.zip`);
  if (failure) throw failure;
  const { status } = answer ?? { status: 0 };
  if ((status < 200 || status >= 300) && !isArchiveGone(status)) {
    throw new Error(`The backend kept the usage archive (${status})`);
  }
}

/**
 * When the user leaves the last tracker: the backend's archive goes first, then everything on the phone. The database
 * stays open, since screens may follow it.
 */
export async function clearCalculatedData(): Promise<void> {
  const database = await CurrentDbHolder.getSync();
  await deleteArchive();
  if (!database) return removeUsageData();
  await changeUsage(database, async (counted) => {
    for (const name of usageCollectionNames) await emptyCollection(database, name);
    counted.forget();
  });
  // Nothing is left to be saved, so the file goes too.
  await saveNow(database);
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
