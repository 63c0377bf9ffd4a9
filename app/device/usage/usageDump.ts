import { Mutex } from 'async-mutex';
import type { RxCollection } from 'rxdb';
import { directories, files } from '#platform/files';
import { type CountedPuffs, createCountedPuffs, type SavedCountedPuffs } from './countedPuffs';
import { takeTurns } from './turns';
import {
  type UsageCollectionName,
  type UsageDatabase,
  type UsageRecords,
  usageCollectionNames,
} from './usageCollections';

export const dbBaseFileName = `${directories.temporary}/dozizupuffrecords_15_`;
export const dbBaseFileNameVersion13 = `${directories.temporary}/dozizupuffrecords_20221223_12_`;

const unfinishedName = (path: string) => `${path}_new`;
export const damagedName = (path: string) => `${path}_damaged`;

const SLICE = 500;
const BEFORE_CHANGES = 1;
const LONGEST_WAIT_MS = 2000;

/** What belongs to an open database beside its collections. */
type Companion = {
  /** One change at a time, and no dump while a change is half way. */
  mutex: Mutex;
  counted: CountedPuffs;
  isUnsaved: boolean;
  writing: Promise<void> | null;
  /** Deliveries whose changes are to be written together. */
  underWay: number;
  /** No more changes. */
  isClosed: boolean;
  /** No more dumps: the file has been or will be deleted. */
  isDropped: boolean;
};

const companions = new WeakMap<UsageDatabase, Companion>();

function companionOf(database: UsageDatabase): Companion {
  const known = companions.get(database);
  if (known) return known;
  const companion: Companion = {
    mutex: new Mutex(),
    counted: createCountedPuffs(),
    isUnsaved: false,
    writing: null,
    underWay: 0,
    isClosed: false,
    isDropped: false,
  };
  companions.set(database, companion);
  return companion;
}

/** Puffs that were counted before the last start. */
export function restoreCountedPuffs(database: UsageDatabase, saved: SavedCountedPuffs): void {
  companionOf(database).counted = createCountedPuffs(saved);
}

/**
 * One change of the database after the other; what a change leaves behind reaches the dump together.
 * Once the database is closed, changes are dropped.
 */
export async function changeUsage(
  database: UsageDatabase,
  change: (counted: CountedPuffs) => Promise<unknown>,
): Promise<void> {
  const companion = companionOf(database);
  try {
    await companion.mutex.runExclusive(async () => {
      if (!companion.isClosed) await change(companion.counted);
    });
  } finally {
    void saveDatabase(database);
  }
}

/** The documents as the storage holds them, without the cost of a live document for each. */
export async function documentsOf<Name extends UsageCollectionName>(
  database: UsageDatabase,
  name: Name,
): Promise<Readonly<UsageRecords[Name]>[]> {
  const collection = database[name] as unknown as RxCollection<UsageRecords[Name]>;
  const { documents } = await collection.storageInstance.query(collection.find().getPreparedQuery());
  return documents;
}

const storageFields = ['_deleted', '_attachments', '_meta', '_rev'] as const;
type Stored = { [Name in (typeof storageFields)[number]]?: unknown };

/** The storage's own fields are nobody else's business. */
export function ownFields<Fields extends object>(document: Fields): Fields {
  const { _deleted, _attachments, _meta, _rev, ...fields } = document as Fields & Stored;
  return fields as unknown as Fields;
}

/** Completes at once: one writer works in the background and ends with the latest state. */
export async function saveDatabase(database: UsageDatabase): Promise<void> {
  const companion = companionOf(database);
  companion.isUnsaved = true;
  if (companion.underWay === 0) startWriting(database, companion);
}

function startWriting(database: UsageDatabase, companion: Companion): void {
  if (companion.isUnsaved && !companion.isDropped) companion.writing ??= writeDumps(database, companion);
}

/** Writes once what the work changes, but does not wait for it for ever. Completes when all of it is saved. */
export async function savedTogether(database: UsageDatabase, work: Promise<unknown>): Promise<void> {
  const companion = companionOf(database);
  companion.underWay += 1;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const limit = new Promise((resolve) => {
    timer = setTimeout(resolve, LONGEST_WAIT_MS);
  });
  await Promise.race([work, limit]);
  clearTimeout(timer);
  companion.underWay -= 1;
  startWriting(database, companion);
  await work;
  await savedDatabase(database);
}

/** Whether everything that was changed so far stands in the file; waits for the writer. */
export async function savedDatabase(database: UsageDatabase): Promise<boolean> {
  const companion = companionOf(database);
  await companion.writing;
  return !companion.isUnsaved;
}

async function writeDumps(database: UsageDatabase, companion: Companion): Promise<void> {
  const path = database.name;
  const unfinished = unfinishedName(path);
  try {
    while (companion.isUnsaved && !companion.isDropped) {
      companion.isUnsaved = false;
      const pause = takeTurns();
      const usage = await listUsage(database, usageCollectionNames);
      // A long listing has been a turn of its own.
      await pause();
      if (isNothing(usage)) {
        await files.remove(path);
      } else {
        await files.writeText(unfinished, createDump(database, usage));
        await files.move(unfinished, path);
      }
    }
  } catch {
    // The phone's storage may be full: the next change tries again.
    companion.isUnsaved = true;
  } finally {
    companion.writing = null;
  }
}

type ListedUsage = {
  collections: { name: UsageCollectionName; schemaHash: string; docs: readonly object[] }[];
  countedPuffs: SavedCountedPuffs;
};

/** All of it from one moment between two changes. The documents never change, so only their listing takes a turn. */
export async function listUsage(
  database: UsageDatabase,
  names: readonly UsageCollectionName[],
): Promise<ListedUsage> {
  const { mutex, counted } = companionOf(database);
  const list = async (name: UsageCollectionName) => ({
    name,
    schemaHash: await database[name].schema.hash,
    docs: await documentsOf(database, name),
  });
  return mutex.runExclusive(
    async () => ({ collections: await Promise.all(names.map(list)), countedPuffs: counted.save() }),
    BEFORE_CHANGES,
  );
}

const isNothing = ({ collections, countedPuffs }: ListedUsage) =>
  collections.every(({ docs }) => docs.length === 0) && Object.keys(countedPuffs).length === 0;

/** What is the same in all documents: puffs that wait for their upload differ in little but their time. */
function sharedFields(docs: readonly object[]): object {
  const [first = {}, ...others] = docs as readonly Record<string, unknown>[];
  const isShared = ([name, value]: [string, unknown]) => others.every((document) => document[name] === value);
  return Object.fromEntries(Object.entries(ownFields(first)).filter(isShared));
}

/** The JSON text of everything, piece by piece. A long list names only once what its documents share. */
async function* createDump(database: UsageDatabase, usage: ListedUsage): AsyncGenerator<string> {
  const pause = takeTurns();
  yield `{"name":${JSON.stringify(database.name)},"instanceToken":"${database.token}","collections":[`;
  for (const [index, { name, schemaHash, docs }] of usage.collections.entries()) {
    const shared = docs.length > SLICE ? sharedFields(docs) : undefined;
    await pause();
    const unwritten = [...storageFields, ...Object.keys(shared ?? {})];
    // JSON leaves out what is undefined: several times as fast for a long list as taking it away.
    const leftOut = Object.fromEntries(unwritten.map((field) => [field, undefined]));
    const forFile = (document: object) => ({ ...document, ...leftOut });
    const head = JSON.stringify({ name, schemaHash, shared }).slice(0, -1);
    yield `${index > 0 ? ',' : ''}${head},"docs":[`;
    for (let start = 0; start < docs.length; start += SLICE) {
      if (start > 0) yield ',';
      yield JSON.stringify(docs.slice(start, start + SLICE).map(forFile)).slice(1, -1);
      await pause();
    }
    yield ']}';
  }
  yield `],"countedPuffs":${JSON.stringify(usage.countedPuffs)}}`;
}

/** Writes what is not written yet, also while deliveries are under way. */
export async function saveNow(database: UsageDatabase): Promise<void> {
  await savedDatabase(database);
  startWriting(database, companionOf(database));
  await savedDatabase(database);
}

/** Ends all changes and writes what is not written yet. */
export async function closeDump(database: UsageDatabase): Promise<void> {
  const companion = companionOf(database);
  await companion.mutex.runExclusive(async () => {
    companion.isClosed = true;
  });
  await saveNow(database);
  companion.isDropped = true;
}

/** Ends all changes and all writing, so that the file can be deleted for good. */
export async function dropDump(database: UsageDatabase): Promise<void> {
  const companion = companionOf(database);
  companion.isClosed = true;
  companion.isDropped = true;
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
  await files.remove(path);
  await files.remove(unfinishedName(path));
  await removeOldDumps(userId);
}
