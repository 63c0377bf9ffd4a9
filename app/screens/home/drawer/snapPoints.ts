import { HOMEPAGE_HEADER_HEIGHT } from '../devices/homepageSizes';

export type SnapPoints = readonly [low: number, middle: number, full: number];

/** What the pod widget takes of the drawer's room, open and closed. */
const POD_OPEN = 130;
const POD_CLOSED = 50;

const orSliver = (height: number) => (height < 0 ? 1 : height);

/** The visible heights at which the drawer rests below what stands above it. */
export function snapPoints(hostHeight: number, heightAbove: number, withSmartPod: boolean): SnapPoints {
  const base = hostHeight > heightAbove ? hostHeight - heightAbove : 1;
  const full = hostHeight - HOMEPAGE_HEADER_HEIGHT;
  if (!withSmartPod) return [base, base, full];
  return [orSliver(base - POD_OPEN), orSliver(base - POD_CLOSED), full];
}
