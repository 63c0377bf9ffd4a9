import { takeTurns } from './turns';

const SLICE = 500;

export function* slicesOf<Item>(items: readonly Item[], size: number): Generator<Item[]> {
  for (let start = 0; start < items.length; start += size) yield items.slice(start, start + size);
}

/** Groups keep the order of their first item, and items their order within the group. */
export function groupBy<Item, Key>(
  items: readonly Item[],
  keyOf: (item: Item) => Key,
): Map<Key, [Item, ...Item[]]> {
  const groups = new Map<Key, [Item, ...Item[]]>();
  for (const item of items) {
    const key = keyOf(item);
    const group = groups.get(key);
    if (group) group.push(item);
    else groups.set(key, [item]);
  }
  return groups;
}

/** Goes through a long list and leaves time for others meanwhile. */
export async function visitAll<Item>(items: readonly Item[], visit: (item: Item) => void): Promise<void> {
  const pause = takeTurns();
  for (const slice of slicesOf(items, SLICE)) {
    for (const item of slice) visit(item);
    await pause();
  }
}

/** What `pick` makes of each item of a long list, without the nulls. */
export async function gather<Item, Result>(
  items: readonly Item[],
  pick: (item: Item) => Result | null,
): Promise<Result[]> {
  const results: Result[] = [];
  await visitAll(items, (item) => {
    const result = pick(item);
    if (result !== null) results.push(result);
  });
  return results;
}

/** Asks once for each argument. */
export function remembering<Argument, Answer>(ask: (argument: Argument) => Answer): typeof ask {
  const answers = new Map<Argument, Answer>();
  return (argument) => {
    const known = answers.get(argument);
    if (known !== undefined) return known;
    const answer = ask(argument);
    answers.set(argument, answer);
    return answer;
  };
}
