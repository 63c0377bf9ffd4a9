import type { DeviceRecord } from '#app/foundation/store/records';
import { useAppSelector } from '#app/foundation/store/store';

/** Whether the app can talk to the device right now. */
export function useReachable(device?: DeviceRecord | null): boolean {
  const isBluetoothOff = useAppSelector(({ app }) => app.bluetoothEnabled === false);
  return device?.connected === true && !isBluetoothOff;
}
