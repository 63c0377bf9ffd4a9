import { HOMEPAGE_HEADER_HEIGHT } from '../devices/homepageSizes';

export type SnapPoints = readonly [low: number, middle: number, full: number];

/** What the pod widget takes of the drawer's room, open and closed. */
const POD_OPEN = 130;
const POD_CLOSED = 50;

const orSliver = (height: number) => (height < 0 ? 1 : height);

/** Half of what lies between two rows. */
const EDGE = 12;

/** Lowers the sheet until it ends between two of its rows; where not even the first fits, it may be cut. */
function betweenRows(height: number, rowEnds: readonly number[]): number {
  const whole = rowEnds.filter((end) => end + EDGE <= height);
  return whole.length === 0 || whole.length === rowEnds.length ? height : Math.max(...whole) + EDGE;
}

/** The visible heights at which the drawer rests below what stands above it, and where its rows end. */
export function snapPoints(
  hostHeight: number,
  heightAbove: number,
  withSmartPod: boolean,
  rowEnds: readonly number[] = [],
): SnapPoints {
  const base = hostHeight > heightAbove ? hostHeight - heightAbove : 1;
  const full = hostHeight - HOMEPAGE_HEADER_HEIGHT;
  const restAt = (height: number) => betweenRows(orSliver(height), rowEnds);
  if (!withSmartPod) return [restAt(base), restAt(base), full];
  return [restAt(base - POD_OPEN), restAt(base - POD_CLOSED), full];
}
