import type { AddressItem } from '#app/services/backend/addresses';
import type { AccountData } from './signUpData';

/** What a chosen address gives to the account in every market. */
export const fieldsOfPlace = (place: AddressItem): AccountData => ({
  addressObject: place,
  geocodedAddress: true,
  city: place.City,
  postalCode: place.PostalCode,
});
