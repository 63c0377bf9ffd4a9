/*
 * Looks up paired devices and clears out those that belong to other users. A lookup reads the
 * stored list afresh, builds a Device from each entry and takes the first match in stored order.
 * Matching goes by the live record, not by the stored entry, so an entry without a record is found
 * neither by address nor by serial number. Pruning covers the stored list and the store's records
 * together.
 */
import { getAppConfig, type PairedDeviceEntry, setAppConfig } from '#app/foundation/appConfig';
import { type DeviceProfile, DeviceProfiles } from '#app/foundation/devices';
import { devicesActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { getUser } from '#app/foundation/userSession';
import { sessionHooks } from '#app/services/session/sessionHooks';
import { Device } from './Device';

/** Finds paired devices, joining the stored list with their live records and their things. */
export class DeviceHelper {
  /**
   * The list as readEntries last saw it; lookups read the storage again instead of relying on it.
   */
  devices: PairedDeviceEntry[] = [];

  async getAll(): Promise<Device[]> {
    return (await this.readEntries()).map((entry) => new Device(entry).build());
  }

  async getBySerialNumber(serialNumber: string | null | undefined): Promise<Device | null> {
    const searched = serialNumber?.toLowerCase();
    // Without this, an undefined serial number would equal that of a device without a live record
    // and return the wrong device.
    if (!searched) return null;
    return this.find(({ deviceObject }) => deviceObject?.serialNumber?.toLowerCase() === searched);
  }

  async getByDeviceAddress(deviceAddress: string | null | undefined): Promise<Device | null> {
    if (!deviceAddress) return null;
    return this.find(({ deviceObject }) => deviceObject?.deviceAddress === deviceAddress);
  }

  async getUuidByDeviceAddress(deviceAddress: string | null | undefined): Promise<string | null> {
    return (await this.getByDeviceAddress(deviceAddress))?.deviceThing?.uuid ?? null;
  }

  async getSerialNumberByDeviceAddress(deviceAddress: string | null | undefined): Promise<string | null> {
    return (await this.getByDeviceAddress(deviceAddress))?.deviceObject?.serialNumber ?? null;
  }

  isPeloraDevice(deviceAddress: string | null | undefined): Promise<boolean> {
    return this.hasProfile(deviceAddress, DeviceProfiles.PELORA);
  }

  isZarq3Device(deviceAddress: string | null | undefined): Promise<boolean> {
    return this.hasProfile(deviceAddress, DeviceProfiles.ZARQ_3_PLUS);
  }

  isZarq2Device(deviceAddress: string | null | undefined): Promise<boolean> {
    return this.hasProfile(deviceAddress, DeviceProfiles.ZARQ_2_PLUS);
  }

  /**
   * The first stored entry counts as the current device. Its deviceObject is missing when the
   * store has no record for it.
   */
  async getCurrent(): Promise<Device | null> {
    const [entry] = await this.readEntries();
    return entry ? new Device(entry).build() : null;
  }

  /** Forgets the devices of the phone's previous users. What they have kept waits for their own owner. */
  async prune(): Promise<void> {
    const [[session], entries] = await Promise.all([getUser(), this.readEntries()]);
    const userId = session?.user?.id;
    if (!userId) return;
    // An entry without an owner is not foreign and stays.
    const isForeign = ({ userId: owner }: { userId?: string }) => !!owner && owner !== userId;
    // A device may stand in one of the two lists only, so both are searched; one that stands in
    // both appears twice.
    const foreign = [...entries, ...store.getState().devices.devices].filter(isForeign);
    if (foreign.length === 0) return;
    // The devices are stopped while their records still exist. A failure to stop them is swallowed
    // so that the forgetting below still happens.
    await sessionHooks.stopDevices(foreign.map(({ deviceAddress }) => deviceAddress)).catch(() => undefined);
    for (const { userId: owner } of foreign) store.dispatch(devicesActions.removeDeviceByUserId(owner ?? ''));
    await setAppConfig({ devices: entries.filter((entry) => !isForeign(entry)) });
  }

  private async readEntries(): Promise<PairedDeviceEntry[]> {
    const [config] = await getAppConfig();
    this.devices = config?.devices ?? [];
    return this.devices;
  }

  private async find(isMeant: (device: Device) => boolean): Promise<Device | null> {
    return (await this.getAll()).find(isMeant) ?? null;
  }

  private async hasProfile(
    deviceAddress: string | null | undefined,
    profile: DeviceProfile,
  ): Promise<boolean> {
    return (await this.getByDeviceAddress(deviceAddress))?.deviceObject?.type === profile;
  }
}
