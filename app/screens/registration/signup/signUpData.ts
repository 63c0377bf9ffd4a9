import { setAppConfig } from '#app/foundation/appConfig';
import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import type { RegistrationData } from '#app/foundation/store/records';
import type { ScreenProps } from '#app/navigation/screenProps';

/** What the steps have gathered; each hands the next a copy with its own fields added. */
export type AccountData = RegistrationData;

export type SignUpProps = ScreenProps & { accountData?: AccountData };

/** A step may still hand on a proof of age that has gone since: only what the verification has kept counts. */
const withoutProof = ({ userisAgeVerified: _, verificationMethod: __, ...fields }: AccountData = {}) =>
  fields;

/** Outlives the steps and the app, so that nothing has to be typed again. */
export const keepSignUp = (fields: AccountData) =>
  AgeVerificationHolder.setRegistrationData(withoutProof(fields));

/** What a step shows at first: what the user entered last, also when that was before going back over it. */
export const recallSignUp = (accountData?: AccountData): AccountData => ({
  ...accountData,
  ...AgeVerificationHolder.getRegistrationData(),
});

/** What the account is made of: each step handed over what it had accepted. */
export const readSignUp = (accountData?: AccountData): AccountData => ({
  ...AgeVerificationHolder.getRegistrationData(),
  ...withoutProof(accountData),
});

/** Leaves nothing but the postal code, which belongs to the market. A document under review was this person's. */
export function forgetSignUp() {
  const { postalCode } = AgeVerificationHolder.getRegistrationData();
  AgeVerificationHolder.resetConfig({ ...CurrentTenantHolder.get(), postalCode });
  void setAppConfig({ unconfirmedEmail: null, sessionId: null });
}

const plain = (email: string) => email.trim().toLowerCase();

/** Starts or continues the sign-up of this address. Another address is another person, who inherits nothing. */
export function beginSignUp(email: string, accountData?: AccountData): AccountData {
  const isOf = (data?: AccountData) => plain(data?.email ?? '') === plain(email);
  if (!isOf(AgeVerificationHolder.getRegistrationData())) forgetSignUp();
  keepSignUp({ email });
  return isOf(accountData) ? { ...accountData, email } : { email };
}
