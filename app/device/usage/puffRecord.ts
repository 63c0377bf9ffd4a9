import type { DevicePuff } from '#platform/deviceEvents';
import { isUnsetClock, parseDeviceTime } from './deviceTime';
import { remembering } from './lists';

/** `sentTimestamp` is what the device said, when its clock was never set and `timestamp` had to be repaired. */
export type PuffRecord = DevicePuff & { sentTimestamp?: string };

export type Delivery = { deviceAddress: string; data: readonly PuffRecord[]; isHistory?: boolean };

/**
 * Seconds since the epoch by the device's own clock, 0 while that was never set: the same whenever the puff is
 * sent. `time` is what its timestamp reads as.
 */
export function sentSecondsOf({ sentTimestamp }: PuffRecord, time: number | null): number {
  const sentTime = (sentTimestamp ? parseDeviceTime(sentTimestamp) : time) ?? 0;
  return isUnsetClock(sentTime) ? 0 : Math.floor(sentTime / 1000);
}

/**
 * The counter comes first, and uploads send that alone. It would not do as a key: two devices can have the same,
 * and it starts again after a reset. At most thirty characters long.
 */
export const puffIdOf = (puff: PuffRecord, time: number | null): string =>
  `${puff.count}|${bareAddress(puff.deviceAddress)}|${sentSecondsOf(puff, time).toString(36)}`;

const bareAddress = remembering((address: string) => address.replaceAll(':', ''));
