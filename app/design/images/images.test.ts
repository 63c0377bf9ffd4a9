/*
 * Checks the registry's data and the special rule for decorations.
 */
import { expect, test } from 'vitest';
import { DeviceProfiles, DeviceSkinColors } from '#app/foundation/devices';
import {
  DeviceImageRegistry,
  getImageFromDeviceColor,
  IMAGE_TYPE_HOMEPAGE_DECORATION,
} from './DeviceImageRegistry';

test('every colour, state and market has its own entry', () => {
  for (const lists of Object.values(DeviceImageRegistry)) {
    for (const entries of Object.values(lists)) {
      // The lookup takes the first match, so a second entry with the same key could never be
      // shown.
      const keys = entries.map(({ color, connected, market }) => `${color} ${connected} ${market}`);
      expect(new Set(keys).size).toBe(keys.length);
    }
  }
});

test('the decoration of a Cumbrel is always the black one of the skin', () => {
  const { SKIN_COLOR_BLUE } = DeviceSkinColors;
  // The market is null and the colour blue to show that neither affects a decoration.
  const look = (profile: string) =>
    getImageFromDeviceColor(SKIN_COLOR_BLUE, IMAGE_TYPE_HOMEPAGE_DECORATION, true, null, profile, 'ocean');
  expect(look(DeviceProfiles.PELORA)?.uri).toMatch(
    /^file:.*\/app-themes\/ocean\/Cumbrel_SKIN_COLOR_BLACK_homepage.webp$/,
  );
  // This profile's decoration entries name no file, so there is no source at all.
  expect(look(DeviceProfiles.ZARQ_2_PLUS)).toBeUndefined();
});
