import {
  hourIdsOf,
  type UsageCollectionName,
  type UsageRecords,
  type UsageTables,
} from '#app/device/usage/usageCollections';
import { CurrentDbHolder } from '#app/device/usage/usageDatabase';

type Records<Name extends UsageCollectionName> = readonly Readonly<UsageRecords[Name]>[];

/** Hands over a collection's records at once and after every change, until the returned operation is called. */
export function followUsage<Name extends UsageCollectionName>(
  name: Name,
  onRecords: (records: Records<Name>) => void,
  read: (tables: UsageTables) => Records<Name> = (tables) => tables[name].all(),
): () => void {
  let isOver = false;
  let unsubscribe = () => {};
  void CurrentDbHolder.getSync().then((database) => {
    if (!database || isOver) return;
    const hand = () => onRecords(read(database));
    unsubscribe = database[name].subscribe(hand);
    hand();
  });
  return () => {
    isOver = true;
    unsubscribe();
  };
}

/** A day has at most 24 of them for each device, so they are fetched by their keys out of years of others. */
export function followHours(
  dayIds: readonly string[],
  onRecords: (records: Records<'hourly'>) => void,
): () => void {
  const ids = dayIds.flatMap(hourIdsOf);
  return followUsage('hourly', onRecords, ({ hourly }) => ids.flatMap((id) => hourly.get(id) ?? []));
}
