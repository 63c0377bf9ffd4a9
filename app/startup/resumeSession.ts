import { RozaDeVazaJob } from '#app/device/bluetooth/RozaDeVazaJob';
import { finishLeaving } from '#app/device/usage/leaveTracker';
import { pushCalculatedData, pushRawData, pushRawDataLogs } from '#app/device/usage/uploads';
import { completeHistory } from '#app/device/usage/usageHistory';
import { CustomerProperties } from '#app/foundation/customerProperties';
import { ThingValues } from '#app/foundation/thingValues';
import { setUserSettings } from '#app/services/backend/iot';
import { getTimestampCRM } from '#app/services/crm/getTimestampCRM';
import { SalesForceMarketingCloudHelper } from '#app/services/crm/SalesForceMarketingCloudHelper';
import { DeviceHelper } from '#app/services/devices/DeviceHelper';
import { refreshUserRecord } from '#app/services/session/refreshUserRecord';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { permissions } from '#platform/permissions';

/** Fetches the user's record. */
export async function refreshUser() {
  void setUserSettings({ settingName: 'last_openedtheapp', value: getTimestampCRM() });
  // Without an answer the record of the last time stands.
  await refreshUserRecord().catch(() => undefined);
}

/** What the last run of the app has left to do, now that market and person are known. */
async function resumeUsage() {
  // The next start tries again.
  await finishLeaving().catch(() => {});
  await completeHistory();
  void pushCalculatedData();
  void pushRawData();
  void pushRawDataLogs();
}

async function resumePositionJob() {
  const things = new ThingsHelper('CUSTOMER');
  const [, error] = await things.getAll();
  if (error) return;
  await things.checkMissingProperties();
  void resumeUsage();
  const [optIn] = await things.getProperties([{ name: CustomerProperties.OPT_IN_ROZADEVAZA }]);
  if (optIn !== ThingValues.Accepted) return;
  await ((await permissions.check('fineLocation')) ? RozaDeVazaJob.start() : RozaDeVazaJob.stop());
}

/** What Home needs beside its own work; it does not wait for it. */
export async function resumeHome() {
  // The next start tries again.
  resumePositionJob().catch(() => {});
  const marketing = new SalesForceMarketingCloudHelper();
  void marketing.initSFMCSDK();
  void marketing.saveSFMCToken();
  // The app may have been closed right after somebody else's PIN.
  await new DeviceHelper().prune();
}
