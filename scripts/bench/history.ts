import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { chromium } from 'playwright-core';
import { build, type Rollup } from 'vite';
import { findBrowser } from '../browser.mjs';

/** The page's scripts and those of its workers by their path, built like the app itself. */
async function buildPage(entry: string): Promise<Map<string, string>> {
  const built = (await build({
    logLevel: 'error',
    build: { write: false, rollupOptions: { input: entry, output: { entryFileNames: 'page.js' } } },
  })) as Rollup.RollupOutput;
  return new Map(
    built.output.flatMap((file) => {
      const script = file.type === 'chunk' ? file.code : file.source;
      return file.fileName.endsWith('.js') ? [[`/${file.fileName}`, String(script)]] : [];
    }),
  );
}

/** What the page measures, in a browser since that is where the app has to stay quick. */
export async function measurePage(entry: string): Promise<Record<string, number>> {
  const scripts = await buildPage(entry);
  /** What the page sends it can fetch again. */
  const sent = new Map<string, Buffer>();
  const server = createServer(async (request, response) => {
    const { url = '/', method } = request;
    if (method === 'PUT') {
      const parts: Buffer[] = [];
      for await (const part of request) parts.push(part);
      sent.set(url, Buffer.concat(parts));
    }
    if (sent.has(url)) {
      response.end(method === 'GET' ? sent.get(url) : '');
      return;
    }
    const script = scripts.get(url);
    response.setHeader('Content-Type', script ? 'text/javascript' : 'text/html');
    response.end(script ?? '<!doctype html><script type="module" src="/page.js"></script>');
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const browser = await chromium.launch({ executablePath: findBrowser(), args: ['--js-flags=--expose-gc'] });
  try {
    const page = await browser.newPage();
    await page.goto(`http://127.0.0.1:${(server.address() as AddressInfo).port}/`);
    await page.waitForFunction(() => 'measure' in globalThis);
    return await page.evaluate(() =>
      (globalThis as unknown as { measure(): Promise<Record<string, number>> }).measure(),
    );
  } finally {
    await browser.close();
    server.close();
  }
}

/** How the app takes a long history. */
export const historyFigures = () => measurePage('scripts/bench/historyPage.ts');
