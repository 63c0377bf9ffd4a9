import type { DeviceRecord } from '#app/foundation/store/records';
import { useAppSelector } from '#app/foundation/store/store';
import { selectDeviceThing } from '#app/foundation/store/things';

/** Whether the backend's record of the device has the automatic lock switched on. */
export const useLocksItself = ({ serialNumber }: DeviceRecord): boolean =>
  useAppSelector(
    ({ things }) =>
      selectDeviceThing(things, serialNumber)?.properties?.find(({ type }) => type === 'AUTOLOCK_ENABLED')
        ?.data === 'true',
  );
