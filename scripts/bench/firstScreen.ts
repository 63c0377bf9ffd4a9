import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Browser, chromium, type Page } from 'playwright-core';
import { build } from 'vite';
import { startBackend } from '#simulator/backend/server';
import { findBrowser } from '../browser.mjs';

const APP = '';
const BARE_PAGE = 'scripts/bench/bare.html';
const ROUNDS = 21;
const QUIET_MS = 1000;
/** A country of the first screen, which the bare page offers too. */
const COUNTRY = 'Deutschland';

type Visit = { milliseconds: number; bytes: number };

const median = (values: number[]) =>
  values.sort((one, other) => one - other)[values.length >> 1] ?? Number.NaN;

/** The app as it is delivered, and beside it the bare page, built with the same settings. */
async function buildPages(outDir: string) {
  await build({ logLevel: 'error', build: { outDir } });
  const rolldownOptions = { input: BARE_PAGE };
  await build({ logLevel: 'error', build: { outDir, emptyOutDir: false, rolldownOptions } });
}

/** In the page: the time since the navigation, once a finger on the country's row would reach it. */
const whenReachable = (country: string) => {
  const rows = document.querySelectorAll('[role="button"], [role="radio"], [role="option"], button');
  const row = [...rows].find((element) => element.textContent?.includes(country));
  if (!row) return null;
  const { left, top, width, height } = row.getBoundingClientRect();
  const touched = document.elementFromPoint(left + width / 2, top + height / 2);
  return row.contains(touched) ? performance.now() : null;
};

/** Counts what the page loads until nothing more comes, also what it loads behind its first screen. */
async function countBytes(page: Page, sizes: Promise<{ responseBodySize: number }>[]): Promise<number> {
  for (let known = -1; known < sizes.length; ) {
    known = sizes.length;
    await page.waitForTimeout(QUIET_MS);
  }
  return (await Promise.all(sizes)).reduce((sum, { responseBodySize }) => sum + responseBodySize, 0);
}

/** A phone that has never seen the page opens it. */
async function visit(browser: Browser, url: string): Promise<Visit> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'en-GB' });
  try {
    // The phone's question would wait for an answer.
    await context.addInitScript(() =>
      localStorage.setItem('phone.permissions', JSON.stringify({ notifications: 'granted' })),
    );
    const page = await context.newPage();
    const sizes: Promise<{ responseBodySize: number }>[] = [];
    page.on('requestfinished', (request) => sizes.push(request.sizes()));
    await page.goto(url, { waitUntil: 'commit' });
    const reached = await page.waitForFunction(whenReachable, COUNTRY, { polling: 'raf' });
    return { milliseconds: Number(await reached.jsonValue()), bytes: await countBytes(page, sizes) };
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
    // The first visits have the server compress the files, and are not counted.
    await open(APP);
    await open(BARE_PAGE);
    const app: Visit[] = [];
    const bare: Visit[] = [];
    for (let round = 0; round < ROUNDS; round += 1) {
      app.push(await open(APP));
      bare.push(await open(BARE_PAGE));
    }
    const timeOf = (visits: Visit[]) => median(visits.map(({ milliseconds }) => milliseconds));
    return {
      'first-screen-ratio': timeOf(app) / timeOf(bare),
      'first-screen-kB': median(app.map(({ bytes }) => bytes)) / 1000,
    };
  } finally {
    await browser.close();
    await backend.close();
    await rm(appFolder, { recursive: true, force: true });
  }
}
