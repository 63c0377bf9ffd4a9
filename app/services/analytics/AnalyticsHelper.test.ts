/*
 * Checks which events reach the recorded analytics SDK, and with which user, device and screen
 * data. Consent, devices, config and user live in shared stores, so they are put back before each
 * test, and `useMarket` then chooses the services of the market. Tests that await `logFirebase`
 * can look at the records at once. Tests of the other reporting methods have to poll, because
 * those methods return before anything is sent.
 */
import { createHash, createHmac } from 'node:crypto';
import { beforeEach, expect, it, vi } from 'vitest';
import { resetAppConfig, setAppConfig } from '#app/foundation/appConfig';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { LastScreenHolder } from '#app/foundation/holders/LastScreenHolder';
import { Screens } from '#app/foundation/screens';
import { devicesActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { resetUser, setUser } from '#app/foundation/userSession';
import { sdkControl, sdkRecords } from '#platform/sdks';
import { AnalyticsHelper } from './AnalyticsHelper';
import { analyticsScreenNames } from './analyticsScreenNames';

vi.setConfig({ testTimeout: 30_000 });

/**
 * Built on Node's own crypto, so the expected hashes do not come from the code under test.
 */
const hmac = (text: string, key: string) => createHmac('sha512', key).update(text).digest('hex');

/**
 * The tenant goes to both places: `logFirebase` reads it from the config, while
 * `buildUserProperties` asks `isSupportedService` without handing over a tenant.
 */
async function useMarket(...supported_services: string[]) {
  const tenant = { country_label: 'Deutschland', supported_services };
  CurrentTenantHolder.set(tenant);
  await setAppConfig({ tenant, locale: 'de_DE' });
}

const sent = (call: string) =>
  sdkRecords
    .entries('analytics')
    .filter((entry) => entry.call === call)
    .map(({ args }) => args);

/**
 * Awaiting this means that the event was either recorded or dropped, so no polling is needed.
 */
const send = (event_params = {}, options = {}) =>
  new AnalyticsHelper(options).logFirebase({ event: { event_name: 'press', event_params } });

beforeEach(async () => {
  sdkRecords.clear();
  sdkControl.setConsent('C0002', 1);
  store.dispatch(devicesActions.clearDevices());
  await resetAppConfig();
  await resetUser();
});

// Four sends must leave no trace: after the config reset, in a market that switched analytics off,
// with consent refused, and in sandbox mode.
it('sends only what market and user allow', async () => {
  await send();
  await useMarket('ANALYTICS_GOOGLE_DISABLED');
  await send();
  await useMarket('ONE_TRUST_COOKIE');
  sdkControl.setConsent('C0002', 0);
  await send();
  await useMarket();
  await send({}, { sandbox: true });
  expect(sdkRecords.entries('analytics')).toEqual([]);

  // Consent is still 0 here, yet the event goes out, because the market set just before does not
  // list ONE_TRUST_COOKIE and so consent is not asked for.
  await send();
  await useMarket('ONE_TRUST_COOKIE');
  sdkControl.setConsent('C0002', 1);
  await send();
  expect(sent('logEvent')).toEqual([
    ['press', {}],
    ['press', {}],
  ]);
});

// Without a PIN there is no hash and the plain id is sent. With the PIN, the first service hashes
// `userId` and the second adds `newUserId`; with the second alone, `userId` stays plain.
it('names the user as the market wants it', async () => {
  const hashed = createHash('md5').update(hmac('42', '1234')).digest('hex');
  await useMarket('ANALYTICS_CUSTOMERID_HASHING', 'ANALYTICS_CUSTOMERID_HASHING_NEW');
  await setUser({ token: 'T', user: { id: '42' } });
  await send();
  // This adds to the stored session; the id 42 from the call before is still expected below.
  await setUser({ plainPin: '1234' });
  await send();
  await useMarket('ANALYTICS_CUSTOMERID_HASHING_NEW');
  await send();
  const common = {
    country: 'Deutschland',
    language: 'de_DE',
    app_version: '1.71.2',
    os_version: 'Android',
    environment: 'prod',
  };
  expect(sent('setUserProperties')).toEqual([
    [{ ...common, userId: '42' }],
    [{ ...common, userId: hashed, newUserId: hashed }],
    [{ ...common, userId: '42', newUserId: hashed }],
  ]);
});

it('describes the selected device, else the first', async () => {
  await useMarket();
  await setUser({ plainPin: '1234', user: { id: '42' } });
  const device = { serialNumber: 'S1', firmwareMajor: 1, firmwareMinor: 2, swRevision: 3 };
  store.dispatch(
    devicesActions.addDevice({ ...device, deviceAddress: 'A', deviceName: 'One', type: 'Zarq3' }),
  );
  store.dispatch(devicesActions.addDevice({ deviceAddress: 'B', deviceName: 'Two', type: 'Cumbrel' }));
  const [first, second] = store.getState().devices.devices;
  // The event's own `device_name` must lose to that of the device, since device facts are merged
  // in last.
  await send({ device_name: 'mine', other: true });
  store.dispatch(devicesActions.setDeviceSelected(second?.deviceAddress ?? ''));
  await send();
  const names = sent('logEvent').map(([, params]) => (params as Record<string, unknown>).device_name);
  expect(names).toEqual([first?.deviceName, second?.deviceName]);

  sdkRecords.clear();
  // The address given with the call decides, whatever device is selected. No board classification
  // was stored, so `device_hardware` is missing from the expected event.
  await new AnalyticsHelper().logFirebase({ event: { event_name: 'e' } }, 'A');
  expect(sent('logEvent')[0]?.[1]).toEqual({
    device_name: 'One',
    device_hash: hmac('S1', '1234'),
    device_firmware: '1.2.3',
    device_family: 'Zarq3',
  });
});

it('keeps the screen that was shown when each event happened', async () => {
  await useMarket();
  const analytics = new AnalyticsHelper();
  analytics.logEvent(Screens.Pairing_PairDevice);
  analytics.logEvent(Screens.WebView);
  analytics.logFirebaseEventClick('next');
  analytics.logFirebaseEventFormChanged('notifications', false);
  analytics.logFirebaseEventFormChanged('email');
  // Changed before the pending sends are through: events that read the screen too late would say
  // "elsewhere".
  LastScreenHolder.set('elsewhere');
  // Five calls give four events, as the web view has no analytics name. Their order is not
  // checked, because each send runs on its own.
  await vi.waitFor(() => expect(sent('logEvent')).toHaveLength(4), 10_000);
  const screen_name = 'pairing_activate';
  expect(sent('logEvent')).toEqual(
    expect.arrayContaining([
      ['screen_view', { screen_name }],
      ['click', { target: 'next', screen_name }],
      ['form_changed', { screen_name, field_name: 'notifications', field_value: 'false' }],
      ['form_changed', { screen_name, field_name: 'email' }],
    ]),
  );
});

it('counts paired devices by profile', async () => {
  await useMarket();
  const devices = ['ZarqDornel2', 'Cumbrel', 'ZarqDornel2'].map((type, index) => ({
    deviceAddress: String(index),
    type: type as 'Cumbrel',
  }));
  // No device is in the store, so nothing about a device is mixed into the counts.
  new AnalyticsHelper().logFirebaseEventPairedDevicesCounter(devices);
  await vi.waitFor(
    () =>
      expect(sent('logEvent')).toEqual([
        ['paired_devices_counter', { total: 3, ZarqDornel2: 2, Cumbrel: 1 }],
      ]),
    10_000,
  );
});

// `logEvent` silently skips a name that it cannot find, so a misspelt key would otherwise go
// unnoticed.
it('names existing screens only', () => {
  const known: readonly string[] = Object.values(Screens);
  expect(Object.keys(analyticsScreenNames).filter((id) => !known.includes(id))).toEqual([]);
});
