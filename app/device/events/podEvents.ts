/*
 * Compares a pod report with the pod stored for its device, logs an insertion or a removal, and
 * then replaces the stored pod. The device is looked up before the store is written, since the
 * comparison needs the earlier state.
 */
import type { PodData } from '#app/foundation/store/records';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import { updateDevice } from './deviceState';

const ZANDOR = 2;

const logPod = (event: string, pod: PodData) =>
  new AnalyticsHelper().logCustomEvent(event, { type: pod.type === ZANDOR ? 'zandor' : 'standard' });

export async function onPodConnectionChange(report: PodData & { deviceAddress?: string }): Promise<void> {
  const { deviceAddress, ...pod } = report;
  if (!deviceAddress) return;
  const device = await new DeviceHelper().getByDeviceAddress(deviceAddress);
  const stored = device?.deviceObject?.podData;
  if (pod.connected === true && !stored?.connected) {
    // A pod that is not recognised yet counts as inserted once it is.
    if (pod.recognized === true) logPod(Events.POD_INSERTED, pod);
    else delete pod.connected;
  } else if (pod.connected !== true && stored) {
    // The stored pod is logged, as it is the one that was taken out.
    logPod(Events.POD_REMOVED, stored);
  }
  updateDevice(deviceAddress, { podData: pod });
}
