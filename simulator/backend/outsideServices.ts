/*
 * Answers for address search, reverse geocoding, loyalty, partner tokens and two device checks,
 * using fixed places and the caller's account. An address is found in steps: a text search gives
 * streets, a street's Id sent back as the container gives its houses, and a house's Id gives the
 * full address. These Ids hold positions in the places data, so nothing is remembered between the
 * steps. Only the token route writes to the store.
 */
import { type Call, headerOf, json, ok, Refusal, type Route, signedIn, signedInAs } from './call';
import { localeOf } from './events';
import { badgeGroupsIn } from './loyalty';
import { ADDRESS_KEY, MAPS_KEY } from './markets/marketParts';
import { findMarket } from './markets/markets';
import { type Place, places, writeAddress } from './places';
import { newSecret } from './store';

/**
 * Every street offers these same numbers, and reverse geocoding picks from them too. Each must fit
 * HOUSE_NUMBER, or addressDetails would find nothing for a house that the search has offered.
 */
const HOUSES = [1, 3, 4, 7, 12, 18, 25, 42];
/** As in "7" or "7a". */
const HOUSE_NUMBER = /^[1-9]\d{0,3}[a-z]?$/;

/**
 * The two indexes count from zero within the country's towns and within the town's streets.
 * Together with the country they identify a street.
 */
type Street = { country: string; town: Place; townIndex: number; street: string; streetIndex: number };

/**
 * Makes typed and stored text comparable. NFD splits a letter from its accent, which is then
 * dropped: "Köln" becomes "koln". The ß has no such split, so it is replaced by hand: "Straße"
 * becomes "strasse".
 */
const plain = (text: string) =>
  text
    .normalize('NFD')
    .replace(/\p{Diacritic}/gu, '')
    .replaceAll('ß', 'ss')
    .toLowerCase();

/**
 * Flattens a country's towns into one list of streets, each with its position. A country without
 * an entry gives an empty list, so callers need no check of their own.
 */
const streetsOf = (country: string): Street[] =>
  (places[country]?.towns ?? []).flatMap((town, townIndex) =>
    town.streets.map((street, streetIndex) => ({ country, town, townIndex, street, streetIndex })),
  );

/**
 * "DE|1|0" stands for the first street of the second town under DE. Reordering towns or streets
 * therefore changes what an Id handed out earlier points to.
 */
const idOf = ({ country, townIndex, streetIndex }: Street) => `${country}|${townIndex}|${streetIndex}`;

/**
 * Shown under a result and also searched, so a city or postal code can be typed along with the
 * street.
 */
const describe = ({ town }: Street) => `${town.city}, ${town.postalCode}`;

/**
 * Appends the number to the street's Id as a fourth part, which addressDetails takes off again.
 * The number comes from HOUSES or, as in "7a", from what was typed.
 */
const house = (street: Street, number: number | string) => ({
  Id: `${idOf(street)}|${number}`,
  Text: writeAddress(street.country, street.street, number),
  Description: describe(street),
  Type: 'Address',
  Next: 'Retrieve',
});

function searchAddresses(country: string, text: string, container: string) {
  // A container takes precedence over the text. It has to equal a whole street Id within the given
  // country; anything else gives no results.
  if (container) {
    const street = streetsOf(country).find((each) => idOf(each) === container);
    return street ? HOUSES.map((number) => house(street, number)) : [];
  }
  // "Hauptstr. 7a, Köln" becomes "hauptstr", "7a" and "koln". The filter drops the empty pieces
  // that split leaves for empty text or at the ends.
  const words = plain(text)
    .split(/[\s,.]+/)
    .filter(Boolean);
  // The first word that looks like a house number counts as one, wherever it stands. A five-digit
  // postal code is too long for the pattern and stays among the names.
  const number = words.find((word) => HOUSE_NUMBER.test(word));
  const names = words.filter((word) => word !== number);
  // With no names left, the test below would hold for every street, so a lone "7" would list the
  // whole country.
  if (names.length === 0) return [];
  // Each word must occur somewhere in the street, city or postal code, in any order. Parts of
  // words match as well, so results appear while someone is still typing.
  const found = streetsOf(country).filter((street) => {
    const written = plain(`${street.street} ${describe(street)}`);
    return names.every((word) => written.includes(word));
  });
  // With a number the results are complete addresses, ready for the details. Without one they are
  // streets, marked 'Find' because their Id has to be searched again as a container.
  if (number) return found.map((street) => house(street, number));
  return found.map((street) => ({
    Id: idOf(street),
    Text: street.street,
    Description: describe(street),
    Type: 'Street',
    Next: 'Find',
  }));
}

function addressDetails(id: string) {
  // "DE|1|0|7" gives the country DE and the number 7. The positions in between are skipped,
  // because the next step compares the whole Id instead of reading them.
  const [country = '', , , number = ''] = id.split('|');
  // Rebuilding each Id and comparing it in full rejects positions that don't exist, surplus parts
  // and a street's Id without a number.
  const street = streetsOf(country).find((each) => id === `${idOf(each)}|${number}`);
  // The number comes from the caller, so its form is checked here. Any number of the right form
  // will do, not just those in HOUSES: "7a" passes, "0" doesn't.
  if (!street || !HOUSE_NUMBER.test(number)) return [];
  const { town } = street;
  return [
    {
      Id: id,
      Line1: writeAddress(country, street.street, number),
      City: town.city,
      Province: town.province,
      ProvinceCode: town.provinceCode,
      PostalCode: town.postalCode,
      CountryName: places[country]?.name,
      CountryIso2: country,
    },
  ];
}

/**
 * Reads the key from the query, for POST requests too. It throws instead of returning a result, so
 * handlers call it before they do any work.
 */
function requireAddressKey({ query }: Call) {
  if (query.get('Key') !== ADDRESS_KEY) throw new Refusal(403, 'The key is wrong.');
}

/** The two services name their parameters apart. */
const parameter = ({ query }: Call, ...names: string[]) =>
  names.map((name) => query.get(name)).find((value) => value !== null) ?? '';

/**
 * Of two names for a parameter, the first one present counts, even if its value is empty. If
 * neither is there, the value is an empty string.
 */
const addressSearch = (call: Call) => {
  requireAddressKey(call);
  const items = searchAddresses(
    parameter(call, 'Country', 'Countries'),
    parameter(call, 'SearchTerm', 'Text'),
    parameter(call, 'LastId', 'Container'),
  );
  // An absent limit becomes 0 and an unreadable one NaN; both fall back to 8, as does a plain "0".
  return json({ Items: items.slice(0, Number(parameter(call, 'MaxResults', 'Limit')) || 8) });
};

/**
 * In degrees, not kilometres. One degree of latitude is roughly 111 km.
 */
const DEGREES_AROUND_A_TOWN = 1;

/**
 * Measures straight across the degrees, with a degree east counting as much as a degree north.
 * That is enough to choose among a few towns but gives no true distance.
 */
function reverseGeocode(latitude: number, longitude: number) {
  const distance = (town: Place) => Math.hypot(town.latitude - latitude, town.longitude - longitude);
  // The list is built anew for each call, so sorting it leaves the order in places alone, on which
  // the address Ids depend.
  const [nearest] = Object.entries(places)
    .flatMap(([country, { name, towns }]) => towns.map((town) => ({ country, name, town })))
    .sort((one, other) => distance(one.town) - distance(other.town));
  // Written as "not less than" so that a distance of NaN is turned away too. A spot exactly one
  // degree off already counts as too far.
  if (!nearest || !(distance(nearest.town) < DEGREES_AROUND_A_TOWN)) return [];
  const { country, name, town } = nearest;
  // The same spot always lies in the same street.
  const spot = Math.floor(Math.abs(latitude * 1000) + Math.abs(longitude * 1000));
  // The remainder turns the spot into a valid index. Latitude 1.5 and longitude 2.25 give 3750: in
  // a town with four streets that is index 2, and among the eight HOUSES index 6, number 25.
  const street = town.streets[spot % town.streets.length] ?? '';
  const line = writeAddress(country, street, HOUSES[spot % HOUSES.length] ?? 1);
  return [{ formatted_address: `${line}, ${town.postalCode} ${town.city}, ${name}` }];
}

/**
 * Must stay in ascending order and start at 0, because loyaltyOf takes the first tier above the
 * balance as the next one and the tier before it as the current one.
 */
const tiers = [
  { name: 'Explorer', from: 0 },
  { name: 'Silver', from: 500 },
  { name: 'Gold', from: 1500 },
  { name: 'Platinum', from: 4000 },
];

/**
 * A member has 820 points, worth 8.2: the first tier above is Gold at 1500, so 680 points are to
 * go and Silver is current. Anyone else has 0 points, is an Explorer and needs 500 for Silver.
 */
export function loyaltyOf(joined: boolean) {
  const points = joined ? 820 : 0;
  const next = tiers.findIndex(({ from }) => from > points);
  return {
    currentPointsBalance: points,
    currentPointsValue: points / 100,
    lifetimeEarnedPoints: points,
    pointsToNextTier: (tiers[next]?.from ?? points) - points,
    currentTierName: tiers[next - 1]?.name,
    nextTierName: tiers[next]?.name,
  };
}

/**
 * The secret is the key and the account's id the value, so whoever presents the token can be
 * matched to the account without naming it.
 */
const singleUseToken = (call: Call) => {
  const account = signedIn(call);
  const secret = newSecret();
  call.store.partnerTokens.set(secret, account.id);
  return json({ oneTimeAuthToken: secret });
};

export const outsideServiceRoutes: Route[] = [
  // The probe that tells the phone whether it is online.
  { method: 'GET', path: '/query', handle: () => json({ Status: 0 }) },
  { method: 'GET', path: '/address/search', handle: addressSearch },
  { method: 'POST', path: '/address/search', handle: addressSearch },
  {
    method: 'GET',
    path: '/address/details',
    // The key is checked before the Id is looked at. An unknown Id isn't an error here: it gives
    // an empty list of items.
    handle: (call) => {
      requireAddressKey(call);
      return json({ Items: addressDetails(parameter(call, 'Id')) });
    },
  },
  {
    method: 'GET',
    path: '/maps/api/geocode/json',
    handle: ({ query }) => {
      // This service reports its refusals under status 200.
      if (query.get('key') !== MAPS_KEY) return json({ status: 'REQUEST_DENIED', results: [] });
      // Expects "latitude,longitude". Without latlng the text is empty and parses to NaN, and the
      // defaults cover a part that isn't there. map also passes an index, which parseFloat
      // ignores.
      const [latitude = Number.NaN, longitude = Number.NaN] = (query.get('latlng') ?? '')
        .split(',')
        .map(Number.parseFloat);
      // A sum with NaN in it is NaN, so one test covers both numbers.
      if (Number.isNaN(latitude + longitude)) return json({ status: 'INVALID_REQUEST', results: [] });
      const results = reverseGeocode(latitude, longitude);
      return json({ status: results.length > 0 ? 'OK' : 'ZERO_RESULTS', results });
    },
  },
  { method: 'GET', path: '/users/single-use-token', handle: singleUseToken },
  {
    method: 'GET',
    path: '/v1.0/loyalty/users/:userId/status',
    // Only a stored true counts as joined; a profile without the field reports false.
    handle: (call) => ok({ status: signedInAs(call).profile.qeloPlusOptIn === true }),
  },
  {
    method: 'GET',
    path: '/v1.0/loyalty/users/:userId/data',
    // Membership decides both halves of the answer: without it the balance is 0 and the badge list
    // empty. Badges are worded in the locale found for this account and call.
    handle: (call) => {
      const account = signedInAs(call);
      const isMember = account.profile.qeloPlusOptIn === true;
      return ok({
        ...loyaltyOf(isMember),
        badgeGroups: isMember ? badgeGroupsIn(localeOf(account, call)) : [],
      });
    },
  },
  {
    method: 'POST',
    path: '/device-services/market-payload',
    // The account itself isn't used. signedIn comes first so that sign-in is dealt with before the
    // market is looked up.
    handle: (call) => {
      signedIn(call);
      // The market comes from the request's header, not from the account. Without the header no
      // market matches, and the answer is 404.
      const market = findMarket(headerOf(call, 'x-tenant-id'));
      if (!market) throw new Refusal(404, 'Unknown market.');
      return ok({ payload: market.mrk_payload_code, country: market.mrk_country_code });
    },
  },
  {
    method: 'POST',
    path: '/device-services/age-check',
    // An account without a stored age result is reported as not verified, since only true counts.
    handle: (call) => ok({ verified: signedIn(call).profile.userisAgeVerified === true }),
  },
];
