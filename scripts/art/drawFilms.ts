// Draws the films of app/_assets: npx tsx scripts/art/drawFilms.ts [part of a file name ...]
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { chromium, type Page } from 'playwright-core';
import { findBrowser } from '../browser.mjs';
import { FILM_HEIGHT, FILM_WIDTH, type Film, vaultFilms } from './vaultFilms';

const FRAMES_A_SECOND = 25;
const BITS_A_SECOND = 700_000;

const folder = fileURLToPath(new URL('../../app/_assets/videos/', import.meta.url));

/**
 * The viewBox puts 0 0 in the middle of the frame, so films draw around that point.
 */
const svg = (content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${FILM_WIDTH}" height="${FILM_HEIGHT}" viewBox="${-FILM_WIDTH / 2} ${-FILM_HEIGHT / 2} ${FILM_WIDTH} ${FILM_HEIGHT}">${content}</svg>`;

/** Draws all frames first, then plays them to the recorder at their pace. */
async function record(page: Page, { seconds, draw }: Film): Promise<string> {
  const count = Math.round(FRAMES_A_SECOND * seconds);
  // Progress runs from 0 to just below 1, and the extra frame after the loop adds the end itself:
  // 4 seconds give 100 frames up to 0.99, then one at 1.
  const sources = Array.from({ length: count }, (_, index) => svg(draw(index / count)));
  sources.push(svg(draw(1)));
  // The callback runs inside the browser page and cannot see the names of this module, so all it
  // needs travels in the second argument and the film returns as base64 text.
  return page.evaluate(
    async ({ sources, width, height, rate, bits }) => {
      const images: ImageBitmap[] = [];
      for (const source of sources) {
        const image = new Image();
        image.src = `data:image/svg+xml,${encodeURIComponent(source)}`;
        // Decoding everything beforehand keeps that work out of the timed loop below.
        await image.decode();
        images.push(await createImageBitmap(image));
      }
      const canvas = Object.assign(document.createElement('canvas'), { width, height });
      const context = canvas.getContext('2d');
      const recorder = new MediaRecorder(canvas.captureStream(rate), {
        mimeType: 'video/mp4;codecs=avc1.42E01E',
        videoBitsPerSecond: bits,
      });
      const pieces: Blob[] = [];
      recorder.ondataavailable = ({ data }) => pieces.push(data);
      // The recorder hands over its last data before it reports the stop, so waiting for this
      // promise makes pieces complete.
      const stopped = new Promise((resolve) => {
        recorder.onstop = resolve;
      });
      recorder.start();
      const begun = performance.now();
      for (const [index, image] of images.entries()) {
        context?.drawImage(image, 0, 0);
        // Each due time counts from the start, not from the frame before, so small delays do not
        // add up: at 25 a second the first wait ends at 40 ms and the 25th at 1000 ms.
        const due = begun + ((index + 1) * 1000) / rate;
        await new Promise((resolve) => setTimeout(resolve, due - performance.now()));
      }
      recorder.stop();
      await stopped;
      const bytes = new Uint8Array(await new Blob(pieces).arrayBuffer());
      // btoa takes one character per byte.
      return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
    },
    { sources, width: FILM_WIDTH, height: FILM_HEIGHT, rate: FRAMES_A_SECOND, bits: BITS_A_SECOND },
  );
}

const parts = process.argv.slice(2);
const browser = await chromium.launch({ executablePath: findBrowser() });
const page = await browser.newPage();
mkdirSync(folder, { recursive: true });
for (const [name, film] of Object.entries(vaultFilms)) {
  // Without arguments all films are drawn.
  if (parts.length > 0 && !parts.some((part) => name.includes(part))) continue;
  writeFileSync(join(folder, `${name}.mp4`), Buffer.from(await record(page, film), 'base64'));
}
await browser.close();
