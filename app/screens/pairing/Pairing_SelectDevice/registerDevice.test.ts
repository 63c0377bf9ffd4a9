/*
 * Runs registerDevice against a scripted backend and simulated devices, then compares three
 * places: the live store, the stored config and the requests that the server received. Before each
 * test a new server is started, a user with two devices is signed in and the simulator is opened,
 * and afterwards these are closed and the things cleared. Tests that need the backend to fail put
 * their own handler in server.play before they call register.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { PELORA, signInWithDevices, ZARQ } from '#app/device/usage/usageFixture';
import { getAppConfig, setAppConfig } from '#app/foundation/appConfig';
import { type DeviceProfile, DeviceProfiles } from '#app/foundation/devices';
import { devicesActions, thingsActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import type { Thing } from '#app/foundation/thing';
import { answer, offline, startScriptedServer } from '#app/services/http/scriptedServer';
import { retryNow } from '#app/services/http/sendWithRetries';
import { loadQueue } from '#app/services/queue/queueStorage';
import { initializeQueue } from '#app/services/queue/requestQueue';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { createMemory, startTestDevices } from '#simulator/devices/testDevices';
import { registerDevice } from './registerDevice';

const NEW = 'CC:00:00:00:00:03';

/**
 * One memory serves all the tests, while the server and the simulated devices are made anew for
 * each.
 */
const memory = createMemory({ deviceAddress: NEW, serialNumber: 'N-3', deviceColor: 3 });
const made: Thing = {
  uuid: 'thing-new',
  vendor: 'QELO_DEVICE',
  type: 'OMVERA_PELORA',
  properties: [{ type: 'SERIAL_NUMBER', data: 'N-3' }],
};

let server: Awaited<ReturnType<typeof startScriptedServer>>;
let devices: ReturnType<typeof startTestDevices>;

const createdThings = () =>
  server.received.filter(({ method, url }) => method === 'POST' && url === '/v1.0/things');
const liveAddresses = () => store.getState().devices.devices.map(({ deviceAddress }) => deviceAddress);
const storedAddresses = async () =>
  (await getAppConfig())[0]?.devices?.map(({ deviceAddress }) => deviceAddress);

/**
 * Connecting is started without waiting for its promise, and the poll holds registration back
 * until the simulator reports the device as connected. A test can pass its own isConnected to lose
 * the device halfway; isWanted stays true throughout.
 */
async function register(profile: DeviceProfile = DeviceProfiles.PELORA, isConnected = () => true) {
  void devices.sdk.connect(NEW, false);
  await expect.poll(() => devices.controls.isConnected(NEW)).toBe(true);
  return registerDevice({
    device: { deviceAddress: NEW, deviceName: 'New', deviceColor: 3, deviceTypeId: 1, id: '12' },
    profile,
    isWanted: () => true,
    isConnected,
  });
}

beforeEach(async () => {
  server = await startScriptedServer();
  // Creating a thing is answered with the new one and all other requests with an empty list, so
  // loading things from this server does not bring the new one in.
  server.play = (request, response) => {
    const isNew = request.method === 'POST' && request.url === '/v1.0/things';
    answer(200, { result: { code: 0 }, data: isNew ? [made] : [] })(request, response);
  };
  await signInWithDevices();
  devices = startTestDevices(memory);
});

afterEach(async () => {
  devices.closePage();
  store.dispatch(thingsActions.clearThings());
  await server.close();
});

it('keeps a new device first in both lists, with all that it told', async () => {
  // Set to unchecked beforehand, because updateCustomer changes DEVICEPAIR to accepted only from
  // that value.
  store.dispatch(thingsActions.setProperty('customer', 'DEVICEPAIR', 'unchecked'));
  expect(await register()).toEqual({ needsUpdate: false });
  expect(store.getState().devices.devices[0]).toMatchObject({
    userId: '7',
    deviceAddress: NEW,
    serialNumber: 'N-3',
    type: 'Cumbrel',
    deviceColor: 'SKIN_COLOR_BLUE',
    level: 80,
    hapticLevel: 50,
    connected: true,
    isNewlyPairedDevice: true,
  });
  expect(await storedAddresses()).toEqual([NEW, PELORA, ZARQ]);
  // The stored entry keeps the colour as the number 3 from the chosen device, while the live
  // record above holds the name it was turned into.
  expect((await getAppConfig())[0]?.devices?.[0]).toMatchObject({ userId: '7', deviceColor: 3, id: '12' });
  const [created] = createdThings();
  expect(JSON.parse(created?.body ?? '').codes).toEqual([
    {
      name: '',
      code: 'OMVERA_PELORA',
      details: { DEVICE_TYPE: 'OMVERA_PELORA', SERIAL_NUMBER: 'N-3', FIRMWARE_VERSION: '1.2.3' },
    },
  ]);
  const customer = store.getState().things.things.find(({ uuid }) => uuid === 'customer');
  expect(customer?.properties).toContainEqual(
    expect.objectContaining({ type: 'DEVICEPAIR', data: 'accepted' }),
  );
});

it('a device that is lost while it is written down is not shown as connected', async () => {
  // The first answer goes into the record, the second into the update that follows recordDevice.
  // The record is thus written as connected and then corrected to false.
  const answers = [true, false];
  await register(DeviceProfiles.PELORA, () => answers.shift() ?? false);
  expect(store.getState().devices.devices[0]).toMatchObject({ deviceAddress: NEW, connected: false });
});

it('knows a device again that was paired before, in whatever letters and places it is kept', async () => {
  store.dispatch(devicesActions.setDevices([{ deviceAddress: ZARQ }, { deviceAddress: PELORA }]));
  // The live list starts as [ZARQ, PELORA] and the stored one as [PELORA, NEW, ZARQ]. NEW is first
  // put at the head of the live list, then the stored places 1, 2 and 0 sort it into [PELORA, NEW,
  // ZARQ].
  await setAppConfig({ devices: [PELORA, NEW, ZARQ].map((deviceAddress) => ({ deviceAddress })) });
  await register();
  expect(createdThings()).toHaveLength(1);
  expect(await storedAddresses()).toEqual([PELORA, NEW, ZARQ]);
  expect(liveAddresses()).toEqual([PELORA, NEW, ZARQ]);

  // With the serial number kept as n-3, the search for N-3 fails and the one in lower case
  // succeeds, so the count of created things stays at one.
  store.dispatch(thingsActions.setProperty('thing-new', 'SERIAL_NUMBER', 'n-3'));
  await register();
  expect(createdThings()).toHaveLength(1);
  expect(liveAddresses()).toEqual([PELORA, NEW, ZARQ]);
});

it('a device that is paired again is not taken by the deletion that its removal has left', async () => {
  const deletions = () => server.received.filter(({ method }) => method === 'DELETE');
  server.play = (request, response) => {
    const data = request.method === 'POST' ? [made] : [];
    answer(request.method === 'DELETE' ? 500 : 200, { result: { code: 0 }, data })(request, response);
  };
  // The server answers this deletion with 500, which leaves it waiting on the phone when the
  // device is paired again.
  await new ThingsHelper().delete(made.uuid);
  await expect.poll(deletions).not.toEqual([]);
  await register();
  expect(server.received.map(({ url }) => url)).toContain(
    '/v1.0/things/factoryReset?vendor=QELO_DEVICE&uuids=thing-new',
  );
  // Counted before the queue is started and its retries are hurried: a deletion still waiting
  // would raise the number.
  const before = deletions().length;
  await initializeQueue();
  retryNow();
  await new ThingsHelper('QELO_DEVICE', made.uuid).reset();
  expect(deletions()).toHaveLength(before);
  expect(await loadQueue()).not.toContainEqual(expect.objectContaining({ method: 'DELETE' }));
});

it('keeps nothing when the backend refuses the device, or the device does not answer', async () => {
  server.play = answer(403, {});
  await expect(register()).rejects.toThrow();
  devices.controls.setFault(NEW, 'refusing');
  // Forgets the requests of the refused attempt, so that the check below sees only those made
  // while the device itself is refusing.
  server.received.length = 0;
  expect(await register()).toBeNull();
  expect(createdThings()).toEqual([]);
  expect(await storedAddresses()).toEqual([PELORA, ZARQ]);
  expect(liveAddresses()).toEqual([PELORA, ZARQ]);
  devices.controls.setFault(NEW, 'none');
});

it('goes on when the backend took the device in but its answer was lost', async () => {
  server.play = (request, response) => {
    const { method, url = '' } = request;
    if (method === 'POST' && url.endsWith('/things')) return offline(request, response);
    // The narrowest address is tested first: things asked for by uuid, then the contents of a
    // group, then the list of groups. Together they let a full reload find the thing whose
    // creation seemed to fail.
    const data = url.includes('uuids=thing-new')
      ? [made]
      : url.includes('/groups/')
        ? [{ vendor: 'QELO_DEVICE', uuids: ['thing-new'] }]
        : [{ id: 'group' }];
    answer(200, { result: { code: 0 }, data })(request, response);
  };
  expect(await register()).toEqual({ needsUpdate: false });
  expect(await storedAddresses()).toEqual([NEW, PELORA, ZARQ]);
});
