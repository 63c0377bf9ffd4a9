const times = new Map<string, number>();

const keyOf = (uuid: string | undefined, type: string) => `${uuid} ${type}`;

/**
 * Until its thing is fetched again, the stored time of a property is that of the choice before.
 * Devices tell whole seconds: what they date to the second of the choice comes after it.
 */
export function noteChoice(uuid: string, type: string): void {
  times.set(keyOf(uuid, type), Math.floor(Date.now() / 1000) * 1000 - 1);
}

/** The thing that was fetched since has the backend's own time of it. */
export function forgetChoice(uuid: string, type: string, fetchedAt: number): void {
  const time = times.get(keyOf(uuid, type));
  if (time !== undefined && time < fetchedAt - 1000) times.delete(keyOf(uuid, type));
}

export const timeOfChoice = (uuid: string | undefined, type: string) => times.get(keyOf(uuid, type));
