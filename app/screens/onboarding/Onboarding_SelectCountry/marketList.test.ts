/*
 * Checks how an early request for the markets and the later regular one share their work, counting
 * the backend calls to tell them apart. The module under test remembers the early request between
 * calls, so each test also uses it up before it ends.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { getTenants } from '#app/services/backend/tenants';
import { fetchMarkets, requestMarketsEarly, takeEarlyMarkets, waitForEarlyMarkets } from './marketList';

vi.mock('#app/services/backend/tenants', () => ({ getTenants: vi.fn() }));

const germany = { country_iso: 'DE', country_label: 'Deutschland' };
const answer = { data: [germany] };

beforeEach(() => void vi.mocked(getTenants).mockReset().mockResolvedValue([answer, null]));

test('an early list serves the first screen once', async () => {
  void requestMarketsEarly();
  await waitForEarlyMarkets();
  expect(takeEarlyMarkets()).toEqual([germany]);
  expect(takeEarlyMarkets()).toEqual([]);
  expect(getTenants).toHaveBeenCalledOnce();
});

test.each([
  ['that is still under way is waited for', [answer, null], 1],
  ['that fails is made anew', [null, new Error('offline')], 2],
] as const)('an early request %s', async (_, early, requests) => {
  // Replaces the first answer only. A second request gets the good list from beforeEach, which is
  // why the failing case ends well after two calls.
  vi.mocked(getTenants).mockResolvedValueOnce([...early]);
  void requestMarketsEarly();
  // The answer has not been read yet, so nothing is taken and the request stays for fetchMarkets
  // to await.
  expect(takeEarlyMarkets()).toEqual([]);
  expect(await fetchMarkets()).toEqual([[germany], null]);
  expect(getTenants).toHaveBeenCalledTimes(requests);
});

test.each([[], {}, undefined])('%j as the list of markets is a failure', async (data) => {
  vi.mocked(getTenants).mockResolvedValue([{ data } as never, null]);
  await requestMarketsEarly();
  expect(takeEarlyMarkets()).toEqual([]);
  expect(await fetchMarkets()).toEqual([null, expect.any(Error)]);
});
