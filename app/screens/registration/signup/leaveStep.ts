import { Keyboard } from 'react-native';
import { Navigation } from '#platform/navigation';
import { type AccountData, keepSignUp } from './signUpData';

/** Goes back to the step before. What was typed here is there again when the user returns. */
export function leaveStep(componentId: string, typed: AccountData) {
  Keyboard.dismiss();
  keepSignUp(typed);
  void Navigation.pop(componentId);
}
