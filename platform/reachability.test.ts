/*
 * Drives the reachability state with fake timers and a stubbed fetch, then checks the simulated
 * network switch against the page's real request functions. The first test is one long timeline in
 * which each step relies on the timer left by the step before. The switch and the reachability
 * state belong to their modules and outlive a single test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type NetworkState, networkControl, reachability } from './reachability';

const seen: NetworkState[] = [];
/**
 * The stub answers with this status; 0 stands for a request that fails without an answer.
 */
let status = 200;
let probes = 0;

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', async () => {
    probes += 1;
    if (status === 0) throw new TypeError('Failed to fetch');
    return { status };
  });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('the state follows the switch and the probe, which comes more often while nothing answers', async () => {
  const stop = reachability.subscribe((state) => seen.push(state));
  // Nothing is probed before configure, so reachability is still unknown.
  expect(await reachability.fetch()).toEqual({ isConnected: true, isInternetReachable: null });
  reachability.configure({
    probeUrl: 'http://probe.test/query',
    isReachable: (answer) => answer === 200 || answer === 204,
    longIntervalMs: 60_000,
    shortIntervalMs: 10_000,
    probeTimeoutMs: 15_000,
  });
  await vi.advanceTimersByTimeAsync(0);
  status = 503;
  // The first probe succeeded, so the second comes after the long interval, meets 503 and shortens
  // the wait to 10 seconds.
  await vi.advanceTimersByTimeAsync(60_000);
  status = 0;
  // Probes three and four fall at 70 and 80 seconds. Both fail like the one before, so the
  // listener hears nothing new.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(probes).toBe(4);
  status = 204;
  await vi.advanceTimersByTimeAsync(10_000);
  networkControl.setOnline(false);
  // Offline, no timer is left running, and the count stays at five for two minutes.
  await vi.advanceTimersByTimeAsync(120_000);
  expect(probes).toBe(5);
  networkControl.setOnline(true);
  await vi.advanceTimersByTimeAsync(0);
  expect(seen).toEqual([
    { isConnected: true, isInternetReachable: true },
    { isConnected: true, isInternetReachable: false },
    { isConnected: true, isInternetReachable: true },
    { isConnected: false, isInternetReachable: false },
    { isConnected: true, isInternetReachable: null },
    { isConnected: true, isInternetReachable: true },
  ]);
  stop();
});

test('with the network switched off no request gets through', async () => {
  // The stub has to go, since the wrapped fetch behind it is what is tested here.
  vi.unstubAllGlobals();
  networkControl.setOnline(false);
  await expect(fetch('http://127.0.0.1:9/')).rejects.toThrow('Failed to fetch');
  const failure = new Promise((resolve) => {
    const request = new XMLHttpRequest();
    request.open('GET', 'http://127.0.0.1:9/');
    request.onerror = () => resolve('failed');
    request.send();
  });
  expect(await failure).toBe('failed');
  // Later tests in this file would otherwise start offline.
  networkControl.setOnline(true);
});
