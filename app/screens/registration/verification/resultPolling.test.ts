/*
 * Drives the polling with fake timers and stubbed services, so that ticks and slow answers fall at
 * exact moments. Each test starts through begin, lets time pass and reads from the mocks what was
 * asked and which end was told.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { DocumentScanResult } from '#app/services/backend/ageVerification';
import { createResultPolling, POLL_MS } from './resultPolling';

/**
 * An empty array of checks already counts as a result; an answer without the array means that the
 * polling goes on.
 */
const result: DocumentScanResult = { checks: [] };
const onResult = vi.fn();
const onFailure = vi.fn();
const getYotiSessionResult = vi.fn();

const begin = () => {
  const polling = createResultPolling(
    { getAppConfig: async () => [{ sessionId: 's' }, null], getYotiSessionResult },
    { onResult, onFailure },
  );
  polling.start();
  return polling;
};

beforeEach(() => {
  vi.useFakeTimers();
  // A reset also drops answers and implementations set by the test before, which clearing the
  // calls would leave in place.
  vi.resetAllMocks();
});
afterEach(() => {
  vi.useRealTimers();
});

it('asks until the result is there, and tells of it once', async () => {
  getYotiSessionResult.mockResolvedValueOnce([{}, null]).mockResolvedValue([result, null]);
  // The second start finds a timer running and adds none.
  begin().start();
  await vi.advanceTimersByTimeAsync(POLL_MS - 1);
  expect(getYotiSessionResult).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(5 * POLL_MS);
  expect(getYotiSessionResult.mock.calls).toEqual([['s'], ['s']]);
  expect(onResult.mock.calls).toEqual([[result]]);
});

it('hears only one of several late answers', async () => {
  // Each answer takes 25 seconds, so requests leave at 10, 20 and 30 before the first answer at 35
  // ends the polling; the later two find the timer gone and are dropped.
  getYotiSessionResult.mockImplementation(
    () => new Promise((resolve) => setTimeout(resolve, 2.5 * POLL_MS, [result, null])),
  );
  begin();
  await vi.advanceTimersByTimeAsync(10 * POLL_MS);
  expect(getYotiSessionResult.mock.calls.length).toBeGreaterThan(1);
  expect(onResult).toHaveBeenCalledTimes(1);
});

it('ends with a failed request until it is begun again', async () => {
  getYotiSessionResult.mockResolvedValueOnce([null, 'offline']).mockResolvedValue([result, null]);
  const polling = begin();
  await vi.advanceTimersByTimeAsync(5 * POLL_MS);
  expect(onFailure.mock.calls).toEqual([['offline']]);
  expect(onResult).not.toHaveBeenCalled();
  polling.start();
  await vi.advanceTimersByTimeAsync(POLL_MS);
  expect(onResult).toHaveBeenCalledTimes(1);
});

it('changes nothing once its screen is gone', async () => {
  getYotiSessionResult.mockImplementation(
    () => new Promise((resolve) => setTimeout(resolve, 1000, [result, null])),
  );
  const polling = begin();
  // The request leaves at 10 seconds and is answered at 11, so the stop at 10.5 falls between
  // them.
  await vi.advanceTimersByTimeAsync(POLL_MS + 500);
  polling.stop();
  await vi.advanceTimersByTimeAsync(POLL_MS);
  expect(onResult).not.toHaveBeenCalled();
});
