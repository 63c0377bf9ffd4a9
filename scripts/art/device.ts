/*
 * Builds SVG fragments of a handheld device from a table of measures, with y growing downward and
 * x 0 on the middle line. The main path goes from a model's row through its body colours and its
 * closed outline to one string of gradients, clips and painted layers, which has no svg root of
 * its own. Two wrappers reuse that string: one adds a shadow and a tilt, the other enlarges it
 * around the button. Ids count for a whole drawing, so each device and each shadow takes its own
 * from serial before it defines anything.
 */
import { getGradientFromDeviceColor } from '#app/design/gradients/deviceGradients';
import { DeviceProfiles, DeviceSkinColors } from '#app/foundation/devices';
import { at, MINT, mix, serial } from './paint';

/**
 * The models table is a Record over these names, so a new name does not compile until it has a row
 * of measures there.
 */
export type ModelName = 'zarq2' | 'tovrel' | 'cumbrel';

/** All lengths are parts of a device that stands 300 high around the middle of the drawing. */
type Model = {
  profile: string;
  width: number;
  top: number;
  bottom: number;
  /** Where pod and body meet on the middle line; the joint runs aslant. */
  joint: number;
  /**
   * Half the climb of the joint across the body: the left end lies at joint + slant and the right
   * end at joint - slant, so on zarq2 it goes from -59 up to -77.
   */
  slant: number;
  /** Where the sides begin to close in on the mouthpiece. */
  neck: number;
  tipWidth: number;
  /**
   * Sets how far the bottom corners reach. Above about 0.385 of the width the two corners meet and
   * the flat foot disappears, as on zarq2 and cumbrel.
   */
  foot: number;
  /** 0 draws the shoulders in like a neck, 1 fills them out like a pebble. */
  fullness: number;
  button: number;
  /**
   * The radius the rings build on: the face is 1.2 smaller, the light ring 1 larger and the rim
   * 4.3 larger, so a value of 10.5 takes up 14.8 on each side.
   */
  buttonSize: number;
};

/**
 * In each row joint + slant must stay above button, because surface divides by that distance: 29
 * for zarq2, 30 for tovrel and 35 for cumbrel.
 */
export const models: Record<ModelName, Model> = {
  zarq2: {
    profile: DeviceProfiles.ZARQ_2_PLUS,
    width: 58,
    top: -150,
    bottom: 150,
    joint: -68,
    slant: 9,
    neck: -72,
    tipWidth: 27,
    foot: 29,
    fullness: 0.1,
    button: -30,
    buttonSize: 10.5,
  },
  tovrel: {
    profile: DeviceProfiles.ZARQ_3_PLUS,
    width: 76,
    top: -150,
    bottom: 150,
    joint: -66,
    slant: 12,
    neck: -84,
    tipWidth: 36,
    foot: 17,
    fullness: 0.15,
    button: -24,
    buttonSize: 12,
  },
  cumbrel: {
    profile: DeviceProfiles.PELORA,
    width: 112,
    top: -122,
    bottom: 122,
    joint: -44,
    slant: 17,
    neck: -34,
    tipWidth: 40,
    foot: 54,
    fullness: 0.5,
    button: 8,
    buttonSize: 15,
  },
};

/** The plum edition has no gradient among the app's device colours. */
const plum = ['#a35cb0', '#4a1f58'] as const;

/** A colour without a gradient still needs a lit and a shaded side. */
export function bodyColors(model: ModelName, color: string): readonly [string, string] {
  if (color === DeviceSkinColors.SKIN_COLOR_RENNOX) return plum;
  const [pale, deep] = getGradientFromDeviceColor(color, models[model].profile);
  // The two stops are compared as text. When they are equal, pale moves towards white and deep
  // towards black, so the gradients in device still have two ends to run between.
  return pale === deep ? [mix(pale, '#ffffff', 0.16), mix(deep, '#000000', 0.2)] : [pale, deep];
}

/** One skin from foot to mouthpiece; every curve eases into its neighbours. */
function outline({ width, top, bottom, neck, tipWidth, foot, fullness }: Model): string {
  // The flat top runs from -tip + lip to tip - lip, so tipWidth has to exceed 14 or the path would
  // fold back on itself. On zarq2 that leaves 6.5 on each side of the middle.
  const [x, tip, lip] = [width / 2, tipWidth / 2, 7];
  const rise = neck - top;
  // First control point of the shoulder curve. More fullness pushes it outwards and up: zarq2 gets
  // about 17.3 and -118.5, cumbrel 32 and -99.1.
  const [inX, inY] = [tip + 3 + (x - tip) * 0.5 * fullness, top + rise * (0.44 - 0.36 * fullness)];
  // Second control point, straight above the place where the side begins. Sharing its x with that
  // place makes the curve arrive upright, so it runs into the vertical side without a kink.
  const outY = neck - rise * (0.5 + 0.14 * fullness);
  // Length of a bottom corner, held to half the width so that the left and right corners cannot
  // cross. On zarq2 29 * 1.3 gives 37.7 and is cut to 29; on tovrel 22.1 fits within 38.
  const e = Math.min(x, foot * 1.3);
  // Control points sit at 0.3 of the corner length from the corner itself. A circle would need
  // about 0.45, so these corners come out a little squarer.
  const soft = 0.3;
  return (
    `M${-tip + lip} ${top}H${tip - lip}Q${tip} ${top} ${tip + 0.8} ${top + lip}` +
    `C${inX} ${inY} ${x} ${outY} ${x} ${neck}` +
    `V${bottom - e}C${x} ${bottom - e * soft} ${x - e * soft} ${bottom} ${x - e} ${bottom}` +
    `H${-x + e}C${-x + e * soft} ${bottom} ${-x} ${bottom - e * soft} ${-x} ${bottom - e}` +
    `V${neck}C${-x} ${outY} ${-inX} ${inY} ${-tip - 0.8} ${top + lip}` +
    `Q${-tip} ${top} ${-tip + lip} ${top}Z`
  );
}

/** The finish: fine lines that run over the lower body like contours on a map. */
function contours({ width, button }: Model): string {
  const lines = Array.from({ length: 24 }, (_, index) => {
    const points = Array.from({ length: 17 }, (_, step) => {
      const x = (step / 16 - 0.5) * width;
      // The wave covers 4.4 radians across the body and shifts by 0.2 from line to line. Its
      // height shrinks from 13 on the first line to 4.95 on the last, so it never turns over.
      const swell = Math.sin((x / width) * 4.4 + index * 0.2) * (13 - index * 0.35);
      // Lines stand 7 apart, and the x term makes them climb to the right like the joint. On zarq2
      // the first crosses the middle at 12 and the last near 168, past the foot at 150, where the
      // clip in device cuts it off.
      return `${x.toFixed(1)} ${(button + 42 + index * 7 + swell - x * 0.3).toFixed(1)}`;
    });
    return `M${points.join('L')}`;
  });
  return lines.join('');
}

export type DeviceLook = {
  /** The contour artwork on the body. */
  isFinished?: boolean;
  /**
   * False leaves a grey ring, drops both the glow and the thin white core, and makes light
   * irrelevant.
   */
  isLit?: boolean;
  light?: string;
};

export function device(name: ModelName, color: string, look: DeviceLook = {}): string {
  const { isFinished = false, isLit = true, light = MINT } = look;
  const model = models[name];
  const { width, top, joint, slant, bottom, foot, button, buttonSize } = model;
  const [pale, deep] = bodyColors(name, color);
  const id = serial();
  const half = width / 2;
  // Used for the fills, the clip and the rim alike. The bright streak finds its place by dash
  // length counted from the start of this path, so moving that start or reversing the path would
  // move the streak away from the left side.
  const skin = outline(model);
  const shine = mix(pale, '#ffffff', 0.6);
  const edge = mix(deep, '#000000', 0.55);
  // Overshoots the body by 2 on each side so that the seam reaches the edge. The same line is also
  // the upper border of the body's clip, which keeps seam and body together.
  const cut = `M${-half - 2} ${joint + slant}L${half + 2} ${joint - slant}`;
  const lines = isFinished ? contours(model) : '';
  // Later layers cover earlier ones. The dark pod fills the whole outline first, so the body,
  // clipped below the joint, has to follow it, and the seam must come after both. The button lies
  // outside the clips.
  return `<defs>
<linearGradient id="${id}b" x2="1"><stop stop-color="${edge}"/><stop offset=".03" stop-color="${mix(pale, '#ffffff', 0.24)}"/><stop offset=".13" stop-color="${shine}"/><stop offset=".22" stop-color="${mix(pale, '#ffffff', 0.2)}"/><stop offset=".46" stop-color="${pale}"/><stop offset=".76" stop-color="${deep}"/><stop offset=".95" stop-color="${edge}"/><stop offset=".985" stop-color="${mix(deep, '#ffffff', 0.3)}"/><stop offset="1" stop-color="${edge}"/></linearGradient>
<linearGradient id="${id}v" gradientUnits="userSpaceOnUse" x1="0" x2="0" y1="${joint}" y2="${bottom}"><stop stop-color="#fff" stop-opacity=".16"/><stop offset=".35" stop-color="#fff" stop-opacity="0"/><stop offset=".4" stop-opacity="0"/><stop offset=".72" stop-opacity=".1"/><stop offset="1" stop-opacity=".42"/></linearGradient>
<linearGradient id="${id}p" x2="1"><stop stop-color="#050607"/><stop offset=".06" stop-color="#434b4f"/><stop offset=".2" stop-color="#30373a"/><stop offset=".5" stop-color="#1a1e20"/><stop offset=".93" stop-color="#0a0b0c"/><stop offset=".98" stop-color="#50595d"/><stop offset="1" stop-color="#0a0b0c"/></linearGradient>
<linearGradient id="${id}t" gradientUnits="userSpaceOnUse" x1="0" x2="0" y1="${top}" y2="${joint}"><stop stop-color="#fff" stop-opacity=".3"/><stop offset=".22" stop-color="#fff" stop-opacity=".03"/><stop offset="1" stop-opacity=".35"/></linearGradient>
<linearGradient id="${id}l" gradientUnits="userSpaceOnUse" x1="0" x2="${((joint - top - 30) * 2 * slant) / width}" y1="${top + 30}" y2="${joint}"><stop stop-color="#e8b878" stop-opacity="0"/><stop offset=".45" stop-color="#e8b878" stop-opacity=".1"/><stop offset=".5" stop-color="#e8b878" stop-opacity=".34"/><stop offset="1" stop-color="#a4622a" stop-opacity=".42"/></linearGradient>
<linearGradient id="${id}j" x2="1"><stop stop-color="${edge}"/><stop offset=".14" stop-color="#fff"/><stop offset=".5" stop-color="${mix(pale, '#ffffff', 0.45)}"/><stop offset="1" stop-color="${edge}"/></linearGradient>
<linearGradient id="${id}r" x2=".7" y2="1"><stop stop-color="${edge}"/><stop offset="1" stop-color="${mix(pale, '#ffffff', 0.55)}"/></linearGradient>
<linearGradient id="${id}d" x2=".7" y2="1"><stop stop-color="${mix(deep, '#000000', 0.15)}"/><stop offset="1" stop-color="${mix(pale, '#ffffff', 0.16)}"/></linearGradient>
<linearGradient id="${id}m" gradientUnits="userSpaceOnUse" x1="0" x2="0" y1="${button + 20}" y2="${bottom}"><stop stop-color="#fff" stop-opacity="0"/><stop offset=".5" stop-color="#fff"/><stop offset="1" stop-color="#fff" stop-opacity=".5"/></linearGradient>
<mask id="${id}f"><rect x="${-half}" y="${button}" width="${width}" height="${bottom - button}" fill="url(#${id}m)"/></mask>
<clipPath id="${id}c"><path d="${skin}"/></clipPath>
<clipPath id="${id}u"><path d="${cut}V${bottom + 9}H${-half - 2}Z"/></clipPath>
<filter id="${id}g" x="-2" y="-2" width="5" height="5"><feGaussianBlur stdDeviation="5"/></filter>
<filter id="${id}s" x="-2" y="-.2" width="5" height="1.4"><feGaussianBlur stdDeviation="1.3"/></filter>
</defs>
<path d="${skin}" fill="url(#${id}p)"/>
<g clip-path="url(#${id}c)">
<path d="M${-half * 0.62} ${joint + slant}V${top + 64}Q${-half * 0.6} ${top + 30} 0 ${top + 30}T${half * 0.62} ${top + 64}V${joint}Z" fill="url(#${id}l)"/>
<path d="${skin}" fill="url(#${id}t)"/>
<path d="${skin}" transform="translate(${width * 0.12} 9)" fill="none" stroke="#fff" stroke-opacity=".5" stroke-width="2.6" filter="url(#${id}s)" stroke-dasharray="0 ${width > 100 ? 395 : 590} 90 999"/>
<g clip-path="url(#${id}u)">
<path d="${skin}" fill="url(#${id}b)"/><path d="${skin}" fill="url(#${id}v)"/>
${lines && `<g mask="url(#${id}f)" fill="none"><path d="${lines}" transform="translate(.6 1.1)" stroke="${edge}" stroke-opacity=".55"/><path d="${lines}" stroke="${mix(pale, '#ffffff', 0.75)}" stroke-opacity=".6"/></g>`}
<rect x="${-half + width * 0.1}" y="${joint + slant + 8}" width="${width * 0.055}" height="${bottom - joint - slant - foot - 14}" rx="${width * 0.03}" fill="#fff" fill-opacity=".55" filter="url(#${id}s)"/>
</g>
<path d="${cut}" stroke="#000" stroke-opacity=".8" stroke-width="4.4"/><path d="${cut}" transform="translate(0 2.4)" stroke="url(#${id}j)" stroke-width="1.8"/>
</g>
<path d="${skin}" fill="none" stroke="#fff" stroke-opacity=".17" stroke-width="1"/>
<circle cy="${button}" r="${buttonSize + 4.3}" fill="url(#${id}r)"/>
<circle cy="${button}" r="${buttonSize + 3.2}" fill="#0b0d0e"/>
${isLit ? `<circle cy="${button}" r="${buttonSize + 1}" fill="none" stroke="${light}" stroke-width="7" opacity=".7" filter="url(#${id}g)"/>` : ''}
<circle cy="${button}" r="${buttonSize + 1}" fill="none" stroke="${isLit ? light : '#3a4144'}" stroke-width="2.6"/>
${isLit ? `<circle cy="${button}" r="${buttonSize + 1}" fill="none" stroke="#fff" stroke-opacity=".6" stroke-width=".9"/>` : ''}
<circle cy="${button}" r="${buttonSize - 1.2}" fill="url(#${id}d)"/>`;
}

/** Leans until the joint lies level. */
export const LEAN = 17.3;

type Pose = { x?: number; y?: number; size?: number; turn?: number };

/** A device in the one light of all pictures, which throws its shadow down to the right. */
export function posed(name: ModelName, color: string, look?: DeviceLook, pose: Pose = {}): string {
  // A turn left out means LEAN; an upright device has to ask for 0.
  const { x = 0, y = 0, size = 1, turn = LEAN } = pose;
  const id = serial();
  // The shadow grows with the device: 9 across and 12.6 down at size 1, twice that at size 2. Its
  // filter sits on the group around the turned device, so the tilt does not swing the shadow
  // round.
  const [aside, soft] = [9 * size, 9 * size];
  return (
    `<filter id="${id}" x="-.3" y="-.2" width="1.7" height="1.5"><feDropShadow dx="${aside}" dy="${aside * 1.4}" stdDeviation="${soft}" flood-opacity=".5"/></filter>` +
    `<g filter="url(#${id})">${at(x, y, device(name, color, look), size, turn)}</g>`
  );
}

/** The button and the metal around it, as near as a square of this size can come without the joint. */
export function surface(name: ModelName, color: string, isLit: boolean, size: number): string {
  const { joint, slant, button } = models[name];
  // Stretches the distance from the button to the lowest end of the joint to 0.52 of the square.
  // That is just over half, so the joint falls outside the upper edge: for zarq2 and a size of 100
  // the scale is 52 / 29, about 1.79.
  const scale = (size * 0.52) / (button - joint - slant);
  return at(0, -button * scale, device(name, color, { isLit }), scale);
}
