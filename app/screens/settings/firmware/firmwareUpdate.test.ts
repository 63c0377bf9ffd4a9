/*
 * Runs the firmware update against a fake host, with fake timers in place of real waiting. Each
 * test opens a host, plays the user through press and the device through tell or comeBack, and
 * then checks the step shown, the stored notes and the calls to the services. The notes, called
 * books here, are one plain object that the update writes to, so a test can prepare an interrupted
 * update beforehand and read afterwards what would be remembered.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ConnectionStatus } from '#app/foundation/devices';
import type { FirmwareUpdateInfo } from '#app/foundation/firmwareUpdateInfo';
import type { DeviceRecord } from '#app/foundation/store/records';
import type { ConnectionReport } from '#platform/deviceEvents';
import { createFirmwareUpdate, type FirmwareServices, type InstallationHandlers } from './firmwareUpdate';
import type { UpdateStep } from './steps';
import { viewOf } from './stepViews';

const A = 'AA:01';
/**
 * Moves the fake clock and lets pending promises run; with 0 it does just the latter, plus timers
 * already due.
 */
const pass = (milliseconds = 0) => vi.advanceTimersByTimeAsync(milliseconds);

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * Builds a device with an update on offer, a battery at 80 and enough space; a test passes only
 * what should differ.
 */
function openHost(record: Partial<DeviceRecord> = {}, books: FirmwareUpdateInfo = {}) {
  const device: DeviceRecord = {
    deviceAddress: A,
    level: 80,
    firmware: { firmwareSource: 'https://firmware.example/2.zip', latestFirmware: '2.0.0' },
    ...record,
  };
  let listeners: InstallationHandlers[] = [];
  // Sends a report to whoever is listening, then waits for what it sets off. The cast is needed
  // because TypeScript cannot match the handler to its report across the generic name.
  const tell = <Name extends keyof InstallationHandlers>(
    name: Name,
    report: Parameters<InstallationHandlers[Name]>[0],
  ) => {
    for (const handlers of listeners) (handlers[name] as (report: unknown) => void)(report);
    return pass();
  };
  // Keeps every change, of which the last one counts; before the first, the update is not alone.
  const isAlone: boolean[] = [];
  const services = {
    stored: {
      get: async () => [books, null],
      // Writes into the object that the test passed in, which is why books shows each change
      // without a new read.
      set: async (change) => Object.assign(books, change),
    },
    device: (address) => (address === A ? device : null),
    freeSpace: vi.fn(async () => 1_048_576),
    download: vi.fn<FirmwareServices['download']>(async () => '/firmware.zip'),
    install: vi.fn<FirmwareServices['install']>(async () => [true, null]),
    listen(handlers) {
      // Makes a new array instead of changing the old one, so a handler that unsubscribes during
      // tell does not disturb the loop.
      listeners = [...listeners, handlers];
      return () => {
        listeners = listeners.filter((other) => other !== handlers);
      };
    },
    setAlone: (isIt) => isAlone.push(isIt),
    noteInstalled: vi.fn(async () => undefined),
    refreshDevice: vi.fn(async () => true),
    markDisconnected: vi.fn(),
    connect: vi.fn(),
    disconnect: vi.fn(),
    log: vi.fn(),
  } satisfies FirmwareServices;
  const update = createFirmwareUpdate(services);
  const press = (step: UpdateStep) => {
    update.press(step);
    return pass();
  };
  return {
    update,
    services,
    books,
    tell,
    press,
    isAlone: () => isAlone.at(-1) ?? false,
    listeners: () => listeners.length,
    step: () => update.getState().step,
    // The device reconnects, by default with its services discovered; another state plays a
    // connection that is not usable yet.
    comeBack: (discoveryServicesState: ConnectionReport['discoveryServicesState'] = 'discovered') =>
      tell('onConnectionStateChange', {
        deviceAddress: A,
        connectionState: ConnectionStatus.Connected,
        deviceType: 'Zarq3',
        discoveryServicesState,
      }),
    // Goes from the offer to a running installation: both screens pressed, the start reported and
    // 1 percent done.
    async install() {
      update.startUpdate(undefined, device);
      await pass();
      await press('INTRODUCTION');
      await press('INSTRUCTIONS');
      await tell('onDfuStarting', { deviceAddress: A });
      await tell('onProgress', { percent: 1 });
    },
  };
}

it('says that the update is done only when the device came back after its installation', async () => {
  const host = openHost();
  await host.install();
  // The shown progress is not the bare percentage of the installation: 1 percent stands at 11
  // here, and the returned device at 120 below.
  expect(host.update.getState()).toMatchObject({ step: 'PROGRESS', progress: 11, version: '2.0.0' });
  expect(host.books.dfu_statuses).toEqual({ [A]: true });
  // A connection before the installation has completed must not count as the end, even after two
  // seconds.
  await host.comeBack();
  await pass(2000);
  expect(host.step()).toBe('PROGRESS');

  await host.tell('onProgress', { percent: 100 });
  await host.tell('onDfuCompleted', { deviceAddress: A });
  expect(host.books.dfu_statuses).toEqual({ [A]: false });
  // The update keeps the device to itself until it is back, and only then lets the usual listener
  // work again.
  expect(host.isAlone()).toBe(true);
  await host.comeBack();
  expect(host.update.getState().progress).toBe(120);
  expect(host.isAlone()).toBe(false);
  await pass(1000);
  expect(host.step()).toBe('PROCESS_END');
  expect(host.services.refreshDevice).toHaveBeenCalledTimes(1);
  const steps = host.services.log.mock.calls.map(([step]) => step);
  expect(steps).toEqual(['download_started', 'download_finished', 'update_started', 'update_finished']);
  // Closing the last screen also resets the progress and removes the listener.
  await host.press('PROCESS_END');
  expect(host.update.getState()).toMatchObject({ isShown: false, progress: 0 });
  expect(host.listeners()).toBe(0);
});

// The rows sit on the limits: a level of 20 passes and 19 does not, and one byte less than
// 1,048,576 is too little. They also fix the order of the checks. The full phone has a low battery
// too, yet space is named first, and an interrupted update comes before both.
it.each<[string, UpdateStep, Partial<DeviceRecord>, FirmwareUpdateInfo, number]>([
  ['everything is fine', 'INTRODUCTION', { level: 20 }, {}, 1_048_576],
  ['the battery level is unknown', 'INTRODUCTION', { level: undefined }, {}, 1_048_576],
  ['the battery is low', 'NOT_ENOUGH_BATTERY', { level: 19 }, {}, 1_048_576],
  ['the phone is full', 'NOT_ENOUGH_SPACE', { level: 19 }, {}, 1_048_575],
  ['an update was cut off', 'UPDATE_STOPPED', { level: 19 }, { dfu_statuses: { [A]: true } }, 0],
])('when %s it opens at %s', async (_, step, record, books, space) => {
  const host = openHost(record, books);
  host.services.freeSpace.mockResolvedValue(space);
  host.update.startUpdate('source', host.services.device(A));
  await pass();
  expect(host.update.getState()).toMatchObject({ isShown: true, step });
});

// A source of one blank counts as no update, so a plain start shows nothing, while a forced one
// opens. The second forced start must not add another listener.
it('opens for an update only, once, and lets the user put it off', async () => {
  const host = openHost({ firmware: { firmwareSource: ' ' } });
  host.update.setCurrentDevice(host.services.device(A));
  host.update.startUpdate();
  await pass();
  expect(host.update.getState().isShown).toBe(false);
  host.update.startUpdate(true);
  host.update.startUpdate(true);
  await pass();
  expect(host.listeners()).toBe(1);
  expect(host.update.skip()).toBe(true);
  expect(host.update.getState().isShown).toBe(false);
  expect(host.listeners()).toBe(0);
});

// The code is the part of the message before the first comma, without blanks around it:
// "ERROR_PREVALIDATION_FAILED, detail" gives ERROR_PREVALIDATION_FAILED. Link loss has a first
// screen of its own but shares the last one with unknown errors.
it.each<[string, UpdateStep, UpdateStep]>([
  ['ERROR_PREVALIDATION_FAILED, detail', 'PRE_VALIDATION_FAIL', 'PRE_VALIDATION_FAIL_NO_ATTEMPTS'],
  [' ERROR_POSTVALIDATION_FAILED ', 'POST_VALIDATION_FAIL', 'POST_VALIDATION_FAIL_NO_ATTEMPTS'],
  ['ERROR_BLE_LINK_LOSS', 'LINK_LOST', 'SEVERE_GENERIC_FAIL_NO_ATTEMPTS'],
  ['ERROR_UNKNOWN', 'SEVERE_GENERIC_FAIL', 'SEVERE_GENERIC_FAIL_NO_ATTEMPTS'],
])('%s can be tried again twice, and is then closed', async (message, first, last) => {
  const host = openHost();
  await host.install();
  for (const _ of [1, 2]) {
    await host.tell('onError', { deviceAddress: A, message });
    expect(host.step()).toBe(first);
    await host.press(first);
    expect(host.step()).toBe('PROGRESS');
  }
  // The third error uses up the attempts, so pressing now closes the sheet and sets the counters
  // back to 0.
  await host.tell('onError', { deviceAddress: A, message });
  expect(host.update.getState()).toMatchObject({ step: last, errorCode: message.split(',')[0]?.trim() });
  await host.press(last);
  expect(host.update.getState().isShown).toBe(false);
  expect(host.books).toMatchObject({
    dfu_statuses: { [A]: false },
    pre_validation_attempts: 0,
    post_validation_attempts: 0,
    generic_error_attempts: 0,
  });
});

// A device that connects normally does not need the interrupted update, so the sheet closes and
// the note is cleared without any press.
it('lets go of a cut-off update when the device works as usual', async () => {
  const host = openHost({}, { dfu_statuses: { [A]: true } });
  await host.update.doCheckDeviceStillInDfu(host.services.device(A) as DeviceRecord);
  await host.comeBack();
  expect(host.update.getState().isShown).toBe(false);
  expect(host.books.dfu_statuses).toEqual({ [A]: false });
});

// The note must survive a failed download; otherwise the interrupted update would not be offered
// again.
it('keeps a cut-off update in mind when its download fails', async () => {
  const host = openHost({}, { dfu_statuses: { [A]: true } });
  host.services.download.mockResolvedValue(null);
  expect(await host.update.doCheckDeviceStillInDfu(host.services.device(A) as DeviceRecord)).toBe(true);
  await host.press('UPDATE_STOPPED');
  expect(host.step()).toBe('FAIL_DOWNLOAD');
  await host.press('FAIL_DOWNLOAD');
  expect(host.books.dfu_statuses).toEqual({ [A]: true });
});

it('never leaves the user waiting for a device that says nothing or stays away', async () => {
  const host = openHost();
  await host.install();
  await host.tell('onDfuCompleted', { deviceAddress: A });
  // A connection without usable services leads to one disconnect and one new connect within nine
  // seconds.
  await host.comeBack('failed');
  await pass(9000);
  expect(host.services.disconnect).toHaveBeenCalledTimes(1);
  expect(host.services.connect).toHaveBeenCalledTimes(1);

  // Two minutes without news count as a failure, and each press starts another wait.
  for (const _ of [1, 2]) {
    await pass(120_000);
    expect(host.step()).toBe('GENERIC_FAIL');
    expect(host.isAlone()).toBe(false);
    await host.press('GENERIC_FAIL');
  }
  // What is installed is not downloaded again.
  expect(host.services.download).toHaveBeenCalledTimes(1);
  await pass(120_000);
  expect(host.step()).toBe('GENERIC_FAIL_NO_ATTEMPTS');
  // Even on the last failure screen, a device that comes back late still brings the update to its
  // proper end.
  await host.comeBack();
  await pass(1000);
  expect(host.step()).toBe('PROCESS_END');
});

it('ends a download that says nothing, lets the user leave one, and begins anew', async () => {
  const host = openHost();
  const signals: AbortSignal[] = [];
  // This download ends only by its signal and then gives null, as an aborted one does in the real
  // service.
  host.services.download.mockImplementation((_, { signal }) => {
    signals.push(signal);
    return new Promise((resolve) => signal.addEventListener('abort', () => resolve(null)));
  });
  host.update.startUpdate(undefined, host.services.device(A));
  await pass();
  await host.press('INTRODUCTION');
  await host.press('INSTRUCTIONS');
  await pass(20_000);
  expect(host.step()).toBe('GENERIC_FAIL');
  await host.press('GENERIC_FAIL');
  // Giving up after 20 silent seconds aborts the first download; the retry must get a fresh
  // signal, or it would be over before it began.
  expect(signals.map(({ aborted }) => aborted)).toEqual([true, false]);
  expect(host.update.skip()).toBe(true);
  await pass(120_000);
  expect(signals[1]?.aborted).toBe(true);
  expect(host.update.getState()).toMatchObject({ isShown: false, step: 'PROGRESS' });
});

// Skipping is refused right after opening and while the device is in update mode. Once it has been
// away for four seconds, skipping works and clears the note, so the next check finds nothing to
// take up.
it('an interrupted update can be put off only while its device is away, and is then left to the device', async () => {
  const record = { isInUpdateMode: false };
  const host = openHost(record, { dfu_statuses: { [A]: true } });
  const device = host.services.device(A) as DeviceRecord;
  await host.update.doCheckDeviceStillInDfu(device);
  expect(host.update.skip()).toBe(false);
  await pass(4000);
  // Changed in place, because the fake service returns this same object and the update then sees
  // the new mode.
  device.isInUpdateMode = true;
  const report = { deviceAddress: A, connectionState: ConnectionStatus.Connected, deviceType: 'DFU' };
  await host.tell('onConnectionStateChange', report);
  expect(host.update.skip()).toBe(false);
  device.isInUpdateMode = false;
  await host.tell('onConnectionStateChange', { ...report, connectionState: ConnectionStatus.Disconnected });
  await pass(4000);
  expect(host.update.skip()).toBe(true);
  await pass();
  expect(host.books.dfu_statuses).toEqual({ [A]: false });
  expect(await host.update.doCheckDeviceStillInDfu(device)).toBe(false);
});

// Starts with two failed attempts noted, so a single error leads to the last screen. As the device
// is still in update mode, the text must not call it usable, and closing must keep the note that
// other final failures clear.
it('never tells anybody to go on using a device that waits for its firmware', async () => {
  const host = openHost({ isInUpdateMode: true }, { dfu_statuses: { [A]: true }, generic_error_attempts: 2 });
  await host.update.doCheckDeviceStillInDfu(host.services.device(A) as DeviceRecord);
  await host.press('UPDATE_STOPPED');
  await host.tell('onError', { deviceAddress: A, message: 'ERROR_UNEXPECTED' });
  const last = 'SEVERE_GENERIC_FAIL_NO_ATTEMPTS';
  const usable = 'FOTA_MSG_TWO_THREE_INFO';
  expect(host.step()).toBe(last);
  expect(viewOf(last, host.update.getState()).texts).toContain('FOTA_DFU_MSG');
  expect(viewOf(last, host.update.getState()).texts).not.toContain(usable);
  await host.press(last);
  expect(host.books.dfu_statuses).toEqual({ [A]: true });
});

it('has nothing to do with the reports of other devices and of a download that was given up', async () => {
  const host = openHost();
  // Only a placeholder for the type: the promise below runs its callback at once and puts the real
  // resolve function here.
  let finish = (_: string) => undefined as unknown;
  host.services.download.mockReturnValueOnce(
    new Promise((resolve) => {
      finish = resolve;
    }),
  );
  host.update.startUpdate(undefined, host.services.device(A));
  await pass();
  await host.press('INTRODUCTION');
  await host.press('INSTRUCTIONS');
  // An error from another address must leave this update where it is.
  await host.tell('onError', { deviceAddress: 'BB:02', message: 'ERROR_FLAT_BATTERY' });
  expect(host.step()).toBe('PROGRESS');
  await pass(120_000);
  // The retry uses the default download, which succeeds at once and is installed. When the first
  // one finishes afterwards, its file must not start a second installation.
  await host.press('GENERIC_FAIL');
  expect(host.services.install).toHaveBeenCalledTimes(1);
  finish('/late.zip');
  await pass();
  expect(host.services.install).toHaveBeenCalledTimes(1);
});
