/**
 * Holds a fixed table of towns by country and writes a street line in the order that the country
 * uses. The keys are the two letters at the end of a locale, "DE" for "de_DE", and a country
 * outside the table gives undefined, which the readers have to expect. The stores page makes one
 * card of each town and takes its first street, so the order of streets decides the address shown,
 * and an empty list would leave a house number alone. Coordinates are decimal degrees, negative to
 * the south and west, as with -33.925 for Cape Town.
 */
export type Place = {
  city: string;
  province: string;
  provinceCode: string;
  postalCode: string;
  latitude: number;
  longitude: number;
  streets: string[];
};

/** The towns that the simulated address look-up and the map know, by country. */
export const places: Readonly<Record<string, { name: string; numberFirst: boolean; towns: Place[] }>> = {
  DE: {
    name: 'Deutschland',
    numberFirst: false,
    towns: [
      {
        city: 'Berlin',
        province: 'Berlin',
        provinceCode: 'BE',
        postalCode: '10115',
        latitude: 52.532,
        longitude: 13.388,
        streets: ['Invalidenstraße', 'Chausseestraße', 'Gartenstraße', 'Ackerstraße'],
      },
      {
        city: 'Hamburg',
        province: 'Hamburg',
        provinceCode: 'HH',
        postalCode: '20095',
        latitude: 53.551,
        longitude: 9.999,
        streets: ['Mönckebergstraße', 'Steinstraße', 'Spitalerstraße'],
      },
      {
        city: 'München',
        province: 'Bayern',
        provinceCode: 'BY',
        postalCode: '80331',
        latitude: 48.136,
        longitude: 11.574,
        streets: ['Sendlinger Straße', 'Rosental', 'Kreuzstraße', 'Gartenstraße'],
      },
    ],
  },
  GB: {
    name: 'United Kingdom',
    numberFirst: true,
    towns: [
      {
        city: 'London',
        province: 'Greater London',
        provinceCode: 'LND',
        postalCode: 'EC1V 9HQ',
        latitude: 51.528,
        longitude: -0.09,
        streets: ['Old Street', 'City Road', 'Bath Street', 'Baldwin Street'],
      },
      {
        city: 'Manchester',
        province: 'Greater Manchester',
        provinceCode: 'MAN',
        postalCode: 'M1 2HY',
        latitude: 53.481,
        longitude: -2.236,
        streets: ['Oldham Street', 'Church Street', 'Dale Street'],
      },
    ],
  },
  IE: {
    name: 'Ireland',
    numberFirst: true,
    towns: [
      {
        city: 'Dublin',
        province: 'Leinster',
        provinceCode: 'L',
        postalCode: 'D02 XY45',
        latitude: 53.341,
        longitude: -6.256,
        streets: ['Dawson Street', 'Kildare Street', 'Baggot Street Lower'],
      },
    ],
  },
  FR: {
    name: 'France',
    numberFirst: true,
    towns: [
      {
        city: 'Lyon',
        province: 'Auvergne-Rhône-Alpes',
        provinceCode: 'ARA',
        postalCode: '69002',
        latitude: 45.757,
        longitude: 4.832,
        streets: ['rue Mercière', 'rue de la République', 'quai Tilsitt'],
      },
      {
        city: 'Paris',
        province: 'Île-de-France',
        provinceCode: 'IDF',
        postalCode: '75011',
        latitude: 48.859,
        longitude: 2.379,
        streets: ['rue Oberkampf', 'rue de la Roquette', 'boulevard Voltaire'],
      },
    ],
  },
  ZA: {
    name: 'South Africa',
    numberFirst: true,
    towns: [
      {
        city: 'Cape Town',
        province: 'Western Cape',
        provinceCode: 'WC',
        postalCode: '8001',
        latitude: -33.925,
        longitude: 18.424,
        streets: ['Long Street', 'Kloof Street', 'Bree Street', 'Loop Street'],
      },
      {
        city: 'Johannesburg',
        province: 'Gauteng',
        provinceCode: 'GP',
        postalCode: '2196',
        latitude: -26.108,
        longitude: 28.057,
        streets: ['Rivonia Road', 'Fredman Drive', 'Maude Street'],
      },
    ],
  },
  CA: {
    name: 'Canada',
    numberFirst: true,
    towns: [
      {
        city: 'Toronto',
        province: 'Ontario',
        provinceCode: 'ON',
        postalCode: 'M5V 2T6',
        latitude: 43.645,
        longitude: -79.393,
        streets: ['King Street West', 'Queen Street West', 'Spadina Avenue', 'Peter Street'],
      },
      {
        city: 'Montréal',
        province: 'Québec',
        provinceCode: 'QC',
        postalCode: 'H2X 1Y4',
        latitude: 45.512,
        longitude: -73.569,
        streets: ['rue Sherbrooke Ouest', 'boulevard Saint-Laurent', 'rue Saint-Denis'],
      },
    ],
  },
};

/**
 * Puts the house number where the country's numberFirst says: "GB" with "Old Street" and 12 gives
 * "12 Old Street", "DE" with "Invalidenstraße" gives "Invalidenstraße 12". An unknown country has
 * no flag and so gets the street first, without an error. The number may be a text, which allows
 * one such as "12a". The result is the street line alone and is not escaped for HTML; town and
 * postal code are added by the caller, whose order does not follow from this flag.
 */
export const writeAddress = (country: string, street: string, house: number | string) =>
  places[country]?.numberFirst ? `${house} ${street}` : `${street} ${house}`;
