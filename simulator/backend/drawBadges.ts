// Draws the badges of the loyalty programme: npx tsx simulator/backend/drawBadges.ts
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright-core';
import { drawOn } from '../../scripts/art/canvas';
import { mix, sloped, symbol } from '../../scripts/art/paint';
import { findBrowser } from '../../scripts/browser.mjs';

/**
 * Found from the place of this script, so the pictures land there whatever folder the command is
 * run in.
 */
const folder = join(dirname(fileURLToPath(import.meta.url)), 'assets', 'badges');

/**
 * The key becomes the file name, followed by icon and colour. A badge yields two pictures, earned
 * and open, so six badges and two group icons make 14 files.
 */
const badges = {
  'first-device': ['bluetooth', '#00c7b1'],
  'own-power': ['autotune', '#5fa8d3'],
  'up-to-date': ['download', '#b58cff'],
  'found-again': ['location-mark', '#f2545b'],
  recycler: ['reopen-app', '#7fc96b'],
  friend: ['user', '#f8ab28'],
} as const;
const groupIcons = { 'group-device': 'device', 'group-planet': 'star-filled' } as const;

/**
 * The shape lies around the origin, 160 wide and 184 high. The earned badge's stroke of 12 adds 6
 * on each side, so its tips end at 98, just inside the view box's 100.
 */
const HEXAGON = 'M0 -92 80 -46V46L0 92 -80 46V-46Z';

/**
 * The drawing is always 200 units wide; size only sets the pixels.
 */
const svg = (size: number, drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="-100 -100 200 200">${drawing}</svg>`;

const earned = (icon: string, color: string) =>
  sloped(
    mix(color, '#ffffff', 0.25),
    mix(color, '#000000', 0.45),
    (fill) =>
      `<path d="${HEXAGON}" fill="${fill}" stroke="${fill}" stroke-width="12" stroke-linejoin="round"/>`,
  ) + symbol(icon as never, 84, '#ffffff');

/**
 * Takes no colour: a badge not yet earned is grey with a dashed edge.
 */
const open = (icon: string) =>
  `<path d="${HEXAGON}" fill="#2a2a2a" stroke="#6b6b6b" stroke-width="6" stroke-linejoin="round" stroke-dasharray="14 12"/>${symbol(icon as never, 84, '#8a8a8a')}`;

mkdirSync(folder, { recursive: true });
const browser = await chromium.launch({ executablePath: findBrowser() });
const page = await browser.newPage();
/**
 * Calls are awaited one by one because they share a single page.
 */
const save = async (name: string, source: string) =>
  writeFileSync(join(folder, `${name}.png`), await drawOn(page, source));

for (const [name, [icon, color]] of Object.entries(badges)) {
  await save(name, svg(210, earned(icon, color)));
  await save(`${name}-open`, svg(210, open(icon)));
}
for (const [name, icon] of Object.entries(groupIcons)) {
  await save(name, svg(88, symbol(icon as never, 170, '#00c7b1')));
}
await browser.close();
