/*
 * Fills the app's store with a locale, one set of pages and three devices, for widgets that read
 * from there.
 */
import { DeviceProfiles } from '#app/foundation/devices';
import { aemActions, devicesActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { galleryPages } from './texts';

const devices = [
  { deviceName: 'Kitchen', type: DeviceProfiles.PELORA, deviceColor: 'SKIN_COLOR_BLUE', connected: true },
  {
    deviceName: 'Weekend',
    type: DeviceProfiles.ZARQ_3_PLUS,
    deviceColor: 'SKIN_COLOR_RED',
    connected: false,
  },
  { deviceName: 'Spare', type: DeviceProfiles.ZARQ_2_PLUS, deviceColor: 'SKIN_COLOR_GOLD', connected: true },
];

export function seedStore() {
  store.dispatch(aemActions.setLocale('en_GB'));
  // Language and country are the two halves of the locale set just before, en_GB.
  store.dispatch(aemActions.addLanguage({ language: 'en', country: 'GB', pages: galleryPages }));
  // The index makes the addresses differ: 00:00, 00:01 and 00:02.
  store.dispatch(
    devicesActions.setDevices(devices.map((device, index) => ({ ...device, deviceAddress: `00:0${index}` }))),
  );
}
