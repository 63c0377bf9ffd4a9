import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { setAppConfig } from '#app/foundation/appConfig';
import { devicesActions, thingsActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { resetUser } from '#app/foundation/userSession';
import { backgroundFetchControl } from '#platform/backgroundFetch';
import { provideDeviceSdk, type VindelSdk } from '#platform/deviceSdk';
import { position } from '#platform/location';
import { permissionsControl } from '#platform/permissionSwitches';
import { bluetoothSwitch, LOCATION_ON, locationSwitch, placeSwitch } from '#platform/switches';
import { PELORA, signInWithDevices, ZARQ } from '../usage/usageFixture';
import { BluetoothHelper } from './BluetoothHelper';
import { GPSHelper } from './GPSHelper';
import { RozaDeVazaJob } from './RozaDeVazaJob';

vi.setConfig({ testTimeout: 30_000 });

const record = (address: string) =>
  store.getState().devices.devices.find(({ deviceAddress }) => deviceAddress === address);
const connect = vi.fn(async () => undefined);

/** Only the pod device is connected. */
const sdk = {
  connect,
  getDeviceInfo: async (address: string) => {
    if (address !== PELORA) throw new Error('The device is not connected.');
    return { serialNumber: 'P-1' };
  },
  getHistorySyncStatus: async (deviceAddress: string) => ({ deviceAddress, isSyncingHistory: true }),
};

beforeEach(async () => {
  await signInWithDevices();
  provideDeviceSdk(sdk as unknown as VindelSdk);
  connect.mockClear();
});
afterEach(() => {
  BluetoothHelper.unregisterStatusListener();
  GPSHelper.unregisterStatusListener();
  vi.restoreAllMocks();
});

test('paired devices are brought back, and those that answer count as connected', async () => {
  await BluetoothHelper.connectDevices();
  await vi.waitFor(() => {
    expect(record(PELORA)).toMatchObject({ connected: true, connecting: false });
    expect(record(ZARQ)).toMatchObject({ connecting: true });
  }, 10_000);
  expect(connect.mock.calls).toEqual([[ZARQ, false]]);
  await resetUser();
  await BluetoothHelper.connectDevices();
  expect(connect).toHaveBeenCalledOnce();
});

test('a device that is lost while it still tells of its history does not count as connected', async () => {
  const getHistorySyncStatus = async () => {
    store.dispatch(devicesActions.updateDevice(PELORA, { connected: false }));
    throw new Error('The device is not connected.');
  };
  provideDeviceSdk({ ...sdk, getHistorySyncStatus } as unknown as VindelSdk);
  await BluetoothHelper.connectDevices();
  await vi.waitFor(() => expect(record(PELORA)?.lastConnection).toBeGreaterThan(0), 10_000);
  await new Promise((resolve) => setTimeout(resolve));
  expect(record(PELORA)?.connected).toBe(false);
});

test.each([
  ['the logout', () => resetUser()],
  ['its removal', async () => void store.dispatch(devicesActions.clearDevices())],
])('a device that has not answered before %s is not called back after it', async (_name, leave) => {
  let refuse = () => {};
  const getDeviceInfo = vi.fn(
    () =>
      new Promise((_resolve, reject) => {
        refuse = () => reject(new Error('The device is not connected.'));
      }),
  );
  provideDeviceSdk({ ...sdk, getDeviceInfo } as unknown as VindelSdk);
  await setAppConfig({ devices: [{ deviceAddress: ZARQ }] });
  await BluetoothHelper.connectDevices();
  await vi.waitFor(() => expect(getDeviceInfo).toHaveBeenCalledOnce(), 10_000);
  await leave();
  refuse();
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(connect).not.toHaveBeenCalled();
});

test('each time Bluetooth comes on the devices are looked for once, however often it is followed', async () => {
  const connectDevices = vi.spyOn(BluetoothHelper, 'connectDevices').mockResolvedValue();
  bluetoothSwitch.set('PoweredOff');
  BluetoothHelper.registerStatusListener();
  BluetoothHelper.registerStatusListener();
  await vi.waitFor(() => expect(store.getState().app.bluetoothEnabled).toBe(false), 10_000);
  vi.useFakeTimers();
  bluetoothSwitch.set('PoweredOn');
  expect(store.getState().app.bluetoothEnabled).toBe(true);
  vi.advanceTimersByTime(1500);
  vi.useRealTimers();
  expect(connectDevices).toHaveBeenCalledOnce();
});

test('location services are on with one status only', async () => {
  GPSHelper.registerStatusListener();
  await vi.waitFor(() => expect(store.getState().app.gpsEnabled).toBe(true), 10_000);
  locationSwitch.set(2);
  expect(store.getState().app.gpsEnabled).toBe(false);
  locationSwitch.set(LOCATION_ON);
});

test('the job notes where connected devices are while the user and the phone allow it', async () => {
  const choose = (choice: string) =>
    store.dispatch(thingsActions.setProperty('customer', 'OPT_IN_ROZADEVAZA', choice));
  choose('accepted');
  store.dispatch(devicesActions.updateDevice(PELORA, { connected: true }));
  permissionsControl.set('fineLocation', 'denied');
  placeSwitch.set({ latitude: 48, longitude: 11 });
  expect((await RozaDeVazaJob.start())[1]).toBeNull();
  await expect(position.getCurrent()).rejects.toThrow();
  expect(record(PELORA)?.location).toBeUndefined();
  permissionsControl.set('fineLocation', 'granted');
  expect((await RozaDeVazaJob.start())[1]).toBeNull();
  await vi.waitFor(() => expect(record(PELORA)?.location?.coords.latitude).toBe(48), 10_000);
  expect(String(record(PELORA)?.location?.timestamp)).toMatch(/^\d{10}$/);
  expect(record(ZARQ)?.location).toBeUndefined();

  placeSwitch.set({ latitude: 50, longitude: 8 });
  backgroundFetchControl.run();
  await vi.waitFor(() => expect(record(PELORA)?.location?.coords.latitude).toBe(50), 10_000);
  // On another phone, since nothing else stops the job here.
  choose('refused');
  backgroundFetchControl.run();
  await vi.waitFor(() => expect(backgroundFetchControl.isConfigured()).toBe(false), 10_000);
  expect(record(PELORA)?.location).toBeUndefined();
});
