import { createPhoneSwitch } from './phoneSwitch';

/** What is switched on the phone's settings page and on the panel; the facilities of this phone read it. */
export const bluetoothSwitch = createPhoneSwitch<'PoweredOn' | 'PoweredOff' | 'Unauthorized'>(
  'bluetooth',
  'PoweredOn',
);
/** As the location services tell it. */
export const LOCATION_ON = 3;
export const locationSwitch = createPhoneSwitch('location', LOCATION_ON);
export const placeSwitch = createPhoneSwitch('position', { latitude: 52.52, longitude: 13.405 });
