/*
 * Puts the matching images of the app on one page and saves a screenshot of it, so that they can
 * be compared at a glance. The pictures are embedded as base64, so the page loads nothing from the
 * disk itself.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { chromium } from 'playwright-core';

const [out, pattern, h, bg] = process.argv.slice(2);
const root = '/work/main/app/_assets/images/';
/**
 * The pattern is tested against the path below root, so a folder name can select too.
 */
const files = (readdirSync(root, { recursive: true }) as string[])
  .filter((f) => /\.(png|webp|svg)$/.test(f) && new RegExp(pattern!).test(f))
  .sort();
const b = await chromium.launch({ executablePath: '/usr/bin/chromium' });
const p = await b.newPage({ viewport: { width: 1500, height: 400 }, deviceScaleFactor: 1 });
/**
 * Only svg needs a longer type; png and webp are named as their endings.
 */
const mime = (f: string) => (f.endsWith('svg') ? 'image/svg+xml' : 'image/' + f.split('.').pop());
await p.setContent(
  `<body style="margin:8px;background:${bg ?? '#1d1d1b'};display:flex;flex-wrap:wrap;gap:8px;color:#999;font:9px sans-serif">${files
    .map(
      (f) =>
        `<div style="max-width:420px;overflow:hidden"><img style="height:${h}px;display:block" src="data:${mime(f)};base64,${readFileSync(root + f).toString('base64')}">${f
          .split('/')
          .pop()!
          .slice(0, Number(h) / 5)}</div>`,
    )
    .join('')}`,
);
await p.waitForTimeout(300);
await p.screenshot({ path: `/tmp/art/${out}.png`, fullPage: true });
await b.close();
