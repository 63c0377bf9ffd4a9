/** More devices than a market allows can be left from a time when it allowed more; there the notice would not help. */
export function maximumOf(count: number, allowed: number | string | undefined) {
  const most = Number(allowed ?? Number.POSITIVE_INFINITY);
  return { isReached: count === most, canPair: !(count >= most) };
}
