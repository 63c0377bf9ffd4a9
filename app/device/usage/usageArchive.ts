import { getCalculatedData, resetCalculatedData, sendCalculatedData } from '#app/services/backend/iot';
import { uuid } from '#platform/crypto';
import { directories, files } from '#platform/files';
import { runBeside } from '#platform/worker';
import type { ArchivedName, archiveTasks, OpenedPiece } from './archiveTasks';
import ArchiveWorker from './archiveWorker?worker';
import { type CountedPuffs, purposes } from './countedPuffs';
import type { Table } from './table';
import { takeTurns } from './turns';
import { usageForms } from './usageCollections';
import { changeUsage, savedDatabase, saveNow, type UsageDatabase } from './usageDump';

const memberNames = { daily: 'daily', stats: 'stats', hourly: 'hourly', podstracker: 'podtracker' } as const;

/** Whose archive it is. The id and the PIN belong together. */
export type ArchiveKey = { userId: string; tenantUserId: string; pin: string };

const GONE = [404, 410];
/** An archive on the phone is named after nobody, and goes at once: its PIN has only four digits. */
const folder = `${directories.temporary}/zip`;
const sent = `${folder}/sent.zip`;

export const runArchiveTask = runBeside<typeof archiveTasks>(
  ArchiveWorker,
  async () => (await import('./archiveTasks')).archiveTasks,
);

const memberName = (userId: string, name: ArchivedName) => `${userId}_${memberNames[name]}.json`;

const isAccepted = (status = 0) => status >= 200 && status < 300;

/** Sends the collections encrypted with the PIN. True when the backend has taken them. */
export async function sendArchive(
  database: UsageDatabase,
  names: readonly ArchivedName[],
  { userId, tenantUserId, pin }: ArchiveKey,
): Promise<boolean> {
  await saveNow(database);
  if (!(await savedDatabase(database))) throw new Error('The usage data cannot be saved');
  try {
    await files.makeDirectory(folder);
    const wanted = names.map((name) => ({ name, member: memberName(userId, name) }));
    await runArchiveTask('sealArchive', database.name, wanted, pin, sent);
    const [answer, error] = await sendCalculatedData(`${tenantUserId}.zip`, sent);
    if (error) throw error;
    return isAccepted(answer?.status);
  } finally {
    await files.remove(sent).catch(() => undefined);
  }
}

/** How much was counted in a record; where two phones have the same one, the larger has grown out of the other. */
const weightOf = (record: Record<string, unknown>) =>
  ['total', 'lowPower', 'low', 'med', 'high'].reduce((sum, field) => sum + (Number(record[field]) || 0), 0);

/** Part of a change: see `changeUsage`. */
async function mergeRecords(
  database: UsageDatabase,
  name: ArchivedName,
  records: Record<string, unknown>[],
): Promise<void> {
  const table = database[name] as unknown as Table<Record<string, unknown>>;
  const isLarger = (record: Record<string, unknown>) => {
    const own = table.get(String(record[usageForms[name].key]));
    return !own || weightOf(record) > weightOf(own);
  };
  await table.put(records.filter(isLarger));
}

/**
 * Adds what the backend has beyond the phone. Fails when the backend does not say what it has; an archive that does
 * not open holds nothing that could be brought back.
 */
export async function addArchive(
  database: UsageDatabase,
  names: readonly ArchivedName[],
  { userId, tenantUserId, pin }: ArchiveKey,
): Promise<void> {
  // Of its own, since one for whoever was signed in before may still be coming.
  const fetched = `${folder}/${uuid()}.zip`;
  const clearings = names.map((name) => database[name].clearings());
  try {
    await files.makeDirectory(folder);
    const [answer, error] = await getCalculatedData(`${tenantUserId}.zip`, fetched);
    if (error) throw error;
    if (GONE.includes(answer?.status ?? 0)) return;
    if (answer?.status !== 200)
      throw new Error(`The backend keeps the usage archive back (${answer?.status})`);
    const members = names.map((name) => memberName(userId, name));
    const pieces = await runArchiveTask('openArchive', fetched, members, pin);
    await changeUsage(database, (counted) => {
      // What was deleted while the archive was on its way does not come back with it.
      const wanted = names.filter((name, index) => database[name].clearings() === clearings[index]);
      const nameOf = ({ member }: OpenedPiece) => wanted.find((name) => memberName(userId, name) === member);
      return takePieces(database, counted, pieces, nameOf);
    });
  } finally {
    await files.remove(fetched).catch(() => undefined);
  }
}

async function takePieces(
  database: UsageDatabase,
  counted: CountedPuffs,
  pieces: readonly OpenedPiece[],
  nameOf: (piece: OpenedPiece) => ArchivedName | undefined,
): Promise<void> {
  const pause = takeTurns();
  for (const piece of pieces) {
    const name = nameOf(piece);
    if (!name) continue;
    const purpose = purposes[name];
    if (piece.docs) await mergeRecords(database, name, JSON.parse(piece.docs));
    if (piece.countedPuffs && purpose) counted.restore(piece.countedPuffs, purpose);
    await pause();
  }
}

/** Fails unless the backend has no such archive any more. */
export async function deleteArchive(tenantUserId: string): Promise<void> {
  const [answer, error] = await resetCalculatedData(`${tenantUserId}.zip`);
  if (error) throw error;
  const { status } = answer ?? { status: 0 };
  if (!isAccepted(status) && !GONE.includes(status)) {
    throw new Error(`The backend kept the usage archive (${status})`);
  }
}

/** An app that was closed in between may have left one; earlier versions put them under telling names. */
export async function removeLocalArchives(): Promise<void> {
  const folders = [folder, `${directories.temporary}/downloaded`, `${directories.temporary}/extracted`];
  await Promise.allSettled(folders.map(files.remove));
}
