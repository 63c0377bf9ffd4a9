/*
 * Adds a paired device to the stored config and then to the live store. The stored list is read
 * first and written only when the address is new, and its order is then given to the live list. A
 * failed read or write throws before the store is touched, so the two lists do not drift apart.
 */
import { getAppConfig, type PairedDeviceEntry, setAppConfig } from '#app/foundation/appConfig';
import { devicesActions } from '#app/foundation/store/actions';
import type { DeviceRecord } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';

/** Keeps a device for this and every later start. */
export async function recordDevice(record: DeviceRecord, entry: PairedDeviceEntry): Promise<void> {
  const [config, readError] = await getAppConfig();
  // Written without having been read, the list would lose the other devices.
  if (readError) throw readError;
  const stored = config?.devices ?? [];
  const isKnown = stored.some(({ deviceAddress }) => deviceAddress === entry.deviceAddress);
  // A known address keeps its stored entry and place, and the new entry is dropped. An unknown one
  // goes first: [A, B] becomes [N, A, B].
  const entries = isKnown ? stored : [entry, ...stored];
  if (!isKnown) {
    const [, writeError] = await setAppConfig({ devices: entries });
    if (writeError) throw writeError;
  }
  store.dispatch(devicesActions.setDevices(inOrderOf(entries, withDevice(record))));
}

function withDevice(record: DeviceRecord): DeviceRecord[] {
  const { devices } = store.getState().devices;
  const isSame = ({ deviceAddress }: DeviceRecord) => deviceAddress === record.deviceAddress;
  if (!devices.some(isSame)) return [record, ...devices];
  return devices.map((device) => (isSame(device) ? { ...device, ...record } : device));
}

/** Both lists show the devices in the same order. */
function inOrderOf(entries: readonly PairedDeviceEntry[], records: readonly DeviceRecord[]): DeviceRecord[] {
  const placeOf = (record: DeviceRecord) => {
    const place = entries.findIndex(({ deviceAddress }) => deviceAddress === record.deviceAddress);
    // A record without a stored entry sorts last. The sort is stable, so several of them keep
    // their order.
    return place < 0 ? entries.length : place;
  };
  return records.toSorted((one, other) => placeOf(one) - placeOf(other));
}
