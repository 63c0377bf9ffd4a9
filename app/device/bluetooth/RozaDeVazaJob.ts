import { isIn } from '#app/foundation/access';
import { CustomerProperties } from '#app/foundation/customerProperties';
import { fail, ok, type ResultPair } from '#app/foundation/resultPair';
import { devicesActions } from '#app/foundation/store/actions';
import { getStoreDeviceByAddress } from '#app/foundation/store/devices';
import type { DeviceLocation } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';
import { selectPropertyValueByType } from '#app/foundation/store/things';
import { ThingValues } from '#app/foundation/thingValues';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import { forgetPlaces } from '#app/services/devices/forgetPlaces';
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
      await RozaDeVazaJob.getPosition();
    } finally {
      backgroundFetch.finish(taskId);
    }
  },

  onTimeout(taskId: string): void {
    backgroundFetch.finish(taskId);
  },

  async getPosition(): Promise<void> {
    if (!(await isIn())) return;
    // The user may have opted out on another phone.
    if (finderChoice() === ThingValues.Refused) {
      forgetPlaces();
      await RozaDeVazaJob.stop();
    }
    if (finderChoice() !== ThingValues.Accepted || !(await permissions.check('fineLocation'))) return;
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

const finderChoice = () =>
  selectPropertyValueByType(store.getState().things, CustomerProperties.OPT_IN_ROZADEVAZA);

/** An address that belongs to the place before goes with it. */
export function notePosition(addresses: readonly string[], found: PhonePosition): void {
  // It may have taken minutes to find, and the user may have opted out or logged out meanwhile.
  if (finderChoice() !== ThingValues.Accepted) return;
  const location = { ...found, timestamp: Math.floor(Date.now() / 1000) };
  for (const address of addresses) {
    const known = getStoreDeviceByAddress(store.getState(), address)?.location;
    const update = isSamePlace(known, location) ? { location } : { location, decodedAddress: null };
    store.dispatch(devicesActions.updateDevice(address, update));
  }
}

export const isSamePlace = (one?: DeviceLocation, other?: DeviceLocation) =>
  one?.coords.latitude === other?.coords.latitude && one?.coords.longitude === other?.coords.longitude;
