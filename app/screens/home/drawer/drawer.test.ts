/*
 * Checks the drawer's pure parts without rendering: how names become tiles, how heights become
 * snap points, and which screens a feature opens for given property values.
 */
import { expect, test } from 'vitest';
import { Screens } from '#app/foundation/screens';
import { DEFAULT_THEME, formatTheme } from '#app/foundation/theme';
import { buildStack, featureOf } from './features';
import { snapPoints } from './snapPoints';
import { tileRows } from './tileGrid';

// The last name is remembered across rows, so the ROZA_DE_VAZA that opens the second row is
// skipped. RECHARGE_REMINDERS is then drawn alone yet not marked as a row, because that mark goes
// by the names listed, here two.
test('repeated neighbours make one wide tile, across rows too', () => {
  const rows = tileRows([
    ['CLOUD_CONTROL', 'USAGE_TRACKER', 'ROZA_DE_VAZA'],
    ['ROZA_DE_VAZA', 'RECHARGE_REMINDERS'],
    ['USAGE_TRACKER'],
    ['USAGE_ALERTS', 'USAGE_ALERTS', 'CLOUD_CONTROL'],
    ['RECHARGE_REMINDERS', 'USAGE_ALERTS', 'USAGE_ALERTS'],
  ]);
  const shapes = rows.map((row) =>
    row.map(
      ({ feature, extended, double }) => `${feature}${extended ? ' row' : ''}${double ? ' double' : ''}`,
    ),
  );
  expect(shapes).toEqual([
    ['CLOUD_CONTROL', 'USAGE_TRACKER', 'ROZA_DE_VAZA'],
    ['RECHARGE_REMINDERS'],
    ['USAGE_TRACKER row'],
    ['USAGE_ALERTS double', 'CLOUD_CONTROL'],
    ['RECHARGE_REMINDERS', 'USAGE_ALERTS double'],
  ]);
});

// With 700 and 400 the base is 300, and an open or closed pod takes 130 or 50 of it: 170 and 250.
// With 450 the base is 50, so -80 becomes 1 while exactly 0 stays 0.
test.each([
  [700, false, [300, 300, 630]],
  [700, true, [170, 250, 630]],
  [450, true, [1, 0, 380]],
  [400, false, [1, 1, 330]],
  [400, true, [1, 1, 330]],
])('in a host of %i points the drawer makes room for a pod: %s', (height, withPod, points) => {
  expect(snapPoints(height, 400, withPod)).toEqual(points);
});

test('the drawer ends between two rows, unless all or none fit', () => {
  // At a height of 300 the row ending at 295 lacks the edge of 12, so the sheet drops to 200 + 12
  // = 212. In the second case no row fits and in the third all do, so 300 stays.
  const middleOf = (rowEnds: number[]) => snapPoints(700, 400, false, rowEnds)[1];
  expect([[100, 200, 295], [300], [100, 200]].map(middleOf)).toEqual([212, 300, 300]);
});

const device = { deviceAddress: 'a', cloudLevel: 45 };
const theme = formatTheme(DEFAULT_THEME);

/** The screens from the lowest to the one in front. */
const stackOf = (name: string, ...values: unknown[]) => {
  const feature = featureOf(name);
  return feature ? buildStack(feature, values, { deviceAddress: 'a', device, theme }) : [];
};
/**
 * A property that could not be read arrives as an Error in the list of values. It is neither
 * unchecked nor null, so no tutorial appears, but it is not accepted either, so the opt-in does.
 */
const missing = new Error('Could not find property');

// The toString row proves that names inherited from Object.prototype are not taken for features.
test.each([
  ['ROZA_DE_VAZA', ['unchecked', 'refused'], ['RozaDeVaza', 'RozaDeVaza_OptIn', 'RozaDeVaza_Tutorial']],
  ['ROZA_DE_VAZA', ['accepted', 'accepted'], ['RozaDeVaza']],
  ['ROZA_DE_VAZA', [missing, missing], ['RozaDeVaza', 'RozaDeVaza_OptIn']],
  ['USAGE_TRACKER', [null, 'accepted'], ['UsageTracker', 'UsageTracker_Tutorial']],
  ['CLOUD_CONTROL', [null], ['CloudControl']],
  ['toString', [], []],
] as const)('%s with %j opens %j', (name, values, screens) => {
  expect(stackOf(name, ...values).map(({ screenName }) => screenName)).toEqual(
    screens.map((screen) => Screens[screen]),
  );
});

test('the battery screen knows the power, and the skin unless its tutorial comes first', () => {
  expect(stackOf('RECHARGE_REMINDERS', 'accepted')[0]?.screenProps).toEqual({
    deviceAddress: 'a',
    deviceWattage: 45,
    theme,
  });
  expect(stackOf('RECHARGE_REMINDERS', 'unchecked')[0]?.screenProps).not.toHaveProperty('theme');
  expect(stackOf('USAGE_TRACKER', 'accepted', 'refused')[0]?.screenProps).toHaveProperty('isFromOptIn', true);
});
