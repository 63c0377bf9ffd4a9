import type { TenantConfig } from '#app/foundation/tenant';

/** One market of the list: a country, or one province of a country. */
export type TenantListEntry = TenantConfig;

export type CountryOption = { country_label: string; country_iso: string };
type LanguageOption = { label: string; value: string };

export type Place = { country: CountryOption | null; province: string | null };

/** Each country once, under the name of its first market. */
export function countriesOf(markets: readonly TenantListEntry[]): CountryOption[] {
  const countries = new Map<string, CountryOption>();
  for (const { country_iso = '', country_label = '' } of markets) {
    if (!countries.has(country_iso)) countries.set(country_iso, { country_iso, country_label });
  }
  return [...countries.values()];
}

const marketsOf = (markets: readonly TenantListEntry[], country: CountryOption | null) =>
  markets.filter(
    ({ country_iso, country_label }) =>
      country_iso === country?.country_iso && country_label === country?.country_label,
  );

const isWholeCountry = (found: readonly TenantListEntry[]) =>
  found.length === 1 && found[0]?.province_iso === '';

/** The provinces to choose from; none when one market covers the country. */
export function provincesOf(markets: readonly TenantListEntry[], country: CountryOption | null) {
  const found = marketsOf(markets, country);
  return isWholeCountry(found) ? [] : found;
}

/** The languages of the place, in the order of the list; none while a province is still to be chosen. */
export function languagesOf(
  markets: readonly TenantListEntry[],
  { country, province }: Place,
): LanguageOption[] {
  if (!country) return [];
  const provinceIso = isWholeCountry(marketsOf(markets, country)) ? '' : province;
  const languages = new Map<string, LanguageOption>();
  for (const market of markets) {
    if (market.country_iso !== country.country_iso || market.province_iso !== provinceIso) continue;
    for (const [value, label = value] of (market.supported_locales ?? []).flatMap((names) =>
      Object.entries(names),
    )) {
      if (!languages.has(value)) languages.set(value, { value, label });
    }
  }
  return [...languages.values()];
}

/** The language that needs no press: the only one, or the one that the phone speaks. */
export function automaticLocale(languages: readonly LanguageOption[], phoneLocale: string): string | null {
  if (languages.length === 1) return languages[0]?.value ?? null;
  return languages.some(({ value }) => value === phoneLocale) ? phoneLocale : null;
}

/** The market that offers the language at this place. */
export const findMarket = (
  markets: readonly TenantListEntry[],
  { country, province }: Place,
  locale: string,
) =>
  markets.find(
    ({ country_iso, province_iso, supported_locales }) =>
      country_iso === country?.country_iso &&
      (province === null || province_iso === province) &&
      supported_locales?.some((names) => locale in names),
  );
