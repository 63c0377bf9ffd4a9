import { getTenants } from '#app/services/backend/tenants';
import type { TenantListEntry } from './markets';

const LONGEST_WAIT_MS = 300;

type EarlyRequest = { answer: ReturnType<typeof getTenants>; markets?: TenantListEntry[] };

let early: EarlyRequest | null = null;

/** Asks for the markets while the screen that shows them is still being prepared. */
export async function requestMarketsEarly() {
  const request: EarlyRequest = { answer: getTenants() };
  early = request;
  const [answer] = await request.answer;
  request.markets = answer?.data;
}

/** A short wait spares the user a loader that would only flash by. */
export const waitForEarlyMarkets = () =>
  Promise.race([early?.answer, new Promise((resolve) => setTimeout(resolve, LONGEST_WAIT_MS))]);

/** What has come early serves once. */
export function takeEarlyMarkets(): TenantListEntry[] {
  const markets = early?.markets;
  if (markets) early = null;
  return markets ?? [];
}

/** An early request that is still under way counts, unless it fails. */
export async function fetchMarkets() {
  const answer = await early?.answer;
  early = null;
  return answer?.[0] ? answer : getTenants();
}
