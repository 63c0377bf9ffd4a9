/*
 * Maps a device's profile, colour, connection state and market to the picture for a given place in
 * the app. The registry is built once at load: `words` pairs colours with the words used in file
 * names, and `pictures` multiplies those pairs by the states and markets. getImageFromDeviceColor
 * then picks a profile's list, searches it for an exact match and falls back to the first entry,
 * so the order inside a list matters. The result is a shipped file, a file of the current skin, or
 * undefined when the entry names neither.
 */
import { buildThemeAssetPath } from '#app/content/skins/themeAssetPath';
import {
  type DeviceProfile,
  DeviceProfiles,
  type DeviceSkinColor,
  DeviceSkinColors,
} from '#app/foundation/devices';
import { type ImageSource, imageFile } from './imageFile';

export const IMAGE_TYPE_MENU_BADGE = 'IMAGE_TYPE_MENU_BADGE';
export const IMAGE_TYPE_FMV_BADGE = 'IMAGE_TYPE_FMV_BADGE';
export const IMAGE_TYPE_MENU_CARD = 'IMAGE_TYPE_MENU_CARD';
export const IMAGE_TYPE_HOMEPAGE_CARD = 'IMAGE_TYPE_HOMEPAGE_CARD';
/**
 * The text differs from the constant's name, so use the constant and do not retype it.
 */
export const IMAGE_TYPE_NOTIFICATION_BACKGROUND = 'IMAGE_NOTIFICATION_BACKGROUND';
export const IMAGE_TYPE_COLOR_SELECTOR = 'IMAGE_TYPE_COLOR_SELECTOR';
export const IMAGE_TYPE_HOMEPAGE_DEVICE = 'IMAGE_TYPE_HOMEPAGE_DEVICE';
export const IMAGE_TYPE_HOMEPAGE_DECORATION = 'IMAGE_TYPE_HOMEPAGE_DECORATION';
export const MANAGE_DEVICES_BG_COLOR = 'MANAGE_DEVICES_BG_COLOR';

export const IMAGE_MARKET_TYPE_GLOBAL = 'IMAGE_MARKET_TYPE_GLOBAL';
export const IMAGE_MARKET_TYPE_CA_LIGHT = 'IMAGE_MARKET_TYPE_CA_LIGHT';
export const IMAGE_MARKET_TYPE_CA_DARK = 'IMAGE_MARKET_TYPE_CA_DARK';

export type DeviceImageType =
  | typeof IMAGE_TYPE_MENU_BADGE
  | typeof IMAGE_TYPE_FMV_BADGE
  | typeof IMAGE_TYPE_MENU_CARD
  | typeof IMAGE_TYPE_HOMEPAGE_CARD
  | typeof IMAGE_TYPE_NOTIFICATION_BACKGROUND
  | typeof IMAGE_TYPE_COLOR_SELECTOR
  | typeof IMAGE_TYPE_HOMEPAGE_DEVICE
  | typeof IMAGE_TYPE_HOMEPAGE_DECORATION
  | typeof MANAGE_DEVICES_BG_COLOR;
/**
 * Each image type has entries for certain markets only: the two badges for global, the menu card
 * for global and CA_LIGHT, the homepage device for global and CA_DARK, and the homepage card,
 * notification background and colour selector for CA_LIGHT. Asking for another market gives the
 * first picture, whatever the colour.
 */
export type ImageMarketType =
  typeof IMAGE_MARKET_TYPE_GLOBAL | typeof IMAGE_MARKET_TYPE_CA_LIGHT | typeof IMAGE_MARKET_TYPE_CA_DARK;

/**
 * An entry with neither `file` nor `skinFile` is valid and means that there is nothing to draw.
 */
export type DeviceImageEntry = {
  color?: DeviceSkinColor;
  /**
   * Only the colour selector and the homepage device have entries for false; the other lists
   * answer a disconnected device with their first picture.
   */
  connected?: boolean;
  market?: ImageMarketType;
  /** A shipped file under app/_assets/images. */
  file?: string;
  /** A file in the folder of the current skin. */
  skinFile?: string;
};

/** The black picture of each state and market; the other colours' files differ by the colour's word. */
type Look = readonly [connected: boolean, market: ImageMarketType, file: string];
/**
 * The word is what a file name says for the colour, and it varies between sets of files:
 * SKIN_COLOR_CYAN is Turquoise, Cyan, Azure or Aqua.
 */
type ColorWords = readonly (readonly [color: DeviceSkinColor, word: string])[];

const { SKIN_COLOR_BLACK, SKIN_COLOR_BLUE, SKIN_COLOR_RED, SKIN_COLOR_CYAN } = DeviceSkinColors;
const { SKIN_COLOR_PINK, SKIN_COLOR_GOLD, SKIN_COLOR_GLIMAR, SKIN_COLOR_RENNOX } = DeviceSkinColors;

/**
 * The order is tied to the word strings below, which are matched by position. Moving a colour here
 * shows the wrong pictures without failing a type check, and the tests would still find unique
 * entries and existing files.
 */
const ZARQ_COLORS = [SKIN_COLOR_BLUE, SKIN_COLOR_RED, SKIN_COLOR_CYAN, SKIN_COLOR_PINK, SKIN_COLOR_GOLD];
/**
 * The same five colours in the order that the homepage device's words use, with cyan second and
 * red last.
 */
const ZARQ_HOME_COLORS = [SKIN_COLOR_BLUE, SKIN_COLOR_CYAN, SKIN_COLOR_GOLD, SKIN_COLOR_PINK, SKIN_COLOR_RED];
/**
 * Rennox stands last so that a list without a picture for it can simply leave out the third word.
 */
const PELORA_COLORS = [SKIN_COLOR_BLUE, SKIN_COLOR_PINK, SKIN_COLOR_RENNOX];

/**
 * Pairs the words with the colours by position, with SKIN_COLOR_GLIMAR after the given ones: a
 * sixth word after ZARQ_COLORS, such as Silver, belongs to it. Fewer words leave the last colours
 * without an entry, so they get the list's first picture. A word too many would land on black and
 * repeat its keys, which the uniqueness test catches.
 */
const words = (colors: readonly DeviceSkinColor[], text: string): ColorWords =>
  text.split(' ').map((word, index) => [[...colors, SKIN_COLOR_GLIMAR][index] ?? SKIN_COLOR_BLACK, word]);

/**
 * Puts black ahead of the other colours and keeps the looks in the order given, so the first look
 * in black becomes the list's fallback. Only the first "black" in the path is replaced, in
 * whatever case, and the word goes in exactly as written: 'fmv_black_global_active.png' with
 * 'rose' becomes 'fmv_rose_global_active.png'. The word's capitals must therefore match the
 * shipped file, and no folder name may contain "black" before the file's own.
 */
const pictures = (colorWords: ColorWords, ...looks: Look[]): DeviceImageEntry[] =>
  ([[SKIN_COLOR_BLACK, ''], ...colorWords] as ColorWords).flatMap(([color, word]) =>
    looks.map(([connected, market, file]) => ({
      color,
      connected,
      market,
      file: word ? file.replace(/black/i, word) : file,
    })),
  );

/**
 * These entries carry no file on purpose, so a decoration lookup for such a profile returns
 * undefined.
 */
const noDecoration = (colors: readonly DeviceSkinColor[]): DeviceImageEntry[] =>
  [SKIN_COLOR_BLACK, ...colors].map((color) => ({
    color,
    connected: true,
    market: IMAGE_MARKET_TYPE_GLOBAL,
  }));

/**
 * With no colour, state or market the entry never equals a request; it is reached through the
 * fallback and so serves each device alike.
 */
const ROW_BACKGROUND: DeviceImageEntry[] = [{ file: 'bg_color_black.png' }];
const GLOBAL = IMAGE_MARKET_TYPE_GLOBAL;
const CA_LIGHT = IMAGE_MARKET_TYPE_CA_LIGHT;
const CA_DARK = IMAGE_MARKET_TYPE_CA_DARK;

/**
 * The Record types demand a list for each profile and image type, so adding either fails to
 * compile until its pictures are named here. For PELORA, 'Black Black' gives blue and pink the
 * black homepage card, and rennox gets it through the fallback. Its homepage device in rennox is
 * one file for all states and markets, so those four entries are written out and not made by
 * `pictures`.
 */
export const DeviceImageRegistry: Record<
  DeviceProfile,
  Record<DeviceImageType, readonly DeviceImageEntry[]>
> = {
  [DeviceProfiles.ZARQ_2_PLUS]: {
    [IMAGE_TYPE_MENU_BADGE]: pictures(words(ZARQ_COLORS, 'Blue Red Turquoise Rose Gold Silver'), [
      true,
      GLOBAL,
      'Zarq2_plus_Black-in-circle.png',
    ]),
    [IMAGE_TYPE_FMV_BADGE]: pictures(words(ZARQ_COLORS, 'Blue Red Cyan Pink Gold Glimar'), [
      true,
      GLOBAL,
      'FMV-Black-Global-Active.png',
    ]),
    [IMAGE_TYPE_MENU_CARD]: pictures(
      words(ZARQ_COLORS, 'blue red cyan pink gold glimar'),
      [true, GLOBAL, 'multi_device_global_black.png'],
      [true, CA_LIGHT, 'multi_device_cl_black.png'],
    ),
    [IMAGE_TYPE_HOMEPAGE_CARD]: pictures(words(ZARQ_COLORS, 'Blue Red Azure Rose Gold Glimar'), [
      true,
      CA_LIGHT,
      'homepage_background/Zarq2+_BG_Black.png',
    ]),
    [IMAGE_TYPE_NOTIFICATION_BACKGROUND]: pictures(words(ZARQ_COLORS, 'Blue Red Aqua Pink Gold Glimar'), [
      true,
      CA_LIGHT,
      'notifications/Notification_Battery_Black_Round_Zarq2+.png',
    ]),
    [IMAGE_TYPE_COLOR_SELECTOR]: pictures(
      words(ZARQ_COLORS, 'blue red cyan pink gold glimar'),
      [true, CA_LIGHT, 'selector_black_active.png'],
      [false, CA_LIGHT, 'selector_black_inactive.png'],
    ),
    [IMAGE_TYPE_HOMEPAGE_DEVICE]: pictures(
      words(ZARQ_HOME_COLORS, 'Blue Azure Gold Rose Red Glimar'),
      [true, GLOBAL, 'homepage_device/Zarq2+_Device+Marqel_Black.png'],
      [false, GLOBAL, 'homepage_device/(30)Zarq2+_Device+Marqel_Black.png'],
      [false, CA_DARK, 'homepage_device/(30)Zarq2+_DeviceOnly_Black.png'],
      [true, CA_DARK, 'homepage_device/Zarq2+_DeviceOnly_Black.png'],
    ),
    [IMAGE_TYPE_HOMEPAGE_DECORATION]: noDecoration([...ZARQ_COLORS, SKIN_COLOR_GLIMAR]),
    [MANAGE_DEVICES_BG_COLOR]: ROW_BACKGROUND,
  },
  [DeviceProfiles.ZARQ_3_PLUS]: {
    [IMAGE_TYPE_MENU_BADGE]: pictures(words(ZARQ_COLORS, 'Blue Red Turquoise Rose Gold'), [
      true,
      GLOBAL,
      'qelotovrel/side_menu_round_badge/QTR_Black-in-circle.png',
    ]),
    [IMAGE_TYPE_FMV_BADGE]: pictures(words(ZARQ_COLORS, 'blue red azure rose gold'), [
      true,
      GLOBAL,
      'qelotovrel/fmv_marker/fmv_black_global_active.png',
    ]),
    [IMAGE_TYPE_MENU_CARD]: pictures(
      words(ZARQ_COLORS, 'blue red azure rose gold'),
      [true, GLOBAL, 'qelotovrel/manage_devices/manage_devices_banner_black_global.png'],
      [true, CA_LIGHT, 'qelotovrel/manage_devices/manage_devices_banner_black_cl.png'],
    ),
    [IMAGE_TYPE_HOMEPAGE_CARD]: pictures(words(ZARQ_COLORS, 'Blue Red Azure Pink Gold'), [
      true,
      CA_LIGHT,
      'homepage_background/Tovrel_BG_Black.png',
    ]),
    [IMAGE_TYPE_NOTIFICATION_BACKGROUND]: pictures(words(ZARQ_COLORS, 'Blue Red Aqua Pink Gold'), [
      true,
      CA_LIGHT,
      'notifications/Notification_Battery_Black_Round.png',
    ]),
    [IMAGE_TYPE_COLOR_SELECTOR]: pictures(
      words(ZARQ_COLORS, 'Blue Red Azure Rose Gold'),
      [true, CA_LIGHT, 'qelotovrel/color_selector/Device-Colour-Selector-Black-Active.png'],
      [false, CA_LIGHT, 'qelotovrel/color_selector/Device-Colour-Selector-Black-Inactive.png'],
    ),
    [IMAGE_TYPE_HOMEPAGE_DEVICE]: pictures(
      words(ZARQ_HOME_COLORS, 'Blue Azure Gold Rose Red'),
      [true, GLOBAL, 'homepage_device/Tovrel_Device+Marqel_Black.png'],
      [false, GLOBAL, 'homepage_device/(30)Tovrel_Device+Marqel_Black.png'],
      [false, CA_DARK, 'homepage_device/(30)Tovrel_DeviceOnly_Black.png'],
      [true, CA_DARK, 'homepage_device/Tovrel_DeviceOnly_Black.png'],
    ),
    [IMAGE_TYPE_HOMEPAGE_DECORATION]: noDecoration(ZARQ_COLORS),
    [MANAGE_DEVICES_BG_COLOR]: ROW_BACKGROUND,
  },
  [DeviceProfiles.PELORA]: {
    [IMAGE_TYPE_MENU_BADGE]: pictures(words(PELORA_COLORS, 'blue rose'), [
      true,
      GLOBAL,
      'qelocumbrel/side_menu_round_badge/qtr_black_in_circle.png',
    ]),
    [IMAGE_TYPE_FMV_BADGE]: pictures(words(PELORA_COLORS, 'blue rose rennox'), [
      true,
      GLOBAL,
      'qelocumbrel/fmv_marker/fmv_black_global_active.png',
    ]),
    [IMAGE_TYPE_MENU_CARD]: pictures(
      words(PELORA_COLORS, 'blue rose'),
      [true, GLOBAL, 'qelocumbrel/manage_devices/manage_devices_banner_black_global.png'],
      [true, CA_LIGHT, 'qelocumbrel/manage_devices/manage_devices_banner_black_cl.png'],
    ),
    [IMAGE_TYPE_HOMEPAGE_CARD]: pictures(words(PELORA_COLORS, 'Black Black'), [
      true,
      CA_LIGHT,
      'homepage_background/Cumbrel_BG_Black.png',
    ]),
    [IMAGE_TYPE_NOTIFICATION_BACKGROUND]: pictures(words(PELORA_COLORS, 'blue rose'), [
      true,
      CA_LIGHT,
      'qelocumbrel/notifications/notification_battery_black_round.png',
    ]),
    [IMAGE_TYPE_COLOR_SELECTOR]: pictures(
      words(PELORA_COLORS, 'blue rose rennox'),
      [true, CA_LIGHT, 'qelocumbrel/color_selector/device_color_selector_black_active.png'],
      [false, CA_LIGHT, 'qelocumbrel/color_selector/device_color_selector_black_inactive.png'],
    ),
    [IMAGE_TYPE_HOMEPAGE_DEVICE]: [
      ...pictures(
        words(PELORA_COLORS, 'Blue Rose'),
        [true, GLOBAL, 'homepage_device/cumbrel/Cumbrel_Black.png'],
        [false, GLOBAL, 'homepage_device/cumbrel/(30)Cumbrel_Black.png'],
        [false, CA_DARK, 'homepage_device/cumbrel/(30)Cumbrel_DeviceOnly_Black.png'],
        [true, CA_DARK, 'homepage_device/cumbrel/Cumbrel_Black.png'],
      ),
      ...(
        [
          [true, GLOBAL],
          [false, GLOBAL],
          [false, CA_DARK],
          [true, CA_DARK],
        ] as const
      ).map(([connected, market]) => ({
        color: SKIN_COLOR_RENNOX,
        connected,
        market,
        file: 'homepage_device/cumbrel/Cumbrel_Rennox.png',
      })),
    ],
    [IMAGE_TYPE_HOMEPAGE_DECORATION]: [SKIN_COLOR_BLACK, ...PELORA_COLORS].map((color) => ({
      color,
      connected: true,
      market: GLOBAL,
      skinFile: `/Cumbrel_${color}_homepage.webp`,
    })),
    [MANAGE_DEVICES_BG_COLOR]: ROW_BACKGROUND,
  },
};

/** A colour, state or market that a list lacks gets the list's first picture; a decoration always does. */
export function getImageFromDeviceColor(
  color?: string | null,
  imageType: DeviceImageType = IMAGE_TYPE_MENU_BADGE,
  connected?: boolean | null,
  market?: ImageMarketType | null,
  profile?: string | null,
  themeId = 'default',
): ImageSource | undefined {
  // The cast hides that `profile` may be any string; an unknown one finds no lists and is treated
  // like ZARQ_2_PLUS on the next line.
  const lists = DeviceImageRegistry[(profile ?? DeviceProfiles.ZARQ_2_PLUS) as DeviceProfile];
  const list = (lists ?? DeviceImageRegistry[DeviceProfiles.ZARQ_2_PLUS])[imageType] ?? [];
  // A missing state counts as connected, a missing market as CA_LIGHT and a missing colour as
  // black. An explicit false stays false, since ?? replaces only null and undefined.
  const match = list.find(
    (entry) =>
      entry.connected === (connected ?? true) &&
      entry.market === (market ?? IMAGE_MARKET_TYPE_CA_LIGHT) &&
      entry.color === (color ?? SKIN_COLOR_BLACK),
  );
  // A decoration ignores its match and takes the first entry, so a blue PELORA gets the black
  // file. The empty object covers an image type without a list, which then yields undefined.
  const { file, skinFile } = (imageType !== IMAGE_TYPE_HOMEPAGE_DECORATION && match) || list[0] || {};
  // Only this branch uses `themeId`; shipped files are the same in every skin.
  if (skinFile) return { uri: buildThemeAssetPath(themeId, skinFile) };
  return file ? imageFile(file) : undefined;
}
