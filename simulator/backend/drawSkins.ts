// Draws the pictures of the skins: CHROMIUM_PATH=... npx tsx simulator/backend/drawSkins.ts
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright-core';
import { palettes } from './skins';

/**
 * The union of the palettes' types, so a colour used below has to exist in each of them.
 */
type Palette = (typeof palettes)[keyof typeof palettes];
type Picture = { width: number; height: number; svg: string };

const folder = join(dirname(fileURLToPath(import.meta.url)), 'assets', 'skins');

/**
 * The other functions refer to these ids with url(#...). Each picture is a document of its own, so
 * the same ids can serve every palette, but a picture without these definitions would lose its
 * fills.
 */
const gradients = ({ ground, panel, primary, secondary, deep }: Palette) => `<defs>
<linearGradient id="ground" x2="0" y2="1"><stop stop-color="${ground}"/><stop offset="1" stop-color="${panel}"/></linearGradient>
<linearGradient id="bright" x2="1" y2="1"><stop stop-color="${secondary}"/><stop offset=".55" stop-color="${primary}"/><stop offset="1" stop-color="${deep}"/></linearGradient>
<radialGradient id="glow"><stop stop-color="${primary}" stop-opacity=".55"/><stop offset="1" stop-color="${primary}" stop-opacity="0"/></radialGradient>
</defs>`;

/**
 * Three layers, each 0.28 of the height lower and more opaque than the one before: 0.22, 0.40,
 * 0.58. For the home screen (top 400, height 120) they start at 400, 433.6 and 467.2. The shapes
 * close at top plus three heights, which has to reach the picture's lower edge or something that
 * covers them, as the panel does there.
 */
const waves = (width: number, top: number, height: number) =>
  [0, 1, 2]
    .map((layer) => {
      const y = top + layer * height * 0.28;
      const bend = height * 0.3;
      return `<path d="M0 ${y}C${width * 0.3} ${y - bend} ${width * 0.55} ${y + bend} ${width} ${y - bend * 0.4}V${top + height * 3}H0Z" fill="url(#bright)" opacity="${0.22 + layer * 0.18}"/>`;
    })
    .join('');

/**
 * Drawn around its own origin and then moved, so x and y are in the picture's units and size does
 * not shift them. It reaches from -196 to 150, 346 units, or about 588 at the size of 1.7.
 */
const device = (x: number, y: number, size: number) => `<g transform="translate(${x} ${y}) scale(${size})">
<rect x="-34" y="-150" width="68" height="300" rx="30" fill="#111"/>
<rect x="-34" y="-150" width="68" height="300" rx="30" fill="url(#bright)" opacity=".35"/>
<rect x="-20" y="-196" width="40" height="54" rx="12" fill="#0b0b0b"/>
<rect x="-27" y="-140" width="9" height="270" rx="4.5" fill="#fff" opacity=".16"/>
<circle cy="20" r="12" fill="none" stroke="#fff" stroke-width="3" opacity=".8"/></g>`;

/**
 * Three tiles of 172 at steps of 190 start at 44, 234 and 424; the last ends at 596, which leaves
 * the same margin of 44 on the right. The bar below keeps these edges.
 */
const home = ({ panel }: Palette) => `<rect width="640" height="800" fill="url(#ground)"/>
<circle cx="320" cy="300" r="290" fill="url(#glow)"/>${waves(640, 400, 120)}${device(320, 290, 1)}
<path d="M0 560q0-36 36-36h568q36 0 36 36v240H0Z" fill="${panel}"/>
${[0, 1, 2].map((tile) => `<rect x="${44 + tile * 190}" y="574" width="172" height="132" rx="22" fill="none" stroke="url(#bright)" stroke-width="5"/><circle cx="${130 + tile * 190}" cy="628" r="20" fill="url(#bright)"/><rect x="${88 + tile * 190}" y="666" width="84" height="9" rx="4.5" fill="#fff" opacity=".7"/>`).join('')}
<rect x="44" y="732" width="552" height="44" rx="22" fill="url(#bright)"/>`;

/** Fine lines that swell from the left to the right, quieter towards the edges. */
const lines = (width: number, height: number, count: number, color: string) => {
  // The lines are spread over one and a half heights and start a quarter above the picture, so
  // that their bends do not leave the corners empty. With a height of 196 and 11 lines the gap is
  // about 26.7, and the starts run from -49 to about 218.
  const gap = (height * 1.5) / count;
  const paths = Array.from({ length: count }, (_, index) => {
    const y = index * gap - height * 0.25;
    return `M0 ${y}C${width * 0.3} ${y - gap * 3} ${width * 0.6} ${y + gap * 3.5} ${width} ${y - gap}`;
  });
  // Narrow pictures get thicker strokes: a tile of 196 has 2.5, the decoration of 586 has 1.4.
  return `<path d="${paths.join('')}" fill="none" stroke="${color}" stroke-width="${width < 200 ? 2.5 : 1.4}"/>`;
};

/**
 * Each motif draws for a height of 196 and any of the tile widths; what juts out is cut off by the
 * picture's edge.
 */
const tileMotifs = {
  cloud: ({ secondary }: Palette, width: number) => lines(width, 196, 11, secondary),
  // The bars stand in seven equal columns with a margin of 7 on both sides. In a tile of 196 a
  // column is 28 and its bar 14 wide; a share of 0.8 is 104 high and starts at 92.
  usage: ({ secondary }: Palette, width: number) =>
    [0.2, 0.45, 0.3, 0.6, 0.8, 0.5, 0.35]
      .map(
        (share, index) =>
          `<rect x="${(width / 7) * index + 7}" y="${196 - share * 130}" width="${width / 7 - 14}" height="${share * 130}" rx="6" fill="${secondary}"/>`,
      )
      .join(''),
  find: ({ secondary }: Palette, width: number) =>
    [30, 60, 90, 120, 150]
      .map(
        (radius) =>
          `<circle cx="${width * 0.75}" cy="150" r="${radius}" fill="none" stroke="${secondary}" stroke-width="2"/>`,
      )
      .join(''),
  // Measured from the right edge, so the bolt keeps its size and its place there in a wider tile.
  battery: ({ secondary }: Palette, width: number) =>
    `<path d="M${width - 70} 50l-44 62h38l-14 60 56-76h-40l18-46z" fill="${secondary}"/>`,
  // The half circle of radius 80 is about 251 long: a dash of 170, a gap of 22, then about 59 of
  // the next dash. The round ends take 8 from either side of the gap.
  limit: ({ secondary }: Palette, width: number) =>
    `<path d="M${width - 170} 190a80 80 0 0 1 160 0" fill="none" stroke="${secondary}" stroke-width="16" stroke-linecap="round" stroke-dasharray="170 22"/>`,
};

/**
 * Motif and the number of places the tile covers. A new motif needs its drawing in tileMotifs,
 * which the type enforces.
 */
const tiles: readonly (readonly [keyof typeof tileMotifs, places: 1 | 2 | 3])[] = [
  ['cloud', 1],
  ['usage', 1],
  ['find', 1],
  ['battery', 1],
  ['battery', 3],
  ['limit', 1],
  ['limit', 2],
];

/** Dark enough for a white icon with its label. */
const tileOf = (palette: Palette, motif: keyof typeof tileMotifs, width: number) =>
  `<rect width="${width}" height="196" fill="url(#bright)"/><rect width="${width}" height="196" fill="${palette.ground}" opacity=".62"/><g opacity=".16">${tileMotifs[motif](palette, width)}</g>`;

/** The home screen's light falls where the device lies. */
const background = `<rect width="195" height="422" fill="url(#ground)"/><circle cx="98" cy="80" r="150" fill="url(#glow)"/>`;

/**
 * The mask shows the lines where it is white and hides them where it is transparent, so they fade
 * out from the centre. The ellipse sits at 293, 182, the middle of 586 by 364.
 */
const decoration = ({ secondary }: Palette) =>
  `<radialGradient id="near"><stop stop-color="#fff"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient><mask id="fade"><ellipse cx="293" cy="182" rx="290" ry="168" fill="url(#near)"/></mask><g mask="url(#fade)" opacity=".6">${lines(586, 364, 24, secondary)}</g>`;

/**
 * The inner ring has the secondary colour, since its index is 0, the two outer ones the primary.
 * Their opacity falls outwards from 0.8 through 0.58 to 0.36.
 */
const halo = ({ primary, secondary }: Palette) =>
  `<circle cx="90" cy="90" r="88" fill="url(#glow)"/>${[52, 64, 76].map((radius, index) => `<circle cx="90" cy="90" r="${radius}" fill="none" stroke="${index ? primary : secondary}" stroke-width="2" opacity="${0.8 - index * 0.22}"/>`).join('')}`;

/**
 * View box and pixel size are the same, so a unit of the drawing is a pixel of the picture.
 */
const draw = (palette: Palette, width: number, height: number, content: string): Picture => ({
  width,
  height,
  svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${gradients(palette)}${content}</svg>`,
});

const tilePicture = (palette: Palette, motif: keyof typeof tileMotifs, places: 1 | 2 | 3) => {
  // A place is 196 wide and the next one adds 244, that is 196 and a space of 48 between two
  // tiles: 196, 440, 684. The height does not change.
  const width = { 1: 196, 2: 440, 3: 684 }[places];
  return [`tile-${motif}-${places}x`, draw(palette, width, 196, tileOf(palette, motif, width))] as const;
};

/** The default skin ships with the app. */
const homePictures = (palette: Palette): Record<string, Picture> => ({
  ...Object.fromEntries(tiles.map(([motif, places]) => tilePicture(palette, motif, places))),
  background: draw(palette, 195, 422, background),
  decoration: draw(palette, 586, 364, decoration(palette)),
  halo: draw(palette, 180, 180, halo(palette)),
});

/**
 * The locked picture is the home screen dimmed to 0.35 with a padlock over it, so a change to the
 * home screen shows in both.
 */
const pictures = (palette: Palette): Record<string, Picture> => {
  return {
    icon: draw(
      palette,
      144,
      144,
      `<rect width="144" height="144" fill="url(#ground)"/>${waves(144, 60, 46)}`,
    ),
    unlocked: draw(palette, 640, 800, home(palette)),
    locked: draw(
      palette,
      640,
      800,
      `<rect width="640" height="800" fill="#111"/><g opacity=".35">${home(palette)}</g><g fill="none" stroke="#fff" stroke-width="16"><path d="M272 390v-44a48 48 0 0 1 96 0v44"/></g><rect x="248" y="386" width="144" height="112" rx="22" fill="#fff"/>`,
    ),
    released: draw(
      palette,
      780,
      1040,
      `<rect width="780" height="1040" fill="url(#ground)"/><circle cx="390" cy="430" r="420" fill="url(#glow)"/>${waves(780, 620, 190)}${device(390, 470, 1.7)}`,
    ),
  };
};

const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH, args: ['--no-sandbox'] });
const page = await browser.newPage();
for (const [id, palette] of Object.entries(palettes)) {
  mkdirSync(join(folder, id), { recursive: true });
  // The default palette gets the four pictures of the skin itself; the others get these, seven
  // tiles and three more for the home screen, 14 in all.
  const drawn = id === 'default' ? pictures(palette) : { ...pictures(palette), ...homePictures(palette) };
  for (const [name, { width, height, svg }] of Object.entries(drawn)) {
    // The function runs inside the browser and cannot see this script's variables, so the values
    // are handed over as one array and the picture comes back as text.
    const address = await page.evaluate(
      async ([source, across, down]) => {
        const image = new Image();
        // Encoding is needed because the drawing is full of "#", which would end the address at
        // the first colour or url(#...).
        image.src = `data:image/svg+xml,${encodeURIComponent(source)}`;
        // Without this wait the canvas could be read before the image is ready, and the picture
        // would be empty.
        await image.decode();
        const canvas = document.createElement('canvas');
        canvas.width = across;
        canvas.height = down;
        canvas.getContext('2d')?.drawImage(image, 0, 0);
        return canvas.toDataURL('image/webp', 0.86);
      },
      [svg, width, height] as const,
    );
    // The result is a data address; the bytes are the base64 text after its comma.
    writeFileSync(join(folder, id, `${name}.webp`), Buffer.from(address.split(',')[1] ?? '', 'base64'));
  }
}
await browser.close();
