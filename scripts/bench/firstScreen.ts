import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Browser, chromium, type Page } from 'playwright-core';
import { build } from 'vite';
import { startBackend } from '#simulator/backend/server';
import { findBrowser } from '../browser.mjs';
import { median } from './median';

const BARE_PAGE = 'scripts/bench/bare.html';
const ROUNDS = 21;
const QUIET_MS = 500;
/** A country of the first screen, which the bare page offers too. */
const COUNTRY = 'Deutschland';

type Visit = { milliseconds: number; bytes: number; files: Record<string, number> };

async function buildPages(outDir: string) {
  await build({ logLevel: 'error', build: { outDir } });
  await build({
    logLevel: 'error',
    build: { outDir, emptyOutDir: false, rollupOptions: { input: BARE_PAGE } },
  });
}

/** In the page: the time since the navigation at which a finger on the country's row would reach it. */
const whenReachable = (country: string) => {
  const rows = document.querySelectorAll('[role="button"], [role="radio"], [role="option"], button');
  const row = [...rows].find((element) => element.textContent?.includes(country));
  if (!row) return null;
  const { left, top, width, height } = row.getBoundingClientRect();
  const touched = document.elementFromPoint(left + width / 2, top + height / 2);
  return row.contains(touched) ? performance.now() : null;
};

/** The page has loaded everything once nothing more has arrived for a while. */
async function untilQuiet(page: Page, countFiles: () => number) {
  for (let known = -1; known < countFiles(); ) {
    known = countFiles();
    await page.waitForTimeout(QUIET_MS);
  }
}

/** A phone that has never seen the page opens it. */
async function visit(browser: Browser, url: string): Promise<Visit> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'en-GB' });
  try {
    await context.addInitScript(() =>
      localStorage.setItem('phone.permissions', JSON.stringify({ notifications: 'granted' })),
    );
    const page = await context.newPage();
    const files: Record<string, number> = {};
    page.on('requestfinished', async (request) => {
      const { responseBodySize } = await request.sizes();
      files[new URL(request.url()).pathname] = responseBodySize;
    });
    await page.goto(url, { waitUntil: 'commit' });
    const reached = await page.waitForFunction(whenReachable, COUNTRY, { polling: 'raf' });
    const milliseconds = Number(await reached.jsonValue());
    await untilQuiet(page, () => Object.keys(files).length);
    const bytes = Object.values(files).reduce((sum, size) => sum + size, 0);
    return { milliseconds, bytes, files };
  } finally {
    await context.close();
  }
}

/** Both pages come from the same server, by turns, so that whatever slows the machine slows both. */
export async function firstScreenFigures(): Promise<Record<string, number>> {
  const appFolder = await mkdtemp(join(tmpdir(), 'dozizu-bench-'));
  await buildPages(appFolder);
  const backend = await startBackend({ port: 0, appFolder });
  const browser = await chromium.launch({ executablePath: findBrowser() });
  try {
    const open = (path: string) => visit(browser, `${backend.url}/${path}`);
    const app: Visit[] = [];
    const bare: Visit[] = [];
    // The first visits have the server compress the files, and are not counted.
    await open('');
    await open(BARE_PAGE);
    for (let round = 0; round < ROUNDS; round += 1) {
      app.push(await open(''));
      bare.push(await open(BARE_PAGE));
    }
    if (process.env.BENCH_DEBUG) {
      const t = (v: Visit[]) => v.map((x) => Math.round(x.milliseconds)).join(' ');
      console.log(t(app), '\n', t(bare), median(app.map((x) => x.milliseconds)), median(bare.map((x) => x.milliseconds)));
      for (const v of [app[0], bare[0]])
        console.log(Object.entries(v!.files).sort((a, b) => b[1] - a[1]).map(([f, s]) => `${s} ${f}`).join('\n'));
    }
    return {
      'first-screen-ratio':
        median(app.map(({ milliseconds }) => milliseconds)) /
        median(bare.map(({ milliseconds }) => milliseconds)),
      'first-screen-kB': median(app.map(({ bytes }) => bytes)) / 1000,
    };
  } finally {
    await browser.close();
    await backend.close();
    await rm(appFolder, { recursive: true, force: true });
  }
}
