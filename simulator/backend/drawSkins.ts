// Draws the pictures of the skins: CHROMIUM_PATH=... npx tsx simulator/backend/drawSkins.ts
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright-core';
import { palettes } from './skins';

type Palette = (typeof palettes)[keyof typeof palettes];
type Picture = { width: number; height: number; svg: string };

const folder = join(dirname(fileURLToPath(import.meta.url)), 'assets', 'skins');

const gradients = ({ ground, panel, primary, secondary, deep }: Palette) => `<defs>
<linearGradient id="ground" x2="0" y2="1"><stop stop-color="${ground}"/><stop offset="1" stop-color="${panel}"/></linearGradient>
<linearGradient id="bright" x2="1" y2="1"><stop stop-color="${secondary}"/><stop offset=".55" stop-color="${primary}"/><stop offset="1" stop-color="${deep}"/></linearGradient>
<radialGradient id="glow"><stop stop-color="${primary}" stop-opacity=".55"/><stop offset="1" stop-color="${primary}" stop-opacity="0"/></radialGradient>
</defs>`;

const waves = (width: number, top: number, height: number) =>
  [0, 1, 2]
    .map((layer) => {
      const y = top + layer * height * 0.28;
      const bend = height * 0.3;
      return `<path d="M0 ${y}C${width * 0.3} ${y - bend} ${width * 0.55} ${y + bend} ${width} ${y - bend * 0.4}V${top + height * 3}H0Z" fill="url(#bright)" opacity="${0.22 + layer * 0.18}"/>`;
    })
    .join('');

const device = (x: number, y: number, size: number) => `<g transform="translate(${x} ${y}) scale(${size})">
<rect x="-34" y="-150" width="68" height="300" rx="30" fill="#111"/>
<rect x="-34" y="-150" width="68" height="300" rx="30" fill="url(#bright)" opacity=".35"/>
<rect x="-20" y="-196" width="40" height="54" rx="12" fill="#0b0b0b"/>
<rect x="-27" y="-140" width="9" height="270" rx="4.5" fill="#fff" opacity=".16"/>
<circle cy="20" r="12" fill="none" stroke="#fff" stroke-width="3" opacity=".8"/></g>`;

const home = ({ panel }: Palette) => `<rect width="640" height="800" fill="url(#ground)"/>
<circle cx="320" cy="300" r="290" fill="url(#glow)"/>${waves(640, 400, 120)}${device(320, 290, 1)}
<path d="M0 560q0-36 36-36h568q36 0 36 36v240H0Z" fill="${panel}"/>
${[0, 1, 2].map((tile) => `<rect x="${44 + tile * 190}" y="574" width="172" height="132" rx="22" fill="none" stroke="url(#bright)" stroke-width="5"/><circle cx="${130 + tile * 190}" cy="628" r="20" fill="url(#bright)"/><rect x="${88 + tile * 190}" y="666" width="84" height="9" rx="4.5" fill="#fff" opacity=".7"/>`).join('')}
<rect x="44" y="732" width="552" height="44" rx="22" fill="url(#bright)"/>`;

const pictures = (palette: Palette): Record<string, Picture> => {
  const draw = (width: number, height: number, content: string): Picture => ({
    width,
    height,
    svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${gradients(palette)}${content}</svg>`,
  });
  return {
    icon: draw(144, 144, `<rect width="144" height="144" fill="url(#ground)"/>${waves(144, 60, 46)}`),
    unlocked: draw(640, 800, home(palette)),
    locked: draw(
      640,
      800,
      `<rect width="640" height="800" fill="#111"/><g opacity=".35">${home(palette)}</g><g fill="none" stroke="#fff" stroke-width="16"><path d="M272 390v-44a48 48 0 0 1 96 0v44"/></g><rect x="248" y="386" width="144" height="112" rx="22" fill="#fff"/>`,
    ),
    released: draw(
      780,
      1040,
      `<rect width="780" height="1040" fill="url(#ground)"/><circle cx="390" cy="430" r="420" fill="url(#glow)"/>${waves(780, 620, 190)}${device(390, 470, 1.7)}`,
    ),
  };
};

const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH, args: ['--no-sandbox'] });
const page = await browser.newPage();
for (const [id, palette] of Object.entries(palettes)) {
  mkdirSync(join(folder, id), { recursive: true });
  for (const [name, { width, height, svg }] of Object.entries(pictures(palette))) {
    const address = await page.evaluate(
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
      [svg, width, height] as const,
    );
    writeFileSync(join(folder, id, `${name}.webp`), Buffer.from(address.split(',')[1] ?? '', 'base64'));
  }
}
await browser.close();
