/*
 * Drives NetworkHelper with a faked connection source and clock to check how changes are gathered
 * before they are dispatched.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { store } from '#app/foundation/store/store';
import { type NetworkState, reachability } from '#platform/reachability';
import { NetworkHelper } from './NetworkHelper';

afterEach(() => vi.useRealTimers());

test('a burst of changes reaches the store once, with the last state', async () => {
  vi.useFakeTimers();
  let report = (_state: NetworkState) => {};
  vi.spyOn(reachability, 'fetch').mockResolvedValue({ isConnected: true, isInternetReachable: null });
  vi.spyOn(reachability, 'subscribe').mockImplementation((listener) => {
    report = listener;
    return () => {};
  });
  await NetworkHelper.registerStatusListener();
  // The fetched state is published without delay: true && null gives null, the value for unknown.
  expect(store.getState().app.isConnected).toBeNull();

  const dispatch = vi.spyOn(store, 'dispatch');
  report({ isConnected: true, isInternetReachable: true });
  // Replaces the pending change and restarts the 150 ms: nothing after 149, one dispatch after 1
  // more.
  report({ isConnected: false, isInternetReachable: true });
  vi.advanceTimersByTime(149);
  expect(dispatch).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(dispatch).toHaveBeenCalledTimes(1);
  expect(store.getState().app.isConnected).toBe(false);
});
