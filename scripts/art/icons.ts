/** Draws the icon tables of app/design/icons: `npx tsx scripts/art/icons.ts` after a change here. */
import { readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';

/**
 * stroke and fill hold path data, not colours. A missing width is left out of the written table.
 */
type Glyph = { stroke?: string; fill?: string; width?: number };
type Node = [tag: string, attributes: Record<string, string>];
type Point = [x: number, y: number];

const { resolve } = createRequire(import.meta.url);

/**
 * Two half circles, because an arc that ends where it starts draws nothing. The absolute move at
 * the front lets the result follow any other path.
 */
const circle = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0z`;

/**
 * Starts behind the upper left corner and goes round clockwise. r may be at most half the shorter
 * side, or the straight pieces would run backwards: box(3, 11, 18, 11, 2) has sides of 14 and 7
 * between its corners.
 */
const box = (x: number, y: number, width: number, height: number, r: number) =>
  `M${x + r} ${y}h${width - 2 * r}a${r} ${r} 0 0 1 ${r} ${r}v${height - 2 * r}a${r} ${r} 0 0 1 ${-r} ${r}` +
  `h${2 * r - width}a${r} ${r} 0 0 1 ${-r} ${-r}v${2 * r - height}a${r} ${r} 0 0 1 ${r} ${-r}z`;

function nodePath([tag, a]: Node): string {
  const at = (name: string) => Number(a[name] ?? 0);
  // Paths get joined later, so a relative opening has to become absolute. The pairs after it would
  // then count as absolute too, hence the added l: "m12 19-7-7" turns into "M12 19l-7-7".
  if (tag === 'path') return fromOrigin(a.d ?? '');
  if (tag === 'circle') return circle(at('cx'), at('cy'), at('r'));
  if (tag === 'rect') return box(at('x'), at('y'), at('width'), at('height'), at('rx'));
  if (tag === 'line') return `M${a.x1} ${a.y1}L${a.x2} ${a.y2}`;
  // nodesOf also picks up ellipses and poly shapes, which have no branch here. The script then
  // stops before it writes a table instead of losing part of an icon.
  throw new Error(`No path for <${tag}>`);
}

/** A path that opens with a relative move would start from the end of the one before it. */
const fromOrigin = (path: string) =>
  path.replace(
    /^m\s*(-?\d*\.?\d+)[\s,]*(-?\d*\.?\d+)\s*(?=([-\d.])?)/,
    (_, x, y, more) => `M${x} ${y}${more ? 'l' : ''}`,
  );

/**
 * Returns the shapes in the order of the SVG file, and drawing counts on that order when it picks
 * them by number. An unknown icon name throws.
 */
function nodesOf(name: string): Node[] {
  const picture = readFileSync(resolve(`lucide-static/icons/${name}.svg`), 'utf8');
  return [...picture.matchAll(/<(path|circle|rect|line|ellipse|poly\w+) ([^>]*?)\s*\/>/g)].map(
    ([, tag = '', attributes = '']) => [
      tag,
      Object.fromEntries(
        [...attributes.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, key, value]) => [key, value]),
      ),
    ],
  );
}

const fromSet = (name: string): Glyph => ({ stroke: nodesOf(name).map(nodePath).join('') });
/**
 * The same outline serves as line and as filling.
 */
const solid = (name: string): Glyph => ({ ...fromSet(name), fill: nodesOf(name).map(nodePath).join('') });

/** The outline of a bent line, to be cut out of a solid shape. */
function band(points: Point[], width: number): string {
  const side = (line: Point[]) =>
    line.map(([x, y], index) => {
      // An end point has no neighbour on one side and stands in for it. The angle that gives is
      // meaningless, and start and end below replace it with the angle of the one real segment.
      const [px, py] = line[index - 1] ?? [x, y];
      const [nx, ny] = line[index + 1] ?? [x, y];
      const before = Math.atan2(y - py, x - px);
      const after = Math.atan2(ny - y, nx - x);
      const start = index === 0 ? after : before;
      const end = index === line.length - 1 ? before : after;
      // At a bend the edge lies further out than half the width, by one over the cosine of half
      // the turn. The tick in the lock turns by 90 degrees, so a width of 2 gives 1.41 instead of
      // 1.
      const reach = width / 2 / Math.cos((end - start) / 2);
      // On the way back the tick's angles are 135 and -135 degrees, and their mean points to the
      // wrong side. The cosine above is negative in that case as well, so the two signs cancel and
      // the corner lands at y 20.11, opposite the one at 17.29.
      const normal = (start + end) / 2 - Math.PI / 2;
      return [x + Math.cos(normal) * reach, y + Math.sin(normal) * reach];
    });
  // Walking the points backwards puts the second edge on the other side and lets both edges form
  // one closed loop.
  const outline = [...side(points), ...side([...points].reverse())];
  return `M${outline.map(([x, y]) => `${short(x)} ${short(y)}`).join('L')}z`;
}

/**
 * Rounds to two decimals and drops trailing zeros, so 17.2929 becomes 17.29 and 5 stays 5.
 */
const short = (value = 0) => String(Number(value.toFixed(2)));

const SHACKLE = 'M7 11V7a5 5 0 0 1 10 0v4';
/**
 * Stops at 16.9 6 instead of coming down to the lock body at y 11, which leaves the right side
 * open.
 */
const OPEN_SHACKLE = 'M7 11V7a5 5 0 0 1 9.9-1';
const LOCK_BODY = box(3, 11, 18, 11, 2);
const KEYHOLE = box(11, 14.5, 2, 4, 1);
/**
 * Body and keyhole run in the same direction, so the keyhole shows as a hole only under the
 * even-odd fill rule. disc relies on that rule in the same way.
 */
const lock = (shackle: string, hole = KEYHOLE): Glyph => ({
  stroke: LOCK_BODY + shackle,
  fill: LOCK_BODY + hole,
});
const lockOutline = (shackle: string, width?: number): Glyph => ({ stroke: LOCK_BODY + shackle, width });

/**
 * The charge is 12 wide when full, so 50 gives 6. The minimum of 1.2 is twice the corner radius of
 * 0.6, the narrowest box that can still be drawn, and a level of 0 has no filling at all.
 */
const battery = (level: number): Glyph => ({
  stroke: `${box(2, 6, 17, 12, 2.5)}M22 10.5v3`,
  fill: level > 0 ? box(4.5, 8.5, Math.max(1.2, (12 * level) / 100), 7, 0.6) : undefined,
});

const bezier = (a: Point, b: Point, c: Point, d: Point, steps: number): Point[] =>
  Array.from({ length: steps }, (_, index) => {
    // Starts at 1 / steps rather than 0, because the piece before has already supplied the first
    // point. Four steps give 0.25, 0.5, 0.75 and 1.
    const t = (index + 1) / steps;
    const mix = (axis: 0 | 1) =>
      (1 - t) ** 3 * a[axis] +
      3 * (1 - t) ** 2 * t * b[axis] +
      3 * (1 - t) * t * t * c[axis] +
      t ** 3 * d[axis];
    return [mix(0), mix(1)];
  });

/** The right edge of the drop's inside, from its bottom to its tip. */
const dropEdge: Point[] = [
  ...Array.from({ length: 8 }, (_, index): Point => {
    // Eight points lead from the bottom at 12 22 to the right side at 19 15, where the first curve
    // takes over. y falls from point to point along the whole edge, and drop depends on that
    // order.
    const angle = (index / 7) * (Math.PI / 2);
    return [12 + 7 * Math.sin(angle), 15 + 7 * Math.cos(angle)];
  }),
  ...bezier([19, 15], [19, 13], [18, 11.1], [16, 9.5], 4),
  ...bezier([16, 9.5], [14, 7.9], [12.5, 5.5], [12, 3], 4),
].map(([x, y]): Point => [12 + (x - 12) * 0.62, 14.2 + (y - 14.2) * 0.66]);

function drop(level: number): Glyph {
  const outline = fromSet('droplet').stroke;
  // An empty drop keeps its outline alone; a surface at the very bottom would enclose no area.
  if (level === 0) return { stroke: outline };
  const bottom = dropEdge[0]?.[1] ?? 0;
  const top = dropEdge.at(-1)?.[1] ?? 0;
  // The level is a share of the height, not of the area. The inside reaches from about 19.35 up to
  // 6.81, so a level of 50 puts the surface near 13.08.
  const surface = bottom - ((bottom - top) * level) / 100;
  const right: Point[] = [];
  for (const [index, [x, y]] of dropEdge.entries()) {
    if (y >= surface) {
      right.push([x, y]);
      continue;
    }
    const [belowX, belowY] = dropEdge[index - 1] ?? [x, y];
    // This is the first point above the surface, so the edge is cut on the straight line between
    // it and the point below. For level 50 the cut lies near x 15.97. The points after it are
    // higher still, hence the break.
    right.push([belowX + ((x - belowX) * (belowY - surface)) / (belowY - y), surface]);
    break;
  }
  // Mirrored at x 12 and reversed, so the outline goes up the right side, across the surface and
  // down the left.
  const left = right.map(([x, y]): Point => [24 - x, y]).reverse();
  return {
    stroke: outline,
    fill: `M${[...right, ...left].map(([x, y]) => `${short(x)} ${short(y)}`).join('L')}z`,
  };
}

/**
 * Each digit fills a cell 4 wide and 7 high and begins with a relative move, so it can be placed
 * by the absolute move before it. A strength may use just the digits listed here.
 */
const DIGITS: Record<string, string> = {
  0: 'm1.2 0h1.6a1.2 1.2 0 0 1 1.2 1.2v4.6a1.2 1.2 0 0 1-1.2 1.2h-1.6a1.2 1.2 0 0 1-1.2-1.2v-4.6a1.2 1.2 0 0 1 1.2-1.2z',
  1: 'm1 1.3l1.9-1.3v7',
  2: 'm.1 1.7a1.8 1.8 0 0 1 3.3 1.3l-3.3 4h3.9',
  3: 'm.1 0h3.7l-2.1 2.8a2.1 2.1 0 1 1-1.6 3.3',
  6: 'm3.3 0c-2 .8-3.3 2.8-3.3 5a2 2 0 1 0 4 0a2 2 0 0 0-3.9-.6',
  8: 'm2 3.3a1.65 1.65 0 1 1 0-3.3a1.65 1.65 0 0 1 0 3.3zm0 3.7a1.85 1.85 0 1 1 0-3.7a1.85 1.85 0 0 1 0 3.7z',
};
const nicotine = (strength: string): Glyph => {
  // Digits are 4 wide with gaps of 1.6. Two of them take 9.6 and start at 7.2 and 12.8; a single
  // one starts at 10.
  const first = 12 - (strength.length * 5.6 - 1.6) / 2;
  const digits = [...strength].map((digit, index) => `M${short(first + index * 5.6)} 8.5${DIGITS[digit]}`);
  return { stroke: circle(12, 12, 10) + digits.join(''), width: 1.5 };
};

const WAVE = 'M7 13.2c1.8-3.4 3.4-3.4 5-1.2s3.2 2.2 5-1.2';
const POD = `M8.5 8l1-5h5l1 5${box(6, 8, 12, 13, 2)}`;
const DEVICE = `${box(8, 2, 8, 20, 3)}M8 8h8`;
const MARK = `${box(11, 7, 2, 6.5, 1)}${circle(12, 16.4, 1.2)}`;
const I_MARK = `${box(11, 10.5, 2, 6.5, 1)}${circle(12, 7.6, 1.2)}`;
const disc = (hole: string): Glyph => ({ stroke: circle(12, 12, 10), fill: circle(12, 12, 10) + hole });
const dotted = (glyph: Glyph): Glyph => ({ ...glyph, fill: circle(19.5, 4.5, 3) });
const CHECK_IN_LOCK: Point[] = [
  [8.7, 16.4],
  [11, 18.7],
  [15.4, 14.3],
];
/**
 * Takes the first shape alone, so the filled sign can cut its own mark out of the triangle.
 */
const triangle = nodePath(nodesOf('triangle-alert')[0] as Node);

/** In the order of the icon font's code points. */
const glyphs: Record<string, Glyph> = {
  play: solid('play'),
  hamburger: fromSet('menu'),
  'lock-outline-check': { stroke: `${LOCK_BODY}${SHACKLE}M8.7 16.4l2.1 2.1l4.5-4.5` },
  'unlock-outline': lockOutline(OPEN_SHACKLE),
  'find-my-vape': fromSet('locate-fixed'),
  plus: fromSet('plus'),
  'pod-history': fromSet('history'),
  'battery-10': battery(10),
  battery: battery(0),
  'battery-in-charge': fromSet('battery-charging'),
  recharge: fromSet('plug-zap'),
  bluetooth: fromSet('bluetooth'),
  cart: fromSet('shopping-cart'),
  'qelo-logo': { stroke: circle(12, 12, 10) + WAVE, width: 2.5 },
  'qelo-brand': { stroke: circle(12, 12, 10) + WAVE },
  'usage-reminder': fromSet('alarm-clock'),
  download: fromSet('download'),
  'lock-check': lock(SHACKLE, band(CHECK_IN_LOCK, 2)),
  phone: fromSet('phone'),
  pod: { stroke: `${POD}M6 14h12` },
  lock: lock(SHACKLE),
  unlock: lock(OPEN_SHACKLE),
  autotune: fromSet('wand-sparkles'),
  document: fromSet('file-text'),
  'alert-circle': fromSet('circle-alert'),
  'eye-on': fromSet('eye'),
  'eye-off': fromSet('eye-off'),
  'battery-full': battery(100),
  back: fromSet('arrow-left'),
  map: fromSet('map'),
  'drop-10': drop(16),
  'drop-20': drop(27),
  check: fromSet('check'),
  'lock-outline': lockOutline(SHACKLE),
  'bluetooth-full-reg': { stroke: `${circle(12, 12, 10)}M9 9.2l6 5.6-3 3V6.2l3 3-6 5.6` },
  'bluetooth-full': { ...fromSet('bluetooth'), width: 2.5 },
  'alert-triangle': {
    stroke: triangle,
    fill: `${triangle}z${box(11, 8.5, 2, 5.5, 1)}${circle(12, 17, 1.2)}`,
  },
  trash: fromSet('trash-2'),
  'drop-40': drop(42),
  'drop-60': drop(60),
  logout: fromSet('log-out'),
  'info-circle': fromSet('info'),
  upload: fromSet('upload'),
  'battery-90': battery(90),
  'battery-30': battery(30),
  accessories: fromSet('cable'),
  device: { stroke: DEVICE, fill: circle(12, 12.5, 1.5) },
  'subscriptions-notification': fromSet('calendar-sync'),
  'pod-notification': { stroke: `${POD}M6 14h12`, fill: circle(20, 4.5, 3) },
  filter: fromSet('funnel'),
  'star-outline': fromSet('star'),
  'nicotine-18': nicotine('18'),
  'nicotine-12': nicotine('12'),
  'nicotine-06': nicotine('06'),
  'nicotine-03': nicotine('03'),
  'nicotine-zero': nicotine('0'),
  search: fromSet('search'),
  user: fromSet('user'),
  'qelo-brand-plain': { stroke: 'M2.5 14.3c3.5-6.6 6.6-6.6 9.5-2.3s6.2 4.3 9.5-2.3', width: 2.5 },
  'star-filled': solid('star'),
  'reopen-app': fromSet('refresh-cw'),
  toggle: fromSet('toggle-right'),
  next: fromSet('arrow-right'),
  mobile: fromSet('smartphone'),
  glasses: fromSet('glasses'),
  sun: fromSet('sun'),
  camera: fromSet('camera'),
  hat: { stroke: 'M4 15a7 7 0 0 1 14 0M11 8V6.5M4 15h14l4 3.5H6a2 2 0 0 1-2-2z' },
  phone_alt: fromSet('phone-call'),
  mail: fromSet('mail'),
  'question-mark': fromSet('circle-question-mark'),
  'menu-more': fromSet('ellipsis'),
  'drop-80': drop(78),
  'drop-100': drop(100),
  'lock-outline-slim': lockOutline(SHACKLE, 1.25),
  'unlock-outline-slim': lockOutline(OPEN_SHACKLE, 1.25),
  edit: fromSet('pencil'),
  'location-mark': fromSet('map-pin'),
  'external-link': fromSet('external-link'),
  puff: fromSet('wind'),
  settings: fromSet('settings'),
  store: fromSet('store'),
  'mail-alert': dotted({
    stroke:
      'M14 5H4a2 2 0 0 0-2 2v11a2 2 0 0 0 2 2h16a2 2 0 0 0 2-2v-7.5M2.5 7.5l8.5 5.5a2 2 0 0 0 2 0l3.5-2.3',
  }),
  usage: fromSet('chart-column'),
  'qelo-world': fromSet('globe'),
  bell: fromSet('bell'),
  'chevron-down': fromSet('chevron-down'),
  'chevron-left': fromSet('chevron-left'),
  'chevron-right': fromSet('chevron-right'),
  'chevron-up': fromSet('chevron-up'),
  close: fromSet('x'),
  'cloud-off': fromSet('cloud-off'),
  'shield-check': fromSet('shield-check'),
  spinner: fromSet('loader-circle'),
  'user-help': fromSet('headset'),
  'alert-triangle-outline': fromSet('triangle-alert'),
  'app-preferences': fromSet('sliders-horizontal'),
  'battery-20': battery(20),
  'battery-40': battery(40),
  'battery-50': battery(50),
  'battery-60': battery(60),
  'battery-70': battery(70),
  'battery-80': battery(80),
  info: disc(I_MARK),
  'drop-0': drop(0),
  'brightness-high': fromSet('sun'),
  'brightness-low': fromSet('sun-dim'),
  'haptic-high': { stroke: `${box(8, 4, 8, 16, 2)}M4.5 8v8M19.5 8v8M1.5 10v4M22.5 10v4` },
  'haptic-medium': { stroke: `${box(8, 4, 8, 16, 2)}M4.5 8.5v7M19.5 8.5v7` },
  'haptic-low': { stroke: `${box(8, 4, 8, 16, 2)}M4.5 11v2M19.5 11v2` },
  'volume-high': fromSet('volume-2'),
  'volume-low': fromSet('volume-1'),
  'diamond-box-selected': { stroke: 'M12 2l10 10-10 10L2 12z', fill: 'M12 7l5 5-5 5-5-5z' },
  'radio-box-selected': { stroke: circle(12, 12, 10), fill: circle(12, 12, 5) },
  alert: disc(MARK),
  loyalty: fromSet('gift'),
  'qelo-rewards': fromSet('award'),
};

/** A drawing adds a half-tone to the parts of the icon that `toned` names. */
function drawing(glyph: Glyph | string, toned: number[] | string): Glyph {
  // A ready glyph has no numbered shapes to choose from, so toned has to be path data here.
  if (typeof glyph !== 'string') return { ...glyph, fill: String(toned) };
  const nodes = nodesOf(glyph).map(nodePath);
  // Numbers refer to the shapes in the icon's file; a new release of the icon set that reorders
  // them would tone a different part.
  const fill = typeof toned === 'string' ? toned : toned.map((index) => nodes[index]).join('');
  return { stroke: nodes.join(''), fill };
}

const drawings: Record<string, Glyph> = {
  puff: drawing('wind', circle(9, 12, 5)),
  usage: drawing('chart-column', 'M5 19v-5l4-3 5 1 5-6v13z'),
  'location-mark': drawing('map-pin', [0]),
  recharge: drawing('plug-zap', [0]),
  'usage-reminder': drawing('alarm-clock', [0]),
  'device-settings': drawing(
    'sliders-horizontal',
    `${circle(14, 5, 2)}${circle(8, 12, 2)}${circle(16, 19, 2)}`,
  ),
  settings: drawing('settings', [0]),
  lock: drawing(lockOutline(SHACKLE), LOCK_BODY),
  unlock: drawing(lockOutline(OPEN_SHACKLE), LOCK_BODY),
  'store-locator': drawing('map-pinned', [0]),
  'notification-preferences': drawing('bell-ring', [2]),
  'app-preferences': drawing(
    'sliders-vertical',
    `${circle(5, 12, 2)}${circle(12, 10, 2)}${circle(19, 14, 2)}`,
  ),
  'device-help': drawing(
    {
      stroke: `${box(3, 3, 8, 18, 3)}M3 8.5h8M15 9.5a3 3 0 1 1 4.2 2.8c-.8.4-1.2 1-1.2 2.2M18 18h.01`,
    },
    box(3, 3, 8, 18, 3),
  ),
  'account-help': drawing('user-round-cog', circle(10, 8, 5)),
  'contact-us': drawing('message-circle', [0]),
  'terms-conditions': drawing('scroll-text', [3]),
  'privacy-policy': drawing('shield-check', [0]),
  'manage-devices': drawing(
    { stroke: `${box(3, 4, 7, 17, 2.5)}${box(14, 4, 7, 17, 2.5)}M3 9h7M14 9h7` },
    box(3, 4, 7, 17, 2.5) + box(14, 4, 7, 17, 2.5),
  ),
  'qelo-rewards': drawing('award', [1]),
  feedback: drawing('message-square-heart', [0]),
};

/**
 * The order matters: commas become spaces first, so that the last step can drop the space before a
 * minus. "M 5 12 l 7,-7" ends as "M5 12l7-7".
 */
const tidy = (path: string) =>
  path
    .replace(/\s*([a-zA-Z])\s*/g, '$1')
    .replace(/,/g, ' ')
    .replace(/ -/g, '-');

const entries = (table: Record<string, Glyph>) =>
  Object.entries(table).map(([name, { stroke = '', fill, width }]) => {
    const parts = [`'${tidy(stroke)}'`];
    // The width is third in the row, so an icon with a width but no filling needs undefined to
    // hold the second place.
    if (fill || width) parts.push(fill ? `'${tidy(fill)}'` : 'undefined');
    if (width) parts.push(String(width));
    // Names with a hyphen are not valid bare keys and get quotes.
    const key = /^\w+$/.test(name) ? name : `'${name}'`;
    return `  ${key}: [${parts.join(', ')}],`;
  });

const NOTICE = [
  '// Written by scripts/art/icons.ts; the licence of the icon set lies in app/_assets/icons.',
  "import type { IconPaths } from './IconDrawing';",
  '',
];

/**
 * Replaces the whole file, so changes made by hand in it are lost at the next run. The path is
 * taken from this script, not from the folder it is started in.
 */
const write = (file: string, name: string, table: Record<string, Glyph>) =>
  writeFileSync(
    new URL(`../../app/design/icons/${file}`, import.meta.url),
    [
      ...NOTICE,
      `export const ${name} = {`,
      ...entries(table),
      '} as const satisfies Record<string, IconPaths>;',
      '',
    ].join('\n'),
  );

write('glyphs.ts', 'QORIconGlyphs', glyphs);
write('drawings.ts', 'drawings', drawings);

/**
 * The outline has all three bars, 6, 11 and 16 high, while the filling has the first count of
 * them. The pictures below lay the filling over a faint outline, so the unused bars stay visible.
 */
const bars = (count: number): Glyph => ({
  stroke: [4, 12, 20].map((x, index) => `M${x} 20V${14 - 5 * index}`).join(''),
  fill: [4, 12, 20]
    .slice(0, count)
    .map((x, index) => `M${x} 20V${14 - 5 * index}`)
    .join(''),
});

/** Pictures that screens load by address, each white on nothing. */
const pictures: Record<string, string> = {
  link_icon: `<path d="${fromSet('link').stroke}"/>`,
  ...Object.fromEntries(
    ['power_low', 'power_medium', 'power_high'].map((name, index) => {
      const { stroke, fill } = bars(index + 1);
      return [
        name,
        `<path stroke-width="4" stroke-opacity=".3" d="${stroke}"/><path stroke-width="4" d="${fill}"/>`,
      ];
    }),
  ),
};

for (const [name, shapes] of Object.entries(pictures)) {
  writeFileSync(
    new URL(`../../app/_assets/images/${name}.svg`, import.meta.url),
    '<svg xmlns="http://www.w3.org/2000/svg" width="24" height="24" viewBox="0 0 24 24" fill="none" stroke="#fff" ' +
      `stroke-width="2" stroke-linecap="round" stroke-linejoin="round">${shapes}</svg>\n`,
  );
}
