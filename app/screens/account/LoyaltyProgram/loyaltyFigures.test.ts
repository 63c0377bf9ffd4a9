/*
 * Pins the share of the way to the next tier for points, for money and for absent figures.
 */
import { expect, it } from 'vitest';
import { tierProgress } from './loyaltyFigures';

// In the second row a lifetime total of 0 still goes before the value of 50.
it.each([
  [{ lifetimeEarnedPoints: 300, pointsToNextTier: 100 }, 0.75],
  [{ lifetimeEarnedPoints: 0, currentPointsValue: 50, pointsToNextTier: 100 }, 0],
  [{ currentPointsValue: 50, valuesToNextTier: 150 }, 0.25],
  [{ lifetimeEarnedPoints: 300 }, 1],
  [{}, 0],
])('with %j the ring is filled to %d', (data, progress) => {
  expect(tierProgress(data)).toBe(progress);
});
