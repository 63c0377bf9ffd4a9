import { type AppConfig, type PairedDeviceEntry, setAppConfig } from '#app/foundation/appConfig';
import type { DeviceRecord } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';

const entryOf = (record: DeviceRecord): PairedDeviceEntry => {
  const { id, userId, deviceAddress, deviceName, deviceRssi, deviceColor, deviceTypeId } = record;
  return { id, userId, deviceAddress, deviceName, deviceRssi, deviceColor, deviceTypeId };
};

/**
 * A pairing or a removal that was cut off leaves a device in one of the two lists only. Shown but not stored, it could
 * be neither used nor removed; stored but not shown, the phone would connect it for nobody.
 */
export async function alignDevices(config: AppConfig | null): Promise<AppConfig | null> {
  const records = store.getState().devices.devices;
  const entries = config?.devices ?? [];
  const isAligned =
    records.length === entries.length &&
    records.every(({ deviceAddress }, place) => entries[place]?.deviceAddress === deviceAddress);
  // Without any record the state may just not be back.
  if (!config || isAligned || records.length === 0) return config;
  const devices = records.map(
    (record) =>
      entries.find(({ deviceAddress }) => deviceAddress === record.deviceAddress) ?? entryOf(record),
  );
  await setAppConfig({ devices });
  return { ...config, devices };
}
