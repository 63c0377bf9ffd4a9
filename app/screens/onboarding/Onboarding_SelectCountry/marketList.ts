import { fail, ok, type ResultPair } from '#app/foundation/resultPair';
import { getTenants } from '#app/services/backend/tenants';
import type { TenantListEntry } from './markets';

type MarketsAnswer = Awaited<ReturnType<typeof getTenants>>;

/** An answer without any market is none. */
function marketsIn([answer]: MarketsAnswer): TenantListEntry[] | undefined {
  const markets = answer?.data;
  return Array.isArray(markets) && markets.length > 0 ? markets : undefined;
}

const LONGEST_WAIT_MS = 300;

type EarlyRequest = { answer: ReturnType<typeof getTenants>; markets?: TenantListEntry[] };

let early: EarlyRequest | null = null;

/** Asks for the markets while the screen that shows them is still being prepared. */
export async function requestMarketsEarly() {
  const request: EarlyRequest = { answer: getTenants() };
  early = request;
  request.markets = marketsIn(await request.answer);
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
export async function fetchMarkets(): Promise<ResultPair<TenantListEntry[]>> {
  const underWay = early && marketsIn(await early.answer);
  early = null;
  if (underWay) return ok(underWay);
  const answer = await getTenants();
  const markets = marketsIn(answer);
  return markets ? ok(markets) : fail(answer[1] ?? new Error('There are no markets.'));
}
