/*
 * Checks the order in which obstacles are named and the wording of the time a device was last
 * seen.
 */
import moment from 'moment';
import { expect, it } from 'vitest';
import { chooseAlertType, type Prerequisites } from './alertTypes';
import { lastSeenText } from './lastSeen';

const NOTHING: Prerequisites = {
  isOnline: false,
  isPhoneLevelLocationEnabled: false,
  isAppPreciseLocationEnabled: false,
  isNearbyDevicesEnabled: false,
  isBluetoothOn: false,
  hasPlace: false,
};

it('asks for one thing after the other', () => {
  const met = { ...NOTHING };
  const asked = [chooseAlertType(met)];
  // The keys come in the order written in NOTHING, which therefore has to match the checks in
  // chooseAlertType. One call before the loop and six within it give seven answers.
  for (const name of Object.keys(NOTHING) as (keyof Prerequisites)[]) {
    met[name] = true;
    asked.push(chooseAlertType(met));
  }
  expect(asked).toEqual([
    'NO_INTERNET_CONNECTION',
    'NO_PHONE_LEVEL_LOCATION_PERMISSION',
    'NO_PRECISE_APP_LEVEL_LOCATION_PERMISSION',
    'NO_NEARBY_DEVICES_PERMISSION',
    'NO_BLUETOOTH_CONNECTION',
    'NO_LAST_LOCATION',
    'NONE',
  ]);
});

it.each([
  ['en-gb', '2024-05-02 14:05', 'Today at 14:05'],
  ['en-gb', '2024-01-03 09:07', '03/01/24 09:07'],
])('says in %s when a device was seen at %s', (locale, time, text) => {
  // The fixed "now" makes 2 May count as today and 3 January as another day, whatever the clock
  // says.
  expect(lastSeenText(moment(time).unix(), 'Today at', locale, moment('2024-05-02 20:00'))).toBe(text);
});
