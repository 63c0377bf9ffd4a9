/*
 * Draws the tutorial and story films as SVG, one moment at a time. drawMoment finds a scene by its
 * name, hands it the moment, and puts the returned drawing with backdrop and words into a frame.
 * The scenes keep nothing between two calls, so the moment alone decides the picture. They are
 * sums of SVG text in which later parts cover earlier ones, so the order of the terms matters.
 */
import { type ModelName, models } from '../../../scripts/art/device';
import { at, BLACK, faded, glow, ground, MINT, mix, sloped, symbol } from '../../../scripts/art/paint';
import { caption } from './caption';
import {
  AMBER,
  arc,
  bars,
  battery,
  between,
  card,
  clamp,
  echoes,
  flavours,
  gauge,
  opened,
  padlock,
  pin,
  ring,
  slider,
  streets,
  tick,
  unit,
  vapour,
  visit,
  wave,
} from './shapes';

/** The films of tutorials and stories; each scene gives the picture around the middle at one moment from 0 to 1. */
export type Scene = (moment: number) => string;

/**
 * With the zero point in the middle, the view runs from -240 to 240 across and from -520 to 520
 * downwards.
 */
export const WIDTH = 480;
export const HEIGHT = 1040;

/** Phones cut off the top and the bottom, and the words stand below: what counts is a little above the middle. */
const EYE = -80;
/**
 * Height of the first line of words; further lines follow at 340 and 376.
 */
export const CAPTION_Y = 304;

/**
 * One bar for each of the 24 hours, written on a scale of 10 and brought to the 0 to 1 that `week`
 * uses too.
 */
const day = [0, 0, 0, 0, 0, 0, 2, 4.5, 3, 5, 3.5, 6, 8, 5.5, 4, 5, 6.2, 9, 10, 8, 5.5, 4, 2, 1].map(
  (height) => height / 10,
);
const week = [0.55, 0.7, 0.5, 0.82, 0.95, 1, 0.64];

/**
 * Takes the model first and gives back a scene, so that one drawing serves all models. The
 * button's place is multiplied by the same 1.8 as the unit's size; change one without the other
 * and the ring leaves the button.
 */
const waking =
  (model: ModelName): Scene =>
  (t) => {
    const light = visit(t, 0.34, 0.97, 0.1);
    const touch = visit(t, 0.06, 0.42, 0.06);
    return (
      glow(0, 0, 320, MINT, 0.14 + 0.3 * light) +
      unit({ model, light, size: 1.8, turn: 0 }) +
      at(0, models[model].button * 1.8, ring(42 + 9 * wave(t, 6), 0.9 * touch, '#ffffff', 5))
    );
  };

const blinking =
  (model: ModelName): Scene =>
  (t) => {
    // The film has two parts, parted at 0.56: first the presses with the light held at 0.1, then
    // the light with no press, when the circle's opacity is 0. Each part is stretched to its own 0
    // to 1, so 0.28 and 0.78 are both halfway through theirs.
    const press = t < 0.56 ? wave(t / 0.56, 5) : 0;
    const light = t < 0.56 ? 0.1 : wave((t - 0.56) / 0.44, 4);
    return (
      glow(0, 0, 320, MINT, 0.12 + 0.3 * light) +
      unit({ model, light, size: 1.8, turn: 0 }) +
      at(
        0,
        models[model].button * 1.8,
        `<circle r="${(38 - 9 * press).toFixed(1)}" fill="#fff" opacity="${(0.7 * press).toFixed(3)}"/>`,
      )
    );
  };

/**
 * A key is the clip's name elsewhere too: clips.ts and feed.ts refer to it, and the film's file is
 * named after it. One that begins with `story-` gets the story layout.
 */
export const scenes: Record<string, Scene> = {
  'story-welcome': (t) =>
    glow(0, 0, 330, MINT, 0.3 + 0.1 * wave(t)) +
    unit({ model: 'zarq2', x: -128, y: 10 + 8 * wave(t + 0.3), size: 1, turn: -10, light: wave(t + 0.3) }) +
    unit({ model: 'tovrel', x: 128, y: 10 + 8 * wave(t + 0.6), size: 1, turn: 14, light: wave(t + 0.6) }) +
    unit({ y: 8 - 12 * wave(t), size: 1.35, turn: 3, light: 0.4 + 0.6 * wave(t, 2) }),
  'story-cloud': (t) =>
    glow(0, 0, 300, MINT, 0.25 + 0.2 * wave(t)) +
    vapour(t, -120, wave(t)) +
    unit({ y: 40, size: 1.2, turn: 0, light: 0.4 + wave(t) * 0.6 }) +
    at(0, 222, slider(0.12 + 0.76 * wave(t))),
  'story-find': (t) =>
    at(0, 0, streets, 1.08) + at(14, 30, echoes(t * 2, 20, 150)) + at(14, 30 - 22 * wave(t, 2), pin()),
  'story-usage': (t) =>
    glow(0, 0, 300, MINT, 0.2) +
    card(400, 330) +
    at(
      0,
      120,
      bars(week, (index) => visit(t, index * 0.05, 1, 0.18), 330, 5),
    ),
  'battery-level': (t) => {
    const isLow = t > 0.45 && t < 0.92;
    const tint = isLow ? AMBER : MINT;
    // The charge falls by 0.76, from 0.94 to 0.18, and gets the same 0.76 back at the end, so that
    // the film closes where it began. Both amounts must stay equal.
    const level = 0.94 - 0.76 * between(t, 0.05, 0.5) + 0.76 * between(t, 0.88, 1);
    return (
      glow(0, EYE, 290, tint, 0.3) +
      unit({ y: EYE - 40, light: wave(t, isLow ? 5 : 1), tint }) +
      at(0, 196, battery(level, tint))
    );
  },
  'battery-saver': (t) => {
    // One value drives the whole picture: at 0 the vapour is 0.55 and the light 1, at 1 they are
    // 0.1 and 0.35, while the battery grows to 1.08 of its size.
    const saving = visit(t, 0.3, 0.95, 0.15);
    return (
      glow(0, EYE, 290, MINT, 0.32 - 0.16 * saving) +
      vapour(t, -240, 0.55 - 0.45 * saving) +
      unit({ y: EYE - 20, light: 1 - 0.65 * saving, turn: 0 }) +
      glow(0, 196, 130, MINT, 0.4 * saving) +
      at(0, 196, battery(0.34), 1 + 0.08 * saving)
    );
  },
  'cloud-power': (t) => {
    // The rise is multiplied by what the later fall leaves over, so the power is back at 0 at the
    // end. The slider follows it from 0.1 to 0.9.
    const power = between(t, 0.15, 0.5) * (1 - between(t, 0.8, 1));
    return (
      glow(0, EYE, 290, MINT, 0.2 + 0.2 * power) +
      vapour(t, -190, 0.05 + 0.95 * power) +
      unit({ y: EYE + 50, size: 1.2, turn: 0 }) +
      at(0, 186, slider(0.1 + 0.8 * power, 330))
    );
  },
  'cloud-presets': (t) => {
    // Each third of the film picks one button: 0.5 gives 1. At moment 1 the product is 3, which
    // the minimum brings back to the last button.
    const chosen = Math.min(2, Math.floor(t * 3));
    const buttons = [0, 1, 2].map((index) => {
      const isChosen = index === chosen;
      // The inner dots have radii of 9, 16 and 23, so a stronger preset shows a larger dot.
      const face = `<circle r="44" fill="${isChosen ? MINT : '#2c3232'}"/><circle r="${9 + index * 7}" fill="${isChosen ? '#fff' : '#808888'}"/>`;
      return at((index - 1) * 120, 186, face, isChosen ? 1.1 : 1);
    });
    return (
      glow(0, EYE, 290, MINT, 0.2 + 0.1 * chosen) +
      vapour(t, -190, [0.1, 0.45, 0.95][chosen] ?? 0) +
      unit({ y: EYE + 50, size: 1.2, turn: 0 }) +
      buttons.join('')
    );
  },
  'find-map': (t) => {
    // The pin starts 240 above its place, at -300, and lands at -60, the height on which the ring
    // is centred.
    const fallen = between(t, 0.05, 0.28);
    return (
      at(0, EYE, streets) +
      at(-40, EYE + 20, ring(18 + 70 * between(t, 0.26, 0.7), 1 - between(t, 0.26, 0.7))) +
      at(-40, EYE + 20 - 240 * (1 - fallen), faded(visit(t, 0.05, 1, 0.06), pin()))
    );
  },
  'find-ping': (t) =>
    glow(0, EYE, 290, MINT, 0.25) +
    at(0, EYE, echoes(t * 3, 110, 260, visit(t, 0.12, 0.9, 0.08))) +
    unit({ y: EYE, light: wave(t, 8) }),
  'usage-day': (t) =>
    at(0, EYE, card(420, 330)) +
    at(
      0,
      EYE + 120,
      bars(day, (index) => visit(t, index * 0.018, 1, 0.15), 370, 18),
    ),
  'usage-week': (t) =>
    at(0, EYE, card(420, 330)) +
    at(
      0,
      EYE + 120,
      bars(week, (index) => visit(t, index * 0.05, 1, 0.15), 350),
    ) +
    (t > 0.46
      ? `<path d="M-178 ${EYE - 30}H${(-178 + 356 * visit(t, 0.45, 1, 0.2)).toFixed(1)}" stroke="#fff" stroke-width="5" stroke-linecap="round" stroke-dasharray="12 13"/>`
      : ''),
  'alert-limit': (t) =>
    glow(0, EYE, 290, MINT, 0.25) +
    at(0, EYE, gauge(0.75 * visit(t, 0.05, 1, 0.3))) +
    at(0, EYE, `<path d="M-154 0H-200" stroke="${AMBER}" stroke-width="11" stroke-linecap="round"/>`) +
    unit({ y: EYE, size: 0.82 }),
  'alert-reached': (t) => {
    const reached = visit(t, 0.42, 0.95, 0.06);
    // The colour changes in one step at the halfway mark, while the shaking below grows with
    // `reached`.
    const tint = reached > 0.5 ? AMBER : MINT;
    // Swings by at most 4 units to either side, and not at all while `reached` is 0.
    const shake = Math.sin(t * 110) * 4 * reached;
    return (
      glow(0, EYE, 290, tint, 0.3) +
      at(0, EYE, gauge(0.6 + 0.4 * between(t, 0.05, 0.42) - 0.4 * between(t, 0.95, 1), tint)) +
      unit({ x: shake, y: EYE, size: 0.82, tint })
    );
  },
  'pod-flavours': (t) => {
    // Running totals, not single shares: the five bounds make parts of 0.38, 0.26, 0.21 and 0.15.
    const shares = [0, 0.38, 0.64, 0.85, 1];
    const grown = visit(t, 0.04, 1, 0.35);
    const parts = flavours.map((color, index) => {
      const [start = 0, end = 1] = shares.slice(index, index + 2);
      // The offsets leave gaps between the arcs. While the ring is small they would put an end
      // before its start, so the maximum keeps it 0.002 ahead: at `grown` 0.1 the first arc runs
      // from 0.02 to 0.022, not to 0.008.
      return arc(150, start * grown + 0.02, Math.max(start * grown + 0.022, end * grown - 0.03), color, 36);
    });
    // Each quarter of the film shows one flavour; the minimum keeps moment 1 on the last.
    const shown = Math.min(3, Math.floor(t * 4));
    return (
      glow(0, EYE, 290, MINT, 0.2) +
      at(0, EYE, faded(clamp(grown * 8), parts.join(''))) +
      at(0, EYE, symbol('drop-100', 120, flavours[shown]))
    );
  },
  'pod-change': (t) =>
    glow(0, EYE, 290, MINT, 0.25) +
    opened(92 * visit(t, 0.1, 0.9, 0.26), { y: EYE + 50, light: t > 0.9 || t < 0.1 ? 1 : 0.1 }),
  'lock-swipe': (t) => {
    // The filled part grows from 84 to 340, the full width of the track, while the knob goes from
    // -128 to 128. Both use the same 256, which keeps the knob in the rounded end of the filling.
    const moved = visit(t, 0.12, 0.95, 0.25);
    return (
      glow(0, EYE - 60, 270, MINT, 0.2 + 0.2 * moved) +
      at(0, EYE - 80, padlock(moved), 1.9) +
      at(
        0,
        180,
        `<rect x="-170" y="-42" width="340" height="84" rx="42" fill="#2a3030"/><rect x="-170" y="-42" width="${(84 + 256 * moved).toFixed(1)}" height="84" rx="42" fill="${MINT}"/><circle cx="${(-128 + 256 * moved).toFixed(1)}" r="33" fill="#fff"/>`,
      )
    );
  },
  'lock-away': (t) => {
    // As it grows, phone and device move from 92 to 122 on either side of the middle, the light
    // and the rings fade, and the padlock appears.
    const away = visit(t, 0.1, 0.95, 0.3);
    const phone = `<rect x="-62" y="-126" width="124" height="252" rx="22" fill="#0d0f10" stroke="#78807f" stroke-width="4"/>${sloped(MINT, '#0e3b45', (fill) => `<rect x="-52" y="-116" width="104" height="232" rx="13" fill="${fill}" opacity=".75"/>`)}`;
    return (
      at(-92 - 30 * away, EYE - 30, phone) +
      unit({ x: 92 + 30 * away, y: EYE - 30, size: 0.92, turn: 0, light: 1 - away }) +
      at(4, EYE - 30, faded(1 - away, [1, 2].map((index) => ring(9 * index, 0.9)).join(''))) +
      at(92 + 30 * away, 156, faded(away, padlock(between(t, 0.35, 0.5))), 0.9)
    );
  },
  'pairing-wake-zarq2': waking('zarq2'),
  'pairing-wake-tovrel': waking('tovrel'),
  'pairing-wake-cumbrel': waking('cumbrel'),
  'pairing-mode-zarq2': blinking('zarq2'),
  'pairing-mode-tovrel': blinking('tovrel'),
  'pairing-mode-cumbrel': blinking('cumbrel'),
  'pairing-pod': (t) =>
    glow(0, 0, 300, MINT, 0.25) +
    opened(110 * (1 - between(t, 0.14, 0.5) * (1 - between(t, 0.94, 1))), {
      y: 40,
      light: visit(t, 0.52, 0.96, 0.06),
    }),
  'pairing-age': (t) =>
    glow(0, 0, 310, AMBER, 0.3) +
    sloped(AMBER, mix(AMBER, BLACK, 0.4), (fill) =>
      at(
        0,
        0,
        `<path d="M0 -150C50 -112 96 -104 124 -104V10C124 92 62 138 0 164C-62 138 -124 92 -124 10V-104C-96 -104 -50 -112 0 -150Z" fill="${fill}"/>`,
      ),
    ) +
    tick(visit(t, 0.25, 0.97, 0.2), 1.7),
};

/** Stories play in the upper part of a screen, of which a small phone shows little more than a square. */
const storyLayout = (drawing: string, words?: string) => at(0, -62, drawing, 0.8) + caption(words, 180);

const tutorialLayout = (drawing: string, words?: string) => drawing + caption(words, CAPTION_Y);

/**
 * The moment is held within 0 to 1. A name without a scene gives no error but a frame with only
 * the backdrop and the words.
 */
export function drawMoment(name: string, moment: number, words?: string): string {
  const drawing = scenes[name]?.(clamp(moment)) ?? '';
  const content = name.startsWith('story-') ? storyLayout(drawing, words) : tutorialLayout(drawing, words);
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}" viewBox="${-WIDTH / 2} ${-HEIGHT / 2} ${WIDTH} ${HEIGHT}">${backdrop}${content}</svg>`;
}

/**
 * The same for every frame, so it is made once. It is declared below drawMoment, which must
 * therefore not be called while this module is still loading.
 */
const backdrop = sloped(mix(BLACK, '#2c3f3c', 0.5), '#111312', (fill) => ground(WIDTH, HEIGHT, fill));
