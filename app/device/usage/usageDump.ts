import { Mutex } from 'async-mutex';
import { addRxPlugin, type RxCollection } from 'rxdb';
import { RxDBJsonDumpPlugin } from 'rxdb/plugins/json-dump';
import { directories, files } from '#platform/files';
import { monitoringSdk } from '#platform/sdks';
import { type CountedPuffs, createCountedPuffs, type SavedCountedPuffs } from './countedPuffs';
import { slicesOf } from './lists';
import { takeTurns } from './turns';
import {
  type UsageCollectionName,
  type UsageDatabase,
  type UsageRecords,
  usageCollectionNames,
} from './usageCollections';

addRxPlugin(RxDBJsonDumpPlugin);

export const dbBaseFileName = `${directories.temporary}/dozizupuffrecords_15_`;
export const dbBaseFileNameVersion13 = `${directories.temporary}/dozizupuffrecords_20221223_12_`;

const SLICE = 500;
const BEFORE_CHANGES = 1;
const LONGEST_WAIT_MS = 2000;
const MOST_BYTES_PER_UNIT = 3;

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

type Stored = { _deleted?: unknown; _attachments?: unknown; _meta?: unknown; _rev?: unknown };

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
  await Promise.race([work, new Promise((resolve) => setTimeout(resolve, LONGEST_WAIT_MS))]);
  companion.underWay -= 1;
  startWriting(database, companion);
  await work;
  await savedDatabase(database);
}

/** Completes when everything that was changed so far stands in the file, or could not be written. */
export const savedDatabase = async (database: UsageDatabase) => companionOf(database).writing ?? undefined;

async function writeDumps(database: UsageDatabase, companion: Companion): Promise<void> {
  const path = database.name;
  const unfinished = unfinishedName(path);
  try {
    while (companion.isUnsaved && !companion.isDropped) {
      companion.isUnsaved = false;
      await files.writeBytes(unfinished, await createDump(database, companion));
      await files.move(unfinished, path);
    }
  } catch {
    // The phone's storage may be full: the next change tries again.
    companion.isUnsaved = true;
  } finally {
    companion.writing = null;
  }
}

async function createDump(database: UsageDatabase, { mutex, counted }: Companion): Promise<Uint8Array> {
  // The documents never change, so only the listing of them has to keep changes out.
  const listing = await mutex.runExclusive(
    async () => ({
      collections: await Promise.all(usageCollectionNames.map((name) => documentsOf(database, name))),
      countedPuffs: counted.save(),
    }),
    BEFORE_CHANGES,
  );
  const text = createText();
  const head = JSON.stringify({ name: database.name, instanceToken: database.token });
  text.add(`${head.slice(0, -1)},"collections":[`);
  const pause = takeTurns();
  for (const [index, name] of usageCollectionNames.entries()) {
    const { hash } = database[name].schema;
    text.add(`${index ? ',' : ''}{"name":"${name}","schemaHash":"${await hash}","docs":[`);
    let separator = '';
    for (const documents of slicesOf<object>(listing.collections[index] ?? [], SLICE)) {
      text.add(separator);
      text.add(JSON.stringify(documents.map(ownFields)).slice(1, -1));
      separator = ',';
      await pause();
    }
    text.add(']}');
  }
  text.add(`],"countedPuffs":${JSON.stringify(listing.countedPuffs)}}`);
  return text.bytes();
}

/** Puts a long UTF-8 text together without holding its pieces twice. */
function createText() {
  const encoder = new TextEncoder();
  let buffer = new Uint8Array(2 ** 16);
  let length = 0;
  return {
    add(piece: string) {
      const needed = length + piece.length * MOST_BYTES_PER_UNIT;
      if (needed > buffer.length) {
        const larger = new Uint8Array(Math.max(needed, buffer.length * 2));
        larger.set(buffer.subarray(0, length));
        buffer = larger;
      }
      length += encoder.encodeInto(piece, buffer.subarray(length)).written;
    },
    bytes: () => buffer.subarray(0, length),
  };
}

type Document = Record<string, unknown>;

type UsageDatabaseDump = {
  collections: { name: string; docs?: Document[] }[];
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

const unfinishedName = (path: string) => `${path}_new`;
const damagedName = (path: string) => `${path}_damaged`;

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
    if (Array.isArray(entry?.docs)) await importDocuments(database, name, entry.docs);
  }
  if (dump.countedPuffs) companionOf(database).counted = createCountedPuffs(dump.countedPuffs);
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
      const key = document[primaryPath];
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
  await savedDatabase(database);
  if (!companionOf(database).isUnsaved) await files.remove(dbBaseFileNameVersion13 + userId);
}

/** Ends all changes and writes what is not written yet. */
export async function closeDump(database: UsageDatabase): Promise<void> {
  const companion = companionOf(database);
  await companion.mutex.runExclusive(async () => {
    companion.isClosed = true;
  });
  await savedDatabase(database);
  if (companion.isUnsaved) await saveDatabase(database);
  await savedDatabase(database);
  companion.isDropped = true;
}

/** Ends all changes and all writing, so that the file can be deleted for good. */
export async function dropDump(database: UsageDatabase): Promise<void> {
  const companion = companionOf(database);
  companion.isClosed = true;
  companion.isDropped = true;
  await savedDatabase(database);
}

export async function removeDumpFiles(userId: string): Promise<void> {
  for (const base of [dbBaseFileName, dbBaseFileNameVersion13]) {
    const path = base + userId;
    for (const name of [path, unfinishedName(path), damagedName(path)]) await files.remove(name);
  }
}
