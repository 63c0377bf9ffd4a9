/*
 * Keeps the paired devices, the model chosen for pairing and the address of the selected device.
 * Updates go through withUpdate, which changes the first matching record, and removals through
 * without, which drops each match. The selection is only an address: selectCurrentDevice looks the
 * record up at each call, so it gives the current record, or null once that record is gone.
 */
import { DeviceProfiles } from '../devices';
import type { SupportedDeviceConfig } from '../tenant';
import { isNullOrWhiteSpace } from '../text';
import type { RootAction } from './actions';
import { devicesConstants } from './actionTypes';
import type { DeviceRecord } from './records';

type DevicesState = {
  /** The most recently paired first. */
  devices: DeviceRecord[];
  /** The model chosen for the pairing in progress. */
  deviceType: SupportedDeviceConfig | null;
  selectedDeviceAddress: string | null;
};

const initialState: DevicesState = { devices: [], deviceType: null, selectedDeviceAddress: null };

function withUpdate(
  state: DevicesState,
  isMeant: (device: DeviceRecord) => boolean,
  update: Partial<DeviceRecord>,
): DevicesState {
  // Without a match the index is -1, the read below gives undefined and the same state returns: an
  // update never creates a record.
  const index = state.devices.findIndex(isMeant);
  const device = state.devices[index];
  if (!device) return state;
  const merged = { ...device, ...update };
  // A record that has no type after the merge gets this profile, also when the update itself sets
  // null or undefined. A type that is already there stays.
  merged.type ??= DeviceProfiles.ZARQ_2_PLUS;
  return { ...state, devices: state.devices.with(index, merged) };
}

const without = (state: DevicesState, isGone: (device: DeviceRecord) => boolean): DevicesState => ({
  ...state,
  devices: state.devices.filter((device) => !isGone(device)),
});

export function devices(state = initialState, action: RootAction): DevicesState {
  switch (action.type) {
    case devicesConstants.SET_DEVICES:
      return { ...state, devices: action.payload };
    // Repeats are not looked for. A second record of an address stands in front, and so it is the
    // one that later updates and lookups find.
    case devicesConstants.ADD_DEVICE:
      return { ...state, devices: [action.payload, ...state.devices] };
    case devicesConstants.UPDATE_DEVICE_BY_ADDRESS: {
      const { deviceAddress, payload } = action;
      // A lost connection ends a history sync, whatever the payload says about it. Only an
      // explicit false counts: an update without `connected` leaves the sync flag alone.
      const update = payload.connected === false ? { ...payload, isSyncingHistory: false } : payload;
      return withUpdate(state, (device) => device.deviceAddress === deviceAddress, update);
    }
    case devicesConstants.UPDATE_DEVICE_BY_SERIALNUMBER:
      return withUpdate(state, (device) => device.serialNumber === action.serialNumber, action.payload);
    case devicesConstants.REMOVE_DEVICE_BY_SERIAL_NUMBER:
      return without(state, (device) => device.serialNumber === action.payload);
    case devicesConstants.REMOVE_DEVICE_BY_USER_ID:
      return without(state, (device) => device.userId === action.payload);
    case devicesConstants.CLEAR_DEVICES:
      return { ...state, devices: [] };
    case devicesConstants.SET_DEVICE_TYPE:
      return { ...state, deviceType: action.payload };
    case devicesConstants.CLEAR_DEVICE_TYPE:
      return { ...state, deviceType: null };
    case devicesConstants.SET_DEVICE_SELECTED:
      return { ...state, selectedDeviceAddress: action.payload };
    default:
      return state;
  }
}

type WithDevices = { devices: DevicesState };

export function getStoreDeviceByAddress(state: WithDevices, deviceAddress?: string | null) {
  // A blank address finds nothing, even if a record holds the same blank text.
  if (isNullOrWhiteSpace(deviceAddress)) return null;
  return state.devices.devices?.find((device) => device.deviceAddress === deviceAddress) ?? null;
}

export const selectCurrentDevice = (state: WithDevices) =>
  getStoreDeviceByAddress(state, state.devices.selectedDeviceAddress);
