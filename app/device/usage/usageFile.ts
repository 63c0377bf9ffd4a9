import { directories, files } from '#platform/files';
import {
  type CountedNews,
  type CountedPuffs,
  createCountedPuffs,
  type SavedCountedPuffs,
} from './countedPuffs';
import { slicesOf } from './lists';
import { takeTurns } from './turns';
import { type UsageCollectionName, usageCollectionNames, usageForms } from './usageCollections';

const SLICE = 500;

export const dbBaseFileName = `${directories.temporary}/dozizupuffrecords_15_`;
export const dbBaseFileNameVersion13 = `${directories.temporary}/dozizupuffrecords_20221223_12_`;

export const damagedName = (path: string) => `${path}_damaged`;
/** What has changed since the dump was written. */
export const journalName = (path: string) => `${path}_journal`;
/** What devices have delivered and nobody could count yet. */
export const waitingName = (path: string) => `${path}_waiting`;

export type UsageDocument = Record<string, unknown>;

/** Documents with the same fields, which are named once; so is what is the same in all of them. */
type DumpedTable = { shared: UsageDocument; fields: string[]; rows: unknown[][] };

/** A line of the journal. Read from the top, the lines make of the dump what was last saved. */
export type JournalEntry = {
  docs?: { [Name in UsageCollectionName]?: readonly object[] };
  gone?: { [Name in UsageCollectionName]?: string[] };
  counted?: CountedNews;
};

type DumpedCollection = {
  name: string;
  schemaHash?: string;
  tables?: DumpedTable[];
  /** Older dumps list their documents, and in `shared` what all of them have in common. */
  shared?: UsageDocument;
  docs?: UsageDocument[];
};

type UsageDatabaseDump = {
  /** What a journal that goes on from this dump begins with; older dumps have none. */
  token?: string;
  collections: DumpedCollection[];
  countedPuffs?: SavedCountedPuffs;
  countedDays?: Record<string, number>;
};

/** Everything that goes into a dump. */
export type ListedUsage = {
  collections: { name: string; schemaHash: string; docs: readonly UsageDocument[] }[];
  countedPuffs: SavedCountedPuffs;
  countedDays: Record<string, number>;
};

/** The dump that a journal goes on from, and how long both are. */
export type SavedFile = { token: string; length: number; journalLength: number };

export type ReadUsage = {
  collections: { name: UsageCollectionName; schemaHash?: string; docs: UsageDocument[] }[];
  counted: CountedPuffs;
  /** Null when there is no dump that a journal could go on from. */
  file: SavedFile | null;
  /** The dump is there, but says nothing. */
  isDamaged: boolean;
};

/** What is the same in all documents is written once, too: puffs that wait for their upload differ in little. */
function tableOf([first, ...others]: readonly [UsageDocument, ...UsageDocument[]]): DumpedTable {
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

const fieldsOf = (document: UsageDocument) =>
  Object.keys(document).filter((name) => document[name] !== undefined);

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
export async function* createDump(
  name: string,
  { collections, countedPuffs, countedDays }: ListedUsage,
  token: string,
): AsyncGenerator<string> {
  const pause = takeTurns();
  yield `{"name":${JSON.stringify(name)},"token":"${token}","collections":[`;
  for (const [index, { name, schemaHash, docs }] of collections.entries()) {
    yield `${index > 0 ? ',' : ''}${JSON.stringify({ name, schemaHash }).slice(0, -1)},"tables":[`;
    let isFirst = true;
    for (const slice of slicesOf(docs, SLICE)) {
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

function parseDump(text: string | null): UsageDatabaseDump | null {
  try {
    const dump: UsageDatabaseDump = JSON.parse(text ?? '');
    return Array.isArray(dump.collections) ? dump : null;
  } catch {
    return null;
  }
}

function* documentsIn({ tables = [], shared, docs = [] }: DumpedCollection): Generator<UsageDocument> {
  for (const { shared: common, fields, rows } of tables) {
    for (const row of rows) {
      const document = { ...common };
      for (const [index, name] of fields.entries()) document[name] = row[index];
      yield document;
    }
  }
  for (const document of docs) yield { ...shared, ...document };
}

/** Lines that do not parse were cut off while they were written. */
export const parseLines = (lines: readonly string[]) =>
  lines.flatMap((line) => {
    try {
      return [JSON.parse(line)];
    } catch {
      return [];
    }
  });

/** What a line that was cut off was to say came again after it. */
const entriesIn = (journal: string): JournalEntry[] => parseLines(journal.split('\n').slice(1));

function documentsOf(
  name: UsageCollectionName,
  dumped: DumpedCollection | undefined,
  entries: JournalEntry[],
) {
  const documents = new Map<string, UsageDocument>();
  const add = (document: UsageDocument) => {
    const key = document?.[usageForms[name].key];
    if (typeof key === 'string') documents.set(key, ownFields(document));
  };
  for (const document of dumped ? documentsIn(dumped) : []) add(document);
  for (const { docs, gone } of entries) {
    for (const document of docs?.[name] ?? []) add(document as UsageDocument);
    for (const gonekey of gone?.[name] ?? []) documents.delete(gonekey);
  }
  return [...documents.values()];
}

/** Earlier versions wrote a database's own fields, too, and in raw puffs an id that tells the user's PIN. */
function ownFields({
  userId,
  _deleted,
  _attachments,
  _meta,
  _rev,
  ...document
}: UsageDocument): UsageDocument {
  return document;
}

export const readIfThere = async (path: string) => ((await files.exists(path)) ? files.readText(path) : null);

/** What was last saved. It may be read while the app writes, and fails only when the phone cannot read it now. */
export async function readUsageFile(path: string): Promise<ReadUsage> {
  // First, since a dump that is written meanwhile has everything that this journal says.
  const journal = (await readIfThere(journalName(path))) ?? '';
  const text = await readIfThere(path);
  const dump = parseDump(text);
  const isDamaged = text !== null && dump === null;
  const token = dump?.token;
  // Also one that was set aside, when nothing has been written in its place yet.
  const isLost = isDamaged || (text === null && (await files.exists(damagedName(path))));
  // One that goes on from another dump is older than this one; beside a lost dump any is better than nothing.
  const isOfDump = isLost || (token !== undefined && journal.startsWith(`${token}\n`));
  const entries = isOfDump ? entriesIn(journal) : [];
  const counted = createCountedPuffs(dump?.countedPuffs, dump?.countedDays);
  for (const entry of entries) counted.repeat(entry.counted ?? {});
  return {
    collections: usageCollectionNames.map((name) => {
      const dumped = dump?.collections.findLast((candidate) => candidate.name === name);
      return { name, schemaHash: dumped?.schemaHash, docs: documentsOf(name, dumped, entries) };
    }),
    counted,
    file:
      token === undefined
        ? null
        : { token, length: text?.length ?? 0, journalLength: isOfDump ? journal.length : 0 },
    isDamaged,
  };
}
