/*
 * Keeps the list of markets and answers from it: one market by tenant id, short summaries of them
 * all, or one full market for a phone. The summaries are built once, when the module loads.
 * marketFor works per call: it writes the market out as JSON, puts the given origin wherever
 * ORIGIN stands in that text and parses the result, so the shared market object stays as it was.
 */
import { ontario, quebec } from './canada';
import { demonstration } from './demonstration';
import { france } from './france';
import { germany } from './germany';
import { greatBritain } from './greatBritain';
import { ireland } from './ireland';
import { type Market, ORIGIN } from './marketParts';
import { southAfrica } from './southAfrica';

/**
 * Summaries keep this order. The lookup stops at the first match, so two markets with one tenant
 * id would hide the later one.
 */
const markets: readonly Market[] = [
  germany,
  greatBritain,
  ireland,
  france,
  southAfrica,
  ontario,
  quebec,
  demonstration,
];

/**
 * The comparison is exact: 'ZA' finds South Africa, 'za' doesn't. An unknown or undefined id gives
 * undefined, which the caller has to handle.
 */
export const findMarket = (tenantId: string | undefined) =>
  markets.find((market) => market.tenantId === tenantId);

/** The markets that the first screen offers. */
export const marketSummaries = markets.map((market) => ({
  tenantId: market.tenantId,
  country_iso: market.country_iso,
  country_label: market.country_label,
  province_iso: market.province_iso,
  province_label: market.province_label,
  postal_codes: market.postal_codes,
  supported_locales: market.supported_locales,
  to_show_in_global_country_selection: true,
}));

/** The market as a phone gets it, with the addresses that this phone can reach. */
export const marketFor = (market: Market, origin: string) =>
  JSON.parse(JSON.stringify(market).replaceAll(ORIGIN, origin)) as Market;
