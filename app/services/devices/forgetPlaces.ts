import { devicesActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';

/** Where the devices were last seen is kept only for somebody who wants to find them. */
export function forgetPlaces(): void {
  for (const { deviceAddress } of store.getState().devices.devices) {
    store.dispatch(devicesActions.updateDevice(deviceAddress, { location: undefined, decodedAddress: null }));
  }
}
