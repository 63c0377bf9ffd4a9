/*
 * Draws the frames of the PIN screen's clips as SVG text. A clip turns a moment from 0 to 1 into
 * the settings of one vault picture, and framesOf calls it for each frame. Since all clips share
 * that drawing, they join without a jump as long as one ends with the settings the next begins
 * with.
 */
import { at, BLACK, DEEP_MINT, disc, faded, glow, ground, MINT, mix, sloped, symbol } from './paint';

export const FRAMES_A_SECOND = 30;
const WIDTH = 480;
const HEIGHT = 1040;

/** What the vault looks like at one moment; every clip begins as the one before it ends. */
type Vault = {
  /** 0 fills the page, 1 leaves room for the digits. */
  withdrawn?: number;
  /** Where in its slow turn the dial is, 0 to 1. */
  phase?: number;
  /**
   * 0 is an open padlock in grey, 1 a closed one in mint.
   */
  locked?: number;
  /**
   * Progress from padlock to check mark; the burst shows only strictly between 0 and 1.
   */
  tick?: number;
};

/**
 * Eases from 0 to 1 and holds those values outside the range: for 0.1 to 0.4, moment 0.175 is a
 * quarter of the way and gives 0.15625. Start and end must differ, or the division fails.
 */
const between = (moment: number, start: number, end: number) => {
  const share = Math.min(1, Math.max(0, (moment - start) / (end - start)));
  return share * share * (3 - 2 * share);
};

const dial = Array.from({ length: 60 }, (_, index) => {
  const isLong = index % 5 === 0;
  return `<path transform="rotate(${index * 6})" d="M0 -142V${isLong ? -130 : -135}" stroke="#fff" stroke-opacity="${isLong ? 0.55 : 0.25}" stroke-width="2" stroke-linecap="round"/>`;
}).join('');

/**
 * While locking, the shackle sinks by 18 and its right end goes from -32 to 4, past the body's top
 * edge at -4.
 */
function padlock(locked: number): string {
  const shackle = `<path d="M-25 0V-22A25 25 0 0 1 25 -22V${-14 + 18 * locked}" transform="translate(0 ${-18 * (1 - locked)})" fill="none" stroke="#fff" stroke-width="11" stroke-linecap="round"/>`;
  const body = '<rect x="-42" y="-4" width="84" height="66" rx="15" fill="#fff"/>';
  const hole = `<circle cy="24" r="8" fill="${DEEP_MINT}"/><path d="M0 26V42" stroke="${DEEP_MINT}" stroke-width="7" stroke-linecap="round"/>`;
  return at(0, -8, shackle + body + hole);
}

function vault({ withdrawn = 0, phase = 0, locked = 0, tick = 0 }: Vault): string {
  const breath = (1 - Math.cos(phase * 2 * Math.PI)) / 2;
  const burst = tick > 0 && tick < 1 ? faded(1 - tick, ring(112 + 150 * tick, 6)) : '';
  const core =
    disc(98, mix('#35403f', MINT, locked), mix('#121515', DEEP_MINT, locked)) +
    faded(1 - between(tick, 0.45, 0.7), padlock(locked)) +
    faded(between(tick, 0.55, 0.9), at(0, 0, symbol('check', 118), 0.7 + 0.3 * between(tick, 0.55, 1)));
  // Long marks stand 30 degrees apart, so a phase of 1 turns the dial by 60 degrees onto an
  // identical picture and the loop closes. Locking adds 90, which fits the marks as well.
  const emblem = at(0, 0, dial, 1, phase * 60 + locked * 90) + burst + ring(112, 7) + core;
  const middle = -150 - 170 * withdrawn;
  return (
    sloped(mix(BLACK, '#2c3f3c', 0.5), '#111312', (fill) => ground(WIDTH, HEIGHT, fill)) +
    glow(0, middle, 330 - 130 * withdrawn + 24 * breath, MINT, 0.34 + 0.1 * breath + 0.2 * locked) +
    at(0, middle, emblem, 1 - 0.52 * withdrawn)
  );
}

/**
 * Declared after vault, which is fine because vault first runs when a frame is drawn.
 */
const ring = (radius: number, width: number) =>
  sloped(
    '#7ffff0',
    '#00a592',
    (fill) => `<circle r="${radius}" fill="none" stroke="${fill}" stroke-width="${width}"/>`,
  );

/**
 * The moment given to draw is a share of the clip, not seconds.
 */
type Clip = { seconds: number; isLoop?: boolean; draw: (moment: number) => string };

/** File below app/_assets/videos, without its ending. */
export const clips: Record<string, Clip> = {
  pin_splash_loop: { seconds: 4, isLoop: true, draw: (phase) => vault({ phase }) },
  pin_scale_down: { seconds: 0.8, draw: (moment) => vault({ withdrawn: between(moment, 0, 1) }) },
  pin_scaled_down_loop: { seconds: 4, isLoop: true, draw: (phase) => vault({ withdrawn: 1, phase }) },
  pin_scale_up: { seconds: 0.8, draw: (moment) => vault({ withdrawn: 1 - between(moment, 0, 1) }) },
  pin_secured: {
    seconds: 2.4,
    // The tick starts at 0.38, just before locking ends at 0.4, so the movements overlap.
    draw: (moment) => vault({ locked: between(moment, 0.1, 0.4), tick: between(moment, 0.38, 0.95) }),
  },
};

/** A loop leaves out its last picture, which is its first again. */
export function framesOf({ seconds, isLoop, draw }: Clip): string[] {
  const count = Math.round(seconds * FRAMES_A_SECOND);
  // A clip of 0.8 seconds has 24 frames and divides by 23, so it reaches exactly 1; a loop of 120
  // stops at 119/120.
  const last = isLoop ? count : count - 1;
  return Array.from(
    { length: count },
    (_, index) =>
      `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}" viewBox="${-WIDTH / 2} ${-HEIGHT / 2} ${WIDTH} ${HEIGHT}">${draw(index / last)}</svg>`,
  );
}
