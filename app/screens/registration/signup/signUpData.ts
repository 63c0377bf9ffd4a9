import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import type { RegistrationData } from '#app/foundation/store/records';
import type { ScreenProps } from '#app/navigation/screenProps';

/** What the steps have gathered; each hands the next a copy with its own fields added. */
export type AccountData = RegistrationData;

export type SignUpProps = ScreenProps & { accountData?: AccountData };

/** Outlives the steps and the app, so that nothing has to be typed again. */
export const keepSignUp = (fields: AccountData) => AgeVerificationHolder.setRegistrationData(fields);

/** All that is known of the new user. What the last step handed over is the newest. */
export const readSignUp = (accountData?: AccountData): AccountData => ({
  ...AgeVerificationHolder.getRegistrationData(),
  ...accountData,
});

const plain = (email: string) => email.trim().toLowerCase();

/** Starts or continues the sign-up of this address. Another address is another person, who inherits nothing. */
export function beginSignUp(email: string, accountData?: AccountData): AccountData {
  const known = readSignUp(accountData);
  const isSomebodyElse = Boolean(known.email) && plain(known.email ?? '') !== plain(email);
  if (isSomebodyElse) {
    // The postal code belongs to the market, which nobody chooses again.
    AgeVerificationHolder.resetConfig({ ...CurrentTenantHolder.get(), postalCode: known.postalCode });
  }
  keepSignUp({ email });
  return isSomebodyElse ? { email } : { ...accountData, email };
}
