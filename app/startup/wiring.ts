import { appStart } from '#app/foundation/appStart';
import { notificationHooks } from '#app/services/notifications/notificationHooks';
import { sessionHooks } from '#app/services/session/sessionHooks';
import { startApp } from './startApp';

const usageDatabase = () => import('#app/device/usage/usageDatabase');
const usageHistory = () => import('#app/device/usage/usageHistory');
const uploads = () => import('#app/device/usage/uploads');
const connection = () => import('#app/device/sdk/connection');
const positionJob = () => import('#app/device/bluetooth/RozaDeVazaJob');
const pressHandlers = () => import('#app/navigation/notifications/getOnPressHandler');

/** Gives the lower rooms what they need of the higher ones, each loaded when it is first needed. */
export function fillHooks() {
  appStart.again = startApp;
  appStart.resumeHome = async () => {
    await (await import('./resumeSession')).resumeHome();
    // At the start nobody was in who could have wanted them.
    await (await import('#app/device/bluetooth/BluetoothHelper')).BluetoothHelper.connectDevices();
  };

  notificationHooks.runAction = async (context) => (await pressHandlers()).runAction(context);

  Object.assign(sessionHooks, {
    async exportUsageData() {
      const [{ CurrentDbHolder }, { exportDbToIotPlatform }, { isHistoryMissing }] = await Promise.all([
        usageDatabase(),
        uploads(),
        usageHistory(),
      ]);
      // It may be long in coming, and nothing goes out without it.
      if (await isHistoryMissing()) return false;
      const database = await CurrentDbHolder.getSync();
      return database ? exportDbToIotPlatform(database) : false;
    },
    closeUsageData: async () => (await usageDatabase()).closeUsageData(),
    removeUsageData: async () => (await usageDatabase()).removeUsageData(),
    stopPositionJob: async () => (await positionJob()).RozaDeVazaJob.stop(),
    async stopDevices(deviceAddresses) {
      const { letGo, letGoOfAll } = await connection();
      if (deviceAddresses) deviceAddresses.forEach(letGo);
      else letGoOfAll();
    },
  } satisfies typeof sessionHooks);
}
