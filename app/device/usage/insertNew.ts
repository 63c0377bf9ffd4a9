import type { RxCollection } from 'rxdb';
import { slicesOf } from './lists';
import { takeTurns } from './turns';

const SLICE = 2000;

/** Stores the documents whose key is not taken yet; of two with the same key, the first. */
export async function insertNew<Document extends object>(
  collection: RxCollection<Document>,
  documents: readonly Document[],
): Promise<void> {
  const primaryKey = collection.schema.primaryPath as keyof Document;
  const pause = takeTurns();
  for (const slice of slicesOf(documents, SLICE)) {
    const byKey = new Map<unknown, Document>();
    for (const document of slice) {
      if (!byKey.has(document[primaryKey])) byKey.set(document[primaryKey], document);
    }
    await collection.bulkInsert([...byKey.values()]);
    await pause();
  }
}
