import { missingHistory } from '#app/foundation/markers';
import { files } from '#platform/files';
import { monitoringSdk } from '#platform/sdks';
import { createUsageTables, type UsageTables } from './usageCollections';
import { createUsageDatabase, saveAnew, savedDatabase, type UsageDatabase } from './usageDump';
import {
  damagedName,
  dbBaseFileName,
  dbBaseFileNameVersion13,
  type ReadUsage,
  readUsageFile,
} from './usageFile';

/** Adds what a file holds. One that does not parse is set aside, so that no save writes over it. */
async function takeFile(
  tables: UsageTables,
  path: string,
  userId: string,
): Promise<ReadUsage & { isEmpty: boolean }> {
  const read = await readUsageFile(path);
  if (read.isDamaged) {
    // The backend may still have what was lost.
    await missingHistory.set(userId);
    await files.move(path, damagedName(path));
    monitoringSdk.noticeError(new Error('A usage database file was damaged and has been set aside'));
  }
  for (const { name, docs } of read.collections) await tables[name].add(docs as never[]);
  return { ...read, isEmpty: read.collections.every(({ docs }) => docs.length === 0) };
}

/** What the user's file holds. Fails only when there is a file that the phone cannot read at this moment. */
export async function loadDatabase(userId: string): Promise<UsageDatabase> {
  const tables = createUsageTables();
  const path = dbBaseFileName + userId;
  const present = await takeFile(tables, path, userId);
  const database = createUsageDatabase(path, tables, present.counted, present.file);
  // The oldest file is read once; it goes only when its documents stand in the present one.
  const oldestName = dbBaseFileNameVersion13 + userId;
  const oldest = await takeFile(tables, oldestName, userId);
  if ((!present.file && !present.isEmpty) || !oldest.isEmpty) await saveAnew(database);
  if (!oldest.isEmpty && (await savedDatabase(database))) await files.remove(oldestName);
  return database;
}
