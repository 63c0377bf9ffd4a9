import { getStoreDeviceByAddress } from '#app/foundation/store/devices';
import { store } from '#app/foundation/store/store';
import { throttle } from '#app/foundation/throttle';
import { updateDevice } from './deviceState';

type CounterReport = { deviceAddress?: string; puffRecordsCounter?: number };

const REST_MS = 1000;

function noteProgress({ deviceAddress, puffRecordsCounter = 0 }: CounterReport): void {
  if (!deviceAddress) return;
  const total = getStoreDeviceByAddress(store.getState(), deviceAddress)?.numPuffsToSync ?? 0;
  const syncPercentage = total > 0 ? Math.min((puffRecordsCounter / total) * 100, 100) : 0;
  updateDevice(deviceAddress, { puffRecordsCounter, syncPercentage });
}

/** A device that sends its history reports more often than the screen has to change. */
export const onPuffRecordsCounter = throttle(noteProgress, REST_MS).set;
