import { expect, it, vi } from 'vitest';
import type { DeviceRecord } from '#app/foundation/store/records';
import { createPlaceRefresh, type PlaceServices } from './placeRefresh';

/**
 * The longitude is fixed, so the latitude alone tells places apart and reappears in the street
 * name.
 */
const at = (latitude: number) => ({ coords: { latitude, longitude: 13 }, timestamp: 1 });

function setUp(services: Partial<PlaceServices> = {}) {
  // One device gets its place from notePosition, one has an old place and address, and one has no
  // place at all.
  const devices = new Map<string, DeviceRecord>([
    ['here', { deviceAddress: 'here', connected: true }],
    ['away', { deviceAddress: 'away', connected: false, location: at(1), decodedAddress: 'Old street' }],
    ['new', { deviceAddress: 'new', connected: false }],
  ]);
  // Stores a new object instead of altering the old one, so a location read before the change can
  // still be compared with the new one.
  const change = (address: string, update: Partial<DeviceRecord>) =>
    devices.set(address, { ...(devices.get(address) as DeviceRecord), ...update });
  const findAddress = vi.fn(async (latitude: number) => `Street ${latitude}`);
  const running: boolean[] = [];
  const refresh = createPlaceRefresh({
    devices: () => [...devices.values()],
    isAllowed: () => true,
    // Sets latitude 5 in each round, which also undoes a move made in the round before.
    notePosition: async () => void change('here', { location: at(5) }),
    findAddress,
    setAddress: (address, decodedAddress) => change(address, { decodedAddress }),
    onRunning: (isRunning) => running.push(isRunning),
    ...services,
  });
  const addresses = () => [...devices.values()].map(({ decodedAddress }) => decodedAddress);
  return { refresh, change, findAddress, running, addresses };
}

it('finds the address of every place that is known', async () => {
  const { refresh, addresses, running } = setUp();
  await refresh();
  // The last device has no location, so no look-up is made for it.
  expect(addresses()).toEqual(['Street 5', 'Street 1', undefined]);
  expect(running).toEqual([true, false]);
});

it('asks for nothing before the user has agreed', async () => {
  const notePosition = vi.fn(async () => undefined);
  const { refresh, findAddress } = setUp({ isAllowed: () => false, notePosition });
  await refresh();
  expect(notePosition).not.toHaveBeenCalled();
  expect(findAddress).not.toHaveBeenCalled();
});

it('goes on without a position and without the address service', async () => {
  const { refresh, addresses, running } = setUp({
    notePosition: () => Promise.reject(new Error('no position')),
    findAddress: () => Promise.reject(new Error('no service')),
  });
  await refresh();
  // The first device never got a place, and a failed look-up leaves the second its old address.
  expect(addresses()).toEqual([undefined, 'Old street', undefined]);
  expect(running.at(-1)).toBe(false);
});

it('never puts the address of a place beside the next one', async () => {
  const { refresh, change, findAddress, addresses } = setUp();
  // Applies to the first look-up only: the device moves from 5 to 7 before the answer for 5
  // arrives. That answer is dropped, and a second round begins.
  findAddress.mockImplementationOnce(async (latitude) => {
    change('here', { location: at(7) });
    return `Street ${latitude}`;
  });
  const isMoved = refresh();
  await isMoved;
  // The position of the second round.
  expect(addresses()[0]).toBe('Street 5');
  // The first round still goes on to the other device, then the second asks for both again.
  expect(findAddress.mock.calls.map(([latitude]) => latitude)).toEqual([5, 1, 5, 1]);
});
