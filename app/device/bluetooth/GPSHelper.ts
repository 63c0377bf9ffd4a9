import { appActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { locationServices } from '#platform/location';

const SERVICES_ON = 3;

let listener: (() => void) | null = null;

const publish = (status: number) => {
  store.dispatch(appActions.setGPSEnabled(status === SERVICES_ON));
};

/** Follows whether the phone's location services are on. */
export const GPSHelper = {
  registerStatusListener(): void {
    GPSHelper.unregisterStatusListener();
    listener = locationServices.subscribe(publish);
    // Until the first reading the state is unknown.
    locationServices.getStatus().then(publish, () => undefined);
  },
  unregisterStatusListener(): void {
    listener?.();
    listener = null;
  },
};
