import { getTenants } from '#app/services/backend/tenants';

let early: ReturnType<typeof getTenants> | null = null;

/** Asks for the list while the screen that shows it is still being prepared. */
export function requestMarketsEarly() {
  early = getTenants();
}

/** The early answer serves once, and only when it is a good one. */
export async function fetchMarkets() {
  const answer = await early;
  early = null;
  return answer?.[0] ? answer : getTenants();
}
