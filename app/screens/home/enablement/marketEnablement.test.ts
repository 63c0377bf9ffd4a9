import { beforeEach, expect, test, vi } from 'vitest';
import type { MssStatus } from '#app/foundation/store/records';
import type { ConnectionReport, MarketEnableReport } from '#platform/deviceEvents';
import { createMarketEnablement, type EnablementServices, type MarketEnablement } from './marketEnablement';

/** The devices' own codes, and what the app was told. */
let codes: Record<string, unknown>;
let told: string[];
let status: MssStatus | null;
let calls: Record<string, (error?: unknown) => void>;
let isPaused: boolean;
let enablement: MarketEnablement;

const note =
  (what: string) =>
  (about = '') =>
    void told.push(`${what} ${about}`.trim());

const services: EnablementServices = {
  isPaused: () => isPaused,
  expectedCode: async (address) => (address in codes ? { code: 42 } : null),
  readCode: async (address) => codes[address],
  prepareCall: async (address) => () => {
    note('call')(address);
    return new Promise((resolve) => {
      calls[address] = (error = null) => resolve([null, error]);
    });
  },
  disconnect: note('disconnect'),
  connect: note('connect'),
  checkFirmware: note('firmware'),
  status: () => status,
  setStatus: (next) => {
    status = next;
  },
  addSuccess: note('success'),
  addError: note('error'),
  log: (outcome) => note('log')(outcome),
};

const settle = () => vi.advanceTimersByTimeAsync(0);

async function connects(
  deviceAddress: string,
  discoveryServicesState: ConnectionReport['discoveryServicesState'] = 'discovered',
) {
  const report: ConnectionReport = {
    deviceAddress,
    connectionState: 'connected',
    deviceType: 'Cumbrel',
    discoveryServicesState,
  };
  void enablement.onConnectionStateChange(report);
  await settle();
}

async function disconnects(deviceAddress: string) {
  const report: ConnectionReport = { deviceAddress, connectionState: 'disconnected', deviceType: 'Cumbrel' };
  await enablement.onConnectionStateChange(report);
}

async function answers(address: string, error?: unknown) {
  calls[address]?.(error);
  await settle();
}

async function uploads(address: string, ...states: MarketEnableReport['state'][]) {
  for (const state of states) await enablement.onMarketEnableStateChange({ address, state });
}

beforeEach(() => {
  vi.useFakeTimers();
  codes = { a: 7, b: 7 };
  told = [];
  calls = {};
  status = null;
  isPaused = false;
  enablement = createMarketEnablement(services);
});

test('a device with the market’s code, however it is written, is only asked for its firmware', async () => {
  codes.a = '0042';
  await connects('a');
  expect(told).toEqual(['firmware a']);
  expect(status).toBeNull();
});

test('a device that leaves before it has told its code covers nothing, and is asked when it is back', async () => {
  codes.a = null;
  await connects('a');
  await disconnects('a');
  expect(status).toBeNull();
  codes.a = 42;
  await connects('a');
  expect(told).toEqual(['firmware a']);
});

test('devices take turns, and each is done once it is back with its payload', async () => {
  await connects('a');
  await answers('a');
  await connects('b');
  expect(told).toEqual(['call a']);
  expect(status).toBe('START');

  await uploads('a', 'ReadingChallenge', 'Finishing', 'Idle');
  await disconnects('a');
  await connects('a');
  expect(told).toEqual(['call a', 'call b', 'success a', 'log success', 'firmware a']);
  expect(status).toBe('START');

  await answers('b');
  await uploads('b', 'Finishing', 'Idle');
  await connects('b');
  expect(told.slice(-3)).toEqual(['success b', 'log success', 'firmware b']);
  expect(status).toBe('COMPLETE');
});

test('"Idle" finishes a run only right after "Finishing"', async () => {
  await connects('a');
  await answers('a');
  await uploads('a', 'Finishing', 'WaitingForStart', 'Idle');
  await connects('a');
  expect(told).toEqual(['call a']);
});

test('a refused call fails its device and lets the next one begin', async () => {
  await connects('a');
  void connects('b');
  await answers('a', 'refused');
  expect(told).toEqual(['call a', 'error a', 'log failure', 'call b']);
});

test('what is still pending after five minutes has failed', async () => {
  await connects('a');
  await answers('a');
  await connects('b');
  told = [];
  await vi.advanceTimersByTimeAsync(300_000);
  expect(told).toEqual(['error a', 'log failure', 'error b', 'log failure']);
  expect(status).toBe('COMPLETE');
});

test('a device that reported an error has failed when it goes away, and holds up nobody', async () => {
  await connects('a');
  await answers('a');
  await connects('b');
  await uploads('a', 'Error');
  await disconnects('a');
  expect(told).toEqual(['call a', 'log failure', 'error a', 'log failure', 'call b']);
  await answers('b');
  await uploads('b', 'Finishing', 'Idle');
  await connects('b');
  expect(status).toBe('COMPLETE');
  told = [];
  await connects('a');
  expect(told).toEqual([]);
  await vi.advanceTimersByTimeAsync(300_000);
  await connects('a');
  expect(told).toEqual(['call a']);
});

test('a device whose services are not found is connected anew, ten times at most', async () => {
  for (let attempt = 0; attempt < 12; attempt++) {
    await connects('a', 'failed');
    await vi.advanceTimersByTimeAsync(6000);
  }
  expect(told.filter((entry) => entry === 'disconnect a')).toHaveLength(10);
  expect(told.filter((entry) => entry === 'connect a')).toHaveLength(10);
});

test('nothing is begun while pairing or an update drives the devices', async () => {
  isPaused = true;
  await connects('a');
  expect(told).toEqual([]);
  isPaused = false;
  await connects('a');
  expect(told).toEqual(['call a']);
});

test('after a reset nothing of the old run shows up', async () => {
  await connects('a');
  void connects('b');
  enablement.reset();
  told = [];
  await answers('a', 'refused');
  await vi.advanceTimersByTimeAsync(300_000);
  expect(told).toEqual([]);
  expect(status).toBe('START');
});

test('a device that leaves in the middle takes its run up again, a few times, and holds up nobody', async () => {
  await connects('a');
  await answers('a');
  await connects('b');
  told = [];
  await disconnects('a');
  expect(told).toEqual(['call b']);
  await vi.advanceTimersByTimeAsync(9000);
  await connects('a');
  await answers('b');
  await uploads('b', 'Finishing', 'Idle');
  await connects('b');
  expect(told).toEqual(['call b', 'call a', 'success b', 'log success', 'firmware b']);
  await answers('a');
  for (let absence = 0; absence < 3; absence++) {
    await disconnects('a');
    await connects('a');
    await answers('a');
  }
  expect(told.slice(-2)).toEqual(['error a', 'log failure']);
  expect(status).toBe('COMPLETE');
});

test.each<[MarketEnableReport['state'][]]>([[[]], [['Finishing', 'Idle']]])(
  'a device that does not come back after %j has failed',
  async (states) => {
    await connects('a');
    await answers('a');
    await uploads('a', ...states);
    await disconnects('a');
    expect(status).toBe('START');
    await vi.advanceTimersByTimeAsync(30_000);
    expect(told).toEqual(['call a', 'error a', 'log failure']);
    expect(status).toBe('COMPLETE');
  },
);
