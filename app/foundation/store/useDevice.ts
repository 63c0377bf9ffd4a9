import { getStoreDeviceByAddress } from './devices';
import { useAppSelector } from './store';

/** The live record of a paired device; null once it is removed. */
export const useDevice = (deviceAddress?: string | null) =>
  useAppSelector((state) => getStoreDeviceByAddress(state, deviceAddress));
