/** What a logout needs of the rooms above; filled in at start-up. */
export type SessionHooks = {
  /** Uploads the usage archive. */
  exportUsageData(): Promise<unknown>;
  /** Lets go of the usage database and leaves its file for the same user's next login. */
  closeUsageData(): Promise<unknown>;
  /** Leaves nothing of it, for an account that no longer exists. */
  removeUsageData(): Promise<unknown>;
  /** Stops the background job that notes where the devices were seen. */
  stopPositionJob(): Promise<unknown>;
  /** Ends the reconnection jobs of these devices and disconnects them; without addresses, of all. */
  stopDevices(deviceAddresses?: readonly string[]): Promise<unknown>;
};

export const sessionHooks: SessionHooks = {
  exportUsageData: async () => {},
  closeUsageData: async () => {},
  removeUsageData: async () => {},
  stopPositionJob: async () => {},
  stopDevices: async () => {},
};
