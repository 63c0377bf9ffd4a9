// Draws the pictures and clips of app/_assets: npx tsx scripts/art/draw.ts [part of a file name ...]
// The clips need ffmpeg; pngquant, when it is on PATH, makes the PNG files a third as large.
import { spawnSync } from 'node:child_process';
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright-core';
import { findBrowser } from '../browser.mjs';
import { drawOn } from './canvas';
import { clips, FRAMES_A_SECOND, framesOf } from './clips';
import { drawPicture, pictures } from './pictures';
import { recordClip } from './record';

const folder = fileURLToPath(new URL('../../app/_assets/', import.meta.url));

/** Fewer colours would dot the small soft pictures, which are drawn large. */
const SMALL = 20_000;

function fewerColors(picture: Buffer): Buffer {
  if (picture.length < SMALL) return picture;
  const { status, stdout } = spawnSync('pngquant', ['--speed', '1', '--quality', '70-98', '-'], {
    input: picture,
    maxBuffer: 2 ** 26,
  });
  return status === 0 && stdout.length < picture.length ? stdout : picture;
}

function save(path: string, bytes: Buffer): void {
  const file = join(folder, path);
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, bytes);
}

const parts = process.argv.slice(2);
const isWanted = ([name]: [string, unknown]) =>
  parts.length === 0 || parts.some((part) => name.includes(part));

const browser = await chromium.launch({ executablePath: findBrowser() });
const page = await browser.newPage();
for (const [name, picture] of Object.entries(pictures).filter(isWanted)) {
  const isWebp = name.endsWith('.webp');
  const bytes = await drawOn(page, drawPicture(picture), isWebp ? 'image/webp' : 'image/png');
  save(`images/${name}`, isWebp ? bytes : fewerColors(bytes));
}
for (const [name, clip] of Object.entries(clips).filter(isWanted)) {
  const frames: Buffer[] = [];
  for (const frame of framesOf(clip)) frames.push(await drawOn(page, frame));
  save(`videos/${name}.mp4`, recordClip(frames, FRAMES_A_SECOND));
}
await browser.close();
