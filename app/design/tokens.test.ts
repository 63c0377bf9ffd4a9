import { expect, test } from 'vitest';
import { DeviceProfiles, DeviceSkinColors } from '#app/foundation/devices';
import { getGradientFromDeviceColor } from './gradients/deviceGradients';
import { gradientImage } from './gradients/gradientImage';
import { colors, isDarkColor } from './tokens';

test.each([
  ['#7f7f7f', true],
  ['#808080', false],
  [colors.mint, false],
  [colors.darkGrey, true],
  ['#zz', true],
  ['', false],
  [undefined, false],
])('%s is dark: %s', (color, isDark) => {
  expect(isDarkColor(color)).toBe(isDark);
});

test('a device colour without a gradient of its own looks like the black device', () => {
  const { SKIN_COLOR_RENNOX, SKIN_COLOR_GLIMAR, SKIN_COLOR_BLUE } = DeviceSkinColors;
  const black = ['#2A2A2A', '#2A2A2A'];
  expect(getGradientFromDeviceColor()).toEqual(black);
  expect(getGradientFromDeviceColor(SKIN_COLOR_RENNOX, DeviceProfiles.PELORA)).toEqual(black);
  expect(getGradientFromDeviceColor(SKIN_COLOR_GLIMAR, DeviceProfiles.ZARQ_3_PLUS)).toEqual(black);
  expect(getGradientFromDeviceColor('', DeviceProfiles.PELORA)).toEqual(black);
  expect(getGradientFromDeviceColor(undefined, DeviceProfiles.PELORA)).toEqual(['#6B6B6B', '#1D1D1D']);
  expect(getGradientFromDeviceColor(SKIN_COLOR_BLUE, DeviceProfiles.PELORA)).toEqual(['#4574BA', '#002947']);
});

test.each([
  // The line is as long as the diagonal of 500, so it starts 50 points before the box of 400.
  ['an angle', { useAngle: true, angle: 90 }, 'linear-gradient(90deg, red -12.5%, blue 112.5%)'],
  [
    'an angle off the middle',
    { useAngle: true, angle: 90, angleCenter: { x: 0.75, y: 0.5 } },
    'linear-gradient(90deg, red 12.5%, blue 137.5%)',
  ],
  ['corner to corner', {}, 'linear-gradient(126.87deg, red 0%, blue 100%)'],
  [
    'stops',
    { useAngle: true, angle: 0, locations: [0.5, 1] },
    'linear-gradient(0deg, red 50%, blue 133.333%)',
  ],
  [
    'points of the box',
    { inPoints: true, end: { x: 0, y: 150 } },
    'linear-gradient(180deg, red 0%, blue 50%)',
  ],
])('a gradient given by %s keeps its colours in place', (_, settings, expected) => {
  expect(gradientImage({ colors: ['red', 'blue'], ...settings }, { width: 400, height: 300 })).toBe(expected);
});
