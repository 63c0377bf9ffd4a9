/*
 * Builds SVG markup as plain strings, laid out around the point 0 0 so that a caller can place,
 * scale and turn it with `at`. The time helpers turn a film's moment, counted from 0 to 1, into a
 * share, which then enters a shape as light, power, level or opacity. Larger shapes reuse smaller
 * ones: `opened` cuts up a `unit`, `echoes` repeats `ring`, and `gauge` lays two `arc`s over each
 * other. Nothing is kept between calls, so a frame depends on its arguments alone.
 */
import { DeviceSkinColors } from '#app/foundation/devices';
import { device, LEAN, type ModelName, models, posed } from '../../../scripts/art/device';
import { at, faded, glow, MINT, sloped } from '../../../scripts/art/paint';

/** Shapes around the middle that the films and pictures share. */
export const AMBER = '#f8ab28';
export const flavours = ['#ffb11b', '#a23b9a', '#3ed6c5', '#f2545b'];

export const clamp = (value: number) => Math.min(1, Math.max(0, value));

/** Goes smoothly from 0 to 1 between two moments. */
export const between = (moment: number, start: number, end: number) => {
  // Before `start` this is 0 and after `end` it is 1. The two must differ: if both equal `moment`,
  // the division gives NaN, which `clamp` lets through.
  const share = clamp((moment - start) / (end - start));
  // Flat at both ends, so that movement starts and stops gently: a share of 0.25 gives 0.0625 *
  // 2.5 = 0.156, while 0.5 stays 0.5.
  return share * share * (3 - 2 * share);
};

/** Comes and goes again, so that the film can start over without a jump. */
export const visit = (moment: number, start: number, end: number, fade = 0.1) =>
  between(moment, start, start + fade) * (1 - between(moment, end - fade, end));

/**
 * A whole number of `times` ends at 0, where it began, and so loops without a jump; with 1 the
 * peak is at 0.5.
 */
export const wave = (moment: number, times = 1) => (1 - Math.cos(moment * times * 2 * Math.PI)) / 2;

export type Device = {
  model?: ModelName;
  color?: string;
  /** From dark to fully lit. */
  light?: number;
  tint?: string;
  x?: number;
  y?: number;
  size?: number;
  turn?: number;
};

/**
 * Lays the lit device over the unlit one at opacity `light`, so that a change of light becomes a
 * fade. Both layers need the same place, size and turn, or the fade would show two outlines.
 */
export function unit(place: Device = {}): string {
  const { model = 'cumbrel', color = DeviceSkinColors.SKIN_COLOR_BLUE, light = 1, tint = MINT } = place;
  const { x = 0, y = 0, size = 1.35, turn = LEAN } = place;
  const lit = at(x, y, device(model, color, { isFinished: true, light: tint }), size, turn);
  return (
    posed(model, color, { isFinished: true, isLit: false }, { x, y, size, turn }) +
    (light > 0.01 ? faded(light, lit) : '')
  );
}

/** The same with its pod pulled out by so much. */
export function opened(lift: number, { model = 'cumbrel', ...place }: Device = {}): string {
  // One finished drawing is used twice, cut along the slanted joint: the part above moves up by
  // `lift`, the part below stays.
  const { joint, slant, width } = models[model];
  const { x = 0, y = 0, size = 1.35, light } = place;
  const slope = slant / (width / 2 + 2);
  const line = `M-99 ${joint + 99 * slope}L99 ${joint - 99 * slope}`;
  // Size 1 and no turn keep the drawing in the coordinates of the cut; the outer `at` then scales
  // both together.
  const whole = unit({ model, size: 1, turn: 0, light });
  // Stays outside the clipped groups and is painted first, so pod and body lie over it until the
  // lift opens a gap. With a width of 100 the three contacts start at -17, -4 and 9.
  const plug = `<rect x="${-width * 0.24}" y="${joint - 30}" width="${width * 0.48}" height="56" rx="9" fill="#15191a"/>${[-1, 0, 1].map((place) => `<rect x="${place * width * 0.13 - 4}" y="${joint + 12}" width="8" height="9" rx="2" fill="#d9a860"/>`).join('')}`;
  return at(
    x,
    y,
    `<clipPath id="pod"><path d="${line}V-250H-99Z"/></clipPath><clipPath id="body"><path d="${line}V250H-99Z"/></clipPath>` +
      at(0, -lift, `${plug}<g clip-path="url(#pod)">${whole}</g>`) +
      `<g clip-path="url(#body)">${whole}</g>`,
    size,
  );
}

/** Vapour that rises from a point; `power` is its size from 0 to 1. */
export function vapour(moment: number, y: number, power: number): string {
  // Nine puffs, a ninth of a life apart. They live through two rounds per film, so moments 0 and 1
  // give the same picture.
  const puffs = Array.from({ length: 9 }, (_, index) => {
    const age = (moment * 2 + index / 9) % 1;
    const drift = Math.sin(index * 2.4) * (16 + 90 * power) * age;
    const size = (34 + 120 * power) * (0.3 + age);
    // Zero at both ends of a life, which hides the leap from the top back to the source.
    const strength = Math.sin(age * Math.PI) * (0.12 + power * 0.3);
    return glow(drift, y - age * (90 + 190 * power), size, '#dff6f3', strength);
  });
  return puffs.join('');
}

export const ring = (radius: number, opacity: number, color = MINT, width = 4) =>
  `<circle r="${radius.toFixed(1)}" fill="none" stroke="${color}" stroke-width="${width}" opacity="${opacity.toFixed(3)}"/>`;

/** Rings that run outward one after the other. */
export const echoes = (moment: number, from: number, to: number, strength = 1, color = MINT) =>
  [0, 1, 2]
    .map((index) => {
      // From 30 to 150 at moment 0.2, the first ring has age 0.2 and so radius 54 and opacity 0.8;
      // the others are a third of a round ahead of one another.
      const age = (moment + index / 3) % 1;
      return ring(from + (to - from) * age, (1 - age) * strength, color, 5);
    })
    .join('');

export const card = (width: number, height: number) =>
  sloped(
    '#323838',
    '#202424',
    (fill) =>
      `<rect x="${-width / 2}" y="${-height / 2}" width="${width}" height="${height}" rx="26" fill="${fill}" stroke="#fff" stroke-opacity=".1"/>`,
  );

export const padlock = (closed: number, color = '#ffffff') =>
  `<path d="M-25 0V-22A25 25 0 0 1 25 -22V${-14 + 18 * closed}" transform="translate(0 ${-16 * (1 - closed)})" fill="none" stroke="${color}" stroke-width="11" stroke-linecap="round"/><rect x="-42" y="-4" width="84" height="66" rx="15" fill="${color}"/><circle cy="24" r="8" fill="#1d1d1b"/><path d="M0 26V42" stroke="#1d1d1b" stroke-width="7" stroke-linecap="round"/>`;

export const battery = (level: number, color = MINT) =>
  `<rect x="-66" y="-34" width="132" height="68" rx="18" fill="#1a1e1e" stroke="#fff" stroke-width="5"/><rect x="72" y="-12" width="8" height="24" rx="4" fill="#fff"/><rect x="-55" y="-23" width="${(110 * level).toFixed(1)}" height="46" rx="10" fill="${color}"/>`;

export const slider = (value: number, width = 300) =>
  `<rect x="${-width / 2}" y="-5" width="${width}" height="10" rx="5" fill="#454b4b"/><rect x="${-width / 2}" y="-5" width="${(width * value).toFixed(1)}" height="10" rx="5" fill="${MINT}"/><circle cx="${(width * (value - 0.5)).toFixed(1)}" r="19" fill="#fff"/>`;

export const pin = (color = MINT) =>
  `<path d="M0 0C-34 -44 -44 -62 -44 -84a44 44 0 0 1 88 0c0 22 -10 40 -44 84Z" fill="${color}"/><circle cy="-84" r="17" fill="#1d1d1b"/>`;

/** A round piece of a town. */
export const streets = `<clipPath id="town"><circle r="192"/></clipPath><g clip-path="url(#town)"><circle r="192" fill="#243130"/><path d="M-200 92Q-70 34 200 84V140Q-70 88 -200 148Z" fill="#17495a"/><rect x="-58" y="-128" width="104" height="118" rx="12" fill="#2c4a3d"/><path d="M-210 -128 210 -182M-210 26 210 -18M-210 190 210 152M-104 -220 -66 220M66 -220 98 220" fill="none" stroke="#43524f" stroke-width="13"/><path d="M-210 -60 -84 -76M84 -96 210 -112M86 70 210 58M-96 -220 -10 -128" fill="none" stroke="#364442" stroke-width="8"/></g><circle r="192" fill="none" stroke="#fff" stroke-opacity=".16" stroke-width="3"/>`;

export const bars = (
  heights: readonly number[],
  grown: (index: number) => number,
  width: number,
  marked = -1,
) => {
  const step = width / heights.length;
  return heights
    .map((height, index) => {
      // At least 5, so that an empty bar still shows as a stub; a height of 0.5, half grown, gives
      // 50.
      const tall = Math.max(5, height * 200 * grown(index));
      return `<rect x="${(-width / 2 + index * step + step * 0.18).toFixed(1)}" y="${(-tall).toFixed(1)}" width="${(step * 0.64).toFixed(1)}" height="${tall.toFixed(1)}" rx="${Math.min(9, step * 0.3).toFixed(1)}" fill="${index === marked ? AMBER : MINT}"/>`;
    })
    .join('');
};

/** Part of a circle, clockwise from the top; 1 is the whole round. */
export const arc = (radius: number, from: number, to: number, color: string, width: number) => {
  const point = (share: number) => {
    const angle = (share * 360 - 90) * (Math.PI / 180);
    return `${(radius * Math.cos(angle)).toFixed(1)} ${(radius * Math.sin(angle)).toFixed(1)}`;
  };
  // Beyond half a round the large-arc flag must be 1, or SVG takes the short way. The end stops
  // 0.0001 short of a full round, since an arc whose ends coincide is not drawn; at radius 176
  // that leaves a gap of 0.11, enough to survive the rounding.
  return `<path d="M${point(from)}A${radius} ${radius} 0 ${to - from > 0.5 ? 1 : 0} 1 ${point(Math.min(to, from + 0.9999))}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round"/>`;
};

export const gauge = (share: number, color = MINT) =>
  arc(176, 0, 1, '#343a3a', 22) + (share > 0.01 ? arc(176, 0, share, color, 22) : '');

/**
 * The stroke is about 95 long, so one dash of 100 covers it. An offset of 100 hides it and 0 shows
 * it whole; at `drawn` 0.5 the first 50 units are seen, just past the corner at 31.
 */
export const tick = (drawn: number, size = 1) =>
  `<path d="M-30 4 -8 26 34 -22" transform="scale(${size})" fill="none" stroke="#fff" stroke-width="13" stroke-linecap="round" stroke-linejoin="round" stroke-dasharray="100" stroke-dashoffset="${(100 * (1 - drawn)).toFixed(1)}"/>`;
