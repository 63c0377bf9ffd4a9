import { getStoreDeviceByAddress } from '#app/foundation/store/devices';
import { store } from '#app/foundation/store/store';
import { throttle } from '#app/foundation/throttle';
import type { DeviceEvents } from '#platform/deviceEvents';
import { updateDevice } from './deviceState';

type CounterReport = DeviceEvents['onPuffRecordsCounter'];

const REST_MS = 1000;

function noteProgress({ deviceAddress, puffRecordsCounter }: CounterReport): void {
  const { connected, numPuffsToSync: total = 0 } =
    getStoreDeviceByAddress(store.getState(), deviceAddress) ?? {};
  const syncPercentage = total > 0 ? Math.min((puffRecordsCounter / total) * 100, 100) : 0;
  // A report that was held back may come after the end, when nothing is expected any more.
  const isUnderWay = connected === true && puffRecordsCounter < total;
  updateDevice(deviceAddress, {
    puffRecordsCounter,
    syncPercentage,
    ...(isUnderWay && { isSyncingHistory: true }),
  });
}

const reports = new Map<string, (report: CounterReport) => void>();

/** A device that sends its history reports more often than the screen has to change. */
export function onPuffRecordsCounter(report: CounterReport): void {
  const { deviceAddress } = report;
  const note = reports.get(deviceAddress) ?? throttle(noteProgress, REST_MS).set;
  reports.set(deviceAddress, note);
  note(report);
}
