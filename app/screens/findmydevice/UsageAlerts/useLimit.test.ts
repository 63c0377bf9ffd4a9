/*
 * Checks that useTodaysPuffs drops the puffs of a day that is over, whether the clock or the time
 * zone moved on.
 */
import { act, renderHook } from '@testing-library/react';
import moment from 'moment';
import { afterEach, expect, it, vi } from 'vitest';
import { followUsage } from '#app/screens/tracking/figures/followUsage';
import { useTodaysPuffs } from './useLimit';

vi.mock('#app/screens/tracking/figures/followUsage', () => ({ followUsage: vi.fn() }));

const zone = process.env.TZ;
afterEach(() => {
  process.env.TZ = zone;
  vi.useRealTimers();
});

// At 20:00 UTC on 2 May it is already 05:00 on 3 May in Tokyo, so the 02:00 puff belongs to
// yesterday there.
it.each([
  ['midnight passes', 'UTC', 23 * 60 + 59],
  ['the phone flies into the next day', 'Asia/Tokyo', 20 * 60],
])('counts anew when %s', (_, nextZone, minutes) => {
  process.env.TZ = 'UTC';
  vi.useFakeTimers({ now: moment.utc('2024-05-02').add(minutes, 'minutes').toDate() });
  const morning = moment().startOf('day').add(2, 'hours');
  const puff = { puffId: '1', deviceAddress: 'A', timestamp: String(morning.unix()) };
  // Hands over the same puff at every subscription, so only a new count can empty the list.
  vi.mocked(followUsage).mockImplementation((_name, onRecords) => {
    onRecords([puff] as never);
    return () => {};
  });
  const { result } = renderHook(() => useTodaysPuffs('A', true));
  expect(result.current).toHaveLength(1);
  process.env.TZ = nextZone;
  act(() => void vi.advanceTimersByTime(60_000));
  expect(result.current).toEqual([]);
});
