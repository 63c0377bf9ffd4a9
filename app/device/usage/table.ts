import { createEmitter } from '#platform/emitter';
import { visitAll } from './lists';

/** Records in memory by their key. They are replaced, never changed: whoever has one can rely on it. */
export type Table<Entry> = {
  get(key: string): Readonly<Entry> | undefined;
  /** Whether this very record is still there. */
  has(entry: Readonly<Entry>): boolean;
  /** In the order in which their keys came. */
  all(): Readonly<Entry>[];
  isEmpty(): boolean;
  put(entries: readonly Readonly<Entry>[]): Promise<void>;
  /** Keys that are taken keep their record. */
  add(entries: readonly Readonly<Entry>[]): Promise<void>;
  remove(entries: readonly Readonly<Entry>[]): Promise<void>;
  clear(): Promise<void>;
  /** How often that has happened, for whoever adds what is older than the last time. */
  clearings(): number;
  /** Tells of each of these changes once it is complete. */
  subscribe(onChange: () => void): () => void;
  unsavedCount(): number;
  /** The keys that have changed since the last call. */
  takeUnsaved(): ReadonlySet<string>;
  /** For those that could not be saved. */
  putBack(keys: ReadonlySet<string>): void;
};

export function createTable<Entry>(keyOf: (entry: Readonly<Entry>) => string): Table<Entry> {
  const entries = new Map<string, Readonly<Entry>>();
  const changes = createEmitter<[]>();
  let unsaved = new Set<string>();
  let clearings = 0;

  async function change<Item>(items: readonly Item[], apply: (item: Item) => string | null): Promise<void> {
    await visitAll(items, (item) => {
      const key = apply(item);
      if (key !== null) unsaved.add(key);
    });
    if (items.length > 0) changes.emit();
  }

  function set(entry: Readonly<Entry>): string {
    const key = keyOf(entry);
    entries.set(key, entry);
    return key;
  }

  const all = () => [...entries.values()];
  const remove = (removed: readonly Readonly<Entry>[]) =>
    change(removed, (entry) => (entries.delete(keyOf(entry)) ? keyOf(entry) : null));

  return {
    get: (key) => entries.get(key),
    has: (entry) => entries.get(keyOf(entry)) === entry,
    all,
    isEmpty: () => entries.size === 0,
    put: (added) => change(added, set),
    add: (added) => change(added, (entry) => (entries.has(keyOf(entry)) ? null : set(entry))),
    remove,
    clear() {
      clearings += 1;
      return remove(all());
    },
    clearings: () => clearings,
    subscribe: changes.subscribe,
    unsavedCount: () => unsaved.size,
    takeUnsaved() {
      const taken = unsaved;
      unsaved = new Set();
      return taken;
    },
    putBack(keys) {
      for (const key of keys) unsaved.add(key);
    },
  };
}
