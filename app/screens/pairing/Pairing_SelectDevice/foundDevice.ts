/*
 * Sorts found devices by signal strength and grades it in three steps, a missing reading counting
 * as -1000.
 */
import type { FoundDevice } from '#platform/deviceEvents';

export type ChosenDevice = FoundDevice & { id: string };

const NO_SIGNAL = -1000;

const strengthOf = ({ deviceRssi = NO_SIGNAL }: FoundDevice) => deviceRssi;

export const closestFirst = (devices: readonly FoundDevice[]) =>
  devices.toSorted((one, other) => strengthOf(other) - strengthOf(one));

export function signalOf(device: FoundDevice): 'high' | 'medium' | 'low' {
  const strength = strengthOf(device);
  // -50 is still high, -51 and -100 are medium, -101 is low.
  if (strength >= -50) return 'high';
  return strength >= -100 ? 'medium' : 'low';
}
