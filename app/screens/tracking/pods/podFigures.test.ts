/*
 * Checks the pod figures from stored records to displayed text. The first test sends puffs through
 * the live data handler, reads the resulting records from the database and compares periods,
 * breakdown, average time and history with hand-worked values. The second runs spokenTime along
 * the borders between its units. Clock and time zone are fixed at the top, because periods begin
 * at local midnight on the first of a month.
 */
import moment from 'moment';
import { expect, test, vi } from 'vitest';
import { onLivePuffData } from '#app/device/usage/livePuffData';
import { CurrentDbHolder } from '#app/device/usage/usageDatabase';
import { PELORA, podPuff, signInWithDevices } from '#app/device/usage/usageFixture';
import { aemActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import {
  getAvgUsageTime,
  getBreakdownData,
  getHistoryData,
  historyByMonth,
  recordsSince,
  spokenTime,
  startOfPeriod,
} from './podFigures';

vi.stubEnv('TZ', 'Europe/Berlin');
const now = new Date('2026-02-10T12:00:00+01:00');
// Only Date is faked. Real timers keep running, so the awaited sign-in and storage steps can't
// hang on a clock that stands still.
vi.useFakeTimers({ toFake: ['Date'], now });

const flavours = [
  { id: 'mint', sku: ['1001'], name: 'Mint', color: '#0f0' },
  { id: 'mango', sku: ['1002'], name: 'Mango', color: '#fa0' },
];

/** Pod, flavour, first and last puff; every pod is used ten times in all. */
const pods: [uid: string, sku: string, from: string, to: string][] = [
  ['a', '1001', '2026-02-08T10:00:00+01:00', '2026-02-09T10:00:00+01:00'],
  ['b', '1002', '2026-01-30T12:00:00+01:00', '2026-02-02T12:00:00+01:00'],
  ['c', '1002', '2026-01-10T12:00:00+01:00', '2026-01-10T13:30:00+01:00'],
  ['d', '1001', '2025-12-30T12:00:00+01:00', '2026-01-03T12:00:00+01:00'],
  ['e', '1001', '2025-09-02T12:00:00+02:00', '2025-09-04T12:00:00+02:00'],
  ['f', '1001', '2025-08-20T12:00:00+02:00', '2025-08-21T12:00:00+02:00'],
];

test('the pages show the pods that were used', async () => {
  await signInWithDevices();
  store.dispatch(aemActions.addFlavors({ flavours, flavoursURL: null }));
  const data = pods.flatMap(([uid, sku, from, to], place) =>
    Array.from({ length: 10 }, (_, index) => {
      // Ten puffs are spread evenly over the span: index 0 falls on the first time and index 9 on
      // the last, since the difference is multiplied by 9/9. The place times ten keeps the puff
      // numbers of different pods apart, 0 to 9, 10 to 19 and so on.
      const [start, end] = [Date.parse(from), Date.parse(to)];
      return podPuff(place * 10 + index, start + ((end - start) * index) / 9, uid, { sku });
    }),
  );
  await onLivePuffData({ deviceAddress: PELORA, data, isHistory: true });
  const database = await CurrentDbHolder.getSync();
  const records = database ? database.podstracker.all() : [];
  const flavourOf = (id: unknown) => flavours.find((flavour) => flavour.id === id) ?? null;

  // In the one-month case pod b counts from 1 February, 00:00, to 2 February, 12:00, hence 36
  // hours; over three months its full 72 count. Pod f ended in August and stays outside even the
  // six months.
  const seen = [1, 3, 6].map((months) => {
    const start = startOfPeriod(months, moment(now));
    const inPeriod = recordsSince(records, start);
    const flavoursOf = getBreakdownData(inPeriod, flavourOf).map(({ name, total }) => `${name} ${total}`);
    return [start.format('YYYY-MM-DD'), flavoursOf.join(), getAvgUsageTime(inPeriod, start) / 60];
  });
  // Hours from the first use, or from the period's start, to the last one.
  expect(seen).toEqual([
    ['2026-02-01', 'Mint 1,Mango 1', (24 + 36) / 2],
    ['2025-12-01', 'Mint 2,Mango 2', (24 + 72 + 1.5 + 96) / 4],
    ['2025-09-01', 'Mint 3,Mango 2', (24 + 72 + 1.5 + 96 + 48) / 5],
  ]);

  // Pods b and d have puffs in two months each, so this step decides that they appear once, under
  // February and January.
  const history = getHistoryData(recordsSince(records, startOfPeriod(6, moment(now))));
  const shown = (months: number, limit: number) => {
    const { groups, count } = historyByMonth(history, months, limit, moment(now));
    return [groups.map(({ yearMonth, pods: of }) => `${yearMonth} ${of.map(({ uid }) => uid)}`), count];
  };
  // The limit of 3 cuts off d and e, and with e the whole September group, while the count stays
  // at 5. No December group appears, as d belongs to January.
  expect(shown(1, 3)).toEqual([['202602 a,b'], 2]);
  expect(shown(6, 3)).toEqual([['202602 a,b', '202601 c'], 5]);
  expect(shown(6, 13)).toEqual([['202602 a,b', '202601 c,d', '202509 e'], 5]);
});

// The unit is chosen before rounding, so 59.5 minutes become 60 MINS and not 1 HOUR. Decimals
// affect days only.
test.each([
  [0, 0, '1 MIN'],
  [59, 0, '59 MINS'],
  [59.5, 1, '60 MINS'],
  [60, 1, '1 HOUR'],
  [61, 0, '2 HOURS'],
  [2879, 1, '48 HOURS'],
  [2880, 1, '2 DAYS'],
  [3000, 1, '2.1 DAYS'],
  [2881, 0, '3 DAYS'],
])('%s minutes with %s decimals are %s', (minutes, decimals, expected) => {
  const { value, unit } = spokenTime(minutes, decimals);
  expect(`${value} ${unit}`).toBe(expected);
});
