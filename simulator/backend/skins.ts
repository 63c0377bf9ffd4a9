/*
 * Builds the theme documents once, when the module loads, and hands them out with a subtitle in
 * the language asked for. A palette goes through `looksOf`, which spreads its five colours over
 * the parts of the app, and the result is merged into the skin's entry with its dates and picture
 * paths. `skinsIn` copies only the top level of each entry, so the nested objects are shared
 * between calls and must not be changed by a caller.
 */
import type { ThemeDocument } from '#app/foundation/theme';
import { type Language, languageOf } from '#platform/language';

/**
 * A single colour in the shape of a gradient: '#2a2a2a' becomes two equal stops at 0 and 100, so
 * readers need no second case.
 */
const plain = (color: string) => ({ colors: [color, color], gradientPercentage: [0, 100] });

const pictures = (id: string) => ({
  skinIcon: `/skins/${id}/icon.webp`,
  unlockedImage: `/skins/${id}/unlocked.webp`,
  lockedImage: `/skins/${id}/locked.webp`,
  skinPreviewAnnounce: `/skins/${id}/released.webp`,
  skinPreviewUnlock: `/skins/${id}/released.webp`,
});

/**
 * The width is part of the key: ('ocean', 'battery', 3) gives `background3xUrl` with
 * `/skins/ocean/tile-battery-3x.webp`. Tiles of two widths can therefore be spread into one object
 * without overwriting each other.
 */
const tile = (id: string, feature: string, width: 1 | 2 | 3) => ({
  [`background${width}xUrl`]: `/skins/${id}/tile-${feature}-${width}x.webp`,
});

/** What the home screen shows in the skin's own drawing. */
const homePictures = (id: string) => {
  const decoration = { homepage: `/skins/${id}/decoration.webp`, deviceSelector: `/skins/${id}/halo.webp` };
  return {
    icons: {
      CLOUD_CONTROL: tile(id, 'cloud', 1),
      USAGE_TRACKER: tile(id, 'usage', 1),
      ROZA_DE_VAZA: tile(id, 'find', 1),
      RECHARGE_REMINDERS: { ...tile(id, 'battery', 1), ...tile(id, 'battery', 3) },
      USAGE_ALERTS: { ...tile(id, 'limit', 1), ...tile(id, 'limit', 2) },
    },
    deviceDecoration: {
      Cumbrel: {
        SKIN_COLOR_BLACK: decoration,
        SKIN_COLOR_BLUE: decoration,
        SKIN_COLOR_PINK: decoration,
        SKIN_COLOR_RENNOX: decoration,
      },
    },
  };
};

/** The colours that one skin is made of, from dark to bright. */
type Palette = { ground: string; panel: string; primary: string; secondary: string; deep: string };

/**
 * `satisfies` checks that no colour is missing, yet keeps the exact keys, so that a misspelt
 * `palettes.ocean` fails to compile.
 */
export const palettes = {
  default: { ground: '#1d1d1b', panel: '#2a2a2a', primary: '#00c7b1', secondary: '#00ffe3', deep: '#005f7d' },
  ocean: { ground: '#0b1f33', panel: '#12304c', primary: '#3fa9f5', secondary: '#8fd3ff', deep: '#1b4f8a' },
  aurora: { ground: '#1c1530', panel: '#2b2147', primary: '#b58cff', secondary: '#ff9ad5', deep: '#5a3c9e' },
} satisfies Record<string, Palette>;

/**
 * For ocean the home tiles run from #3fa9f5 to #1b4f8a, while USAGE_ALERTS takes the secondary
 * colour, #8fd3ff, as its primary.
 */
const looksOf = (id: string, { ground, panel, primary, secondary, deep }: Palette) => ({
  primary,
  secondary,
  deviceDecoration: homePictures(id).deviceDecoration,
  homeDrawer: {
    icons: homePictures(id).icons,
    header: { background: plain(ground), deviceStatus: { border: plain(primary) } },
    content: plain(panel),
    tile: { colors: [primary, deep], gradientPercentage: [0, 100] },
  },
  buttons: {
    primary: { colors: [primary, secondary], gradientPercentage: [10, 85] },
    secondary: plain('#6B6B6B'),
  },
  buttonsContainer: plain(panel),
  featureHeader: plain(ground),
  masterBackground: { backgroundUrl: `/skins/${id}/background.webp` },
  popupBackground: { colors: [panel, ground], gradientPercentage: [0, 100] },
  moreMenu: { tile: { colors: [deep, primary, deep], gradientPercentage: [0, 50, 100] } },
  navbarBackground: plain(ground),
  popupHeader: plain(ground),
  feature: {
    USAGE_TRACKER: { primary, secondary: deep, tertiary: ground },
    CLOUD_CONTROL: { primary, secondary: deep },
    RECHARGE_REMINDERS: { primary },
    ROZA_DE_VAZA: { primary },
    USAGE_ALERTS: { primary: secondary },
  },
});

/**
 * The month comes first in these dates, as 12/31/2099 shows.
 */
const always = {
  startAvailabilityDate: '01/01/2024',
  endAvailabilityDate: '12/31/2099',
  lastModified: '01/01/2024',
};

const subtitles: Record<Language, Record<string, string>> = {
  en: { ocean: 'Comes with a black Zandor', aurora: 'For long nights' },
  de: { ocean: 'Kommt mit einem schwarzen Zandor', aurora: 'Für lange Nächte' },
  fr: { ocean: 'Offert avec un Zandor noir', aurora: 'Pour les longues nuits' },
};

/** The list as the skins service delivers it: flags are texts, stops are percents. */
const skins: readonly ThemeDocument[] = [
  { id: 'default', default: 'true', name: 'DOZIZU', subtitle: 'Original', ...always, ...pictures('default') },
  {
    id: 'ocean',
    default: 'false',
    name: 'Ocean',
    visibleWhenLocked: 'true',
    ruleToUnlock: [{ idType: 1, idColor: 0, deviceType: 'Cumbrel' }],
    ...always,
    ...pictures('ocean'),
    ...looksOf('ocean', palettes.ocean),
  },
  {
    id: 'aurora',
    default: 'false',
    name: 'Aurora',
    announce: 'true',
    ...always,
    ...pictures('aurora'),
    ...looksOf('aurora', palettes.aurora),
  },
];

/**
 * For German, ocean gets "Kommt mit einem schwarzen Zandor", while default has no entry in
 * `subtitles` and keeps "Original". A new skin needs a subtitle in one of the two places, or the
 * field is undefined.
 */
export function skinsIn(language: string): ThemeDocument[] {
  const words = subtitles[languageOf(language)];
  return skins.map((skin) => ({ ...skin, subtitle: words[skin.id] ?? skin.subtitle }));
}
