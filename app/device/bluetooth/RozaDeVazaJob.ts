import { isIn } from '#app/foundation/access';
import { fail, ok, type ResultPair } from '#app/foundation/resultPair';
import { devicesActions } from '#app/foundation/store/actions';
import { getStoreDeviceByAddress } from '#app/foundation/store/devices';
import type { DeviceLocation } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import { backgroundFetch } from '#platform/backgroundFetch';
import { type PhonePosition, position } from '#platform/location';
import { permissions } from '#platform/permissions';

const INTERVAL_MINUTES = 15;
const POSITION_LIMIT_MS = 240_000;

/** Notes where the phone is on every connected device, so that a lost one can be found where it was last seen. */
export const RozaDeVazaJob = {
  async start(): Promise<ResultPair<number>> {
    try {
      const { onEvent, onTimeout } = RozaDeVazaJob;
      const options = { minimumFetchInterval: INTERVAL_MINUTES };
      const status = await backgroundFetch.configure(options, onEvent, onTimeout);
      await RozaDeVazaJob.getPosition();
      return ok(status);
    } catch (error) {
      return fail(error);
    }
  },

  async stop(): Promise<ResultPair<boolean>> {
    try {
      return ok(await backgroundFetch.stop());
    } catch (error) {
      return fail(error);
    }
  },

  async onEvent(taskId: string): Promise<void> {
    try {
      await RozaDeVazaJob.getPosition(taskId);
    } finally {
      backgroundFetch.finish(taskId);
    }
  },

  onTimeout(taskId: string): void {
    backgroundFetch.finish(taskId);
  },

  /** Only a background task needs the permission beforehand: the phone asks when the user starts the job. */
  async getPosition(taskId?: string): Promise<void> {
    if (taskId !== undefined && !(await permissions.check('fineLocation'))) return;
    if (!(await isIn())) return;
    const devices = await new DeviceHelper().getAll();
    const addresses = devices.flatMap(({ deviceObject }) =>
      deviceObject?.connected ? [deviceObject.deviceAddress] : [],
    );
    if (addresses.length === 0) return;
    // It may take minutes; nobody waits for it, and without a position the last one stands.
    position
      .getCurrent({ enableHighAccuracy: false, timeout: POSITION_LIMIT_MS })
      .then((found) => notePosition(addresses, found))
      .catch(() => undefined);
  },
};

/** An address that belongs to the place before goes with it. */
export function notePosition(addresses: readonly string[], found: PhonePosition): void {
  const location = { ...found, timestamp: Math.floor(Date.now() / 1000) };
  for (const address of addresses) {
    const known = getStoreDeviceByAddress(store.getState(), address)?.location;
    const update = isSamePlace(known, location) ? { location } : { location, decodedAddress: null };
    store.dispatch(devicesActions.updateDevice(address, update));
  }
}

export const isSamePlace = (one?: DeviceLocation, other?: DeviceLocation) =>
  one?.coords.latitude === other?.coords.latitude && one?.coords.longitude === other?.coords.longitude;
