/**
 * Lists the pods on sale and draws their icons as SVG. Each entry is built by one helper from its
 * id, article number, name, colour and group, so that SKUs and icon path follow one pattern.
 * Drawing takes the way back: the id finds the entry, its group picks the shape and its colour
 * fills it.
 */
export type Flavour = {
  /**
   * Also the file name in the icon path and the key for drawFlavour, so it has to be unique.
   */
  id: string;
  /** One pod for each strength: 0, 10 and 20 mg/ml. */
  sku: string[];
  name: string;
  color: string;
  /** Under the address of the content pictures. */
  icon: string;
  /**
   * A new group also needs a shape in the drawings, or the record there no longer compiles.
   */
  groupName: 'fruits' | 'mint' | 'tobacco' | 'dessert';
};

/**
 * The strength is appended to the article number as two digits: 104201 becomes 10420100, 10420110
 * and 10420120.
 */
const flavour = (
  id: string,
  article: number,
  name: string,
  color: string,
  groupName: Flavour['groupName'],
) => ({
  id,
  sku: ['00', '10', '20'].map((strength) => `${article}${strength}`),
  name,
  color,
  icon: `/flavours/${id}.svg`,
  groupName,
});

/** The pods on sale. Simulated devices carry these SKUs. */
export const flavours: readonly Flavour[] = [
  flavour('ripe-mango', 104201, 'Ripe Mango', '#FFB11B', 'fruits'),
  flavour('wild-berries', 104202, 'Wild Berries', '#A23B9A', 'fruits'),
  flavour('watermelon', 104203, 'Watermelon', '#F2545B', 'fruits'),
  flavour('green-apple', 104204, 'Green Apple', '#8CCB3F', 'fruits'),
  flavour('peach-ice', 104205, 'Peach Ice', '#FF9E7A', 'fruits'),
  flavour('blue-raspberry', 104206, 'Blue Raspberry', '#4C7DF0', 'fruits'),
  flavour('polar-mint', 104301, 'Polar Mint', '#3ED6C5', 'mint'),
  flavour('garden-mint', 104302, 'Garden Mint', '#35B36B', 'mint'),
  flavour('golden-tobacco', 104401, 'Golden Tobacco', '#C98A3C', 'tobacco'),
  flavour('dark-tobacco', 104402, 'Dark Tobacco', '#8A5A3B', 'tobacco'),
  flavour('vanilla-custard', 104501, 'Vanilla Custard', '#F1D9A0', 'dessert'),
  flavour('caramel-coffee', 104502, 'Caramel Coffee', '#B0764A', 'dessert'),
];

/**
 * The shapes are laid out on a 48 by 48 grid. Paths without a fill of their own inherit the
 * flavour's colour from the svg element; the inner lines set "none" and use a translucent dark
 * stroke.
 */
const drawings: Record<Flavour['groupName'], string> = {
  fruits:
    '<path d="M24 15c8-5 17 0 15 11-1 8-8 14-15 12-7 2-14-4-15-12C7 15 16 10 24 15Z"/><path d="M24 15c0-5 3-8 7-9 0 5-2 8-7 9Z" opacity=".65"/>',
  mint: '<path d="M24 41C12 36 9 23 24 7c15 16 12 29 0 34Z"/><path d="M24 14v25M24 24l6-5M24 30l-6-5" fill="none" stroke="#0006" stroke-width="1.6" stroke-linecap="round"/>',
  tobacco:
    '<path d="M10 39C8 21 18 9 39 8c1 20-9 31-29 31Z"/><path d="M11 38 31 17M19 30v-9M25 24v-8M20 29h9" fill="none" stroke="#0006" stroke-width="1.6" stroke-linecap="round"/>',
  dessert:
    '<path d="M12 22h24l-4 17a3 3 0 0 1-3 2H19a3 3 0 0 1-3-2Z"/><path d="M11 21a6 6 0 0 1 7-8 7 7 0 0 1 12 0 6 6 0 0 1 7 8Z" opacity=".65"/>',
};

/**
 * Gives null for an id that is not on the list, so the caller has to handle that case.
 */
export function drawFlavour(id: string): string | null {
  const found = flavours.find((each) => each.id === id);
  if (!found) return null;
  const drawing = drawings[found.groupName];
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48" width="96" height="96" fill="${found.color}">${drawing}</svg>`;
}
