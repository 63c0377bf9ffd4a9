export type Tile = {
  feature: string;
  /** Alone in its row. */
  extended: boolean;
  /** Over two places of its row. */
  double: boolean;
};

/** A market repeats a feature's name to give it more room; only the first of such neighbours is drawn. */
export function tileRows(rows: readonly (readonly string[])[] = []): Tile[][] {
  let previous: string | undefined;
  return rows.map((row) => {
    const [first, second, third] = row;
    const tiles: Tile[] = [];
    for (const feature of row) {
      const isRepeated = feature === previous;
      previous = feature;
      if (isRepeated) continue;
      const double = feature === second && (second === third || second === first);
      tiles.push({ feature, extended: row.length === 1, double });
    }
    return tiles;
  });
}
