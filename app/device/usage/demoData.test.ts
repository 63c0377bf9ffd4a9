/*
 * Runs the demo generators against a real usage database and checks what they stored. Since the
 * records are random, the assertions test ranges and sums that must hold for each draw. Before
 * each test the database is closed, the store cleared and the devices signed in again, so no
 * records carry over.
 */
import { beforeEach, expect, test } from 'vitest';
import { aemActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { storeControl } from '#platform/storeControl';
import { injectFakePodTrackerData, injectFakeUsageTrackerData } from './demoData';
import { CurrentDbHolder, closeUsageData } from './usageDatabase';
import type { UsageDatabase } from './usageDump';
import { signInWithDevices, ZARQ } from './usageFixture';

let database: UsageDatabase;

beforeEach(async () => {
  await closeUsageData();
  await storeControl.clearAll();
  await signInWithDevices();
  const opened = await CurrentDbHolder.getSync();
  if (!opened) throw new Error('no database');
  database = opened;
});

test('each demo day has 70 to 130 puffs, which its hours share out', async () => {
  await injectFakeUsageTrackerData(ZARQ);
  // A second run must replace the first: the hours are drawn anew, so leftovers could push a day's
  // sum above its total.
  await injectFakeUsageTrackerData(ZARQ);
  const days = database.daily.all();
  const hours = database.hourly.all();
  expect(days).toHaveLength(30);
  for (const { day, month, total, low, med, high } of days) {
    expect(total).toBeGreaterThanOrEqual(70);
    expect(total).toBeLessThanOrEqual(130);
    expect(low + med + high).toBe(total);
    const ofDay = hours.filter((record) => record.day === day && record.month === month);
    expect(ofDay.reduce((sum, record) => sum + record.total, 0)).toBe(total);
    expect(ofDay.every(({ hour }) => hour >= 1 && hour <= 24)).toBe(true);
  }
  expect((await database.stats.get(ZARQ))?.dailyAvg).toBe(100);
  await injectFakeUsageTrackerData(null);
});

test('demo pods take the flavours of the catalogue first, and built-in ones after them', async () => {
  const flavours = [
    { id: 'other', sku: '2002', groupName: 'Coffee' },
    { id: 'fruit', sku: ['3003'], groupName: 'Fruits' },
  ];
  // 'Fruits' matches a preferred group once lowercased, so 'fruit' becomes the favourite. Coffee
  // only fills up, and its plain string sku is replaced by '10000000'.
  store.dispatch(aemActions.addFlavors({ flavours, flavoursURL: null }));
  await injectFakePodTrackerData(40);
  const pods = database.podstracker.all();
  expect(pods.length).toBeGreaterThanOrEqual(40);
  expect(pods.every(({ lowPower, low, med, high }) => lowPower + low + med + high === 1)).toBe(true);
  expect(pods.every(({ createdAt, updatedAt }) => createdAt < updatedAt)).toBe(true);
  const skus = new Map(pods.map(({ flavourId, sku }) => [flavourId, sku]));
  expect(skus.get('fruit')).toBe('3003');
  // Only about 6 in 100 pods get this flavour (0.3 × 1/5), so it may be absent altogether.
  expect([undefined, '10000000']).toContain(skus.get('other'));
  expect(skus.size).toBeLessThanOrEqual(5);
});
