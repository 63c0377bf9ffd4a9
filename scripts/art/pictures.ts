/*
 * Lists every picture by file name, each with its size, its density and a function that returns
 * the inner SVG. Files that exist once per device colour come from crossing a model's colour list
 * with rows of file pattern, colour words and drawing; the rest are written out singly or
 * generated from the feature list. Building these tables draws nothing: `draw` runs only when
 * `drawPicture` wraps its markup in an `svg` element. That element puts the origin in the middle,
 * so positions here are offsets from the centre and the edges lie at half the width and height.
 */
import { DeviceSkinColors } from '#app/foundation/devices';
import { bodyColors, type DeviceLook, device, type ModelName, posed, surface } from './device';
import { appName, brandName, flags, fontFaces } from './marks';
import {
  across,
  at,
  BLACK,
  DEEP_MINT,
  disc,
  faded,
  glow,
  ground,
  isPale,
  MINT,
  mix,
  sloped,
  symbol,
  waves,
} from './paint';

/** Lengths are those of the layout; `density` is how many pixels the file gives to each. */
export type Picture = { width: number; height: number; density: number; draw: () => string };

const { SKIN_COLOR_BLACK, SKIN_COLOR_BLUE, SKIN_COLOR_RED, SKIN_COLOR_CYAN } = DeviceSkinColors;
const { SKIN_COLOR_PINK, SKIN_COLOR_GOLD, SKIN_COLOR_GLIMAR, SKIN_COLOR_RENNOX } = DeviceSkinColors;

const FINISHED: DeviceLook = { isFinished: true };

const picture = (width: number, height: number, density: number, draw: () => string): Picture => ({
  width,
  height,
  density,
  draw,
});

/** The wall behind the devices: dark, with one soft light at the top left. */
const studio = (width: number, height: number, tint: string, strength = 0.5) =>
  sloped(mix('#2b2f30', tint, 0.16), '#111312', (fill) => ground(width, height, fill)) +
  glow(-width * 0.18, -height * 0.32, Math.max(width, height) * 0.75, tint, strength);

/**
 * What a row of the colour tables supplies: `ofEachColor` calls it once per colour word and gets a
 * picture that has not been drawn yet.
 */
type Drawing = (model: ModelName, color: string) => Picture;

const badge: Drawing = (model, color) =>
  picture(64, 64, 3, () => {
    // The pair of body colours also tints the backdrop, so the badge matches its device: 86% white
    // over the first colour at the top, 50% white over the second at the bottom.
    const [pale, deep] = bodyColors(model, color);
    const isWide = model === 'cumbrel';
    // The clip circle has radius 32, exactly half of the 64 square, so whatever part of the device
    // reaches past it is cut off. The fixed id works because it is defined once per picture.
    return `<clipPath id="round"><circle r="32"/></clipPath><g clip-path="url(#round)">${sloped(
      mix(pale, '#ffffff', 0.86),
      mix(deep, '#ffffff', 0.5),
      (fill) => ground(64, 64, fill),
    )}${posed(model, color, {}, { x: isWide ? -0.5 : -2.5, y: isWide ? 6 : 12.5, size: isWide ? 0.235 : 0.29 })}</g>`;
  });

/**
 * Takes the look first and the model and colour later, so one function serves both the finished
 * and the plain banner rows.
 */
const banner =
  (look: DeviceLook): Drawing =>
  (model, color) =>
    picture(342, 110, 1, () => {
      const [pale, deep] = bodyColors(model, color);
      return (
        studio(342, 110, mix(pale, deep, 0.5), 0.45) + posed(model, color, look, { x: 78, y: 22, size: 0.62 })
      );
    });

const card: Drawing = (model, color) =>
  picture(195, 350, 1, () => {
    const [pale, deep] = bodyColors(model, color);
    // A colour slightly nearer the deep end of the body. It is used twice: darkened by 62% black
    // for the top of the ground, and lightened a little for the glow above the middle.
    const light = mix(pale, deep, 0.55);
    return (
      sloped(mix(light, BLACK, 0.62), BLACK, (fill) => ground(195, 350, fill)) +
      glow(0, -86, 150, mix(light, '#ffffff', 0.12), 0.62)
    );
  });

const batteryNotice: Drawing = (model, color) =>
  picture(56, 56, 3, () => {
    const [pale, deep] = bodyColors(model, color);
    // The icon has to stand out on the disc, so the colour halfway between the two body colours
    // decides. A pair of '#ffffff' and '#c0c0c0' averages '#e0e0e0', brightness 224, above the
    // limit of 165, and gets the dark ink.
    const ink = isPale(mix(pale, deep, 0.5)) ? BLACK : '#ffffff';
    return disc(28, mix(pale, '#ffffff', 0.1), deep) + symbol('battery-30', 29, ink);
  });

/**
 * `isLit` is fixed by the row, which gives the active and inactive selector files the same drawing
 * in two states.
 */
const swatch =
  (isLit: boolean): Drawing =>
  (model, color) =>
    picture(56, 56, 3, () => surface(model, color, isLit, 56));

/** Home shows the device lying in its light, as long as the screen is wide. */
const hero =
  (look: DeviceLook, opacity = 1): Drawing =>
  (model, color) => {
    // Read as soon as the row is turned into a picture, not when it is drawn. `heroPoses` must
    // therefore be initialised before `devicePictures` is built, which its place between the two
    // ensures.
    const { turn, size, shadow } = heroPoses[model];
    // Faint versions are stored at one pixel per length, 376 by 175; full ones at 2.25, which
    // gives 846 by 394 after rounding.
    return picture(376, 175, opacity < 1 ? 1 : 2.25, () =>
      faded(
        opacity,
        `<filter id="floor" x="-.3" y="-2" width="1.6" height="5"><feGaussianBlur stdDeviation="9 5"/></filter>` +
          `<ellipse cx="6" cy="74" rx="${shadow}" ry="7" fill="#000" fill-opacity=".55" filter="url(#floor)"/>` +
          at(0, -6, device(model, color, look), size, turn),
      ),
    );
  };

/**
 * `turn` is in degrees and lays the device almost on its side. `shadow` is the horizontal radius
 * of the ellipse on the floor, so 128 makes a shadow 256 wide before the blur. A new model has to
 * be added here or the record does not compile.
 */
const heroPoses: Record<ModelName, { turn: number; size: number; shadow: number }> = {
  zarq2: { turn: 73, size: 1.06, shadow: 128 },
  tovrel: { turn: 74, size: 1, shadow: 122 },
  cumbrel: { turn: 74, size: 0.98, shadow: 104 },
};

/** The lines of the finish as ripples of light around the device. */
const heroSurroundings = picture(390, 243, 1.5, () => {
  // White that falls from 90% to nothing at the rim. Used as a mask, it lets the lines show in the
  // middle and fade out before the ellipse ends, so no outline appears.
  const spread =
    '<radialGradient id="near"><stop stop-color="#fff" stop-opacity=".9"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>';
  // With 17 lines at a gap of 13 the resting heights run from -110.5 to 97.5, which fills the
  // masked ellipse of half-height 112.
  return `${spread}<mask id="fade"><ellipse rx="195" ry="112" fill="url(#near)"/></mask><g mask="url(#fade)">${waves(400, 17, 13, 34, '#ffffff', 0.42)}</g>`;
});

/**
 * `file` holds one "*", and `words` is a list separated by single spaces, one word for each file
 * to make.
 */
type Row = readonly [file: string, words: string, draw: Drawing];

/**
 * Order is part of the data: the words of each row are matched to these colours by position.
 * Inserting or moving a colour shifts the meaning of every row that uses the list, while one added
 * at the end changes nothing until a row gets another word.
 */
const zarqColors = [
  SKIN_COLOR_BLACK,
  SKIN_COLOR_BLUE,
  SKIN_COLOR_RED,
  SKIN_COLOR_CYAN,
  SKIN_COLOR_PINK,
  SKIN_COLOR_GOLD,
  SKIN_COLOR_GLIMAR,
];
/**
 * Rows with three words stop before the fourth colour, so only those that also name it produce a
 * file for it.
 */
const cumbrelColors = [SKIN_COLOR_BLACK, SKIN_COLOR_BLUE, SKIN_COLOR_PINK, SKIN_COLOR_RENNOX];

/** "*" stands for the colour's word in the file name; the words follow the order of the colours. */
function ofEachColor(model: ModelName, colors: readonly string[], rows: readonly Row[]) {
  // The number of words decides the number of files: six words against the seven `zarqColors` make
  // six files and leave the last colour out. A word beyond the end of the colours falls back to
  // black. `replace` with a string changes the first "*" only.
  const entries = rows.flatMap(([file, words, draw]) =>
    words
      .split(' ')
      .map(
        (word, index) => [file.replace('*', word), draw(model, colors[index] ?? SKIN_COLOR_BLACK)] as const,
      ),
  );
  // Two rows that produce the same file name do not fail; the later one replaces the earlier.
  return Object.fromEntries(entries);
}

/**
 * Four rows per model: with and without the finish, each at full strength and at 30%, the latter
 * marked "(30)" in the file name. Inside this function `device` is the word for the file name and
 * hides the imported drawing function.
 */
const heroes = (device: string, words: string): Row[] => [
  [`homepage_device/${device}_Device+Marqel_*.png`, words, hero(FINISHED)],
  [`homepage_device/(30)${device}_Device+Marqel_*.png`, words, hero(FINISHED, 0.3)],
  [`homepage_device/${device}_DeviceOnly_*.png`, words, hero({})],
  [`homepage_device/(30)${device}_DeviceOnly_*.png`, words, hero({}, 0.3)],
];

/**
 * The same colour goes by different words in different rows: the fourth is Turquoise, Cyan, Azure
 * or Aqua, and the seventh is Silver in one row and Glimar in others. Position picks the colour
 * and the word only completes the file name, so the words must be kept as they are, capitals
 * included.
 */
const devicePictures = {
  ...ofEachColor('zarq2', zarqColors, [
    ['Zarq2_plus_*-in-circle.png', 'Black Blue Red Turquoise Rose Gold Silver', badge],
    ['FMV-*-Global-Active.png', 'Black Blue Red Cyan Pink Gold Glimar', badge],
    ['multi_device_global_*.png', 'black blue red cyan pink gold glimar', banner(FINISHED)],
    ['multi_device_cl_*.png', 'black blue red cyan pink gold glimar', banner({})],
    ['homepage_background/Zarq2+_BG_*.png', 'Black Blue Red Azure Rose Gold Glimar', card],
    [
      'notifications/Notification_Battery_*_Round_Zarq2+.png',
      'Black Blue Red Aqua Pink Gold Glimar',
      batteryNotice,
    ],
    ['selector_*_active.png', 'black blue red cyan pink gold glimar', swatch(true)],
    ['selector_*_inactive.png', 'black blue red cyan pink gold glimar', swatch(false)],
    ...heroes('Zarq2+', 'Black Blue Red Azure Rose Gold Glimar'),
  ]),
  ...ofEachColor('tovrel', zarqColors, [
    ['qelotovrel/side_menu_round_badge/QTR_*-in-circle.png', 'Black Blue Red Turquoise Rose Gold', badge],
    ['qelotovrel/fmv_marker/fmv_*_global_active.png', 'black blue red azure rose gold', badge],
    [
      'qelotovrel/manage_devices/manage_devices_banner_*_global.png',
      'black blue red azure rose gold',
      banner(FINISHED),
    ],
    [
      'qelotovrel/manage_devices/manage_devices_banner_*_cl.png',
      'black blue red azure rose gold',
      banner({}),
    ],
    ['homepage_background/Tovrel_BG_*.png', 'Black Blue Red Azure Pink Gold', card],
    ['notifications/Notification_Battery_*_Round.png', 'Black Blue Red Aqua Pink Gold', batteryNotice],
    [
      'qelotovrel/color_selector/Device-Colour-Selector-*-Active.png',
      'Black Blue Red Azure Rose Gold',
      swatch(true),
    ],
    [
      'qelotovrel/color_selector/Device-Colour-Selector-*-Inactive.png',
      'Black Blue Red Azure Rose Gold',
      swatch(false),
    ],
    ...heroes('Tovrel', 'Black Blue Red Azure Rose Gold'),
  ]),
  ...ofEachColor('cumbrel', cumbrelColors, [
    ['qelocumbrel/side_menu_round_badge/qtr_*_in_circle.png', 'black blue rose', badge],
    ['qelocumbrel/fmv_marker/fmv_*_global_active.png', 'black blue rose rennox', badge],
    ['qelocumbrel/manage_devices/manage_devices_banner_*_global.png', 'black blue rose', banner(FINISHED)],
    ['qelocumbrel/manage_devices/manage_devices_banner_*_cl.png', 'black blue rose', banner({})],
    ['homepage_background/Cumbrel_BG_*.png', 'Black', card],
    ['qelocumbrel/notifications/notification_battery_*_round.png', 'black blue rose', batteryNotice],
    ['qelocumbrel/color_selector/device_color_selector_*_active.png', 'black blue rose rennox', swatch(true)],
    [
      'qelocumbrel/color_selector/device_color_selector_*_inactive.png',
      'black blue rose rennox',
      swatch(false),
    ],
    ['homepage_device/cumbrel/Cumbrel_*.png', 'Black Blue Rose Rennox', hero(FINISHED)],
    ['homepage_device/cumbrel/(30)Cumbrel_*.png', 'Black Blue Rose', hero(FINISHED, 0.3)],
    ['homepage_device/cumbrel/(30)Cumbrel_DeviceOnly_*.png', 'Black Blue Rose', hero({}, 0.3)],
  ]),
};

/** Large soft shapes only: the phone smooths a few pixels better than any file keeps many. */
const backdrop = (draw: () => string) => picture(390, 844, 0.125, draw);

/**
 * Returns the drawing function itself, so the result can go straight to `backdrop`. One light sits
 * near the top left; the second has its centre beyond the right edge and gets 55% of the strength,
 * so 0.24 above means 0.132 below.
 */
const screenGround =
  (tint: string, strength: number, base = BLACK) =>
  () =>
    sloped(mix(base, '#2c3533', 0.5), mix(base, '#000000', 0.18), (fill) => ground(390, 844, fill)) +
    glow(-120, -400, 460, tint, strength) +
    glow(230, 380, 380, DEEP_MINT, strength * 0.55);

/** A street map out of focus. */
const blurredMap = () => {
  // The frame reaches 195 to each side and 422 up and down. Every street begins and ends outside
  // it, so no loose end shows.
  const streets = [
    'M-260 -320L240 -200L120 60L260 300',
    'M-240 60L120 60L-40 460',
    'M-120 -460L-60 -270L-180 460',
    'M60 -460L40 460',
  ];
  // Painting order matters: ground, blurred streets and spots, then a half-transparent dark layer
  // over all of them. That last layer is sharp but even, and it mutes the bright spot in the
  // middle.
  return `<filter id="far"><feGaussianBlur stdDeviation="16"/></filter>${ground(390, 844, '#141a1a')}<g filter="url(#far)">${streets.map((street) => `<path d="${street}" fill="none" stroke="#3d5552" stroke-width="30"/>`).join('')}<circle cx="-90" cy="-150" r="70" fill="#1d4a43"/><circle cx="140" cy="210" r="100" fill="#1b3f4e"/><circle cx="30" cy="-20" r="34" fill="${MINT}"/></g>${ground(390, 844, 'rgba(13,17,17,.52)')}`;
};

/** Each market shows a product line in one of two settings, so both share these. */
const settings = {
  plain: { tint: '#6f7f83', look: {} },
  finished: { tint: MINT, look: FINISHED },
};

/**
 * The density depends on the model: 342 by 235 becomes 599 by 411 pixels for 'cumbrel' and 770 by
 * 529 for the others.
 */
const choice = (model: ModelName, setting: keyof typeof settings, isComing = false) =>
  picture(342, 235, model === 'cumbrel' ? 1.75 : 2.25, () => {
    const { tint, look } = settings[setting];
    const size = model === 'cumbrel' ? 1.16 : 1.2;
    // `isLit` comes after the spread so that it decides whatever the look contains. A device still
    // to come is drawn unlit, then faded to 42% with a reminder badge on top.
    const shown = posed(model, SKIN_COLOR_BLACK, { ...look, isLit: !isComing }, { x: 74, y: 62, size });
    return (
      studio(342, 235, tint, 0.42) +
      faded(0.5, glow(92, 0, 170, tint, 0.55)) +
      (isComing
        ? faded(0.42, shown) + at(74, 0, disc(31, MINT, DEEP_MINT) + symbol('usage-reminder', 34))
        : shown)
    );
  });

/**
 * The icon's type is taken from `symbol`, so a name without a glyph is a compile error. Without
 * colours the disc gets the usual mint gradient.
 */
const notice = (icon: Parameters<typeof symbol>[0], from = MINT, to = DEEP_MINT) =>
  picture(56, 56, 3, () => disc(28, from, to) + symbol(icon, 29));

/**
 * 36 lengths at density 2 give the 72 by 72 pixels that the file names promise.
 */
const appIcon = (from: string, to: string, mark: string) =>
  picture(36, 36, 2, () =>
    sloped(
      from,
      to,
      (fill) =>
        `<rect x="-18" y="-18" width="36" height="36" rx="8.5" fill="${fill}"/>${symbol('qelo-logo', 24, mark)}`,
    ),
  );

/**
 * The content is halved, so a flag drawn 160 wide and 120 high around the origin fills the frame
 * exactly. The clip rounds its corners.
 */
const flag = (content: string) =>
  picture(
    80,
    60,
    2,
    () =>
      `<clipPath id="cloth"><rect x="-40" y="-30" width="80" height="60" rx="8"/></clipPath><g clip-path="url(#cloth)">${at(0, 0, content, 0.5)}</g>`,
  );

/**
 * The glow's radius is half the frame, so it has faded to nothing by the time it meets the edges.
 */
const emblem = (icon: Parameters<typeof symbol>[0], from: string, to: string) =>
  picture(120, 120, 2.5, () => glow(0, 0, 60, from, 0.5) + disc(38, from, to) + symbol(icon, 40));

/**
 * Each sentence is broken by hand into two lines, since SVG text does not wrap. The first sentence
 * is set bolder than the others, so the order shows in the picture.
 */
const warningLines = [
  ['This product contains nicotine which is', 'a highly addictive substance.'],
  ['Ce produit contient de la nicotine, une', 'substance créant une forte dépendance.'],
  ['Dieses Produkt enthält Nikotin: einen', 'Stoff, der sehr stark abhängig macht.'],
];

/**
 * The margin widens the frame on all four sides and adds a black ground: 14 gives 388 by 176
 * lengths, 0 gives 360 by 148 with no ground. The text stays where it is because it is placed from
 * the centre.
 */
const healthWarning = (margin: number) =>
  picture(360 + 2 * margin, 148 + 2 * margin, 2.5, () => {
    const lines = warningLines.flatMap((sentence, language) =>
      sentence.map(
        (line, index) =>
          `<text x="-112" y="${-51 + language * 47 + index * 17.5}" font-size="13" font-weight="${language === 0 ? 800 : 500}">${line}</text>`,
      ),
    );
    return `${fontFaces()}${margin > 0 ? ground(360 + 2 * margin, 148 + 2 * margin, '#000') : ''}${at(-145, 0, symbol('alert-triangle-outline', 40))}<g fill="#fff" font-family="Montserrat">${lines.join('')}</g>`;
  });

const lockState = (isLocked: boolean) =>
  picture(390, 400, 2, () => {
    // The seal, its icon and the light of the device all follow `isLocked`, so the two files
    // differ in state and not in layout.
    const seal = isLocked ? disc(34, '#4a5053', '#202426') : disc(34, MINT, DEEP_MINT);
    return (
      posed('zarq2', SKIN_COLOR_BLACK, { isFinished: true, isLit: !isLocked }, { y: -6, size: 1.16 }) +
      at(62, 78, seal + symbol(isLocked ? 'lock' : 'unlock', 32))
    );
  });

const scene = (draw: () => string) => picture(300, 300, 1.5, draw);

/**
 * Offsets and sizes are both multiplied by `size`, so the group scales as a whole: at 1.12 the
 * left device moves to -94.08 and is drawn at 0.896. Later markup covers earlier, which puts
 * 'zarq2' in front.
 */
const family = (size: number) =>
  posed('tovrel', SKIN_COLOR_BLUE, FINISHED, { x: -84 * size, y: 26 * size, size: 0.8 * size }) +
  posed('cumbrel', SKIN_COLOR_PINK, {}, { x: 92 * size, y: 52 * size, size: 0.8 * size }) +
  posed('zarq2', SKIN_COLOR_BLACK, FINISHED, { x: 6 * size, y: 0, size: size });

/**
 * The browser tab icon spells out its colours instead of using BLACK and MINT, so a change to
 * those constants does not reach it. The rings of the pairing picture get their opacity from the
 * radius, 0.4, 0.225 and 0.05; a ring of 150 or more would be invisible.
 */
const assets = {
  'DoZizuLogo.png': picture(121, 20, 4, () => appName()),
  'qelo_brand_logo.webp': picture(76, 24, 4, () => brandName()),
  'icons/general/dozizu_app_icon_global_72x72.png': appIcon('#2c3a39', '#0d0f0f', MINT),
  'icons/general/dozizu_app_icon_fr_72x72.png': appIcon('#ffffff', '#dfe8e7', '#00796d'),
  'browser_tab.png': picture(
    32,
    32,
    1,
    () =>
      '<rect x="-16" y="-16" width="32" height="32" rx="8" fill="#1d1d1b"/>' +
      '<path d="M-6 -8h5a8 8 0 0 1 0 16h-5z" fill="none" stroke="#00c7b1" stroke-width="3"/>',
  ),
  'flag_ca.webp': flag(flags.flag_ca),
  'flag_uk.webp': flag(flags.flag_uk),
  'flag_de.webp': flag(flags.flag_de),
  'flag_fr.webp': flag(flags.flag_fr),
  'flag_ie.webp': flag(flags.flag_ie),
  'flag_sa.png': flag(flags.flag_sa),

  'bg_rect.png': backdrop(screenGround(MINT, 0.24)),
  'bg_rect_muted.png': backdrop(screenGround('#8aa3a0', 0.12)),
  'bg_rect_mid.png': backdrop(screenGround(MINT, 0.15)),
  'bg_rect_panel.png': backdrop(screenGround(MINT, 0.17, '#2a2a2a')),
  'bg_color_black.png': picture(342, 90, 1, () =>
    across('#33393a', '#191b1b', (fill) => ground(342, 90, fill)),
  ),
  'what_is_a_session_bkg.png': picture(
    390,
    120,
    1.5,
    () =>
      across('#00806f', '#00566b', (fill) => ground(390, 120, fill)) +
      waves(400, 12, 13, 22, '#ffffff', 0.12),
  ),
  'get_started.webp': picture(
    390,
    844,
    2,
    () =>
      studio(390, 844, MINT, 0.42) + at(0, -60, waves(400, 16, 15, 40, MINT, 0.2)) + at(0, -70, family(1.12)),
  ),
  'bg_data_restored.webp': backdrop(screenGround(MINT, 0.45)),

  'soft_av_age.webp': picture(
    260,
    260,
    2,
    () =>
      glow(0, 0, 130, MINT, 0.5) +
      sloped('#2f3a39', '#0f1111', (fill) => `<circle r="88" fill="${fill}"/>`) +
      sloped(
        '#7ffff0',
        '#00a592',
        (fill) => `<circle r="92" fill="none" stroke="${fill}" stroke-width="7"/>`,
      ),
  ),
  'device_paired_locked.webp': lockState(true),
  'device_paired_unlocked.webp': lockState(false),
  'choose_zarq2_black_ca_light.webp': choice('zarq2', 'plain'),
  'choose_zarq2_black_global.webp': choice('zarq2', 'finished'),
  'choose_zarq3_black_ca_light.webp': choice('tovrel', 'plain'),
  'choose_zarq3_black_global.webp': choice('tovrel', 'finished'),
  // The two sets of this model go by the opposite names: each stands beside the other models' other set.
  'qelocumbrel/pairing_choose_device/choose_cumbrel_black_ca_light.png': choice('cumbrel', 'finished'),
  'qelocumbrel/pairing_choose_device/choose_cumbrel_black_global.png': choice('cumbrel', 'plain'),
  'qelocumbrel/pairing_choose_device/choose_cumbrel_black_comingsoon_ca_light.png': choice(
    'cumbrel',
    'finished',
    true,
  ),
  'qelocumbrel/pairing_choose_device/choose_cumbrel_black_comingsoon_global.png': choice(
    'cumbrel',
    'plain',
    true,
  ),

  'device_pairing.webp': scene(
    () =>
      [70, 105, 140]
        .map(
          (r) =>
            `<circle r="${r}" fill="none" stroke="${MINT}" stroke-opacity="${0.75 - r / 200}" stroke-width="2"/>`,
        )
        .join('') + posed('zarq2', SKIN_COLOR_BLACK, { light: '#4c9dff' }, { size: 0.85 }),
  ),
  'device_paired_device.webp': scene(() => posed('zarq2', SKIN_COLOR_BLACK, FINISHED, { size: 0.9 })),
  'device_paired_mask.png': scene(() => glow(0, 0, 150, MINT, 0.6)),
  'customise_color_mask.webp': scene(() => glow(0, 0, 150, '#ffffff', 0.45)),
  'delete_data_hold_device.webp': scene(
    () =>
      posed('zarq2', SKIN_COLOR_BLACK, {}, { size: 0.9 }) +
      at(
        8,
        -26,
        '<circle r="24" fill="#fff" fill-opacity=".22"/><circle r="24" fill="none" stroke="#fff" stroke-width="2"/>',
      ),
  ),
  'delete_data_plug_device.webp': scene(
    () =>
      '<path d="M0 110V150" stroke="#111" stroke-width="13"/><path d="M0 110V150" stroke="#59646a" stroke-width="9"/><rect x="-11" y="92" width="22" height="30" rx="5" fill="#8f9aa0"/>' +
      posed('zarq2', SKIN_COLOR_BLACK, {}, { y: -26, size: 0.82, turn: 0 }),
  ),

  'notification.webp': notice('bell'),
  'notifications/Notification_Firmwear_Purple_Round.png': notice('reopen-app', '#9a4df0', '#5709a4'),
  'notifications/Notification_Firmwear_Red_Round.png': notice('alert-triangle-outline', '#d0485f', '#79162b'),
  'notifications/Notification_Logo_Qelo_Black_Round.png': notice('qelo-logo', '#3c4142', '#111212'),
  'notifications/Notification_Battery_Qelo_Grandient_Round.png': notice('battery-30'),
  'notifications/Notification_Cloud_Control_Qelo_Grandient_Round.png': notice('puff'),
  'notifications/Notification_Roza_de_Vaza_Qelo_Grandient_Round.png': notice('location-mark'),
  'notifications/Notification_Logo_Qelo_Grandient_Round.png': notice('qelo-logo'),
  'notifications/Notification_Usage_Tracker_Qelo_Grandient_Round.png': notice('usage'),

  'fmv_blur_mask.png': picture(390, 844, 0.25, blurredMap),
  'roza_de_vaza_optin_mask.png': picture(390, 844, 0.25, blurredMap),
  'google_map_powered.webp': picture(36, 36, 3, () => symbol('map', 30)),
  'health_warning.webp': healthWarning(14),
  'health_warning_no_padding.webp': healthWarning(0),
  'mss_failure_icon.webp': emblem('alert-triangle-outline', '#d0485f', '#79162b'),
  'shield_data_restored.webp': emblem('shield-check', MINT, DEEP_MINT),
};

/** A tile's picture lies under a white icon and its label, so it stays dark and quiet. */
const tile = (width: number, tint: string, motif: (half: number) => string) =>
  picture(
    width,
    98,
    2,
    () =>
      sloped(mix(tint, '#1c2020', 0.58), '#16191a', (fill) => ground(width, 98, fill)) +
      glow(-width * 0.3, -46, 90, tint, 0.4) +
      motif(width / 2),
  );

/**
 * Each ring is 0.025 fainter than the one inside it, starting from 0.2. Six rings end at 0.075,
 * and a ninth would reach zero.
 */
const rings = (x: number, y: number, count: number, gap: number) =>
  Array.from(
    { length: count },
    (_, index) =>
      `<circle cx="${x}" cy="${y}" r="${(index + 1) * gap}" fill="none" stroke="#fff" stroke-opacity="${0.2 - index * 0.025}"/>`,
  ).join('');

/**
 * Columns stand 11 apart, and half the width divided by 5.5 counts how many fit: 8 in a tile of
 * 98, 31 in one of 342.
 */
const columns = (half: number) =>
  Array.from({ length: Math.floor(half / 5.5) }, (_, index) => {
    // A sine and a repeating step of three make the heights uneven but the same on every run,
    // between 14 and 50. The first is 14 + 12 + 0 = 26. The bars stand on the lower edge of the
    // tile, which lies at 49.
    const height = 14 + 24 * (0.5 + 0.5 * Math.sin(index * 0.9)) + (index % 3) * 6;
    return `<rect x="${-half + 4 + index * 11}" y="${49 - height}" width="6" height="${height}" rx="3" fill="#fff" fill-opacity=".09"/>`;
  }).join('');

/**
 * `look` only completes the file name; it does not affect the drawing. Each motif is given half
 * the tile's width, so it can keep its relative place in both shapes: 0.6 of it is 29.4 in the
 * square and 102.6 in the rectangle.
 */
const features: readonly (readonly [
  name: string,
  look: string,
  tint: string,
  motif: (half: number) => string,
])[] = [
  ['Cloud_Control', 'Default', MINT, (half) => at(0, 14, waves(half * 2.1, 9, 8, 13, '#ffffff', 0.16))],
  ['Usage_Tracker', 'Decorative', '#2a8fc0', columns],
  ['Roza_De_Vaza', 'Default', '#4f9e6f', (half) => rings(half * 0.55, 26, 6, 15)],
  [
    'Recharge_Reminders',
    'Decorative',
    '#b9812d',
    (half) => at(half * 0.6, 18, faded(0.1, symbol('battery-in-charge', 92)), 1, -14),
  ],
  [
    'Usage_Alerts',
    'Decorative',
    '#8c4b9e',
    (half) => at(half * 0.6, 18, faded(0.1, symbol('usage-reminder', 92)), 1, 12),
  ],
];

/**
 * Every feature gives two files, such as
 * 'Home_Assets_Feature_Cloud_Control_BG_Only_Square_Default.png', both drawn by the same `tile` at
 * different widths.
 */
const featurePictures = Object.fromEntries(
  features.flatMap(([name, look, tint, motif]) =>
    (
      [
        ['Square', 98],
        ['Rectangle', 342],
      ] as const
    ).map(([shape, width]) => [
      `homepage_features/Home_Assets_Feature_${name}_BG_Only_${shape}_${look}.png`,
      tile(width, tint, motif),
    ]),
  ),
);

/** The ring of the button, echoed behind the device. */
const halo = (size: number, density: number) =>
  picture(size, size, density, () => {
    // Radii are shares of the size, so the rings keep their proportions. At 60 they run from 16.2
    // to 27, inside the half-width of 30, while the opacity falls from 0.6 to 0.15.
    const lines = [0.27, 0.33, 0.39, 0.45].map(
      (reach, index) =>
        `<circle r="${reach * size}" fill="none" stroke="#7ffff0" stroke-width="${size / 220}" stroke-opacity="${0.6 - index * 0.15}"/>`,
    );
    return glow(0, 0, size / 2, MINT, 0.55) + lines.join('');
  });

/**
 * The surroundings are reused as a finished picture with their own size and density, whereas the
 * other entries set theirs here.
 */
const defaultSkin = {
  'default-theme/skinIcon.webp': picture(
    48,
    48,
    3,
    () => sloped(MINT, BLACK, (fill) => ground(48, 48, fill)) + symbol('qelo-logo', 26),
  ),
  'default-theme/unlockedImage.webp': picture(
    342,
    360,
    2,
    () =>
      studio(342, 360, MINT, 0.45) + at(0, 20, waves(350, 14, 15, 36, MINT, 0.2)) + at(0, -4, family(0.92)),
  ),
  'default-theme/Cumbrel_homepage.webp': heroSurroundings,
  'default-theme/Cumbrel_deviceSelector.webp': halo(60, 3),
};

/** File below app/_assets/images -> what it shows. */
export const pictures: Record<string, Picture> = {
  ...devicePictures,
  ...assets,
  ...featurePictures,
  ...defaultSkin,
};

/**
 * The view box starts at minus half the size, which is what puts the origin in the middle. Pixel
 * sizes are rounded to whole numbers: a backdrop of 390 by 844 at 0.125 becomes 49 by 106. Each
 * call runs `draw` again, so the gradient names differ between two calls.
 */
export const drawPicture = ({ width, height, density, draw }: Picture) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${Math.round(width * density)}" height="${Math.round(height * density)}" viewBox="${-width / 2} ${-height / 2} ${width} ${height}">${draw()}</svg>`;
