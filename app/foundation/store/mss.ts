/*
 * Tracks the progress of a run: whether it is enabled, its status, and the addresses that failed
 * or succeeded. The two lists are independent: adding an address to one does not take it from the
 * other, and each is emptied by its own reset action.
 */
import type { RootAction } from './actions';
import { mssConstants } from './actionTypes';
import type { MssStatus } from './records';

/** The run that brings the market payload to the devices; addresses stand latest first. */
type MssState = {
  mssEnabled: boolean | null;
  status: MssStatus | null;
  errorsDevices: string[];
  successDevices: string[];
};

const initialState: MssState = { mssEnabled: null, status: null, errorsDevices: [], successDevices: [] };

/**
 * A known address keeps its place and the list its identity: 'A' added to ['B', 'A'] changes
 * nothing, while 'C' gives ['C', 'B', 'A'].
 */
const withAddress = (addresses: string[], address: string) =>
  addresses.includes(address) ? addresses : [address, ...addresses];

export function mss(state = initialState, action: RootAction): MssState {
  switch (action.type) {
    case mssConstants.SET_MSS_ENABLED:
      return { ...state, mssEnabled: action.payload };
    case mssConstants.SET_MSS_STATUS:
      return { ...state, status: action.payload };
    case mssConstants.ADD_ERROR_DEVICE:
      return { ...state, errorsDevices: withAddress(state.errorsDevices, action.payload) };
    case mssConstants.RESET_ERROR_DEVICE:
      return { ...state, errorsDevices: [] };
    case mssConstants.ADD_SUCCESS_DEVICE:
      return { ...state, successDevices: withAddress(state.successDevices, action.payload) };
    case mssConstants.RESET_SUCCESS_DEVICE:
      return { ...state, successDevices: [] };
    default:
      return state;
  }
}
