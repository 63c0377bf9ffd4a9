/*
 * Runs the resets strictly one after another, so a rejected one stops the rest and leaves both the
 * current tenant and the screen as they were.
 */
import { resetAppConfig } from '#app/foundation/appConfig';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { pushRootScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { resetUser } from '#app/foundation/userSession';
import { resetVault } from '#app/foundation/vaultRecord';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { resetThings } from '#app/services/things/thingsIndex';

/** Forgets the market and lets the user choose another. */
export async function startOver() {
  new AnalyticsHelper().logFirebaseEventClick('start_again');
  await resetAppConfig();
  await resetVault();
  await resetUser();
  await resetThings();
  // The tenant is cleared before the root screen is replaced, so the country selection starts
  // without one.
  CurrentTenantHolder.set(null);
  pushRootScreen(Screens.Onboarding_SelectCountry);
}
