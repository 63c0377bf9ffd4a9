import type { RootAction } from './actions';
import { userConstants } from './actionTypes';

/** What a sign-up in progress has gathered. */
export type RegistrationData = {
  email?: string;
  password?: string;
  firstName?: string;
  lastName?: string;
  /** "YYYY/MM/DD" */
  dob?: string;
  gender?: string;
  phoneNumber?: string;
  address?: string;
  addressObject?: Record<string, unknown>;
  geocodedAddress?: boolean;
  city?: string;
  province?: string;
  country?: string;
  postalCode?: string;
  userisAgeVerified?: boolean;
  verificationMethod?: string;
  numberOfAttemptsForIDVerification?: number;
  numberOfAttemptsForFaceCapture?: number;
  /** Epoch milliseconds of the last identity-document attempt. */
  lastAttemptTimestamp?: number | null;
  [field: string]: unknown;
};

export type UserState = { signupData: RegistrationData };

const initialState: UserState = { signupData: {} };

export function user(state = initialState, action: RootAction): UserState {
  return action.type === userConstants.SET_SIGNUP_DATA ? { signupData: { ...action.payload } } : state;
}
