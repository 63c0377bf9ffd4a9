/** An unset flag counts as enabled. */
type DeviceFlag = 'isOnConnectionStateListenerEnabled';

const flags = new Map<DeviceFlag, boolean>();

export const DevicePropertyHolder = {
  set(flag: DeviceFlag, value: boolean) {
    flags.set(flag, value);
  },
  get: (flag: DeviceFlag) => flags.get(flag),
};
