const CLEARED = ['hourly', 'daily', 'stats', 'rawpuffs', 'rawlogs', 'podstracker', 'usagealerts'] as const;

/** What a vault sets in motion around the paired devices and their records, loaded when it comes to that. */
export const usageSide = {
  async clearUsageData(): Promise<void> {
    const { CurrentDbHolder, clearCollections } = await import('#app/device/usage/usageDatabase');
    const database = await CurrentDbHolder.getSync();
    if (database) await clearCollections(database, CLEARED);
  },
  async sendUsageData(): Promise<void> {
    const { CurrentDbHolder } = await import('#app/device/usage/usageDatabase');
    const { exportDbToIotPlatform } = await import('#app/device/usage/uploads');
    const database = await CurrentDbHolder.getSync();
    if (database) await exportDbToIotPlatform(database);
  },
  async restoreUsageData(): Promise<void> {
    const { importUsageArchive } = await import('#app/device/usage/importUsageArchive');
    await importUsageArchive();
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
