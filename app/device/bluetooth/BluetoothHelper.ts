import { isIn } from '#app/foundation/access';
import { type AppConfig, getAppConfig, type PairedDeviceEntry } from '#app/foundation/appConfig';
import { getLastPairedDevice, resetLastPairedDevice } from '#app/foundation/markers';
import { appActions, devicesActions } from '#app/foundation/store/actions';
import { getStoreDeviceByAddress } from '#app/foundation/store/devices';
import { store } from '#app/foundation/store/store';
import { isSupportedService } from '#app/foundation/tenant';
import { isNullOrWhiteSpace } from '#app/foundation/text';
import { setUserSettings } from '#app/services/backend/iot';
import { getDevicesTrasformedDataCRM, getHashedSerialNumber } from '#app/services/crm/deviceReports';
import { type BluetoothState, bluetoothAdapter } from '#platform/bluetoothAdapter';
import { connect, startReconnectionJob } from '../sdk/connection';
import { getDeviceInfo, getHistorySyncStatus } from '../sdk/deviceReads';

const SETTLE_MS = 1500;
const CONNECTING_MS = 60_000;

let connecting: ReturnType<typeof setTimeout> | undefined;

function onStateChange(state: BluetoothState): void {
  const isOn = state === 'PoweredOn';
  clearTimeout(connecting);
  if (isOn) connecting = setTimeout(BluetoothHelper.connectDevices, SETTLE_MS);
  store.dispatch(appActions.setBluetoothEnabled(isOn));
}

/** Follows the phone's Bluetooth, and brings the paired devices back whenever it is on. */
export const BluetoothHelper = {
  listener: null as (() => void) | null,

  registerStatusListener(): void {
    BluetoothHelper.unregisterStatusListener();
    const listener = bluetoothAdapter.subscribe(onStateChange);
    BluetoothHelper.listener = listener;
    const takeFirst = (state: BluetoothState) => {
      if (BluetoothHelper.listener === listener) onStateChange(state);
    };
    // Until the first reading the state is unknown.
    bluetoothAdapter.getState().then(takeFirst, () => undefined);
  },

  unregisterStatusListener(): void {
    clearTimeout(connecting);
    BluetoothHelper.listener?.();
    BluetoothHelper.listener = null;
  },

  async connectDevices(): Promise<void> {
    if (!(await isIn())) return;
    const [config] = await getAppConfig();
    if (!config?.devices?.length) return;
    const lastPaired = await getLastPairedDevice();
    for (const entry of config.devices) {
      void reportColour(entry, config, lastPaired);
      if (!isNullOrWhiteSpace(entry.deviceAddress)) void reconnect(entry.deviceAddress);
    }
    await reportPairedDevices(config);
    await resetLastPairedDevice();
  },
};

/** The device that was just paired has told its colour already. */
async function reportColour(
  { deviceAddress }: PairedDeviceEntry,
  { tenant }: AppConfig,
  lastPaired: string | null,
): Promise<void> {
  if (!tenant || !isSupportedService('WORKAROUND_DEVICE_COLOUR_CHANGED', tenant)) return;
  const record = getStoreDeviceByAddress(store.getState(), deviceAddress);
  if (!record || record.serialNumber === lastPaired) return;
  const serialNumber = await getHashedSerialNumber(record.serialNumber);
  const value = { serialNumber, color: record.deviceColor };
  await setUserSettings({ settingName: 'device_colour_changed', value }, true);
}

async function reconnect(deviceAddress: string): Promise<void> {
  const update = (payload: { connected?: boolean; connecting: boolean; lastConnection?: number }) =>
    store.dispatch(devicesActions.updateDevice(deviceAddress, payload));
  const [info] = await getDeviceInfo(deviceAddress);
  if (info && Object.keys(info).length > 0) {
    // Before it is asked anything else: the link may be lost while it answers.
    update({ connected: true, connecting: false, lastConnection: Date.now() });
    await getHistorySyncStatus(deviceAddress);
    return;
  }
  // A logout lets go of all devices, and a removal of one, also while it is still being asked.
  if (!(await isIn()) || !getStoreDeviceByAddress(store.getState(), deviceAddress)) return;
  startReconnectionJob(deviceAddress, false);
  void connect(deviceAddress);
  update({ connecting: true });
  setTimeout(() => update({ connecting: false }), CONNECTING_MS);
}

async function reportPairedDevices({ tenant }: AppConfig): Promise<void> {
  const { devices } = store.getState().devices;
  const value = await getDevicesTrasformedDataCRM(devices, tenant?.mrk_payload_code);
  await setUserSettings({ settingName: 'paired_devices', value });
}
