/** Draws the moving pictures of tutorials and stories; each scene gives the picture at one moment from 0 to 1. */
export type Scene = (moment: number) => string;

export const WIDTH = 480;
export const HEIGHT = 1040;

const MINT = '#00c7b1';
const BRIGHT = '#7ffff0';
const AMBER = '#f8ab28';
const MIDDLE = WIDTH / 2;

const defs = `<defs>
<clipPath id="map"><rect x="-190" y="-240" width="380" height="480" rx="26"/></clipPath>
<linearGradient id="ground" x2="0" y2="1"><stop stop-color="#0f2b2a"/><stop offset=".55" stop-color="#1d1d1b"/><stop offset="1" stop-color="#121211"/></linearGradient>
<linearGradient id="body" x2="1"><stop stop-color="#3d4244"/><stop offset=".3" stop-color="#23272a"/><stop offset="1" stop-color="#0c0e0f"/></linearGradient>
<linearGradient id="tip" x2="1"><stop stop-color="#555b5e"/><stop offset="1" stop-color="#17191b"/></linearGradient>
<linearGradient id="mint" x2="0" y2="1"><stop stop-color="${BRIGHT}"/><stop offset="1" stop-color="${MINT}"/></linearGradient>
<radialGradient id="mist"><stop stop-color="#e9fffc" stop-opacity=".55"/><stop offset="1" stop-color="#e9fffc" stop-opacity="0"/></radialGradient>
<radialGradient id="glow"><stop stop-color="${MINT}" stop-opacity=".42"/><stop offset="1" stop-color="${MINT}" stop-opacity="0"/></radialGradient>
<radialGradient id="warm"><stop stop-color="${AMBER}" stop-opacity=".42"/><stop offset="1" stop-color="${AMBER}" stop-opacity="0"/></radialGradient>
</defs>`;

const clamp = (value: number) => Math.min(1, Math.max(0, value));

/** Goes smoothly from 0 to 1 between two moments. */
const between = (moment: number, start: number, end: number) => {
  const share = clamp((moment - start) / (end - start));
  return share * share * (3 - 2 * share);
};

/** Comes and goes again, so that the clip can start over without a jump. */
const visit = (moment: number, start: number, end: number, fade = 0.1) =>
  between(moment, start, start + fade) * (1 - between(moment, end - fade, end));

const wave = (moment: number, times = 1) => (1 - Math.cos(moment * times * 2 * Math.PI)) / 2;

const at = (x: number, y: number, content: string, size = 1, turn = 0) =>
  `<g transform="translate(${x.toFixed(1)} ${y.toFixed(1)}) rotate(${turn.toFixed(1)}) scale(${size.toFixed(3)})">${content}</g>`;

const faded = (opacity: number, content: string) => `<g opacity="${opacity.toFixed(3)}">${content}</g>`;

const glow = (size: number, y = 470, tint = 'glow') =>
  `<circle cx="${MIDDLE}" cy="${y}" r="${size}" fill="url(#${tint})"/>`;

const ring = (radius: number, opacity: number, color = MINT, width = 4) =>
  `<circle r="${radius.toFixed(1)}" fill="none" stroke="${color}" stroke-width="${width}" opacity="${opacity.toFixed(3)}"/>`;

const pod = (color = '#17191b') =>
  `<rect x="-25" y="-52" width="50" height="66" rx="14" fill="url(#tip)"/><rect x="-17" y="-20" width="34" height="30" rx="7" fill="${color}"/>`;

const device = (
  light = 1,
  podAt = 0,
  podColor?: string,
  lightColor = MINT,
) => `${at(0, -150 + podAt, pod(podColor))}
<rect x="-44" y="-142" width="88" height="318" rx="30" fill="url(#body)"/>
<rect x="-35" y="-128" width="7" height="286" rx="3.5" fill="#fff" opacity=".13"/>
<circle cy="-62" r="15" fill="none" stroke="#5b6265" stroke-width="3"/>
<circle cy="-62" r="15" fill="none" stroke="${lightColor}" stroke-width="4" opacity="${light.toFixed(3)}"/>
<rect x="-12" y="104" width="24" height="5" rx="2.5" fill="${lightColor}" opacity="${(0.25 + light * 0.75).toFixed(3)}"/>`;

/** Vapour that rises from a point; `power` is its size from 0 to 1. */
function vapour(moment: number, y: number, power: number): string {
  let puffs = '';
  for (let index = 0; index < 11; index++) {
    const age = (moment * 2 + index / 11) % 1;
    const drift = Math.sin(index * 2.4) * (24 + 110 * power) * age;
    const size = (26 + 90 * power) * (0.35 + age);
    puffs += `<circle cx="${(MIDDLE + drift).toFixed(1)}" cy="${(y - age * (110 + 190 * power)).toFixed(1)}" r="${size.toFixed(1)}" fill="url(#mist)" opacity="${(Math.sin(age * Math.PI) * (0.35 + power * 0.6)).toFixed(3)}"/>`;
  }
  return puffs;
}

const card = (width: number, height: number, content = '') =>
  `<rect x="${-width / 2}" y="${-height / 2}" width="${width}" height="${height}" rx="26" fill="#2a2a2a"/>${content}`;

const padlock = (closed: number, color = MINT) =>
  `<path d="M-26 -8v-24a26 26 0 0 1 52 0v24" fill="none" stroke="${color}" stroke-width="11" stroke-linecap="round" transform="translate(0 ${((1 - closed) * -16).toFixed(1)}) rotate(${((1 - closed) * -16).toFixed(1)} -26 -8)"/><rect x="-42" y="-10" width="84" height="66" rx="16" fill="${color}"/><circle cy="20" r="8" fill="#1d1d1b"/>`;

const battery = (level: number, color = MINT) =>
  `<rect x="-66" y="-34" width="132" height="68" rx="18" fill="none" stroke="#fff" stroke-width="6"/><rect x="72" y="-12" width="9" height="24" rx="4" fill="#fff"/><rect x="-54" y="-22" width="${(108 * level).toFixed(1)}" height="44" rx="9" fill="${color}"/>`;

const slider = (value: number, width = 300) =>
  `<rect x="${-width / 2}" y="-5" width="${width}" height="10" rx="5" fill="#4a4a4a"/><rect x="${-width / 2}" y="-5" width="${(width * value).toFixed(1)}" height="10" rx="5" fill="url(#mint)"/><circle cx="${(width * (value - 0.5)).toFixed(1)}" r="20" fill="#fff"/>`;

const pin = (color = MINT) =>
  `<path d="M0 0C-34 -44 -44 -62 -44 -84a44 44 0 0 1 88 0c0 22 -10 40 -44 84Z" fill="${color}"/><circle cy="-84" r="17" fill="#1d1d1b"/>`;

const streets = `<g clip-path="url(#map)"><rect x="-190" y="-240" width="380" height="480" rx="26" fill="#24302f"/><g fill="none" stroke="#3c4c4a" stroke-width="13"><path d="M-200 -120 200 -170M-200 40 200 10M-200 190 200 150M-110 -250 -70 250M60 -250 90 250"/></g><path d="M-190 120Q-60 60 190 110v44Q-60 110 -190 168Z" fill="#1b4a5a"/><rect x="-52" y="-116" width="96" height="130" rx="12" fill="#2d463b"/></g>`;

const bars = (heights: readonly number[], grown: (index: number) => number, width: number, marked = -1) => {
  const step = width / heights.length;
  return heights
    .map((height, index) => {
      const tall = Math.max(6, height * 210 * grown(index));
      const fill = index === marked ? AMBER : 'url(#mint)';
      return `<rect x="${(-width / 2 + index * step + step * 0.18).toFixed(1)}" y="${(-tall).toFixed(1)}" width="${(step * 0.64).toFixed(1)}" height="${tall.toFixed(1)}" rx="${Math.min(9, step * 0.3).toFixed(1)}" fill="${fill}"/>`;
    })
    .join('');
};

const arc = (radius: number, from: number, to: number, color: string, width: number) => {
  const point = (share: number) => {
    const angle = (share * 360 - 90) * (Math.PI / 180);
    return `${(radius * Math.cos(angle)).toFixed(1)} ${(radius * Math.sin(angle)).toFixed(1)}`;
  };
  const isLong = to - from > 0.5 ? 1 : 0;
  return `<path d="M${point(from)}A${radius} ${radius} 0 ${isLong} 1 ${point(Math.min(to, from + 0.9999))}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round"/>`;
};

const gauge = (share: number, color = MINT) =>
  arc(120, 0, 0.9999, '#3a3a3a', 26) + (share > 0.01 ? arc(120, 0, share, color, 26) : '');

const tick = (drawn: number, size = 1) =>
  `<path d="M-30 4 -8 26 34 -22" transform="scale(${size})" fill="none" stroke="#fff" stroke-width="13" stroke-linecap="round" stroke-linejoin="round" stroke-dasharray="100" stroke-dashoffset="${(100 * (1 - drawn)).toFixed(1)}"/>`;

const day = [
  0, 0, 0, 0, 0, 0, 0.2, 0.45, 0.3, 0.5, 0.35, 0.6, 0.8, 0.55, 0.4, 0.5, 0.62, 0.9, 1, 0.8, 0.55, 0.4, 0.2,
  0.1,
];
const week = [0.55, 0.7, 0.5, 0.82, 0.95, 1, 0.64];
const flavourColors = ['#ffb11b', '#a23b9a', '#3ed6c5', '#f2545b'];

export const scenes: Record<string, Scene> = {
  'story-welcome': (t) =>
    glow(300 + 60 * wave(t)) +
    vapour(t, 330, 0.55) +
    at(MIDDLE, 530 - 14 * wave(t), device(wave(t, 2)), 1.25, 6 * Math.sin(t * 2 * Math.PI)),
  'story-cloud': (t) =>
    glow(260 + 90 * wave(t)) +
    vapour(t, 300, wave(t)) +
    at(MIDDLE, 470, device(0.4 + wave(t) * 0.6)) +
    at(MIDDLE, 730, slider(0.12 + 0.76 * wave(t))),
  'story-find': (t) =>
    at(MIDDLE, 470, streets) +
    at(
      MIDDLE + 14,
      500,
      [0, 1, 2]
        .map((index) => ring(20 + 130 * ((t * 2 + index / 3) % 1), 1 - ((t * 2 + index / 3) % 1)))
        .join(''),
    ) +
    at(MIDDLE + 14, 500 - 26 * wave(t, 2), pin()),
  'story-usage': (t) =>
    glow(280) +
    at(MIDDLE, 480, card(400, 380)) +
    at(
      MIDDLE,
      620,
      bars(week, (index) => visit(t, index * 0.05, 1, 0.18), 330, 5),
    ),
  'battery-level': (t) =>
    glow(260, 470, t > 0.45 && t < 0.9 ? 'warm' : 'glow') +
    at(MIDDLE, 420, device(wave(t, t > 0.45 ? 5 : 1), 0, undefined, t > 0.45 && t < 0.9 ? AMBER : MINT)) +
    at(
      MIDDLE,
      720,
      battery(
        0.94 - 0.76 * between(t, 0.05, 0.5) + 0.76 * between(t, 0.88, 1),
        t > 0.45 && t < 0.92 ? AMBER : MINT,
      ),
    ),
  'battery-saver': (t) =>
    glow(280) +
    vapour(t, 270, 0.75 - 0.5 * visit(t, 0.3, 0.95, 0.15)) +
    at(MIDDLE, 430, device(1 - 0.6 * visit(t, 0.3, 0.95, 0.15))) +
    at(MIDDLE, 730, battery(0.34)) +
    at(MIDDLE, 730, ring(70 + 40 * wave(t, 2), 0.6 * visit(t, 0.3, 0.95, 0.15), MINT, 6)),
  'cloud-power': (t) =>
    vapour(t, 330, 0.1 + 0.9 * between(t, 0.15, 0.5) * (1 - between(t, 0.8, 1))) +
    at(MIDDLE, 500, device(1)) +
    at(MIDDLE, 760, slider(0.1 + 0.8 * between(t, 0.15, 0.5) * (1 - between(t, 0.8, 1)), 340)),
  'cloud-presets': (t) => {
    const chosen = Math.min(2, Math.floor(t * 3));
    const buttons = [0, 1, 2].map((index) =>
      at(
        MIDDLE + (index - 1) * 122,
        760,
        `<circle r="46" fill="${index === chosen ? MINT : '#333'}"/><circle r="${10 + index * 7}" fill="${index === chosen ? '#fff' : '#8a8a8a'}"/>`,
        index === chosen ? 1.1 : 1,
      ),
    );
    return vapour(t, 330, [0.15, 0.5, 1][chosen] ?? 0) + at(MIDDLE, 500, device(1)) + buttons.join('');
  },
  'find-map': (t) =>
    at(MIDDLE, 470, streets) +
    at(MIDDLE - 60, 420 - 260 * (1 - between(t, 0.05, 0.3)), faded(visit(t, 0.05, 1), pin())) +
    at(MIDDLE - 60, 424, ring(18 + 60 * between(t, 0.3, 0.7), 1 - between(t, 0.3, 0.7))),
  'find-ping': (t) => {
    const shake = Math.sin(t * 90) * 5 * visit(t, 0.2, 0.85, 0.05);
    const rings = [0, 1, 2].map((index) => {
      const age = (t * 3 + index / 3) % 1;
      return at(MIDDLE, 480, ring(110 + 150 * age, (1 - age) * visit(t, 0.2, 0.9, 0.08), MINT, 7));
    });
    return glow(260) + rings.join('') + at(MIDDLE + shake, 480, device(wave(t, 8)), 1.05, shake);
  },
  'usage-day': (t) =>
    at(MIDDLE, 480, card(430, 400)) +
    at(
      MIDDLE,
      630,
      bars(day, (index) => visit(t, index * 0.018, 1, 0.15), 384, 18),
    ),
  'usage-week': (t) =>
    at(MIDDLE, 480, card(430, 400)) +
    at(
      MIDDLE,
      630,
      bars(week, (index) => visit(t, index * 0.05, 1, 0.15), 360),
    ) +
    `<path d="M60 478H${(60 + 360 * visit(t, 0.45, 1, 0.2)).toFixed(1)}" stroke="#fff" stroke-width="5" stroke-dasharray="14 12"/>`,
  'alert-limit': (t) =>
    glow(270) +
    at(MIDDLE, 470, gauge(0.75 * visit(t, 0.05, 1, 0.3))) +
    at(MIDDLE, 470, `<path d="M-166 0h-36" stroke="${AMBER}" stroke-width="12" stroke-linecap="round"/>`) +
    at(MIDDLE, 494, device(1), 0.36),
  'alert-reached': (t) => {
    const isReached = visit(t, 0.42, 0.95, 0.06);
    const shake = Math.sin(t * 110) * 4 * isReached;
    return (
      glow(300, 470, isReached > 0.5 ? 'warm' : 'glow') +
      at(
        MIDDLE,
        470,
        gauge(0.6 + 0.4 * between(t, 0.05, 0.42) - 0.4 * between(t, 0.95, 1), isReached > 0.5 ? AMBER : MINT),
      ) +
      at(MIDDLE + shake, 494, device(1, 0, undefined, isReached > 0.5 ? AMBER : MINT), 0.36, shake)
    );
  },
  'pod-flavours': (t) => {
    const shares = [0, 0.38, 0.64, 0.85, 0.99];
    const grown = visit(t, 0.04, 1, 0.35);
    const parts = flavourColors.map((color, index) =>
      arc(
        128,
        (shares[index] ?? 0) * grown,
        Math.max(0.002, ((shares[index + 1] ?? 1) - 0.035) * grown),
        color,
        38,
      ),
    );
    return (
      glow(280) +
      at(MIDDLE, 470, parts.join('')) +
      at(MIDDLE, 490, pod(flavourColors[Math.floor(t * 4) % 4]), 1.5)
    );
  },
  'pod-change': (t) => {
    const lifted = -150 * visit(t, 0.1, 0.9, 0.28);
    return (
      glow(280) +
      at(
        MIDDLE,
        540,
        device(t > 0.9 || t < 0.1 ? 1 : 0.15, lifted, t > 0.5 ? flavourColors[0] : flavourColors[2]),
        1.15,
      )
    );
  },
  'lock-swipe': (t) => {
    const moved = visit(t, 0.12, 0.95, 0.25);
    return (
      glow(250) +
      at(MIDDLE, 420, padlock(moved), 1.7) +
      at(
        MIDDLE,
        720,
        `<rect x="-170" y="-42" width="340" height="84" rx="42" fill="#2f2f2f"/><rect x="-170" y="-42" width="${(84 + 256 * moved).toFixed(1)}" height="84" rx="42" fill="url(#mint)"/><circle cx="${(-128 + 256 * moved).toFixed(1)}" r="34" fill="#fff"/>`,
      )
    );
  },
  'lock-away': (t) => {
    const away = visit(t, 0.1, 0.95, 0.3);
    const phone = `<rect x="-62" y="-126" width="124" height="252" rx="22" fill="#0d0f10" stroke="#6b6b6b" stroke-width="5"/><rect x="-50" y="-108" width="100" height="216" rx="10" fill="#123c39"/>`;
    return (
      at(MIDDLE - 62 - 60 * away, 470, phone) +
      at(MIDDLE + 74 + 66 * away, 470, device(1 - away), 0.78) +
      at(MIDDLE, 470, faded(1 - away, [1, 2].map((index) => ring(18 * index, 0.8)).join(''))) +
      at(MIDDLE + 74 + 66 * away, 720, faded(away, padlock(between(t, 0.35, 0.5))))
    );
  },
  'pairing-wake': (t) =>
    glow(200 + 120 * between(t, 0.3, 0.5)) +
    at(MIDDLE, 520, device(visit(t, 0.3, 0.97, 0.12)), 1.3) +
    at(MIDDLE, 440, ring(26 + 40 * between(t, 0.05, 0.3), 0.9 * visit(t, 0.02, 0.4, 0.06), '#fff', 5)),
  'pairing-mode': (t) => {
    const presses = t < 0.6 ? wave(t / 0.6, 5) : 0;
    const blink = t < 0.6 ? 0.15 : wave((t - 0.6) / 0.4, 4);
    return (
      glow(220 + 70 * blink) +
      at(MIDDLE, 520, device(blink, 0, undefined, '#4c9dff'), 1.3) +
      at(
        MIDDLE,
        440,
        `<circle r="${(30 - 8 * presses).toFixed(1)}" fill="#fff" opacity="${(0.75 * presses).toFixed(3)}"/>`,
      )
    );
  },
  'pairing-pod': (t) =>
    glow(270) +
    at(
      MIDDLE,
      540,
      device(
        visit(t, 0.55, 0.98, 0.08),
        -170 * (1 - visit(t, 0.12, 1, 0.12) * between(t, 0.12, 0.5)),
        flavourColors[2],
      ),
      1.2,
    ),
  'pairing-age': (t) =>
    glow(290) +
    at(
      MIDDLE,
      460,
      `<path d="M0 -150C50 -112 96 -104 124 -104V10C124 92 62 138 0 164C-62 138 -124 92 -124 10V-104C-96 -104 -50 -112 0 -150Z" fill="url(#mint)"/>${tick(visit(t, 0.25, 0.97, 0.2), 1.7)}`,
    ),
};

const star = (color: string) =>
  `<path d="M0 -44 13 -15 45 -12 21 10 28 41 0 25 -28 41 -21 10 -45 -12 -13 -15Z" fill="${color}"/>`;

const tiers = {
  explorer: '#8fb7a3',
  challenger: '#5fa8d3',
  innovator: '#b58cff',
  silver: '#c9d1d6',
  gold: '#f8ab28',
  platinum: '#dfe9ee',
  premium: '#00c7b1',
  supreme: '#f2545b',
  vip: '#ffe08a',
};

/** Pictures that stand still: name -> size and drawing around the middle. */
export const pictures: Record<string, { width: number; height: number; drawing: string; isClear?: boolean }> =
  {
    ...Object.fromEntries(
      Object.entries(tiers).map(([tier, color]) => [
        `tier-${tier}`,
        { width: 120, height: 100, isClear: true, drawing: star(color) },
      ]),
    ),
    'loyalty-logo': {
      width: 330,
      height: 110,
      isClear: true,
      drawing: [-1, 0, 1].map((place) => at(place * 92, 0, star(AMBER), place === 0 ? 1.15 : 0.8)).join(''),
    },
    'loyalty-open': {
      width: 48,
      height: 48,
      isClear: true,
      drawing:
        '<path d="M-14 14 14 -14M-8 -14h22v22" fill="none" stroke="#fff" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>',
    },
    ...Object.fromEntries(
      Object.entries({
        'icon-new': at(
          0,
          0,
          '<path d="M0 -44 11 -12 44 0 11 12 0 44 -11 12 -44 0 -11 -12Z" fill="url(#mint)"/>',
        ),
        'icon-tips':
          '<path d="M-15 24a36 36 0 1 1 30 0v10h-30Z" fill="url(#mint)"/><rect x="-13" y="39" width="26" height="8" rx="4" fill="#fff"/>',
        'icon-care': [0, 120, 240]
          .map((turn) =>
            at(0, 0, '<path d="M-18 -34h26l-5 -9 22 15 -22 15 5 -9h-21Z" fill="url(#mint)"/>', 1, turn),
          )
          .join(''),
      }).map(([name, drawing]) => [name, { width: 144, height: 144, drawing }]),
    ),
    'story-skins': {
      width: WIDTH,
      height: HEIGHT,
      drawing: ['#3fa9f5', MINT, '#b58cff']
        .map((color, index) =>
          at(
            (index - 1) * 128,
            (index - 1) ** 2 * 40 - 40,
            `<circle r="150" fill="${color}" opacity=".16"/>${device(1, 0, color, color)}`,
            0.95,
            (index - 1) * 9,
          ),
        )
        .join(''),
    },
    'story-recycle': {
      width: WIDTH,
      height: HEIGHT,
      drawing: `<circle r="270" fill="url(#glow)"/>${[0, 120, 240].map((turn) => at(0, -40, arc(170, 0.03, 0.26, MINT, 24) + at(168, 10, `<path d="M-38 -8 0 36 38 -8Z" fill="${MINT}"/>`), 1, turn)).join('')}${at(0, -20, device(0.3), 0.62)}`,
    },
    ...Object.fromEntries(
      Object.entries({
        'feed-flavours': flavourColors
          .map((color, index) =>
            at(
              -195 + index * 130,
              40,
              `<circle cy="-18" r="36" fill="${color}" opacity=".3"/>${pod(color)}`,
              1.7,
            ),
          )
          .join(''),
        'feed-device': `<circle r="230" fill="url(#glow)"/>${at(0, 0, device(1), 0.92, 14)}`,
        'feed-skins': ['#3fa9f5', MINT, '#b58cff']
          .map((color, index) => at(-160 + index * 160, 6, device(1, 0, color, color), 0.85, 10))
          .join(''),
        'feed-find': `${[70, 130, 190].map((radius) => ring(radius, 0.5, MINT, 5)).join('')}${at(0, 60, pin(), 1.3)}`,
        'feed-loyalty': `<circle r="220" fill="url(#warm)"/><path d="M0 -120 35 -40 122 -32 56 26 76 112 0 66 -76 112 -56 26 -122 -32 -35 -40Z" fill="${AMBER}"/>`,
        'feed-recycle': [0, 120, 240]
          .map((turn) =>
            at(
              0,
              0,
              arc(118, 0.03, 0.25, MINT, 22) + at(118, 4, `<path d="M-32 -6 0 32 32 -6Z" fill="${MINT}"/>`),
              1,
              turn,
            ),
          )
          .join(''),
        'feed-care': `<path d="M-150 -90h300a34 34 0 0 1 34 34v110a34 34 0 0 1 -34 34H-30l-70 62v-62h-50a34 34 0 0 1 -34 -34V-56a34 34 0 0 1 34 -34Z" fill="url(#mint)"/>${[-80, 0, 80].map((x) => `<circle cx="${x}" r="17" fill="#1d1d1b"/>`).join('')}`,
      }).map(([name, drawing]) => [name, { width: 660, height: 400, drawing }]),
    ),
  };

export const drawPicture = ({ width, height, drawing, isClear }: (typeof pictures)[string]) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${-width / 2} ${-height / 2} ${width} ${height}">${defs}${isClear ? '' : `<rect x="${-width / 2}" y="${-height / 2}" width="${width}" height="${height}" fill="url(#ground)"/>`}${drawing}</svg>`;

export const drawMoment = (scene: Scene, moment: number) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}" viewBox="0 0 ${WIDTH} ${HEIGHT}">${defs}<rect width="${WIDTH}" height="${HEIGHT}" fill="url(#ground)"/>${scene(moment)}</svg>`;
