import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { chromium } from 'playwright-core';
import { build, type Rollup } from 'vite';
import { findBrowser } from '../browser.mjs';

const ENTRY = 'scripts/bench/historyPage.ts';

/** The page's scripts by their path, built like the app itself. */
async function buildPage(): Promise<Map<string, string>> {
  const built = (await build({
    logLevel: 'error',
    build: { write: false, rollupOptions: { input: ENTRY, output: { entryFileNames: 'page.js' } } },
  })) as Rollup.RollupOutput;
  return new Map(
    built.output.flatMap((file) => (file.type === 'chunk' ? [[`/${file.fileName}`, file.code]] : [])),
  );
}

/** How the app takes a long history, measured in a browser since that is where it has to stay quick. */
export async function historyFigures(): Promise<Record<string, number>> {
  const scripts = await buildPage();
  const server = createServer(({ url = '/' }, response) => {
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
