import { ConnectionStatus } from '#app/foundation/devices';
import { endDfuStatus, setDfuStatus } from '#app/foundation/firmwareUpdateInfo';
import { DevicePropertyHolder } from '#app/foundation/holders/DevicePropertyHolder';
import { getStoreDeviceByAddress } from '#app/foundation/store/devices';
import { store } from '#app/foundation/store/store';
import { waitFor } from '#app/foundation/waits';
import type { ConnectionReport } from '#platform/deviceEvents';
import {
  getBatteryInfo,
  getBuzzLevel,
  getCloudInfo,
  getDeviceInfo,
  getHapticLevel,
  getLedLevel,
  getLockInfo,
  getPodData,
} from '../sdk/deviceReads';
import { updateDeviceTime } from '../sdk/deviceSettings';
import { updateDevice } from './deviceState';
import { onPodConnectionChange } from './podEvents';

const UPDATING = 'DFU';
const UNKNOWN = 'Unrecognized Device';

export function onConnectionStateChange(report: ConnectionReport): void {
  const { deviceAddress, connectionState, deviceType, discoveryServicesState } = report;
  const connected = connectionState === ConnectionStatus.Connected;
  if (deviceType === UPDATING) {
    // It can do nothing else until it has its firmware, whatever became of the last try.
    updateDevice(deviceAddress, { connected: false, isInUpdateMode: connected });
    if (connected) void setDfuStatus(deviceAddress, true);
    return;
  }
  if (deviceType === UNKNOWN) {
    if (connectionState === ConnectionStatus.Disconnected) updateDevice(deviceAddress, { connected });
    return;
  }
  if (!connected || discoveryServicesState === 'failed') updateDevice(deviceAddress, { connected: false });
  // A device that is only linked takes no command yet.
  if (!connected || discoveryServicesState !== 'discovered') return;
  updateDevice(deviceAddress, {
    connected,
    connecting: false,
    isInUpdateMode: false,
    lastConnection: Date.now(),
  });
  if (!isUndisturbed()) return void welcomeLater(deviceType, deviceAddress);
  welcome(deviceType, deviceAddress);
  updateDevice(deviceAddress, { puffRecordsCounter: 0, syncPercentage: 0 });
}

/** Pairing and the firmware update drive their device themselves, and nobody else talks to one meanwhile. */
const isUndisturbed = () => DevicePropertyHolder.get('isOnConnectionStateListenerEnabled') ?? true;

function welcome(deviceProfile: string, deviceAddress: string): void {
  void endDfuStatus(deviceAddress);
  updateDeviceTime(deviceAddress);
  void readDeviceData(deviceProfile, deviceAddress);
}

const waiting = new Set<string>();

/** Much may have changed on a paired device that came back meanwhile; it does not report that by itself. */
async function welcomeLater(deviceProfile: string, deviceAddress: string): Promise<void> {
  const find = () => getStoreDeviceByAddress(store.getState(), deviceAddress);
  if (!find() || waiting.has(deviceAddress)) return;
  waiting.add(deviceAddress);
  await waitFor(isUndisturbed);
  waiting.delete(deviceAddress);
  if (find()?.connected) welcome(deviceProfile, deviceAddress);
}

/** Most answers are left aside: what the device is asked for, it also reports as an event. */
export async function readDeviceData(deviceProfile: string, deviceAddress: string): Promise<void> {
  const [info] = await getDeviceInfo(deviceAddress);
  if (info) updateDevice(deviceAddress, info);
  void getLockInfo(deviceAddress);
  void getBatteryInfo(deviceAddress);
  void getCloudInfo(deviceProfile, deviceAddress);
  void getLedLevel(deviceAddress, deviceProfile);
  void getHapticLevel(deviceAddress);
  void getBuzzLevel(deviceAddress);
  const [pod] = await getPodData(deviceAddress);
  if (pod) void onPodConnectionChange(pod);
}
