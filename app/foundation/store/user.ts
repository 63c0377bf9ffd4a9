import type { RootAction } from './actions';
import { userConstants } from './actionTypes';
import type { RegistrationData } from './records';

type UserState = { signupData: RegistrationData };

const initialState: UserState = { signupData: {} };

export function user(state = initialState, action: RootAction): UserState {
  return action.type === userConstants.SET_SIGNUP_DATA ? { signupData: { ...action.payload } } : state;
}
