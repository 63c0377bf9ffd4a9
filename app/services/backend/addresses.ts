/*
 * Looks up postal addresses through whichever of two services the market offers, and turns
 * coordinates into an address. Both lookup functions first call `readLookup` for the endpoint, key
 * and language, then build a query in the dialect of that service and send it through `askLookup`.
 * A market without a lookup makes them throw before a request is sent. `reverseGeocode` stands
 * apart and hands back what `requestBody` returns.
 */
import { getAppConfig } from '#app/foundation/appConfig';
import { getLocaleForDateLocalization } from '#app/foundation/dates';
import type { SupportedService } from '#app/foundation/supportedServices';
import { isSupportedService, type TenantUrlName } from '#app/foundation/tenant';
import { sendRequest } from '#app/services/http/sendRequest';
import type { HttpRequest } from '#platform/http';
import { buildSettings } from '#platform/settings';
import { requestBody } from './requests';

export type AddressItem = {
  Id: string;
  Text?: string;
  Description?: string;
  Next?: string;
  Type?: string;
  City?: string;
  PostalCode?: string;
  Line1?: string;
  Province?: string;
  ProvinceCode?: string;
  CountryName?: string;
  CountryIso2?: string;
  [field: string]: unknown;
};
export type AddressAnswer = { Items?: AddressItem[] };

/** Searches while the user types; `container` narrows the search to an earlier candidate. */
export async function doSearchAddress(
  text: string,
  country: string,
  maximumResults: number,
  container?: string | null,
): Promise<AddressAnswer> {
  const { endpoint, key, language, isPostes } = await readLookup('ADDR_AUTO_COMPLETE_SEARCH');
  // Both services get the same five facts under different parameter names.
  const query: Query = isPostes
    ? {
        Key: key,
        SearchTerm: text,
        Country: country,
        MaxResults: maximumResults,
        LanguagePreference: language,
      }
    : { Key: key, Text: text, Countries: country, Limit: maximumResults, Language: language };
  // Null, undefined or an empty container adds nothing, so the search covers the whole country.
  const within = container ? { [isPostes ? 'LastId' : 'Container']: container } : {};
  const url = `${endpoint}${queryText({ ...query, ...within })}`;
  // One service is asked with a plain GET; the other gets a POST with an empty body, its
  // parameters still in the URL.
  if (isPostes) return askLookup({ url });
  const headers = { 'Content-Type': 'application/x-www-form-urlencoded', Accept: 'application/json' };
  return askLookup({ url, method: 'POST', headers, data: '' });
}

export async function getAddressDetails(id: string): Promise<AddressAnswer> {
  const { endpoint, key, language, isPostes } = await readLookup('ADDR_AUTO_COMPLETE_DETAIL');
  // For the id CA|1, the first form sends CA%7C1 and the second sends CA|1. The id is therefore
  // appended by hand and kept out of `queryText`, which encodes each value.
  const query = isPostes
    ? queryText({ Key: key, Id: id, LanguagePreference: language })
    : // This service wants its ids back exactly as it gave them.
      `${queryText({ Key: key, Language: language })}&Id=${id}`;
  return askLookup({ url: `${endpoint}${query}` });
}

export async function reverseGeocode(latitude: number, longitude: number) {
  const [config] = await getAppConfig();
  const query = `latlng=${latitude},${longitude}&key=${config?.tenant?.maps_key ?? ''}`;
  return requestBody<{ results?: { formatted_address?: string }[] }>({
    url: `${buildSettings.GEOCODING_URL}/maps/api/geocode/json?${query}`,
    method: 'GET',
  });
}

async function askLookup(request: HttpRequest): Promise<AddressAnswer> {
  // An empty `Items` list still counts as an answer, meaning that nothing was found; a body
  // without the list does not.
  const isAnswer = (body: unknown) => Array.isArray((body as AddressAnswer).Items);
  return (await sendRequest<AddressAnswer>({ ...request, isAnswer })).data;
}

async function readLookup(name: TenantUrlName) {
  const [config] = await getAppConfig();
  const offers = (service: SupportedService) => isSupportedService(service, config?.tenant);
  // Where a market lists both services, this one is used.
  const isPostes = offers('ONBOARDING_ADDRESS_POSTES');
  // Endpoints are kept per locale, so a market may have a lookup in one language and none in
  // another.
  const endpoint = config?.tenant?.urls?.[config.locale ?? '']?.[name];
  if (!config || !endpoint || !(isPostes || offers('ONBOARDING_ADDRESS_LOQATE'))) {
    throw new Error('This market offers no address search');
  }
  const key = config.tenant?.addr_auto_complete_key ?? '';
  return { endpoint, key, language: getLocaleForDateLocalization(config), isPostes };
}

type Query = Record<string, string | number>;

function queryText(entries: Query): string {
  // Values are encoded but names are not, so the names must be fit for a URL. Parameters keep the
  // order in which the object lists them.
  const pairs = Object.entries(entries).map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
  return `?${pairs.join('&')}`;
}
