/*
 * Draws three devices in eight colours as a grid on one page and saves a screenshot, with optional
 * arguments for the rotation in degrees and the pixel scale.
 */
import { chromium } from 'playwright-core';
import { device } from '/work/main/scripts/art/device';

const b = await chromium.launch({ executablePath: '/usr/bin/chromium' });
const p = await b.newPage({
  viewport: { width: 1500, height: 1000 },
  deviceScaleFactor: Number(process.argv[3] ?? 1),
});
const C = ['BLACK', 'BLUE', 'RED', 'CYAN', 'PINK', 'GOLD', 'GLIMAR', 'RENNOX'];
let s = '';
C.forEach((c, i) =>
  ['zarq2', 'tovrel', 'cumbrel'].forEach((m, j) => {
    // Column 2 of row 1 lands at 460, 500. Even columns are drawn as finished.
    s += `<g transform="translate(${100 + i * 180} ${175 + j * 325}) rotate(${process.argv[2] ?? 0})">${device(m as never, 'SKIN_COLOR_' + c, { isFinished: i % 2 == 0 })}</g>`;
  }),
);
await p.setContent(
  `<body style="margin:0;background:linear-gradient(#203534,#1d1d1b)"><svg width=1500 height=1000>${s}</svg>`,
);
await p.screenshot({ path: '/tmp/art/try.png' });
await b.close();
