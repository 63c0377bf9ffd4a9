// Draws the videos and pictures of the content service: npx tsx simulator/content/build/drawMedia.ts [name ...]
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { chromium, type Page } from 'playwright-core';
import { findBrowser } from '../../../scripts/browser.mjs';
import { drawMoment, drawPicture, HEIGHT, pictures, type Scene, scenes, WIDTH } from './scenes';

const FRAMES_A_SECOND = 25;
const SECONDS = 4;
const BITS_A_SECOND = 500_000;

const folder = join(dirname(fileURLToPath(import.meta.url)), '..', 'assets');

/** Draws all frames first, then plays them to the recorder at their pace. */
async function recordClip(page: Page, scene: Scene): Promise<string> {
  const count = FRAMES_A_SECOND * SECONDS;
  const frames = Array.from({ length: count }, (_, index) => drawMoment(scene, index / count));
  return page.evaluate(
    async ({ sources, width, height, rate, bits }) => {
      const images: ImageBitmap[] = [];
      for (const source of sources) {
        const image = new Image();
        image.src = `data:image/svg+xml,${encodeURIComponent(source)}`;
        await image.decode();
        images.push(await createImageBitmap(image));
      }
      const canvas = document.createElement('canvas');
      canvas.width = width;
      canvas.height = height;
      const context = canvas.getContext('2d');
      const recorder = new MediaRecorder(canvas.captureStream(rate), {
        mimeType: 'video/mp4;codecs=avc1.42E01E',
        videoBitsPerSecond: bits,
      });
      const pieces: Blob[] = [];
      recorder.ondataavailable = ({ data }) => pieces.push(data);
      const stopped = new Promise((resolve) => {
        recorder.onstop = resolve;
      });
      recorder.start();
      const begun = performance.now();
      for (const [index, image] of images.entries()) {
        context?.drawImage(image, 0, 0);
        const due = begun + ((index + 1) * 1000) / rate;
        await new Promise((resolve) => setTimeout(resolve, due - performance.now()));
      }
      recorder.stop();
      await stopped;
      const reader = new FileReader();
      const read = new Promise<string>((resolve) => {
        reader.onload = () => resolve(String(reader.result));
      });
      reader.readAsDataURL(new Blob(pieces));
      return read;
    },
    { sources: frames, width: WIDTH, height: HEIGHT, rate: FRAMES_A_SECOND, bits: BITS_A_SECOND },
  );
}

function drawStill(page: Page, picture: (typeof pictures)[string]): Promise<string> {
  return page.evaluate(
    async ([source, across, down]) => {
      const image = new Image();
      image.src = `data:image/svg+xml,${encodeURIComponent(source)}`;
      await image.decode();
      const canvas = document.createElement('canvas');
      canvas.width = across;
      canvas.height = down;
      canvas.getContext('2d')?.drawImage(image, 0, 0);
      return canvas.toDataURL('image/webp', 0.86);
    },
    [drawPicture(picture), picture.width, picture.height] as const,
  );
}

function save(path: string, address: string): void {
  const file = join(folder, path);
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, Buffer.from(address.slice(address.indexOf(',') + 1), 'base64'));
}

const names = process.argv.slice(2);
const isWanted = ([name]: [string, unknown]) => names.length === 0 || names.includes(name);
const browser = await chromium.launch({ executablePath: findBrowser() });
const page = await browser.newPage();
for (const [name, picture] of Object.entries(pictures).filter(isWanted)) {
  save(`pictures/${name}.webp`, await drawStill(page, picture));
}
for (const [name, scene] of Object.entries(scenes).filter(isWanted)) {
  save(`videos/${name}.mp4`, await recordClip(page, scene));
}
await browser.close();
