import { getStoreDeviceByAddress } from '#app/foundation/store/devices';
import { store } from '#app/foundation/store/store';
import { updateDevice } from './deviceState';

export type CounterReport = { deviceAddress?: string; puffRecordsCounter?: number };

const REST_MS = 1000;

let rest: ReturnType<typeof setTimeout> | undefined;
let held: CounterReport | null = null;

/** The first report counts at once, and of those that come too soon after it the last. */
export function onPuffRecordsCounter(report: CounterReport): void {
  if (rest) {
    held = report;
    return;
  }
  onPuffRecordsCounterOriginal(report);
  rest = setTimeout(() => {
    const last = held;
    rest = undefined;
    held = null;
    if (last) onPuffRecordsCounter(last);
  }, REST_MS);
}

function onPuffRecordsCounterOriginal({ deviceAddress, puffRecordsCounter = 0 }: CounterReport): void {
  if (!deviceAddress) return;
  const total = getStoreDeviceByAddress(store.getState(), deviceAddress)?.numPuffsToSync ?? 0;
  const syncPercentage = total > 0 ? Math.min((puffRecordsCounter / total) * 100, 100) : 0;
  updateDevice(deviceAddress, { puffRecordsCounter, syncPercentage });
}
