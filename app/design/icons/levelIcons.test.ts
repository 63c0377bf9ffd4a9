/*
 * Pins the edges of the level tables: a limit belongs to its own step, so 10 gives battery-10
 * while 10.5 already gives battery-20.
 */
import { expect, test } from 'vitest';
import { getDropIconFromPercentage, getIconBatteryFromPercentage } from './levelIcons';

test.each([
  [0, 'battery'],
  [-5, 'battery-10'],
  [10, 'battery-10'],
  [10.5, 'battery-20'],
  [90, 'battery-90'],
  [91, 'battery-full'],
  [Number.NaN, 'battery'],
  [undefined, 'battery-full'],
])('battery level %s shows "%s"', (level, glyph) => {
  expect(getIconBatteryFromPercentage(level)).toBe(glyph);
  expect(getIconBatteryFromPercentage(level, true)).toBe('battery-in-charge');
});

// NaN matches no step and ends in the fallback, here the full drop but an empty battery above.
test.each([
  [0, 'drop-0'],
  [19, 'drop-10'],
  [20, 'drop-20'],
  [99, 'drop-80'],
  [100, 'drop-100'],
  [Number.NaN, 'drop-100'],
])('%s percent of liquid shows "%s"', (level, glyph) => {
  expect(getDropIconFromPercentage(level).props.name).toBe(glyph);
});
