import { addRxPlugin, type RxCollection } from 'rxdb';
import { RxDBJsonDumpPlugin } from 'rxdb/plugins/json-dump';
import { files } from '#platform/files';
import { monitoringSdk } from '#platform/sdks';
import { slicesOf } from './lists';
import { takeTurns } from './turns';
import type { UsageCollectionName, UsageDatabase } from './usageCollections';
import { followChanges, ownFields, saveAnew, savedDatabase } from './usageDump';
import {
  damagedName,
  dbBaseFileNameVersion13,
  type ReadUsage,
  readUsageFile,
  type UsageDocument,
} from './usageFile';

addRxPlugin(RxDBJsonDumpPlugin);

const SLICE = 500;

/** Adds what a file holds. One that does not parse is set aside, so that no save writes over it. */
async function takeFile(database: UsageDatabase, path: string): Promise<ReadUsage & { isEmpty: boolean }> {
  const read = await readUsageFile(path);
  if (read.isDamaged) {
    await files.move(path, damagedName(path));
    monitoringSdk.noticeError(new Error('A usage database file was damaged and has been set aside'));
  }
  for (const { name, docs } of read.collections) await importDocuments(database, name, docs);
  return { ...read, isEmpty: read.collections.every(({ docs }) => docs.length === 0) };
}

/**
 * Fills the database from the user's file and follows its changes from there. Fails only when there is a file that
 * the phone cannot read at this moment. False when a part of the history was lost with a damaged one.
 */
export async function loadDatabase(database: UsageDatabase, userId: string): Promise<boolean> {
  const present = await takeFile(database, database.name);
  followChanges(database, present.file, present.counted);
  // The oldest file is read once; it goes only when its documents stand in the present one.
  const oldestName = dbBaseFileNameVersion13 + userId;
  const oldest = await takeFile(database, oldestName);
  if ((!present.file && !present.isEmpty) || !oldest.isEmpty) await saveAnew(database);
  if (!oldest.isEmpty && (await savedDatabase(database))) await files.remove(oldestName);
  return !present.isDamaged && !oldest.isDamaged;
}

/** Documents of any schema version are taken as they are; keys that are there already keep their document. */
export async function importDocuments(
  database: UsageDatabase,
  name: UsageCollectionName,
  documents: readonly UsageDocument[],
): Promise<void> {
  const collection = database[name] as unknown as RxCollection<UsageDocument>;
  const schemaHash = await collection.schema.hash;
  const { primaryPath } = collection.schema;
  const pause = takeTurns();
  for (const slice of slicesOf(documents, SLICE)) {
    const docs = new Map<string, UsageDocument>();
    for (const document of slice) {
      const key = document?.[primaryPath];
      if (typeof key === 'string' && !docs.has(key)) docs.set(key, ownFields(document));
    }
    await collection.importJSON({ name, schemaHash, docs: [...docs.values()] } as never);
    await pause();
  }
}
