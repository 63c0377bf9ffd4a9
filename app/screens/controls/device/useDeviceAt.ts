import { useState } from 'react';
import { getStoreDeviceByAddress } from '#app/foundation/store/devices';
import { store, useAppSelector } from '#app/foundation/store/store';

/** The device that stood at this place when the screen was opened: the list may move under an open screen. */
export function useDeviceAt(index: number) {
  const [address] = useState(() => store.getState().devices.devices[index]?.deviceAddress);
  return useAppSelector((state) => getStoreDeviceByAddress(state, address));
}
