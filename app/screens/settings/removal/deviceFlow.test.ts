/*
 * Tests the taking out of a device at two levels. `prepareJob` runs against the store, the app's
 * configuration and the index of things, filled by a fixture; `createDeviceFlow` runs against a
 * job that merely notes which operations were called. `openFlow` sets up the second kind and
 * leaves the flow at `choice`, ready for `start`. Its timers are faked, so a test has to advance
 * them by a second between `start` and `checkBond`.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { PELORA, signInWithDevices, ZARQ } from '#app/device/usage/usageFixture';
import { getAppConfig } from '#app/foundation/appConfig';
import { devicesActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { getThings } from '#app/services/things/thingsIndex';
import { provideDeviceSdk, type VindelSdk } from '#platform/deviceSdk';
import { createDeviceFlow, type FlowServices, type Job } from './deviceFlow';
import { prepareJob } from './deviceJob';
import { type Flow, type Operation, removalFlow, resetFlow } from './flows';

const device = { deviceAddress: PELORA, deviceName: ' Anna ' };

// Runs after a failed test too, so the tests that work on the store never inherit a stopped clock.
afterEach(() => {
  vi.useRealTimers();
});

function openFlow(flow: Flow) {
  // The store goes on meanwhile: what an earlier test still writes would otherwise never end.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  // Holds what succeeded, in order. Empty it through its length, since the job keeps writing to
  // this same array.
  const did: Operation[] = [];
  // Looked up at each call, so a test can make an operation fail or recover after the flow was
  // opened.
  const failing = new Set<Operation>();
  // Answers to any operation name, so a new one in the tables needs no stub here.
  const job = new Proxy({} as Job, {
    get: (_, operation: Operation | 'then') => {
      // `prepare` returns the job from an async function, and a promise looks for `then` on what
      // it resolves to. Were a function found there, it would be called as a thenable that never
      // resolves, and `start` would hang.
      if (operation === 'then') return undefined;
      return async () => {
        if (failing.has(operation)) throw new Error('refused');
        did.push(operation);
      };
    },
  });
  const services = {
    prepare: vi.fn(async () => job),
    isBonded: vi.fn<FlowServices['isBonded']>(async () => [false, null]),
    explain: vi.fn(),
    letGo: vi.fn(),
  };
  const control = createDeviceFlow(flow, services);
  const percents: number[] = [];
  // Notes a percentage once per change and only during progress, which leaves out the zero that
  // `open` sets.
  control.subscribe(() => {
    const { step, percent } = control.getState();
    if (step === 'progress' && percent !== percents.at(-1)) percents.push(percent);
  });
  // `start` does nothing outside `choice`, so both calls have to come first.
  control.open(device);
  control.proceed();
  return { control, services, did, failing, percents };
}

it('takes one device out of the app and leaves its neighbour, even without a thing or a serial number', async () => {
  await signInWithDevices();
  provideDeviceSdk({} as VindelSdk);
  // These bare records have no thing, so the job is prepared without a uuid.
  store.dispatch(devicesActions.setDevices([{ deviceAddress: PELORA }, { deviceAddress: ZARQ }]));
  const job = await prepareJob(device);
  for (const operation of ['dropFromIndex', 'dropRecord', 'dropEntry'] as const) await job[operation]();
  expect(store.getState().devices.devices.map(({ deviceAddress }) => deviceAddress)).toEqual([ZARQ]);
  expect((await getAppConfig())[0]?.devices?.map(({ deviceAddress }) => deviceAddress)).toEqual([ZARQ]);
  // Without a uuid `dropFromIndex` returns early, so both things stay, while the record and the
  // entry went by address.
  expect((await getThings())[0]?.uuids?.[1]?.uuids).toEqual(['thing-pelora', 'thing-zarq']);

  // Signing in again restores the thing, and this time its uuid alone leaves the index.
  await signInWithDevices();
  await (await prepareJob(device)).dropFromIndex();
  expect((await getThings())[0]?.uuids?.[1]?.uuids).toEqual(['thing-zarq']);
});

// The numbers follow from the stages: a reset that keeps the data skips 25 and 50 together with
// the operations beside them, leaving 0, 75, 90 and 100. The first and the last number come from
// `start` itself, not from the table.
it.each<[string, Flow, boolean, number[], Operation[]]>([
  ['reset', resetFlow, true, [0, 25, 50, 75, 90, 100], ['deleteThing', 'dropRecord', 'resetDevice']],
  ['reset', resetFlow, false, [0, 75, 90, 100], ['dropRecord', 'resetDevice']],
  ['removal', removalFlow, true, [0, 25, 50, 75, 90, 100], ['deleteThing', 'dropRecord', 'disconnect']],
  ['removal', removalFlow, false, [0, 50, 75, 100], ['dropFromIndex', 'dropRecord', 'disconnect']],
])('a %s goes through its steps', async (_, flow, deleteData, percents, inOrder) => {
  const host = openFlow(flow);
  await host.control.start(deleteData);
  expect(host.percents).toEqual(percents);
  expect(host.did.filter((operation) => inOrder.includes(operation))).toEqual(inOrder);
  expect(host.did.includes('deleteThing')).toBe(deleteData);
  expect(host.control.isUnderWay()).toBe(true);
  // Until this second has passed the step is still `progress`, and `checkBond` would return
  // without doing anything.
  await vi.advanceTimersByTimeAsync(1000);
  await host.control.checkBond();
  expect(host.control.getState().step).toBe('done');
});

it('takes nothing from a device that has left before its reset', async () => {
  await signInWithDevices();
  store.dispatch(devicesActions.updateDevice(PELORA, { connected: false }));
  const { findDevice } = await prepareJob(device);
  // The same function is called twice with different outcomes, because it reads the store at each
  // call and not when the job is prepared.
  expect(findDevice).toThrow();
  store.dispatch(devicesActions.updateDevice(PELORA, { connected: true }));
  expect(findDevice).not.toThrow();

  const host = openFlow(resetFlow);
  host.failing.add('findDevice');
  await host.control.start(true);
  // `findDevice` is the first stage of a reset, so its failure leaves the list of done operations
  // empty.
  expect(host.did).toEqual([]);
  expect(host.services.explain).toHaveBeenCalledWith('failed');
});

it('takes up a reset that the device refused or left, with the same device, where it broke off', async () => {
  const host = openFlow(resetFlow);
  host.failing.add('resetDevice');
  await host.control.start(false);
  expect(host.services.explain).toHaveBeenCalledWith('failed');
  expect(host.control.getState().step).toBe('warning');
  expect(host.control.isDeviceGone()).toBe(true);
  // The phone goes on looking for it.
  expect(host.did).not.toContain('stopReconnecting');

  host.failing.clear();
  host.did.length = 0;
  // Ignored, as the flow is still shown after its failure. The retry therefore stays with the
  // first device.
  host.control.open({ deviceAddress: ZARQ });
  host.control.proceed();
  await host.control.start(false);
  // Everything before `resetDevice` was done in the first try and is skipped now; `prepare` is not
  // called again either.
  expect(host.did).toEqual(['resetDevice', 'stopReconnecting']);
  expect(host.services.prepare.mock.calls).toEqual([[device]]);
  expect(host.services.letGo).not.toHaveBeenCalled();
  host.control.end();
  expect(host.services.letGo).toHaveBeenCalledWith(PELORA);
});

it('waits until the phone has forgotten the device, unless the phone cannot tell', async () => {
  const host = openFlow(removalFlow);
  await host.control.start(false);
  await vi.advanceTimersByTimeAsync(1000);
  host.services.isBonded.mockResolvedValue([true, null]);
  // Three clear answers in a row change nothing: being still bonded does not count as a failed
  // check, however often it is reported.
  for (const _ of [1, 2, 3]) await host.control.checkBond();
  expect(host.services.explain.mock.calls).toEqual([['still bonded'], ['still bonded'], ['still bonded']]);
  // The first failed check brings the count to 1 and keeps the step, the second reaches the limit
  // of 2 and finishes.
  host.services.isBonded.mockResolvedValue([null, 'no Bluetooth']);
  await host.control.checkBond();
  expect(host.control.getState().step).toBe('unbond');
  await host.control.checkBond();
  expect(host.control.getState().step).toBe('done');
});
