/*
 * Checks the pure functions behind the country screen: reading countries, provinces and languages
 * from a flat list of markets, and formatting and locating Canadian postal codes. The sample list
 * holds both shapes that matter, a country covered by one market and a country split into two
 * provinces.
 */
import { describe, expect, it } from 'vitest';
import { automaticLocale, countriesOf, findMarket, languagesOf, provincesOf } from './markets';
import { findProvince, formatPostalCode } from './postalCode';

/**
 * The empty province_iso, together with being the country's only entry, marks a market for a whole
 * country.
 */
const germany = {
  tenantId: 'DE',
  country_iso: 'DE',
  country_label: 'Deutschland',
  province_iso: '',
  supported_locales: [{ de_DE: 'Deutsch' }],
};
const province = (iso: string, postal_codes: string[], locales: Record<string, string>) => ({
  tenantId: iso,
  country_iso: 'CA',
  country_label: 'Canada',
  province_iso: iso,
  province_label: iso,
  postal_codes,
  supported_locales: [locales],
});
/**
 * French is offered in both provinces, so the language alone does not tell which market is meant.
 */
const ontario = province('CA-ON', ['K', 'L'], { en_CA: 'English', fr_CA: 'Français' });
const quebec = province('CA-QC', ['H'], { fr_CA: 'Français' });
const markets = [germany, ontario, quebec];

const canada = { country_iso: 'CA', country_label: 'Canada' };
const deutschland = { country_iso: 'DE', country_label: 'Deutschland' };

describe('the market list', () => {
  it('names each country once', () => {
    expect(countriesOf(markets)).toEqual([deutschland, canada]);
  });

  it('has provinces only where a country is divided', () => {
    expect(provincesOf(markets, deutschland)).toEqual([]);
    expect(provincesOf(markets, canada)).toEqual([ontario, quebec]);
  });

  it.each([
    ['a whole country', { country: deutschland, province: null }, ['de_DE']],
    ['a country whose province is not chosen yet', { country: canada, province: null }, []],
    ['a province', { country: canada, province: 'CA-ON' }, ['en_CA', 'fr_CA']],
    [
      'a country under a name that no market has',
      { country: { ...deutschland, country_label: 'Germany' }, province: null },
      [],
    ],
  ])('knows the languages of %s', (_, place, locales) => {
    expect(languagesOf(markets, place).map(({ value }) => value)).toEqual(locales);
  });

  it('finds the market that offers a language at a place', () => {
    // Ontario stands first and has fr_CA too, so this passes only if the province is compared.
    expect(findMarket(markets, { country: canada, province: 'CA-QC' }, 'fr_CA')).toBe(quebec);
    // A null province skips that comparison, which suits a country with a single market.
    expect(findMarket(markets, { country: deutschland, province: null }, 'de_DE')).toBe(germany);
  });

  it('chooses a language by itself when there is one, or the phone speaks one', () => {
    const inOntario = languagesOf(markets, { country: canada, province: 'CA-ON' });
    expect(automaticLocale(inOntario, 'fr_CA')).toBe('fr_CA');
    expect(automaticLocale(inOntario, 'de_DE')).toBeNull();
    // With English alone left, it is chosen although the phone speaks German.
    expect(automaticLocale(inOntario.slice(0, 1), 'de_DE')).toBe('en_CA');
  });
});

describe('a Canadian postal code', () => {
  // Three characters stay as typed; from the fourth on a space follows the third. Blanks and
  // hyphens are dropped before the grouping, and a seventh character is cut off.
  it.each([
    ['K1A', 'K1A'],
    ['K1A0', 'K1A 0'],
    ['K1A0B12', 'K1A 0B1'],
    [' K1 A0B1 ', 'K1A 0B1'],
    ['K1A-0B1', 'K1A 0B1'],
  ])('typed as "%s" reads "%s"', (typed, shown) => expect(formatPostalCode(typed)).toBe(shown));

  // The first letter decides: K belongs to Ontario's list and H to Quebec's. V5K 0A1 is well
  // formed, but neither province lists V. The last two fail on their form, by a small letter and
  // by a missing digit.
  it.each([
    ['K1A 0B1', 'CA-ON'],
    ['H2Y 1C6', 'CA-QC'],
    ['V5K 0A1', null],
    ['k1A 0B1', null],
    ['K1A 0B', null],
  ])('"%s" lies in %s', (code, found) => expect(findProvince(code, [ontario, quebec])).toBe(found));
});
