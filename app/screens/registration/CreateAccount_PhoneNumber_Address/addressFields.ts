/*
 * Turns a place into the address fields of the account, either from a found address or from one
 * fixed place.
 */
import { isCountry, type TenantConfig } from '#app/foundation/tenant';
import type { AddressItem } from '#app/services/backend/addresses';
import { fieldsOfPlace } from '../signup/fieldsOfPlace';
import type { AccountData } from '../signup/signUpData';

/** Stands in the accounts of markets that find no addresses, whatever was typed. */
const placeholder = {
  address: '1 Sample Street',
  place: { City: 'Sampleton', Province: 'Sampleshire', PostalCode: '00000' },
};

type Market = Pick<TenantConfig, 'country_iso'>;

/**
 * The fields written out after the spread win over those of fieldsOfPlace. The country is a
 * two-letter code for DE and a name elsewhere.
 */
export function addressFields(address: string, place: AddressItem, market: Market): AccountData {
  return {
    ...fieldsOfPlace(place),
    address,
    province: place.Province,
    country: isCountry('DE', market) ? place.CountryIso2 : place.CountryName,
  };
}

export function placeholderFields(market: Market): AccountData {
  const { country_iso } = market;
  // Name and code are both the market's code, so addressFields gives that code whichever it picks.
  const place = { ...placeholder.place, Id: '', CountryName: country_iso, CountryIso2: country_iso };
  return addressFields(placeholder.address, place, market);
}
