/*
 * Draws five short films of a lock, each frame worked out from its moment alone, so frames can be
 * drawn in any order. Two loops show the lock waiting, large or small; the films between them
 * carry it from one place to the other, and the last turns it into a shield. Played in the order
 * listed, each film takes up the lock's place, size and arc where the one before left them.
 */
import { at, BLACK, DEEP_MINT, disc, faded, glow, ground, MINT, mix, sloped, symbol } from './paint';

/** Gives the picture at one moment from 0 to 1; `seconds` is how long the film runs. */
export type Film = { seconds: number; draw: (moment: number) => string };

export const FILM_WIDTH = 480;
export const FILM_HEIGHT = 1040;

const RADIUS = 108;
const BIG = { y: -118, size: 1 };
const SMALL = { y: -298, size: 0.5 };

type Place = typeof BIG;

/** Goes smoothly from 0 to 1 between two moments. */
const between = (moment: number, start: number, end: number) => {
  // Clamped, so the value rests at 0 before `start` and at 1 after `end`, which must differ. The
  // curve is level at both ends: a quarter of the way gives 0.0625 * 2.5 = 0.156.
  const share = Math.min(1, Math.max(0, (moment - start) / (end - start)));
  return share * share * (3 - 2 * share);
};

/**
 * Rises from 0 to 1 and returns to 0, so a loop's last moment meets its first.
 */
const wave = (moment: number) => (1 - Math.cos(moment * 2 * Math.PI)) / 2;

const moved = (from: Place, to: Place, share: number): Place => ({
  y: from.y + (to.y - from.y) * share,
  size: from.size + (to.size - from.size) * share,
});

const room = (light: number) =>
  sloped(mix(BLACK, '#2c3533', 0.5), mix(BLACK, '#000000', 0.18), (fill) =>
    ground(FILM_WIDTH, FILM_HEIGHT, fill),
  ) +
  glow(-148, -492, 566, MINT, 0.3 + 0.08 * light) +
  glow(283, 468, 468, DEEP_MINT, 0.18);

const circle = (radius: number, color: string, opacity: number, width: number) =>
  `<circle r="${radius.toFixed(1)}" fill="none" stroke="${color}" stroke-opacity="${opacity.toFixed(3)}" stroke-width="${width}"/>`;

/** A part of the ring around the lock, from the top and with the clock. */
function arc(share: number, turn = 0): string {
  // One dash as long as the share, then a gap of a full circumference so that no second dash
  // appears: 0.22 of 678.6 draws 149.3. A circle's outline starts at the right, hence the 90
  // degrees back to the top.
  const length = 2 * Math.PI * RADIUS;
  const drawn = `${(length * share).toFixed(1)} ${length.toFixed(1)}`;
  return `<circle r="${RADIUS}" fill="none" stroke="#5cf0dd" stroke-width="8" stroke-linecap="round" stroke-dasharray="${drawn}" transform="rotate(${(turn * 360 - 90).toFixed(2)})"/>`;
}

const lock = (icon: 'lock' | 'unlock', ring: string) =>
  sloped('#2f3a39', '#0f1111', (fill) => `<circle r="${RADIUS}" fill="${fill}"/>`) +
  circle(RADIUS, MINT, 0.28, 8) +
  ring +
  symbol(icon, 84);

/**
 * Two rings spread outwards half a loop apart. Each is fully transparent at age 0 and 1, so its
 * jump back to the start cannot be seen.
 */
const waiting = (moment: number, place: Place) =>
  room(wave(moment)) +
  at(
    0,
    place.y,
    glow(0, 0, 210 + 20 * wave(moment), MINT, 0.4) +
      [0, 0.5]
        .map((start) => (moment + start) % 1)
        .map((age) => circle(RADIUS + 74 * age, MINT, 0.3 * Math.sin(age * Math.PI), 2))
        .join('') +
      lock('unlock', arc(0.22, moment)),
    place.size,
  );

/**
 * `closed` lengthens the arc from 0.22, the length it has while waiting, to the full ring.
 */
const moving = (place: Place, closed = 0) =>
  room(0) +
  at(0, place.y, glow(0, 0, 210, MINT, 0.4) + lock('unlock', arc(0.22 + 0.78 * closed)), place.size);

/**
 * The shield fades in over the closed lock while a ring bursts outwards. The swell in size peaks
 * at 1.07 at moment 0.3 and is gone by 0.5.
 */
function secured(moment: number): string {
  const turned = between(moment, 0.12, 0.38);
  const burst = between(moment, 0.2, 0.9);
  const shield = disc(RADIUS, MINT, DEEP_MINT) + symbol('shield-check', 112);
  return (
    room(Math.sin(burst * Math.PI)) +
    at(
      0,
      BIG.y,
      glow(0, 0, 210 + 50 * Math.sin(burst * Math.PI), MINT, 0.4 + 0.1 * turned) +
        circle(RADIUS + 130 * burst, '#5cf0dd', 0.6 * (1 - burst) * turned, 5) +
        lock('lock', arc(1)) +
        faded(turned, shield),
      1 + 0.07 * Math.sin(between(moment, 0.1, 0.5) * Math.PI),
    )
  );
}

/** The background of the PIN vault: a lock that makes room for the form, comes back and turns into a shield. */
export const vaultFilms = {
  pin_splash_loop: { seconds: 4, draw: (moment) => waiting(moment, BIG) },
  pin_scale_down: { seconds: 0.6, draw: (moment) => moving(moved(BIG, SMALL, between(moment, 0, 0.95))) },
  pin_scaled_down_loop: { seconds: 4, draw: (moment) => waiting(moment, SMALL) },
  pin_scale_up: {
    seconds: 1,
    // The ring starts to close at 0.3, while the lock is still moving until 0.6, and the last
    // twentieth stands still.
    draw: (moment) => moving(moved(SMALL, BIG, between(moment, 0, 0.6)), between(moment, 0.3, 0.95)),
  },
  pin_secured: { seconds: 1.6, draw: secured },
} satisfies Record<string, Film>;
