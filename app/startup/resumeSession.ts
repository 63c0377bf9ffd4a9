import { RozaDeVazaJob } from '#app/device/bluetooth/RozaDeVazaJob';
import { CustomerProperties } from '#app/foundation/customerProperties';
import { Screens } from '#app/foundation/screens';
import { ThingValues } from '#app/foundation/thingValues';
import { getUser, setUser } from '#app/foundation/userSession';
import { getUserInfo } from '#app/services/backend/account';
import { setUserSettings } from '#app/services/backend/iot';
import { getTimestampCRM } from '#app/services/crm/getTimestampCRM';
import { SalesForceMarketingCloudHelper } from '#app/services/crm/SalesForceMarketingCloudHelper';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { permissions } from '#platform/permissions';
import type { FirstRoot } from './firstRoot';

/** Fetches the user's record. Gives the screen to show instead when there is no session to go on with. */
export async function refreshUser(): Promise<FirstRoot | null> {
  void setUserSettings({ settingName: 'last_openedtheapp', value: getTimestampCRM() });
  try {
    const [answer, error] = await getUserInfo();
    if (!error && answer?.user) await setUser({ user: answer.user });
  } catch {
    return { screen: Screens.Landing };
  }
  const [session, error] = await getUser();
  return error || session?.token ? null : { screen: Screens.Landing, props: { fromLogout: true } };
}

async function resumePositionJob() {
  const things = new ThingsHelper('CUSTOMER');
  const [, error] = await things.getAll();
  if (error) return;
  await things.checkMissingProperties();
  const [optIn] = await things.getProperties([{ name: CustomerProperties.OPT_IN_ROZADEVAZA }]);
  if (optIn !== ThingValues.Accepted) return;
  await ((await permissions.check('fineLocation')) ? RozaDeVazaJob.start() : RozaDeVazaJob.stop());
}

/** What Home needs beside its own work; it does not wait for it. */
export function resumeHome() {
  // The next start tries again.
  resumePositionJob().catch(() => {});
  const marketing = new SalesForceMarketingCloudHelper();
  void marketing.initSFMCSDK();
  void marketing.saveSFMCToken();
}
