import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { type ScreenId, Screens } from '#app/foundation/screens';
import { isCountry } from '#app/foundation/tenant';
import { stepAfterProof } from '../signup/stepAfterProof';

/** Where the market goes on: to its address step, or first to the proof of age. */
export function chooseNextStep(): ScreenId {
  if (!AgeVerificationHolder.get().shouldUserPerformVerificationDuringSignUp) {
    return isCountry('ZA') ? Screens.CreateAccount_AddressSA : Screens.CreateAccount_PhoneNumber_Address;
  }
  if (!AgeVerificationHolder.getRegistrationData().userisAgeVerified) {
    return Screens.AgeVerificationSignupInstructions;
  }
  return stepAfterProof();
}
