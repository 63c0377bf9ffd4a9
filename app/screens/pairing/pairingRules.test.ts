/*
 * Pins down three pairing rules with plain data and no rendering: how many devices may be paired,
 * how found devices are ordered and graded by signal, and which theme a paired device unlocks.
 */
import { expect, it } from 'vitest';
import type { ThemeRecord } from '#app/foundation/theme';
import { maximumOf } from './ManageDevices/maximum';
import { findUnlockedTheme } from './Pairing_PairDevice/findUnlockedTheme';
import { closestFirst, signalOf } from './Pairing_SelectDevice/foundDevice';

// The limit counts as reached at equality alone: 4 against '3' isn't reached, yet bars pairing. A
// limit may come as a string, and undefined means there is none.
it.each([
  [2, 3, { isReached: false, canPair: true }],
  [3, 3, { isReached: true, canPair: false }],
  [4, '3', { isReached: false, canPair: false }],
  [4, undefined, { isReached: false, canPair: true }],
])('%i devices where %s are allowed', (count, allowed, expected) => {
  expect(maximumOf(count, allowed)).toEqual(expected);
});

it('orders devices by their signal, those without one last', () => {
  // The values lie on both sides of the borders: -50 is still high, -51 and -100 are medium, -101
  // is low, and a missing value counts as low too.
  const devices = [undefined, -101, -50, -100, -51].map((deviceRssi) => ({ deviceAddress: 'a', deviceRssi }));
  expect(closestFirst(devices).map(signalOf)).toEqual(['high', 'medium', 'medium', 'low', 'low']);
});

it('offers the last skin that comes with the device, whatever its model', () => {
  const tenant = {
    supported_devices: [
      { profile: 'Cumbrel', device_color_map: [{ key: 'SKIN_COLOR_BLUE', value: 2 }] } as const,
    ],
  };
  const skin = (id: string, idColor: number): ThemeRecord => ({
    id,
    ruleToUnlock: [{ idType: 3, idColor, deviceType: 'Zarq3' }],
  });
  // The tenant's map turns SKIN_COLOR_BLUE into 2, which fits 'one' and 'two' but not 'other', and
  // the later one wins. The map stands under another profile than the device's type, so the model
  // doesn't matter; without a tenant the colour can't be looked up.
  const device = { deviceAddress: 'a', type: 'Zarq3', deviceTypeId: 3, deviceColor: 'SKIN_COLOR_BLUE' };
  const themes = [skin('one', 2), skin('two', 2), skin('other', 1)];
  expect(findUnlockedTheme(device, themes, tenant as never)?.id).toBe('two');
  expect(findUnlockedTheme(device, themes, null)).toBeUndefined();
});
