/*
 * Puts the app into the state of somebody who is signed in with two devices, and makes the puffs
 * that those devices would deliver. Signing in fills the tenant, the session, the configuration,
 * the things and the store in turn, from the same constants, so that ids and addresses agree.
 * Closing the page imitates an app that ends without warning: the stored files are put back to
 * what they were before the database could write its last changes.
 */
import { setAppConfig } from '#app/foundation/appConfig';
import { DeviceProfiles } from '#app/foundation/devices';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { aemActions, devicesActions } from '#app/foundation/store/actions';
import { SUCCESS, thingsConstants } from '#app/foundation/store/actionTypes';
import { store } from '#app/foundation/store/store';
import type { TenantConfig } from '#app/foundation/tenant';
import type { Thing } from '#app/foundation/thing';
import { setUser } from '#app/foundation/userSession';
import { setThings } from '#app/services/things/thingsIndex';
import { readStore, requestResult, writeStore } from '#platform/database';
import { provideDeviceSdk, type VindelSdk } from '#platform/deviceSdk';
import { formatDeviceTime } from './deviceTime';
import type { PuffRecord } from './puffRecord';
import { closeUsageData } from './usageDatabase';

/** A pod device and a device without pods. */
export const PELORA = 'AA:00:00:00:00:01';
export const ZARQ = 'BB:00:00:00:00:02';
export const OPT_IN = '2023-01-01T00:00:00.000Z';

const SERVICES = ['USAGE_TRACKER', 'USAGE_TRACKER_RAW', 'POD_TRACKER', 'USAGE_ALERTS', 'EVENT_DATA'];

const accepted = (type: string) => ({ type, data: 'accepted', last_update: OPT_IN });

const deviceThing = (uuid: string, type: string, serialNumber: string, alerts = 'true'): Thing => ({
  uuid,
  vendor: 'QELO_DEVICE',
  type,
  properties: [
    { type: 'SERIAL_NUMBER', data: serialNumber },
    { type: 'USAGE_ALERTS_ENABLED', data: alerts },
  ],
});

const things: Thing[] = [
  {
    uuid: 'customer',
    vendor: 'CUSTOMER',
    type: 'CUSTOMER',
    properties: [accepted('OPT_IN_STATS'), accepted('OPT_IN_POD_TRACKER')],
  },
  deviceThing('thing-pelora', 'OMVERA_PELORA', 'p-1'),
  deviceThing('thing-zarq', 'ZARQ_3', 'z-1'),
];

export const market: TenantConfig = {
  tenantId: 'de',
  country_iso: 'DE',
  supported_services: SERVICES,
  supported_devices: [{ profile: DeviceProfiles.PELORA }, { profile: DeviceProfiles.ZARQ_3_PLUS }],
};

/** Signs somebody in who has two devices and takes part in everything, for tests and measurements. */
export async function signInWithDevices(userId = '7'): Promise<void> {
  CurrentTenantHolder.set(market);
  // For the default user the archive is called tenant-7.zip and is sealed with the PIN 4711; tests
  // that build an archive themselves rely on both values.
  await setUser({
    token: 'token',
    tenantUserId: `tenant-${userId}`,
    plainPin: '4711',
    user: {
      id: userId,
      dateOfBirth: '1990/01/01',
      userExtra: [{ key: 'DOZIZU_EVER_LOGGED', value: 'true' }],
    },
  });
  await setAppConfig({
    tenant: market,
    locale: 'de_DE',
    devices: [
      { deviceAddress: PELORA, deviceName: 'Pelora' },
      { deviceAddress: ZARQ, deviceName: 'Zarq' },
    ],
  });
  await setThings({
    uuids: [
      { vendor: 'CUSTOMER', uuids: ['customer'] },
      { vendor: 'QELO_DEVICE', uuids: ['thing-pelora', 'thing-zarq'] },
    ],
  });
  for (const thing of things) {
    store.dispatch({ type: SUCCESS(thingsConstants.GET_THING), payload: { data: [thing] } });
  }
  store.dispatch(
    devicesActions.setDevices([
      { deviceAddress: PELORA, serialNumber: 'P-1', type: DeviceProfiles.PELORA },
      { deviceAddress: ZARQ, serialNumber: 'Z-1', type: DeviceProfiles.ZARQ_3_PLUS },
    ]),
  );
  store.dispatch(
    aemActions.addFlavors({ flavours: [{ id: 'mint', sku: ['1001'], name: 'Mint' }], flavoursURL: null }),
  );
  // Only this one method is there, and the cast below hides that from the compiler. A test that
  // reaches another method has to add it here.
  const sdk: Partial<VindelSdk> = {
    getDeviceInfo: async () => ({
      serialNumber: 'P-1',
      firmwareMajor: 1,
      firmwareMinor: 2,
      swRevision: 3,
      boardClassification: 4,
    }),
  };
  provideDeviceSdk(sdk as VindelSdk);
}

/** Whatever is only in memory is gone; the files stay as they are at this moment. */
export async function closeThePage(): Promise<void> {
  // Read before closing, since closeUsageData still writes what is unsaved. A puff that is only in
  // memory now reaches a file during the close, and is gone from it again after the files are put
  // back.
  const [keys, values] = await readStore('files', (files) =>
    Promise.all([requestResult(files.getAllKeys()), requestResult(files.getAll())]),
  );
  await closeUsageData();
  await writeStore('files', async (files) => {
    files.clear();
    // Keys and values were both listed in key order, so the same index belongs together.
    for (const [index, key] of keys.entries()) files.put(values[index], key);
    // Requests of one transaction are carried out in order: once the count is answered, the
    // clearing and the puts are done.
    await requestResult(files.count());
  });
}

/**
 * What is in `more` comes last and replaces any default, the device address included. The time may
 * be milliseconds or an ISO text.
 */
export const puff = (count: number, time: number | string, more: Partial<PuffRecord> = {}): PuffRecord => ({
  count,
  deviceAddress: ZARQ,
  timestamp: formatDeviceTime(new Date(time).getTime()),
  duration: 1500,
  powerLevel: 45,
  ...more,
});

export const podPuff = (
  count: number,
  time: number | string,
  uid: string,
  more: Partial<PuffRecord> = {},
): PuffRecord =>
  puff(count, time, {
    deviceAddress: PELORA,
    uid,
    sku: '1001',
    capacity: 2,
    remainingCapacity: 80,
    nicotineStrength: 10,
    ...more,
  });
