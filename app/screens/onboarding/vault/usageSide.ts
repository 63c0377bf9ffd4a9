/** What a vault sets in motion around the paired devices and their records, loaded when it comes to that. */
export const usageSide = {
  async clearUsageData(): Promise<void> {
    const { startHistoryAnew } = await import('#app/device/usage/usageHistory');
    await startHistoryAnew();
  },
  async restoreUsageData(): Promise<void> {
    const { completeHistory } = await import('#app/device/usage/usageHistory');
    const { pushCalculatedData } = await import('#app/device/usage/uploads');
    if (await completeHistory()) void pushCalculatedData();
  },
  async connectDevices(): Promise<void> {
    const { BluetoothHelper } = await import('#app/device/bluetooth/BluetoothHelper');
    await BluetoothHelper.connectDevices();
  },
  async startPositionJob(): Promise<void> {
    const { RozaDeVazaJob } = await import('#app/device/bluetooth/RozaDeVazaJob');
    await RozaDeVazaJob.start();
  },
};

export type UsageSide = typeof usageSide;
