/*
 * Turns a connected device into a registered one: it reads the device, claims a matching thing in
 * the backend, updates the customer's properties and records the device locally. The order
 * matters, since the serial number from the device finds the thing, and the thing's uuid is needed
 * to ask for firmware. Optional reads go through ask and may be missing, while a failure to claim
 * the thing, get the user or record the device rejects the whole registration. Reconnection and
 * reporting start only once the record has been kept.
 */
import { savingOf } from '#app/device/events/cloudEvents';
import { readDeviceData } from '#app/device/events/connectionEvents';
import { updateDevice } from '#app/device/events/deviceState';
import { formatPeloraDeviceColorFromSDK } from '#app/device/events/peloraColor';
import { asyncCallWithTimeout } from '#app/device/sdk/calls';
import { startReconnectionJob } from '#app/device/sdk/connection';
import {
  getBatteryInfo,
  getBuzzLevel,
  getCloudInfo,
  getDeviceInfo,
  getHapticLevel,
  getLedLevel,
  getLockInfo,
  getPodData,
  isBackgroundSyncEnabled,
} from '#app/device/sdk/deviceReads';
import { setBackgroundSyncEnabled, updateDeviceTime } from '#app/device/sdk/deviceSettings';
import { firmwareVersionOf } from '#app/device/usage/firmwareVersion';
import { CustomerProperties } from '#app/foundation/customerProperties';
import { type DeviceProfile, DeviceProfiles, DeviceSkinColors, DeviceTypes } from '#app/foundation/devices';
import type { ResultPair } from '#app/foundation/resultPair';
import { thingsActions } from '#app/foundation/store/actions';
import type { DeviceRecord } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';
import { supportedDevice } from '#app/foundation/tenant';
import type { Thing } from '#app/foundation/thing';
import { ThingValues } from '#app/foundation/thingValues';
import { getUser } from '#app/foundation/userSession';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { getFirmwareProperties, withdrawDeletion } from '#app/services/backend/iot';
import { hasFirmwareUpdate } from '#app/services/devices/hasFirmwareUpdate';
import { RulesHelper } from '#app/services/rules/RulesHelper';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import type { SdkDeviceInfo } from '#platform/deviceSdk';
import type { ChosenDevice } from './foundDevice';
import { recordDevice } from './recordDevice';
import { reportPairing } from './reportPairing';

export type Registration = {
  device: ChosenDevice;
  profile: DeviceProfile;
  /** False once the user has left or the pairing has failed; nothing is recorded then. */
  isWanted(): boolean;
  /**
   * Asked twice, for the record and again after it is written, so it must give the present state
   * and not one remembered from the start.
   */
  isConnected(): boolean;
};

export type Registered = { needsUpdate: boolean };

const DEFAULT_LEVEL = 50;

/**
 * Typed by DeviceProfile, so a profile added there does not compile until it has a thing type
 * here.
 */
const thingTypes: Record<DeviceProfile, string> = {
  [DeviceProfiles.ZARQ_2_PLUS]: DeviceTypes.ZARQ_2_PLUS,
  [DeviceProfiles.ZARQ_3_PLUS]: DeviceTypes.ZARQ_3_PLUS,
  [DeviceProfiles.PELORA]: DeviceTypes.PELORA,
};

/** What is not told in time is left out: no answer may hold up the pairing for ever. */
async function ask<Answer>(question: Promise<ResultPair<Answer>>): Promise<Answer | null> {
  try {
    // Only the first half of the pair is taken. An error returned in the second half is dropped,
    // and a rejection ends as null too.
    const [answer] = await asyncCallWithTimeout(question);
    return answer;
  } catch {
    return null;
  }
}

/** Makes a connected device one of the user's own. Null when the device does not say which one it is. */
export async function registerDevice(registration: Registration): Promise<Registered | null> {
  const { device, profile, isWanted, isConnected } = registration;
  const { deviceAddress } = device;
  // The device itself is left out, or pairing it again would count it twice. With three devices
  // live and this one among them, others holds two and the counter gets three.
  const others = store.getState().devices.devices.filter((other) => other.deviceAddress !== deviceAddress);
  new AnalyticsHelper().logFirebaseEventPairedDevicesCounter([...others, { deviceAddress, type: profile }]);

  updateDeviceTime(deviceAddress);
  const info = await ask(getDeviceInfo(deviceAddress));
  // Without the device info there is no serial number to find or create a thing by, so this is the
  // one read that cannot be missed.
  if (!info) return null;
  const state = await readState(device, profile);
  // The reads can take long, and up to here no thing has been claimed. The caller gets the same
  // null as for a device that did not answer.
  if (!isWanted()) return null;

  const uuid = await claimThing(info, thingTypes[profile]);
  const isFinderAccepted = await updateCustomer(thingTypes[profile]);
  const [session, sessionError] = await getUser();
  if (sessionError) throw sessionError;
  const firmware = (await ask(getFirmwareProperties('QELO_DEVICE', uuid)))?.data?.[0];
  // The thing is already claimed by now; stopping here keeps the device out of the stored and live
  // lists.
  if (!isWanted()) return null;

  const userId = session?.user?.id;
  // Later spreads win: the colour from state replaces the raw one in device, and the fields
  // written out below replace whatever was read under the same name. The address is repeated for
  // that reason.
  const record: DeviceRecord = {
    userId,
    ...device,
    ...info,
    ...state,
    deviceAddress,
    connected: isConnected(),
    type: profile,
    backgroundSyncEnabled: false,
    isNewlyPairedDevice: true,
    ...(firmware && { firmware }),
  };
  // The stored entry takes only the user and the device as it was chosen. What was read from the
  // device goes into the live record alone.
  await recordDevice(record, { userId, ...device });
  // What the device has reported since it was asked found no record yet.
  updateDevice(deviceAddress, { connected: isConnected() });
  // Not waited for, so a slow read does not hold up the report or the result.
  void readDeviceData(profile, deviceAddress);
  startReconnectionJob(deviceAddress, false);
  await reportPairing(record, others, isFinderAccepted);
  return { needsUpdate: hasFirmwareUpdate(firmware) };
}

/**
 * Asks one question after another, each with its own time limit. An answer that fails is null and
 * adds no fields when it is spread.
 */
async function readState({ deviceAddress, deviceColor, deviceTypeId }: ChosenDevice, profile: DeviceProfile) {
  const lock = await ask(getLockInfo(deviceAddress));
  const battery = await ask(getBatteryInfo(deviceAddress));
  const cloud = await ask(getCloudInfo(profile, deviceAddress));
  const led = await ask(getLedLevel(deviceAddress, profile));
  // False for the other profiles, which adds nothing. A level that was not told becomes 50, but a
  // level of 0 is kept, because only null and undefined are replaced.
  const own = profile === DeviceProfiles.PELORA && {
    hapticLevel: (await ask(getHapticLevel(deviceAddress)))?.hapticLevel ?? DEFAULT_LEVEL,
    buzzLevel: (await ask(getBuzzLevel(deviceAddress)))?.buzzLevel ?? DEFAULT_LEVEL,
    deviceColor: formatPeloraDeviceColorFromSDK(
      Number(deviceColor),
      deviceTypeId,
      supportedDevice(profile)?.device_color_map,
    ),
  };
  const podData = await ask(getPodData(deviceAddress));
  const isSyncing = await ask(isBackgroundSyncEnabled(deviceAddress));
  // Matches the backgroundSyncEnabled: false in the record. When the device did not say whether it
  // syncs, nothing is sent.
  if (isSyncing) setBackgroundSyncEnabled(deviceAddress, false);
  // The blue skin colour is the fallback for profiles without colours of their own; it must stand
  // before own, which overwrites it for a Pelora.
  return {
    ...lock,
    ...battery,
    ...(cloud && { ...cloud, ...savingOf(cloud) }),
    ...led,
    deviceColor: DeviceSkinColors.SKIN_COLOR_BLUE,
    ...own,
    ...(podData && { podData }),
  };
}

/** A device that was removed may still have its thing, and on the phone a deletion that would take it later. */
async function claimThing(info: SdkDeviceInfo, type: string): Promise<string> {
  const uuid = await findOrCreateThing(info, type);
  // True means that a deletion was still waiting for this thing and has been taken back. The thing
  // is then reset before it is used again; otherwise it can be used as it is.
  if (!(await withdrawDeletion(uuid))) return uuid;
  const thing = new ThingsHelper('QELO_DEVICE', uuid);
  try {
    await thing.reset();
    return uuid;
  } catch {
    // It was deleted at the last moment, or the backend is out of reach again.
    store.dispatch(thingsActions.removeThingByUUID(uuid));
  }
  try {
    // The thing has just left the store, so the search no longer finds it there and a new one is
    // asked for.
    return await findOrCreateThing(info, type);
  } catch (error) {
    // The deletion was withdrawn above and no thing has taken its place, so it is asked for again
    // before the error goes on to the caller.
    await thing.delete(uuid);
    throw error;
  }
}

async function findOrCreateThing(info: SdkDeviceInfo, type: string): Promise<string> {
  const { serialNumber } = info;
  const firmware = firmwareVersionOf(info);
  const things = new ThingsHelper('QELO_DEVICE');
  const find = (): Thing | null =>
    things.getByProperty('SERIAL_NUMBER', serialNumber) ??
    things.getByProperty('SERIAL_NUMBER', serialNumber.toLowerCase());

  // Looks among the things already held, first with the serial number as the device tells it and
  // then in lower case: N-3 also finds a thing kept as n-3.
  const known = find();
  if (known) {
    await new ThingsHelper('QELO_DEVICE', known.uuid).updateProperty('FIRMWARE_VERSION', firmware);
    return known.uuid;
  }
  const details = { DEVICE_TYPE: type, SERIAL_NUMBER: serialNumber, FIRMWARE_VERSION: firmware };
  try {
    return (await things.create('QELO_DEVICE', [{ name: '', code: type, details }])).uuid;
  } catch (error) {
    // The backend may have made it although its answer was lost.
    await ask(things.getAll());
    // The same search again, now with whatever the reload brought. If it still finds nothing, the
    // error from creating is thrown, not one from the reload.
    const made = find();
    if (!made) throw error;
    return made.uuid;
  }
}

/** Notes the first device in the user's own thing; tells whether the user wants lost devices to be found. */
async function updateCustomer(deviceType: string): Promise<boolean> {
  const customer = new ThingsHelper('CUSTOMER');
  await customer.updateProperty(CustomerProperties.MKT_DEVICETYPE, deviceType);
  // Loads the customer's things before the properties are read. A failed load is ignored, and the
  // reading goes on.
  await ask(customer.getAll());
  const [suggestion, finder] = await customer.getProperties([
    { name: CustomerProperties.DEVICEPAIR },
    { name: CustomerProperties.OPT_IN_ROZADEVAZA },
  ]);
  // Only an unchecked suggestion is accepted and has its tips removed; with any other value both
  // steps are skipped.
  if (suggestion === ThingValues.Unchecked) {
    await customer.updateProperty(CustomerProperties.DEVICEPAIR, ThingValues.Accepted);
    // A tip that stays just comes once more than it should.
    await asyncCallWithTimeout(removePairingTips()).catch(() => undefined);
  }
  return finder === ThingValues.Accepted;
}

/**
 * A function, so that nothing runs on import. The caller's time limit covers the whole of it,
 * loading the rules included.
 */
const removePairingTips = () =>
  new RulesHelper().onReady(async (rules) => {
    await rules.getAll();
    await rules.deleteRulesByType(CustomerProperties.DEVICEPAIR);
  });
