import type { RxCollection } from 'rxdb';
import { slicesOf } from './lists';
import { takeTurns } from './turns';

// Each slice makes the storage copy its index, so very small ones take longer altogether.
const SLICE = 5000;

/**
 * Stores what `toDocument` makes of the items, nulls left out. A key that is taken keeps its document.
 * Made slice by slice, since a long list of documents at once costs more memory than the documents stored.
 */
export async function insertNew<Item, Document extends object>(
  collection: RxCollection<Document>,
  items: readonly Item[],
  toDocument: (item: Item) => Document | null,
): Promise<void> {
  const primaryKey = collection.schema.primaryPath as keyof Document;
  const pause = takeTurns();
  for (const slice of slicesOf(items, SLICE)) {
    const keys = new Set<unknown>();
    const documents = slice.map(toDocument).filter((document): document is Document => {
      const before = keys.size;
      return document !== null && keys.add(document[primaryKey]).size > before;
    });
    await collection.bulkInsert(documents);
    await pause();
  }
}
