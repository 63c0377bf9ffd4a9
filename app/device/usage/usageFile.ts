import { directories, files } from '#platform/files';
import {
  type CountedNews,
  type CountedPuffs,
  createCountedPuffs,
  type SavedCountedPuffs,
} from './countedPuffs';
import { type UsageCollectionName, usageCollectionNames, usageForms } from './usageCollections';

export const dbBaseFileName = `${directories.temporary}/dozizupuffrecords_15_`;
export const dbBaseFileNameVersion13 = `${directories.temporary}/dozizupuffrecords_20221223_12_`;

export const damagedName = (path: string) => `${path}_damaged`;
/** What has changed since the dump was written. */
export const journalName = (path: string) => `${path}_journal`;
/** What devices have delivered and nobody could count yet. */
export const waitingName = (path: string) => `${path}_waiting`;

export type UsageDocument = Record<string, unknown>;

/** Documents with the same fields, which are named once; so is what is the same in all of them. */
export type DumpedTable = { shared: UsageDocument; fields: string[]; rows: unknown[][] };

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
