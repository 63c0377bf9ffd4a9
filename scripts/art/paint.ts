/*
 * Builds SVG markup as plain strings, which callers join in painting order. Colours are mixed as
 * six-digit hex, and shapes are laid out around the origin. A gradient helper takes a callback,
 * writes the gradient's definition and hands the callback the `url(#…)` fill, so the definition
 * comes out right before the shape that uses it. The names come from a counter shared by the whole
 * module, so they run on from picture to picture.
 */
import { QORIconGlyphs } from '#app/design/icons/glyphs';
import type { IconPaths } from '#app/design/icons/IconDrawing';
import type { QORIconName } from '#app/design/icons/QORIcon';

export const MINT = '#00c7b1';
export const DEEP_MINT = '#005f7d';
export const BLACK = '#1d1d1b';

/**
 * Needs the form `#rrggbb`: a short `#fff` leaves nothing at place 5, and that channel becomes
 * NaN.
 */
const channels = (color: string) =>
  [1, 3, 5].map((place) => Number.parseInt(color.slice(place, place + 2), 16));

/** `share` of the second colour in the first. */
export function mix(color: string, other: string, share: number): string {
  const added = channels(other);
  // Half of '#ffffff' in '#000000' gives 127.5 per channel, rounded to 128, hence '#808080'.
  // `share` is not clamped, so it has to stay within 0 to 1.
  const mixed = channels(color).map((value, index) => value + ((added[index] ?? 0) - value) * share);
  return `#${mixed.map((value) => Math.round(value).toString(16).padStart(2, '0')).join('')}`;
}

export function isPale(color: string): boolean {
  const [red = 0, green = 0, blue = 0] = channels(color);
  // Brightness on a scale of 0 to 255, with green counting most. MINT comes to about 155 and so is
  // not pale.
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue > 165;
}

let last = 0;

/** Gradients and filters of one picture must not share names. */
export const serial = () => `g${last++}`;

/**
 * SVG applies the list from right to left: content is scaled, then turned, then moved, so `x` and
 * `y` stay in the units of the parent.
 */
export const at = (x: number, y: number, content: string, size = 1, turn = 0) =>
  `<g transform="translate(${x.toFixed(2)} ${y.toFixed(2)}) rotate(${turn.toFixed(2)}) scale(${size.toFixed(4)})">${content}</g>`;

export const faded = (opacity: number, content: string) =>
  `<g opacity="${opacity.toFixed(3)}">${content}</g>`;

type Stop = readonly [color: string, offset?: number, opacity?: number];

function gradient(kind: 'linear' | 'radial', stops: readonly Stop[], place: string, draw: Draw): string {
  const id = serial();
  const marks = stops.map(
    ([color, offset = 0, opacity = 1]) =>
      `<stop offset="${offset}" stop-color="${color}" stop-opacity="${opacity}"/>`,
  );
  return `<${kind}Gradient id="${id}" ${place}>${marks.join('')}</${kind}Gradient>${draw(`url(#${id})`)}`;
}

type Draw = (fill: string) => string;

/** From one colour to the other, down and slightly to the right. */
export const sloped = (from: string, to: string, draw: Draw) =>
  gradient('linear', [[from], [to, 1]], 'x2=".45" y2="1"', draw);

export const across = (from: string, to: string, draw: Draw) =>
  gradient('linear', [[from], [to, 1]], 'x2="1" y2=".3"', draw);

/** A pool of light that fades out to nothing, without an edge on the way. */
export const glow = (x: number, y: number, radius: number, color: string, strength = 0.5) =>
  gradient(
    'radial',
    Array.from({ length: 13 }, (_, index) => [color, index / 12, strength * (1 - (index / 12) ** 2) ** 2.4]),
    '',
    (fill) => `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`,
  );

export const ground = (width: number, height: number, fill: string) =>
  `<rect x="${-width / 2}" y="${-height / 2}" width="${width}" height="${height}" fill="${fill}"/>`;

/**
 * The rim is 1.2 wide and its middle lies 0.6 inside the edge, so it never makes the disc larger.
 */
export const disc = (radius: number, from: string, to: string) =>
  sloped(
    from,
    to,
    (fill) =>
      `<circle r="${radius}" fill="${fill}"/><circle r="${radius - 0.6}" fill="none" stroke="#fff" stroke-opacity=".22" stroke-width="1.2"/>`,
  );

/** An icon of the app's own font around the middle. */
export function symbol(name: QORIconName, size: number, color = '#ffffff'): string {
  const [stroke, fill, width = 2]: IconPaths = QORIconGlyphs[name];
  const paths = `${fill ? `<path d="${fill}" fill="${color}" fill-rule="evenodd"/>` : ''}<path d="${stroke}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
  // Glyphs are drawn in a box of 24 with its corner at the origin; moving by half the size centres
  // them. The stroke scales too: width 2 becomes 4 at size 48.
  return at(-size / 2, -size / 2, paths, size / 24);
}

/** The contour lines of the devices' finish, large and quiet, for backgrounds. */
export function waves(
  width: number,
  count: number,
  gap: number,
  swell: number,
  color: string,
  opacity = 0.2,
) {
  const lines = Array.from({ length: count }, (_, index) => {
    const points = Array.from({ length: 41 }, (_, step) => {
      const x = (step / 40 - 0.5) * width;
      // Each line starts its sine a little later than the one before, and the swing shrinks from
      // `swell` to just over half of it at the last line.
      const y =
        (index - count / 2) * gap +
        Math.sin((x / width) * 5 + index * 0.16) * swell * (1 - index / count / 2);
      return `${x.toFixed(1)} ${y.toFixed(1)}`;
    });
    return `M${points.join('L')}`;
  });
  return `<path d="${lines.join('')}" fill="none" stroke="${color}" stroke-opacity="${opacity}"/>`;
}
