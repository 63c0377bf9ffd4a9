import type { DeviceRecord } from '#app/foundation/store/records';
import { useAppSelector } from '#app/foundation/store/store';
import type { Thing } from '#app/foundation/thing';

const dataOf = ({ properties }: Thing, name: string) => properties?.find(({ type }) => type === name)?.data;

/** Whether the backend's record of the device has the automatic lock switched on. */
export function useLocksItself({ serialNumber }: DeviceRecord): boolean {
  return useAppSelector(({ things }) => {
    const thing = things.things.find(
      (candidate) =>
        candidate.vendor === 'QELO_DEVICE' &&
        dataOf(candidate, 'SERIAL_NUMBER')?.toLowerCase() === serialNumber?.toLowerCase(),
    );
    return thing !== undefined && dataOf(thing, 'AUTOLOCK_ENABLED') === 'true';
  });
}
