/*
 * Presses the retry button three times with a faked clock and checks that one network check
 * follows, and that the app starts again only if the internet is reachable.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { appStart } from '#app/foundation/appStart';
import { store } from '#app/foundation/store/store';
import { reachability } from '#platform/reachability';
import { Offline } from './Offline.screen';

// Only the timer functions that Offline uses are faked; the rest of the clock stays real.
beforeEach(() => void vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] }));
afterEach(() => void vi.useRealTimers());

it.each([
  ['stays while the internet is out of reach', false, 0],
  ['starts the app again once it is back', true, 1],
])('%s, and takes several presses as one', async (_, isInternetReachable, starts) => {
  // The reset clears the calls of the previous row, which the counts below would otherwise
  // include.
  const fetch = vi.spyOn(reachability, 'fetch').mockReset();
  fetch.mockResolvedValue({ isConnected: true, isInternetReachable });
  const again = vi.spyOn(appStart, 'again').mockReset().mockResolvedValue();
  const { unmount } = render(
    <Provider store={store}>
      <Offline componentId="1" />
    </Provider>,
  );
  // The presses fall at 0, 200 and 400 ms, and the loop ends at 600 ms. The attempt is then due at
  // 900 ms, which the last 300 ms reach exactly.
  for (let press = 0; press < 3; press += 1) {
    fireEvent.click(screen.getByRole('button'));
    await act(() => vi.advanceTimersByTimeAsync(200));
  }
  expect(fetch).not.toHaveBeenCalled();
  await act(() => vi.advanceTimersByTimeAsync(300));
  expect(fetch).toHaveBeenCalledOnce();
  expect(again).toHaveBeenCalledTimes(starts);
  unmount();
});
