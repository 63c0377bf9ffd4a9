import { isSamePlace } from '#app/device/bluetooth/RozaDeVazaJob';
import type { DeviceRecord } from '#app/foundation/store/records';

export type PlaceServices = {
  devices(): readonly DeviceRecord[];
  /** The user has agreed to the feature. */
  isAllowed(): boolean;
  /** Notes where the phone is on the devices that it is connected to; without a position the last places stand. */
  notePosition(): Promise<void>;
  /** Null when nobody knows it. */
  findAddress(latitude: number, longitude: number): Promise<string | null>;
  setAddress(deviceAddress: string, decodedAddress: string): void;
  onRunning(isRunning: boolean): void;
};

/** Returns the operation that brings places and addresses up to date; asked for meanwhile, it runs once more. */
export function createPlaceRefresh(services: PlaceServices): () => Promise<void> {
  let running: Promise<void> | null = null;
  let isOutdated = false;

  const find = (address: string) =>
    services.devices().find(({ deviceAddress }) => deviceAddress === address)?.location;

  async function refreshAddress(address: string) {
    const location = find(address);
    if (!location || !services.isAllowed()) return;
    const { latitude, longitude } = location.coords;
    const decoded = await services.findAddress(latitude, longitude).catch(() => null);
    // The device may have moved on while the answer was on its way.
    if (!isSamePlace(location, find(address))) isOutdated = true;
    // A look-up that brings nothing leaves what is known of the place.
    else if (decoded) services.setAddress(address, decoded);
  }

  async function run() {
    services.onRunning(true);
    while (isOutdated && services.isAllowed()) {
      isOutdated = false;
      await services.notePosition().catch(() => undefined);
      for (const { deviceAddress } of services.devices()) await refreshAddress(deviceAddress);
    }
    running = null;
    services.onRunning(false);
  }

  return () => {
    if (!services.isAllowed() || services.devices().length === 0) return Promise.resolve();
    isOutdated = true;
    running ??= run();
    return running;
  };
}
