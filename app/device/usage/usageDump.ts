import { Mutex } from 'async-mutex';
import type { EventBulk, RxCollection, RxDocumentData, RxStorageChangeEvent } from 'rxdb';
import { inTime } from '#app/foundation/waits';
import { uuid } from '#platform/crypto';
import { files } from '#platform/files';
import {
  type CountedNews,
  type CountedPuffs,
  createCountedPuffs,
  type SavedCountedPuffs,
} from './countedPuffs';
import { slicesOf } from './lists';
import { takeTurns } from './turns';
import {
  type UsageCollectionName,
  type UsageDatabase,
  type UsageRecords,
  usageCollectionNames,
} from './usageCollections';
import {
  damagedName,
  dbBaseFileName,
  dbBaseFileNameVersion13,
  type JournalEntry,
  journalName,
  type SavedFile,
  type Table,
  type UsageDocument,
  waitingName,
} from './usageFile';

const unfinishedName = (path: string) => `${path}_new`;

const SLICE = 500;
const BEFORE_CHANGES = 1;
const LONGEST_WAIT_MS = 2000;
/** So many changed documents are a history: a dump of everything is written sooner than they are put together. */
const HISTORY = 5000;
const SHORTEST_LONG_JOURNAL = 64_000;

type StorageChange = RxStorageChangeEvent<RxDocumentData<object>>;
type Bulk = { name: UsageCollectionName; events: readonly StorageChange[] };

/** What the file does not have yet; null for a document that has gone. */
type Unsaved = { docs: Map<UsageCollectionName, Map<string, object | null>>; counted: CountedNews };

/** What belongs to an open database beside its collections. */
type Companion = {
  /** One change at a time, and nothing is saved while a change is half way. */
  mutex: Mutex;
  counted: CountedPuffs;
  /** As the storage has told of them. */
  bulks: Bulk[];
  unsaved: Unsaved;
  /** Null until there is a dump that a journal could go on from. */
  file: SavedFile | null;
  /** More has changed than a journal can tell, or something is to leave the file for good. */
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
  stopFollowing: () => void;
};

const companions = new WeakMap<UsageDatabase, Companion>();

const nothing: Unsaved = { docs: new Map(), counted: {} };

/** Follows the database from now on; what it holds already is what the file says. */
export function followChanges(
  database: UsageDatabase,
  file: SavedFile | null,
  counted: CountedPuffs = createCountedPuffs(),
): void {
  const bulks: Bulk[] = [];
  const followed = usageCollectionNames.map((name) => {
    const { storageInstance } = database[name] as unknown as RxCollection<object>;
    return storageInstance
      .changeStream()
      .subscribe(({ events }: EventBulk<StorageChange, unknown>) => bulks.push({ name, events }));
  });
  companions.set(database, {
    mutex: new Mutex(),
    counted,
    bulks,
    unsaved: nothing,
    file,
    isDumpDue: false,
    writing: null,
    underWay: 0,
    deliveries: new Set(),
    isClosed: false,
    isDropped: false,
    stopFollowing: () => {
      for (const subscription of followed) subscription.unsubscribe();
    },
  });
}

function companionOf(database: UsageDatabase): Companion {
  const companion = companions.get(database);
  if (!companion) throw new Error('The usage database is not open');
  return companion;
}

/**
 * One change of the database after the other; what a change leaves behind reaches the file together.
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
  if (companion.underWay === 0) startWriting(database, companion);
}

/** For what has been deleted: it is to be in no file, not even as something that was there. */
export async function saveAnew(database: UsageDatabase): Promise<void> {
  companionOf(database).isDumpDue = true;
  await saveNow(database);
}

function startWriting(database: UsageDatabase, companion: Companion): void {
  if (!companion.isDropped && !isSaved(companion)) companion.writing ??= write(database, companion);
}

/** Writes once what the work changes, but does not wait for it for ever. Completes when all of it is saved. */
export async function savedTogether(database: UsageDatabase, work: Promise<unknown>): Promise<void> {
  const companion = companionOf(database);
  companion.underWay += 1;
  companion.deliveries.add(work);
  await inTime(work, LONGEST_WAIT_MS).catch(() => undefined);
  companion.underWay -= 1;
  startWriting(database, companion);
  await work;
  companion.deliveries.delete(work);
  await savedDatabase(database);
}

const isSaved = ({ isDumpDue, bulks, unsaved, counted }: Companion) =>
  !isDumpDue && bulks.length === 0 && unsaved === nothing && !counted.hasNews();

/** Whether everything that was changed so far stands in the file; waits for the writer. */
export async function savedDatabase(database: UsageDatabase): Promise<boolean> {
  const companion = companionOf(database);
  await companion.writing;
  return isSaved(companion);
}

async function write(database: UsageDatabase, companion: Companion): Promise<void> {
  try {
    while (!companion.isDropped && !isSaved(companion)) {
      if (!(await appendToJournal(database, companion))) await writeDump(database, companion);
    }
  } catch {
    // The phone's storage may be full: the next change tries again.
  } finally {
    companion.writing = null;
  }
}

/** Puts together what has changed, the latest state of each document. Only between two changes. */
function gatherChanges(companion: Companion): void {
  const { bulks, counted, unsaved } = companion;
  const news = counted.takeNews(HISTORY);
  const isHistory = bulks.reduce((sum, { events }) => sum + events.length, 0) > HISTORY;
  companion.isDumpDue ||= news === null || isHistory;
  const docs = new Map(unsaved.docs);
  for (const { name, events } of isHistory ? [] : bulks) {
    const changed = new Map(docs.get(name));
    for (const { documentId, operation, documentData } of events) {
      changed.set(documentId, operation === 'DELETE' ? null : documentData);
    }
    docs.set(name, changed);
  }
  const all = { ...unsaved.counted };
  for (const [block, puffs] of Object.entries(news ?? {})) all[block] = [...(all[block] ?? []), ...puffs];
  companion.unsaved = { docs, counted: all };
  bulks.length = 0;
}

function journalEntry({ docs, counted }: Unsaved): JournalEntry {
  const entry: Required<JournalEntry> = { docs: {}, gone: {}, counted };
  for (const [name, changed] of docs) {
    const documents = [...changed.values()].filter((document) => document !== null);
    entry.docs[name] = documents.map((document) => ownFields(document) as UsageDocument);
    entry.gone[name] = [...changed.keys()].filter((key) => changed.get(key) === null);
  }
  return entry;
}

/** Writes no more than what is new. False when everything is to be written instead. */
async function appendToJournal(database: UsageDatabase, companion: Companion): Promise<boolean> {
  await companion.mutex.runExclusive(() => gatherChanges(companion), BEFORE_CHANGES);
  const { file, isDumpDue, unsaved } = companion;
  if (!file || isDumpDue) return false;
  const text = `\n${JSON.stringify(journalEntry(unsaved))}`;
  // As long as the dump itself: so a puff costs the same however much there is already.
  if (file.journalLength + text.length > Math.max(file.length, SHORTEST_LONG_JOURNAL)) return false;
  const path = journalName(database.name);
  if (file.journalLength === 0) await files.writeText(path, file.token + text);
  else await files.appendText(path, text);
  file.journalLength += text.length;
  companion.unsaved = nothing;
  return true;
}

/** Everything, in place of the dump before and its journal. */
async function writeDump(database: UsageDatabase, companion: Companion): Promise<void> {
  const path = database.name;
  const pause = takeTurns();
  const usage = await listUsage(database, () => {
    gatherChanges(companion);
    companion.isDumpDue = false;
  });
  // A long listing has been a turn of its own.
  await pause();
  try {
    if (isNothing(usage)) {
      await files.remove(path);
      companion.file = null;
    } else {
      const file: SavedFile = { token: uuid(), length: 0, journalLength: 0 };
      await files.writeText(unfinishedName(path), measured(createDump(database, usage, file.token), file));
      await files.move(unfinishedName(path), path);
      companion.file = file;
    }
    companion.unsaved = nothing;
  } catch (error) {
    companion.isDumpDue = true;
    throw error;
  }
  // From here on it belongs to no dump, and is read by nobody.
  await files.remove(journalName(path));
}

async function* measured(pieces: AsyncIterable<string>, file: SavedFile): AsyncGenerator<string> {
  for await (const piece of pieces) {
    file.length += piece.length;
    yield piece;
  }
}

type ListedUsage = {
  collections: { name: UsageCollectionName; schemaHash: string; docs: readonly object[] }[];
  countedPuffs: SavedCountedPuffs;
  countedDays: Record<string, number>;
};

/** All of it from one moment between two changes. The documents never change, so only their listing takes a turn. */
async function listUsage(database: UsageDatabase, beforehand: () => void): Promise<ListedUsage> {
  const { mutex, counted } = companionOf(database);
  const list = async (name: UsageCollectionName) => ({
    name,
    schemaHash: await database[name].schema.hash,
    docs: await documentsOf(database, name),
  });
  return mutex.runExclusive(async () => {
    beforehand();
    const collections = await Promise.all(usageCollectionNames.map(list));
    return { collections, countedPuffs: counted.save(), countedDays: counted.days() };
  }, BEFORE_CHANGES);
}

const isNothing = ({ collections, countedPuffs }: ListedUsage) =>
  collections.every(({ docs }) => docs.length === 0) && Object.keys(countedPuffs).length === 0;

/** What is the same in all documents is written once, too: puffs that wait for their upload differ in little. */
function tableOf([first, ...others]: readonly [UsageDocument, ...UsageDocument[]]): Table {
  const names = fieldsOf(first);
  const isShared = (name: string) => others.every((document) => document[name] === first[name]);
  const shared = names.filter(isShared);
  const fields = names.filter((name) => !shared.includes(name));
  return {
    shared: Object.fromEntries(shared.map((name) => [name, first[name]])),
    fields,
    rows: [first, ...others].map((document) => fields.map((name) => document[name])),
  };
}

const isOwnField = (name: string) => !(storageFields as readonly string[]).includes(name);
const fieldsOf = (document: UsageDocument) =>
  Object.keys(document).filter((name) => document[name] !== undefined && isOwnField(name));

function haveSameFields(one: UsageDocument, other: UsageDocument): boolean {
  const [names, others] = [Object.keys(one), Object.keys(other)];
  const isSame = (name: string, index: number) =>
    name === others[index] && (one[name] === undefined) === (other[name] === undefined);
  return names.length === others.length && names.every(isSame);
}

/** By their fields. Compared with the first of each group, since a key made for each document takes longer. */
function groupAlike(documents: readonly UsageDocument[]): [UsageDocument, ...UsageDocument[]][] {
  const groups: [UsageDocument, ...UsageDocument[]][] = [];
  for (const document of documents) {
    const group = groups.find(([first]) => haveSameFields(first, document));
    if (group) group.push(document);
    else groups.push([document]);
  }
  return groups;
}

/** The JSON text of everything, piece by piece. */
async function* createDump(
  database: UsageDatabase,
  { collections, countedPuffs, countedDays }: ListedUsage,
  token: string,
): AsyncGenerator<string> {
  const pause = takeTurns();
  yield `{"name":${JSON.stringify(database.name)},"token":"${token}","collections":[`;
  for (const [index, { name, schemaHash, docs }] of collections.entries()) {
    yield `${index > 0 ? ',' : ''}${JSON.stringify({ name, schemaHash }).slice(0, -1)},"tables":[`;
    let isFirst = true;
    for (const slice of slicesOf(docs as readonly UsageDocument[], SLICE)) {
      for (const documents of groupAlike(slice)) {
        yield (isFirst ? '' : ',') + JSON.stringify(tableOf(documents));
        isFirst = false;
      }
      await pause();
    }
    yield ']}';
  }
  yield '],"countedPuffs":{';
  for (const [index, [block, puffs]] of Object.entries(countedPuffs).entries()) {
    yield `${index > 0 ? ',' : ''}${JSON.stringify(block)}:"${puffs}"`;
    await pause();
  }
  yield `},"countedDays":${JSON.stringify(countedDays)}}`;
}

/** Writes what is not written yet, also while deliveries are under way. */
export async function saveNow(database: UsageDatabase): Promise<void> {
  await savedDatabase(database);
  startWriting(database, companionOf(database));
  await savedDatabase(database);
}

/** Ends all changes and writes what is not written yet. What a device has just delivered is still counted. */
export async function closeDump(database: UsageDatabase): Promise<void> {
  const companion = companionOf(database);
  await inTime(Promise.allSettled(companion.deliveries), LONGEST_WAIT_MS).catch(() => undefined);
  await companion.mutex.runExclusive(async () => {
    companion.isClosed = true;
  });
  await saveNow(database);
  companion.isDropped = true;
  companion.stopFollowing();
}

/** Ends all changes and all writing, so that the file can be deleted for good. */
export async function dropDump(database: UsageDatabase): Promise<void> {
  const companion = companionOf(database);
  companion.isClosed = true;
  companion.isDropped = true;
  companion.stopFollowing();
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
