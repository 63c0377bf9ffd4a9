/*
 * Builds SVG fragments for two names, for the text font and for a set of flags. A name is laid out
 * letter by letter from stroked paths, with the brand's symbol in place of a letter that has none,
 * and then centred on 0 0. Flags are stacks of bands and beams around the same point, where later
 * shapes cover earlier ones. They are put together once on loading, whereas names and font styles
 * are built at each call.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { at, MINT, symbol } from './paint';

const { resolve } = createRequire(import.meta.url);

/** Letters are lines on a grid 20 high. */
const letters: Record<string, readonly [width: number, path: string]> = {
  D: [17, 'M2.2 2.2H7.6A7.8 7.8 0 0 1 7.6 17.8H2.2Z'],
  Z: [16, 'M2.2 2.2H13.8L2.2 17.8H13.8'],
  I: [4.4, 'M2.2 .25V19.75'],
  U: [16.4, 'M2.2 .25V11.8A6 6 0 0 0 14.2 11.8V.25'],
  e: [14.6, 'M2.6 12.2H12.6A5.2 5.6 0 1 0 11 16.4'],
  l: [4.4, 'M2.2 .25V19.75'],
  o: [15, 'M2.2 12.2A5.3 5.6 0 1 0 12.8 12.2A5.3 5.6 0 1 0 2.2 12.2Z'],
};

const tail = `<path d="M6 6.4L10 10.4" stroke="${MINT}" stroke-width="2.6" stroke-linecap="round"/>`;

/** The round letter of both names is the brand's mark. */
function word(text: string, space: number, color: string): string {
  // The left edge of the next letter. The four-letter name with a space of 5 puts its letters at
  // 0, 25, 44.6 and 54 and ends at 74; taking off the last space leaves 69, so it moves left by
  // 34.5.
  let x = 0;
  const drawn = [...text].map((letter) => {
    // A letter missing from the table counts as 20 wide with an empty path, and the empty path is
    // what selects the symbol below.
    const [width, path] = letters[letter] ?? [20, ''];
    const left = x;
    x += width + space;
    return path
      ? `<path transform="translate(${left.toFixed(2)} 0)" d="${path}"/>`
      : at(left + 10, 10, symbol('qelo-logo', 21.4, MINT) + (letter === 'Q' ? tail : ''));
  });
  return at(
    -(x - space) / 2,
    -10,
    `<g fill="none" stroke="${color}" stroke-width="3.9" stroke-linejoin="miter" stroke-miterlimit="8">${drawn.join('')}</g>`,
  );
}

export const appName = (color = '#ffffff') => word('DOZIZU', 5.85, color);

export const brandName = (color = '#ffffff') => word('Qelo', 5, color);

const font = (weight: number) =>
  readFileSync(resolve(`@fontsource/montserrat/files/montserrat-latin-${weight}-normal.woff2`)).toString(
    'base64',
  );

/** Pictures with words carry their letters along. */
export const fontFaces = () =>
  `<style>${[500, 800].map((weight) => `@font-face{font-family:Montserrat;font-weight:${weight};src:url(data:font/woff2;base64,${font(weight)})}`).join('')}</style>`;

/**
 * The right half from the tip down to the stem. mapleLeaf adds the same points mirrored and in
 * reverse, which closes the shape.
 */
const leaf = [
  [0, -50],
  [9, -32],
  [20, -38],
  [15, -9],
  [28, -23],
  [31, -15],
  [46, -18],
  [41, -3],
  [47, 1],
  [23, 20],
  [26, 29],
  [2.5, 25],
  [2.5, 48],
] as const;

const point = ([x, y]: readonly [number, number]) => `${x} ${y}`;

const mapleLeaf = `<path d="M${leaf.map(point).join('L')}L${[...leaf]
  .reverse()
  .map(([x, y]) => point([-x, y]))
  .join('L')}Z" fill="#d52b1e" stroke="#d52b1e" stroke-width="1.6" stroke-linejoin="round"/>`;

const band = (x: number, y: number, width: number, height: number, color: string) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${color}"/>`;

const beam = (path: string, color: string, width: number) =>
  `<path d="${path}" stroke="${color}" stroke-width="${width}" fill="none"/>`;

/**
 * Bands of 54 start 53 apart, so neighbours overlap by 1 and no gap shows between them; together
 * they cover exactly 160.
 */
const tricolour = (left: string, right: string) =>
  band(-80, -60, 54, 120, left) + band(-27, -60, 54, 120, '#fff') + band(26, -60, 54, 120, right);

/** Each on a field of 160 by 120. */
export const flags = {
  flag_ca:
    band(-80, -60, 160, 120, '#fff') +
    band(-80, -60, 40, 120, '#d52b1e') +
    band(40, -60, 40, 120, '#d52b1e') +
    at(0, 0, mapleLeaf, 0.78),
  flag_fr: tricolour('#000091', '#e1000f'),
  flag_ie: tricolour('#169b62', '#ff883e'),
  flag_uk: `${band(-80, -60, 160, 120, '#012169')}${beam('M-80 -60L80 60M80 -60L-80 60', '#fff', 24)}${unionSaltire()}${beam('M0 -60V60M-80 0H80', '#fff', 40)}${beam('M0 -60V60M-80 0H80', '#c8102e', 24)}`,
  flag_de:
    band(-80, -60, 160, 40, '#000') + band(-80, -20, 160, 40, '#dd0000') + band(-80, 20, 160, 40, '#ffce00'),
  flag_sa: `${band(-80, -60, 160, 60, '#e03c31')}${band(-80, 0, 160, 60, '#001489')}${beam('M-96 -72L0 0H90M-96 72L0 0', '#fff', 40)}${beam('M-96 -72L0 0H90M-96 72L0 0', '#007749', 24)}<path d="M-80 -45L-20 0L-80 45Z" fill="#ffb81c"/><path d="M-80 -35L-33.3 0L-80 35Z" fill="#000"/>`,
};

/** The red arms lie beside the middle of the white ones, turning with the clock. */
function unionSaltire(): string {
  // Each arm is closed through the centre. The flag paints them over the white diagonals but under
  // the white cross, which hides their inner ends.
  const arms = ['-80 -60L-80 -50L0 10', '80 -60L67 -60L0 -10', '80 60L80 50L0 -10', '-80 60L-67 60L0 10'];
  return arms.map((arm) => `<path d="M0 0L${arm}Z" fill="#c8102e"/>`).join('');
}
