import { addRxPlugin, type RxCollection } from 'rxdb';
import { RxDBJsonDumpPlugin } from 'rxdb/plugins/json-dump';
import { files } from '#platform/files';
import { monitoringSdk } from '#platform/sdks';
import type { SavedCountedPuffs } from './countedPuffs';
import { slicesOf } from './lists';
import { takeTurns } from './turns';
import { type UsageCollectionName, type UsageDatabase, usageCollectionNames } from './usageCollections';
import {
  damagedName,
  dbBaseFileName,
  dbBaseFileNameVersion13,
  ownFields,
  restoreCountedPuffs,
  saveDatabase,
  savedDatabase,
} from './usageDump';

addRxPlugin(RxDBJsonDumpPlugin);

const SLICE = 500;

type Document = Record<string, unknown>;

type UsageDatabaseDump = {
  /** `shared` is what all documents of a long list have in common. */
  collections: { name: string; shared?: Document; docs?: Document[] }[];
  countedPuffs?: SavedCountedPuffs;
};

/** Null when there is none. One that does not parse is set aside, so that no save writes over it. */
async function readDump(path: string): Promise<UsageDatabaseDump | null> {
  if (!(await files.exists(path))) return null;
  const text = await files.readText(path);
  try {
    const dump: UsageDatabaseDump = JSON.parse(text);
    if (!Array.isArray(dump.collections)) throw new Error('no collections');
    return dump;
  } catch {
    await files.move(path, damagedName(path));
    monitoringSdk.noticeError(new Error('A usage database file was damaged and has been set aside'));
    return null;
  }
}

/** Fails only when there is a file that the phone cannot read at this moment. */
export async function loadDatabase(
  database: UsageDatabase,
  basePath: string,
  userId: string,
): Promise<boolean> {
  const dump = await readDump(basePath + userId);
  if (!dump) return false;
  for (const name of usageCollectionNames) {
    const entry = dump.collections.findLast((collection) => collection.name === name);
    if (!Array.isArray(entry?.docs)) continue;
    const documents = entry.docs.map((document) => ({ ...entry.shared, ...document }));
    await importDocuments(database, name, documents);
  }
  if (dump.countedPuffs) restoreCountedPuffs(database, dump.countedPuffs);
  return true;
}

/** Documents of any schema version are taken as they are; keys that are there already keep their document. */
export async function importDocuments(
  database: UsageDatabase,
  name: UsageCollectionName,
  documents: Document[],
): Promise<void> {
  const collection = database[name] as unknown as RxCollection<Document>;
  const schemaHash = await collection.schema.hash;
  const { primaryPath } = collection.schema;
  const pause = takeTurns();
  for (const slice of slicesOf(documents, SLICE)) {
    const docs = new Map<string, Document>();
    for (const document of slice) {
      const key = document?.[primaryPath];
      if (typeof key === 'string' && !docs.has(key)) docs.set(key, ownFields(document));
    }
    await collection.importJSON({ name, schemaHash, docs: [...docs.values()] } as never);
    await pause();
  }
}

/** The oldest file is read once; it goes only when its documents stand in the present one. */
export async function migrateOldDb(database: UsageDatabase, userId: string): Promise<void> {
  await loadDatabase(database, dbBaseFileName, userId);
  if (!(await loadDatabase(database, dbBaseFileNameVersion13, userId))) return;
  await saveDatabase(database);
  if (await savedDatabase(database)) await files.remove(dbBaseFileNameVersion13 + userId);
}
