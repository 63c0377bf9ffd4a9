import {
  hourIdsOf,
  type UsageCollectionName,
  type UsageDatabase,
  type UsageRecords,
} from '#app/device/usage/usageCollections';
import { CurrentDbHolder } from '#app/device/usage/usageDatabase';
import { documentsOf } from '#app/device/usage/usageDump';

type Read<Name extends UsageCollectionName> = (
  database: UsageDatabase,
) => Promise<readonly Readonly<UsageRecords[Name]>[]>;

/**
 * Hands over a collection's records at once and after every change, until the returned operation is called.
 * A reading that fails leaves what was shown.
 */
export function followUsage<Name extends UsageCollectionName>(
  name: Name,
  onRecords: (records: readonly Readonly<UsageRecords[Name]>[]) => void,
  read: Read<Name> = (database) => documentsOf(database, name),
): () => void {
  let isOver = false;
  let isReading = false;
  let isOutdated = false;
  let changes: { unsubscribe(): void } | undefined;

  async function hand(database: UsageDatabase) {
    isOutdated = true;
    if (isReading) return;
    isReading = true;
    try {
      while (isOutdated && !isOver) {
        isOutdated = false;
        const records = await read(database);
        if (!isOver) onRecords(records);
      }
    } catch {
      // The next change reads again.
    } finally {
      isReading = false;
    }
  }

  void CurrentDbHolder.getSync().then((database) => {
    if (!database || isOver) return;
    changes = database[name].eventBulks$.subscribe(() => void hand(database));
    void hand(database);
  });
  return () => {
    isOver = true;
    changes?.unsubscribe();
  };
}

/** A day has at most 24 of them for each device, so they are fetched by their keys out of years of others. */
export function followHours(
  dayIds: readonly string[],
  onRecords: (records: readonly Readonly<UsageRecords['hourly']>[]) => void,
): () => void {
  const ids = dayIds.flatMap(hourIdsOf);
  return followUsage('hourly', onRecords, ({ hourly }) =>
    hourly.storageInstance.findDocumentsById(ids, false),
  );
}
