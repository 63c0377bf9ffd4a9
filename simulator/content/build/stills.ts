/*
 * Holds the table of still pictures and turns an entry into a complete SVG document. Small tables
 * of colours, icons and wide drawings are spread into `stills` under prefixed or plain names,
 * together with entries written out by hand; a later entry would replace an earlier one of the
 * same name. The markup is made once, when the module loads. `drawStill` then adds backdrop, words
 * and frame for each call, so one entry can serve several languages.
 */
import { DeviceSkinColors } from '#app/foundation/devices';
import { at, BLACK, glow, ground, MINT, mix, sloped, symbol, waves } from '../../../scripts/art/paint';
import { caption } from './caption';
import { CAPTION_Y, HEIGHT, WIDTH } from './scenes';
import { AMBER, arc, card, echoes, flavours, pin, streets, unit } from './shapes';

/**
 * `drawing` is bare markup around 0 0, without an `svg` element of its own. `isClear` leaves out
 * the backdrop, for pictures that lie on a background of the app.
 */
type Still = { width: number; height: number; drawing: string; isClear?: boolean };

/**
 * The outline reaches about 45 from the middle at size 1, so a size of 2.6 makes it 117.
 */
const star = (color: string, size = 1) =>
  sloped(mix(color, '#ffffff', 0.45), color, (fill) =>
    at(
      0,
      0,
      `<path d="M0 -44 13 -15 45 -12 21 10 28 41 0 25 -28 41 -21 10 -45 -12 -13 -15Z" fill="${fill}"/>`,
      size,
    ),
  );

/**
 * The keys become picture names, such as `tier-gold`, so renaming one renames its picture.
 */
const tiers = {
  explorer: '#8fb7a3',
  challenger: '#5fa8d3',
  innovator: '#b58cff',
  silver: '#c9d1d6',
  gold: '#f8ab28',
  platinum: '#dfe9ee',
  premium: '#00c7b1',
  supreme: '#f2545b',
  vip: '#ffe08a',
};

const { SKIN_COLOR_BLACK, SKIN_COLOR_BLUE, SKIN_COLOR_PINK, SKIN_COLOR_RENNOX } = DeviceSkinColors;

/** Three arrows that chase each other. */
const cycle = (radius: number, width: number) =>
  [0, 120, 240]
    .map((turn) =>
      at(
        0,
        0,
        arc(radius, 0.03, 0.25, MINT, width) +
          at(radius, 4, `<path d="M${-width * 1.5} -6 0 ${width * 1.5} ${width * 1.5} -6Z" fill="${MINT}"/>`),
        1,
        turn,
      ),
    )
    .join('');

/**
 * Here too the key gives the name, as in `icon-care`, while the value picks the symbol to draw.
 */
const icons = { new: 'star-filled', tips: 'brightness-high', care: 'reopen-app' } as const;

/** Wide pictures of the content tab. */
const wide = {
  'feed-flavours': flavours
    .map((color, index) =>
      at(-210 + index * 140, 0, glow(0, 0, 92, color, 0.5) + symbol('drop-100', 104, color)),
    )
    .join(''),
  'feed-device': glow(0, 0, 260, MINT, 0.5) + unit({ size: 1.45, turn: 40 }),
  'feed-skins': [SKIN_COLOR_PINK, SKIN_COLOR_BLUE, SKIN_COLOR_RENNOX]
    .map((color, index) => unit({ color, x: -170 + index * 170, y: 10, size: 1.15, turn: 12 }))
    .join(''),
  'feed-find': streets + at(0, 24, echoes(0.2, 30, 150)) + at(0, 24, pin(), 1.2),
  'feed-loyalty':
    glow(0, 0, 240, AMBER, 0.45) +
    at(-150, 20, star(AMBER, 1.5)) +
    star(AMBER, 2.6) +
    at(150, 20, star(AMBER, 1.5)),
  'feed-recycle': glow(0, 0, 240, MINT, 0.3) + cycle(112, 20) + unit({ size: 0.5, color: SKIN_COLOR_BLACK }),
  'feed-care': glow(0, 0, 240, MINT, 0.35) + card(250, 190) + symbol('user-help', 120),
};

/** Pictures that stand still, by file name; each is drawn around the middle. */
export const stills: Record<string, Still> = {
  ...Object.fromEntries(
    Object.entries(tiers).map(([tier, color]) => [
      `tier-${tier}`,
      { width: 120, height: 100, isClear: true, drawing: star(color) },
    ]),
  ),
  'loyalty-logo': {
    width: 330,
    height: 110,
    isClear: true,
    drawing: [-1, 0, 1].map((place) => at(place * 92, 0, star(AMBER, place === 0 ? 1.15 : 0.8))).join(''),
  },
  'loyalty-open': { width: 48, height: 48, isClear: true, drawing: symbol('external-link', 44) },
  ...Object.fromEntries(
    Object.entries(icons).map(([name, icon]) => [
      `icon-${name}`,
      { width: 144, height: 144, drawing: symbol(icon, 76, MINT) },
    ]),
  ),
  'story-skins': {
    width: WIDTH,
    height: HEIGHT,
    drawing: [SKIN_COLOR_PINK, SKIN_COLOR_RENNOX, SKIN_COLOR_BLUE]
      .map((color, index) =>
        unit({
          color,
          x: (index - 1) * 132,
          y: -60 + (index - 1) ** 2 * 40,
          size: 1.2,
          turn: (index - 1) * 10,
        }),
      )
      .join(''),
  },
  'story-recycle': {
    width: WIDTH,
    height: HEIGHT,
    drawing: at(0, -80, glow(0, 0, 300, MINT, 0.35) + cycle(172, 24) + unit({ size: 0.8 })),
  },
  ...Object.fromEntries(
    Object.entries(wide).map(([name, drawing]) => [name, { width: 660, height: 400, drawing }]),
  ),
};

/** A picture with words makes room for them. */
function composed({ height, drawing }: Still, words?: string): string {
  // An empty text counts as no words, and the drawing then keeps its full size.
  if (!words) return drawing;
  // Story pictures already sit above the middle, at -60 or -80, and so leave room below without
  // being shrunk.
  if (height === HEIGHT) return drawing + caption(words, CAPTION_Y);
  // These numbers suit the pictures 400 high, whose view runs from -200 to 200: scaled by 0.82 and
  // moved up by 34, the drawing spans -198 to 130, and the words go below it at 160.
  return at(0, -34, drawing, 0.82) + caption(words, 160, 99);
}

export function drawStill(still: Still, words?: string): string {
  const { width, height, isClear } = still;
  const backdrop =
    sloped(mix(BLACK, '#2c3f3c', 0.7), '#111312', (fill) => ground(width, height, fill)) +
    waves(width + 40, 22, 22, 40, '#7fd8cd', 0.06);
  // The view box starts at minus half the size, which puts 0 0 in the middle: 660 by 400 gives
  // "-330 -200 660 400". The backdrop stays outside `composed`, so it fills the frame even when
  // the drawing shrinks to make room.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${-width / 2} ${-height / 2} ${width} ${height}">${isClear ? '' : backdrop}${composed(still, words)}</svg>`;
}
