// Draws the films and pictures of the content service: npx tsx simulator/content/build/drawMedia.ts [part of a path ...]
// The films need ffmpeg.

import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright-core';
import type { Language } from '#platform/language';
import { drawOn } from '../../../scripts/art/canvas';
import { recordClip } from '../../../scripts/art/record';
import { findBrowser } from '../../../scripts/browser.mjs';
import { clipPath, picturePath } from './assetPaths';
import { languages } from './languages';
import { drawMoment, scenes } from './scenes';
import { drawStill, stills } from './stills';

const FRAMES_A_SECOND = 25;
const SECONDS = 4;

const folder = join(dirname(fileURLToPath(import.meta.url)), '..', 'assets');
const parts = process.argv.slice(2);

const browser = await chromium.launch({ executablePath: findBrowser() });
/**
 * All drawings share this one page, which is why each is awaited before the next begins.
 */
const page = await browser.newPage();

async function film(name: string, words?: string): Promise<Buffer> {
  // Gives 100 frames at the moments 0, 0.01 and so on to 0.99. Moment 1 is left out, so a scene
  // that ends as it began repeats without showing that picture twice.
  const count = FRAMES_A_SECOND * SECONDS;
  const frames: Buffer[] = [];
  for (let index = 0; index < count; index++) {
    frames.push(await drawOn(page, drawMoment(name, index / count, words)));
  }
  return recordClip(frames, FRAMES_A_SECOND);
}

/** What has words is made once for each language; the languages share the rest under one path. */
async function make(
  name: string,
  pathOf: (name: string, language: Language) => string,
  draw: (words?: string) => Promise<Buffer>,
): Promise<void> {
  // Keyed by path: a name without captions has the same path in each language and so ends up as
  // one entry, while a name with captions gets one for each.
  const versions = new Map<string, string | undefined>();
  for (const language of Object.keys(languages) as Language[]) {
    versions.set(pathOf(name, language), languages[language].captions[name]);
  }
  for (const [path, words] of versions) {
    // An argument matches anywhere in the path: `/videos/de/` draws just the films with German
    // words. Without arguments everything is drawn.
    if (parts.length > 0 && !parts.some((part) => path.includes(part))) continue;
    const file = join(folder, path);
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, await draw(words));
  }
}

for (const [name, still] of Object.entries(stills)) {
  await make(name, picturePath, (words) => drawOn(page, drawStill(still, words), 'image/webp'));
}
for (const name of Object.keys(scenes)) {
  await make(name, clipPath, (words) => film(name, words));
}
// An open browser would keep the script from ending.
await browser.close();
