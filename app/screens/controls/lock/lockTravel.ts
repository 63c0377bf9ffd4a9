/** Offsets of the knob's left edge on its track: the left end stands for unlocked, the right one for locked. */
export type LockTravel = {
  unlockedAt: number;
  lockedAt: number;
  /** A knob let go from here on locks. */
  locksFrom: number;
};

export const KNOB = 83;

/** The slider that shares its row with the button of the lock settings. */
export function travelBesideSettings(windowWidth: number): LockTravel & { trackWidth: number } {
  const trackWidth = windowWidth - 184;
  const lockedAt = trackWidth - KNOB - 3;
  return { trackWidth, unlockedAt: -3, lockedAt, locksFrom: lockedAt - (trackWidth - KNOB / 2) / 2 };
}

/** The slider of devices without lock settings, which has the row to itself. */
export function travelAlone(windowWidth: number): LockTravel & { trackWidth: number } {
  const trackWidth = windowWidth - 68;
  const lockedAt = trackWidth - 73 - 6;
  return { trackWidth, unlockedAt: 6, lockedAt, locksFrom: lockedAt - (windowWidth - 48) / 2 };
}

export const held = (offset: number, { unlockedAt, lockedAt }: LockTravel) =>
  Math.min(lockedAt, Math.max(unlockedAt, offset));
