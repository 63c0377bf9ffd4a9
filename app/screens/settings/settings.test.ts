/*
 * Checks the small rules behind the settings screens: names, colours, update progress and version
 * texts, each by handing plain values to a function. The last test goes through a connection event
 * to what is stored about firmware updates.
 */
import { expect, it } from 'vitest';
import { onConnectionStateChange } from '#app/device/events/connectionEvents';
import { ConnectionStatus, DeviceSkinColors } from '#app/foundation/devices';
import { getFirmwareUpdateInfo } from '#app/foundation/firmwareUpdateInfo';
import type { Market } from '#app/foundation/tenant';
import { firmwareVersionOf, graphicsVersionOf } from './DeviceAdvancedSettings/versions';
import { findNameFault } from './DeviceNameEdit/nameRule';
import { coloursFor } from './DeviceSettings/colourChoice';
import { describeProgress } from './firmware/installProgress';

// Spaces alone count as empty. A wrong name reports its faulty characters in order, leaving out
// the permitted space and "a"; the emoji is one entry although it takes two UTF-16 units.
it.each([
  ['   ', { error: 'empty' }],
  ['Az 09!#%}', null],
  [' $a~é\u{1f600}', { error: 'wrong_format', characters: ['$', '~', 'é', '\u{1f600}'] }],
])('the name "%s"', (name, fault) => {
  expect(findNameFault(name)).toEqual(fault);
});

it('offers the colours in which the market sells the device', () => {
  const market: Market = {
    supported_devices: [
      { profile: 'Zarq3', device_colors: ['SKIN_COLOR_RED'] },
      { profile: 'Zarq3', device_colors: ['SKIN_COLOR_BLUE'] },
      {
        profile: 'Cumbrel',
        device_color_map: [
          { key: 'SKIN_COLOR_PINK', value: 3 },
          { key: 'SKIN_COLOR_RENNOX', value: 4 },
        ],
      },
    ],
  };
  // Of two entries for the same profile, the later one counts.
  expect(coloursFor(market, { type: 'Zarq3' })).toEqual(['SKIN_COLOR_BLUE']);
  // Where colours come as a map, the device's `deviceTypeId` decides between its keys, and a
  // device without one still gets a colour.
  expect(coloursFor(market, { type: 'Cumbrel', deviceTypeId: 1 })).toEqual(['SKIN_COLOR_PINK']);
  expect(coloursFor(market, { type: 'Cumbrel' })).toEqual(['SKIN_COLOR_RENNOX']);
  expect(coloursFor(market, null)).toEqual(Object.values(DeviceSkinColors));
});

// The percentages fit progress divided by 120 and rounded up: 10 gives 8.33 and so 9, 119 gives
// 99.17 and so 100. The last step has no title.
it.each([
  [0, 0, 'STEP_ONE', '1/3'],
  [10, 9, 'STEP_ONE', '1/3'],
  [11, 10, 'STEP_TWO', '2/3'],
  [21, 18, 'STEP_THREE', '3/3'],
  [110, 92, 'STEP_THREE', '3/3'],
  [119, 100, 'STEP_END', ''],
])('an update that is at %i', (progress, percent, text, title) => {
  expect(describeProgress(progress, '$0/$1')).toEqual({ percent, text, title });
});

// A zero is a valid part of a firmware version, whereas a missing part empties the whole text. In
// the graphics version a section at zero is left out.
it('writes versions as people read them', () => {
  expect(firmwareVersionOf({ firmwareMajor: 1, firmwareMinor: 0, swRevision: 3 })).toBe('v1.0.3');
  expect(firmwareVersionOf({ firmwareMajor: 1 })).toBe('');
  expect(graphicsVersionOf({ uiSection1Version: 3, uiSection2Version: 5 })).toBe('V3|V5');
  expect(graphicsVersionOf({ uiSection1Version: 0, uiSection2Version: 5 })).toBe('V5');
});

it('remembers a device that connects only to get its firmware', async () => {
  const report = { connectionState: ConnectionStatus.Connected, deviceType: 'DFU' };
  onConnectionStateChange({ ...report, deviceAddress: 'A' });
  // Polled, because the handler is not awaited and its note may be stored only later.
  await expect.poll(async () => (await getFirmwareUpdateInfo())[0]?.dfu_statuses).toEqual({ A: true });
});
