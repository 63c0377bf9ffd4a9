import { Mutex } from 'async-mutex';
import { inTime } from '#app/foundation/waits';
import { uuid } from '#platform/crypto';
import { files } from '#platform/files';
import type { CountedPuffs, UnsavedPuffs } from './countedPuffs';
import { takeTurns } from './turns';
import {
  type UsageCollectionName,
  type UsageTables,
  usageCollectionNames,
  usageForms,
} from './usageCollections';
import {
  createDump,
  damagedName,
  dbBaseFileName,
  dbBaseFileNameVersion13,
  type JournalEntry,
  journalName,
  type ListedUsage,
  type SavedFile,
  type UsageDocument,
  waitingName,
} from './usageFile';

const unfinishedName = (path: string) => `${path}_new`;

const BEFORE_CHANGES = 1;
const LONGEST_WAIT_MS = 2000;
/** So many changes are a history: a dump of everything is written sooner than a line of them. */
const HISTORY = 5000;
const SHORTEST_LONG_JOURNAL = 64_000;

/** The user's records in memory, and what it takes to save them. */
export type UsageDatabase = UsageTables & {
  /** The path of its file. */
  name: string;
  counted: CountedPuffs;
  saving: {
    /** One change at a time, and nothing is saved while a change is half way. */
    mutex: Mutex;
    /** Null until there is a dump that a journal could go on from. */
    file: SavedFile | null;
    /** Something is to leave the file for good. */
    isDumpDue: boolean;
    writing: Promise<void> | null;
    /** Deliveries whose changes are to be written together. */
    underWay: number;
    /** All that have not ended yet. */
    deliveries: Set<Promise<unknown>>;
    /** No more changes. */
    isClosed: boolean;
    /** Nothing more is written: the file has been or will be deleted. */
    isDropped: boolean;
  };
};

/** What the tables hold already is what the file says. */
export function createUsageDatabase(
  name: string,
  tables: UsageTables,
  counted: CountedPuffs,
  file: SavedFile | null,
): UsageDatabase {
  for (const table of Object.values(tables)) table.takeUnsaved();
  return {
    ...tables,
    name,
    counted,
    saving: {
      mutex: new Mutex(),
      file,
      isDumpDue: false,
      writing: null,
      underWay: 0,
      deliveries: new Set(),
      isClosed: false,
      isDropped: false,
    },
  };
}

/**
 * One change of the database after the other; what a change leaves behind reaches the file together.
 * Once the database is closed, changes are dropped.
 */
export async function changeUsage(
  database: UsageDatabase,
  change: (counted: CountedPuffs) => Promise<unknown>,
): Promise<void> {
  const { saving, counted } = database;
  try {
    await saving.mutex.runExclusive(async () => {
      if (!saving.isClosed) await change(counted);
    });
  } finally {
    saveDatabase(database);
  }
}

/** Completes at once: one writer works in the background and ends with the latest state. */
export function saveDatabase(database: UsageDatabase): void {
  if (database.saving.underWay === 0) startWriting(database);
}

/** For what has been deleted: it is to be in no file, not even as something that was there. */
export async function saveAnew(database: UsageDatabase): Promise<void> {
  database.saving.isDumpDue = true;
  await saveNow(database);
}

function startWriting(database: UsageDatabase): void {
  const { saving } = database;
  if (!saving.isDropped && !isSaved(database)) saving.writing ??= write(database);
}

/** Writes once what the work changes, but does not wait for it for ever. Completes when all of it is saved. */
export async function savedTogether(database: UsageDatabase, work: Promise<unknown>): Promise<void> {
  const { saving } = database;
  saving.underWay += 1;
  saving.deliveries.add(work);
  await inTime(work, LONGEST_WAIT_MS).catch(() => undefined);
  saving.underWay -= 1;
  startWriting(database);
  await work;
  saving.deliveries.delete(work);
  await savedDatabase(database);
}

const countUnsaved = (database: UsageDatabase) =>
  usageCollectionNames.reduce(
    (sum, name) => sum + database[name].unsavedCount(),
    database.counted.unsavedCount(),
  );

const isSaved = (database: UsageDatabase) => !database.saving.isDumpDue && countUnsaved(database) === 0;

/** Whether everything that was changed so far stands in the file; waits for the writer. */
export async function savedDatabase(database: UsageDatabase): Promise<boolean> {
  await database.saving.writing;
  return isSaved(database);
}

async function write(database: UsageDatabase): Promise<void> {
  const { saving } = database;
  try {
    while (!saving.isDropped && !isSaved(database)) await writeChanges(database);
  } catch {
    // The phone's storage may be full: the next change tries again.
  } finally {
    saving.writing = null;
  }
}

async function writeChanges(database: UsageDatabase): Promise<void> {
  const { saving } = database;
  // As long as the dump itself: so a puff costs the same however much there is already.
  const longest = Math.max(saving.file?.length ?? 0, SHORTEST_LONG_JOURNAL);
  const isShort = !saving.isDumpDue && countUnsaved(database) <= HISTORY;
  if (isShort && (await appendToJournal(database, longest))) return;
  try {
    await writeDump(database);
  } catch (error) {
    // A line may still fit where the whole no longer does; but what was deleted must not stay behind it.
    const isKept = !saving.isDumpDue && (await appendToJournal(database, Number.POSITIVE_INFINITY));
    if (!isKept || !saving.file) throw error;
    // The whole is tried again when there is twice as much.
    saving.file.length = 2 * saving.file.journalLength;
  }
}

/**
 * Between two changes `list` reads what is to be written. What has changed until then counts as saved, unless
 * `store` fails or says that it has written nothing.
 */
async function save<Listed>(
  database: UsageDatabase,
  list: (unsaved: Unsaved) => Listed,
  store: (listed: Listed) => Promise<boolean>,
): Promise<boolean> {
  const { counted, saving } = database;
  const { listed, unsaved } = await saving.mutex.runExclusive(() => {
    const keys = usageCollectionNames.map((name) => [name, database[name].takeUnsaved()] as const);
    const unsaved = { keys, counted: counted.takeUnsaved() };
    return { listed: list(unsaved), unsaved };
  }, BEFORE_CHANGES);
  let isStored = false;
  try {
    isStored = await store(listed);
  } finally {
    if (!isStored) {
      for (const [name, keys] of unsaved.keys) database[name].putBack(keys);
      counted.putBack(unsaved.counted);
    }
  }
  return isStored;
}

type Unsaved = {
  keys: (readonly [UsageCollectionName, ReadonlySet<string>])[];
  counted: UnsavedPuffs;
};

function journalEntry(database: UsageDatabase, unsaved: Unsaved): JournalEntry {
  const entry: Required<JournalEntry> = {
    docs: {},
    gone: {},
    counted: database.counted.tell(unsaved.counted),
  };
  for (const [name, keys] of unsaved.keys) {
    if (keys.size === 0) continue;
    const { get } = database[name];
    entry.docs[name] = [...keys].flatMap((key) => get(key) ?? []);
    entry.gone[name] = [...keys].filter((key) => !get(key));
  }
  return entry;
}

/** Writes no more than what is new. False when everything is to be written instead. */
async function appendToJournal(database: UsageDatabase, longest: number): Promise<boolean> {
  const { file } = database.saving;
  if (!file) return false;
  const list = (unsaved: Unsaved) => `\n${JSON.stringify(journalEntry(database, unsaved))}`;
  return save(database, list, async (text) => {
    if (file.journalLength + text.length > longest) return false;
    const path = journalName(database.name);
    if (file.journalLength === 0) await files.writeText(path, file.token + text);
    else await files.appendText(path, text);
    file.journalLength += text.length;
    return true;
  });
}

/** Everything, in place of the dump before and its journal. */
async function writeDump(database: UsageDatabase): Promise<void> {
  const { name: path, saving } = database;
  const pause = takeTurns();
  const isDeleting = saving.isDumpDue;
  const list = () => {
    saving.isDumpDue = false;
    return listUsage(database);
  };
  const store = async (usage: ListedUsage) => {
    // A long listing has been a turn of its own.
    await pause();
    const file: SavedFile | null = isNothing(usage) ? null : { token: uuid(), length: 0, journalLength: 0 };
    if (file)
      await files.writeText(unfinishedName(path), measured(createDump(path, usage, file.token), file));
    // When the next step fails, nobody knows which of the two dumps a journal would go on from.
    saving.file = null;
    await (file ? files.move(unfinishedName(path), path) : files.remove(path));
    saving.file = file;
    // From here on it belongs to no dump, and is read by nobody.
    await files.remove(journalName(path));
    return true;
  };
  try {
    await save(database, list, store);
  } catch (error) {
    saving.isDumpDue ||= isDeleting;
    throw error;
  }
}

async function* measured(pieces: AsyncIterable<string>, file: SavedFile): AsyncGenerator<string> {
  for await (const piece of pieces) {
    file.length += piece.length;
    yield piece;
  }
}

/** All of it from one moment between two changes. The documents never change, so only their listing takes a turn. */
const listUsage = (database: UsageDatabase): ListedUsage => ({
  collections: usageCollectionNames.map((name) => ({
    name,
    schemaHash: usageForms[name].schemaHash,
    docs: database[name].all() as readonly UsageDocument[],
  })),
  countedPuffs: database.counted.save(),
  countedDays: database.counted.days(),
});

const isNothing = ({ collections, countedPuffs }: ListedUsage) =>
  collections.every(({ docs }) => docs.length === 0) && Object.keys(countedPuffs).length === 0;

/** Writes what is not written yet, also while deliveries are under way. */
export async function saveNow(database: UsageDatabase): Promise<void> {
  await savedDatabase(database);
  startWriting(database);
  await savedDatabase(database);
}

/** Ends all changes and writes what is not written yet. What a device has just delivered is still counted. */
export async function closeDump(database: UsageDatabase): Promise<void> {
  const { saving } = database;
  await inTime(Promise.allSettled(saving.deliveries), LONGEST_WAIT_MS).catch(() => undefined);
  await saving.mutex.runExclusive(async () => {
    saving.isClosed = true;
  });
  await saveNow(database);
  saving.isDropped = true;
}

/** Ends all changes and all writing, so that the file can be deleted for good. */
export async function dropDump(database: UsageDatabase): Promise<void> {
  const { saving } = database;
  saving.isClosed = true;
  saving.isDropped = true;
  await savedDatabase(database);
}

/** Those beside the present one. */
export async function removeOldDumps(userId: string): Promise<void> {
  const oldest = dbBaseFileNameVersion13 + userId;
  for (const name of [oldest, damagedName(oldest), damagedName(dbBaseFileName + userId)]) {
    await files.remove(name);
  }
}

export async function removeDumpFiles(userId: string): Promise<void> {
  const path = dbBaseFileName + userId;
  for (const name of [path, unfinishedName(path), journalName(path), waitingName(path)])
    await files.remove(name);
  await removeOldDumps(userId);
}
