/*
 * Holds what concerns the app as a whole: two activity flags, the phone's identity and the state
 * of its radios and connection. Each handled action replaces one field and keeps the others; an
 * action that is not handled returns the same object.
 */
import type { RootAction } from './actions';
import { appConstants } from './actionTypes';
import type { AppDeviceInfo } from './records';

/** Null means that the phone has not told yet. */
type AppState = {
  uiBusy: boolean;
  loading: boolean;
  deviceInfo: AppDeviceInfo | null;
  bluetoothEnabled: boolean | null;
  gpsEnabled: boolean | null;
  isConnected: boolean | null;
  /**
   * Starts as true instead of null, so its first value cannot be told from an answer of the phone.
   */
  isAndroid12orLess: boolean;
};

const initialState: AppState = {
  uiBusy: false,
  loading: false,
  deviceInfo: null,
  bluetoothEnabled: null,
  gpsEnabled: null,
  isConnected: null,
  isAndroid12orLess: true,
};

export function app(state = initialState, action: RootAction): AppState {
  switch (action.type) {
    case appConstants.SET_UI_BUSY:
      return { ...state, uiBusy: action.payload };
    // The value comes in `status` here, where the other actions of this reducer use `payload`.
    case appConstants.SET_LOADING:
      return { ...state, loading: action.status };
    case appConstants.SET_DEVICE_INFO:
      return { ...state, deviceInfo: action.payload };
    case appConstants.SET_BLUETOOTH_ENABLED:
      return { ...state, bluetoothEnabled: action.payload };
    case appConstants.SET_GPS_ENABLED:
      return { ...state, gpsEnabled: action.payload };
    case appConstants.SET_IS_CONNECTED:
      return { ...state, isConnected: action.payload };
    case appConstants.SET_IS_ANDROID_12_OR_LESS:
      return { ...state, isAndroid12orLess: action.payload };
    default:
      return state;
  }
}
